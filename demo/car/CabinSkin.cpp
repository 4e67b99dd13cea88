/*
 * Paints the cabin from the position and normal of each hit, with patterns computed instead of
 * read from texture images. shade() mirrors a right-hand-drive car into a left-hand one, hands the
 * hit to the method for its material and passes the Surface it gets back to lit(). Those methods
 * measure from places in CabinPlan and BodyProfile, so a pattern moves with its part from one body
 * shape to the next. Several return at the first zone that fits, so the order of their tests
 * decides what covers what.
 */
#include "CabinSkin.h"

#include "Emblem.h"
#include "Glyphs.h"

namespace demo::car {
namespace {

// Above the decor strips.
const Vec3 SoftBlack{0.062f, 0.063f, 0.068f}, Grey{0.09f, 0.09f, 0.095f};

// Full strength up to 0.6 of half, one half at half itself and nothing from 1.4 of it on, so the
// edges are soft.
float line(float distance, float half) {
    return 1 - smoothstep(half * 0.6f, half * 1.4f, std::abs(distance));
}

// A seam with its thread: dashes of 4 mm along it.
void stitch(Surface &s, const Hit &hit, Vec3 thread, float distance, float along) {
    // The groove lies at distance 0 and the thread 5 mm to its positive side, so the sign a caller
    // gives distance chooses the side that is sewn.
    constexpr float Thread = 0.0006f;                    // half of it
    // Full while a pixel covers 1.5 mm or less, gone from 3 mm on.
    const float near = clamp01(0.0030f / hit.pixel - 1); // from afar it would only flicker
    s.diffuse = s.diffuse * (1 - 0.6f * near * line(distance, 0.002f));
    // Repeats every 6 mm: thread up to 1.2 mm either side of a dash's middle, bare cover from 2.1
    // mm on.
    const float dash = smoothstep(0.2f, 0.35f, std::abs(std::remainder(along / 0.006f, 1.0f)));
    // With pixels of 1 mm the line is drawn 0.7 mm to each side instead of 0.6, at 0.6 / 0.7 = 86
    // % of its strength.
    const float half = std::max(Thread, 0.7f * hit.pixel); // finer than a pixel it is only paler
    s.diffuse = mix(s.diffuse, thread, near * Thread / half * line(distance - 0.005f, half) * (1 - dash));
}

} // namespace

CabinSkin::CabinSkin(const CarLook &look, const BodyProfile &profile)
    : m_look(look)
    , m_p(profile)
    , m_plan(profile)
    , m_seats(linear(look.seats))
    , m_stitching(linear(look.stitching))
    , m_trim(linear(look.trim))
    , m_lower(linear(profile.inside.lower)) {}

// u and v are metres across and along the cover. Only the insert, the middle field of a seat, gets
// weave or holes; elsewhere cloth and leather keep the plain colour.
Surface CabinSkin::cloth(Vec3 colour, float u, float v, bool insert) const {
    Surface s;
    s.diffuse = colour;
    switch (m_look.upholstery) {
    case UpholsteryMaterial::Cloth:
        if (insert) {
            const float weave = std::sin(u * 1250) * std::sin(v * 1250);
            const float rib = 0.5f + 0.5f * std::cos(u * Turn / 0.022f);
            s.diffuse = colour * (0.80f + 0.12f * weave + 0.25f * smoothstep(0.82f, 0.95f, rib));
        }
        break;
    case UpholsteryMaterial::Leather: {
        s.gloss = 0.55f;
        // Distance to the nearest point of a 9 mm grid: darkest within 1.1 mm of it, plain leather
        // from 1.9 mm on.
        const float hole = norm(std::remainder(u, 0.009f), std::remainder(v, 0.009f));
        if (insert) s.diffuse = colour * (0.55f + 0.45f * smoothstep(0.0011f, 0.0019f, hole));
        break;
    }
    case UpholsteryMaterial::Suede: s.diffuse = colour * (insert ? 1.12f : 0.85f); break;
    }
    return s;
}

// The distance to the nearest fold of the quilted covers.
float CabinSkin::fold(float aside, float up) const {
    switch (m_p.inside.quilting) {
    case Quilting::Across: return std::remainder(up, 0.070f);
    // Shifted by half a step, so that folds lie 22.5 mm to either side of the seat's middle and
    // none runs down it.
    case Quilting::Along: return std::remainder(aside + 0.0225f, 0.045f);
    case Quilting::Diamonds:
        // 0.7 is about 1 / √2: it turns the offset along one axis into the distance square to a
        // diagonal.
        return 0.7f * std::min(std::abs(std::remainder(up + aside, 0.090f)),
                               std::abs(std::remainder(up - aside, 0.090f)));
    case Quilting::Stripes: break;
    }
    // Far more than any fold's width, so line() draws nothing.
    return 1;
}

Surface CabinSkin::seat(const Hit &hit) const {
    const Vec3 p = hit.position;
    const Vec3 front = p.y > 0 ? m_plan.hip : m_plan.passengerHip;
    // More than 13 cm behind the plane of the front backrest on this side, the point must belong
    // to the bench.
    const bool rear = onBackrest(front, p).z < -0.13f;
    const Vec3 hip = rear ? m_plan.rearHip : front;
    // Distance from the middle of the seat that was hit, without sign, so both halves of a seat
    // match. The bench has a third seat, 0.185 m to each side of the car's middle.
    const float aside =
        rear && std::abs(p.y) < 0.185f ? std::abs(p.y) : std::abs(std::abs(p.y) - m_plan.hip.y);
    const Vec3 b = onBackrest({hip.x, 0, hip.z}, p);
    const bool cushion = b.z > 0.075f && p.z < hip.z + 0.14f;
    // One coordinate for both parts: forward from the hip on the cushion, upwards on the backrest.
    // The insert ends at 0.36 m or 0.545 m.
    const float along = cushion ? p.x - hip.x : b.y, end = cushion ? 0.36f : 0.545f;
    // Positive within the insert, zero on its border, negative outside.
    const float edge = std::min(0.135f - aside, end - along);
    const bool covered = cushion || b.z > -0.075f, head = b.y > (rear ? 0.625f : 0.655f);
    if (!covered) return {SoftBlack, {}, 0.5f, 0.15f, {}};
    const bool insert = edge > 0 && !head;
    // Up the backrest and back along the cushion, so that no pattern breaks where they meet.
    const float up = (b.y + hip.x - p.x) / 1.36f;
    // The headrest has the insert's full colour but not its pattern; the sides are darker.
    Surface s = cloth(m_seats * (insert || head ? 1.0f : 0.72f), aside, up, insert);
    if (insert) s.diffuse = s.diffuse * (1 - 0.35f * line(fold(aside, up), 0.0035f));
    if (insert && m_p.inside.quilting == Quilting::Stripes)
        s.diffuse = mix(s.diffuse, m_stitching, 0.5f * line(aside - 0.022f, 0.008f));
    // Minus edge puts the thread 5 mm outside the insert. Dashes count along whichever border is
    // nearer: up beside it, aside across its end.
    if (!head)
        stitch(s, hit, m_stitching, -edge, std::abs(0.135f - aside) < std::abs(end - along) ? up : aside);
    // The sides are sewn on, all along the cushion, the backrest and the headrest, out of sight from ahead.
    const float side = cushion ? p.z - hip.z - 0.1f * (p.x - hip.x) + 0.055f : b.z + 0.06f;
    if (cushion || !rear) stitch(s, hit, m_stitching, side, (cushion ? p.x : b.y) - aside);
    return s;
}

// Shared between matt colour and tinted reflection, so the trim colour shows in both.
Surface CabinSkin::decor() const { return {m_trim * 0.45f, m_trim * 0.5f, 0.3f, 0.5f, {}}; }

Surface CabinSkin::dashboard(const Hit &hit) const {
    const Vec3 p = hit.position - m_plan.dashboard;
    const float y = std::abs(p.y);
    const Surface bright{Grey, {0.6f, 0.6f, 0.62f}, 0.2f, 0, {}};
    Surface s{SoftBlack, {}, 0.5f, 0.12f, {}};
    if (hit.normal.z > 0.8f) return s;
    // Positive in a band 21 mm to each side of 0.150 m below the windscreen's foot, so from -0.171
    // to -0.129.
    const float strip = 0.021f - std::abs(p.z + 0.150f);
    if (strip > 0) {
        // Vents: louvres behind a thin bright frame, at both ends and beside the middle.
        const float vent = std::min(0.075f - std::min(std::abs(y - 0.63f), std::abs(y - 0.11f)), strip);
        const float louvre = 0.5f + 0.5f * std::cos(p.z * Turn / 0.011f);
        // Vents reach 75 mm to each side of 0.11 and 0.63. Taking the smaller of that and strip
        // makes the frame's 2 mm run along all four edges.
        if (vent > 0.002f) return {Vec3{0.02f, 0.02f, 0.02f} * (0.2f + louvre), {}, 0.5f, 0.4f, {}};
        if (vent > 0 || strip < 0.002f) return bright;
        return decor();
    }
    if (p.z > -0.18f) {
        // The strip has already claimed all below -0.129, so paint shows from there up to -0.075.
        // It returns before the seam at -0.105, which only an unpainted dashboard has.
        if (m_p.inside.painted && p.z < -0.075f && p.z > -0.15f)
            return {linear(m_look.body) * 0.8f, {}, 0.5f, 0.8f, {}};
        stitch(s, hit, m_stitching, p.z + 0.105f, p.y);
        return s;
    }
    s.diffuse = m_lower;
    const float keys = std::min(0.15f - y, 0.013f - std::abs(p.z + 0.205f));
    if (keys > 0) { // heating and ventilation
        // Distance from the middle of a key. The field is 0.30 m wide, which at 37.5 mm each makes
        // eight keys; the shift by half a key puts a gap, not a key, in the car's middle.
        const float key = std::abs(std::remainder(p.y + 0.01875f, 0.0375f));
        s = {{0.006f, 0.006f, 0.007f}, {}, 0.5f, 1, {}};
        if (key > 0.0180f) s.diffuse = {0.05f, 0.05f, 0.05f};
        if (key < 0.004f && std::abs(p.z + 0.205f) < 0.0011f) s.glow = {0.6f, 0.6f, 0.6f};
        return s;
    }
    // Zero on the outline, which alone is drawn. It lies on the passenger's side, as y is positive
    // towards the driver here.
    const float box = std::min({0.22f - std::abs(p.y + 0.42f), -0.205f - p.z, p.z + 0.36f});
    s.diffuse = s.diffuse * (1 - 0.8f * line(box, 0.002f)); // glove box
    return s;
}

Surface CabinSkin::door(const Hit &hit) const {
    const Vec3 p = hit.position;
    const float below = p.z - m_plan.dashboard.z;
    // The ledge under the windows falls towards the bonnet, and is plain all along.
    const float z = below > -0.09f && hit.normal.z > 0.7f ? 0 : below;
    Surface s{SoftBlack, {}, 0.5f, 0.12f, {}};
    const float middle = p.x > m_p.doorMiddle ? m_p.doorMiddle + 0.42f : m_p.doorMiddle - 0.45f;
    const float x = p.x - middle;
    // From the top down: soft black to -0.045, upholstery to -0.142, decor to -0.178, then the
    // lower colour. The insert and the round grille are painted over these, so they must come
    // later.
    if (std::abs(z + 0.16f) < 0.018f)
        s = decor();
    else if (z < -0.16f)
        s.diffuse = m_lower;
    else if (z < -0.045f)
        s = cloth(m_seats * 0.6f, p.x, p.z, false);
    if (z < -0.20f && z > -0.36f) s = cloth(m_seats, p.x, p.z, true);
    if (norm(x - 0.24f, z + 0.52f) < 0.085f) {
        const float hole = norm(std::remainder(x, 0.008f), std::remainder(z, 0.008f));
        s.diffuse = m_lower * (hole < 0.0024f ? 0.1f : 0.7f);
    }
    const float handle = norm(std::max(std::abs(x - 0.22f) - 0.045f, 0.0f), z + 0.110f);
    // Behind the pillar of a car without rear doors there is only a fixed panel.
    const bool opens = m_p.rearDoors || p.x > m_p.doorMiddle;
    if (opens && handle < 0.016f) s = {SoftBlack * 0.3f, {}, 0.5f, 0.3f, {}};
    if (opens && handle < 0.007f) s = {Grey, {0.65f, 0.65f, 0.67f}, 0.2f, 0, {}};
    s.diffuse = s.diffuse * (1 - 0.85f * line(p.x - m_p.doorMiddle, 0.004f));
    for (const float seam : {-0.045f, -0.20f}) stitch(s, hit, m_stitching, z - seam, p.x);
    return s;
}

Surface CabinSkin::steeringWheel(const Hit &hit) const {
    const Vec3 p = hit.position;
    const Vec3 w = onSteeringWheel(m_plan, p);
    const float r = norm(w.x, w.y);
    Surface s{SoftBlack * 0.8f, {}, 0.5f, 0.25f, {}};
    if (r > 0.155f) {
        // Angle times radius is the length along the rim, so the dashes keep their size.
        stitch(s, hit, m_stitching, r - 0.172f, std::atan2(w.y, w.x) * r);
        return s;
    }
    // The spokes: left and right of the hub, and below it.
    const bool arm = std::abs(w.x) > 0.072f || w.y < -0.062f;
    if (arm && w.z > -0.03f) {
        const bool keys = std::abs(w.x) > 0.080f && std::abs(w.x) < 0.125f && std::abs(w.y) < 0.013f;
        if (keys) return {SoftBlack * 0.4f, {}, 0.5f, 0.9f, {}};
        return {m_trim * 0.3f, m_trim * 0.6f, 0.3f, 0.2f, {}};
    }
    if (emblem(w.x, w.y, 0.024f) > 0) s = {Grey, {0.7f, 0.7f, 0.72f}, 0.15f, 0, {}};
    return s;
}

Surface CabinSkin::screen(const Hit &hit) const {
    Surface s{{0.004f, 0.004f, 0.005f}, {}, 0.5f, 1, {}};
    // Only the face towards the seats is lit; edges and back stay dark.
    if (hit.normal.x > -0.8f) return s;
    // Millimetres from the middle of the display, as the driver sees it.
    const float x = -(hit.position.y - m_plan.screens.y) * 1000,
                y = (hit.position.z - m_plan.screens.z - (x > -40 ? m_plan.raised : 0)) * 1000;
    // Outside this the rim stays dark, as does the strip from -40 to -30, which none of the
    // branches below takes.
    if (std::abs(x) > 338 || std::abs(y) > 54) return s;
    const Vec3 white{0.85f, 0.88f, 0.92f}, accent = mix(m_trim, {0.15f, 0.45f, 0.9f}, 0.8f);
    const auto text = [&](const QString &t, float middle, float top, float dot) {
        // Characters are 6 dots apart and the last gap is dropped: "10:24" has 29 dots, so it
        // starts 14.5 left of its middle. In a right-hand-drive car the hit is mirrored, and the
        // sign turns the writing back to be readable.
        const float right = (x - middle) * (m_look.steersRight ? -1 : 1), left = (6 * t.size() - 1) / 2.0f;
        s.glow = mix(s.glow, white, clamp01(0.5f + dot * inked(t, right / dot + left, (top - y) / dot)));
    };
    if (x < -40) { // instruments: speed between two arcs
        s.glow = Vec3{0.010f, 0.014f, 0.022f};
        const float cx = x + 200;
        for (const float side : {-1.0f, 1.0f}) {
            // Angle 0 points to the middle between the two circles, on either side. Leaving out
            // 0.9 radians each way opens both arcs towards the speed; the lower parts, with
            // negative angles, take the accent.
            const float dx = cx - side * 55, r = norm(dx, y), angle = std::atan2(y, -side * dx);
            if (std::abs(r - 42) < 1.6f && std::abs(angle) > 0.9f)
                s.glow = angle < 0.9f ? accent : white * 0.35f;
            if (std::abs(r - 36) < 2 && std::abs(std::remainder(angle, 0.28f)) < 0.03f &&
                std::abs(angle) > 0.9f)
                s.glow = white * 0.6f;
        }
        text("0", -200, 16, 3.8f);
        text(m_look.countsMiles ? "MPH" : "KM/H", -200, -22, 1.3f);
        text("P", -255, 8, 2.2f);
        text("21", -145, 7, 2.0f);
    } else if (x > -30 && !m_look.has(Fitting::Navigation)) { // the radio, and what else can be touched
        s.glow = Vec3{0.010f, 0.014f, 0.022f};
        text("10:24", 7, 46, 1.7f);
        text("98.4", 140, 24, 4.0f);
        text("FM", 140, -20, 1.7f);
        // The folding puts rings of 14 mm radius at x = 5, 45, 265 and 305. At x = 305, 150 wraps
        // to -110, whose size less 110 is 0: the middle of a ring.
        const float key = norm(std::abs(std::remainder(x - 155, 260.0f)) - 110, y);
        if (m_look.has(Fitting::Touchscreen) && std::abs(key - 14) < 1.4f) s.glow = accent;
    } else if (x > -30) { // navigation: streets under a panel of tiles
        s.glow = Vec3{0.035f, 0.045f, 0.060f};
        const float street = std::min({std::abs(y - 0.35f * x + 40), std::abs(y + 0.8f * x - 110),
                                       std::abs(y - 20 - 12 * std::sin(x * 0.03f))});
        if (street < 2.2f) s.glow = Vec3{0.16f, 0.18f, 0.21f};
        if (std::abs(y - 0.35f * x + 40) < 1.8f && x < 150) s.glow = accent;
        // Painted after the streets and so over them: tiles every 34 mm, with 3 mm between.
        if (x > 225) {
            s.glow = Vec3{0.05f, 0.06f, 0.08f};
            const float row = std::remainder(y, 34.0f);
            if (std::abs(row) > 15.5f) s.glow = Vec3{0.015f, 0.018f, 0.024f};
            if (norm(x - 250, row) < 6) s.glow = accent;
            if (x > 268 && x < 318 && std::abs(row) < 1.6f) s.glow = white * 0.7f;
        }
        text("10:24", 7, 46, 1.7f);
    }
    return s;
}

Surface CabinSkin::console(const Hit &hit) const {
    const Vec3 p = hit.position;
    const float x = p.x - m_plan.hip.x, y = std::abs(p.y), z = p.z - m_plan.hip.z;
    // The armrest; what lies further ahead or lower is the console proper.
    if (x < 0.22f && z > -0.01f) {
        Surface s = cloth(m_seats * 0.72f, x, y, false);
        stitch(s, hit, m_stitching, y - 0.075f, x);
        return s;
    }
    const bool top = y < 0.085f && z > -0.05f;
    if (!top) return {SoftBlack, {}, 0.5f, 0.15f, {}};
    // Two holders, 100 mm apart on the car's middle line: 37 mm of dark well, then a rim of 3 mm.
    // They are tested before the raised metal part, which would otherwise cover them.
    const float cup = std::min(norm(x - 0.29f, y), norm(x - 0.39f, y));
    if (cup < 0.037f) return {SoftBlack * 0.15f, {}, 0.5f, 0.1f, {}};
    if (cup < 0.040f) return {Grey * 0.5f, {0.12f, 0.12f, 0.125f}, 0.25f, 0.2f, {}};
    if (z > 0.02f && x < 0.60f) return {Grey * 0.3f, {0.5f, 0.5f, 0.52f}, 0.25f, 0.6f, {}};
    return {SoftBlack * 0.6f, {}, 0.5f, 1, {}};
}

// With a mat before each front seat, where the car has them.
Surface CabinSkin::carpet(const Hit &hit) const {
    Surface s{{0.150f, 0.145f, 0.138f}, {}, 0.5f, 0, {}};
    const bool rubber = m_look.has(Fitting::RubberMats);
    if ((!rubber && !m_look.has(Fitting::StitchedMats)) || hit.normal.z < 0.9f) return s;
    const float x = hit.position.x - m_plan.hip.x - 0.72f, y = std::abs(hit.position.y) - m_plan.hip.y;
    // Positive on the mat, growing inwards from its edge, so ribs and border below can be placed
    // by their distance from it.
    const float inside = -roundMax(std::abs(x) - 0.24f, std::abs(y) - 0.21f, 0.05f);
    if (inside < 0) return s;
    s.diffuse = rubber ? SoftBlack * 0.35f : SoftBlack;
    if (rubber && inside > 0.03f) s.diffuse += SoftBlack * (0.5f * line(std::remainder(y, 0.03f), 0.006f));
    if (!rubber) s.diffuse = mix(s.diffuse, m_stitching, 0.8f * line(inside - 0.012f, 0.005f));
    return s;
}

// Soft daylight through the windows: bright a little above the waist, dim towards floor and roof.
Vec3 CabinSkin::lit(const Surface &s, const Hit &hit) const {
    // Brightness by how steeply d rises: 0.10 below the horizon, 1 just above it, 0.25 high up. A
    // larger soft blurs both steps, as a rough surface does.
    const auto daylight = [](Vec3 d, float soft) {
        return mix(0.10f, 1.0f, smoothstep(-0.05f - soft, 0.05f + soft, d.z)) *
               mix(1.0f, 0.25f, smoothstep(0.35f - soft, 0.5f + soft, d.z));
    };
    const Vec3 mirror = reflected(hit.ray, hit.normal);
    // What looks down gets its light from the floor and the seats, evenly.
    const float baked = mix(hit.light, 0.72f, smoothstep(0.1f, 0.7f, -hit.normal.z));
    // The root dims reflections less than matt colour: where baked is 0.25, they keep half.
    const float open = std::sqrt(baked);
    // The windscreen lets in most of it.
    const float ahead = std::max(0.0f, 0.75f * hit.normal.x + 0.66f * hit.normal.z);
    Vec3 colour = s.diffuse * (baked * (1.75f + 0.35f * hit.normal.z + 1.1f * ahead)) +
                  s.metal * (daylight(mirror, s.roughness) * open);
    // Capped, or glossy parts would turn white at grazing angles. What is reflected is taken from
    // the colour, but not from the glow, so screens keep their brightness.
    const float f = std::min(fresnel(-dot(hit.normal, hit.ray)), 0.3f) * s.gloss;
    return s.glow + colour * (1 - f) + Vec3{1, 1, 1} * (f * daylight(mirror, 0.1f) * open);
}

Vec3 CabinSkin::shade(const Hit &seen) const {
    Hit hit = seen;
    // Position, normal and ray must turn together, or reflections would come from the wrong side.
    // The result is a mere colour and needs no turning back.
    if (m_look.steersRight) // the parts stand mirrored
        for (Vec3 *v : {&hit.position, &hit.normal, &hit.ray}) v->y = -v->y;
    Surface s;
    switch (hit.material) {
    case Material::Seat: s = seat(hit); break;
    case Material::Dashboard: s = dashboard(hit); break;
    case Material::DoorPanel: s = door(hit); break;
    case Material::SteeringWheel: s = steeringWheel(hit); break;
    case Material::Screen: s = screen(hit); break;
    case Material::Console: s = console(hit); break;
    case Material::Headliner: s.diffuse = {0.58f, 0.57f, 0.55f}; break;
    case Material::MirrorGlass:
        s = {{0.01f, 0.01f, 0.01f}, {}, 0.5f, 0.5f, {}};
        // Only the side facing the rear reflects; the housing around it stays dark.
        if (hit.normal.x < -0.9f) s.metal = {0.55f, 0.57f, 0.60f};
        break;
    default: s = carpet(hit); break;
    }
    return lit(s, hit);
}

} // namespace demo::car
