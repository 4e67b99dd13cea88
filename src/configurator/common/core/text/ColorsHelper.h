#pragma once

#include "platform/core/Object.h"

namespace common {

// Colours as texts and as numbers, 0xRRGGBB.
class ColorsHelper {
public:
    struct Rgb {
        uint r, g, b;
    };

    static uint stringToUInt(const QString &text); // "#FFB200", "0xFFB200" or "FFB200"; 0 for anything else
    static QString uintToString(uint color);       // "#ffb200", without leading zeros
    static Rgb hex2rgb(uint color);
};

// The background of a universe.
struct ConfiguratorGradientColors : public virtual Object {
    ConfiguratorGradientColors(const QString &name, uint light, uint dark)
        : name(name)
        , light(light)
        , dark(dark) {}

    QString name;
    const uint light, dark;
};

} // namespace common
