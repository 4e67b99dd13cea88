#pragma once

#include "platform/mvc/CommandMap.h"

namespace b2cphone {

// The showroom's own pages and actions. Map these after the commands that act on the same events.
void mapShowroomAnalyticsCommands(CommandMap &moduleCommands);

} // namespace b2cphone
