#pragma once

#include <QMap>

#include "configurator/common/core/finance/FinanceOffer.h"

namespace common {

// The finance state that all steps share.
struct FinanceModel : public virtual Object {
    using Parameters = QMap<QString, QString>;

    // Of the current version. It has no monthly payment while none is known for the current price.
    Ref<FinanceOffer> defaultOffer = make<FinanceOffer>();
    bool defaultOfferReset = false; // the simulator has been asked about other versions since
    QString legalSentence, legalSentenceOmitFormat;
    Ref<FinanceOffer> productPlanFinanceOffer; // none until the product plan has one for this model

    // The simulator's own parameters: as last read, and when the visitor kept the offer.
    Parameters simulatorParams, simulatorParamsValidated;

    bool popInActivated = true;      // a change of a financed price is put to the visitor
    bool requestActivePopIn = false; // he has ticked the box against that; it counts when he confirms

    bool isReady = false;      // the simulator
    bool isVisible = false;    // its page
    bool forceReload = false;  // its page, at the next default offer
    bool canvasOpened = false; // the timeline, beside it

    bool forceReloadSimulator = false; // the car has changed: the next visit of the step loads the page anew
};

} // namespace common
