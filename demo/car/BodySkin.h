#pragma once

#include "BodyField.h"
#include "CarPictures.h"
#include "Raster.h"
#include "Studio.h"

namespace demo::car {

// Everything that is drawn onto the body's skin: paint, windows, lamps, grille, shut lines.
class BodySkin {
public:
    BodySkin(const CarLook &look, const BodyField &field, const BodyProfile &profile, const Studio &studio);

    Shade shade(const Hit &hit) const;
    Vec3 painted(const Hit &hit, Vec3 colour) const;
    Vec3 mirrorHousing(const Hit &hit) const;
    Vec3 bodyColour() const { return m_body; }
    Vec3 roofColour() const { return m_roof; }

private:
    Vec3 paintAt(float aboveWaist) const { return aboveWaist > 0.004f ? m_roof : m_body; }
    // Distance from the middle of the car's front, or rear, outwards and round the corner.
    float unrolled(Vec3 p) const;
    float shutLine(Vec3 p, float above) const;
    // How far details stand out of the skin, in metres; it bends the light on their edges.
    float relief(Vec3 p, float pixel) const;
    void bend(Hit &hit) const;
    float gap(const Hit &hit, float above) const;
    float inGrille(Vec3 p) const;
    float alongSill(Vec3 p) const;
    void drawFront(Vec3 &colour, const Hit &hit) const;
    void drawRear(Vec3 &colour, const Hit &hit) const;
    void drawLamp(Vec3 &colour, const Hit &hit, const Outline &lamp, float x, bool front) const;
    void drawPlate(Vec3 &colour, const Hit &hit, float height) const;
    void drawFogLamp(Vec3 &colour, const Hit &hit, float x) const;
    void drawEmblem(Vec3 &colour, const Hit &hit, float height) const;
    void drawTouches(Vec3 &colour, const Hit &hit, float above, float window) const;
    // How far a point lies inside what that touch covers.
    float inTouch(Touch touch, const Hit &hit, float above, float window) const;
    void lay(Vec3 &colour, const Hit &hit, const Surface &surface, float inside) const;

    const CarLook &m_look;
    const BodyField &m_field;
    const BodyProfile &m_p;
    const Studio &m_studio;
    Vec3 m_body, m_roof;
};

} // namespace demo::car
