#pragma once

#include <initializer_list>
#include <vector>

namespace demo::car {

// A closed shape with rounded corners, drawn on a flat sheet.
class Outline {
public:
    struct Point {
        float x, y;
    };

    Outline() = default;
    Outline(std::initializer_list<Point> corners, float rounding);

    // How far inside the edge a point lies; negative outside, and only roughly right far away.
    float inside(float x, float y) const;

    float left() const { return m_left; }
    float right() const { return m_right; }
    float bottom() const { return m_bottom; }
    float top() const { return m_top; }
    // The shape's lower and upper edge at x.
    Point span(float x) const;

private:
    std::vector<Point> m_corners;
    float m_rounding = 0;
    float m_left = 0, m_right = 0, m_bottom = 0, m_top = 0;
};

} // namespace demo::car
