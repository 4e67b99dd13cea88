/*
 * Measures the contrast of two colours by their luminance, and shifts a text colour until it
 * reaches the least contrast on its ground.
 */
#include "configurator/air/core/model/Contrast.h"

namespace air {

namespace {

// What the eye makes of a colour, from 0 to 1.
double luminance(QRgb color) {
    const auto linear = [](int value) {
        const double part = value / 255.0;
        return part <= 0.04045 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * linear(qRed(color)) + 0.7152 * linear(qGreen(color)) + 0.0722 * linear(qBlue(color));
}

QRgb mixed(QRgb color, QRgb with, double share) {
    const auto part = [share](int from, int to) { return qRound(from + (to - from) * share); };
    return qRgb(part(qRed(color), qRed(with)), part(qGreen(color), qGreen(with)),
                part(qBlue(color), qBlue(with))) &
           0xFFFFFF;
}

} // namespace

// Black and white give 1.05 / 0.05 = 21, equal colours 1.
double Contrast::between(QRgb one, QRgb other) {
    const auto [dark, light] = std::minmax({luminance(one), luminance(other)});
    return (light + 0.05) / (dark + 0.05);
}

// Tries the text's colour itself, then moves it by 2% steps away from the ground. White on YELLOW
// reaches only about 1.8 and can't get lighter, so black is returned, with about 11.6.
QRgb Contrast::readable(QRgb text, QRgb ground) {
    constexpr double STEP = 0.02;
    const bool isLighter = luminance(text) > luminance(ground);
    const QRgb end = isLighter ? AirColorConst::WHITE : AirColorConst::BLACK;
    for (double share = 0; share <= 1; share += STEP)
        if (const QRgb color = mixed(text, end, share); between(color, ground) >= LEAST) return color;
    return isLighter ? AirColorConst::BLACK : AirColorConst::WHITE; // one of the two reads on every ground
}

QRgb Contrast::ofText(QRgb color) {
    // A near-white such as 0xFEFEFE isn't spared and turns black. Colours must come without alpha,
    // or white isn't recognised.
    return color == AirColorConst::WHITE ? color : readable(color, AirColorConst::GREY_ULTRA_LIGHT);
}

} // namespace air
