#pragma once

#include "configurator/air/component/grid/GridItemVO.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace b2c {

// A service that is rented. Its code is its group's; it has no price while the terms rule it out.
class ElvoGridItemVO : public GridItemVO {
public:
    using GridItemVO::GridItemVO;

    double getPrice() const { return PriceHelper::getPriceValue(price); }
    QString getFormattedPrice() const { return PriceHelper::getFormatedPrice(getPrice(), true); }

    QString description;       // plain
    AirGridItemState oldState; // before it was disabled
    QString styleLabel = u"elvoGridItemLabel"_s;
    QString styleDescription = u"elvoGridItemDescription"_s;
    QString stylePrice = u"elvoGridItemPrice"_s;
};

} // namespace b2c
