#pragma once

#include "configurator/b2c/footer/HorizontalBarWrapper.h"
#include "platform/mvc/CommandMap.h"

namespace b2c {

// What a tap on a lead does: opens its list of choices, or starts its action. Every context with a lead bar
// maps them.
void mapLeadCommands(CommandMap &commands);

} // namespace b2c
