/*
 * Turns list prices into one market's prices and adds them up. The sums are made of amounts that
 * went through money one by one, so rounding happens before adding and not after.
 */
#include "demo/server/Pricing.h"

namespace demo {

// Rounds to the market's step: with a factor of 1 and a step of 50, 1030 becomes 1050.
double Pricing::money(double listPrice) const {
    return std::round(listPrice * m_market.priceFactor / m_market.priceStep) * m_market.priceStep;
}

double Pricing::beforeTax(double amount) const {
    return std::round(amount / (1 + m_market.vat / 100) * 100) / 100;
}

double Pricing::withTax(double beforeTax) const { return std::round(beforeTax * (1 + m_market.vat / 100)); }

double Pricing::discount(const Promotion &promotion, double car) const {
    if (promotion.type.isEmpty()) return 0;
    // A percentage is taken of level and motor alone; any other type is an amount in list prices.
    return promotion.type == "PERCENTAGE_DISCOUNT" ? std::round(car * promotion.value / 100)
                                                   : money(promotion.value);
}

Amounts Pricing::baseAmounts(const Model &model, const Item &level, const Item &motor) const {
    Amounts amounts;
    amounts.car = money(level.price) + money(motor.price);
    amounts.discount = discount(model.promotion, amounts.car);
    return amounts;
}

// The lowest saving over all levels that offer the pack, cut to whole percents so that it never
// promises too much: 990 instead of 1200 saves 17.5 and gives 17. What the pack brings must be
// items of the model.
int Pricing::saving(const Model &model, const Item &pack) const {
    int least = 100;
    for (const Item &level : model.items) {
        if (level.kind != Kind::Level || !pack.isOfferedOn(level)) continue;
        const Version version{.model = &model, .level = &level};
        double apart = 0;
        for (const QString &code : pack.brings) apart += price(version, *model.item(code));
        if (apart > 0) least = std::min(least, int(100 * (apart - price(version, pack)) / apart));
    }
    return least;
}

// The discount is set before the extras are added, so they don't raise it.
Amounts Pricing::amounts(const Version &version) const {
    Amounts amounts = baseAmounts(*version.model, *version.level, *version.motor);
    for (const Item &item : version.model->items) {
        if (!item.isExtra() || !version.has(item.code)) continue;
        (item.kind == Kind::Accessory ? amounts.accessories : amounts.options) += price(version, item);
    }
    return amounts;
}

} // namespace demo
