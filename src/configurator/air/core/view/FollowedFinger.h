#pragma once

#include "configurator/air/core/view/TouchEventInertiaController.h"
#include "platform/display/Stage.h"

namespace air {

// The one finger that a widget follows, all over the stage, until the widget lets it go.
class FollowedFinger : public virtual Object {
public:
    using Listener = Callback<TouchEvent &>;

    // The controller, if there is one, has measured the finger's speed before a listener is called.
    void follow(const Ref<Stage> &stage, const TouchEvent &begin, const Listener &moved,
                const Listener &lifted, const Ref<TouchEventInertiaController> &speed = {});
    void letGo(); // also of the lock

    bool isDown() const { return static_cast<bool>(m_stage); }
    const Ref<Stage> &stage() const { return m_stage; }

    // The stage's focus is the lock between gestures: the first to pass its threshold has the finger.
    bool takeLock(const Ref<IDisplayObject> &gesture);
    bool hasLock() const { return m_lock.lock() && m_stage->focus() == m_lock.lock(); }

private:
    void heard(TouchEvent &event);

    Ref<Stage> m_stage;
    int m_id = 0;
    Listener m_moved, m_lifted;
    Ref<TouchEventInertiaController> m_speed;
    Weak<IDisplayObject> m_lock;
};

} // namespace air
