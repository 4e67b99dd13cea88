#pragma once

#include "Outline.h"
#include "Studio.h"

namespace demo::car {

// What lies behind a lamp's cover at a point of its unrolled outline.
Surface headlampInside(const Outline &lamp, float x, float z);
Surface tailLampInside(const Outline &lamp, float x, float z);

} // namespace demo::car
