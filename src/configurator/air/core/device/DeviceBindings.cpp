/*
 * Chooses the managers that answer for the device: fixed answers on a desktop, the device's own
 * elsewhere.
 */
#include "configurator/air/core/device/DeviceBindings.h"

#include "configurator/air/core/device/AirDeviceManagers.h"

namespace air {

void bindDevice(Context &root) {
    auto &injector = root.injector();
    injector.mapSingleton<IAirSettingsManager, AirAbstractSettingsManager>();
    injector.mapSingleton<IAirDetectionManager, AirEmptyDetectionManager>();
    injector.mapSingleton<IAirNetworkInterfaceManager, AirNetworkInterfaceManager>();
    // The mappings above hold for a desktop. A mobile device that is not iOS still keeps the
    // settings manager in which nothing is set.
    if (!DeviceProfile::current().isDesktop()) {
        injector.mapSingleton<IAirDetectionManager, AirDetectionManager>();
        injector.mapSingleton<IAirNetworkInterfaceManager, MobileNetworkInterfaceManager>();
        if (DeviceProfile::current().isIos())
            injector.mapSingleton<IAirSettingsManager, AirMobileSettingsManager>();
    }
}

} // namespace air
