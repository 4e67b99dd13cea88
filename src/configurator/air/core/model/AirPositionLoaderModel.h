#pragma once

#include "platform/core/Number.h"

namespace air {

// Where the busy sign stands, in stage pixels. The edition fills it in for the stage's size; it counts at
// each showing.
struct AirPositionLoaderModel {
    static AirPositionLoaderModel &getInstance();

    double LOADER_MARGIN_RIGHT = NaN, LOADER_MARGIN_BOTTOM = NaN; // the usual place: x and y
    double LOADER_MARGIN_LEFT = NaN;                         // x when a filter of the levels is taken off
    double LOADER_STARTING_X = NaN, LOADER_STARTING_Y = NaN; // while the application starts
};

} // namespace air
