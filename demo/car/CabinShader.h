#pragma once

#include "BodySkin.h"
#include "CabinSkin.h"
#include "CarModel.h"

namespace demo::car {

// The view from the front seats.
class CabinShader : public Shader {
public:
    CabinShader(const CarLook &look, const CarModel &model);

    Shade surface(const Hit &hit) const override;
    Shade behind(Vec3 eye, Vec3 ray, float x, float y) const override;

private:
    const BodyProfile &m_p;
    const BodyField &m_field;
    Studio m_studio;
    BodySkin m_body;
    CabinSkin m_cabin;
};

} // namespace demo::car
