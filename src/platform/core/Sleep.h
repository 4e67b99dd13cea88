#pragma once

#include <functional>
#include <memory>

#include <QSocketNotifier>

namespace platform {

// Qt's time stands still while a Linux or Android device sleeps. The Clock's must not: a night is a night.

// Milliseconds since some fixed moment, the device's sleep included.
double timeWithSleep();

// Rings once after so many of those milliseconds, or on waking if they ran out during a sleep. Where the
// system offers no such thing, it stays silent.
class SleepAlarm {
public:
    explicit SleepAlarm(std::function<void()> ring)
        : m_ring(std::move(ring)) {}
    ~SleepAlarm();
    Q_DISABLE_COPY_MOVE(SleepAlarm)

    void start(int milliseconds) { set(std::max(1, milliseconds)); }
    void stop() { set(0); }

private:
    void set(int milliseconds);

    std::function<void()> m_ring;
    std::unique_ptr<QSocketNotifier> m_notifier;
};

// For a Clock that was taken over: the time passes, and what fell due is only called by the next advance().
void playSleep(double milliseconds);

} // namespace platform
