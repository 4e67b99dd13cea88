#pragma once

#include "platform/mvc/CommandMap.h"

namespace air {

// Pages and actions of the steps, and each confirmed change of motor or level, also of a level that came with
// another choice; ShowroomAnalyticsCommands.h has the taps. Map these before all else: they tell where the
// visitor was and what he had when he asked for the change.
void mapAnalyticsCommands(CommandMap &moduleCommands);

} // namespace air
