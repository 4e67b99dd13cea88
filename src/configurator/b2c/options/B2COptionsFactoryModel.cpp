/*
 * Works out the size and place of the options grid from the space the stage leaves between what
 * stands above it and the footer. Nothing is kept, so each call follows the present height of
 * footer and banner.
 */
#include "configurator/b2c/options/B2COptionsFactoryModel.h"

#include "configurator/air/component/pager/AirPageIndicator.h"
#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

// Below the header, and a model's strip, the help that points there needs room.
double B2COptionsFactoryModel::gridTop() const {
    constexpr double HELP_HEIGHT = 45;
    return std::max(byHeight(110),
                    PageFrame::headerHeight() + m_frame->bannerRoom() + byDensity(HELP_HEIGHT));
}

GridListPropertiesVO B2COptionsFactoryModel::gridListProperties() const {
    constexpr double ROW_HEIGHT = 182, LEAST_ROW = 124, HEADER_HEIGHT = 80, FOOTER_GAP = 5;
    const double top = gridTop();
    const double room = MortiseAssetsManager::getInstance().stageHeight() -
                        ConfiguratorVarsSingleton::getInstance().heightFooter - top -
                        byDensity(HEADER_HEIGHT) - AirPageIndicator::MARGIN - AirPageIndicator::SIZE -
                        FOOTER_GAP;
    // A footer with a promotion is high: the rows give way, so that header and page indicator fit too.
    const int rows = room < 2 * byDensity(LEAST_ROW) ? 1 : 2;
    // Taking both scales as 1: a room of 200 gives one row, cut to 182; 300 gives two rows of 150;
    // 100 still gives one row of 124, the least. The larger of the two scales in the upper bound
    // keeps it above the lower one, as std::clamp requires.
    const double height = std::clamp(room, byDensity(rows * LEAST_ROW),
                                     rows * ROW_HEIGHT * std::max(byHeight(1), byDensity(1)));
    // Divided by the scale because AirOptionsView::init() applies byHeight() again. The positionY
    // below is used there as it stands, so it remains in stage pixels.
    return {.height = height / byHeight(1),
            .rows = rows,
            .columns = 5,
            .allowMultipleChoice = true,
            .priceEnabled = true,
            .labelExpandOnClick = false,
            .labelStyle = AirB2CStyles::GRID_COMPONENT_ITEM_LABEL,
            .priceLabelStyle = AirB2CStyles::GRID_COMPONENT_ITEM_PRICE,
            .positionY = top,
            .showInterface = true};
}

QString B2COptionsFactoryModel::legendText() const {
    return ConfiguratorBundleUtil::getBundleSpanWrapper(u"nexil.b2c.options.legend"_s,
                                                        u"optionsAccessoriesLegend"_s);
}

} // namespace b2c
