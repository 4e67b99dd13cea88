#pragma once

#include "platform/mvc/Context.h"

namespace b2c {

// All that the footer does by itself: its place, its price, and what the links beside the price open.
void mapFooterCommands(Context &footer);

} // namespace b2c
