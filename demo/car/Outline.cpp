/*
 * Measures points against a polygon widened by a rounding radius. The constructor gathers the
 * corners' bounds once, without the rounding, and inside and span start from them.
 */
#include "Outline.h"

#include "Vec.h"

namespace demo::car {

Outline::Outline(std::initializer_list<Point> corners, float rounding)
    : m_corners(corners)
    , m_rounding(rounding) {
    m_left = m_bottom = 1e9f;
    m_right = m_top = -1e9f;
    for (const Point &p : m_corners) {
        m_left = std::min(m_left, p.x);
        m_right = std::max(m_right, p.x);
        m_bottom = std::min(m_bottom, p.y);
        m_top = std::max(m_top, p.y);
    }
}

float Outline::inside(float x, float y) const {
    if (m_corners.empty()) return -1;
    const float margin = 0.04f + m_rounding;
    const float away = std::max({m_left - x, x - m_right, m_bottom - y, y - m_top});
    // Far out, the distance to the bounds stands in for the real one: with a rounding of 0.06, a
    // point 0.5 away gives -0.44.
    if (away > margin) return m_rounding - away;
    float nearest = 1e9f;
    bool in = false;
    for (std::size_t i = 0, j = m_corners.size() - 1; i < m_corners.size(); j = i++) {
        const Point a = m_corners[j], b = m_corners[i];
        const float ex = b.x - a.x, ey = b.y - a.y, px = x - a.x, py = y - a.y;
        const float t = clamp01((px * ex + py * ey) / (ex * ex + ey * ey));
        const float dx = px - ex * t, dy = py - ey * t;
        nearest = std::min(nearest, dx * dx + dy * dy);
        // Each edge crossed to the right flips the answer. Ends on different sides of y rule out a
        // division by ey = 0.
        if ((a.y > y) != (b.y > y) && x < a.x + (y - a.y) * ex / ey) in = !in;
    }
    return std::sqrt(nearest) * (in ? 1 : -1) + m_rounding;
}

// The range starts reversed, so an x that meets no edge yields the top less the rounding and the
// bottom plus it.
Outline::Point Outline::span(float x) const {
    float low = m_top, high = m_bottom;
    for (std::size_t i = 0, j = m_corners.size() - 1; i < m_corners.size(); j = i++) {
        const Point a = m_corners[j], b = m_corners[i];
        if ((a.x > x) == (b.x > x)) continue;
        const float y = a.y + (b.y - a.y) * (x - a.x) / (b.x - a.x);
        low = std::min(low, y);
        high = std::max(high, y);
    }
    return {low - m_rounding, high + m_rounding};
}

} // namespace demo::car
