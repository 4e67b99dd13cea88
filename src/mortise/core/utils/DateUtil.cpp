/*
 * Reads the clock for a timestamp and a date text, and orders dates; equal ones compare as 0.
 */
#include "mortise/core/utils/DateUtil.h"

#include "platform/core/Number.h"

namespace mortise {

int DateUtil::generateTimestamp() { return toInt(static_cast<double>(QDateTime::currentMSecsSinceEpoch())); }

int DateUtil::compareDates(const QDateTime &a, const QDateTime &b) { return a > b ? -1 : a < b ? 1 : 0; }

QString DateUtil::getSimpleFormatedDate() { return QDate::currentDate().toString(u"dd/MM/yyyy"_s); }

} // namespace mortise
