/*
 * Runs the first half of the start as a chain of commands, each of which executes the next.
 * StartupCommand waits for the device's settings and, except on a desktop, for the detection;
 * AppLoadAssetsCommand adds the symbols and either opens the form or goes straight to the
 * settings. InitConfigBaseXmlManagerCommand settles locale and server, loads from the server or
 * falls back on local settings, and hands over to the full screen command. Commands that wait for
 * a callback call detain() first and release() once it has come.
 */
#include "configurator/b2cphone/start/StartupCommands.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/air/visualization/SetImageLoaderPolicyCommand.h"
#include "configurator/b2cphone/start/GlobalLoaderPlace.h"
#include "configurator/b2cphone/start/StartLanguage.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/ResourceManager.h"
#include "mortise/core/utils/MortiseLogger.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Files.h"
#include "platform/display/SymbolLibrary.h"

namespace b2cphone {

// The device

void StartupCommand::execute() {
    m_configuration->loadPlatformProperties();
    placeGlobalLoader();
    // Holds the command while it waits: the answer comes back through a handler on this object,
    // and goOn() lets it go.
    detain();
    m_settings->init(Handler{this, &StartupCommand::settingsReady});
}

void StartupCommand::settingsReady() {
    // A desktop takes its locale from StartLanguage and never starts the detection, so detected()
    // does not run there.
    if (DeviceProfile::current().isDesktop()) {
        ConfiguratorVarsSingleton::getInstance().locale = StartLanguage::choose();
        return goOn();
    }
    m_coreModel->detectionIsAvailable = true;
    m_detection->initialize(Handler{this, &StartupCommand::detected});
}

void StartupCommand::detected() {
    const QString region = m_detection->getRegionCode();
    m_countries->performDetection(m_detection->getLangCode(), region);
    const QString defaultRegion = m_countries->getDefaultRegionCode();
    // Abroad needs two known regions that differ, and a detected one that is not already selected.
    // With "BE" detected, "FR" the default and "FR" selected it is true; with "BE" selected, or
    // nothing detected, it is false.
    const bool isAbroad = !region.isEmpty() && !defaultRegion.isEmpty() && region != defaultRegion &&
                          region != m_countries->selectedRegionCode();
    if (m_countries->isDefaultCountry() && isAbroad) m_coreModel->switchToDefaultCountry = true;
    goOn();
}

void StartupCommand::goOn() {
    release();
    m_commands->execute<InitSettingsModelInitCommand>();
    m_commands->execute<AppLoadAssetsCommand>();
    m_commands->execute<SetImageLoaderPolicyCommand>();
}

// The symbols

void AppLoadAssetsCommand::execute() {
    static const QHash<QString, QString> packages{{u"hdpi"_s, u"B2CHdpiAssets"_s},
                                                  {u"xhdpi"_s, u"B2CXhdpiAssets"_s}};
    const QString density = AirConfiguratorVarsSingleton::getInstance().screenDensityQualifier;
    // "hdpi" gives B2CHdpiAssets.json; a density missing from the table, or an empty one, gives
    // B2CMdpiAssets.json.
    const QString package = packages.value(density, u"B2CMdpiAssets"_s) + u".json"_s;
    guarded("symbols", [&] { // without them the start goes on
        SymbolLibrary::instance().addPackage(Files::resolve(
            Files::Folder::Application, AirNexilPlatformUtil::getMobileApplicationPath(package)));
    });

    const auto &place = AirPositionLoaderModel::getInstance();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER, place.LOADER_STARTING_X,
                                            place.LOADER_STARTING_Y);
    // The form needs both flags. Its way leads through screenFilled(), and the settings then wait
    // for InitSettingsUpdateCommand; otherwise they are loaded at once.
    if (m_initSettings->isInit && m_initSettings->launchSettingsAtStartup)
        fillScreen(DeviceProfile::current().isDesktop() && m_initSettings->maximizedAtStartup);
    else
        m_commands->execute<InitConfigBaseXmlManagerCommand>();
}

