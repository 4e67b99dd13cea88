#pragma once

namespace b2c {

// The price and the leads below each step.
void bindFooter(Context &root);

} // namespace b2c
