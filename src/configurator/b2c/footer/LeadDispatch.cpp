/*
 * Carries out a chosen lead or share once the address of the shared configuration is known. The id
 * that comes with that result is turned into an event, and the event's type names the command to
 * run, so an id without an event or a type without a registered command ends quietly. For leads
 * that open a web page, the command registered here looks up the lead's address, fills in the car,
 * the shared address and the origin, and opens it.
 */
#include "configurator/b2c/footer/LeadDispatch.h"

#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Addresses.h"

namespace b2c {

using Lead = AirLeadsConst;

// On these screens a lead concerns the home car, even if a configuration is open.
static bool isAboutHomeCar(AirModuleOrigin screen) {
    return screen == AirModuleOrigin::B2C_HOME || screen == AirModuleOrigin::CAR_FAMILIES_CHOOSER;
}

QString AppDispatchLeadHelper::getSharedURI() const {
    if (isAboutHomeCar(m_browseModel->currentModuleOrigin())) {
        const auto &home = *m_config->getHomeVo();
        return home.uri.isEmpty() ? home.link : home.uri;
    }
    // Without a cached link the result is null, and replaceParameters then leaves {uri} in place.
    const auto &link = m_linkCache->dSharedConfigurationUri;
    return link ? link->configurationUri : QString();
}

// Shares carry at most the shared address, while leads also carry the id and the group by which
// the browser command finds them. An id that fits no case gives null.
Ref<Event> AppDispatchLeadHelper::getEventOnResult(const QString &id) const {
    static const QHash<QString, QString> shares{
        {Lead::SHARE_EMAIL, ShareConfigEvent::SHARE_MESSAGE_EMAIL},
        {Lead::SHARE_FACEBOOK, ShareConfigEvent::SHARE_MESSAGE_FACEBOOK},
        {Lead::SHARE_TWITTER, ShareConfigEvent::SHARE_MESSAGE_TWITTER},
        {Lead::SHARE_PHOTO, ShareConfigEvent::SHARE_MESSAGE_PHOTO}};
    static const QStringList pages{Lead::TRY, Lead::BROCHURE_PAPER, Lead::BROCHURE_MODEL,
                                   Lead::DEALER_LOCATOR};
    const auto lead = [&](const QString &type) {
        return make<LeadsEvent>(type, id, getSharedURI(), m_footerModel->leadGroup());
    };
    if (shares.contains(id)) return make<ShareConfigEvent>(shares[id], getSharedURI());
    if (id == Lead::SHARE_NETWORK) return make<ShareConfigEvent>(ShareConfigEvent::SHARE_NETWORK);
    if (id == Lead::BROCHURE_PERSO) return lead(LeadsEvent::LEAD_BROCHURE_PERSO);
    // Custom links are matched by a part of the id, so several of them can exist without being
    // listed above.
    if (pages.contains(id) || id.contains(Lead::CUSTOM_LINK)) return lead(LeadsEvent::LEAD_WEBVIEW);
    return {};
}

void AppDispatchLeadHelper::dispatchCommand(const QString &id, CommandMap &commands) {
    const auto event = getEventOnResult(id);
    if (!event) return;
    if (id == Lead::SHARE_PHOTO) // the screen may be photographed
        dispatchToModules<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE, std::nullopt,
                                                  IAirTooltipList::Items(), false);
    // Looked up by the event's type; a type with no class registered does nothing.
    if (const auto command = MortiseFactory::getInstance().getClassById(event->type()))
        commands.execute(command, event);
}

