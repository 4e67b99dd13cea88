#pragma once

#include <QDateTime>

namespace mortise {

class DateUtil {
public:
    static QDateTime clone(const QDateTime &date) { return date; }
    static bool equals(const QDateTime &a, const QDateTime &b) { return b.isValid() && a == b; }
    static int generateTimestamp(); // milliseconds since 1970, wrapped at 32 bits
    static int compareDates(const QDateTime &a, const QDateTime &b); // as a sort order, the latest first
    static QString getSimpleFormatedDate();                          // today, as "DD/MM/YYYY"

    static double millisecondsToDay(double milliseconds) { return milliseconds / 86400000; }
    static double dayToMilliseconds(double days) { return days * 86400000; }
    static double millisecondsToHours(double milliseconds) { return milliseconds / 3600000; }
    static double hoursToMilliseconds(double hours) { return hours * 3600000; }
};

} // namespace mortise
