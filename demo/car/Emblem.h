#pragma once

#include "Vec.h"

namespace demo::car {

// The maker's sign, a half sun over two lines of water: how far inside its metal a point lies. It is as wide
// as 2 radii.
inline float emblem(float x, float y, float radius) {
    const float side = std::abs(x) / radius, up = y / radius;
    const float sun = std::min(0.70f - norm(side, up), up);
    const float sea = std::min(1.0f - side, 0.075f - std::abs(up + 0.21f));
    const float wave = std::min(0.66f - side, 0.075f - std::abs(up + 0.48f));
    return radius * std::max({sun, sea, wave});
}

} // namespace demo::car
