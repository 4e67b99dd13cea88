#pragma once

namespace b2c {

// From the start to the parsed data, and what follows a tap in a list.
void mapToolBoxDataCommands(Context &toolbox);

// The menus come and go, the lists open and close.
void mapToolBoxViewCommands(Context &toolbox);

} // namespace b2c
