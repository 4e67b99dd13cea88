#pragma once

#include "demo/server/Rules.h"

namespace demo {

// The parts of a version's price, with tax.
struct Amounts {
    double car = 0;     // level and motor
    double options = 0; // options, packs and everything visual
    double accessories = 0;
    double discount = 0;
    double withoutDiscount() const { return car + options + accessories; }
    double total() const { return withoutDiscount() - discount; }
};

// Prices as one country sees them.
class Pricing {
public:
    explicit Pricing(const Market &market)
        : m_market(market) {}

    double money(double listPrice) const;
    double beforeTax(double amount) const;
    double withTax(double beforeTax) const; // whole, as in the price list
    // What the item costs on this version: nothing when it is standard there or comes in a pack.
    double price(const Version &version, const Item &item) const { return money(version.price(item)); }
    // How much less a pack costs than its options one by one, in percent: on any level at least that.
    int saving(const Model &model, const Item &pack) const;
    Amounts amounts(const Version &version) const;
    // The same level and motor without anything else: what choosers compare.
    Amounts baseAmounts(const Model &model, const Item &level, const Item &motor) const;

private:
    double discount(const Promotion &promotion, double car) const;

    Market m_market;
};

} // namespace demo
