/*
 * Tells the injector which classes stand behind the remote interfaces, one shared instance for
 * each mapping, and leaves the features' delegates to mapFeatureDelegates. The application's own
 * three delegates are mapped by their class, with no interface between.
 */
#include "configurator/air/core/remote/RemoteBindings.h"

#include "configurator/air/core/remote/AirConfiguratorRemoteObject.h"
#include "configurator/air/core/remote/AirStartDelegates.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace air {

void bindRemote(Context &root) {
    auto &injector = root.injector();
    injector.mapSingleton<IConfiguratorRemoteObject, AirConfiguratorRemoteObject>();
    injector.mapSingleton<IConfigurationAMFDelegate, AirConfigurationAMFDelegateImpl>();
    injector.mapSingleton<AirGetPlatformStatusAMFDelegateImpl>();
    injector.mapSingleton<AirGetUrlServicesAMFDelegateImpl>();
    injector.mapSingleton<AirSelectLocaleAMFDelegateImpl>();
    mapFeatureDelegates(injector);
}

} // namespace air
