#pragma once

#include <initializer_list>
#include <vector>

namespace demo::car {

// A smooth line through given points (natural cubic spline): y for any x; straight beyond its ends.
class Curve {
public:
    struct Point {
        float x, y;
    };

    Curve() = default;
    Curve(std::initializer_list<Point> points);

    float operator()(float x) const;

private:
    struct Piece {
        float x, a, b, c, d; // a + b·t + c·t² + d·t³, t = distance from x
    };
    std::vector<Piece> m_pieces;
    float m_end = 0;
};

} // namespace demo::car
