#pragma once

#include "business/PriceRecords.h"

namespace air {

// What is told of a version's promotion. Of one that isn't for the public, nothing is.
class AirPriceModel : public virtual Object {
public:
    bool activated = true; // promotions as a whole

    bool isPromoAvailable(const Ref<DVCDPrice> &price) const {
        return activated && price && price->promotion && price->promotion->frontOfficeVisible;
    }
    // Its discount may be named.
    bool isPromoVisible(const Ref<DVCDPrice> &price) const {
        return isPromoAvailable(price) && price->promotion->discountVehicle;
    }
};

} // namespace air
