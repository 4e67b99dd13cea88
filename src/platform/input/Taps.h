#pragma once

#include "platform/device/DeviceProfile.h"

namespace platform {

// Milliseconds within which a second click makes a double one. Whoever must be sure of a single one waits as
// long.
inline constexpr double DOUBLE_CLICK_TIME = 350;

// Pixels that a finger may move on each axis and still tap. It grows with the screen's density.
inline double tapReach() { return 5 * std::max(1.0, DeviceProfile::current().dpi / 160); }

} // namespace platform
