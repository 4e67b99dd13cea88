/*
 * Reads a held int or double as either kind of number, and keeps equality and hashing in step, so
 * that 5 and 5.0 are one key in a hash.
 */
#include "platform/data/Value.h"

#include <cmath>

namespace platform {

int Value::wholeNumber() const {
    if (const int *whole = std::get_if<int>(&m_held)) return *whole;
    const double value = number();
    // The range comes first because casting a double beyond int is undefined; NaN fails both
    // comparisons. So 7.0 gives 7, while 7.5, 3e9 and NaN give 0.
    const bool fits = value >= std::numeric_limits<int>::min() && value <= std::numeric_limits<int>::max();
    return fits && value == std::trunc(value) ? int(value) : 0;
}

double Value::number() const {
    if (const int *whole = std::get_if<int>(&m_held)) return *whole;
    return held(NaN);
}

bool Value::operator==(const Value &other) const {
    if (m_held.index() == other.m_held.index()) return m_held == other.m_held;
    return is<double>() && other.is<double>() && number() == other.number();
}

size_t qHash(const Value &value, size_t seed) {
    if (value.is<double>()) return ::qHash(value.number(), seed);
    return std::visit(
        [seed]<class T>(const T &held) -> size_t {
            using ::qHash; // beside the one for references
            if constexpr (std::is_same_v<T, std::monostate>)
                return seed;
            else
                return qHash(held, seed);
        },
        value.m_held);
}

} // namespace platform
