#include "configurator/b2c/options/B2COptionsFactoryModel.h"

#include "configurator/air/component/pager/AirPageIndicator.h"
#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

GridListPropertiesVO B2COptionsFactoryModel::gridListProperties() const {
    constexpr double ROW_HEIGHT = 182, HEADER_ROOM = 50, FOOTER_GAP = 5;
    const double scale = std::max(byHeight(1), byDensity(1)); // a low screen has the same header and type
    const double top = 110 * scale;
    const double room = MortiseAssetsManager::getInstance().stageHeight() -
                        ConfiguratorVarsSingleton::getInstance().heightFooter - top - FOOTER_GAP;
    const int rows = room < 2 * ROW_HEIGHT + HEADER_ROOM ? 1 : 2;
    // A footer with a promotion is high: the rows give way, so that header and page indicator fit too.
    const double gridRoom = room - byDensity(80) - AirPageIndicator::MARGIN - AirPageIndicator::SIZE;
    const double height = std::clamp(gridRoom, byHeight(rows * ROW_HEIGHT * 0.75), rows * ROW_HEIGHT * scale);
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
