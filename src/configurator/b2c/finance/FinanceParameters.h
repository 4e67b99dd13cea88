#pragma once

#include <QVariant>

#include "business/Records.h"
#include "configurator/b2c/simulator/KestraNames.h"
#include "configurator/common/core/events/FinanceEvents.h"

namespace b2c {

// The values of one version for the simulator. What the version lacks stays empty, or not a number.
struct FinanceVCDParameters {
    void update(const Ref<DSimpleVCD> &vcd, const QString &storeBrand);

    static Ref<DFinancialOfferParameters> offerParametersOf(const Ref<DSimpleVCD> &vcd);
    static QString getPriceType();
    // In the price block's own currency.
    static double getPriceFromFinancialOfferParameters(const DFinancialOfferParameters &offer,
                                                       bool withOptions = true);

    Ref<DFinancialOfferParameters> offer;
    QString brand;
    QRgb color = 0;
    double accessoriesPrice = NaN;
};

struct KestraParametersParser {
    static inline const QString SINGLE_DEFAULT_OFFER_ID = u"SINGLE_DEFAULT_OFFER_ID"_s;
    static inline const QString DEALER = u"NEXIL"_s;

    static KestraValues parse(const FinanceVCDParameters &vcd); // for the default offer

    // Sets for the offers of other versions: names and values in turn. Some names come twice.
    static QVariantList setOf(const QString &id, const DFinancialOfferParameters &offer,
                              const FinanceVCDParameters &vcd, const KestraValues &choices);
    static QVariantList setOf(const LoadSingleDefaultOfferEvent::Vehicle &vehicle);

    static QString hexDigits(QRgb color); // always six
};

} // namespace b2c
