/*
 * Makes links for cars and opens cars from links. An opening runs over several server answers:
 * GetConfigurationFromUriCommand asks for the configuration, AppResultGetConfFromUriCommand waits
 * for the range, for a message to be read and for the present car to be saved, then takes the new
 * car and asks for its levels, and AirURIParseEquipmentsDataCommand shows it. The steps are tied
 * together by uriToDisplay in the state model: it holds the link being opened, and an answer for
 * another link is dropped. Clearing it gives the link up.
 */
#include "configurator/b2cphone/opening/LinkCommands.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2cphone/opening/ModelCommands.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2cphone {

namespace {

constexpr double GLANCE = 300; // milliseconds until it looks again whether a message has been closed

// They wait for the link with nothing else on the screen.
bool isWaitedFor(const QString &action) {
    using Lead = AirLeadsConst;
    static const QStringList actions{Lead::TRY,
                                     Lead::BROCHURE_PAPER,
                                     Lead::BROCHURE_MODEL,
                                     Lead::BROCHURE_PERSO,
                                     Lead::SHARE_FACEBOOK,
                                     Lead::SHARE_TWITTER,
                                     Lead::SHARE_PHOTO,
                                     Lead::SHARE_EMAIL,
                                     Lead::GARAGE,
                                     Lead::SHARE_NETWORK};
    return actions.contains(action);
}

// The visitor still waits for this very link. A restart that has begun meanwhile asks for it again at its
// end.
bool isBeingOpened(const GetConfFromURIServiceEvent &link, const IAirApplicationStateModel &state) {
    return link.use.opens && link.uri == state.uriToDisplay && !state.isStarting;
}

} // namespace

void AppGetSharedURICommand::execute() {
    // Comes before the test for a pending request, so that a tap whose request is dropped still
    // shows that something is awaited.
    if (isWaitedFor(m_event->actionTypeOnResult)) dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    if (m_cache->isWaitingUriShared) return;
    const auto configuration =
        m_event->configuration ? m_event->configuration : m_coreModel->currentConfiguration;
    // request also notes the configuration for which the next link will be kept, so it has to run
    // before the server is asked. A link that still fits is announced with the same event as a
    // fresh one.
    if (m_cache->request(*configuration))
        return dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::RESULT_URI_CONFIGURATION,
                                                        m_cache->dSharedConfigurationUri,
                                                        m_event->actionTypeOnResult, m_event->eventOnResult);
    // Lifted by keep when the link arrives, and by the delegate when the call fails.
    m_cache->isWaitingUriShared = true;
    m_delegate->getSharedURI(configuration, m_event->actionTypeOnResult, m_event->eventOnResult);
}

