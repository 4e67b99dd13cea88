#include "CabinShader.h"

namespace demo::car {

CabinShader::CabinShader(const CarLook &look, const CarModel &model)
    : m_p(model.profile())
    , m_field(model.field())
    , m_studio(m_p)
    , m_outside(look, model, Background::White)
    , m_cabin(look, m_p) {}

Shade CabinShader::surface(const Hit &hit) const {
    if (hit.material >= Material::Seat) return {m_cabin.shade(hit), 1};
    if (!hit.inside) return m_outside.surface(hit); // bonnet and mirrors seen through the windows
    const float glass =
        hit.material == Material::Shell ? clamp01(0.5f + m_field.window(hit.position).glass / hit.pixel) : 0;
    Hit lining = hit;
    lining.normal = -hit.normal;
    const float above = hit.position.z - m_field.waist(hit.position.x, hit.position.y);
    const bool pillar = hit.position.z < m_p.roof(hit.position.x) - 0.13f;
    Surface cloth{{0.52f, 0.51f, 0.49f}, {}, 0.5f, 0, {}};
    if (pillar) cloth.diffuse = {0.30f, 0.30f, 0.29f};
    if (above < 0) cloth.diffuse = {0.02f, 0.02f, 0.022f};
    return {m_cabin.lit(cloth, lining) * (1 - glass), 1 - glass * 0.92f};
}

// A bright showroom, out of focus: a polished floor, a wall of tall panes, lamps in rows on the ceiling.
Shade CabinShader::behind(Vec3 eye, Vec3 ray, float, float) const {
    constexpr float Wall = 11, Ceiling = 4.6f;
    const float flat = norm(ray.x, ray.y), angle = std::atan2(ray.y, ray.x);
    const float height = eye.z + Wall * ray.z / std::max(flat, 0.01f);
    const float pane = std::abs(std::remainder(angle, 0.2618f)) * Wall; // 24 panes all round
    Vec3 wall = mix(Vec3{0.60f, 0.66f, 0.72f}, {1.05f, 1.10f, 1.15f}, smoothstep(0.2f, 3.2f, height));
    wall = mix({0.42f, 0.43f, 0.44f}, wall, smoothstep(0.02f, 0.22f, pane) * smoothstep(0.1f, 0.5f, height));
    if (ray.z < 0) {
        const float t = -eye.z / ray.z, x = eye.x + ray.x * t, y = eye.y + ray.y * t;
        const Vec3 floor =
            mix(Vec3{0.40f, 0.40f, 0.40f}, {0.62f, 0.64f, 0.66f}, smoothstep(2, Wall, t * flat));
        wall = mix(floor * (1 - 0.8f * m_studio.shadow(x, y)), wall, smoothstep(-0.25f, 0.25f, height));
    }
    if (ray.z > 0) {
        const float t = (Ceiling - eye.z) / ray.z, x = eye.x + ray.x * t, y = eye.y + ray.y * t;
        const float lamp = (1 - smoothstep(0.10f, 0.45f, std::abs(std::remainder(y, 2.6f)))) *
                           (1 - smoothstep(0.9f, 1.3f, std::abs(std::remainder(x, 3.4f))));
        const Vec3 ceiling = Vec3{0.50f, 0.50f, 0.50f} + Vec3{1.2f, 1.18f, 1.1f} * lamp;
        wall = mix(wall, ceiling, smoothstep(Ceiling - 0.3f, Ceiling + 0.3f, height));
    }
    return {wall * 0.88f, 1};
}

} // namespace demo::car
