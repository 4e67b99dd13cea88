/*
 * Colours the view from the cabin: CabinSkin paints the parts inside, ExteriorShader the bodywork
 * seen outside.
 */
#pragma once

#include "ExteriorShader.h"

namespace demo::car {

// The view from the front seats.
class CabinShader : public Shader {
public:
    CabinShader(const CarLook &look, const CarModel &model, const QImage &panorama);

    Shade surface(const Hit &hit) const override;
    Shade behind(Vec3 eye, Vec3 ray, float x, float y) const override;

private:
    Vec3 showroom(Vec3 eye, Vec3 ray) const;
    Vec3 withBelt(Vec3 pillar, const Hit &hit) const;

    // Held by reference, so look, model and panorama must outlive the shader.
    const CarLook &m_look;
    const BodyProfile &m_p;
    const BodyField &m_field;
    Studio m_studio;
    ExteriorShader m_outside;
    CabinSkin m_cabin;
    const QImage &m_panorama;
};

} // namespace demo::car
