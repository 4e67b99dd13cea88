#pragma once

namespace b2c {

// The step of options, accessories and packs.
void bindOptions(Context &root);

} // namespace b2c
