#pragma once

#include "demo/car/Studio.h"

namespace demo {

// White where it reads on a ground, else black: one of the two always has a contrast of 4.5.
inline QString inkOn(const QColor &ground) {
    const car::Vec3 light = car::linear(ground);
    const float luminance = 0.2126f * light.x + 0.7152f * light.y + 0.0722f * light.z;
    return luminance <= 1.05f / 4.5f - 0.05f ? "#fff" : "#000";
}

} // namespace demo
