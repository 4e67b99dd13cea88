/*
 * Tells a time that on Linux includes the device's sleep, and rings an alarm by it. There the
 * alarm is a timer descriptor watched by a socket notifier, so it rings from the event loop;
 * elsewhere setting it does nothing.
 */
#include "platform/core/Sleep.h"

#include <chrono>

#ifdef Q_OS_LINUX
#include <sys/timerfd.h>
#include <unistd.h>
#endif

namespace platform {

#ifdef Q_OS_LINUX

double timeWithSleep() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

SleepAlarm::~SleepAlarm() {
    if (!m_notifier) return;
    m_notifier->setEnabled(false);
    // The notifier doesn't own the descriptor, so it is closed here, after the watching has ended.
    close(static_cast<int>(m_notifier->socket()));
}

// Setting the system's timer anew also takes back that it has rung.
void SleepAlarm::set(int milliseconds) {
    if (!m_notifier) {
        const int timer = milliseconds > 0 ? timerfd_create(CLOCK_BOOTTIME, TFD_CLOEXEC) : -1;
        if (timer < 0) return;
        m_notifier = std::make_unique<QSocketNotifier>(timer, QSocketNotifier::Read);
        QObject::connect(m_notifier.get(), &QSocketNotifier::activated, [this] {
            // The expired timer is never read and would stay readable, ringing again and again.
            // Stopping comes first, so that m_ring may start the alarm anew.
            stop();
            m_ring();
        });
    }
    const itimerspec once{{}, {milliseconds / 1000, milliseconds % 1000 * 1'000'000L}};
    timerfd_settime(static_cast<int>(m_notifier->socket()), 0, &once, nullptr);
}

#else

double timeWithSleep() {
    using namespace std::chrono;
    return duration<double, std::milli>(steady_clock::now().time_since_epoch()).count();
}

SleepAlarm::~SleepAlarm() = default;
void SleepAlarm::set(int) {}

#endif

} // namespace platform
