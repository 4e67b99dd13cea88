#pragma once

#include "configurator/air/core/model/AirColorConst.h"

namespace air {

// How well text can be read. The server's colours stay as they are, but for the text in them and on them.
struct Contrast {
    static constexpr double LEAST = 4.5; // to 1

    static double between(QRgb one, QRgb other); // from 1 to 21

    // The colour itself where it reads on that ground; else as much darker or lighter as it takes, or, where
    // even that isn't enough, the opposite: black for what was to be white.
    static QRgb readable(QRgb text, QRgb ground);

    // For text on white and on a panel's pale grey. White itself stays: it is meant for a dark ground.
    static QRgb ofText(QRgb color);
};

} // namespace air
