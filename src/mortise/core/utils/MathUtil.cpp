/*
 * Number helpers for random values, clock texts, extremes, bit sums and wrapping. Clock texts are
 * put together from twoDigitNumber(), random values from interpolate().
 */
#include "mortise/core/utils/MathUtil.h"

#include <QRandomGenerator>

#include "mortise/core/utils/StringUtil.h"

namespace mortise {

int MathUtil::randomInRange(double min, double max) {
    return toInt(interpolate(QRandomGenerator::global()->generateDouble(), min, max));
}

QString MathUtil::secondsToTime(double seconds) {
    // Minutes are not folded into hours: 3725 seconds are 62 minutes and 5 seconds, "62:05".
    const double minutes = std::floor(seconds / 60);
    return twoDigitNumber(minutes) + u':' + twoDigitNumber(std::floor(seconds - minutes * 60));
}

// Pads but never cuts: 5 gives "05", 125 stays "125".
QString MathUtil::twoDigitNumber(double number) { return toText(number).rightJustified(2, u'0'); }

double MathUtil::getGreatest(std::initializer_list<double> values) {
    double greatest = 0;
    for (const double value : values)
        if (value > greatest) greatest = value;
    return greatest;
}

double MathUtil::getSmallest(std::initializer_list<double> values) {
    // An empty list gives infinity.
    double smallest = std::numeric_limits<double>::infinity();
    for (const double value : values)
        if (value < smallest) smallest = value;
    return smallest;
}

double MathUtil::string2dec(const QString &exponents) {
    // Alone, "0" means no bits at all; as an exponent it would give 1, as it does in "0,1", which
    // makes 3.
    if (exponents == u"0") return 0;
    double sum = 0;
    for (const QString &exponent : exponents.split(u',')) sum += std::pow(2, exponent.toDouble());
    return sum;
}

bool MathUtil::isDecExist(double a, double b) { return a == 0 || b == 0 || (toInt(a) & toInt(b)) != 0; }

// fmod keeps the sign of the value, hence the second round: -30 becomes 330, and 370 becomes 10.
double MathUtil::modulo(double value, double m) { return std::fmod(std::fmod(value, m) + m, m); }

} // namespace mortise
