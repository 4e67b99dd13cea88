#pragma once

#include "configurator/common/core/finance/FinanceOffer.h"

namespace common {

// The finance state that all steps share.
struct FinanceModel : public virtual Object {
    Ref<FinanceOffer> defaultOffer = make<FinanceOffer>(); // of the current version
    bool defaultOfferReset = false;                        // it is stale, and another one is on its way
};

using IFinanceModel = FinanceModel;

} // namespace common
