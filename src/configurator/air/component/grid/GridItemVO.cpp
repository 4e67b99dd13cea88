/*
 * Translates the server's states into the looks of cells and combo entries, and frees an item's
 * picture.
 */
#include "configurator/air/component/grid/GridItemVO.h"

#include "mortise/core/display/MortiseSprite.h"

namespace air {

AirGridItemState AirStateHelper::getGridItemState(DState state, bool universe) {
    if (!state) return {};
    switch (state.value()) {
    case DState::POSSIBLE: return AirGridItemState::POSSIBLE;
    case DState::CHOSEN: return AirGridItemState::CHOSEN;
    case DState::IMPLIED: return AirGridItemState::IMPLIED;
    case DState::FORBIDDEN:
        // Only FORBIDDEN sets an item aside in its constructor, so a forbidden universe keeps its
        // place.
        return universe ? AirGridItemState::FORBIDDEN_UNIVERSE : AirGridItemState::FORBIDDEN;
    }
    return {};
}

AirComboItemState AirStateHelper::getComboItemState(DState state) {
    if (state == DState::CHOSEN) return AirComboItemState::CHOSEN;
    // IMPLIED and a missing state count as visible.
    return state == DState::FORBIDDEN ? AirComboItemState::HIDDEN : AirComboItemState::VISIBLE;
}

void GridItemVO::dispose() {
    // Emptied first, so the item never points to freed pixels.
    MortiseSprite::disposeBitmap(std::exchange(image, nullptr));
    IDisposable::dispose();
}

} // namespace air
