#pragma once

#include "business/Records.h"

namespace common {

// Turns prices into texts: in the price type and currency that are shown now, in the server's format; the
// text nexil.label.price joins them where the currency leads. Each opened configuration sets the state; the
// visitor may then switch type and currency.
class PriceHelper {
public:
    static inline PriceType currentPriceType;
    static inline Ref<DPriceFormatInfos> priceFormatInfos;
    static inline bool switchHTTTC = false;      // the visitor may switch between without and with tax
    static inline bool novaTaxAvailable = false; // the model is subject to it
    static inline double conversionRate = NaN;   // to the second currency; NaN where there is none
    static inline QString currentCurrency;       // its symbol

    // Amounts as shown; NaN without a price.
    static double getItemPriceValue(const Ref<DCriterion> &criterion);
    static double getPriceValue(const Ref<DPrice> &price);
    static double getUnratedValue(const Ref<DPrice> &price);  // never in the second currency
    static double getComparedValue(const Ref<DPrice> &price); // the same whichever is shown, to the cent
    static double getRawPrice(const Ref<DPrice> &price) { return getPriceValue(price); }
    static double getPriceRated(double amount); // converted when the second currency is shown
    // From either currency into the one that is shown, to the cent.
    static double getConverted(double amount, const QString &currency);

    // For those who add up what they read, where every text is rounded by itself: what the items cost
    // together, and an amount so that it makes up the whole with the others. One that differs by more than
    // the rounding stays as it is.
    static double getTotal(const List<DCriterion> &items);
    static double getPart(double amount, double whole, const QList<double> &others);

    // Texts with the currency; null without a price.
    static QString getItemPrice(const Ref<DCriterion> &criterion);
    static QString getPrice(const Ref<DPrice> &price);

    // The price inside its tax label ("1 200 € excl. VAT"); empty without a price. Labels come from the
    // bundle, or else from the server's format.
    static QString getItemPriceLabel(const Ref<DCriterion> &criterion, bool plainTaxLabel = true,
                                     bool withTaxLabel = true, bool labelsFromBundle = true);

    // The same for a model that is not open, as its own opening answer would have it written.
    static QString getPriceLabel(const Ref<DPrice> &price, const DPricingInfos &pricing);

    // An amount as it is, not converted.
    static QString getFormatedPrice(double amount, bool withCurrency = false);
    static QString getFinancementPrice(const QString &amount, const QString &currency = {});
    static QString getWholeNumber(double number); // of miles, for one, with the same thousands separator
    static QString getPercentage(double share);   // with the same decimal point

    // The tax label alone. Not plain, it is the one of the Nova tax where that applies. Null when the server
    // has sent none.
    static QString getTaxeExtension(PriceType type, bool plainTaxLabel = true, bool removePlaceholder = true,
                                    bool labelsFromBundle = true);
    static QString getCurrentTaxeExtension(bool plainTaxLabel = true, bool labelsFromBundle = true);

    static QString getDiscountValue(const DPromotion &promotion, const Ref<DVCDPrice> &versionPrice = {});

private:
    static double rateOf(const QString &currency);
    static QString format(double amount, const QString &currency,
                          const Ref<DPriceFormatInfos> &formatInfos = priceFormatInfos);
};

} // namespace common
