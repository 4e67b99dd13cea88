#pragma once

#include "platform/mvc/Context.h"

namespace air {

// The car from inside.
void bindInterior(Context &root);

} // namespace air
