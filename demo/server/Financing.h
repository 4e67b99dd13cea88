#pragma once

namespace demo {

// A credit, or a lease with an option to buy. Payments are equal, and fall due at the end of each month.
struct Financing {
    enum Kind { Credit, Lease };
    static constexpr int MinMonths = 24, MaxMonths = 60, MonthStep = 12;
    static constexpr int MinMileage = 5000, MaxMileage = 30000, MileageStep = 2500; // a year
    static constexpr int DepositStep = 100;

    // What is wished for is brought within the company's limits; NaN takes its usual terms.
    Financing(Kind kind, double price, double deposit, double months, double mileage);

    Kind kind;
    double price, maxDeposit, deposit;
    int months, mileage;
    double rate, yearlyRate; // in percent: nominal, and with the interest on interest
    double financed, finalPayment, payment;
    double total, cost; // all that is paid, and what of it lies above the price
};

} // namespace demo
