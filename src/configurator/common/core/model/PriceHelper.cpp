/*
 * Turns the server's price records into numbers and display texts. An amount is picked by price
 * type, multiplied by the rate of the current currency, rounded and written in the server's
 * format, and last set inside a tax label. Price type, currency, rate and format are shared by all
 * callers, so a change to one of them affects the prices computed afterwards. NaN stands for an
 * amount that is not known; it passes through the arithmetic, and getPrice and getFormatedPrice
 * answer it with a null text.
 */
#include "configurator/common/core/model/PriceHelper.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace common {

namespace {

const QString placeholder = u"{0}"_s;
constexpr QChar LEFT_TO_RIGHT(0x200E); // shows nothing

// Motors and equipment levels that are not priced criteria themselves carry the price of a whole
// version instead; the price is then taken from there.
Ref<DPrice> priceOf(const Ref<DCriterion> &criterion) {
    if (const auto priced = criterion.as<DPricedCriterion>()) return priced->price;
    Ref<DVCDPrice> versionPrice;
    if (const auto motor = criterion.as<DMotor>()) versionPrice = motor->dvcdPrice;
    if (const auto level = criterion.as<DEquipmentLevel>()) versionPrice = level->dvcdPrice;
    return versionPrice ? versionPrice->price : Ref<DPrice>();
}

double amountOf(const DPrice &price, PriceType type) {
    // Any other price type gives NaN here, as does a missing amount, and both fall back on the
    // reference price.
    const double amount = type == PriceType::HT    ? price.htPrice
                          : type == PriceType::TTC ? price.ttcPrice
                                                   : NaN;
    return std::isnan(amount) ? price.referencePrice : amount;
}

// Kept within 0 to 6 whatever the server sends, as the value serves as an exponent and as a number
// of decimals.
int digitsOf(const DPriceFormatInfos &format) { return std::clamp(format.decimalFractionDigits, 0, 6); }

// As its text says it. Half a cent goes up.
double rounded(double amount, const Ref<DPriceFormatInfos> &format) {
    if (!format) return amount;
    const double scale = std::pow(10, digitsOf(*format));
    // Works on the absolute amount and gives the sign back, so both directions round alike:
    // without decimals 2.5 becomes 3 and -2.5 becomes -3.
    return std::copysign(std::round(std::abs(amount) * scale) / scale, amount);
}

QString insideLabel(QString label, const QString &price) {
    return label.isEmpty() ? price : label.replace(placeholder, price);
}

void partThousands(QString &number, int wholeDigits, const QString &separator) {
    // Goes from right to left so that an insertion does not shift the places still to come:
    // 1234567 is split at 4, then at 1, giving 1 234 567.
    for (int i = wholeDigits - 3; i > 0; i -= 3) number.insert(i, separator);
}

} // namespace

double PriceHelper::getItemPriceValue(const Ref<DCriterion> &criterion) {
    return getPriceValue(priceOf(criterion));
}

double PriceHelper::getPriceValue(const Ref<DPrice> &price) { return getPriceRated(getUnratedValue(price)); }

double PriceHelper::getUnratedValue(const Ref<DPrice> &price) {
    return price ? amountOf(*price, currentPriceType) : NaN;
}

// Some makers know only a price before tax.
double PriceHelper::getComparedValue(const Ref<DPrice> &price) {
    if (!price) return NaN;
    const double shown = std::isnan(price->ttcPrice) ? price->htPrice : price->ttcPrice;
    // Independent of the current price type and currency, so an order by price stays the same when
    // the display is switched. The reference price goes first, and rounding to cents makes nearly
    // equal amounts level.
    return std::round((std::isnan(price->referencePrice) ? shown : price->referencePrice) * 100) / 100;
}

double PriceHelper::rateOf(const QString &currency) {
    // The rate applies to the second currency alone, and only once both rate and format are known;
    // everything else counts as 1.
    const bool isSecond =
        !std::isnan(conversionRate) && priceFormatInfos && currency == priceFormatInfos->ratedCurrencySymbol;
    return isSecond ? conversionRate : 1;
}

double PriceHelper::getPriceRated(double amount) { return amount * rateOf(currentCurrency); }

double PriceHelper::getConverted(double amount, const QString &currency) {
    // Goes through the first currency: with a rate of 25, 50 in the second one is 50 / 25 * 1 = 2
    // in the first. The result is rounded to cents.
    return std::round(amount / rateOf(currency) * rateOf(currentCurrency) * 100) / 100;
}

