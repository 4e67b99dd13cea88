#pragma once

#include "configurator/common/core/model/PriceHelper.h"

namespace air {

inline Ref<DPrice> priceOf(const Ref<DSimpleVCD> &version) {
    return version && version->VCDPrice ? version->VCDPrice->price : Ref<DPrice>();
}

// As questions tell it. Empty without a price.
inline QString priceText(const Ref<DSimpleVCD> &version) {
    const QString price = PriceHelper::getPrice(priceOf(version));
    return price.isEmpty() ? price : price + u' ' + PriceHelper::getCurrentTaxeExtension().trimmed();
}

// Whether a choice has made the car dearer or cheaper. What has no price costs the same.
inline bool costsDiffer(const Ref<DSimpleVCD> &one, const Ref<DSimpleVCD> &other) {
    const double before = PriceHelper::getComparedValue(priceOf(one)),
                 after = PriceHelper::getComparedValue(priceOf(other));
    return before < after || before > after;
}

} // namespace air