void AppGetSharedURIResultCommand::execute() {
    m_cache->keep(m_event->dSharedConfigurationUri);
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

void GetConfigurationFromUriCommand::execute() {
    // Each option is read and set back to its default in one go, so it holds for one link only.
    // Whoever sets displayPopinConfigInfoURI to false silences this link, and the next one tells
    // its age again.
    const LinkUse use{.opens = std::exchange(m_stateModel->setupConfigFromURI, true),
                      .tellsItsAge = std::exchange(m_stateModel->displayPopinConfigInfoURI, true),
                      .tooOldLeadsHome = std::exchange(m_stateModel->browseToFirstScreenURIFault, true),
                      .savesCarFirst = std::exchange(m_stateModel->savesCarFirst, false)};
    // A link that is only asked about leaves uriToDisplay alone. If A is being opened and B is
    // asked for with opens false, A's answer still finds its own link there.
    if (use.opens) {
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        m_modelDelegate->giveUpOpening();
        m_stateModel->uriToDisplay = m_event->uri;
    }
    m_delegate->getConfigurationFromUri(m_event->uri, use);
}

// Every screen of a car shows its model's colour, which only the range knows.
void AppResultGetConfFromUriCommand::execute() {
    if (!isBeingOpened(*m_event, *m_stateModel)) return;
    m_range->getAllFamilies() ? takeItsTurn() : awaitRange();
}

void AppResultGetConfFromUriCommand::awaitRange() {
    detain();
    const Handler ended{this, &AppResultGetConfFromUriCommand::rangeEnded};
    // Either event ends the wait. After a fault the link can still open, provided that its answer
    // names the model key itself.
    moduleBus()->addEventListener(ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST, ended);
    moduleBus()->addEventListener(GetFamiliesModelEvent::FAULT, ended);
    m_rangeDelegate->loadFamiliesModelData();
}

void AppResultGetConfFromUriCommand::rangeEnded() {
    // Both listeners go, whichever event came; the one left over would run this again at the next
    // load of the range.
    const Handler ended{this, &AppResultGetConfFromUriCommand::rangeEnded};
    moduleBus()->removeEventListener(ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST, ended);
    moduleBus()->removeEventListener(GetFamiliesModelEvent::FAULT, ended);
    release();
    // Tested anew: while the range was loading, another link or a restart may have taken over.
    if (isBeingOpened(*m_event, *m_stateModel)) takeItsTurn();
}

// The link's car closes what was said about the one before. That an order has arrived would then be gone
// unread: somebody who comes from another program may not even have seen it. Whoever closes that by a move
// doesn't give the link up, so it doesn't stand where a move would find it.
void AppResultGetConfFromUriCommand::awaitReader() {
    // Each round detains once and releases once in lookAgain, before takeItsTurn, which may start
    // the next round.
    detain();
    // The token is still empty in the first round only, so the loader is hidden once and the
    // message can be read.
    if (!m_reader) dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    m_stateModel->uriToDisplay.clear();
    // Bounds the wait. From 4000 in steps of 300, 13 rounds leave 100, which still allows a 14th;
    // then the value is -200 and the link goes on after about 4.2 seconds, even if the message is
    // still open.
    m_readingTime -= GLANCE;
    const auto lookAgain = [this] {
        release();
        if (!m_stateModel->uriToDisplay.isEmpty()) return; // another one
        // Put back even during a restart, which needs to find the link there at its end; only the
        // opening itself is left to it.
        m_stateModel->uriToDisplay = m_event->uri;
        if (!m_stateModel->isStarting) takeItsTurn();
    };
    m_reader = Clock::after(GLANCE, Handler{this, lookAgain});
}

// Some servers only name the model.
QString AppResultGetConfFromUriCommand::modelKey() const {
    const DConfiguratorInfos &infos = *m_event->dConfiguratorInfos;
    const auto &described = infos.vcd->leadParameters;
    return described && !described->modelKey.isEmpty()
               ? described->modelKey
               : m_range->getModelKeyByLabel(infos.modelInfos->modelName);
}

void AppResultGetConfFromUriCommand::takeItsTurn() {
    // A car can't be taken without its model key, so this ends like a failed link. An outdated
    // configuration passes without a key, because open doesn't take it.
    if (InitConfigurationUtil::isUpToDate(*m_event->dConfiguratorInfos) && modelKey().isEmpty())
        return dispatchToModules<GetConfFromURIServiceEvent>(
            GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_FAULT, m_event->uri, nullptr,
            m_event->use);
    // Only a car that replaces another closes the messages, see takeConfiguration; with no car in
    // progress there is nothing to wait for.
    const bool closesMessages = m_event->use.savesCarFirst && m_coreModel->currentConfiguration;
    const bool canBeRead = m_view->applicationContainerLayer()->mouseChildren(); // after a restart it can't
    if (closesMessages && canBeRead && m_readingTime > 0 && OpenTargets().holdMessage()) return awaitReader();
    // Nothing has to be saved when the caller didn't ask for it, or when the link is too old to
    // replace the present car.
    if (!m_event->use.savesCarFirst || !InitConfigurationUtil::isUpToDate(*m_event->dConfiguratorInfos))
        return open();
    m_stateModel->uriToDisplay.clear(); // the visitor may stay with his car
    // The reference keeps this command, and with it the event, alive until the question about the
    // present car is answered.
    const auto goOn = [held = Ref<AppResultGetConfFromUriCommand>(this)] {
        if (!held->m_stateModel->uriToDisplay.isEmpty()) return; // another link came meanwhile
        held->m_stateModel->uriToDisplay = held->m_event->uri;
        held->open();
    };
    dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::AUTO_SAVE, Handler{this, goOn},
                                               Handler{this, [] {}}); // the link is given up already
}

