/*
 * Does the home screen's work in three groups: one picks the source of the turntable's pictures,
 * link or packaged, one finds the configuration behind the car and builds the footer, and one
 * leads on into the range or into the car. The picture commands share the core model's loading
 * flags, the images model and isStandInShown, which a failed link sets and the next completed load
 * clears. The configuration commands share initConfigurationHome, which the answers store before
 * they call buildFooter.
 */
#include "configurator/b2c/home/HomeCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"

namespace b2c {

// The pictures

void HomePicturesCommand::showLink(bool onlyFirst) {
    // The flags and the images model are set before start(), so that a load which begins at once
    // already finds them.
    coreModel().loadOnlyFirstImageVisuExt = onlyFirst;
    coreModel().externalVisualizationLoadingPriority = true;
    coreModel().internalVisualisationLoadingActive = false;
    m_images->setupEmbeddedMode(false);
    m_images->fromUri = true;
    m_linkService->start();
}

void HomePicturesCommand::showPackaged() {
    coreModel().loadOnlyFirstImageVisuExt = true;
    m_images->setupEmbeddedMode(true);
    m_images->fromUri = false;
    m_packagedService->load();
}

void HomeInitVisualizationPropertiesCommand::execute() {
    coreModel().saveExternalVisualizationCursorPosition = false;
    coreModel().firstBookmarkIndex = 0;
    auto &display = AirConfiguratorVarsSingleton::getInstance();
    display.touchControllerEnabled = display.swapZoomEnabled = false; // here the car turns, and no more
    // One mark goes to the images model and to both services; B2CHomeModel::dispose() later stops
    // a source only if it still bears HOME.
    m_images->tournetteId = m_linkService->tournetteId = m_packagedService->tournetteId = TournetteId::HOME;
}

void B2CHomeStartupCommand::execute() {
    ConfiguratorVarsSingleton::getInstance().launchSettingsAtStartup = false;
    m_browseModel->resetQuitModuleComplete();
    m_renderedService->stop();
    // Online just the first picture is asked for here; LoadVisuHomeImagesCommand calls
    // showLink(false) for the whole set.
    if (Const::homeOfflineMode)
        showPackaged();
    else
        showLink(true);

    m_helpModel->init();
    // The view finds out at once when there is no car to ask for, and then calls for the footer.
    m_module->addChild(make<B2CHomeFooterView>());
    // Added second, yet put at index 0, so it lies beneath the footer in the display list.
    m_module->addChildAt(make<B2CHomeView>(), 0);
    dispatchToModules<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
}

void B2CHomeModuleAnimCompleteCommand::execute() {
    dispatchToModules<AirHelpEvent>(AirHelpEvent::CHANGE_COLOR, AirHelpEvent::Helps(), AirColorConst::WHITE);
    dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
}

void LoadVisuHomeImagesCommand::execute() {
    // Offline the startup has already loaded the packaged car, and after a failed link
    // LoadVisuFromURIFailedCommand looks after the next try.
    if (Const::homeOfflineMode || m_linkService->uriFailed()) return;
    showLink(false);
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
}

// The lead bar doesn't depend on pictures: it comes with the server's answer.
void LoadVisuFromURIFailedCommand::execute() {
    // exchange hands back the old value: the first failure reads false and puts up the packaged
    // car, a second one while it still stands reads true and goes straight on to the next try.
    if (!std::exchange(m_homeModel->isStandInShown, true)) {
        showPackaged();
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    }
    // Without a uri there is nothing to ask for again.
    if (!m_config->getHomeVo()->uri.isEmpty()) m_linkService->tryAgainLater();
}

void VisuHomeImageCompleteCommand::execute() {
    if (std::exchange(m_homeModel->isStandInShown, false)) return showLink(false);
    if (m_state->uriToDisplay.isEmpty()) // else a car is being opened
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

// The configuration behind the car

void HomeConfigurationCommand::buildFooter() {
    m_footerModel->init();
    dispatch<HomeEvent>(HomeEvent::SHOW_OPEN_CONFIGURATION_BUTTON);
}

void HomeConfigurationCommand::askByKey() {
    // Without a key there is no question to send, so null is stored and the footer is built at
    // once; with one, the footer is left to the answer.
    const QString key = m_homeModel->modelKey();
    if (!key.isEmpty()) return m_delegate->getInitConfiguration(key);
    keep(nullptr);
    buildFooter();
}

void B2CHomeGetConfigResultCommand::execute() {
    const auto &infos = m_event->dConfiguratorInfos;
    // An answer without modelInfos is stored as null, and the footer is built either way.
    keep(infos && infos->modelInfos ? infos : nullptr);
    buildFooter();
}

void B2CHomeGetFromUriResultCommand::execute() {
    const auto &infos = m_event->dConfiguratorInfos;
    // Stands before the check of the uri, so it also runs for another car's answer: one that is
    // missing or not up to date lets the turntable that configureClicked froze update again.
    if (!infos || !InitConfigurationUtil::isUpToDate(*infos))
        dispatch<HomeEvent>(HomeEvent::ENABLE_IMAGES_BATCH);
    if (m_event->use.opens || !m_homeModel->isOwnLink(m_event->uri)) return;
    keep(infos);
    // Null has been stored by now, so a uri that gave nothing falls back to the model key, and the
    // footer follows from there.
    if (infos)
        buildFooter();
    else
        askByKey();
}

// The ways on

void OpenNewConfigurationCommand::execute() {
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_DISCOVER_RANGE);
    m_state->uriToDisplay.clear(); // he has changed his mind
    if (Const::homeOfflineMode)
        dispatchToModules<AirApplicationEvent>(
            AirApplicationEvent::LOAD_VERSIONING); // tries the server again
    else
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
}

void OpenVehicleConfigurationCommand::execute() {
    const auto &home = *m_config->getHomeVo();
    // The uri wins over the link: with both set the web page isn't opened, and with neither
    // nothing happens.
    if (!home.uri.isEmpty()) {
        AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_PERSONALIZE);
        m_state->displayPopinConfigInfoURI = false;
        dispatchToModules<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                      home.uri);
    } else if (!home.link.isEmpty()) {
        openWebPopin(*m_commands, home.link, B2CHomeModel::configureWebViewWidth);
    }
}

} // namespace b2c
