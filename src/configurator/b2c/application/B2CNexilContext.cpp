/*
 * Brings up the application: display settings, assets and styles first, then the common startup.
 * The overridden hooks add the view mapping, the root view and the features' commands. The root
 * view is made in mapSingletons() and kept in m_view; the same object is shown on the stage and
 * handed out by the injector.
 */
#include "configurator/b2c/application/B2CNexilContext.h"

#include "configurator/air/component/text/AirStyleTextManager.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/air/core/settings/AirScreenHelper.h"
#include "configurator/b2c/application/RootBindings.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/frame/FrameBindings.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/b2cphone/start/GlobalLoaderPlace.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/device/DeviceProfile.h"
#include "platform/display/DisplayEvents.h"

namespace b2c {

void B2CNexilContext::startup() {
    bootDisplay();
    ConfiguratorCoreContext::startup();
}

void B2CNexilContext::bootDisplay() {
    auto &display = AirConfiguratorVarsSingleton::getInstance();
    display.app = u"b2c"_s;
    display.screenDensityQualifier = AirScreenHelper::getScreenDensityQualifier(m_stage->stageWidth());
    // Derived from the qualifier set just before, so these two lines can't change places. Both
    // rest on the stage width at startup; the resize handler below doesn't renew them.
    display.scaleFactorAsset = AirScreenHelper::scaleFactor(display.screenDensityQualifier);

    auto &assets = MortiseAssetsManager::getInstance();
    assets.init(m_stage);
    if (DeviceProfile::current().isIos()) assets.setStageHelper(make<StageHelperIos>());
    AirStyleTextManager::getInstance().init(readPackagedText(Const::APP_CSS_PATH),
                                            readPackagedText(u"css/nexil-core.css"_s));
}

void B2CNexilContext::createRootView() {
    bindFrameClasses();
    const auto splash = make<SplashScreen>(m_stage);
    m_view = make<B2CApplicationViewController>(splash);
    splash->keepFilling(m_view);
    m_stage->addChild(m_view);
    m_stage->addEventListener(StageEvent::RESIZE, Handler{this, [] { placeGlobalLoader(); }});
}

void B2CNexilContext::mapTypes() { moduleViews().map<IConfiguratorModule>(); }

void B2CNexilContext::mapSingletons() {
    // Fills m_view, which is null until then, so it has to come before the mapping.
    createRootView();
    injector().mapValue<IAirApplicationViewController>(m_view);
}

void B2CNexilContext::mapCommands() {
    // The common commands are bound first and so run before a feature's command for the same event
    // in the same map.
    ConfiguratorCoreContext::mapCommands();
    bindFeatures(*this);
}

} // namespace b2c
