#include "ExteriorShader.h"

namespace demo::car {

ExteriorShader::ExteriorShader(const CarLook &look, const CarModel &model, Background background)
    : m_studio(model.profile())
    , m_skin(look, model.field(), model.profile(), m_studio)
    , m_cabin(look, model.profile())
    , m_background(background)
    , m_rims(linear(look.rimColour)) {}

Shade ExteriorShader::surface(const Hit &hit) const {
    if (isSkin(hit.material)) return m_skin.shade(hit);
    if (hit.material >= Material::Seat) return {m_cabin.shade(hit), 1};
    if (hit.material == Material::RoofPaint) return {m_skin.painted(hit, m_skin.roofColour()), 1};
    if (hit.material == Material::BodyPaint) return {m_skin.painted(hit, m_skin.bodyColour()), 1};
    if (hit.material == Material::MirrorHousing && hit.normal.x > -0.85f)
        return {m_skin.painted(hit, m_skin.bodyColour()), 1};
    Surface s;
    switch (hit.material) {
    case Material::Rim:
        s.diffuse = m_rims * 0.25f;
        s.metal = m_rims * 0.8f;
        s.roughness = 0.25f;
        s.gloss = 0.6f;
        break;
    case Material::RimDark:
        s.diffuse = {0.03f, 0.03f, 0.03f};
        s.gloss = 0.3f;
        break;
    case Material::Brake:
        s.metal = {0.35f, 0.35f, 0.35f};
        s.roughness = 0.4f;
        break;
    case Material::Tyre:
        s.diffuse = {0.018f, 0.018f, 0.019f};
        s.gloss = 0.25f;
        break;
    case Material::MirrorHousing: // its flat back is the glass
        s.metal = {0.55f, 0.57f, 0.60f};
        s.roughness = 0.02f;
        break;
    case Material::Chrome:
        s.metal = {0.62f, 0.63f, 0.65f};
        s.roughness = 0.15f;
        break;
    case Material::GlossBlack:
        s.diffuse = {0.008f, 0.008f, 0.008f};
        s.gloss = 1;
        break;
    default: s.diffuse = {0.012f, 0.012f, 0.012f}; break;
    }
    return {m_studio.lit(s, hit.position, hit.normal, hit.ray, hit.light), 1};
}

Shade ExteriorShader::behind(Vec3 eye, Vec3 ray, float, float) const {
    float dark = 0;
    if (ray.z < 0) {
        const float t = -eye.z / ray.z;
        dark = m_studio.shadow(eye.x + ray.x * t, eye.y + ray.y * t);
        dark *= dark * 0.3f + 0.7f;
    }
    if (m_background == Background::Transparent) return {{}, dark};
    const Vec3 ground = m_background == Background::White ? Vec3{1.4f, 1.4f, 1.4f} : Vec3{0.7f, 0.7f, 0.7f};
    return {ground * (1 - dark), 1};
}

} // namespace demo::car
