#pragma once

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirCountriesXmlManager.h"
#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/b2cphone/start/AirApplicationConfigurationService.h"
#include "configurator/b2cphone/start/AirWindowCommands.h"
#include "configurator/b2cphone/start/InitSettings.h"
#include "configurator/b2cphone/start/ServerSettingsService.h"

// The first half of the start, once in the life of the process: what the device says, the symbols, then the
// settings, from the server where it answers. It ends with AirAppStartupCommand.
namespace b2cphone {

// The device: its owner's settings, and, but on a desktop, its language and country.
class StartupCommand : public Command {
public:
    void execute() override;

private:
    void settingsReady();
    void detected();
    void goOn();

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirApplicationConfigurationService> m_configuration;
    Inject<IAirSettingsManager> m_settings;
    Inject<IAirDetectionManager> m_detection;
    Inject<AirCountriesXmlManager> m_countries;
    Inject<CommandMap> m_commands;
};

// The symbols for the screen's density. Then the form of the first run, if there is one.
class AppLoadAssetsCommand : public AirFillScreenCommand {
public:
    void execute() override;

protected:
    void screenFilled() override;

private:
    void browseInitSettings();

    Inject<InitSettingsModel> m_initSettings;
    Inject<IAirApplicationViewController> m_view;
    Inject<AirLoadingBundleService> m_bundleService;
    Inject<CommandMap> m_commands;
};

// The form is filled in.
class InitSettingsUpdateCommand : public Command {
    Inject<InitSettingsFormEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<CommandMap> m_commands;

public:
    void execute() override;
};

// Which locale, which server, and its settings of the country. What the server gave last, or what is
// packaged, stands in for them.
class InitConfigBaseXmlManagerCommand : public Command {
public:
    void execute() override;

private:
    QString chosenLocale() const;
    QString chosenPlatform() const;
    void failed(int status);
    void useLocalSettings();
    void finish();

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirSettingsManager> m_settings;
    Inject<AirCountriesXmlManager> m_countries;
    Inject<AirConfigBaseXmlManager> m_configBase;
    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<CommandMap> m_commands;
    Inject<ServerSettingsService> m_server;
};

} // namespace b2cphone