double PriceHelper::getTotal(const List<DCriterion> &items) {
    double total = 0;
    // Each item is rounded before it is added, so the total matches the prices listed: without
    // decimals, two items at 10.4 make 20, not 21. One item without a known price makes the whole
    // total NaN.
    for (const auto &item : items) total += rounded(getItemPriceValue(item), priceFormatInfos);
    return total;
}

// Adjusts one part so that the displayed parts add up to the displayed whole. Without decimals, a
// whole of 10 with another part of 5.5 leaves 10 - 6 = 4 for an amount of 4.5, which by itself
// would show as 5.
double PriceHelper::getPart(double amount, double whole, const QList<double> &others) {
    if (!priceFormatInfos) return amount;
    double rest = rounded(whole, priceFormatInfos);
    for (const double other : others) rest -= rounded(other, priceFormatInfos);
    // Half a unit of the last digit for each rounded figure: the others, the whole and the amount
    // itself. A larger gap cannot come from rounding, so the amount is then returned unchanged, as
    // it is when the rest is NaN.
    const double roundings = 0.5 * std::pow(10, -digitsOf(*priceFormatInfos)) * (others.size() + 2);
    return std::abs(rest - amount) < roundings ? rest : amount;
}

QString PriceHelper::getItemPrice(const Ref<DCriterion> &criterion) { return getPrice(priceOf(criterion)); }

QString PriceHelper::getPrice(const Ref<DPrice> &price) {
    const double amount = getPriceValue(price);
    return std::isnan(amount) ? QString() : format(amount, currentCurrency);
}

QString PriceHelper::getItemPriceLabel(const Ref<DCriterion> &criterion, bool plainTaxLabel,
                                       bool withTaxLabel, bool labelsFromBundle) {
    const QString price = getItemPrice(criterion);
    if (price.isEmpty()) return u""_s;
    if (!withTaxLabel) return price;
    // The placeholder is left in the label here, as it marks where the price goes.
    return insideLabel(getTaxeExtension(currentPriceType, plainTaxLabel, false, labelsFromBundle), price);
}

// Price type, number format and currency symbol come from the given pricing, and no rate is
// applied, so the amount does not follow the current currency.
QString PriceHelper::getPriceLabel(const Ref<DPrice> &price, const DPricingInfos &pricing) {
    const auto &infos = pricing.dPriceFormatInfos;
    const double amount = price ? amountOf(*price, pricing.priceType) : NaN;
    if (!infos || std::isnan(amount)) return u""_s;
    return insideLabel(getTaxeExtension(pricing.priceType, true, false),
                       format(amount, infos->currencySymbol, infos));
}

QString PriceHelper::getFormatedPrice(double amount, bool withCurrency) {
    return std::isnan(amount) ? QString() : format(amount, withCurrency ? currentCurrency : QString());
}

QString PriceHelper::getFinancementPrice(const QString &amount, const QString &currency) {
    const double number = parseNumber(amount);
    // A text that is no number, or one that cannot be formatted yet, is shown as it came.
    if (!priceFormatInfos || std::isnan(number)) return amount;
    return format(number, currency.isEmpty() ? currentCurrency : currency);
}

QString PriceHelper::getWholeNumber(double number) {
    QString text = QString::number(number, 'f', 0);
    if (priceFormatInfos) partThousands(text, int(text.size()), priceFormatInfos->thousandSeparator);
    return text;
}

QString PriceHelper::getPercentage(double share) {
    // Six significant digits hide the noise of single precision: 4.90000009 becomes 4.9.
    QString text = QString::number(share, 'g', 6); // some servers know it in single precision only
    if (priceFormatInfos && !priceFormatInfos->decimalSeparator.isNull())
        text.replace(u'.', priceFormatInfos->decimalSeparator);
    return ConfiguratorBundleUtil::getString(u"nexil.label.percent"_s, {text});
}

