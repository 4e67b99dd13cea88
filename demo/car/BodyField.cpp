/*
 * Gives signed distances from a point to the car's skin, negative inside. The solid is a lower tub
 * and a cabin, merged by operator(); each is the overlap of a few smooth faces whose edges
 * roundMax rounds off. x grows towards the nose and z upwards. window() and roofGlass() then sort
 * points of that skin into glass, black frame and paint. The object keeps a reference to its
 * profile and its own copies of the two roof ends, so the profile must outlive it and stay
 * unchanged.
 */
#include "BodyField.h"

namespace demo::car {
namespace {

// Distance to a leaning pane; along points away from the cabin.
float paneDistance(const Pane &pane, float along, float from, float y, float z) {
    // The angle is measured from the horizontal. The last term is zero at the foot and 0.4 above
    // it, and bulges the pane outwards by up to 4 mm in between.
    const float s = std::sin(pane.angle * Degree), c = std::cos(pane.angle * Degree);
    const float up = z - pane.z;
    return (along - from + pane.bow * y * y) * s + up * c + 0.10f * up * (up - 0.4f) * c;
}

} // namespace

float BodyField::waist(float x, float y) const {
    const float edge = mix(0.40f, 0.62f, clamp01((m_p.length / 2 - x) / 1.2f));
    const float bonnet = smoothstep(0.5f, 1.1f, x);
    return m_p.deck(x) - 0.07f * y * y - bonnet * (0.10f * ramp(std::abs(y) - edge, 0.03f) - 0.004f);
}

float BodyField::side(float x, float z) const {
    const float shoulder = m_p.shoulder(x), sill = m_p.sill(x);
    float y = m_p.plan(x);
    y -= 0.42f * ramp(z - shoulder, 0.018f) + 0.42f * ramp(sill - z, 0.018f);
    // The hollow under the crease catches the light; it fades out towards the ends.
    const float hollow = (z - shoulder + 0.09f) / 0.07f;
    const float middle = smoothstep(m_p.rearAxle() - 0.3f, m_p.rearAxle() + 0.7f, x) *
                         (1 - smoothstep(m_p.frontAxle() - 0.6f, m_p.frontAxle() + 0.3f, x));
    y -= 0.014f * std::exp(-hollow * hollow) * (0.6f + 0.4f * middle);
    // Above the lower crease the door swings out again and shows a second line of light.
    y += middle * (0.016f * smoothstep(sill + 0.17f, sill + 0.02f, z) - 0.012f);
    // The body swells by up to 18 mm round each arch and is back to normal half a metre from the
    // rim.
    for (const float axle : {m_p.frontAxle(), m_p.rearAxle()}) {
        const float r = norm(x - axle, z - m_p.wheelRadius) - m_p.archRadius();
        y += 0.018f * (1 - smoothstep(-0.05f, 0.50f, r));
    }
    return y;
}

float BodyField::front(float y, float z) const {
    return m_p.length / 2 - m_p.nose(z) - 0.15f * y * y - 0.36f * y * y * y * y;
}

float BodyField::rear(float y, float z) const {
    return -m_p.length / 2 + m_p.tail(z) + 0.12f * y * y + 0.18f * y * y * y * y;
}

float BodyField::tub(Vec3 p) const {
    const float y = std::abs(p.y);
    const float side = y - this->side(p.x, p.z);
    const float ends = std::max(p.x - front(y, p.z), rear(y, p.z) - p.x);
    const float around = roundMax(side, ends * 0.9f, 0.20f);
    return roundMax(roundMax(around, p.z - waist(p.x, y), 0.09f), m_p.clearance - p.z, 0.08f);
}

BodyField::Cabin BodyField::cabinFaces(Vec3 p) const {
    const float y = std::abs(p.y), up = p.z - 1;
    const float lean = std::tan(m_p.tumblehome * Degree);
    Cabin faces;
    // cabin(x) is the half width at z = 1. The cosine turns the sideways gap into a distance
    // square to the leaning side.
    faces.side = (y - m_p.cabin(p.x) + lean * up + 0.14f * up * up) * std::cos(m_p.tumblehome * Degree);
    faces.roof = p.z - m_p.roof(p.x) + 0.07f * y * y;
    faces.windscreen = paneDistance(m_p.windscreen, p.x, m_p.windscreen.x, y, p.z);
    faces.rearWindow = paneDistance(m_p.rearWindow, -p.x, -m_p.rearWindow.x, y, p.z);
    return faces;
}

float BodyField::cabin(Vec3 p) const {
    const Cabin f = cabinFaces(p);
    const float length = roundMax(roundMax(f.roof, f.windscreen, 0.10f), f.rearWindow, 0.07f);
    // The cabin reaches 7 cm below the deck, so it overlaps the tub and the two join without a
    // gap.
    return roundMax(roundMax(length, f.side, 0.11f), m_p.deck(p.x) - 0.07f - p.z, 0.05f);
}

BodyField::Window BodyField::window(Vec3 p) const {
    const float above = p.z - waist(p.x, p.y);
    if (above < -0.05f) return {above, above};
    const Cabin f = cabinFaces(p);
    // The largest distance tells which face the point lies on.
    const float most = std::max({f.side, f.windscreen, f.rearWindow});
    if (most == f.windscreen) {
        const float edge = std::min({-f.side - 0.035f, -f.roof - 0.012f, above - 0.005f});
        return {edge - 0.015f, edge};
    }
    if (most == f.rearWindow) {
        const float edge = std::min({-f.side - 0.05f, -f.roof - 0.03f, above - 0.02f});
        return {edge - 0.02f, edge};
    }
    const float end = (p.x - m_p.glassEnd - m_p.glassEndLean * (p.z - 1)) * 0.85f;
    const float edge = -roundMax(roundMax(0.012f - above, f.roof + m_p.brow, 0.05f),
                                 roundMax(f.windscreen + 0.075f, -end, 0.05f), 0.05f);
    // Only the glass is interrupted at doorMiddle. The frame runs on, which leaves a black pillar
    // 8 cm wide.
    return {std::min(edge - 0.014f, std::abs(p.x - m_p.doorMiddle) - 0.040f), edge};
}

float BodyField::clearness(float x, const CarLook &look) const {
    const float behind = look.has(Fitting::PrivacyGlass) ? 0.25f : 0.85f;
    // The change takes 2 cm, so it stays within the black pillar that window() leaves there.
    return mix(behind, 1.0f, smoothstep(m_p.doorMiddle - 0.01f, m_p.doorMiddle + 0.01f, x));
}

BodyField::Window BodyField::roofGlass(Vec3 p, const CarLook &look) const {
    const bool whole = look.has(Fitting::GlassRoof);
    if ((!whole && !look.has(Fitting::Sunroof)) || p.z < m_p.roof(p.x) - 0.12f) return {-1, -1};
    const float front = m_roofFront - 0.38f; // behind the sun visors
    const float rear = whole ? m_roofRear + 0.20f : front - 0.48f;
    const float side = std::abs(p.y) - (whole ? m_p.cabin(p.x) - 0.30f : 0.40f);
    const float glass = -roundMax(side, std::max(p.x - front, rear - p.x), 0.07f);
    if (!whole) return {glass, glass};
    // From outside it is one dark pane from the windscreen to the tail, bent down at its sides.
    const Cabin f = cabinFaces(p);
    // On the roof f.roof is near 0 and f.side negative, on the side the reverse, so the difference
    // changes sign where they meet. The frame ends just past that edge.
    return {glass, -roundMax(f.side - f.roof - 0.025f, rear - p.x, 0.05f)};
}

// Halves the span from the centreline to 1.2 sixteen times, down to about 0.02 mm. It expects one
// crossing in between, and returns 0 if every probe is outside.
float BodyField::sideSurface(float x, float z) const {
    float inside = 0, outside = 1.2f;
    for (int i = 0; i < 16; ++i) {
        const float middle = (inside + outside) / 2;
        ((*this)({x, middle, z}) < 0 ? inside : outside) = middle;
    }
    return inside;
}

} // namespace demo::car
