#pragma once

#include "platform/mvc/CommandMap.h"

namespace air {

// The busy sign and the side panels follow the events of LayerEvents.h.
void mapLayerCommands(CommandMap &moduleCommands);

} // namespace air
