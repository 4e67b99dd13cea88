/*
 * Easing curves that map progress 0 to 1 onto eased progress. Only the accelerating form of a
 * curve is a formula; mirroring it gives the other two.
 */
#include "platform/motion/Tween.h"

namespace platform::ease {

namespace {

double sineIn(double t) { return 1 - std::cos(t * M_PI / 2); }
double quadIn(double t) { return t * t; }
double quartIn(double t) { return t * t * t * t; }
// Without the guard the curve would start at 2^-10, about 0.001, instead of 0.
double expoIn(double t) { return t <= 0 ? 0 : std::pow(2, 10 * (t - 1)); }

// The other two forms of every curve follow from the first.
double out(Easing in, double t) { return 1 - in(1 - t); }
// With quadIn, 0.25 gives 0.25 / 2 = 0.125 and 0.75 gives 1 - 0.125 = 0.875.
double inOut(Easing in, double t) { return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; }

} // namespace

double linear(double t) { return t; }
double sineOut(double t) { return out(sineIn, t); }
double sineInOut(double t) { return inOut(sineIn, t); }
double quadOut(double t) { return out(quadIn, t); }
double quartInOut(double t) { return inOut(quartIn, t); }
double quintIn(double t) { return t * t * t * t * t; }
double quintOut(double t) { return out(quintIn, t); }
double expoOut(double t) { return out(expoIn, t); }
double expoInOut(double t) { return inOut(expoIn, t); }

} // namespace platform::ease
