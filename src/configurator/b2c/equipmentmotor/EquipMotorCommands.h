#pragma once

namespace b2c {

// All that the step does on events: its start, the data, the prices, the visitor's taps.
void mapEquipMotorCommands(CommandMap &context, CommandMap &modules);
void mapEquipMotorStandaloneCommands(CommandMap &modules);

} // namespace b2c
