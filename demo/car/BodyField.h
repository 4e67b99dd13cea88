#pragma once

#include "BodyProfile.h"
#include "Vec.h"

namespace demo::car {

// The body's skin as a field: few large smooth faces, cut against each other with rounded edges.
class BodyField {
public:
    explicit BodyField(const BodyProfile &profile)
        : m_p(profile)
        , m_roofFront(profile.roofFront())
        , m_roofRear(profile.roofRear()) {}

    // Distances to the faces of the cabin; negative inside.
    struct Cabin {
        float side, roof, windscreen, rearWindow;
    };

    float operator()(Vec3 p) const { return roundMin(tub(p), cabin(p), 0.045f); }
    Cabin cabinFaces(Vec3 p) const;

    // How far inside the nearest pane, and its black frame, a point of the skin lies; negative outside.
    struct Window {
        float glass, frame;
    };
    Window window(Vec3 p) const;

    // How much light the side windows let through: behind the front seats they may be darkened.
    float clearness(float x, const CarLook &look) const;
    // The same as window() for the panes in the roof that the car may have.
    Window roofGlass(Vec3 p, const CarLook &look) const;

    float waist(float x, float y) const;       // top of the body below the windows
    float side(float x, float z) const;        // half width of the body below the windows
    float sideSurface(float x, float z) const; // half width of the skin anywhere
    float front(float y, float z) const;       // x of the nose
    float rear(float y, float z) const;        // x of the tail

private:
    float tub(Vec3 p) const;
    float cabin(Vec3 p) const;

    const BodyProfile &m_p;
    const float m_roofFront, m_roofRear;
};

} // namespace demo::car
