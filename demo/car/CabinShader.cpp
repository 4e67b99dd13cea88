#include "CabinShader.h"

namespace demo::car {

CabinShader::CabinShader(const CarLook &look, const CarModel &model)
    : m_p(model.profile())
    , m_field(model.field())
    , m_studio(m_p)
    , m_body(look, m_field, m_p, m_studio)
    , m_cabin(look, m_p) {}

Shade CabinShader::surface(const Hit &hit) const {
    if (!isSkin(hit.material)) return {m_cabin.shade(hit), 1};
    if (!hit.inside) return m_body.shade(hit); // bonnet and roof seen through the windows
    const float glass =
        hit.material == Material::Shell ? clamp01(0.5f + m_field.window(hit.position).glass / hit.pixel) : 0;
    Hit lining = hit;
    lining.normal = -hit.normal;
    const bool pillar = hit.position.z < m_p.roof(hit.position.x) - 0.13f;
    const Surface cloth{pillar ? Vec3{0.30f, 0.30f, 0.29f} : Vec3{0.52f, 0.51f, 0.49f}, {}, 0.5f, 0, {}};
    return {m_cabin.lit(cloth, lining) * (1 - glass), 1 - glass * 0.92f};
}

Shade CabinShader::behind(Vec3 eye, Vec3 ray, float, float) const {
    // A bright showroom: a pale floor up to a soft horizon, light walls above.
    if (ray.z >= 0)
        return {mix(Vec3{0.80f, 0.83f, 0.87f}, {1.05f, 1.06f, 1.08f}, smoothstep(0, 0.5f, ray.z)), 1};
    const float t = -eye.z / ray.z, dark = m_studio.shadow(eye.x + ray.x * t, eye.y + ray.y * t);
    return {mix(Vec3{0.52f, 0.54f, 0.56f}, {0.80f, 0.83f, 0.87f}, smoothstep(-0.25f, 0, ray.z)) *
                (1 - 0.7f * dark),
            1};
}

} // namespace demo::car
