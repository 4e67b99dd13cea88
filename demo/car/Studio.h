#pragma once

#include "BodyProfile.h"
#include "Raster.h"

namespace demo::car {

struct Surface {
    Vec3 diffuse;           // matt colour
    Vec3 metal;             // colour of what it mirrors itself
    float roughness = 0.5f; // of the metal part
    float gloss = 0;        // a clear layer on top, 0 … 1
    Vec3 glow;
};

// The photo studio: a bright ceiling panel, light walls, a pale floor on which the car's shadow lies.
class Studio {
public:
    explicit Studio(const BodyProfile &profile)
        : m_p(profile) {}

    // What comes from a direction; blur widens the lamps' edges.
    Vec3 light(Vec3 from, Vec3 direction, float blur) const;
    // Light on a matt surface.
    Vec3 ambient(Vec3 normal) const;
    Vec3 lit(const Surface &surface, const Hit &hit, float open) const;
    // 0 in the open, 1 where no light reaches the floor.
    float shadow(float x, float y) const;

private:
    const BodyProfile &m_p;
};

Vec3 linear(const QColor &colour);

// The light of a picture's point; x and y count from 0 to 1 across it.
Shade sampled(const QImage &picture, float x, float y);

inline float fresnel(float cosine, float base = 0.04f) {
    const float k = 1 - clamp01(cosine), k2 = k * k;
    return base + (1 - base) * k2 * k2 * k;
}

} // namespace demo::car
