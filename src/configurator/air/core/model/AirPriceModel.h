#pragma once

#include "configurator/common/core/model/PriceHelper.h"

namespace air {

// What is told of a version's promotion: its terms always, its discount only where it lowers the price and
// may be advertised. Without a price there is nothing to tell.
class AirPriceModel : public virtual Object {
public:
    bool activated = true; // promotions as a whole

    bool isPromoAvailable(const Ref<DVCDPrice> &price) const {
        return activated && price && price->promotion &&
               !std::isnan(PriceHelper::getPriceValue(price->price));
    }
    bool isPromoVisible(const Ref<DVCDPrice> &price) const {
        return isPromoAvailable(price) && price->promotion->frontOfficeVisible &&
               price->promotion->discountVehicle &&
               PriceHelper::getComparedValue(price->priceWithoutPromotion) !=
                   PriceHelper::getComparedValue(price->price);
    }
};

} // namespace air
