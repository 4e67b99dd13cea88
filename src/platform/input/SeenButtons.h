#pragma once

#include <deque>

#include "platform/display/Stage.h"

namespace platform {

// The buttons that showed a moment ago, and where: what a finger that comes down now has aimed at. It looks
// whenever something has changed, from a tap until the hand itself moves things.
class SeenButtons : public virtual Object {
public:
    explicit SeenButtons(const Ref<Stage> &stage)
        : m_stage(stage) {}

    void watch();
    void forget();
    bool hasChangedAt(QPointF point) const; // another button lay there when the finger set out

private:
    struct Seen {
        Weak<DisplayObjectContainer> button;
        QRectF area; // on the stage
    };
    struct Look {
        Weak<DisplayObjectContainer> buttonAt(QPointF point) const;
        double time;
        std::vector<Seen> buttons; // lowest first
    };
    void changed();
    void look();
    void lookInto(const Ref<DisplayObjectContainer> &container, std::vector<Seen> &buttons) const;

    const Ref<Stage> m_stage;
    std::deque<Look> m_looks; // oldest first; the first one is older than the others need
    Clock::CallToken m_next;
};

} // namespace platform
