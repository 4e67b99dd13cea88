/*
 * Solves for a spline's cubic pieces once, in the constructor, then evaluates them by finding the
 * piece that holds x.
 */
#include "Curve.h"

namespace demo::car {

// Needs at least two points with strictly rising x, since every gap h is a divisor.
Curve::Curve(std::initializer_list<Point> list) {
    const std::vector<Point> p(list);
    const int n = int(p.size()) - 1;
    std::vector<float> h(n), mu(n + 1, 0), z(n + 1, 0), c(n + 1, 0);
    for (int i = 0; i < n; ++i) h[i] = p[i + 1].x - p[i].x;
    // Forward half of a tridiagonal solve; the zeros left at both ends of c make the curvature
    // vanish there.
    for (int i = 1; i < n; ++i) {
        const float alpha = 3 * ((p[i + 1].y - p[i].y) / h[i] - (p[i].y - p[i - 1].y) / h[i - 1]);
        const float l = 2 * (p[i + 1].x - p[i - 1].x) - h[i - 1] * mu[i - 1];
        mu[i] = h[i] / l;
        z[i] = (alpha - h[i - 1] * z[i - 1]) / l;
    }
    m_pieces.resize(n);
    for (int i = n - 1; i >= 0; --i) {
        c[i] = z[i] - mu[i] * c[i + 1];
        const float b = (p[i + 1].y - p[i].y) / h[i] - h[i] * (c[i + 1] + 2 * c[i]) / 3;
        m_pieces[i] = {p[i].x, p[i].y, b, c[i], (c[i + 1] - c[i]) / (3 * h[i])};
    }
    m_end = p.back().x;
}

float Curve::operator()(float x) const {
    const Piece *piece = &m_pieces.front();
    if (x <= piece->x) return piece->a + piece->b * (x - piece->x);
    for (const Piece &next : m_pieces) {
        if (next.x > x) break;
        piece = &next;
    }
    // Past the end the last slope carries on: through (0, 0) and (1, 1), x = 3 gives 1 + 2 · 1 =
    // 3.
    const float beyond = x > m_end ? x - m_end : 0;
    const float t = x - beyond - piece->x;
    const float slope = piece->b + t * (2 * piece->c + t * 3 * piece->d);
    return piece->a + t * (piece->b + t * (piece->c + t * piece->d)) + beyond * slope;
}

} // namespace demo::car