QString PriceHelper::format(double amount, const QString &currency,
                            const Ref<DPriceFormatInfos> &formatInfos) {
    // Without a format the bare number is returned, and the currency is left out.
    if (!formatInfos) return toText(amount);
    const DPriceFormatInfos &infos = *formatInfos;
    const QString point = infos.decimalSeparator.isEmpty() ? u","_s : infos.decimalSeparator;
    const int digits = digitsOf(infos);
    const double shown = rounded(amount, formatInfos);

    // The sign is set aside until the end, so that only digits are counted for the groups and the
    // minus stands before a currency on the left.
    QString number = QString::number(std::abs(shown), 'f', digits);
    // The extra 1 is the decimal point: 1234.50 has 7 characters and 2 decimals, which leaves 4
    // whole digits.
    const int wholeDigits = digits ? number.size() - digits - 1 : number.size();
    if (digits) number.replace(wholeDigits, 1, point);
    // With the same sign for both, groups could not be told from decimals, so they are left out
    // unless there are no decimals.
    if (!digits || infos.thousandSeparator != point)
        partThousands(number, wholeDigits, infos.thousandSeparator);

    if (!currency.isEmpty()) {
        const bool isWord = currency.back().isLetter(); // "CHF"
        // Beside Arabic letters the groups of digits would change places.
        const QString sign = currency.isRightToLeft() ? LEFT_TO_RIGHT + currency + LEFT_TO_RIGHT : currency;
        // On the right the currency follows a space. On the left a word gets a space too, while a
        // symbol is placed by the translated pattern.
        number = infos.currencyPosition != CurrencyPosition::LEFT ? number + u' ' + sign
                 : isWord                                         ? sign + u' ' + number
                          : ConfiguratorBundleUtil::getString(u"nexil.label.price"_s, {sign, number});
    }
    // Tests the rounded value: -0.004 with two decimals rounds to zero and is shown without a
    // minus.
    return shown < 0 ? u'-' + number : number;
}

QString PriceHelper::getTaxeExtension(PriceType type, bool plainTaxLabel, bool removePlaceholder,
                                      bool labelsFromBundle) {
    const bool taxed = type == PriceType::HT || type == PriceType::TTC;
    const QString ht = ConfiguratorBundleUtil::getString(u"drovix.price.htLabel"_s);
    const QString ttc = ConfiguratorBundleUtil::getString(u"drovix.price.ttcLabel"_s);
    QString label = u""_s;
    // The bundle's labels count only if both are translated, so that the two price types never mix
    // a bundle text with a server text.
    if (taxed && labelsFromBundle && !ConfiguratorBundleUtil::isDefaultValue(ht) &&
        !ConfiguratorBundleUtil::isDefaultValue(ttc)) {
        label = type == PriceType::HT ? ht : ttc;
    } else if (taxed) {
        if (!priceFormatInfos) return {};
        label = type == PriceType::HT ? priceFormatInfos->htPriceFormat : priceFormatInfos->ttcPriceFormat;
        if (label.isNull()) return {};
    }
    // For a label that stands alone, without a price in it.
    if (removePlaceholder && label.contains(placeholder))
        label.remove(label.indexOf(placeholder), placeholder.size());
    // Overrides whatever label was found, unless the caller asks for the plain one. The null
    // returns above come first, so a missing server label is not replaced.
    if (!plainTaxLabel && novaTaxAvailable)
        label = ConfiguratorBundleUtil::getString(u"configurator.novatax.label"_s);
    while (label.startsWith(u' ')) label.remove(0, 1);
    return label;
}

QString PriceHelper::getCurrentTaxeExtension(bool plainTaxLabel, bool labelsFromBundle) {
    return getTaxeExtension(currentPriceType, plainTaxLabel, true, labelsFromBundle);
}

QString PriceHelper::getDiscountValue(const DPromotion &promotion, const Ref<DVCDPrice> &versionPrice) {
    // A percentage that is not finite falls through; the discount then stays NaN and the text is
    // null.
    if (promotion.promotionType == PromotionType::PERCENTAGE_DISCOUNT &&
        std::isfinite(promotion.percentageDiscount))
        return getPercentage(promotion.percentageDiscount);
    double before = NaN, now = NaN, discount = NaN;
    if (versionPrice) {
        before = getPriceValue(versionPrice->priceWithoutPromotion);
        now = getPriceValue(versionPrice->price);
    }
    if (promotion.promotionType == PromotionType::FIXED_PRICE) discount = before - now;
    if (promotion.promotionType == PromotionType::FIXED_DISCOUNT)
        discount = getPriceValue(promotion.fixedDiscount);
    // Fitted to the two version prices as displayed: without decimals, 100.4 before and 89.5 now
    // show as 100 and 90, so the discount of 10.9 is given as 10, not 11.
    return getFormatedPrice(getPart(discount, before, {now}), true);
}

} // namespace common
