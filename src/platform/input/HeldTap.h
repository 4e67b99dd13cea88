#pragma once

#include "platform/display/Stage.h"

namespace platform {

// A tap on a button that can't take it yet, as while a picture moves in its place. The last one counts, and
// only if the button can still be hit by then.
class HeldTap {
public:
    void hold(const Ref<DisplayObjectContainer> &target, QPointF stagePoint);
    bool isHeld() const { return bool(m_target.lock()); }
    QPointF stagePoint() const; // where it would fall now
    void repeat();

private:
    Weak<DisplayObjectContainer> m_target;
    QPointF m_point; // the target's
};

} // namespace platform
