#pragma once

#include "platform/core/Clock.h"
#include "platform/events/EventDispatcher.h"

namespace platform {

// Ticks every so many milliseconds, as often as told (0: for ever).
class Timer : public EventDispatcher {
public:
    static inline const QString TIMER = u"timer"_s;
    static inline const QString TIMER_COMPLETE = u"timerComplete"_s;

    explicit Timer(double delay, int repeatCount = 0)
        : m_delay(delay)
        , m_repeatCount(repeatCount) {}

    void start();
    void stop();  // keeps the count
    void reset(); // stops, and counts from 0
    bool isRunning() const { return m_next != nullptr; }
    int currentCount() const { return m_currentCount; }
    double delay() const { return m_delay; }

private:
    void tick();

    double m_delay;
    int m_repeatCount, m_currentCount = 0;
    Clock::CallToken m_next;
};

} // namespace platform
