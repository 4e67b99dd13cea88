/*
 * Tells the time and runs callbacks, once after a delay or at every frame. One ticker holds both
 * kinds weakly: the token handed to the caller is what keeps a callback alive, and dropping it
 * cancels the callback. Normally two Qt timers drive it, one for frames and one set for the
 * earliest call due. After takeOver() both stop, and time moves only through advance() and
 * sleep(). There is no way back from that.
 */
#include "platform/core/Clock.h"

#include <chrono>
#include <ctime>

#include <QTimer>

namespace platform {

class Clock::Tick {
public:
    Callback<double> frame;
};

class Clock::Call {
public:
    double due;
    Callback<> callback;
};

namespace {

// Milliseconds since some fixed moment. Qt's time stands still while a Linux or Android device sleeps; this
// does not: a night is a night.
double timeWithSleep() {
#ifdef Q_OS_LINUX
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
#else
    using namespace std::chrono;
    return duration<double, std::milli>(steady_clock::now().time_since_epoch()).count();
#endif
}

// Milliseconds. Qt's timers sleep with the device, so what fell due meanwhile may come so much late.
constexpr double LONGEST_WAIT = 60'000;

qint64 wakeUpCount = 0;

class Ticker {
public:
    static Ticker &instance() {
        static Ticker *ticker =
            new Ticker; // never destroyed: objects may ask for the time until the very end
        return *ticker;
    }

    // Real time counts from the ticker's creation, manual time from whatever takeOver() found.
    double now() const { return m_manual ? m_time : timeWithSleep() - m_start; }

    void add(const Clock::Token &tick) {
        m_ticks.push_back(tick);
        if (!m_manual && !m_frames.isActive()) m_frames.start();
    }

    void add(const Clock::CallToken &call) {
        // Finds the first call due strictly later, so calls due at the same moment run in the
        // order in which they were added. Expired entries are passed over.
        const auto later = std::find_if(m_calls.begin(), m_calls.end(), [&](const auto &weak) {
            const auto other = weak.lock();
            return other && other->due > call->due;
        });
        m_calls.insert(later, call);
        // The new call may be the earliest, so the timer is set anew.
        wake();
    }

    void takeOver() {
        // Read before m_manual is set, as now() would return the old m_time afterwards.
        m_time = now();
        m_manual = true;
        m_frames.stop();
        wake();
    }

    // Moves manual time without running anything; what fell due meanwhile runs at the next
    // advance().
    void sleep(double milliseconds) { m_time += milliseconds; }

    // Goes frame by frame, running the calls due within a frame before the frame itself. An
    // advance of 2.5 frames gives three: two whole ones and a last one of half the length. Needs
    // takeOver() first, since m_time is not the running time before it.
    void advance(double milliseconds) {
        const double end = m_time + milliseconds;
        while (m_time < end) {
            // What rounding leaves over is no frame of its own.
            const double frameEnd = end - m_time < Clock::FRAME + 1e-6 ? end : m_time + Clock::FRAME;
            runDue(frameEnd);
            m_time = frameEnd;
            frame();
        }
    }

private:
    Ticker() {
        m_frames.setTimerType(Qt::PreciseTimer);
        m_frames.setInterval(static_cast<int>(Clock::FRAME));
        QObject::connect(&m_frames, &QTimer::timeout, [this] { frame(); });
        m_wake.setTimerType(Qt::PreciseTimer);
        m_wake.setSingleShot(true);
        QObject::connect(&m_wake, &QTimer::timeout, [this] {
            runDue(now());
            wake();
        });
    }

    void frame() {
        std::erase_if(m_ticks, [](const auto &tick) { return tick.expired(); });
        // With nobody listening the timer stops; add() starts it again.
        if (m_ticks.empty()) return m_frames.stop();
        ++wakeUpCount;
        // A callback may add a tick and so change m_ticks, hence the copy; the new tick waits for
        // the next frame. Each entry is locked only at its turn, so one dropped by an earlier
        // callback is skipped.
        const auto ticks = m_ticks;
        for (const auto &weak : ticks)
            if (const auto tick = weak.lock()) tick->frame(now());
    }

    void runDue(double until) {
        while (!m_calls.empty()) {
            const auto call = m_calls.front().lock();
            if (call && call->due > until) return;
            // Removed before it runs, because its callback may add calls to the same list. The
            // local `call` keeps it alive until it returns, even when its token is dropped
            // meanwhile.
            m_calls.erase(m_calls.begin());
            if (!call) continue;
            // The callback sees the moment at which it was due. After a sleep() that moment may
            // lie in the past, and max() keeps time from running backwards.
            if (m_manual) m_time = std::max(m_time, call->due);
            ++wakeUpCount;
            call->callback();
        }
    }

    void wake() {
        // Clears out the expired entries first, so that the front one can be locked without a
        // check below.
        std::erase_if(m_calls, [](const auto &call) { return call.expired(); });
        if (m_manual || m_calls.empty()) return m_wake.stop();
        const double left = m_calls.front().lock()->due - now();
        // Rounded up, so as not to wake before the call is due: 0.4 ms left waits 1 ms, and an
        // overdue call waits 0. A call due in 150 s is reached by waits of about 60, 60 and 30 s,
        // the first two finding nothing to run.
        m_wake.start(static_cast<int>(std::clamp(std::ceil(left), 0.0, LONGEST_WAIT)));
    }

    std::vector<std::weak_ptr<Clock::Tick>> m_ticks;
    std::vector<std::weak_ptr<Clock::Call>> m_calls; // by time due
    const double m_start = timeWithSleep();
    QTimer m_frames, m_wake;
    double m_time = 0;
    bool m_manual = false;
};

} // namespace

double Clock::now() { return Ticker::instance().now(); }

// The caller must keep the token: without it the tick is gone before its first frame.
Clock::Token Clock::everyFrame(const Callback<double> &frame) {
    const auto tick = std::make_shared<Tick>(Tick{frame});
    Ticker::instance().add(tick);
    return tick;
}

Clock::CallToken Clock::after(double milliseconds, const Callback<> &callback) {
    // A negative delay counts as 0. Even then the callback does not run inside this call, but from
    // the timer or the next advance().
    const auto call = std::make_shared<Call>(Call{now() + std::max(0.0, milliseconds), callback});
    Ticker::instance().add(call);
    return call;
}

void Clock::takeOver() { Ticker::instance().takeOver(); }
void Clock::advance(double milliseconds) { Ticker::instance().advance(milliseconds); }
void Clock::sleep(double milliseconds) { Ticker::instance().sleep(milliseconds); }
// Grows by one for each frame that has listeners, however many they are, and by one for each
// delayed call that is run.
qint64 Clock::wakeUps() { return wakeUpCount; }

} // namespace platform
