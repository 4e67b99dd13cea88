/*
 * Makes AirPopInModule the class that the global MortiseFactory supplies for IPopInModule.
 */
#include "configurator/air/popin/PopInBindings.h"

#include "configurator/air/popin/AirPopInModule.h"

namespace air {

void bindPopIn(Context &) { MortiseFactory::getInstance().setClass<IPopInModule, AirPopInModule>(); }

} // namespace air
