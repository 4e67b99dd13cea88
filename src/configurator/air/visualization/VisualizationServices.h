#pragma once

#include "platform/mvc/Injector.h"

namespace air {

// Everything that the pictures of the car need of the application's injector.
void mapVisualizationServices(Injector &injector);

} // namespace air
