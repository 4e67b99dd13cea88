/*
 * Computes with straight, not premultiplied, colours and folds nested transforms into one. Values
 * stay doubles while transforms are combined; apply() alone rounds them and cuts them to 0 to 255.
 */
#include "platform/display/ColorTransform.h"

namespace platform {

namespace {

int channel(double value) { return static_cast<int>(std::lround(std::clamp(value, 0.0, 255.0))); }

} // namespace

ColorTransform ColorTransform::tint(QRgb color, double amount) {
    ColorTransform transform;
    transform.red = transform.green = transform.blue = 1 - amount;
    // With an amount of 0.25, a channel of 100 tinted towards 200 becomes 100 × 0.75 + 50 = 125.
    transform.redOffset = qRed(color) * amount;
    transform.greenOffset = qGreen(color) * amount;
    transform.blueOffset = qBlue(color) * amount;
    return transform;
}

bool ColorTransform::onlyAlpha() const {
    ColorTransform same;
    same.alpha = alpha;
    return *this == same;
}

ColorTransform ColorTransform::then(const ColorTransform &outer) const {
    // The outer multiplier also scales the inner offset: × 0.5 + 10, followed by × 0.5 + 20, gives
    // × 0.25 + 25.
    return {red * outer.red,
            green * outer.green,
            blue * outer.blue,
            alpha * outer.alpha,
            redOffset * outer.red + outer.redOffset,
            greenOffset * outer.green + outer.greenOffset,
            blueOffset * outer.blue + outer.blueOffset,
            alphaOffset * outer.alpha + outer.alphaOffset};
}

QRgb ColorTransform::apply(QRgb straight) const {
    return qRgba(channel(qRed(straight) * red + redOffset), channel(qGreen(straight) * green + greenOffset),
                 channel(qBlue(straight) * blue + blueOffset),
                 channel(qAlpha(straight) * alpha + alphaOffset));
}

} // namespace platform
