#pragma once

namespace air {

// What answers for the device that the application runs on.
void bindDevice(Context &root);

} // namespace air
