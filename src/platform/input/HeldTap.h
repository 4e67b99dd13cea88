#pragma once

#include "platform/display/Stage.h"

namespace platform {

// Lies over what a held tap means, and goes when it is asked to.
class IGivesWay : public virtual Object {
public:
    virtual void giveWay() = 0;
};

// A tap on a button that can't take it yet, as while a picture moves in its place or a question covers it. It
// acts as soon as the button can be hit, and a moment after any other that was held. The last one counts.
class HeldTap : public virtual Object {
public:
    void hold(const Ref<DisplayObjectContainer> &target, QPointF stagePoint);
    void drop();
    bool isHeld() const { return bool(m_target.lock()); }
    bool canAct() const;
    void actOnceItCan();

    void dropIfHidden();                               // the visitor has tapped something else
    static bool hasJustActed(const Ref<Stage> &stage); // any: what that starts may still have to show

private:
    QPointF stagePoint() const; // where it would fall now
    bool isShown() const;       // perhaps covered
    void follow();
    void act();

    Weak<DisplayObjectContainer> m_target;
    QPointF m_point; // the target's
    double m_time = 0;
    Clock::Token m_tick;
};

} // namespace platform
