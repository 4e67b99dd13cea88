#pragma once

#include "platform/display/DisplayObject.h"

namespace platform {

// Where on the stage a native view can stand in for the object: what the clips around it leave of it. Empty
// when it is hidden, faded or turned, or when anything lies above it.
QRectF uncoveredArea(DisplayObject &object);

} // namespace platform
