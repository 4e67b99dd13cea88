#pragma once

#include "platform/mvc/CommandMap.h"

namespace air {

// The showroom's own pages, and every tap on a criterion (CriterionEvent::picked()). Map these after the
// commands that act on the same events.
void mapShowroomAnalyticsCommands(CommandMap &moduleCommands);

} // namespace air
