#pragma once

#include "configurator/b2c/footer/HorizontalBarWrapper.h"
#include "platform/mvc/CommandMap.h"

namespace b2c {

// What a tap on a lead does: opens its list of choices, or its page.
void mapLeadCommands(CommandMap &commands);

} // namespace b2c
