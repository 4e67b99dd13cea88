#pragma once

#include "platform/mvc/CommandMap.h"

namespace air {

// Which pictures of the car are loaded, in which order, and what the screen shows of them. Map these before
// the steps' own commands: they clear the way for the next load.
void mapVisualizationCommands(CommandMap &commands, CommandMap &moduleCommands);

} // namespace air
