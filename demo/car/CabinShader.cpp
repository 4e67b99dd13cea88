#include "CabinShader.h"

namespace demo::car {
namespace {

constexpr float Wall = 11; // the showroom's, from the car

// The showroom's wall of tall panes, and the garden behind them.
Vec3 panes(float angle, float height) {
    const float hedge = 1.25f + 0.25f * std::cos(9 * angle) + 0.15f * std::cos(23 * angle);
    const Vec3 sky = mix(Vec3{0.84f, 0.91f, 0.98f}, {1.10f, 1.14f, 1.18f}, smoothstep(0.8f, 3.2f, height));
    const Vec3 green = mix(Vec3{0.26f, 0.34f, 0.20f}, {0.50f, 0.60f, 0.38f}, smoothstep(0.2f, 1.3f, height));
    const Vec3 garden = mix(green, sky, smoothstep(hedge - 0.35f, hedge + 0.35f, height));
    const float pane = std::abs(std::remainder(angle, 0.2618f)) * Wall; // 24 panes all round
    return mix({0.50f, 0.49f, 0.47f}, garden,
               smoothstep(0.02f, 0.22f, pane) * smoothstep(0.05f, 0.4f, height));
}

} // namespace

CabinShader::CabinShader(const CarLook &look, const CarModel &model, const QImage &panorama)
    : m_look(look)
    , m_p(model.profile())
    , m_field(model.field())
    , m_studio(m_p)
    , m_outside(look, model, Background::White)
    , m_cabin(look, m_p)
    , m_panorama(panorama) {}

Shade CabinShader::surface(const Hit &hit) const {
    // The outer mirrors' flat glass looks up a little and is darker, or one would seem to see through.
    if (hit.material == Material::MirrorHousing && hit.normal.x < -0.9f)
        return {behind(hit.position, reflected(hit.ray, {-1, 0, 0.05f}), 0, 0).colour * 0.7f, 1};
    if (hit.material >= Material::Seat) return {m_cabin.shade(hit), 1};
    if (!hit.inside) return m_outside.surface(hit); // bonnet and mirrors seen through the windows
    const float glass =
        hit.material == Material::Shell ? clamp01(0.5f + m_field.window(hit.position).glass / hit.pixel) : 0;
    const float above = hit.position.z - m_field.waist(hit.position.x, hit.position.y);
    // The lining is dimmer away from the windows.
    const float dim = mix(0.78f, 1.0f, smoothstep(0, 0.6f, std::abs(hit.position.y)));
    Surface cloth{withBelt(Vec3{0.60f, 0.59f, 0.57f} * dim, hit), {}, 0.5f, 0, {}};
    // The seal below the panes, which the middle pillars interrupt.
    if (above < 0.04f && std::abs(hit.position.x - m_p.doorMiddle) > 0.040f)
        cloth.diffuse = {0.02f, 0.02f, 0.022f};
    const float roof = clamp01(0.5f + m_field.roofGlass(hit.position, m_look).glass / hit.pixel);
    const Vec3 sky = roof > 0 ? behind(hit.position, hit.ray, 0, 0).colour * (0.8f * roof) : Vec3{};
    return {m_cabin.lit(cloth, hit) * (1 - glass - roof) + sky,
            1 - glass * 0.92f * m_field.clearness(hit.position.x, m_look)};
}

// The front seats' belts hang along the middle pillars, each from the slot of its guide.
Vec3 CabinShader::withBelt(Vec3 pillar, const Hit &hit) const {
    const float x = hit.position.x - m_p.doorMiddle, aside = std::abs(x);
    const float below = m_p.roof(hit.position.x) - 0.16f - hit.position.z;
    const auto paint = [&](Vec3 ground, Vec3 colour, float distance) {
        return mix(colour, ground, clamp01(0.5f + distance / hit.pixel));
    };
    const float rib = 0.5f + 0.5f * std::cos(x * Turn / 0.0092f), hem = smoothstep(0.017f, 0.021f, aside);
    const Vec3 webbing = Vec3{0.075f, 0.077f, 0.083f} * (1 - 0.35f * rib - 0.3f * hem);
    const float guide =
        norm(std::max(aside - 0.022f, 0.0f), std::max(std::abs(below) - 0.006f, 0.0f)) - 0.010f;
    const float slot = std::max(aside - 0.025f, std::abs(below - 0.004f) - 0.002f);
    const Vec3 plastic = Vec3{0.30f, 0.30f, 0.30f} * (1 + 0.3f * smoothstep(-0.006f, 0, guide));
    Vec3 colour = paint(pillar, pillar * 0.75f, std::max(aside - 0.029f, 0.004f - below)); // its shadow
    colour = paint(colour, webbing, std::max(aside - 0.023f, -below));
    return paint(paint(colour, plastic, guide), {0.03f, 0.03f, 0.03f}, slot);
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

// Bright and out of focus: polished slabs of stone, panes all round, lamps in rows on a wooden ceiling.
Vec3 CabinShader::showroom(Vec3 eye, Vec3 ray) const {
    constexpr float Ceiling = 4.6f;
    const float flat = norm(ray.x, ray.y), angle = std::atan2(ray.y, ray.x);
    const float height = eye.z + Wall * ray.z / std::max(flat, 0.01f);
    Vec3 wall = panes(angle, std::abs(height));
    if (ray.z < 0) {
        const float t = -eye.z / ray.z, x = eye.x + ray.x * t, y = eye.y + ray.y * t;
        const float joint = std::min(std::abs(std::remainder(x, 1.5f)), std::abs(std::remainder(y, 1.5f)));
        const Vec3 stone = Vec3{0.63f, 0.59f, 0.54f} * mix(0.86f, 1.0f, smoothstep(0.0f, 0.05f, joint));
        const Vec3 floor = mix(stone, wall, 0.08f + 0.35f * fresnel(-ray.z));
        wall = mix(floor, wall, smoothstep(-0.15f, 0.15f, height));
    }
    if (ray.z > 0) {
        const float t = (Ceiling - eye.z) / ray.z, x = eye.x + ray.x * t, y = eye.y + ray.y * t;
        const float lamp = (1 - smoothstep(0.10f, 0.45f, std::abs(std::remainder(y, 2.6f)))) *
                           (1 - smoothstep(0.9f, 1.3f, std::abs(std::remainder(x, 3.4f))));
        const Vec3 ceiling = Vec3{0.52f, 0.43f, 0.34f} + Vec3{1.2f, 1.15f, 1.0f} * lamp;
        wall = mix(wall, ceiling, smoothstep(Ceiling - 0.3f, Ceiling + 0.3f, height));
    }
    return wall * 0.88f;
}

} // namespace demo::car
