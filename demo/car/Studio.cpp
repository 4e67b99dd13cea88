#include "Studio.h"

namespace demo::car {
namespace {

constexpr float PanelHeight = 4.6f;

// A lamp's light across it; blurred wider than itself it gets dimmer.
float band(float v, float half, float soft) {
    return (1 - smoothstep(half - soft, half + soft, std::abs(v))) * std::min(1.0f, half / soft);
}

} // namespace

float Studio::shadow(float x, float y) const {
    // Signed distance to the car's footprint.
    const float corner = 0.35f;
    const float qx = std::abs(x) - m_p.length / 2 + 0.06f + corner;
    const float qy = std::abs(y) - m_p.width / 2 + 0.05f + corner;
    const float d = norm(std::max(qx, 0.0f), std::max(qy, 0.0f)) + std::min(std::max(qx, qy), 0.0f) - corner;
    if (d > 1.8f) return 0;
    // What a wall of the car's height, or its floor overhead, takes from an open sky.
    const float gap = 0.6f * m_p.clearance;
    float dark = d > 0 ? 0.5f * (1 - d / norm(d, 0.75f)) * (1 - smoothstep(0.3f, 1.8f, d))
                       : 0.5f - 0.5f * d / norm(d, gap);
    for (const float axle : {m_p.frontAxle(), m_p.rearAxle()}) {
        // Where a tyre stands it is black, and dim for a hand's breadth around.
        const float tx = std::max(std::abs(x - axle) - 0.03f, 0.0f);
        const float ty = std::max(std::abs(std::abs(y) - m_p.width / 2 + 0.115f) - 0.085f, 0.0f);
        const float away = norm(tx, ty);
        if (away < 0.8f)
            dark = 1 - (1 - dark) * (1 - 0.6f * std::exp(-away / 0.12f)) * smoothstep(-0.05f, 0.13f, away);
    }
    return dark;
}

Vec3 Studio::light(Vec3 from, Vec3 d, float blur) const {
    const float soft = 0.012f + 0.5f * blur;
    // The floor, with the shadow under the car.
    const float t = from.z / std::max(-d.z, 0.02f);
    const float open = d.z < 0 ? 1 - shadow(from.x + d.x * t, from.y + d.y * t) : 1;
    float value = 0.42f * open * open;
    // Walls: dark, with a long lamp all round at head height that draws the car's lines.
    const float above = smoothstep(-soft, soft, d.z);
    const float lamp = band(d.z - 0.27f, 0.075f, 0.06f + 0.3f * blur);
    value = mix(value, 0.16f + 0.45f * d.z + 4.2f * lamp, above);
    if (d.z > 0.3f) {
        const float up = (PanelHeight - from.z) / d.z, edge = 0.6f + 4.0f * blur;
        const float panel = band(from.x + d.x * up, 4.4f, edge) * band(from.y + d.y * up, 1.35f, edge);
        value += 3.8f * panel * (1 - 0.6f * blur);
    }
    return Vec3{0.99f, 1.0f, 1.02f} * value;
}

Vec3 Studio::ambient(Vec3 n) const {
    const float up = 0.5f + 0.5f * n.z;
    return mix(Vec3{0.22f, 0.22f, 0.23f}, Vec3{1.22f, 1.22f, 1.21f}, up * std::sqrt(up));
}

Vec3 Studio::lit(const Surface &s, const Hit &hit, float open) const {
    const Vec3 position = hit.position, normal = hit.normal;
    const float cosine = -dot(normal, hit.ray);
    const Vec3 mirror = reflected(hit.ray, normal);
    // A pixel of a tight bend mirrors a wide part of the studio, or lamps in it would sparkle.
    const float spread = std::min(2 * hit.bend, 0.8f);
    const float seen = clamp01(open * 1.6f); // a mirrored ray is blocked later than the mean of all
    Vec3 colour = s.glow + s.diffuse * ambient(normal) * open;
    if (s.metal.x + s.metal.y + s.metal.z > 0) {
        colour += s.metal *
                  light(position, normalized(mix(mirror, normal, s.roughness * 0.5f)),
                        std::max(s.roughness, spread)) *
                  seen;
    }
    if (s.gloss > 0) {
        // Seen along the car its sides mirror the far lamps, and dark pillars would turn white.
        const float most = 0.05f + 0.17f * normal.z * normal.z;
        const float f = std::min(fresnel(cosine), most) * s.gloss;
        colour = colour * (1 - f) + light(position, mirror, spread) * (f * seen);
    }
    return colour;
}

Vec3 linear(const QColor &colour) {
    const auto channel = [](float s) {
        return s < 0.04045f ? s / 12.92f : std::pow((s + 0.055f) / 1.055f, 2.4f);
    };
    return {channel(colour.redF()), channel(colour.greenF()), channel(colour.blueF())};
}

Shade sampled(const QImage &picture, float x, float y) {
    const float px = std::clamp(x * picture.width() - 0.5f, 0.0f, picture.width() - 1.001f);
    const float py = std::clamp(y * picture.height() - 0.5f, 0.0f, picture.height() - 1.001f);
    const int ix = int(px), iy = int(py);
    Vec3 colour;
    float opacity = 0;
    for (const int dy : {0, 1})
        for (const int dx : {0, 1}) {
            const QRgb c = picture.pixel(ix + dx, iy + dy);
            const float share = (dx ? px - ix : 1 - px + ix) * (dy ? py - iy : 1 - py + iy) * qAlpha(c) / 255;
            const Vec3 light = Vec3{float(qRed(c)), float(qGreen(c)), float(qBlue(c))} / 255;
            colour += light * light * share;
            opacity += share;
        }
    return {colour, opacity};
}

} // namespace demo::car
