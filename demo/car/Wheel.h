#pragma once

#include "CarPictures.h"
#include "Mesh.h"

namespace demo::car {

// The visible side of a rim: a dished disc with holes.
class RimFace {
public:
    static constexpr float Sidewall = 0.088f; // height of the tyre around it

    // Spokes are counted round the disc and shaped along the radius.
    struct Shape {
        int spokes;
        float hubWidth, rimWidth; // half widths of a spoke
        float split;              // half gap in a forked spoke at the rim
        float twist;              // how far a spoke leans round, in turns
        float dish;               // how deep the hub lies
        float hub;                // radius of the hub
        float bevel;
    };

    RimFace(RimDesign design, float wheelRadius);

    // How far inside the metal a point of the disc lies; negative in a hole.
    float metal(float x, float z) const;
    float height(float x, float z) const;
    // Smoothed over a pixel.
    Vec3 normal(float x, float z, float pixel) const;

private:
    Shape m_shape;
    float m_radius;
};

// A wheel of the car's left side, its axis on y, its outer side at y = 0.
Mesh makeWheel(RimDesign design, float radius);

} // namespace demo::car
