/*
 * Colours the point where a view ray meets the car's body. shade() starts from the paint and lays
 * one detail over another, so whatever is laid later covers what came before, and the order of the
 * calls is part of the drawing. Each detail is given as a depth in metres, positive inside its
 * edge, which cover() turns into a share of the pixel and lay() blends in. Front, rear and paint
 * are lit with a normal that bend() has tilted by relief(), while window frames and touches use
 * the untouched hit. Look, field, profile and studio are held by reference and must outlive the
 * object.
 */
#include "BodySkin.h"

#include "Emblem.h"
#include "Glyphs.h"
#include "Lamps.h"

namespace demo::car {
namespace {

const Surface Black{{0.014f, 0.014f, 0.015f}, {}, 0.5f, 0.25f, {}};
const Surface PianoBlack{{0.006f, 0.006f, 0.006f}, {}, 0.5f, 1, {}};
const Surface WindowFrame{{0.006f, 0.006f, 0.006f}, {}, 0.5f, 0.5f, {}};
const Surface Chrome{{0.05f, 0.05f, 0.05f}, {0.72f, 0.73f, 0.75f}, 0.12f, 0, {}};
const Surface RoofGlass{{0.010f, 0.011f, 0.013f}, {}, 0.5f, 1, {}};
const Surface Satin{{0.20f, 0.20f, 0.21f}, {0.30f, 0.30f, 0.31f}, 0.5f, 0, {}};
const Surface Reflector{{0.30f, 0.004f, 0.006f}, {0.20f, 0.01f, 0.01f}, 0.2f, 1, {}};

// How much of a pixel lies inside an edge.
float cover(const Hit &hit, float inside) {
    // A pixel spreads over more skin when seen at a slant, so the soft edge widens with it, but
    // only by half of the true stretch and with the slant held at 0.3. Seen squarely with a pixel
    // of 2 mm, a point on the edge gets 0.5 and one 1 mm inside gets 1; at the limit the edge is
    // about 2.2 pixels wide.
    const float slant = std::max(0.3f, -dot(hit.normal, hit.ray));
    return clamp01(0.5f + inside / (hit.pixel * mix(1, 1 / slant, 0.5f)));
}

// A foil that would be lost on its paint is white there.
Vec3 foilOn(Vec3 paint, Vec3 tone) {
    // Square roots spread the dark tones. A grey of 0.5 on a paint of 0.6 differs by 0.07 in each
    // channel, 0.12 in all, and turns white; on a paint of 0.01 it differs by about 1.05 and
    // stays.
    const auto apart = [](float a, float b) { return std::sqrt(a) - std::sqrt(b); }; // as the eye counts
    const Vec3 contrast{apart(tone.x, paint.x), apart(tone.y, paint.y), apart(tone.z, paint.z)};
    return length(contrast) < 0.3f ? Vec3{0.80f, 0.80f, 0.78f} : tone;
}

// Depends on the order of the Touch values: those before Mirrors are flat foils that may change
// their tone to suit the paint, Mirrors and those after it are metallic and keep theirs.
Surface finishOf(Touch touch, const QColor &colour, Vec3 paint) {
    const Vec3 tone = linear(colour);
    if (touch < Touch::Mirrors) return {foilOn(paint, tone), {}, 0.5f, 1, {}};
    return {tone * 0.45f, tone * 0.9f, 0.15f, 1, {}};
}

// Four long points and four short ones, over a ring.
float inCompass(float x, float z) {
    // The angle counts from straight up, so a point at 0 stands upright.
    const float r = norm(x, z), angle = std::atan2(x, z);
    const auto points = [&](float turned, float length) {
        // The remainder folds the circle into one quarter around the nearest point of the star, so
        // a single triangle serves for four.
        const float aside = std::abs(std::remainder(angle - turned, Turn / 4));
        // A triangle with its tip at the given length and a half width of 0.18 times that length
        // at the centre: 36 mm for the long points. These reach past the ring at 0.14, the short
        // ones end inside it.
        return 0.18f * (length - r * std::cos(aside)) - r * std::sin(aside);
    };
    return std::max({points(0, 0.20f), points(Turn / 8, 0.12f), 0.005f - std::abs(r - 0.14f)});
}

} // namespace

// A roof without a valid colour of its own takes the body's.
BodySkin::BodySkin(const CarLook &look, const BodyField &field, const BodyProfile &profile,
                   const Studio &studio)
    : m_look(look)
    , m_field(field)
    , m_p(profile)
    , m_studio(studio)
    , m_body(linear(look.body))
    , m_roof(linear(look.roof.isValid() ? look.roof : look.body)) {}

// The colour is passed in because body, roof and mirror housings share this finish. A solid paint
// has only its diffuse colour and gloss; the others move most of their colour into the metal part.
Vec3 BodySkin::painted(const Hit &hit, Vec3 colour) const {
    Surface s;
    s.gloss = 1;
    s.diffuse = colour;
    if (m_look.finish != PaintFinish::Solid) {
        // Flakes shine where the eye meets the surface squarely and leave the edges deep.
        const float facing = clamp01(-dot(hit.normal, hit.ray));
        s.diffuse = colour * mix(0.36f, 0.62f, facing);
        s.metal = colour * mix(0.40f, 1.15f, facing);
        s.roughness = 0.30f;
        if (m_look.finish == PaintFinish::Pearl) { // finer, and cooler towards the edges
            s.roughness = 0.22f;
            s.metal += Vec3{0.03f, 0.05f, 0.10f} * (1 - facing);
        }
    }
    return m_studio.lit(s, hit, hit.light);
}

// Lighting is worked out only where the surface covers some of the pixel. Full cover replaces the
// colour beneath.
void BodySkin::lay(Vec3 &colour, const Hit &hit, const Surface &surface, float inside) const {
    const float c = cover(hit, inside);
    if (c > 0) colour = mix(colour, m_studio.lit(surface, hit, hit.light), c);
}

// Adds how far the point has fallen back from the surface on the centre line at the same height. A
// point 0.70 m aside and 0.20 m back gives 0.70 + 0.18 = 0.88. The side is dropped, so one outline
// serves both left and right.
float BodySkin::unrolled(Vec3 p) const {
    const float back = p.x > 0 ? m_field.front(0, p.z) - p.x : p.x - m_field.rear(0, p.z);
    return std::abs(p.y) + 0.9f * back;
}

// Distance to the nearest gap between panels. The result starts at 1 m, which stands for no line
// nearby, and each panel counts only within its own region, or its outline would run on across the
// rest of the car.
float BodySkin::shutLine(Vec3 p, float above) const {
    const float y = std::abs(p.y);
    float nearest = 1;
    // Only the distance from an edge matters, so a panel may be given as positive or negative
    // inside.
    const auto outline = [&](float inside) { nearest = std::min(nearest, std::abs(inside)); };
    if (above > -0.05f && p.x > m_p.windscreen.x - 0.25f) { // bonnet
        // The bonnet ends 0.115 m in from the widest half width and 0.055 m behind the front, with
        // its corners rounded.
        outline(-roundMax(y - m_p.plan(p.x) + 0.115f, p.x - m_field.front(y, p.z) + 0.055f, 0.08f));
    }
    if (p.x < m_p.rearAxle() && above < 0.02f) // tailgate
        outline(roundMax(y - 0.64f, m_p.rearPlate - 0.13f - p.z, 0.10f));
    if (above < 0.03f && p.x < m_p.doorFront + 0.5f && p.x > m_p.rearAxle() - 0.3f && y > 0.45f) { // doors
        const float bottom = m_p.clearance + 0.085f - p.z;
        // The front door's edge runs up to 0.10 m farther forward low down: no shift from a height
        // of 0.9 m upwards, the whole of it from 0.4 m downwards.
        const float frontEdge = p.x - m_p.doorFront - 0.10f * smoothstep(0.9f, 0.4f, p.z);
        const float middle = p.x - m_p.doorMiddle;
        const auto door = [&](float sides) { outline(roundMax(sides, bottom, 0.10f)); };
        // Both doors use the same middle line with opposite signs, so they meet in a single gap.
        door(std::max(frontEdge, -middle));
        if (m_p.rearDoors) {
            // The rear door is cut by a circle 0.055 m outside the wheel arch, and above that by a
            // line with 0.6 of the lean of the side glass.
            const float arch = m_p.archRadius() + 0.055f - norm(p.x - m_p.rearAxle(), p.z - m_p.wheelRadius);
            const float end = m_p.doorRear - 0.04f + m_p.glassEndLean * (p.z - 1) * 0.6f - p.x;
            door(std::max(middle, roundMax(end, arch, 0.12f)));
        }
    }
    return nearest;
}

float BodySkin::relief(Vec3 p, float pixel) const {
    const float y = std::abs(p.y), above = p.z - m_field.waist(p.x, y);
    // Grooves 4 mm deep, drawn only where a pixel is smaller than 1.8 mm. In coarser pictures the
    // shut lines come from gap() alone.
    float height = pixel < 0.0018f ? -0.004f * (1 - smoothstep(0.001f, 0.006f, shutLine(p, above))) : 0;
    // The skin starts to sink 12 mm outside an opening and has its full depth at the edge, so the
    // slope that catches the light lies around the opening. Depths add up where openings overlap.
    const auto opening = [&](float inside, float depth) { height -= depth * smoothstep(-0.012f, 0, inside); };
    if (p.x > m_p.frontAxle()) {
        const float x = unrolled(p);
        opening(m_p.intake.inside(x, p.z), 0.014f);
        opening(m_p.sideIntake.inside(x, p.z), 0.012f);
        opening(m_p.grille.inside(x, p.z), 0.008f);
    } else if (p.x < m_p.rearAxle()) {
        opening(std::min(0.30f - y, 0.075f - std::abs(p.z - m_p.rearPlate)), 0.010f);
    }
    for (const float axle : {m_p.frontAxle(), m_p.rearAxle()})
        opening(m_p.archRadius() + 0.004f - norm(p.x - axle, p.z - m_p.wheelRadius), 0.010f);
    return height;
}

// Takes the slope of relief() from four samples, one here and one a step along each axis. The step
// grows with the pixel, so that it spans what the pixel shows.
void BodySkin::bend(Hit &hit) const {
    const float step = std::max(0.002f, 1.2f * hit.pixel), here = relief(hit.position, hit.pixel);
    const Vec3 slope = Vec3{relief(hit.position + Vec3{step, 0, 0}, hit.pixel) - here,
                            relief(hit.position + Vec3{0, step, 0}, hit.pixel) - here,
                            relief(hit.position + Vec3{0, 0, step}, hit.pixel) - here} /
                       step;
    // What is finer than a pixel would only sparkle.
    const float fine = std::min(1.0f, 0.003f / hit.pixel);
    // Fades with the square of the pixel's size beyond 3 mm: at 6 mm a quarter is left. Dividing
    // by slopes above 1 keeps the tilt bounded; an intake that drops 14 mm over 12 mm reaches
    // about 1.75.
    const float strength = fine * fine / std::max(1.0f, length(slope));
    constexpr float Width = 0.0025f; // of an edge where it begins and ends, for there it turns most
    hit.bend += std::sqrt(length(slope)) * fine * hit.pixel / Width;
    // Only the part of the slope that lies along the surface tilts the normal, and it leans away
    // from rising ground.
    hit.normal = normalized(hit.normal - (slope - hit.normal * dot(hit.normal, slope)) * strength);
}

void BodySkin::drawLamp(Vec3 &colour, const Hit &hit, const Outline &lamp, float x, bool front) const {
    const float z = hit.position.z, inside = lamp.inside(x, z);
    if (inside < -0.01f) return;
    // A black surround 6 mm wide shows around the lamp.
    lay(colour, hit, PianoBlack, inside + 0.006f);
    // The eye looks past the cover's edge at what lies a little deeper.
    const Vec3 along =
        normalized(cross(hit.normal, {0, 0, 1})) * ((hit.position.y > 0) == front ? -1.0f : 1.0f);
    const Vec3 up = cross(along, hit.normal) * ((hit.position.y > 0) == front ? 1.0f : -1.0f);
    // The way along the ray until it is 14 mm deep: 14 mm when seen squarely, and at most 47 mm,
    // or the inside would slide away without limit at grazing views.
    const float depth = 0.014f / std::max(0.3f, -dot(hit.ray, hit.normal));
    const float dx = dot(hit.ray, along) * depth, dz = dot(hit.ray, up) * depth;
    // The mask is the unshifted depth, so the lamp's outline stays fixed on the skin while its
    // inside moves with the eye.
    lay(colour, hit, (front ? headlampInside : tailLampInside)(lamp, x + dx, z + dz), inside);
}

void BodySkin::drawPlate(Vec3 &colour, const Hit &hit, float height) const {
    // Flipped in front, so that the text runs from left to right for whoever faces either end of
    // the car.
    const float y = hit.position.y * (hit.position.x > 0 ? -1 : 1), z = hit.position.z - height;
    const float inside = std::min(0.26f - std::abs(y), 0.055f - std::abs(z));
    if (inside < -0.03f) return;
    lay(colour, hit, Black, inside + 0.012f);
    static const QString text = "CORVANE";
    const float dot = 0.0105f;
    // inked() is asked in dots, counted from the upper left corner of the text; multiplying by the
    // size of a dot brings its answer back to metres for lay().
    const float ink = inked(text, (0.205f - y) / dot, (0.037f - z) / dot) * dot;
    const Surface plate{{0.75f, 0.75f, 0.73f}, {}, 0.5f, 0.3f, {}};
    lay(colour, hit, plate, inside);
    lay(colour, hit, Black, std::min(ink, inside));
}

void BodySkin::drawEmblem(Vec3 &colour, const Hit &hit, float height) const {
    const float y = hit.position.y, z = hit.position.z - height;
    lay(colour, hit, PianoBlack, 0.050f - norm(y, z)); // chrome alone would vanish on white paint
    lay(colour, hit, Chrome, emblem(y, z, 0.042f));
}

void BodySkin::drawFogLamp(Vec3 &colour, const Hit &hit, float x) const {
    // The lamp sits at 55 % of the side intake's width and 40 % of its height, so it follows the
    // opening of each model. Chrome shows as a ring of 7 mm around the lens.
    const Outline &place = m_p.sideIntake;
    const float r = norm(x - mix(place.left(), place.right(), 0.55f),
                         hit.position.z - mix(place.bottom(), place.top(), 0.4f));
    static const Surface lens{{0.10f, 0.11f, 0.12f}, {0.35f, 0.37f, 0.40f}, 0.2f, 1, {0.22f, 0.23f, 0.24f}};
    lay(colour, hit, Chrome, 0.040f - r);
    lay(colour, hit, lens, 0.033f - r);
}

// How far inside the metal of the grille a point lies: in its bars, or in a mesh of diamonds.
float BodySkin::inGrille(Vec3 p) const {
    // Bars 9 mm thick repeat every 28 mm, one of them centred at a height of 0.6 m.
    if (m_p.grilleStyle == GrilleStyle::Bars) return 0.0045f - std::abs(std::remainder(p.z - 0.6f, 0.028f));
    const auto wire = [](float across) { return 0.0022f - 0.8f * std::abs(std::remainder(across, 0.036f)); };
    // Two sets of slanting wires cross, and the larger depth joins them. The factor 0.8 roughly
    // turns a distance measured upwards into one across the slanted wire.
    return std::max(wire(p.z + 0.5f * p.y), wire(p.z - 0.5f * p.y));
}

void BodySkin::drawFront(Vec3 &colour, const Hit &hit) const {
    const Vec3 p = hit.position;
    const float x = unrolled(p);
    for (const Outline *opening : {&m_p.intake, &m_p.sideIntake}) {
        const float inside = opening->inside(x, p.z);
        if (inside < -0.01f) continue;
        Surface mesh = Black;
        // Horizontal rows that repeat about every 26 mm, with the dark ones at 0.35 of the black.
        mesh.diffuse = mesh.diffuse * (0.35f + 0.65f * smoothstep(0.3f, 0.6f, std::abs(std::sin(p.z * 120))));
        lay(colour, hit, mesh, inside);
    }
    if (const float inside = m_p.grille.inside(x, p.z); inside > -0.01f) {
        lay(colour, hit, PianoBlack, inside);
        Surface bars = Chrome;
        if (!m_look.has(Fitting::ChromeGrille)) bars.metal = bars.metal * 0.35f;
        // The bars stop 12 mm short of the edge and leave room for the frame.
        if (m_p.grilleStyle != GrilleStyle::Closed)
            lay(colour, hit, bars, std::min(inGrille(p), inside - 0.012f));
        const float frame = m_look.has(Fitting::ChromeGrille) ? 0.007f : 0.003f;
        // The frame lies just inside the edge: from 1 to 15 mm with the chrome fitting, from 1 to
        // 7 mm without.
        lay(colour, hit, Chrome, frame - std::abs(inside - frame - 0.001f));
    }
    if (m_p.cladding > 0)
        lay(colour, hit, Satin, std::min(0.50f - x, 0.030f - std::abs(p.z - m_p.clearance - 0.055f)));
    if (m_look.has(Fitting::FogLamps)) drawFogLamp(colour, hit, x);
    // Lamps, plate and emblem come last, since they may overlap the grille and intakes.
    drawLamp(colour, hit, m_p.headlamp, x, true);
    drawPlate(colour, hit, (m_p.intake.bottom() + m_p.intake.top()) / 2);
    drawEmblem(colour, hit, m_p.emblem);
}

void BodySkin::drawRear(Vec3 &colour, const Hit &hit) const {
    const Vec3 p = hit.position;
    const float x = unrolled(p);
    // The black lower part reaches up to 0.37 m in the middle and falls towards the corners to
    // clearance + 0.07, the height at which shade() ends the black sill of a car without cladding.
    lay(colour, hit, Black, mix(0.37f, m_p.clearance + 0.07f, smoothstep(0.55f, 1.35f, x)) - p.z);
    const float foot = m_p.clearance + 0.10f;
    if (m_p.cladding > 0) {
        lay(colour, hit, Satin, std::min(0.46f - x, 0.045f - std::abs(p.z - foot)));
    } else if (!m_look.isElectric) { // exhaust trims
        const float trim = std::min(0.085f - std::abs(x - 0.55f), 0.024f - std::abs(p.z - foot));
        lay(colour, hit, Chrome, trim);
        // Black laid 7 mm further in leaves a chrome rim around a dark opening.
        lay(colour, hit, Black, trim - 0.007f);
    }
    lay(colour, hit, Reflector,
        std::min(0.085f - std::abs(x - 0.72f), 0.010f - std::abs(p.z - foot - 0.15f)));
    drawLamp(colour, hit, m_p.tailLamp, x, false);
    drawPlate(colour, hit, m_p.rearPlate);
    drawEmblem(colour, hit, m_p.rearPlate + 0.17f);
}

// Without a touch of their own the mirrors take the body's paint, also when the roof has another
// colour.
Vec3 BodySkin::mirrorHousing(const Hit &hit) const {
    const auto caps = m_look.touches.find(Touch::Mirrors);
    if (caps == m_look.touches.end()) return painted(hit, m_body);
    return m_studio.lit(finishOf(caps->first, caps->second, m_body), hit, hit.light);
}

// How far inside the stretch between the wheels, on the side, a point lies.
float BodySkin::alongSill(Vec3 p) const {
    // Ends 0.12 m short of both arches. With a wheelbase of 2.8 and an arch radius of 0.374 it
    // reaches 0.906 m either way from the middle between the axles.
    const float middle = (m_p.frontAxle() + m_p.rearAxle()) / 2;
    return std::min(std::abs(p.y) - 0.5f,
                    m_p.wheelbase / 2 - m_p.archRadius() - 0.12f - std::abs(p.x - middle));
}

// Parts of a touch are joined with max and limited with min, and -1 means that it does not appear
// here.
float BodySkin::inTouch(Touch touch, const Hit &hit, float above, float window) const {
    const Vec3 p = hit.position;
    const float y = std::abs(p.y), flank = y - 0.5f;
    switch (touch) {
    case Touch::Pinstripes: {
        const float z = p.z - m_p.shoulder(p.x) + 0.09f;
        const float lines = std::max(0.011f - std::abs(z), 0.004f - std::abs(z + 0.028f));
        return std::min({lines, flank, m_p.frontAxle() - 0.3f - p.x, p.x - m_p.rearAxle() - 0.2f});
    }
    // Two bands of 17 cm with 9 cm between them, from just below the waist upwards; the negated
    // window depth keeps them off glass and frames.
    case Touch::Stripes: return std::min({0.085f - std::abs(y - 0.13f), above + 0.05f, -window});
    case Touch::Compass:
        return std::min(flank, inCompass(p.x - (m_p.doorFront + m_p.doorMiddle) / 2,
                                         p.z - (m_p.clearance + m_p.shoulder(p.x)) / 2 - 0.04f));
    case Touch::WindowTrim: return std::abs(hit.normal.y) > 0.7f ? 0.010f - std::abs(window) : -1;
    case Touch::Inserts: {
        const float sill = std::min(0.014f - std::abs(p.z - m_p.clearance - 0.13f), alongSill(p));
        // One touch covers two places: ahead of the front axle it traces the intake's edge,
        // elsewhere it is a strip above the sill.
        return p.x > m_p.frontAxle() ? 0.009f - std::abs(m_p.intake.inside(unrolled(p), p.z)) : sill;
    }
    case Touch::Mirrors: break; // they are no part of the skin
    }
    return -1;
}

void BodySkin::drawTouches(Vec3 &colour, const Hit &hit, float above, float window) const {
    for (const auto &[touch, tone] : m_look.touches) {
        const float inside = inTouch(touch, hit, above, window);
        // Inserts lie in a black bed, or copper would vanish on copper.
        if (touch == Touch::Inserts) lay(colour, hit, PianoBlack, inside + 0.006f);
        // The foil is compared with the paint it really lies on, which above the waist is the
        // roof's.
        lay(colour, hit, finishOf(touch, tone, paintAt(above)), inside);
    }
}

Shade BodySkin::shade(const Hit &seen) const {
    const Vec3 p = seen.position;
    const float above = p.z - m_field.waist(p.x, std::abs(p.y));
    const BodyField::Window w =
        seen.material == Material::Shell ? m_field.window(p) : BodyField::Window{-1, -1};
    // The bar in the rear door's window is only paint: seen along the car from inside it would be a thread.
    const float bar = m_p.rearDoors ? std::abs(p.x - m_p.doorRear - 0.3f * (p.z - 1)) - 0.014f : 1;
    // The bar's depth is negative on the bar itself, 28 mm wide, so there the glass counts as
    // covered. Without rear doors it is 1 and changes nothing.
    const float glass = cover(seen, std::min(w.glass, bar));
    const float tint = m_field.clearness(p.x, m_look);
    // From inside, the skin is a dark lining without any details. The second value is 1 on solid
    // skin and drops where there is glass.
    if (seen.inside) return {Vec3{0.012f, 0.012f, 0.013f} * (1 - glass), 1 - glass * 0.30f * tint};

    Hit hit = seen;
    // Glass and frames stay smooth, since relief() knows nothing of windows. The copy keeps the
    // original normal for the layers that need it.
    if (w.frame < 0) bend(hit);
    Vec3 colour = painted(hit, paintAt(above));
    lay(colour, hit, Black, m_p.clearance + 0.07f + 1.1f * m_p.cladding - p.z);
    // Without cladding the arch still has a black lip, or bright skin would show before its lining.
    const float arch = m_p.archRadius() + std::max(m_p.cladding, 0.003f);
    for (const float axle : {m_p.frontAxle(), m_p.rearAxle()})
        lay(colour, hit, Black, arch - norm(p.x - axle, p.z - m_p.wheelRadius));
    if (p.x > m_p.frontAxle()) drawFront(colour, hit);
    if (p.x < m_p.rearAxle()) drawRear(colour, hit);
    lay(colour, seen, WindowFrame, w.frame);
    lay(colour, seen, RoofGlass, m_field.roofGlass(p, m_look).frame);
    drawTouches(colour, seen, above, w.frame);
    // Comes after the touches, so that the gaps cut through foils as well, and before the sill
    // guards, which run across them.
    if (w.frame < 0) colour = colour * (1 - 0.9f * gap(seen, above));
    if (m_look.has(Fitting::SillGuards))
        lay(colour, seen, Satin, std::min(0.030f - std::abs(p.z - m_p.clearance - 0.085f), alongSill(p)));

    // Reflection grows at flat angles but is held at 0.4, so the cabin never disappears behind it.
    const float mirror = std::min(fresnel(-dot(seen.normal, seen.ray), 0.05f), 0.4f);
    const Vec3 pane = m_studio.light(p, reflected(seen.ray, seen.normal), 0.06f) * (0.45f * mirror);
    return {colour * (1 - glass) + pane * glass, 1 - glass * (1 - mirror) * 0.24f * tint};
}

// The share of a pixel taken by the gap between two panels, however thin it is on the picture.
float BodySkin::gap(const Hit &hit, float above) const {
    // Half the width of a gap in metres; the whole is 4.8 mm.
    constexpr float Half = 0.0024f;
    const float distance = shutLine(hit.position, above);
    if (distance > 0.05f) return 0;
    // How fast the distance grows from one pixel to the next, across and up.
    const auto change = [&](Vec3 step) {
        // Moves by one step across the picture, then along the ray back to the plane that touches
        // the skin. The limit of -0.1 keeps the division bounded where the ray only grazes it.
        const Vec3 q = hit.position + step -
                       hit.ray * (dot(step, hit.normal) / std::min(-0.1f, dot(hit.ray, hit.normal)));
        return shutLine(q, q.z - m_field.waist(q.x, std::abs(q.y))) - distance;
    };
    const Vec3 across = normalized(cross(hit.ray, {0, 0, 1})) * hit.pixel;
    // Metres of distance gained per pixel, with a floor because it becomes a divisor.
    const float perPixel = std::max(1e-5f, norm(change(across), change(cross(across, hit.ray))));
    const float half = Half / perPixel;
    const float slant = smoothstep(0.04f, 0.25f, -dot(hit.normal, hit.ray));
    // With 10 mm to a pixel the half width is 0.24 pixels and the darkness on the line is capped
    // at 2.2 * 0.24 = 0.53, so a distant gap grows fainter instead of wider. At 2 mm to a pixel
    // the cap is 1. The slant fades the line out at the silhouette.
    return slant * std::clamp(half + 0.6f - distance / perPixel, 0.0f, std::min(1.0f, 2.2f * half));
}

} // namespace demo::car
