#pragma once

#include "platform/mvc/Context.h"

namespace b2c {

// The 360° step: around the car, and in it.
void bindVisualization(Context &root);

} // namespace b2c
