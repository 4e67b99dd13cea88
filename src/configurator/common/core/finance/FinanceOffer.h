#pragma once

#include "platform/core/Object.h"

namespace common {

struct FinanceLegalMentions : public virtual Object {
    QString shortOfferBody, h1Part, h2Part, textPart, legalTextPart;
};

// One offer as the finance simulator computed it. All amounts are the simulator's texts.
struct FinanceOffer : public virtual Object {
    QString monthlyPayment, deposit, duration, mileage, product, currency;
    Ref<FinanceLegalMentions> legalMentions = make<FinanceLegalMentions>();
};

} // namespace common
