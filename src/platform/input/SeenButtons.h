#pragma once

#include <deque>

#include "platform/display/Stage.h"

namespace platform {

// The buttons that showed a moment ago, and where: what a finger that comes down now has aimed at. It looks
// while things may change because of a tap.
class SeenButtons : public virtual Object {
public:
    explicit SeenButtons(const Ref<Stage> &stage)
        : m_stage(stage) {}

    void watch(); // from now on, for a while
    void forget();

    struct Seen {
        Weak<DisplayObjectContainer> button;
        QRectF area; // on the stage
    };
    // What a tap there means although it no longer lies there; none where it means what it hits.
    std::optional<Seen> overtakenAt(QPointF point) const;

private:
    struct Look {
        double time;
        std::vector<Seen> buttons; // lowest first
    };
    void look();
    void lookInto(const Ref<DisplayObjectContainer> &container, std::vector<Seen> &buttons) const;
    const Look *former() const;

    const Ref<Stage> m_stage;
    std::deque<Look> m_looks; // oldest first
    double m_end = 0;
    Clock::CallToken m_next;
};

} // namespace platform
