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

    Vec3 shade(const Hit &hit) const;
    Vec3 lit(const Surface &surface, const Hit &hit) const;

private:
    Surface seat(Vec3 p) const;
    Surface cloth(Vec3 colour, float u, float v, bool insert) const;
    Surface dashboard(const Hit &hit) const;
    Surface door(Vec3 p) const;
    Surface steeringWheel(Vec3 p) const;
    Surface screen(const Hit &hit) const;
    Surface console(Vec3 p) const;

    const CarLook &m_look;
    const BodyProfile &m_p;
    CabinPlan m_plan;
    Vec3 m_seats, m_stitching, m_trim;
};

} // namespace demo::car
