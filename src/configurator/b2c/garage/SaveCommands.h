#pragma once

namespace b2c {

// Keeping the car in progress: whether it can be kept, its name, its link, the write, and back to whoever
// waited to leave it.
void mapSaveCommands(CommandMap &moduleCommands);

} // namespace b2c
