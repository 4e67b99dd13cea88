#pragma once

#include <QColor>

namespace platform {

// What happens to the colour of everything below an object: channel × multiplier + offset (0 to 255). An
// object's alpha is its alpha multiplier.
struct ColorTransform {
    double red = 1, green = 1, blue = 1, alpha = 1;
    double redOffset = 0, greenOffset = 0, blueOffset = 0, alphaOffset = 0;

    // Paints every pixel in the colour and keeps its transparency. With an amount below 1 the rest shines
    // through.
    static ColorTransform tint(QRgb color, double amount = 1);

    bool isIdentity() const { return *this == ColorTransform(); }
    bool onlyAlpha() const;
    ColorTransform then(const ColorTransform &outer) const; // this one first, then the outer one
    QRgb apply(QRgb straight) const;

    bool operator==(const ColorTransform &) const = default;
};

} // namespace platform
