#pragma once

namespace platform {

// Milliseconds within which a second click makes a double one. Whoever must be sure of a single one waits as
// long.
inline constexpr double DOUBLE_CLICK_TIME = 350;

} // namespace platform
