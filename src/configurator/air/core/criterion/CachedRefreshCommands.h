#pragma once

#include "platform/mvc/CommandMap.h"

namespace air {

// After a confirmed change: bring up to date what is kept of steps that are not on the screen, and their part
// of the cart. The step on the screen does the same with its own lists.
void mapCachedRefreshCommands(Injector &injector, CommandMap &moduleCommands);

} // namespace air
