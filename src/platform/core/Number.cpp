/*
 * Cuts doubles down to 32-bit whole numbers, and turns text into doubles and back.
 */
#include "platform/core/Number.h"

#include <cmath>

#include <QLocale>
#include <QRegularExpression>

namespace platform {

uint32_t toUint(double value) {
    if (!std::isfinite(value)) return 0;
    const double wrapped = std::fmod(std::trunc(value), 4294967296.0);
    // fmod keeps the sign, so -1 arrives here as -1. The step through int64_t lets it wrap to
    // 4294967295; casting a negative double straight to unsigned is undefined.
    return static_cast<uint32_t>(static_cast<int64_t>(wrapped));
}

int32_t toInt(double value) { return static_cast<int32_t>(toUint(value)); }

int32_t half(double value) { return toInt(value) >> 1; }

static double parseLeading(const QString &text, const QRegularExpression &pattern) {
    const auto match = pattern.match(text);
    return match.hasMatch() ? match.captured(1).toDouble() : NaN;
}

double parseNumber(const QString &text) {
    // An exponent counts only when it has digits: "3e2" gives 300, "3em" gives 3.
    static const QRegularExpression decimal(uR"(^\s*([+-]?(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?))"_s);
    return parseLeading(text, decimal);
}

double parseInteger(const QString &text) {
    static const QRegularExpression digits(uR"(^\s*([+-]?\d+))"_s);
    return parseLeading(text, digits);
}

QString toText(double value) {
    if (std::isnan(value)) return u"NaN"_s;
    if (std::isinf(value)) return value > 0 ? u"Infinity"_s : u"-Infinity"_s;
    // Negative zero equals 0 as well, so it loses its sign here.
    if (value == 0) return u"0"_s;
    const double size = std::abs(value);
    const char form = size >= 1e21 || size < 1e-6 ? 'g' : 'f';
    return QString::number(value, form, QLocale::FloatingPointShortest);
}

} // namespace platform
