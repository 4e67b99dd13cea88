#pragma once

#include "BodySkin.h"
#include "CabinSkin.h"
#include "CarModel.h"
#include "Raster.h"
#include "Studio.h"
#include "Wheel.h"

namespace demo::car {

class ExteriorShader : public Shader {
public:
    ExteriorShader(const CarLook &look, const CarModel &model, Background background);

    Shade surface(const Hit &hit) const override;
    Shade behind(Vec3 eye, Vec3 ray, float x, float y) const override;

    // The car upside down, as the polished floor shows it; kept by the caller.
    void setReflection(const QImage *reflection) { m_reflection = reflection; }

private:
    Surface wheel(Hit &hit) const;

    const BodyProfile &m_p;
    Studio m_studio;
    BodySkin m_skin;
    CabinSkin m_cabin;
    RimFace m_rim;
    Background m_background;
    Vec3 m_rims;
    const QImage *m_reflection = nullptr;
};

// What the polished floor shows: the car, fading with its height.
class FloorShader : public Shader {
public:
    explicit FloorShader(const Shader &car)
        : m_car(car) {}

    Shade surface(const Hit &hit) const override;
    Shade behind(Vec3, Vec3, float, float) const override { return {{}, 0}; }

private:
    const Shader &m_car;
};

// A wheel without its car, on nothing or on white.
class LoneWheelShader : public Shader {
public:
    LoneWheelShader(const Shader &car, Background background)
        : m_car(car)
        , m_ground(background == Background::Transparent ? 0 : 1) {}

    Shade surface(const Hit &hit) const override { return m_car.surface(hit); }
    Shade behind(Vec3, Vec3, float, float) const override { return {Vec3{1, 1, 1} * m_ground, m_ground}; }

private:
    const Shader &m_car;
    const float m_ground;
};

} // namespace demo::car
