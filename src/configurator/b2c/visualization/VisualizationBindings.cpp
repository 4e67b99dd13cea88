/*
 * Registers the step's module with the factory under its interface, and needs nothing of the
 * context for it.
 */
#include "configurator/b2c/visualization/VisualizationBindings.h"

#include "configurator/b2c/visualization/B2CVisualizationModule.h"

namespace b2c {

void bindVisualization(Context &) {
    MortiseFactory::getInstance().setClass<IVisualizationModule, B2CVisualizationModule>();
}

} // namespace b2c
