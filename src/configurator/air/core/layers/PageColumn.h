#pragma once

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/display/WholePixels.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

// The column that every step stands in: its texts, cards and leads begin and end on the same two edges.
struct PageColumn {
    static int left() {
        const double exact = byWidth(88);
        return exact == std::floor(exact) ? toInt(exact) : WHOLE_PIXELS * qRound(exact / WHOLE_PIXELS);
    }
    static int width() { return toInt(MortiseAssetsManager::getInstance().stageWidth()) - 2 * left(); }
};

// The edges of what surrounds the steps.
struct PageFrame {
    static double headerHeight() { return byDensity(44); }
    static double footerHeight() { return byHeight(70); } // of the band with the leads
    static double menusTop() { return byHeight(125); }
    static double menuSide() { return byDensity(70); } // of a button in a menu at the right edge
};

} // namespace air
