#pragma once

#include "platform/device/DeviceProfile.h"
#include "platform/display/DisplayObjectContainer.h"

namespace platform {

// Milliseconds within which a second tap on the same thing makes a double one. Whoever must be sure of a
// single one waits as long.
inline constexpr double DOUBLE_CLICK_TIME = 350;

// Milliseconds from the eye to the finger: a tap means what the visitor saw that long ago.
inline constexpr double AIM_TIME = 400;

// Milliseconds within which another tap at the same spot goes on with a row, which begins with one that did
// something: a hand that taps on means what showed then.
inline constexpr double ROW_TIME = 750;

// Half a finger, in pixels: how far a tap may stray, and miss a small button. A finger that goes further
// drags what can be dragged, and taps no more. It grows with the screen's density.
inline double tapReach() { return 20 * std::max(1.0, DeviceProfile::current().dpi / 160); }

// How far the second click may be from the first to make a double one: a finger's width.
inline double doubleTapReach() { return 3 * tapReach(); }

// Reaches are measured on each axis.
inline bool isNear(QPointF a, QPointF b, double reach) {
    return std::abs(a.x() - b.x()) <= reach && std::abs(a.y() - b.y()) <= reach;
}

// The innermost button around the object, itself included; none where no tap on it presses one.
Ref<DisplayObjectContainer> buttonAround(const Ref<DisplayObjectContainer> &object);

} // namespace platform
