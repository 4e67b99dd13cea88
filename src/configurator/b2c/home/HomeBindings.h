#pragma once

namespace b2c {

// The first screen.
void bindHome(Context &root);

} // namespace b2c
