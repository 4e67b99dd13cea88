#pragma once

#include "platform/mvc/CommandMap.h"

namespace b2c {

// Draws the help bubbles. Each feature says when, by the events of HelpEvents.h.
void mapHelpCommands(CommandMap &moduleCommands);

} // namespace b2c
