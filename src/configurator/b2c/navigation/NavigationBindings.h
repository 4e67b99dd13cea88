#pragma once

namespace b2c {

// The moves between the steps, and the way back.
void bindNavigation(Context &root);

} // namespace b2c
