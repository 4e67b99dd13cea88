/*
 * Works out the terms of a credit or lease once, in the constructor: wishes are brought within the
 * limits, and the payments follow from them. Members are initialised in the order of their
 * declaration, so maxDeposit must stay before deposit, and months and mileage before finalPayment.
 */
#include "demo/server/Financing.h"

#include <algorithm>
#include <cmath>

namespace demo {

namespace {

double toCents(double amount) { return std::round(amount * 100) / 100; }

// Rounds to the step before it limits: a wish for 30 months in steps of 12 becomes 36.
double within(double wish, double usual, double least, double most, double step) {
    return std::clamp(std::round((std::isnan(wish) ? usual : wish) / step) * step, least, most);
}

// What the car is still worth when the lease ends, as a share of its price.
double residualShare(int months, int mileage) { return 0.80 - 0.08 * months / 12 - 0.04 * mileage / 10000; }

} // namespace

Financing::Financing(Kind kind, double price, double wishedDeposit, double wishedMonths, double wishedMileage)
    : kind(kind)
    , price(price)
    , maxDeposit(std::floor(price * (kind == Lease ? 30 : 50) / 100 / DepositStep) * DepositStep)
    , deposit(within(wishedDeposit, price / 5, 0, maxDeposit, DepositStep))
    , months(int(within(wishedMonths, kind == Lease ? 36 : 48, MinMonths, MaxMonths, MonthStep)))
    , mileage(int(within(wishedMileage, 10000, MinMileage, MaxMileage, MileageStep)))
    , rate(kind == Lease ? 3.6 : 4.8)
    , financed(price - deposit)
    , finalPayment(kind == Lease ? toCents(price * residualShare(months, mileage)) : 0) {
    // The equal payments and the discounted final one are together worth what is financed. At 4.8
    // percent a month costs 0.4, which compounds to 4.91 a year.
    const double monthly = rate / 100 / 12, discount = std::pow(1 + monthly, -months);
    yearlyRate = toCents((std::pow(1 + monthly, 12) - 1) * 100);
    payment = toCents((financed - finalPayment * discount) * monthly / (1 - discount));
    total = toCents(deposit + payment * months + finalPayment);
    cost = toCents(total - price);
}

} // namespace demo
