#include "configurator/b2c/home/HomeCommands.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2cphone/start/Const.h"
#include "platform/device/Addresses.h"

namespace b2c {

// The pictures

void HomePicturesCommand::showLink(bool onlyFirst) {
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
    m_images->tournetteId = m_linkService->tournetteId = m_packagedService->tournetteId = TournetteId::HOME;
}

void B2CHomeStartupCommand::execute() {
    ConfiguratorVarsSingleton::getInstance().launchSettingsAtStartup = false;
    m_browseModel->resetQuitModuleComplete();
    m_renderedService->stop();
    if (Const::homeOfflineMode)
        showPackaged();
    else
        showLink(true);

    m_helpModel->init();
    m_module->addChild(make<B2CHomeView>());
    m_module->addChild(make<B2CHomeFooterView>());
    dispatchToModules<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
}

void B2CHomeModuleAnimCompleteCommand::execute() {
    dispatchToModules<AirHelpEvent>(AirHelpEvent::CHANGE_COLOR, AirHelpEvent::Helps(), AirColorConst::WHITE);
    dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, B2CHomeHelpModel::HOME_VISU);
}

void LoadVisuHomeImagesCommand::execute() {
    if (Const::homeOfflineMode || m_linkService->uriFailed()) return;
    showLink(false);
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
}

void LoadVisuFromURIFailedCommand::execute() {
    showPackaged();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    dispatch<HomeEvent>(HomeEvent::BUILD_FOOTER);
}

void VisuHomeImageCompleteCommand::execute() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

// The configuration behind the car

void HomeConfigurationCommand::buildFooter() {
    m_footerModel->init();
    dispatch<HomeEvent>(HomeEvent::SHOW_OPEN_CONFIGURATION_BUTTON);
}

void HomeConfigurationCommand::askByKey() {
    const QString key = m_homeModel->modelKey();
    if (!key.isEmpty()) return m_delegate->getInitConfiguration(key);
    keep(nullptr);
    buildFooter();
}

void B2CHomeGetConfigResultCommand::execute() {
    const auto &infos = m_event->dConfiguratorInfos;
    keep(infos && infos->modelInfos ? infos : nullptr);
    buildFooter();
}

void B2CHomeGetFromUriResultCommand::execute() {
    keep(m_event->dConfiguratorInfos);
    if (m_event->dConfiguratorInfos)
        buildFooter();
    else
        askByKey();
}

// The ways on

void OpenNewConfigurationCommand::execute() {
    if (Const::homeOfflineMode)
        dispatchToModules<AirApplicationEvent>(
            AirApplicationEvent::LOAD_VERSIONING); // tries the server again
    else
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
}

void OpenVehicleConfigurationCommand::execute() {
    const auto &home = *m_config->getHomeVo();
    if (!home.uri.isEmpty()) {
        m_state->uriToDisplay = home.uri;
        m_state->displayPopinConfigInfoURI = false;
        dispatchToModules<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                      home.uri);
    } else if (!home.link.isEmpty()) {
        openAddress(home.link);
    }
}

} // namespace b2c
