/*
 * Small calculations on numbers, angles and points that keep no state. The simple ones stand here,
 * and map() is normalize() followed by interpolate().
 */
#pragma once

#include <initializer_list>

#include <QPointF>
#include <QString>

namespace mortise {

class MathUtil {
public:
    // The share of the way from min to max, not limited to 0 and 1. The two must differ, or the
    // division is by zero.
    static double normalize(double value, double min, double max) { return (value - min) / (max - min); }
    static double interpolate(double t, double from, double to) { return from + (to - from) * t; }
    // 5 in 0 to 10 becomes 150 in 100 to 200. Values outside are carried on: 15 becomes 250.
    static double map(double value, double min1, double max1, double min2, double max2) {
        return interpolate(normalize(value, min1, max1), min2, max2);
    }
    static int randomInRange(double min, double max);
    static QString secondsToTime(double seconds); // "62:05"
    static QString twoDigitNumber(double number);
    static double getGreatest(std::initializer_list<double> values); // never below 0
    static double getSmallest(std::initializer_list<double> values);
    static double string2dec(const QString &exponents); // "1,3" gives 2 + 8
    static bool isDecExist(double a, double b);         // a shared bit, or either is 0
    // The range holds for a positive m.
    static double modulo(double value, double m = 360); // in [0, m)
    static double toDegrees(double radians) { return radians * 180 / M_PI; }
    static double toRadians(double degrees) { return degrees * M_PI / 180; }
    static double distanceBetween2Points(QPointF a, QPointF b) {
        return std::hypot(b.x() - a.x(), b.y() - a.y());
    }
};

} // namespace mortise
