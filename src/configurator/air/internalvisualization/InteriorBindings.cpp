/*
 * Registers one Air3DCacheVo at the root, so that successive interiors share its engines and
 * camera position, and names the class to be made for IInternalVisualizationModule.
 */
#include "configurator/air/internalvisualization/InteriorBindings.h"

#include "configurator/air/internalvisualization/Air3DCacheVo.h"
#include "configurator/air/internalvisualization/AirInternalVisualizationModule.h"

namespace air {

void bindInterior(Context &root) {
    root.injector().mapSingleton<Air3DCacheVo>();
    MortiseFactory::getInstance().setClass<IInternalVisualizationModule, AirInternalVisualizationModule>();
}

} // namespace air
