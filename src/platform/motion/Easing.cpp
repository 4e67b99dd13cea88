#include "platform/motion/Tween.h"

namespace platform::ease {

namespace {

template <int N> double powerIn(double t) {
    double value = t;
    for (int i = 1; i < N; ++i) value *= t;
    return value;
}

// The other two forms of every curve follow from the first.
double out(Easing in, double t) { return 1 - in(1 - t); }
double inOut(Easing in, double t) { return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; }

} // namespace

double linear(double t) { return t; }

double sineIn(double t) { return 1 - std::cos(t * M_PI / 2); }
double sineOut(double t) { return out(sineIn, t); }
double sineInOut(double t) { return inOut(sineIn, t); }

double quadIn(double t) { return powerIn<2>(t); }
double quadOut(double t) { return out(quadIn, t); }
double quadInOut(double t) { return inOut(quadIn, t); }

double cubicIn(double t) { return powerIn<3>(t); }
double cubicOut(double t) { return out(cubicIn, t); }
double cubicInOut(double t) { return inOut(cubicIn, t); }

double quartIn(double t) { return powerIn<4>(t); }
double quartOut(double t) { return out(quartIn, t); }
double quartInOut(double t) { return inOut(quartIn, t); }

double quintIn(double t) { return powerIn<5>(t); }
double quintOut(double t) { return out(quintIn, t); }
double quintInOut(double t) { return inOut(quintIn, t); }

double expoIn(double t) { return t <= 0 ? 0 : std::pow(2, 10 * (t - 1)); }
double expoOut(double t) { return out(expoIn, t); }
double expoInOut(double t) { return inOut(expoIn, t); }

double backOut(double t) {
    constexpr double overshoot = 1.70158;
    const double left = t - 1;
    return left * left * ((overshoot + 1) * left + overshoot) + 1;
}

} // namespace platform::ease
