/*
 * Holds the colours as 0xRRGGBB, with the top byte left at zero. Qt's qRgb() sets that byte to
 * 0xFF, so its result must be masked with 0xFFFFFF before it is compared with one of these.
 */
#pragma once

#include <QColor>

namespace air {

// The interface's colours.
struct AirColorConst {
    static constexpr QRgb YELLOW = 0xFFB200;
    static constexpr QRgb YELLOW_PHONE = 0xFFCC00;
    static constexpr QRgb YELLOW_PHONE_SELECTED = 0xFFDE00;
    static constexpr QRgb BLACK = 0x000000;
    static constexpr QRgb GREY_ULTRA_LIGHT = 0xF2F2F2;
    static constexpr QRgb GREY_LIGHT = 0xD7D7D7;
    static constexpr QRgb GREY_MEDIUM = 0x949494;
    static constexpr QRgb GREY_DARK = 0x7A7A7A;
    static constexpr QRgb GREY_PANEL = 0x303030; // of the side panels and the header's steps
    static constexpr QRgb GREY_ULTRA_DARK = 0x1A1A1A;
    static constexpr QRgb WHITE = 0xFFFFFF;
    static constexpr QRgb RED = 0xDE0000;
};

} // namespace air
