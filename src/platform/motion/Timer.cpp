#include "platform/motion/Timer.h"

namespace platform {

void Timer::start() {
    if (m_next || (m_repeatCount > 0 && m_currentCount >= m_repeatCount)) return;
    m_next = Clock::after(m_delay, Handler{this, &Timer::tick});
}

void Timer::stop() { m_next = nullptr; }

void Timer::reset() {
    stop();
    m_currentCount = 0;
}

void Timer::tick() {
    ++m_currentCount;
    m_next = nullptr;
    start(); // before telling: a listener may stop, reset or start it again
    const bool complete = !m_next;
    dispatch<Event>(TIMER);
    if (complete && m_currentCount == m_repeatCount) dispatch<Event>(TIMER_COMPLETE);
}

} // namespace platform
