/*
 * Carries the requests about links to the server and turns each answer into events: making a link,
 * opening one, loading its levels, saving a share and sending a link by mail. SharedURICacheModel
 * remembers the last link together with the configuration it was made for, so that an unchanged
 * car needs no new one. An answer that arrives but is of no use, such as an incomplete
 * configuration or a reply other than OK, takes the path of a failure.
 */
#include "configurator/b2cphone/opening/LinkDelegates.h"

#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"

namespace b2cphone {

// Describes the car as its model key, tarif and criteria, one per line: K, T, X and Y give
// K\nT\nX\nY. The separator keeps X, YZ apart from XY, Z. The same criteria in another order count
// as another car. The description is noted even when the answer is false, because keep needs it.
bool SharedURICacheModel::request(const DConfiguration &configuration) {
    QStringList parts{configuration.modelKey, configuration.tarif};
    for (const QString &code : configuration.selectedCriteria) parts << code;
    m_requested = parts.join(u'\n');
    const bool hasLink = dSharedConfigurationUri && !dSharedConfigurationUri->configurationUri.isEmpty();
    return hasLink && m_requested == m_kept;
}

void SharedURICacheModel::keep(const Ref<DSharedConfigurationUri> &uri) {
    dSharedConfigurationUri = uri;
    // Right only if request hasn't run for another car since the server was asked.
    // AppGetSharedURICommand sees to that by returning before it calls request while
    // isWaitingUriShared is set.
    m_kept = m_requested;
    isWaitingUriShared = false;
}

namespace {

class SharedConfigurationUriAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl,
                                              public ISharedConfigurationUriAMFDelegateImpl {
    using Link = GetConfFromURIServiceEvent;

    Inject<SharedURICacheModel> uriModel;

    void getSharedURI(const Ref<DConfiguration> &configuration, const QString &action,
                      const Ref<Event> &event) override {
        const auto failed = [=, this](const Fault &) {
            // Without this, AppGetSharedURICommand would drop every later request as if one were
            // still under way.
            uriModel->isWaitingUriShared = false;
            dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::FAULT_URI_CONFIGURATION, nullptr,
                                                     action);
        };
        call<DSharedConfigurationUri>(
            u"getSharedConfigurationUri"_s, {configuration},
            [=, this](const auto &uri) {
                dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::RESULT_URI_CONFIGURATION, uri,
                                                         action, event);
            },
            // The garage says itself that a car couldn't be saved.
            action == AirLeadsConst::GARAGE ? FaultHandler(Handler{this, failed}) : afterStandard(failed));
    }

    void getConfigurationFromUri(const QString &uri, LinkUse use) override {
        const FaultHandler failed = linkFault(uri, use);
        call<DConfiguratorInfos>(
            u"getConfigurationFromUri"_s, {uri},
            [=, this](const Ref<DConfiguratorInfos> &infos) {
                // Only an up-to-date configuration has to be complete. An outdated one is passed
                // on with its gaps, since the receiver reads its age and doesn't take the car.
                if (!infos || (InitConfigurationUtil::isUpToDate(*infos) && !missingPart(infos).isNull()))
                    return failed({{}, u"The configuration of the link is not complete."_s, {}, {}});
                dispatchToModules<Link>(Link::GET_CONFIGURATION_FROM_URI_RESULT, uri, infos, use);
            },
            failed);
    }

    void loadEquipmentLevels(const QString &uri) override {
        // The link's car is already the current one at this point; isTaken tells
        // FaultGetConfFromUriCommand that there is no former car to go back to.
        const FaultHandler failed = linkFault(uri, {.isTaken = true});
        // Remembered for the answer: levels that arrive after another configuration has become
        // current are dropped without an event.
        const auto configuration = commonModel->currentConfiguration;
        call<DEquipmentLevelObject>(
            u"loadEquipmentLevels"_s, {configuration},
            [=, this](const Ref<DEquipmentLevelObject> &levels) {
                if (configuration != commonModel->currentConfiguration) return;
                if (!levels) return failed({{}, u"The link's configuration has no levels."_s, {}, {}});
                dispatchToModules<LinkLevelsEvent>(uri, levels);
            },
            failed);
    }

