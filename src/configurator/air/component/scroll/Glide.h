#pragma once

#include "platform/core/Clock.h"
#include "platform/events/Event.h"
#include "platform/input/Taps.h"

namespace air {

// The way that a list goes on when a finger has let it go.
class Glide {
public:
    void begin(const Callback<double> &frame) { m_frames = Clock::everyFrame(frame); }
    void end() {
        if (std::exchange(m_frames, nullptr)) m_endTime = Clock::now();
    }

    // A touch that catches it is no tap, nor is one that has just come too late for that.
    void takeTouch(Event &begin) const {
        if (m_frames || Clock::now() - m_endTime < AIM_TIME) begin.preventDefault();
    }

private:
    Clock::Token m_frames;
    double m_endTime = -1e9;
};

} // namespace air
