#pragma once

#include <deque>

#include "platform/display/Stage.h"

namespace platform {

// The buttons that showed a moment ago, and where: what a finger that comes down now has aimed at. It looks
// whenever something has changed, from a tap until the hand itself moves things. And those that showed when a
// row of taps began.
class SeenButtons : public virtual Object {
public:
    explicit SeenButtons(const Ref<Stage> &stage)
        : m_stage(stage) {}

    void watch();
    void forget();
    bool isWatching() const { return !m_looks.empty(); }
    bool hasChangedAt(QPointF point) const; // another button lay there when the finger set out

    // Of taps, with the one that is watched now; it presses this button, or none. Beyond the screen's edge
    // only others of its class belong to the row: the next one moves up in a list that gets shorter, but the
    // page below an open list comes up unasked.
    void beginRow(const Ref<DisplayObjectContainer> &first);
    // When the row began, wherever; but where it lay at this point, no other button lay over it.
    bool showedInRow(const Ref<DisplayObjectContainer> &button, QPointF point) const;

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
    Look m_row;
    Clock::CallToken m_next;
};

} // namespace platform
