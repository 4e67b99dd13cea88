#include "Lamps.h"

namespace demo::car {
namespace {

// Where a point lies between the lamp's ends and edges, each 0 … 1.
struct Place {
    float along, across;
};

Place placeIn(const Outline &lamp, float x, float z) {
    const Outline::Point span = lamp.span(std::clamp(x, lamp.left() + 0.002f, lamp.right() - 0.002f));
    return {(x - lamp.left()) / (lamp.right() - lamp.left()),
            (z - span.x) / std::max(span.y - span.x, 0.01f)};
}

float line(float distance, float half) {
    return 1 - smoothstep(half * 0.6f, half * 1.2f, std::abs(distance));
}

} // namespace

Surface headlampInside(const Outline &lamp, float x, float z) {
    const Place at = placeIn(lamp, x, z);
    Surface s;
    s.gloss = 1;
    const float fins = 0.5f + 0.5f * std::cos(x * Turn / 0.012f);
    s.diffuse = Vec3{0.025f, 0.026f, 0.028f};
    s.metal = Vec3{0.16f, 0.17f, 0.18f} * mix(0.5f, 1, fins);
    s.roughness = 0.25f;
    // Three projectors, each a lens in a bright ring.
    for (const float centre : {0.17f, 0.37f, 0.57f}) {
        const float cx = mix(lamp.left(), lamp.right(), centre);
        const Outline::Point span = lamp.span(cx);
        const float radius = std::min(0.030f, (span.y - span.x) * 0.30f);
        const float r = norm(x - cx, z - mix(span.x, span.y, 0.44f)) / radius;
        if (r > 1.2f) continue;
        s.metal = mix(s.metal, {0.75f, 0.77f, 0.80f}, line(r - 1, 0.14f));
        const float lens = 1 - smoothstep(0.80f, 0.92f, r);
        s.diffuse = mix(s.diffuse, {0.08f, 0.09f, 0.11f}, lens);
        s.glow += Vec3{0.85f, 0.92f, 1.0f} * (lens * (0.25f + 0.9f * std::exp(-5 * r * r)));
    }
    // The daytime light runs along the upper edge and hooks round the outer end.
    const float edge = lamp.inside(x, z);
    const float lit = std::max(smoothstep(0.5f, 0.6f, at.across), smoothstep(0.70f, 0.74f, at.along));
    s.glow += Vec3{1.5f, 1.55f, 1.6f} * (line(edge - 0.011f, 0.0065f) * lit);
    return s;
}

Surface tailLampInside(const Outline &lamp, float x, float z) {
    const Place at = placeIn(lamp, x, z);
    const float edge = lamp.inside(x, z);
    Surface s;
    s.gloss = 1;
    const float ribs = 0.5f + 0.5f * std::cos(z * Turn / 0.009f);
    // Darker than any red paint, so that it stands out from all of them.
    s.diffuse = Vec3{0.035f, 0.001f, 0.002f};
    s.metal = Vec3{0.09f, 0.004f, 0.006f} * mix(0.5f, 1, ribs);
    s.roughness = 0.3f;
    s.glow = Vec3{0.05f, 0, 0};
    // A light guide follows the edge, a second one crosses the middle.
    const float ring = line(edge - 0.014f, 0.006f);
    const float bar = line(at.across - 0.5f, 0.07f) * smoothstep(0.10f, 0.13f, at.along) *
                      (1 - smoothstep(0.80f, 0.83f, at.along));
    s.glow += Vec3{1.25f, 0.05f, 0.04f} * std::max(ring, 0.8f * bar);
    return s;
}

} // namespace demo::car
