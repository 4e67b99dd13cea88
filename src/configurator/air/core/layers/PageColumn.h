#pragma once

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

// The column that every step stands in: its texts, cards and leads begin and end on the same two edges.
struct PageColumn {
    static int left() { return qRound(byWidth(88)); }
    static int width() { return toInt(MortiseAssetsManager::getInstance().stageWidth()) - 2 * left(); }
};

// The edges of what surrounds the steps.
struct PageFrame {
    static double headerHeight() { return byDensity(44); }
    static double footerHeight() { return byHeight(70); } // of the band with the leads
    static double menusTop() { return byHeight(125); }
};

} // namespace air
