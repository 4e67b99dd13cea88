#pragma once

#include <cstdint>
#include <limits>

#include <QString>

// The system's number rules: every amount is a double, "not set" is NaN, and whole numbers are cut from
// doubles.
namespace platform {

constexpr double NaN = std::numeric_limits<double>::quiet_NaN();

int32_t toInt(double value);   // toward zero, wrapped at 32 bits; 0 for NaN and the infinities
uint32_t toUint(double value); // the same, unsigned
int32_t half(double value);    // toward zero, then shifted right: -5.5 gives -3. How things are centred
double parseNumber(const QString &text);  // a leading decimal, as in "12.5px"; NaN without one
double parseInteger(const QString &text); // leading digits, as in "12px"; NaN without one
QString toText(double value);             // shortest form: 7.5, 1500, "NaN"

} // namespace platform