void AppLoadAssetsCommand::screenFilled() {
    m_view->initialize();
    const auto goOn = Handler{this, &AppLoadAssetsCommand::browseInitSettings};
    if (m_bundleService->isLoaded()) return browseInitSettings();
    detain();
    // The same handler serves both callbacks, so the form opens whichever of them is called.
    m_bundleService->loadBundle(ConfiguratorVarsSingleton::getInstance().locale, goOn, goOn);
}

void AppLoadAssetsCommand::browseInitSettings() {
    release();
    dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_INIT_SETTINGS));
}

void InitSettingsUpdateCommand::execute() {
    // Must be stored before the last line runs: chosenLocale() and chosenPlatform() read the
    // form's answers from the core model.
    AirConfiguratorCoreModel::of(*m_coreModel).initSettingsData = m_event->settings;
    MortiseLogger::log(u"locale "_s + m_event->settings->locale);
    MortiseLogger::log(u"data.platform "_s + m_event->settings->platform);
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    m_commands->execute<InitConfigBaseXmlManagerCommand>();
}

// The settings

QString InitConfigBaseXmlManagerCommand::chosenLocale() const {
    const auto &chosen = AirConfiguratorCoreModel::of(*m_coreModel).initSettingsData;
    for (const QString &locale :
         {chosen ? chosen->locale : QString(), m_settings->getValueForKey(u"local"_s), m_countries->locale()})
        if (isLocale(locale)) return locale;
    return {};
}

QString InitConfigBaseXmlManagerCommand::chosenPlatform() const {
    const auto &chosen = AirConfiguratorCoreModel::of(*m_coreModel).initSettingsData;
    return chosen && !chosen->platform.isEmpty() ? chosen->platform
                                                 : m_settings->getValueForKey(u"platform"_s);
}

void InitConfigBaseXmlManagerCommand::execute() {
    const QString locale = chosenLocale();
    if (!locale.isEmpty()) ConfiguratorVarsSingleton::getInstance().locale = locale;

    // The order matters: the packaged base comes first, the country's file is laid over it, and
    // only then is the platform's server path looked up, so that it can come from either.
    m_configBase->loadConfigBaseFile(AirPackagedFiles::DEFAULT_CONFIG_BASE_PATH);
    m_configBase->overlayConfigBaseFile(substitute(AirPackagedFiles::COUNTRIES_CONFIG_BASE_PATH, {locale}));
    const QString &given = AirConfiguratorVarsSingleton::getInstance().serverPath;
    // A server path given from outside wins over the platform chosen in the form or the settings.
    const QString server = given.isEmpty() ? m_configBase->getPath(chosenPlatform()) : given;
    if (!server.isEmpty()) m_configBase->updateProperty(u"path"_s, server); // else the usual one
    // Without a valid base no request is made, and the local settings are used at once.
    if (!m_configBase->isValid()) return useLocalSettings();

    detain();
    m_server->load(Handler{this, &InitConfigBaseXmlManagerCommand::finish},
                   Handler{this, &InitConfigBaseXmlManagerCommand::failed});
}

// A server that answers without having settings for the country is no error.
void InitConfigBaseXmlManagerCommand::failed(int status) {
    // Status 0, no answer, sets the flag, and so does 200, where an answer came but the load still
    // failed. A 404 clears it.
    m_xmlConfig->showExternalConfigError = status == 0 || status == 200;
    useLocalSettings();
}

void InitConfigBaseXmlManagerCommand::useLocalSettings() {
    const QString locale = chosenLocale();
    if (!locale.isEmpty()) {
        auto &settings = ConfiguratorVarsSingleton::getInstance();
        settings.locale = locale;
        // Can only turn the flag on: once true, it stays true whatever the country says.
        settings.isMultilanguages = settings.isMultilanguages || m_countries->isMultiLanguage();
        m_xmlConfig->countriesDetectionAvailable = true;
    }
    m_xmlConfig->initialize(locale);
    finish();
}

// Reached from the server's success and from useLocalSettings(), so the start goes on either way.
void InitConfigBaseXmlManagerCommand::finish() {
    release();
    m_commands->execute<AirApplicationFullScreenCommand>();
}

} // namespace b2cphone
