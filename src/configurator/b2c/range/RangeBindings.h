#pragma once

namespace b2c {

// The screen on which a model is chosen.
void bindRange(Context &root);

} // namespace b2c
