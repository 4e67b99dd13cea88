/*
 * Fills the root context for the start: the singletons go into the injector, then events are tied
 * to the commands they run. Some mappings go on the root's own command map and others on its
 * module command map, so an event must be sent on the matching bus to be heard. With Times::Once a
 * command runs for the first such event and no more; the others run each time.
 */
#include "configurator/b2cphone/start/StartBindings.h"

#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/b2cphone/start/ServerCommands.h"
#include "configurator/b2cphone/start/StartupCommands.h"

namespace b2cphone {

void bindStart(Context &root) {
    auto &injector = root.injector();
    auto &commands = root.commands();
    injector.mapSingleton<AirApplicationConfigurationService>();
    injector.mapSingleton<IAirApplicationStateModel, AirApplicationStateModel>();
    injector.mapSingleton<ServerSettingsService>();
    injector.mapSingleton<InitSettingsModel>();
    injector.mapSingleton<HardwareButtonsManager>();

    using E = AirApplicationEvent;
    commands.map<ContextEvent, StartupCommand>(ContextEvent::STARTUP_COMPLETE, Times::Once);
    // Once, because this command goes on to load the settings: a second validation of the form
    // must not begin that again.
    root.moduleCommands().map<InitSettingsFormEvent, InitSettingsUpdateCommand>(
        InitSettingsFormEvent::VALIDATE_SETTINGS, Times::Once);
    commands.map<E, AppSettingsCompleteCommand>(E::SETTINGS_COMPLETE);
    root.moduleCommands().map<E, AppLoadVersionningCommand>(E::LOAD_VERSIONING);
    commands.map<E, LoadVersionningCompleteCommand>(E::LOAD_VERSIONING_FINISH);
    commands.map<AirPlatformEvent, AirGetPlatformStatusCommand>(AirPlatformEvent::GET_STATUS);
    commands.map<AirPlatformEvent, AirGetPlatformStatusResultCommand>(AirPlatformEvent::GET_STATUS_RESULT);
    commands.map<AirPlatformEvent, ErrorBootServiceCommand>(AirPlatformEvent::ERROR_STATUS_RESULT);
    commands.map<AirUrlServicesEvent, AirGetUrlServicesCommand>(AirUrlServicesEvent::GET_URL_SERVICES);
    commands.map<AirUrlServicesEvent, AirResultUrlServicesCommand>(AirUrlServicesEvent::RESULT_URL_SERVICES);
    commands.map<AirUrlServicesEvent, ErrorBootServiceCommand>(AirUrlServicesEvent::ERROR_URL_SERVICES);
    root.moduleCommands().map<E, PrepareRestartCommand>(E::RESTART_APPLICATION);
    root.moduleCommands().map<AirSelectLocaleEvent, ServerAnswersCommand>(
        AirSelectLocaleEvent::RESULT_REFRESH_LOCALE);
    commands.map<E, AirAppLoadConfigurationCommand>(E::LOAD_CONFIGURATION);
    commands.map<E, AppLoadConfigFinishCommand>(E::LOAD_CONFIGURATION_FINISH);
    // Shares its event with the line above. When a configuration is loaded again,
    // AppLoadConfigFinishCommand runs again, this check does not.
    commands.map<E, AirAppCheckNetworkConnectionCommand>(E::LOAD_CONFIGURATION_FINISH, Times::Once);
    commands.map<E, AirStartBrowseApplicationCommand>(E::START_BROWSE_APPLICATION);
}

} // namespace b2cphone
