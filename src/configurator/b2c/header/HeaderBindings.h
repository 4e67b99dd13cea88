#pragma once

namespace b2c {

// The bar of steps at the top of every screen.
void bindHeader(Context &root);

} // namespace b2c