void AppResultGetConfFromUriCommand::open() {
    const bool canOpen = InitConfigurationUtil::isUpToDate(*m_event->dConfiguratorInfos);
    // Has to come before displayPopin: taking the car closes all pop-ins, and the message about
    // the link's age would go with them.
    if (canOpen) takeConfiguration();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);

    const EnumObsolescence age = m_event->dConfiguratorInfos->obsolescence;
    // The number becomes part of the text's key: OBSOLESCENCE_TYPE_3 gives
    // nexil.bc2.obsolescence3.description. Any other value gives 0, and no message.
    const int level = age == EnumObsolescence::OBSOLESCENCE_TYPE_1   ? 1
                      : age == EnumObsolescence::OBSOLESCENCE_TYPE_2 ? 2
                      : age == EnumObsolescence::OBSOLESCENCE_TYPE_3 ? 3
                      : age == EnumObsolescence::OBSOLESCENCE_TYPE_4 ? 4
                                                                     : 0;
    // The link can't be opened and the caller doesn't want to be led home: neither message nor
    // move follows, the link is just given up.
    const bool isOthersMatter = !canOpen && !m_event->use.tooOldLeadsHome;
    if (level > 0 && m_event->use.tellsItsAge && !isOthersMatter)
        displayPopin(u"nexil.bc2.obsolescence%1.description"_s.arg(level));
    // uriToDisplay stays set here, because the answer with the levels is still to come and is
    // matched against it.
    if (canOpen) return setupConfig();
    m_stateModel->uriToDisplay.clear();
    if (m_event->use.tooOldLeadsHome)
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

void AppResultGetConfFromUriCommand::takeConfiguration() {
    m_browseModel->giveUpAwaitedModule(); // it waits for data of the car before
    // Read before setConfiguration puts the link's car in its place; afterwards it would no longer
    // tell whether there was one before.
    const bool hadCar = static_cast<bool>(m_coreModel->currentConfiguration);
    const auto &infos = m_event->dConfiguratorInfos;
    const QString key = modelKey();
    InitConfigurationUtil::setConfiguration(infos, *m_coreModel, key);
    m_coreModel->link = m_event->uri;
    takeModel(key, *m_range);
    dispatchToModules<ConfiguratorApiServiceImplEvent>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, true);
    if (hadCar) dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); // they speak of that one
}

void AppResultGetConfFromUriCommand::setupConfig() {
    dispatchToModules<ProductPlanDatasEvent>(ProductPlanDatasEvent::PARSE_DATAS_COMPLETE);
    dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::RESET_FOOTER_FINANCE_PRICE);
    dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
    // GuardFormerScreenCommand blocks the screen at this event, so it goes out before the levels
    // are requested.
    dispatchToModules<LinkedModelEvent>();
    m_delegate->loadEquipmentLevels(m_event->uri);
}

void AppResultGetConfFromUriCommand::displayPopin(const QString &textKey) {
    const auto text = [](const QString &key) { return ConfiguratorBundleUtil::getString(key); };
    const auto button =
        AirPopInHelper::confirmButton(text(u"nexil.more-feature.elvo.popin-confirm.validate"_s));
    const auto popin =
        AirPopInHelper::createPopInVo(text(u"nexil.bc2.obsolescence.title"_s), text(textKey), {button});
    popin->messageAlign = u"justify"_s;
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popin);
}

void GuardFormerScreenCommand::execute() {
    // A screen that takes no input while a link is pending counts as guarded already, and stays so
    // through further events. CHANGE_VIEW lifts the guard, and so does an event that finds
    // uriToDisplay empty.
    const bool staysGuarded = !m_view->applicationContainerLayer()->mouseChildren() &&
                              !m_stateModel->uriToDisplay.isEmpty() &&
                              m_event->type() != AirBrowseEvent::CHANGE_VIEW;
    const bool isGuarded = m_event.ref().is<LinkedModelEvent>() || staysGuarded;
    m_view->setApplicationLayerEnabled(!isGuarded);
    if (isGuarded) dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
}

void FaultGetConfFromUriCommand::execute() {
    if (!isBeingOpened(*m_event, *m_stateModel)) return;
    m_stateModel->uriToDisplay.clear();
    // A fault that nobody has shown yet gets the dead-link message, and then the home screen. One
    // already shown leaves the visitor where he is, unless the link's car has already replaced his
    // or there is no screen to stay on.
    if (!m_event->isFaultShown)
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createDeadLinkPopInVo());
    else if (!m_event->use.isTaken && m_browseModel->currentModuleOrigin())
        return; // he goes on where he asked for it
    dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

void AirURIParseEquipmentsDataCommand::execute() {
    // The levels belong to a link that has been replaced or given up, or a restart will ask for it
    // again.
    if (m_event->uri != m_stateModel->uriToDisplay || m_stateModel->isStarting) return;
    m_browseModel->giveUpAwaitedModule();
    m_browseModel->resetQuitModuleComplete();
    m_stateModel->loadUriFromExternal = true; // the screen may show the car before
    dispatchToModules<AirLayerEvent>(AirLayerEvent::OPEN_CONFIGURATOR);
    m_stateModel->uriToDisplay.clear();
    if (!m_browseModel->currentModuleOrigin()) // this edition can't show it
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

} // namespace b2cphone
