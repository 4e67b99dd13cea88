#pragma once

#include "platform/core/Clock.h"
#include "platform/events/Event.h"

namespace air {

// The way that a list goes on when a finger has let it go.
class Glide {
public:
    void begin(const Callback<double> &frame) { m_frames = Clock::everyFrame(frame); }
    void end() { m_frames = nullptr; }

    void takeTouch(Event &begin) const { // one that catches it is no tap
        if (m_frames) begin.preventDefault();
    }

private:
    Clock::Token m_frames;
};

} // namespace air
