#pragma once

#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

// The column that every step stands in: its texts, cards and leads begin and end on the same two edges.
struct PageColumn {
    static int left() { return qRound(byWidth(88)); }
    static int width() { return toInt(MortiseAssetsManager::getInstance().stageWidth()) - 2 * left(); }
};

} // namespace air
