#pragma once

#include "platform/core/Clock.h"

namespace platform {

// What has failed is tried again after a pause. Each next one is twice as long, up to the longest.
class Retry {
public:
    explicit Retry(double pause, double longest = 0) // milliseconds
        : m_first(pause)
        , m_longest(std::max(pause, longest)) {}

    void later(const Callback<> &attempt) { // in place of the one that waits
        const double pause = std::min(std::ldexp(m_first, m_count++), m_longest);
        m_due = Clock::now() + pause;
        m_call = Clock::after(pause, attempt);
    }
    void cancel() { m_call = nullptr; }
    void reset() { *this = Retry(m_first, m_longest); } // the next pause is the first again

    bool isWaiting() const { return m_call && Clock::now() < m_due; }
    int count() const { return m_count; } // since the reset

private:
    double m_first, m_longest, m_due = 0;
    int m_count = 0;
    Clock::CallToken m_call;
};

} // namespace platform
