/*
 * Paints the cabin's parts: shade() picks a surface by the material hit and lights it with lit(),
 * which CabinShader also calls for the lining it colours itself.
 */
#pragma once

#include "CabinMesh.h"
#include "CarPictures.h"
#include "Raster.h"
#include "Studio.h"

namespace demo::car {

// Covers, stitching, instruments: what the cabin's parts look like, seen from inside or through the windows.
class CabinSkin {
public:
    CabinSkin(const CarLook &look, const BodyProfile &profile);

    Vec3 shade(const Hit &seen) const;
    Vec3 lit(const Surface &surface, const Hit &hit) const;

private:
    Surface seat(const Hit &hit) const;
    Surface cloth(Vec3 colour, float u, float v, bool insert) const;
    float fold(float aside, float up) const;
    Surface decor() const;
    Surface dashboard(const Hit &hit) const;
    Surface door(const Hit &hit) const;
    Surface steeringWheel(const Hit &hit) const;
    Surface screen(const Hit &hit) const;
    Surface console(const Hit &hit) const;
    Surface carpet(const Hit &hit) const;

    // Look and profile are held by reference and must outlive the skin; the plan and the linear
    // colours are worked out once, at construction.
    const CarLook &m_look;
    const BodyProfile &m_p;
    CabinPlan m_plan;
    Vec3 m_seats, m_stitching, m_trim, m_lower;
};

} // namespace demo::car
