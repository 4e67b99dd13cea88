/*
 * Builds the meshes that stand off the car's skin. Rounded solids are written as fields and turned
 * into surfaces by polygonise within a given box, while bars, rails and stalks are tubes along a
 * list of points. Positions come from the profile and the field, so the parts follow each body
 * shape. Parts for one side are built at positive y and doubled by addMirrored; those that span
 * the car or stand on its centreline are not. Bars, roof box and ski rack share one height, from
 * betweenBars.
 */
#include "BodyParts.h"

namespace demo::car {
namespace {

// A pebble: flatter than a ball, rounder than a box.
float pebble(Vec3 p, Vec3 half) {
    const Vec3 q{p.x / half.x, p.y / half.y, p.z / half.z};
    const Vec3 cube = q * q * q;
    // With cubes, a point with equal x, y and z shares lies on the surface at 0.69 of each half
    // size, against 0.58 for a ball. Scaling by the smallest half size below means the result
    // never overstates the distance, though it can fall short.
    const float r = std::cbrt(std::abs(cube.x) + std::abs(cube.y) + std::abs(cube.z));
    return (r - 1) * std::min({half.x, half.y, half.z});
}

Mesh mirror(const BodyProfile &p, const BodyField &field) {
    const float x = p.windscreen.x - 0.36f, waist = field.waist(x, 0.78f);
    const Vec3 centre{x, p.width / 2 + 0.055f, waist + 0.105f};
    const Field housing = [=](Vec3 q) {
        const Vec3 d = q - centre;
        // Full behind, where the glass is, and drawn out to the front and the tip.
        const float slim = 1 - 0.20f * smoothstep(-0.02f, 0.07f, d.x) - 0.12f * smoothstep(0, 0.12f, d.y);
        // Dividing by slim shrinks the shell; where front and tip meet, slim falls to 0.68.
        const float shell = pebble({d.x - 0.012f, d.y / slim, d.z / slim}, {0.078f, 0.118f, 0.074f});
        // Cuts the back off flat 4.5 cm behind the centre, where the shell alone would reach 6.6
        // cm.
        return roundMax(shell, -0.045f - d.x, 0.012f);
    };
    const Vec3 reach{0.11f, 0.14f, 0.10f};
    Mesh mesh = polygonise(housing, {centre - reach, centre + reach}, 0.008f, Material::MirrorHousing);
    const float foot = p.cabin(x) - 0.02f;
    // The stalk starts 2 cm inside the cabin's half width and ends within the housing, so that
    // neither end shows.
    mesh.append(tube({{x + 0.05f, foot, waist + 0.015f},
                      {x + 0.03f, foot + 0.06f, waist + 0.03f},
                      {x + 0.01f, centre.y - 0.06f, centre.z - 0.055f},
                      {x, centre.y, centre.z - 0.03f}},
                     0.020f, Material::GlossBlack, 0.7f));
    return mesh;
}

Mesh handle(const BodyProfile &p, const BodyField &field, bool rearDoor) {
    // The grip is centred 15 cm ahead of doorMiddle on the front door and 25 cm ahead of doorRear
    // on the rear one.
    const float middle = (rearDoor ? p.doorRear + 0.10f : p.doorMiddle) + 0.15f;
    const Vec3 place{middle, 0, p.shoulder(middle) - 0.045f};
    std::vector<Vec3> path;
    for (int i = 0; i <= 6; ++i) {
        // bow goes from 0 to 1 and back, and its root makes the grip a half ellipse: 2 mm off the
        // skin at the ends, 24 mm in the middle. The 9.0f keeps the division from being done in
        // whole numbers.
        const float x = place.x + (i - 3) * 0.032f, bow = 1 - (i - 3) * (i - 3) / 9.0f;
        path.push_back({x, field.sideSurface(x, place.z) + 0.002f + 0.022f * std::sqrt(bow),
                        place.z + 0.004f * (i - 3) / 3});
    }
    return tube(path, 0.0135f, Material::BodyPaint, 1.0f);
}

Mesh rail(const BodyProfile &p) {
    std::vector<Vec3> path;
    const float from = p.roofFront() - 0.18f, to = p.roofRear() + 0.22f;
    for (int i = 0; i <= 24; ++i) {
        const float t = i / 24.0f, x = mix(from, to, t), y = p.cabin(x) - 0.235f;
        // The ends lie 12 mm under the roof and climb within a ninth of the length to 18 mm above
        // it. The term 0.07f * y * y below is the roof's crown from BodyField::cabinFaces, so both
        // have to change together.
        const float foot = std::min(1.0f, std::min(t, 1 - t) * 9);
        path.push_back({x, y, p.roof(x) - 0.07f * y * y - 0.012f + 0.030f * std::sqrt(foot)});
    }
    return tube(path, 0.014f, Material::Chrome);
}

// Two bars across the roof, level and on their feet.
constexpr float FrontBar = 0.25f, RearBar = 0.80f; // from the windscreen to the rear window

Vec3 betweenBars(const BodyProfile &p) {
    const float x = mix(p.roofFront(), p.roofRear(), (FrontBar + RearBar) / 2);
    return {x, 0, p.roof(x) + 0.055f};
}

Mesh bars(const BodyProfile &p) {
    Mesh mesh;
    for (const float back : {FrontBar, RearBar}) {
        const float x = mix(p.roofFront(), p.roofRear(), back), reach = p.cabin(x) - 0.225f;
        std::vector<Vec3> path;
        for (int i = 0; i <= 24; ++i) {
            const float t = i / 24.0f, y = mix(-reach, reach, t);
            // Each bar starts 2 cm under the roof and reaches its full height after two of the 24
            // steps. Both take the height from betweenBars, so they stand level with each other
            // even where the roof slopes.
            const float foot = std::min(1.0f, std::min(t, 1 - t) * 12);
            const float roof = p.roof(x) - 0.07f * y * y - 0.02f;
            path.push_back({x, y, mix(roof, betweenBars(p).z, std::sqrt(foot))});
        }
        mesh.append(tube(path, 0.019f, Material::GlossBlack, 0.6f));
    }
    return mesh;
}

Mesh roofBox(const BodyProfile &p) {
    const Vec3 half{0.92f, 0.39f, 0.17f};
    // Lifting the middle by half the box's height puts its floor at the height of the bars.
    const Vec3 centre = betweenBars(p) + Vec3{0, 0, half.z};
    const Field box = [=](Vec3 q) {
        const Vec3 d = q - centre;
        const float slim = 1 - 0.35f * smoothstep(-0.2f, half.x, d.x); // lower and narrower ahead
        // up counts from the floor, so slimming lowers the lid and leaves the floor where it is.
        // The lid can rise to 0.4 + 1.6 = 2 half heights, 34 cm. Below, the pebble would run on to
        // 0.2 of a half height... under the floor, and the roundMax cuts that off.
        const float up = (d.z + half.z) / slim; // widest near its flat floor, on the bars
        const float lid =
            pebble({d.x, d.y / mix(1, slim, 0.5f), up - 0.4f * half.z}, {half.x, half.y, 1.6f * half.z});
        return roundMax(lid, -half.z - d.z, 0.02f);
    };
    const Vec3 reach = half + Vec3{0.04f, 0.04f, 0.04f};
    return polygonise(box, {centre - reach, centre + reach}, 0.02f, Material::GlossBlack);
}

// A lip on the edge of the boot lid.
Mesh bootLip(const BodyProfile &p, const BodyField &field) {
    std::vector<Vec3> path;
    for (int i = 0; i <= 24; ++i) {
        const float y = mix(-0.66f, 0.66f, i / 24.0f), x = field.rear(y, p.deck(-p.length / 2)) + 0.10f;
        path.push_back({x, y, field.waist(x, y) + 0.012f});
    }
    return tube(path, 0.030f, Material::BodyPaint, 0.7f);
}

// The roof runs on over the rear window as a blade.
Mesh roofBlade(const BodyProfile &p, const BodyField &field) {
    const Field blade = [&](Vec3 q) {
        const BodyField::Cabin f = field.cabinFaces(q);
        // A slab from 2 mm above the roof's surface to 34 mm below it, so the blade carries on the
        // roof's own curve.
        const float thin = roundMax(f.roof - 0.002f, -0.034f - f.roof, 0.03f);
        // spoiler is how far the blade sticks out beyond the plane of the rear window. At the
        // sides it stops 35 mm inside the cabin.
        const float ends = roundMax(f.rearWindow - p.spoiler, f.side + 0.035f, 0.10f);
        return std::max(roundMax(thin, ends, 0.03f), q.x - p.roofRear() - 0.02f);
    };
    const float x = p.rearWindow.x, z = p.roof(x + 0.2f);
    return polygonise(blade, {{x - 0.15f, -0.75f, z - 0.18f}, {x + 0.47f, 0.75f, z + 0.09f}}, 0.007f,
                      Material::RoofPaint);
}

Mesh aerial(const BodyProfile &p) {
    const float x = p.roofRear() + 0.20f;
    const Vec3 foot{x, 0, p.roof(x)};
    const Field fin = [=](Vec3 q) {
        const Vec3 d = q - foot;
        // The fin climbs from nothing in front to 48 mm at the back. It has no floor of its own:
        // the box ends it 2 cm below the roof, inside the body.
        const float height = 0.048f * smoothstep(0.075f, -0.055f, d.x);
        return std::max(roundMax(d.z - height, std::abs(d.y) - 0.020f + 0.18f * std::max(d.z, 0.0f), 0.015f),
                        std::abs(d.x) - 0.075f);
    };
    return polygonise(fin, {foot - Vec3{0.09f, 0.03f, 0.02f}, foot + Vec3{0.09f, 0.03f, 0.08f}}, 0.0045f,
                      Material::GlossBlack);
}

// Its ball stands a hand's breadth behind the bumper.
Mesh towbar(const BodyProfile &p, const BodyField &field) {
    // The ball's centre ends up at clearance + 0.21. bikeRack works out the same place with its
    // own numbers, so moving one means moving the other.
    const float z = p.clearance + 0.05f, x = field.rear(0, z + 0.15f) - 0.09f;
    const Vec3 ball{x, 0, z + 0.16f};
    Mesh mesh =
        tube({{x + 0.40f, 0, z}, {x + 0.12f, 0, z - 0.01f}, {x + 0.02f, 0, z + 0.02f}, {x, 0, z + 0.15f}},
             0.018f, Material::GlossBlack);
    const Vec3 reach{0.035f, 0.035f, 0.035f};
    mesh.append(polygonise([=](Vec3 q) { return length(q - ball) - 0.026f; }, {ball - reach, ball + reach},
                           0.007f, Material::Chrome));
    return mesh;
}

// Two jaws across the car on each bar.
Mesh skiRack(const BodyProfile &p) {
    const float reach = 0.34f, z = betweenBars(p).z + 0.03f;
    Mesh mesh;
    for (const float back : {FrontBar, RearBar}) {
        const float x = mix(p.roofFront(), p.roofRear(), back);
        for (const float up : {0.0f, 0.075f})
            mesh.append(tube({{x, -reach, z + up}, {x, 0, z + up}, {x, reach, z + up}}, 0.026f,
                             Material::GlossBlack, 0.7f));
        for (const float side : {-reach, reach})
            mesh.append(tube({{x, side, z - 0.015f}, {x, side, z + 0.04f}, {x, side, z + 0.09f}}, 0.022f,
                             Material::Chrome));
    }
    return mesh;
}

// A frame on the towbar's ball: a rail for each of two bikes, and a hoop that holds them.
Mesh bikeRack(const BodyProfile &p, const BodyField &field) {
    // This is 6 cm above the centre of the towbar's ball. The neck added below starts inside the
    // ball; the towbar itself is not drawn here.
    const float z = p.clearance + 0.27f, x = field.rear(0, p.clearance + 0.20f) - 0.09f;
    const float reach = 0.62f, hoop = 0.26f;
    Mesh mesh;
    for (const float back : {0.16f, 0.38f})
        mesh.append(tube({{x - back, -reach, z + 0.03f},
                          {x - back, 0.08f - reach, z},
                          {x - back, reach - 0.08f, z},
                          {x - back, reach, z + 0.03f}},
                         0.034f, Material::GlossBlack, 0.6f));
    for (const float side : {-hoop, hoop})
        mesh.append(
            tube({{x + 0.02f, side, z - 0.02f}, {x - 0.2f, side, z - 0.03f}, {x - 0.46f, side, z - 0.02f}},
                 0.020f, Material::Chrome));
    mesh.append(tube({{x, 0, z - 0.08f}, {x - 0.03f, 0, z - 0.04f}, {x - 0.10f, 0, z - 0.02f}}, 0.040f,
                     Material::GlossBlack));
    mesh.append(tube({{x - 0.06f, -hoop, z - 0.03f},
                      {x - 0.05f, -hoop, z + 0.55f},
                      {x - 0.05f, -hoop + 0.08f, z + 0.66f},
                      {x - 0.05f, hoop - 0.08f, z + 0.66f},
                      {x - 0.05f, hoop, z + 0.55f},
                      {x - 0.06f, hoop, z - 0.03f}},
                     0.018f, Material::Chrome));
    return mesh;
}

Mesh mudflaps(const BodyProfile &p) {
    const Vec3 half{0.014f, 0.105f, 0.10f}, reach = half + Vec3{0.02f, 0.02f, 0.02f};
    Mesh mesh;
    for (const float axle : {p.frontAxle(), p.rearAxle()}) {
        // The flap hangs just behind the tyre. With the city's clearance of 0.17 it spans heights
        // from 0.09 to 0.29.
        const Vec3 centre{axle - p.wheelRadius - 0.012f, p.width / 2 - 0.135f, p.clearance + 0.02f};
        mesh.append(polygonise([=](Vec3 q) { return pebble(q - centre, half); },
                               {centre - reach, centre + reach}, 0.01f, Material::Underbody));
    }
    mesh.addMirrored();
    return mesh;
}

} // namespace

Mesh makeBodyParts(const BodyProfile &profile, const BodyField &field) {
    Mesh parts = mirror(profile, field);
    parts.append(handle(profile, field, false));
    if (profile.rearDoors) parts.append(handle(profile, field, true));
    // Mirroring comes before the aerial is added, because the aerial stands on the centreline and
    // would be doubled.
    parts.addMirrored();
    parts.append(aerial(profile));
    return parts;
}

Mesh makeFitting(Fitting fitting, const BodyProfile &profile, const BodyField &field) {
    switch (fitting) {
    case Fitting::RoofRails: {
        Mesh rails = rail(profile);
        rails.addMirrored();
        return rails;
    }
    case Fitting::RoofBars: return bars(profile);
    case Fitting::RoofBox: return roofBox(profile);
    // The saloon and the coupe set spoiler to 0 and so get the lip.
    case Fitting::Spoiler: return profile.spoiler > 0 ? roofBlade(profile, field) : bootLip(profile, field);
    case Fitting::Towbar: return towbar(profile, field);
    case Fitting::Mudflaps: return mudflaps(profile);
    case Fitting::SkiRack: return skiRack(profile);
    case Fitting::BikeRack: return bikeRack(profile, field);
    default: return {};
    }
}

} // namespace demo::car
