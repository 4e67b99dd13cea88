#pragma once

namespace b2c {

// The cars that a visitor keeps on this device, and their screen.
void bindGarage(Context &root);

} // namespace b2c
