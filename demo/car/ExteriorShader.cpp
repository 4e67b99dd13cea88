/*
 * Colours the points where a ray meets the car, and fills the picture where none does. Skin,
 * cabin, paint and mirror housings go to their own skins; other materials get a Surface here,
 * wheels through wheel(), which the studio then lights. FloorShader reuses the same surface() and
 * fades it, and that picture comes back through setReflection() for behind() to lay on the studio
 * floor, so it must be set before the main picture is rendered.
 */
#include "ExteriorShader.h"

#include "Emblem.h"

namespace demo::car {

ExteriorShader::ExteriorShader(const CarLook &look, const CarModel &model, Background background)
    : m_p(model.profile())
    , m_studio(m_p)
    , m_skin(look, model.field(), m_p, m_studio)
    , m_cabin(look, m_p)
    , m_rim(look.rims, m_p.wheelRadius)
    , m_background(background)
    , m_rims(linear(look.rimColour)) {}

Shade ExteriorShader::surface(const Hit &seen) const {
    // A copy, because wheel() may replace the normal that the lighting below reads.
    Hit hit = seen;
    if (isSkin(hit.material)) return m_skin.shade(hit);
    // Depends on the order of the enum: whatever comes from Seat onward, and is not skin, is
    // shaded as cabin.
    if (hit.material >= Material::Seat)
        return {m_cabin.shade(hit) * 0.6f, 1}; // the eye is used to the studio
    if (hit.material == Material::RoofPaint) return {m_skin.painted(hit, m_skin.roofColour()), 1};
    if (hit.material == Material::BodyPaint) return {m_skin.painted(hit, m_skin.bodyColour()), 1};
    // A normal that points almost straight to the tail falls through to the glass in the switch.
    if (hit.material == Material::MirrorHousing && hit.normal.x > -0.85f)
        return {m_skin.mirrorHousing(hit), 1};
    Surface s;
    switch (hit.material) {
    case Material::Rim:
    case Material::RimDark:
    case Material::Brake:
    case Material::Caliper:
    case Material::Tyre: s = wheel(hit); break;
    case Material::MirrorHousing: // its flat back is the glass
        s.metal = {0.55f, 0.57f, 0.60f};
        s.roughness = 0.02f;
        break;
    case Material::Chrome:
        s.metal = {0.62f, 0.63f, 0.65f};
        s.roughness = 0.4f;
        break;
    case Material::GlossBlack:
        s.diffuse = {0.008f, 0.008f, 0.008f};
        s.gloss = 1;
        break;
    default: s.diffuse = {0.012f, 0.012f, 0.012f}; break;
    }
    // Wheels are shared between cars, so the arch's shade on them is worked out here.
    const float inArch = smoothstep(0.4f, 1.0f, hit.position.z / m_p.wheelRadius - 1);
    // Tyre and rim keep all their light up to 1.4 radii above the floor, and 0.4 of it at the
    // wheel's top, 2 radii up.
    const float open =
        hit.material == Material::Tyre || hit.material == Material::Rim ? 1 - 0.6f * inArch : 1;
    return {m_studio.lit(s, hit, hit.light * open), 1};
}

Surface ExteriorShader::wheel(Hit &hit) const {
    // Hits come in the car's coordinates; the sign of x tells which axle to measure from, so that
    // x and z start at the hub.
    const float axle = hit.position.x > 0 ? m_p.frontAxle() : m_p.rearAxle();
    const float x = hit.position.x - axle, z = hit.position.z - m_p.wheelRadius, r = norm(x, z);
    Surface s;
    switch (hit.material) {
    case Material::Rim: {
        // Folds the circle onto the nearest of five bolts, so one distance serves them all: 80
        // degrees becomes 8, measured from the bolt at 72.
        const float angle = std::remainder(std::atan2(x, z), Turn / 5);
        const float bolt = norm(r * std::sin(angle), r * std::cos(angle) - 0.049f);
        const Vec3 black{0.01f, 0.01f, 0.01f};
        if (bolt < 0.0075f) return {black, {}, 0.5f, 1, {}};
        if (r < 0.031f) {
            // Half covered on the sign's outline, running from none to full across one hit.pixel,
            // which keeps the edge smooth at any size.
            const float sign = clamp01(0.5f + emblem(x, z, 0.023f) / hit.pixel);
            return {mix(black, m_rims * 0.4f, sign), m_rims * sign, 0.25f, 0.5f, {}};
        }
        if (r < m_p.wheelRadius - RimFace::Sidewall - 0.012f) {
            // The normal is worked out from x and z alone, so its y is turned round for wheels on
            // the other side.
            hit.normal = m_rim.normal(x, z, hit.pixel);
            if (hit.position.y < 0) hit.normal.y = -hit.normal.y;
        }
        s.diffuse = m_rims * 0.35f;
        s.metal = m_rims;
        s.roughness = 0.25f;
        s.gloss = 0.6f;
        break;
    }
    case Material::RimDark:
        s.diffuse = m_rims * 0.06f;
        s.metal = m_rims * 0.05f;
        s.gloss = 0.4f;
        break;
    case Material::Brake: // turned steel shines in two fans
        // The factor is 1.2 on the diagonals and 0.6 along the axes. The inner disc has a fixed
        // value, which also keeps r = 0 out of the division.
        s.metal = Vec3{0.30f, 0.30f, 0.31f} * (r > 0.09f ? 0.6f + 1.2f * std::abs(x * z) / (r * r) : 0.35f);
        s.roughness = 0.4f;
        break;
    case Material::Caliper: s = {{0.05f, 0.05f, 0.055f}, {}, 0.5f, 0.5f, {}}; break;
    default: { // rubber, with fine rings on its side and grooves in its tread
        // Measured inward from the car's side: grooves 8 mm wide repeat every 34 mm, and only in
        // the outermost 4 mm of the radius.
        const float depth = m_p.width / 2 - std::abs(hit.position.y);
        if (r > m_p.wheelRadius - 0.004f && std::abs(std::remainder(depth - 0.11f, 0.034f)) < 0.004f)
            return {{0.002f, 0.002f, 0.002f}, {}, 0.5f, 0, {}};
        const float ring = std::abs(std::remainder(r - m_p.wheelRadius, 0.017f));
        s.diffuse =
            Vec3{0.017f, 0.017f, 0.018f} * (ring < 0.0012f && r < m_p.wheelRadius - 0.01f ? 0.5f : 1.0f);
        s.gloss = 0.2f;
    }
    }
    return s;
}

Shade FloorShader::surface(const Hit &hit) const {
    const Shade shade = m_car.surface(hit);
    // 0.32 at the floor, about 0.05 one metre up. Colour and opacity shrink together because
    // behind() adds the colour as it is, without multiplying it by the opacity.
    const float fade = 0.32f * std::exp(-1.8f * hit.position.z);
    return {shade.colour * fade, shade.opacity * fade};
}

Shade ExteriorShader::behind(Vec3 eye, Vec3 ray, float x, float y) const {
    float dark = 0, far = 1;
    if (ray.z < 0) {
        // Where the ray meets the floor, z = 0: from 1 m up with ray.z = -0.1, t is 10. Level and
        // rising rays skip this and keep no shadow and the wall's colour.
        const float t = -eye.z / ray.z;
        dark = m_studio.shadow(eye.x + ray.x * t, eye.y + ray.y * t);
        // Lightens half shadows and leaves the extremes alone: 0.5 becomes 0.425, while 0 and 1
        // stay.
        dark *= dark * 0.3f + 0.7f;
        far = smoothstep(-0.32f, 0, ray.z);
    }
    switch (m_background) {
    case Background::Transparent:
        dark *= smoothstep(0, 0.1f, std::min({x, 1 - x, 1 - y})); // or the picture's edge would show
        // The root roughly turns linear light into screen levels: a shadow that takes 0.75 of the
        // light needs a black of opacity 0.5.
        return {{}, 1 - std::sqrt(1 - dark)};                     // whoever blends it counts in screen levels
    case Background::White: return {Vec3{1, 1, 1} * (1 - dark), 1};
    case Background::Studio: break;
    }
    // The floor rises into the wall without an edge; both are brightest behind the car.
    const float aside = x - 0.5f, glow = std::exp(-(aside * aside * 5 + (y - 0.42f) * (y - 0.42f) * 7));
    const Vec3 ground =
        mix(Vec3{0.42f, 0.43f, 0.45f}, Vec3{0.34f, 0.35f, 0.37f}, far) + Vec3{0.40f, 0.40f, 0.39f} * glow;
    // Without a reflection the opacity is 0, and the ground shows unchanged.
    const Shade mirrored = m_reflection ? sampled(*m_reflection, x, y) : Shade{{}, 0};
    return {ground * ((1 - dark) * (1 - mirrored.opacity)) + mirrored.colour, 1};
}

} // namespace demo::car
