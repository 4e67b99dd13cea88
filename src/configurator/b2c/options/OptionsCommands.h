#pragma once

namespace b2c {

// The step's start, its data, and what follows a tap in the grid.
void mapOptionsCommands(Context &step);

// The sheet of one option, from the tap on its name to the way back.
void mapSheetCommands(Context &step);

} // namespace b2c
