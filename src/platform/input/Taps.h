#pragma once

#include "platform/device/DeviceProfile.h"
#include "platform/display/DisplayObjectContainer.h"

namespace platform {

// Milliseconds within which a second click makes a double one. Whoever must be sure of a single one waits as
// long.
inline constexpr double DOUBLE_CLICK_TIME = 350;

// Milliseconds from the eye to the finger: a tap means what the visitor saw that long ago.
inline constexpr double AIM_TIME = 400;

// Milliseconds within which a second tap on one spot can't mean what has come there since the first.
inline constexpr double REPEAT_TIME = 700;

// Pixels that a finger may move on each axis before it drags what can be dragged. It grows with the screen's
// density.
inline double tapReach() { return 5 * std::max(1.0, DeviceProfile::current().dpi / 160); }

// Half a finger: how far a tap may miss a small button, and stray where nothing can be dragged. What goes
// further is a swipe.
inline double fingerReach() { return 4 * tapReach(); }

// The innermost button around the object, itself included; none where no tap on it presses one.
Ref<DisplayObjectContainer> buttonAround(const Ref<DisplayObjectContainer> &object);

} // namespace platform
