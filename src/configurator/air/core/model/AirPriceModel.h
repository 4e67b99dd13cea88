#pragma once

#include "business/PriceRecords.h"

namespace air {

// What is told of a version's promotion.
class AirPriceModel : public virtual Object {
public:
    bool activated = true; // promotions as a whole

    bool isPromoAvailable(const Ref<DVCDPrice> &price) const {
        return activated && price && price->promotion;
    }
    // Its discount may be named.
    bool isPromoVisible(const Ref<DVCDPrice> &price) const {
        return isPromoAvailable(price) && price->promotion->frontOfficeVisible &&
               price->promotion->discountVehicle;
    }
};

} // namespace air
