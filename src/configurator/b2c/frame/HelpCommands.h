#pragma once

#include "platform/mvc/CommandMap.h"

namespace b2c {

// The help bubbles follow the events of HelpEvents.h.
void mapHelpCommands(CommandMap &moduleCommands);

} // namespace b2c
