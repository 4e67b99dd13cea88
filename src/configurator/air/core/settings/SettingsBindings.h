#pragma once

namespace air {

// The settings of the country and of the device.
void bindSettings(Context &root);

} // namespace air
