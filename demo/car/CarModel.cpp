/*
 * Builds the meshes of a car from its BodyProfile and bakes daylight into body and cabin. Models
 * are made once per shape and shared, while wheels and fittings are added when first asked for.
 * The body starts as one half, gets its wheel arches, is mirrored and then joined by the separate
 * parts; light comes last, as it needs the finished body and cabin.
 */
#include "CarModel.h"

#include "BodyParts.h"
#include "CabinMesh.h"
#include "SkyLight.h"
#include "Wheel.h"

namespace demo::car {
namespace {

Vec3 middle(const Mesh &mesh, const Triangle &t) {
    return (mesh.vertices[t.a].position + mesh.vertices[t.b].position + mesh.vertices[t.c].position) / 3;
}

} // namespace

const CarModel &CarModel::of(BodyShape shape) {
    // Relies on Compact being the last shape in the enum.
    constexpr auto Count = std::size_t(BodyShape::Compact) + 1;
    static std::array<std::once_flag, Count> made;
    static std::array<std::unique_ptr<CarModel>, Count> models;
    const auto i = std::size_t(shape);
    // Threads asking for the same shape wait for one build; other shapes are not held up. The
    // model then stays until the program ends, so the reference can be kept.
    std::call_once(made[i], [&] { models[i] = std::make_unique<CarModel>(profileOf(shape)); });
    return *models[i];
}

CarModel::CarModel(const BodyProfile &profile)
    : m_profile(profile)
    , m_field(profile) {
    const float half = profile.length / 2 + 0.05f;
    // Half the car is enough: the other half is its mirror image.
    m_body = polygonise([this](Vec3 p) { return m_field(p); },
                        {{-half, -0.015f, 0.10f}, {half, profile.width / 2 + 0.06f, profile.height + 0.05f}},
                        0.015f, Material::Shell);
    // The grid starts one cell of 0.015 beyond the middle, so this cut leaves a clean edge at y =
    // 0 where the halves meet.
    m_body = clipped(m_body, [](Vec3 p) { return p.y; });
    cutArches();
    // What is well away from a window stops being Shell, and light() looks for glass only in
    // Shell.
    for (Triangle &t : m_body.triangles)
        if (t.material == Material::Shell && m_field.window(middle(m_body, t)).frame < -0.05f)
            t.material = Material::Panel;
    // After the arches, which are thus made once for both sides, and before the parts, which are
    // not to be doubled.
    m_body.addMirrored();
    m_body.append(makeBodyParts(profile, m_field));
    m_cabin = makeCabin(profile, m_field);
    m_body.measureBends();
    light();
}

const Mesh &CarModel::wheel(RimDesign design) const {
    Part &wheel = m_wheels[std::size_t(design)];
    std::call_once(wheel.made, [&] {
        wheel.mesh = makeWheel(design, m_profile.wheelRadius);
        wheel.mesh.measureBends();
    });
    return wheel.mesh;
}

const Mesh &CarModel::fitting(Fitting fitting) const {
    Part &part = m_fittings[std::size_t(fitting)];
    std::call_once(part.made, [&] {
        part.mesh = makeFitting(fitting, m_profile, m_field);
        part.mesh.measureBends();
    });
    return part.mesh;
}

void CarModel::cutArches() {
    const float radius = m_profile.archRadius(), centre = m_profile.wheelRadius;
    const float axles[] = {m_profile.frontAxle(), m_profile.rearAxle()};
    m_body = clipped(m_body, [&](Vec3 p) {
        // Positive values are kept: everything near the car's middle, and further out what lies
        // beyond the arch's radius from both axles.
        if (p.y < 0.35f) return 1.0f;
        return std::min(norm(p.x - axles[0], p.z - centre), norm(p.x - axles[1], p.z - centre)) - radius;
    });
    // How far below the axle's height the lining reaches. With centre 0.33, clearance 0.15 and
    // radius 0.40 it would be asin(0.16 / 0.40), about 24 degrees.
    const float foot = std::asin(std::clamp((centre - m_profile.clearance - 0.02f) / radius, 0.0f, 1.0f));
    for (const float axle : axles) {
        const auto lining = [&](float u, float v) {
            const float angle = mix(Turn / 2 + foot, -foot, u);
            // It stands out a little, and behind the edge, as the skin is only as exact as its triangles.
            const float r = radius + 0.001f, x = axle + std::cos(angle) * r, z = centre + std::sin(angle) * r;
            const float outer = m_field.sideSurface(x, std::max(z, m_profile.clearance + 0.04f)) + 0.004f;
            return Vec3{x, mix(outer, 0.45f, v), z};
        };
        m_body.append(grid(48, 6, lining, Material::Underbody));
        const auto wall = [&](float u, float v) {
            // Wider than the lining, and down to where one would look through under the car, but not below a
            // bumper.
            const float angle = mix(0, Turn, u), r = 1.35f * radius * v;
            // Positive towards the car's nearer end, where the wall's foot rises by 45 mm.
            const float outwards = std::cos(angle) * r * (axle > 0 ? 1 : -1);
            const float foot = m_profile.clearance - 0.04f + 0.045f * smoothstep(0.1f, 0.3f, outwards);
            const float z = std::clamp(std::sin(angle) * r, foot - centre, 1.05f * radius);
            // Nor does it stand out behind a short tail.
            const float x = std::clamp(axle + std::cos(angle) * r, m_field.rear(0.45f, centre + z) + 0.04f,
                                       m_field.front(0.45f, centre + z) - 0.04f);
            return Vec3{x, 0.45f, centre + z};
        };
        m_body.append(grid(32, 8, wall, Material::Underbody));
    }
    // Between the wheels the floor hangs below the sills, or bright ground beyond would show as a line there.
    const auto floor = [&](float u, float v) {
        // Despite its name an upright skirt: u = 0, 1/3, 2/3 and 1 give the middle at the front
        // axle, the side there, the side at the rear axle and the middle again, while v goes up.
        const float x = mix(axles[0], axles[1], clamp01(3 * u - 1));
        return Vec3{x, 0.66f * clamp01(std::min(3 * u, 3 - 3 * u)),
                    m_profile.clearance * mix(0.55f, 1.2f, v)};
    };
    m_body.append(grid(3, 1, floor, Material::Underbody));
}

void CarModel::light() {
    bakeSkyLight({&m_body}, [](const Mesh &, const Triangle &) { return true; }, {.directions = 40});

    // Daylight reaches the cabin through the windows only.
    Mesh shell = m_body;
    // Turned inwards, so that this copy gathers the light of the cabin and not of the street.
    for (Vertex &v : shell.vertices) v.normal = -v.normal;
    const auto isWall = [&](const Mesh &mesh, const Triangle &t) {
        return t.material != Material::Shell || m_field.window(middle(mesh, t)).glass < 0;
    };
    bakeSkyLight({&m_cabin, &shell}, isWall, {.lowest = -0.15f, .reflected = 0.25f, .closed = false});
    // The copy has the same vertices in the same order, so the index alone pairs them.
    for (std::size_t i = 0; i < shell.vertices.size(); ++i)
        m_body.vertices[i].lightInside = shell.vertices[i].light;
}

} // namespace demo::car
