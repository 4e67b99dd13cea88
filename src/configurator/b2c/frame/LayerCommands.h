#pragma once

#include "platform/mvc/CommandMap.h"

namespace b2c {

// The busy sign and the side panels follow the events of LayerEvents.h.
void mapLayerCommands(CommandMap &moduleCommands);

} // namespace b2c