// Fills the first occurrence of each placeholder. A null value leaves its placeholder standing, an
// empty one removes it.
QString UrlLeadUtils::replaceParameters(QString address, const QString &modelKey, const QString &modelName,
                                        const QString &uri, const QString &modelSemiClair,
                                        const QString &origin) {
    const auto fill = [&](const QString &placeholder, const QString &value, const QByteArray &unescaped) {
        if (const auto at = address.indexOf(placeholder); at >= 0 && !value.isNull())
            address.replace(at, placeholder.size(),
                            QString::fromLatin1(QUrl::toPercentEncoding(value, unescaped)));
    };
    // toPercentEncoding leaves letters, digits and - . _ ~ alone, and these lists add to them. As
    // a component, a b&c becomes a%20b%26c and stays one value in a query. The shared address
    // keeps its separators and its %, so a %20 in it doesn't turn into %2520. Braces are in
    // neither list, so a value that is filled in can't bring a new placeholder with it.
    const QByteArray inComponent = "!*'()", inAddress = inComponent + ":/?#[]@$&+,;=%";
    fill(u"{modelKey}"_s, modelKey, inComponent);
    fill(u"{modelName}"_s, modelName, inComponent);
    fill(u"{uri}"_s, uri, inAddress);
    fill(u"{modelSemiClair}"_s, modelSemiClair, inComponent);
    fill(u"{origin}"_s, origin, inComponent); // anybody can write it into a deep link
    return address;
}

namespace {

class LeadOpenBrowserCommand : public Command {
    Inject<LeadsEvent> m_event;
    Inject<IAirConfigXmlManager> m_config;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirApplicationStateModel> m_state;

public:
    void execute() override {
        const auto lead = m_config->getLeadById(m_event->idLead, m_event->leadGroup);
        if (!lead || lead->url.trimmed().isEmpty()) return; // resolved, it would be the server's root
        // The slash at the end keeps the last part of the base: with /shop/ a relative page
        // resolves to /shop/page, without the slash to /page. A lead whose address is already
        // absolute keeps its own server.
        const QUrl server(ConfiguratorVarsSingleton::getInstance().appDomain() + u'/');
        openAddress(server.resolved(addressOf(*lead)).toString(QUrl::FullyEncoded));
    }

private:
    QString addressOf(const AirLeadVO &lead) const {
        const QString origin = u""_s + m_state->originUri;
        const auto &version = m_coreModel->currentVCD;
        // Without a current version there are no lead parameters to read, so the home car serves
        // in that case too.
        if (isAboutHomeCar(m_browseModel->currentModuleOrigin()) || !version) {
            const auto &home = *m_config->getHomeVo();
            return UrlLeadUtils::replaceParameters(lead.url, home.modelKey, home.modelName,
                                                   m_event->uriShared, {}, origin);
        }
        const auto &car = *version->leadParameters;
        // When isElvo() holds and the lead has a urlElvo, that one is used; otherwise the common
        // address is.
        return UrlLeadUtils::replaceParameters(
            m_coreModel->isElvo() && !lead.urlElvo.isEmpty() ? lead.urlElvo : lead.url, car.modelKey,
            car.modelName, m_event->uriShared, car.modelSemiClair, origin);
    }
};

// actionTypeOnResult holds the lead's id, so nothing about the tap has to be remembered here until
// the address is known.
class LeadLinkKnownCommand : public Command {
    Inject<SharedURIServiceEvent> m_event;
    Inject<AppDispatchLeadHelper> m_leads;
    Inject<CommandMap> m_commands;

public:
    void execute() override { m_leads->dispatchCommand(m_event->actionTypeOnResult, *m_commands); }
};

} // namespace

void bindLeadDispatch(Context &root) {
    root.injector().mapSingleton<AppDispatchLeadHelper>();
    root.moduleCommands().map<SharedURIServiceEvent, LeadLinkKnownCommand>(
        SharedURIServiceEvent::RESULT_URI_CONFIGURATION);
    // Registered under the event's type, which is what dispatchCommand looks up; the share events
    // and the personal brochure need registrations of their own.
    MortiseFactory::getInstance().setClassById<LeadOpenBrowserCommand>(LeadsEvent::LEAD_WEBVIEW);
}

} // namespace b2c
