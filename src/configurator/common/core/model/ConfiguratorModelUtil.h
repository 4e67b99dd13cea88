#pragma once

#include "business/Records.h"

namespace common {

// Orders for lists of criteria: below 0 when the first comes first.
class ConfiguratorModelUtil {
public:
    static Ref<DConfiguration> createEmptyConfiguration(); // of the model in the settings

    // What the suggested version offers first: possible, chosen, implied; forbidden ones at the very end.
    static int stateAndAvailabilityCompareFunction(const DCriterion &a, const DCriterion &b);
    static int stateCompareFunction(const DCriterion &a, const DCriterion &b); // chosen first
    static int standardCompareFunction(const DOption &a, const DOption &b);    // standard first
    static int priceCompareFunction(const DPricedCriterion &a, const DPricedCriterion &b);
};

class ConfiguratorLoadingUtil {
public:
    // The server's relative paths stand below the application's domain.
    static QString getUrl(const QString &path);
};

struct DataRange {
    double min = NaN, max = NaN;
    bool contains(double value) const { return min <= value && value <= max; }
};

} // namespace common
