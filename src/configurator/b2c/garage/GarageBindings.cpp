#include "configurator/b2c/garage/GarageBindings.h"

#include "configurator/b2c/garage/GarageModel.h"

namespace b2c {

void bindGarage(Context &root) { root.injector().mapSingleton<GarageModel>(); }

} // namespace b2c
