/*
 * Brings the application up once its settings have been read. The view and the pop-in module come
 * first, so that an error can be shown; then the settings are applied, the data types widened and
 * the services started, and SETTINGS_COMPLETE lets the rest follow. Without valid settings it
 * stops at the pop-in and that event is not sent.
 */
#include "configurator/b2cphone/start/AirAppStartupCommand.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/context/Modules.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/MortiseLogger.h"

namespace b2cphone {

void AirAppStartupCommand::execute() {
    if (!m_view->isInitialized()) m_view->initialize();
    createPopInModule();
    m_bundleService->usePackagedTexts(ConfiguratorVarsSingleton::getInstance().locale);
    if (!m_xmlConfig->configXmlIsValid()) {
        m_view->hideGlobalLoader();
        return showConfigError(false);
    }
    // A command of its own, so that late settings can be applied again without creating the
    // mediator or initializing the state model a second time.
    m_commands->execute<TakeSettingsCommand>();
    widenDataTypes();
    startServices();
    // Here the pop-in only informs: the start goes on with the settings at hand.
    if (m_xmlConfig->showExternalConfigError) showConfigError(true);
    dispatch<AirApplicationEvent>(AirApplicationEvent::SETTINGS_COMPLETE);
}

void TakeSettingsCommand::execute() {
    auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
    // The property is itself a piece of XML. Only the exact value "yes" turns versioning on;
    // "true" leaves it off.
    const XmlNode versioning = XmlNode::parse(m_xmlConfig->getProperty(u"versioning"_s));
    coreModel.versioningEnabled = versioning.attribute(u"activated"_s) == u"yes";
    coreModel.garageEnabled = m_xmlConfig->isHeadingActiveById(AirHeadingConst::GARAGE);

    const auto &assets = MortiseAssetsManager::getInstance();
    // Must precede formatSelected, whose answer sets the size of the outside pictures. The inside
    // ones have a fixed size, whatever the stage measures.
    m_resolutions->initialize(AirResolutionImageModel::Resolution::Auto, assets.stageWidth(),
                              assets.stageHeight());
    m_xmlConfig->setExternalVisuSize(m_resolutions->formatSelected());
    m_xmlConfig->setInternalVisuSize({1024, 1024});

    m_localeTimer->init();
    m_restartManager->init(assets.stage());
    m_analytics->init();
}

void AirAppStartupCommand::widenDataTypes() {
    m_dataTypes->addEquipmentsEveryWhere();
    m_dataTypes->addMotorsEveryWhere();
    m_dataTypes->addVisualizationEveryWhere();
    m_dataTypes->addOptionsAndPackEveryWhere();
}

void AirAppStartupCommand::startServices() {
    // After the form of the first run, the frame has asked for it before the server was chosen.
    m_remote->remoteObject()->setEndpoint(ConfiguratorVarsSingleton::getInstance().endpoint);
    m_mediators->createMediator(m_view.ref());
    // Last, because init goes through the launch arguments and the invocations held back, and a
    // link among them may already send events.
    m_stateModel->init();
}

void AirAppStartupCommand::createPopInModule() {
    // Without a registered implementation the layer simply gets no module.
    if (const auto module = MortiseFactory::getInstance().getImplementation<IPopInModule>())
        m_view->popInLayer()->addChild(module);
}

void AirAppStartupCommand::showConfigError(bool hasStarted) {
    MortiseLogger::log(hasStarted ? u"The server gave no settings: those kept or packaged serve."_s
                                  : u"There are no settings, neither the server's nor packaged ones."_s);
    const auto popIn = AirPopInHelper::createConfigErrorPopinVo(hasStarted);
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
    // Plain pointers on purpose: a Ref captured here would let the listener keep the pop-in alive,
    // and the bus would hold a reference to itself.
    const auto settingsCame = [bus = moduleBus().get(), popIn = popIn.get()] {
        bus->dispatch<AirPopInEvent>(AirPopInEvent::CLOSE_ONE, popIn);
    };
    // When the settings come after all, CLOSE_ONE names this very pop-in as the one to close.
    moduleBus()->addEventListener(AirApplicationEvent::SETTINGS_RENEWED, Handler{popIn, settingsCame});
}

} // namespace b2cphone
