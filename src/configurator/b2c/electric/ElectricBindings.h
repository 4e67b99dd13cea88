#pragma once

namespace b2c {

// The electric range's step: battery rental and services.
void bindElectric(Context &root);

} // namespace b2c
