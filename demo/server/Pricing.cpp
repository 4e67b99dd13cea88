#include "demo/server/Pricing.h"

namespace demo {

double Pricing::money(double listPrice) const {
    return std::round(listPrice * m_market.priceFactor / m_market.priceStep) * m_market.priceStep;
}

double Pricing::beforeTax(double amount) const {
    return std::round(amount / (1 + m_market.vat / 100) * 100) / 100;
}

// Nobody pays for an option of a pack that his level has anyway.
static double packPrice(const Version &version, const Item &pack) {
    double all = 0, extra = 0;
    for (const QString &code : pack.brings) {
        const Item &option = *version.model->item(code);
        all += option.price;
        if (!version.isStandard(option)) extra += option.price;
    }
    return std::round(pack.price * extra / all / 10) * 10;
}

double Pricing::price(const Version &version, const Item &item) const {
    if (version.isStandard(item) || version.inPack.contains(item.code)) return 0;
    return money(item.kind == Kind::Pack ? packPrice(version, item) : item.price);
}

double Pricing::discount(const Promotion &promotion, double car) const {
    if (promotion.type.isEmpty()) return 0;
    return promotion.type == "PERCENTAGE_DISCOUNT" ? std::round(car * promotion.value / 100)
                                                   : money(promotion.value);
}

Amounts Pricing::baseAmounts(const Model &model, const Item &level, const Item &motor) const {
    Amounts amounts;
    amounts.car = money(level.price) + money(motor.price);
    amounts.discount = discount(model.promotion, amounts.car);
    return amounts;
}

Amounts Pricing::amounts(const Version &version) const {
    Amounts amounts = baseAmounts(*version.model, *version.level, *version.motor);
    for (const Item &item : version.model->items) {
        if (!item.isExtra() || !version.has(item.code)) continue;
        (item.kind == Kind::Accessory ? amounts.accessories : amounts.options) += price(version, item);
    }
    return amounts;
}

} // namespace demo
