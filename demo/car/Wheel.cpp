/*
 * Builds a wheel as one mesh from turned outlines, flat discs, a caliper and a rim face cut out of
 * a disc. The face hangs on RimFace::metal(), which tells how far a point lies inside the metal:
 * height() shapes bevel and crown from it, normal() takes the slope of height(), and makeFace()
 * cuts the holes by it. addWalls() then gives the holes their sides. The axis is y, and parts
 * further in have a smaller y.
 */
#include "Wheel.h"

namespace demo::car {
namespace {

// Values go by position into Shape, so its fields must keep their order. FiveSpoke has 5 spokes,
// half width 0.032 at the hub and 0.040 at the rim, no split, no twist, dish 0.030, hub radius
// 0.066 and bevel 0.010.
RimFace::Shape shapeOf(RimDesign design) {
    switch (design) {
    case RimDesign::SteelCover: return {9, 0.020f, 0.052f, 0, 0, 0.008f, 0.12f, 0.010f};
    case RimDesign::FiveSpoke: return {5, 0.032f, 0.040f, 0, 0, 0.030f, 0.066f, 0.010f};
    case RimDesign::TenSpoke: return {10, 0.012f, 0.015f, 0, 0, 0.030f, 0.062f, 0.006f};
    case RimDesign::MultiSpoke: return {18, 0.0075f, 0.009f, 0, 0, 0.034f, 0.060f, 0.004f};
    case RimDesign::Turbine: return {12, 0.011f, 0.028f, 0, 0.07f, 0.026f, 0.062f, 0.008f};
    case RimDesign::AeroDisc: return {7, 0.023f, 0.044f, 0, 0.05f, 0.016f, 0.070f, 0.009f};
    case RimDesign::TwinFive: return {5, 0.030f, 0.047f, 0.026f, 0, 0.032f, 0.062f, 0.007f};
    case RimDesign::Star: return {5, 0.050f, 0.014f, 0, 0, 0.022f, 0.062f, 0.012f};
    }
    return {};
}

// The holes' sides lead back to the barrel.
void addWalls(Mesh &mesh, const RimFace &rim, const std::vector<std::uint32_t> &edges) {
    const float depth = 0.030f;
    // Edges come in pairs, the two ends of a cut. Each pair adds four vertices of its own: front
    // and back of one end, then of the other.
    for (std::size_t i = 0; i + 1 < edges.size(); i += 2) {
        const auto first = std::uint32_t(mesh.vertices.size());
        for (const auto edge : {edges[i], edges[i + 1]}) {
            const Vec3 p = mesh.vertices[edge].position;
            const float e = 0.001f;
            // The value falls towards the hole, so the difference taken backwards points out of
            // the metal.
            const Vec3 outward = normalized({rim.metal(p.x - e, p.z) - rim.metal(p.x + e, p.z), 0,
                                             rim.metal(p.x, p.z - e) - rim.metal(p.x, p.z + e)});
            mesh.vertices.push_back({p, outward, 0.8f});
            mesh.vertices.push_back({p - Vec3{0, depth, 0}, outward, 0.25f});
        }
        mesh.triangles.push_back({first, first + 1, first + 3, Material::RimDark});
        mesh.triangles.push_back({first, first + 3, first + 2, Material::RimDark});
    }
}

Mesh makeFace(const RimFace &rim, float radius) {
    const Mesh disc = grid(
        360, 40,
        [&](float u, float v) {
            const float r = mix(0.0005f, radius, v), x = std::cos(u * Turn) * r, z = std::sin(u * Turn) * r;
            return Vec3{x, rim.height(x, z), z};
        },
        Material::Rim);
    std::vector<std::uint32_t> edges;
    Mesh mesh = clipped(
        disc, [&](Vec3 p) { return rim.metal(p.x, p.z); }, &edges);
    addWalls(mesh, rim, edges);
    return mesh;
}

Mesh disc(float radius, float y, Material material) {
    return grid(
        48, 4,
        [=](float u, float v) {
            return Vec3{std::cos(u * Turn) * radius * (v + 0.002f), y,
                        std::sin(u * Turn) * radius * (v + 0.002f)};
        },
        material);
}

} // namespace

RimFace::RimFace(RimDesign design, float wheelRadius)
    : m_shape(shapeOf(design))
    , m_radius(wheelRadius - Sidewall - 0.010f) {}

float RimFace::metal(float x, float z) const {
    const float r = norm(x, z), along = r / m_radius;
    const float sector = Turn / m_shape.spokes;
    float angle = std::atan2(z, x) + Turn * (0.25f + m_shape.twist * along * along);
    // Measures from the nearest spoke's middle line: with five spokes 72 degrees apart, 100
    // becomes 28.
    angle -= sector * std::round(angle / sector);
    const float aside = std::abs(r * std::sin(angle));
    float spoke = mix(m_shape.hubWidth, m_shape.rimWidth, along) - aside;
    // Cuts a slot along the middle line. Up to 0.30 of the radius it is closed; from 0.95 on,
    // TwinFive's half gap is 0.026 - 0.004 = 0.022.
    if (m_shape.split > 0)
        spoke = std::min(spoke, aside - m_shape.split * smoothstep(0.30f, 0.95f, along) + 0.004f);
    const float ring = r - m_radius * 0.93f, hub = m_shape.hub - r;
    // The larger value wins, which joins spokes, outer ring and hub into one body, rounded where
    // they meet.
    return roundMax(roundMax(spoke, ring, 0.022f), hub, 0.03f);
}

float RimFace::height(float x, float z) const {
    const float along = norm(x, z) / m_radius, inside = metal(x, z);
    // 1 at a hole's border, 0 once the bevel's width inside; it is squared below, so the slope
    // runs out flat.
    const float edge = 1 - clamp01(inside / m_shape.bevel);
    // A spoke's back is crowned, so that the light runs along it.
    const float crown = 0.10f * std::min(inside, 0.035f);
    return -0.018f - m_shape.dish * (1 - along * along) - m_shape.bevel * 0.7f * edge * edge + crown;
}

Vec3 RimFace::normal(float x, float z, float pixel) const {
    const float e = std::max(0.001f, 0.6f * pixel);
    return normalized({(height(x - e, z) - height(x + e, z)) / (2 * e), 1,
                       (height(x, z - e) - height(x, z + e)) / (2 * e)});
}

Mesh makeWheel(RimDesign design, float radius) {
    const float rim = radius - RimFace::Sidewall;
    Mesh wheel = revolved({{rim - 0.002f, -0.020f, 0},
                           {rim + 0.004f, -0.008f, 0},
                           {rim + 0.020f, -0.001f, 0},
                           {rim + 0.045f, 0.001f, 0},
                           {radius - 0.020f, -0.006f, 0},
                           {radius - 0.008f, -0.014f, 0},
                           {radius - 0.002f, -0.026f, 0},
                           {radius, -0.050f, 0},
                           {radius, -0.170f, 0},
                           {radius - 0.010f, -0.205f, 0},
                           {radius - 0.030f, -0.215f, 0},
                           {0.01f, -0.215f, 0}}, // seen under the car
                          96, Material::Tyre);
    wheel.append(revolved({{rim - 0.012f, -0.018f, 0},
                           {rim - 0.010f, -0.010f, 0},
                           {rim - 0.006f, -0.006f, 0},
                           {rim - 0.001f, -0.008f, 0},
                           {rim, -0.014f, 0}},
                          120, Material::Rim));
    // Ends at the first point of the lip above, so the two join without a gap.
    wheel.append(revolved({{rim - 0.022f, -0.20f, 0}, {rim - 0.020f, -0.05f, 0}, {rim - 0.012f, -0.018f, 0}},
                          72, Material::RimDark));
    wheel.append(makeFace(RimFace(design, radius), rim - 0.010f));
    if (design == RimDesign::AeroDisc) // closed behind its blades
        wheel.append(disc(rim - 0.014f, -0.040f, Material::RimDark));
    wheel.append(disc(rim * 0.68f, -0.105f, Material::Brake));
    // Negative inside, unlike metal(). The last term keeps the half with x below 0; for a rim of
    // 0.242, r runs from 0.108 to 0.192.
    const Field caliper = [=](Vec3 p) {
        const float r = norm(p.x, p.z);
        return std::max({std::abs(r - rim * 0.62f) - 0.042f, std::abs(p.y + 0.100f) - 0.022f,
                         std::abs(p.z) - 0.075f, p.x});
    };
    wheel.append(polygonise(caliper, {{-rim, -0.13f, -0.09f}, {-rim * 0.35f, -0.07f, 0.09f}}, 0.007f,
                            Material::Caliper));
    wheel.append(disc(rim, -0.14f, Material::Underbody));
    return wheel;
}

} // namespace demo::car
