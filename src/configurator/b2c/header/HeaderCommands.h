#pragma once

#include "platform/mvc/Context.h"

namespace b2c {

// How the header follows the navigation, the cart and the opened model.
void mapHeaderCommands(Context &header);

} // namespace b2c
