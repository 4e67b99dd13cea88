#pragma once

#include "demo/car/Studio.h"

namespace demo {

inline float contrastToWhite(const QColor &color) {
    const car::Vec3 light = car::linear(color);
    return 1.05f / (0.2126f * light.x + 0.7152f * light.y + 0.0722f * light.z + 0.05f);
}

// White where it reads on a ground, else black: one of the two always has a contrast of 4.5.
inline QString inkOn(const QColor &ground) { return contrastToWhite(ground) >= 4.5f ? "#fff" : "#000"; }

} // namespace demo
