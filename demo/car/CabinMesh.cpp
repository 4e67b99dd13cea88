/*
 * Builds the whole cabin as one mesh that fits a given body. CabinPlan first derives the fixed
 * points, such as hips, steering wheel and screens, from the body's profile, and the parts are
 * placed by them. Solid parts are distance functions, negative inside, which polygonise() turns
 * into meshes within a box that has to enclose the part; doors, carpets and the shelf are grids,
 * and the handles are tubes. makeCabin() builds seats, bench and dashboard only once and places
 * moved copies, while the rest is built at each call.
 */
#include "CabinMesh.h"

#include <algorithm>

namespace demo::car {
namespace {

constexpr float SeatAside = 0.37f;

// Distance to a rounded box. The core is made smaller by the rounding and then grown by it again,
// so half is the full outer size: 0.085 with a rounding of 0.065 has a core of 0.02. The rounding
// must not exceed the smallest half size.
float box(Vec3 p, Vec3 half, float round) {
    const Vec3 q{std::abs(p.x) - half.x + round, std::abs(p.y) - half.y + round,
                 std::abs(p.z) - half.z + round};
    const Vec3 outside{std::max(q.x, 0.0f), std::max(q.y, 0.0f), std::max(q.z, 0.0f)};
    return length(outside) + std::min(std::max({q.x, q.y, q.z}), 0.0f) - round;
}

// Distance to the nearest point of the segment, less the radius. The ends must differ, for the
// squared length of the segment is a divisor.
float capsule(Vec3 p, Vec3 a, Vec3 b, float radius) {
    const Vec3 ab = b - a;
    return length(p - a - ab * clamp01(dot(p - a, ab) / dot(ab, ab))) - radius;
}

// A front seat around its hip point.
float frontSeat(Vec3 p) {
    // Folds the seat onto one side, so each thigh and flank is described once and appears twice.
    p.y = std::abs(p.y);
    const float rise = 0.10f * p.x; // the cushion's front edge stands higher
    const float cushion = box(p - Vec3{0.18f, 0, -0.085f + rise}, {0.28f, 0.235f, 0.085f}, 0.065f);
    const float thigh = capsule(p, {0.02f, 0.215f, -0.025f}, {0.38f, 0.205f, 0.02f}, 0.048f);
    // From here on the backrest has its own axes: x aside, y up along it, z forwards. The empty
    // hip is right because p is already measured from there.
    const Vec3 b = onBackrest({}, p);
    const float narrow = 0.045f * smoothstep(0.30f, 0.66f, b.y);
    const float back = box(b - Vec3{0, 0.31f, -0.055f}, {0.235f - narrow, 0.34f, 0.06f}, 0.055f);
    const float flank = capsule(b, {0.205f, 0.08f, -0.005f}, {0.17f, 0.50f, -0.02f}, 0.050f);
    const float head = box(b - Vec3{0, 0.735f, -0.045f}, {0.128f, 0.088f, 0.045f}, 0.042f);
    // Cushion and backrest flow into each other with rounded joints; the head rest is added with a
    // plain minimum and keeps a crisp one.
    const float seat = roundMin(roundMin(cushion, thigh, 0.05f), roundMin(back, flank, 0.06f), 0.03f);
    return std::min(seat, head);
}

float rearBench(Vec3 p) {
    const float wave = 0.014f * std::cos(p.y * Turn / SeatAside / 2);
    const float cushion = box(p - Vec3{0.17f, 0, -0.09f + 0.08f * p.x - wave}, {0.26f, 0.64f, 0.09f}, 0.06f);
    const Vec3 b = onBackrest({}, p);
    const float shoulder = 0.10f * (1 - smoothstep(0.36f, 0.60f, b.y)); // to the doors, below their windows
    const float back = box(b - Vec3{0, 0.30f, -0.06f - wave}, {0.64f + shoulder, 0.32f, 0.06f}, 0.05f);
    // Moves the point to the nearest of three head rests. At 0.60 aside the quotient rounds to 2
    // and is clamped to 1, leaving 0.23 from the outer one; without the clamp a fourth would
    // appear there.
    const float place = b.x - std::clamp(std::round(b.x / SeatAside), -1.0f, 1.0f) * SeatAside;
    const float head = box({place, b.y - 0.685f, b.z + 0.06f}, {0.125f, 0.065f, 0.04f}, 0.035f);
    return std::min(roundMin(cushion, back, 0.04f), head);
}

float steeringWheel(Vec3 w, int feet) { // in the wheel's plane
    const float r = norm(w.x, w.y);
    const float ring = norm(r - 0.178f, w.z) - 0.0155f;
    // Mirrored, so one arm and one foot are enough for both sides.
    const Vec3 side{std::abs(w.x), w.y, w.z};
    const float hub = box(w + Vec3{0, 0.006f, 0.018f}, {0.068f, 0.055f, 0.024f}, 0.022f);
    const float arms = box(side - Vec3{0.12f, 0.0f, -0.016f}, {0.062f, 0.019f, 0.008f}, 0.007f);
    // Two feet are one narrow box set 22 mm aside and mirrored; any other number above zero gives
    // a single wider one in the middle.
    const Vec3 apart{feet == 2 ? 0.022f : 0, -0.115f, -0.016f};
    // With no feet the distance is 1, far enough away to leave the minimum as it is.
    const float foot =
        feet > 0 ? box(side - apart, {feet == 2 ? 0.010f : 0.026f, 0.065f, 0.007f}, 0.006f) : 1;
    const float column = box(w + Vec3{0, 0.01f, 0.22f}, {0.045f, 0.045f, 0.18f}, 0.03f); // into the dashboard
    return std::min({ring, roundMin(roundMin(hub, arms, 0.02f), foot, 0.012f), column});
}

// The dashboard: a sculpted face towards the seats under a soft top.
float dashboard(Vec3 p) { // from the foot of the windscreen
    // Gives for a height below the windscreen's foot how far the face lies from it; negative is
    // towards the seats.
    static const Curve face{{-0.50f, -0.20f},  {-0.34f, -0.31f}, {-0.24f, -0.395f},
                            {-0.17f, -0.405f}, {-0.08f, -0.40f}, {0.0f, -0.36f}};
    // The face comes nearer to the seats at its sides, by 5.6 cm at 0.79 m from the middle.
    const float front = face(p.z) - 0.09f * p.y * p.y - p.x;
    // The top drops by 3 cm towards the seats and by a further 3 cm at the sides.
    const float top = p.z + 0.035f + 0.03f * smoothstep(-0.25f, -0.42f, p.x) + 0.05f * p.y * p.y;
    // Its far edges lie behind the car's skin, which ends it more evenly than its own mesh could.
    return std::max({roundMax(front, top, 0.05f), std::abs(p.y) - 0.79f, p.x - 0.14f, -0.50f - p.z});
}

float console(Vec3 p, float dashX) { // from the driver's hip, in the middle of the car
    // Lifts the tunnel from 0.50 m ahead of the hip until it meets the dashboard at dashX, which
    // has to be greater than 0.50.
    const float rise = 0.16f * smoothstep(0.50f, dashX, p.x);
    const float tunnel = box(p - Vec3{0.42f, 0, -0.19f + rise}, {0.56f, 0.130f, 0.17f}, 0.03f);
    const float armrest = box(p - Vec3{0.04f, 0, 0.02f}, {0.17f, 0.095f, 0.035f}, 0.03f);
    const float lever = box(p - Vec3{0.54f, 0, 0.045f}, {0.020f, 0.022f, 0.045f}, 0.016f);
    return std::min({tunnel, armrest, lever});
}

// Lines both sides of the cabin from the dashboard to the tail, up to the windows.
void addDoors(Mesh &cabin, const BodyProfile &p, const BodyField &field, const CabinPlan &plan) {
    // Half width of the lining from the floor at 0 to the window line at 1, drawn for a cabin 0.80
    // m wide at the waist on each side.
    static const Curve panel{{0.0f, 0.745f},  {0.25f, 0.735f}, {0.45f, 0.715f},
                             {0.62f, 0.695f}, {0.82f, 0.735f}, {1.0f, 0.775f}};
    const auto place = [&](float u, float rows) {
        // The last rows are a ledge that runs into the skin under the windows.
        const float v = std::min(1.05f * rows, 1.0f), ledge = 1.05f * rows - v;
        const float x = mix(plan.tail, plan.dashboard.x + 0.12f, u);
        // The lining follows the waist of the body and ends 1 cm above it.
        const float top = field.waist(x, 0.75f) + 0.01f, z = mix(plan.floor, top, v);
        // Each door has an armrest to grip and a pocket below.
        const float door = x > p.doorMiddle ? p.doorMiddle + 0.42f : p.doorMiddle - 0.45f;
        // Full length within 0.24 m of the door's centre, faded out at 0.34 m, so that neither
        // armrest nor pocket ends in a step.
        const float length = 1 - smoothstep(0.24f, 0.34f, std::abs(x - door));
        const float rest = length * (1 - smoothstep(0.03f, 0.07f, std::abs(v - 0.60f)));
        const float pocket = length * (1 - smoothstep(0.14f, 0.17f, std::abs(v - 0.16f)));
        // Shifts the panel for cabins wider or narrower than the 0.80 m it was drawn for. Armrest
        // and pocket are subtracted, since they stand out towards the middle.
        const float narrow = p.cabin(x) - 0.80f;
        return Vec3{x, panel(v) + narrow - 0.065f * rest - 0.035f * pocket + 3 * ledge, z};
    };
    Mesh door = grid(160, 64, place, Material::DoorPanel);
    door.addMirrored();
    cabin.append(door);
}

// One to grip on each side of the bench.
void addHandles(Mesh &cabin, const BodyProfile &p, const BodyField &field) {
    // Hangs the handles 7.5 cm below the roof's centre line and measures the skin at that height,
    // so they follow the side of each body.
    const float middle = p.doorMiddle - 0.40f, z = p.roof(middle) - 0.075f;
    const float y = field.sideSurface(middle, z) - 0.01f;
    // As the grip leaves the skin it also drops, by 0.35 of the distance.
    const auto at = [&](float along, float away) { return Vec3{middle + along, y - away, z - 0.35f * away}; };
    Mesh handles = tube({at(-0.105f, 0), at(-0.095f, 0.030f), at(-0.07f, 0.045f), at(0, 0.048f),
                         at(0.07f, 0.045f), at(0.095f, 0.030f), at(0.105f, 0)},
                        0.011f, Material::Headliner);
    handles.addMirrored();
    cabin.append(handles);
}

// Height changes along the car only, so a sheet is level when both corners have the same z.
Mesh sheet(Vec3 from, Vec3 to, Material material) {
    return grid(
        24, 24,
        [=](float u, float v) {
            return Vec3{mix(from.x, to.x, u), mix(from.y, to.y, v), mix(from.z, to.z, u)};
        },
        material);
}

} // namespace

// The order matters, since later points are derived from earlier ones: hips from the dashboard,
// the passenger's from the bench, the floor from the hip.
CabinPlan::CabinPlan(const BodyProfile &p) {
    dashboard = {p.windscreen.x, 0, p.windscreen.z};
    // The lower of two limits wins: 0.36 m below the dashboard or 0.86 m below the car's full
    // height, which keeps headroom in low cars.
    hip = {dashboard.x - 1.30f, SeatAside, std::min(dashboard.z - 0.36f, p.height - 0.86f)};
    // The bench sits 0.86 m behind the driver, but never less than 0.24 m ahead of the rear axle.
    const float rear = std::max(p.rearAxle() + 0.24f, hip.x - 0.86f);
    // Normally 0.14 m behind the driver. If the bench is only 0.70 m behind him, the second limit
    // puts this seat at 0.09 m instead.
    passengerHip = {std::max(hip.x - 0.14f, rear + 0.61f), -SeatAside, hip.z}; // clear of the bench
    rearHip = {rear, SeatAside, std::min(hip.z + 0.02f, p.roof(rear - 0.30f) - 0.80f)};
    steeringWheel = {hip.x + 0.60f, SeatAside, dashboard.z - 0.09f};
    screens = {dashboard.x - 0.435f, 0.17f, dashboard.z - 0.035f};
    // Ends at y = 0.37 - 0.70 = -0.33, so the view is from the passenger's side.
    eye = hip + Vec3{-0.14f, -0.70f, 0.76f};
    raised = p.inside.oneDisplay ? 0 : 0.035f;
    floor = hip.z - 0.30f;
    tail = -p.length / 2 + 0.22f;
}

// Turns a point into the wheel's own axes, as the driver sees it: x to the right, y up in the
// plane of the rim, z towards him. It is a pure rotation, so distances stay true and the shape can
// be given in metres.
Vec3 onSteeringWheel(const CabinPlan &plan, Vec3 p) {
    const float s = 0.42f, c = 0.9075f; // the column rises by 25 degrees
    const Vec3 d = p - plan.steeringWheel;
    return {-d.y, d.x * s + d.z * c, -d.x * c + d.z * s};
}

// Also a pure rotation, with x to the side, y up along the backrest and z out of its front.
Vec3 onBackrest(Vec3 hip, Vec3 p) {
    const float s = 0.36f, c = 0.933f; // leaning back by 21 degrees
    const Vec3 d = p - hip;
    return {d.y, -d.x * s + d.z * c, d.x * c + d.z * s};
}

Mesh makeCabin(const BodyProfile &profile, const BodyField &field) {
    const CabinPlan plan(profile);
    // Made once: these are the same in all cars.
    static const Mesh seat =
        polygonise(frontSeat, {{-0.42f, -0.30f, -0.20f}, {0.52f, 0.30f, 0.86f}}, 0.010f, Material::Seat);
    // Like its neighbours this is kept for every later call, so its shape must not depend on the
    // profile, or the first car's would stay in all others.
    static const Mesh bench =
        polygonise(rearBench, {{-0.42f, -0.78f, -0.20f}, {0.48f, 0.78f, 0.80f}}, 0.012f, Material::Seat);
    static const Mesh front =
        polygonise(dashboard, {{-0.50f, -0.80f, -0.51f}, {0.16f, 0.80f, 0.0f}}, 0.0125f, Material::Dashboard);

    Mesh cabin = moved(seat, plan.hip);
    cabin.append(moved(seat, plan.passengerHip));
    // Spans the whole width, so it is placed at the middle and the sideways part of rearHip is
    // left out.
    cabin.append(moved(bench, {plan.rearHip.x, 0, plan.rearHip.z}));
    cabin.append(moved(front, plan.dashboard));

    // Works in the car's coordinates and turns each point into the wheel's axes. The box therefore
    // reaches 0.39 m forwards, to take in the column.
    const Field wheel = [&](Vec3 p) { return steeringWheel(onSteeringWheel(plan, p), profile.inside.feet); };
    cabin.append(polygonise(
        wheel,
        {plan.steeringWheel - Vec3{0.10f, 0.21f, 0.24f}, plan.steeringWheel + Vec3{0.39f, 0.21f, 0.21f}},
        0.007f, Material::SteeringWheel));

    const Field display = [&](Vec3 p) {
        const Vec3 d = p - plan.screens;
        // Leans the screens: their upper edge lies farther forward, by 0.15 of the height.
        const float x = d.x - 0.15f * d.z;
        if (profile.inside.oneDisplay) return box({x, d.y, d.z}, {0.011f, 0.35f, 0.066f}, 0.009f);
        // Two screens of 0.30 and 0.38 m with a gap of 2 cm, together as wide as the single one,
        // so the same box holds either.
        return std::min(box({x, d.y - 0.20f, d.z}, {0.011f, 0.15f, 0.066f}, 0.009f),
                        box({x, d.y + 0.16f, d.z - plan.raised}, {0.011f, 0.19f, 0.066f}, 0.009f));
    };
    // The upper limit of 0.12 leaves room for the raised screen, whose top is at 0.066 + 0.035 =
    // 0.101.
    cabin.append(polygonise(
        display, {plan.screens - Vec3{0.04f, 0.37f, 0.08f}, plan.screens + Vec3{0.04f, 0.37f, 0.12f}}, 0.006f,
        Material::Screen));

    // The plan puts the hip 1.30 m behind the dashboard's origin, so the rise ends at 1.30 - 0.35
    // = 0.95 m.
    const Mesh middle =
        polygonise([&](Vec3 p) { return console(p, plan.dashboard.x - 0.35f - plan.hip.x); },
                   {{-0.16f, -0.14f, -0.30f}, {1.0f, 0.14f, 0.16f}}, 0.009f, Material::Console);
    cabin.append(moved(middle, {plan.hip.x, 0, plan.hip.z}));

    const float header = profile.roofFront() - 0.02f, roof = profile.roof(header - 0.10f) - 0.035f;
    const Field overhead = [&](Vec3 p) {
        // Follows the crown of the roof, which is taken to fall by 0.07 y²: 1.4 cm at the outer
        // ends of the visors.
        const Vec3 d = p - Vec3{header - 0.10f, 0, roof - 0.07f * p.y * p.y};
        const float visors =
            box({d.x + 0.05f, std::abs(d.y) - 0.30f, d.z + 0.22f * d.x}, {0.085f, 0.15f, 0.011f}, 0.010f);
        const float foot = box(d - Vec3{0.06f, 0, 0}, {0.045f, 0.05f, 0.018f}, 0.014f); // of the mirror
        return std::min(visors, foot);
    };
    cabin.append(polygonise(overhead,
                            {{header - 0.34f, -0.56f, roof - 0.08f}, {header + 0.04f, 0.56f, roof + 0.05f}},
                            0.009f, Material::Headliner));
    const Vec3 mirror{header + 0.10f, 0, roof - 0.10f};
    const Vec3 armTop{header - 0.04f, 0, roof};
    const Field glass = [&](Vec3 p) {
        return std::min(box(p - mirror, {0.016f, 0.115f, 0.034f}, 0.014f),
                        capsule(p, mirror + Vec3{0.006f, 0, 0.025f}, armTop, 0.010f));
    };
    // The low corner comes from the arm's top, which is farther back, and the high one from the
    // mirror, so the box holds both: from 0.06 m behind the header to 0.13 m ahead of it.
    cabin.append(polygonise(glass, {armTop - Vec3{0.02f, 0.13f, 0.15f}, mirror + Vec3{0.03f, 0.13f, 0.12f}},
                            0.006f, Material::MirrorGlass));

    addDoors(cabin, profile, field, plan);
    addHandles(cabin, profile, field);
    cabin.append(
        sheet({plan.dashboard.x, 0.78f, plan.floor}, {plan.tail, -0.78f, plan.floor}, Material::Carpet));
    const float wall = plan.dashboard.x - 0.06f;
    // The wall under the dashboard. Its foot curves back towards the seats by 0.25 m at the floor,
    // by 0.06 m at half height and not at all at the top.
    cabin.append(grid(
        24, 8,
        [&](float u, float v) {
            return Vec3{wall - 0.25f * (1 - v) * (1 - v), mix(0.78f, -0.78f, u),
                        mix(plan.floor, plan.dashboard.z - 0.15f, v)};
        },
        Material::Carpet));
    // So far behind the bench that no corner of the parcel shelf shows beside its shoulders.
    const float rest = plan.rearHip.x - 0.40f, shelf = field.waist(rest, 0.75f) - 0.02f;
    // A level shelf 2 cm below the waist that closes the space between bench and tail.
    cabin.append(sheet({rest, 0.78f, shelf}, {plan.tail, -0.78f, shelf}, Material::DoorPanel));
    return cabin;
}

} // namespace demo::car
