#pragma once

#include "BodySkin.h"
#include "CabinSkin.h"
#include "CarModel.h"
#include "Raster.h"
#include "Studio.h"

namespace demo::car {

class ExteriorShader : public Shader {
public:
    ExteriorShader(const CarLook &look, const CarModel &model, Background background);

    Shade surface(const Hit &hit) const override;
    Shade behind(Vec3 eye, Vec3 ray, float x, float y) const override;

private:
    Studio m_studio;
    BodySkin m_skin;
    CabinSkin m_cabin;
    Background m_background;
    Vec3 m_rims;
};

} // namespace demo::car
