#pragma once

namespace air {

// The widgets that stand behind the component interfaces, in the class registry.
void bindWidgets();

} // namespace air
