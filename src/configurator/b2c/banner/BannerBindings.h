#pragma once

namespace b2c {

// The line of information near the top of the steps.
void bindBanner(Context &root);

} // namespace b2c
