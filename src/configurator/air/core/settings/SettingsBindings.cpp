/*
 * Maps the settings managers as singletons of the root injector, one of each for the application.
 */
#include "configurator/air/core/settings/SettingsBindings.h"

#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/core/settings/AirCountriesXmlManager.h"
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"

namespace air {

void bindSettings(Context &root) {
    auto &injector = root.injector();
    injector.mapSingleton<AirNexilPlatformUtil>();
    injector.mapSingleton<AirConfigXmlManager>();
    injector.mapSingleton<AirConfigBaseXmlManager>();
    injector.mapSingleton<AirCountriesXmlManager>();
    // Creating it now runs created(), which sets the weak pointer behind getInstance(); until then
    // that returns nothing.
    injector.get<AirNexilPlatformUtil>(); // its class is asked for it
}

} // namespace air
