/*
 * Works out one point from the centre column, the stage height and the footer, and stores it in
 * the shared AirPositionLoaderModel; a change of stage size needs another call.
 */
#include "configurator/b2cphone/start/GlobalLoaderPlace.h"

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"

namespace b2cphone {

void placeGlobalLoader() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const double x = PageColumn::left() / 2;
    // Half a footer above the lower edge: a stage of 800 with a footer of 60 gives 770.
    const double y = toInt(assets.stageHeight() - PageFrame::footerHeight() / 2);
    auto &place = AirPositionLoaderModel::getInstance();
    place.LOADER_MARGIN_RIGHT = place.LOADER_MARGIN_LEFT = place.LOADER_STARTING_X = x;
    place.LOADER_MARGIN_BOTTOM = place.LOADER_STARTING_Y = y;
}

} // namespace b2cphone
