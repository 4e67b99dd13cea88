#pragma once

namespace b2c {

// The step's start, its monthly offer, and the way on. Alone, it fetches its document before it starts.
void mapProductPlanCommands(Context &step, bool standalone);

} // namespace b2c
