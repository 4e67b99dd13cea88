#pragma once

#include "configurator/b2c/garage/GarageCommand.h"

namespace b2c {

// The server no longer knows the car that was to be opened: it can be deleted. What else a car has lost
// since, b2cphone/opening tells.
class DisplayPopinObsolescenceCmd : public GarageCommand {
public:
    void execute() override;
};

// Reading the garage, opening one of its cars, and deleting one.
void mapLoadDeleteCommands(CommandMap &moduleCommands);

} // namespace b2c