    FaultHandler linkFault(const QString &uri, LinkUse use) {
        const auto tell = [=, this](const Fault &fault) {
            const auto event = make<Link>(Link::GET_CONFIGURATION_FROM_URI_FAULT, uri, nullptr, use);
            // A refusal is marked as not shown, so that FaultGetConfFromUriCommand tells the
            // visitor that the link is dead; other faults count as told.
            event->isFaultShown = !ConfiguratorRemoteObject::isRefusal(fault);
            dispatchToModules(event);
        };
        // A screen that only wants to know more of a car does without.
        return use.opens ? afterStandard(tell, Refusal::Untold) : FaultHandler(Handler{this, tell});
    }
};

class SaveNetworkShareAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl,
                                        public ISaveNetworkShareAMFDelegateImpl {
    void save(const QString &name, const QString &email, EnumConfigurationURIOrigin origin,
              const Callback<bool> &ended) override {
        call(
            u"saveNetworkShareConfiguration"_s,
            {name, email, origin.name(), commonModel->currentConfiguration},
            [=, this](const Value &) {
                // The caller's callback runs before the event in both outcomes, with true here and
                // false after a fault.
                ended(true);
                dispatchToModules<SaveNetworkShareEvent>(SaveNetworkShareEvent::SAVE_RESULT);
            },
            afterStandard([=, this](const Fault &fault) {
                ended(false);
                dispatchToModules<SaveNetworkShareEvent>(SaveNetworkShareEvent::SAVE_ERROR,
                                                         fault.faultString);
            }));
    }
};

class SendConfigURIByEmailAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl,
                                            public ISendConfigURIByEmailAMFDelegateImpl {
    using Event = SendConfigUriByEmailEvent;

    void sendByMail(const ShareConfigVo &mail) override {
        send(u"sendSharedConfigurationUriByMail"_s, argumentsOf(mail), Event::SEND_CONFIG_URI_BY_EMAIL_RESULT,
             Event::SEND_CONFIG_URI_BY_EMAIL_ERROR);
    }
    void sendByMailWithSigning(const ShareConfigVo &mail) override {
        // The signature follows the four common arguments as the fifth.
        send(u"sendSharedConfigurationUriByMailWithSigning"_s, argumentsOf(mail) << mail.signature,
             Event::SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_RESULT,
             Event::SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_ERROR);
    }

    // Needs a car in progress: the model's name and the version's name are read from the common
    // model, not from the mail. The server takes a list of recipients, here with one entry.
    QList<Value> argumentsOf(const ShareConfigVo &mail) const {
        return {List<QString>::of({mail.emailTo}), mail.url,
                commonModel->initConfiguration()->modelInfos->modelName,
                commonModel->currentVCD->versionName};
    }
    void send(const QString &operation, const QList<Value> &arguments, const QString &sent,
              const QString &refused) {
        call<QString>(
            operation, arguments,
            [=, this](const QString &answer) {
                // The call itself has succeeded, but only OK means that the mail was sent. Any
                // other answer is noted as a refusal and ends in the same event as a fault.
                if (answer != u"OK") amfRequest->noteRefusal();
                dispatchToModules<Event>(answer == u"OK" ? sent : refused);
            },
            afterStandard([=, this](const Fault &) { dispatchToModules<Event>(refused); }, Refusal::Untold));
    }
};

} // namespace

void mapLinkDelegates(Injector &injector) {
    // One instance for the commands and the delegate: the commands set the waiting flag, and the
    // delegate clears it after a fault.
    injector.mapSingleton<SharedURICacheModel>();
    injector.mapSingleton<ISharedConfigurationUriAMFDelegateImpl, SharedConfigurationUriAMFDelegateImpl>();
    injector.mapSingleton<ISaveNetworkShareAMFDelegateImpl, SaveNetworkShareAMFDelegateImpl>();
    injector.mapSingleton<ISendConfigURIByEmailAMFDelegateImpl, SendConfigURIByEmailAMFDelegateImpl>();
}

} // namespace b2cphone
