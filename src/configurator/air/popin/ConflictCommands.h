#pragma once

namespace air {

// The questions on the way of a selection: what it drops, what it brings, and which level takes the place of
// a dropped one.
void mapConflictCommands(Context &popIns);

} // namespace air
