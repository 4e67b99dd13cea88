#include "CabinShader.h"

namespace demo::car {

CabinShader::CabinShader(const CarLook &look, const CarModel &model, const QImage &panorama)
    : m_look(look)
    , m_p(model.profile())
    , m_field(model.field())
    , m_studio(m_p)
    , m_outside(look, model, Background::White)
    , m_cabin(look, m_p)
    , m_panorama(panorama) {}

Shade CabinShader::surface(const Hit &hit) const {
    if (hit.material >= Material::Seat) return {m_cabin.shade(hit), 1};
    if (!hit.inside) return m_outside.surface(hit); // bonnet and mirrors seen through the windows
    const float glass =
        hit.material == Material::Shell ? clamp01(0.5f + m_field.window(hit.position).glass / hit.pixel) : 0;
    Hit lining = hit;
    lining.normal = -hit.normal;
    const float above = hit.position.z - m_field.waist(hit.position.x, hit.position.y);
    Surface cloth{{0.60f, 0.59f, 0.57f}, {}, 0.5f, 0, {}};
    if (above < 0.03f) cloth.diffuse = {0.02f, 0.02f, 0.022f};
    const float roof = clamp01(0.5f + m_field.roofGlass(hit.position, m_look) / hit.pixel);
    const Vec3 sky = roof > 0 ? behind(hit.position, hit.ray, 0, 0).colour * (0.8f * roof) : Vec3{};
    return {m_cabin.lit(cloth, lining) * (1 - glass - roof) + sky,
            1 - glass * 0.92f * m_field.clearness(hit.position.x, m_look)};
}

Shade CabinShader::behind(Vec3 eye, Vec3 ray, float, float) const {
    Vec3 colour;
    if (m_panorama.isNull()) {
        colour = showroom(eye, ray);
    } else {
        const float right = -std::atan2(ray.y, ray.x) / Turn, up = std::asin(ray.z) / Degree;
        colour = sampled(m_panorama, right - std::floor(right), 0.5f - up / PanoramaHeight).colour;
    }
    if (ray.z < 0) {
        const float t = -eye.z / ray.z;
        colour = colour * (1 - 0.8f * m_studio.shadow(eye.x + ray.x * t, eye.y + ray.y * t));
    }
    return {colour, 1};
}

// Bright and out of focus: a polished floor, a wall of tall panes, lamps in rows on the ceiling.
Vec3 CabinShader::showroom(Vec3 eye, Vec3 ray) const {
    constexpr float Wall = 11, Ceiling = 4.6f;
    const float flat = norm(ray.x, ray.y), angle = std::atan2(ray.y, ray.x);
    const float height = eye.z + Wall * ray.z / std::max(flat, 0.01f);
    const float pane = std::abs(std::remainder(angle, 0.2618f)) * Wall; // 24 panes all round
    Vec3 wall = mix(Vec3{0.80f, 0.86f, 0.92f}, {1.10f, 1.14f, 1.18f}, smoothstep(0.2f, 3.2f, height));
    wall = mix({0.58f, 0.59f, 0.60f}, wall, smoothstep(0.02f, 0.22f, pane) * smoothstep(0.1f, 0.5f, height));
    if (ray.z < 0) {
        const Vec3 floor =
            mix(Vec3{0.62f, 0.61f, 0.60f}, {0.80f, 0.82f, 0.84f}, smoothstep(2, Wall, -eye.z / ray.z * flat));
        wall = mix(floor, wall, smoothstep(-0.25f, 0.25f, height));
    }
    if (ray.z > 0) {
        const float t = (Ceiling - eye.z) / ray.z, x = eye.x + ray.x * t, y = eye.y + ray.y * t;
        const float lamp = (1 - smoothstep(0.10f, 0.45f, std::abs(std::remainder(y, 2.6f)))) *
                           (1 - smoothstep(0.9f, 1.3f, std::abs(std::remainder(x, 3.4f))));
        const Vec3 ceiling = Vec3{0.50f, 0.50f, 0.50f} + Vec3{1.2f, 1.18f, 1.1f} * lamp;
        wall = mix(wall, ceiling, smoothstep(Ceiling - 0.3f, Ceiling + 0.3f, height));
    }
    return wall * 0.88f;
}

} // namespace demo::car
