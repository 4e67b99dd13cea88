/*
 * Binds the projection to the manager that does nothing, and registers the ping manager as a
 * singleton.
 */
#include "configurator/air/core/projection/ProjectionBindings.h"

#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/core/projection/B2BPingServerManager.h"

namespace air {

void bindProjection(Context &root) {
    root.injector().mapSingleton<IAirProjectionManager, AirEmptyProjectionManager>();
    root.injector().mapSingleton<B2BPingServerManager>();
}

} // namespace air
