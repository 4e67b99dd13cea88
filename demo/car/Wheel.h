#pragma once

#include "CarPictures.h"
#include "Mesh.h"

namespace demo::car {

// A wheel of the car's left side, its axis on y, its outer side at y = 0.
Mesh makeWheel(RimDesign design, float radius);

} // namespace demo::car
