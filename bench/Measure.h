#pragma once

#include <ctime>

#include <QFile>
#include <QRegularExpression>

namespace bench {

// Processor time, which a busy machine hardly stretches.
inline double milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

inline double threadMilliseconds() { return milliseconds(CLOCK_THREAD_CPUTIME_ID); }

// "VmRSS" is the memory that a process has now, "VmHWM" the most that it ever had.
inline double megabytes(const QString &field, const QString &process = u"self"_s) {
    QFile status(u"/proc/%1/status"_s.arg(process));
    status.open(QIODevice::ReadOnly);
    return QRegularExpression(field + ":\\s*(\\d+)").match(status.readAll()).captured(1).toDouble() / 1024;
}

} // namespace bench
