#pragma once

#include "platform/display/Symbol.h"
#include "platform/display/TextField.h"

namespace air {

// The parts that a slider arranges. Each keeps its y.
struct IAirSliderAsset {
    Ref<IDisplayObject> track;      // the thumb
    Ref<IDisplayObject> background; // the empty bar, as wide as the slider is long
    Ref<IDisplayObject> progress;   // the full one, shown up to the thumb
    Ref<IDisplayObject> graduation; // one mark
    Ref<TextField> graduationText;
    Ref<TextField> trackText;               // the value,
    Ref<IDisplayObject> containerTrackText; // in a box that moves with the thumb

    static IAirSliderAsset of(const Ref<Symbol> &design, double width); // its parts of the same names
};

// Plain rectangles, for a slider that is given nothing.
struct AirSliderAssetDefault : IAirSliderAsset {
    explicit AirSliderAssetDefault(double width = 150);
};

} // namespace air
