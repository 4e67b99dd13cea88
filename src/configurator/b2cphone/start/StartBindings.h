#pragma once

namespace b2cphone {

// From the launch to the first screen.
void bindStart(Context &root);

} // namespace b2cphone
