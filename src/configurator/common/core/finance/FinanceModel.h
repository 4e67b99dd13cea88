#pragma once

#include "configurator/common/core/finance/FinanceOffer.h"

namespace common {

// The finance state that all steps share.
struct FinanceModel : public virtual Object {
    Ref<FinanceOffer> defaultOffer = make<FinanceOffer>(); // of the current version
    bool defaultOfferReset = false;                        // it is stale, and another one is on its way

    // Another level was asked for: the simulator's query is stale, and its page must be loaded anew.
    bool dirtyQueryString = false, forceReloadSimulator = false;
};

using IFinanceModel = FinanceModel;

} // namespace common
