#pragma once

namespace air {

// From a tap on a criterion to the changed cart.
void bindSelection(Context &root);
void mapSelection(Injector &injector, CommandMap &moduleCommands);

} // namespace air
