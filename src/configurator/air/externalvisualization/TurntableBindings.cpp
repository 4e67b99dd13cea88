/*
 * Makes the factory answer requests for IExternalVisualizationModule with this turntable, so that
 * callers need only the interface.
 */
#include "configurator/air/externalvisualization/TurntableBindings.h"

#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"

namespace air {

void bindTurntable(Context &) {
    MortiseFactory::getInstance().setClass<IExternalVisualizationModule, AirExternalVisualizationModule>();
}

} // namespace air
