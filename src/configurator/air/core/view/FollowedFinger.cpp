/*
 * Hears moves and releases all over the stage and passes on those of one touch, told apart by its
 * id. The stage it holds also says that a finger is down, so letGo() clears it and a second call
 * does nothing.
 */
#include "configurator/air/core/view/FollowedFinger.h"

namespace air {

void FollowedFinger::follow(const Ref<Stage> &stage, const TouchEvent &begin, const Listener &moved,
                            const Listener &lifted, const Ref<TouchEventInertiaController> &speed) {
    letGo();
    m_stage = stage;
    m_id = begin.touchPointID;
    m_moved = moved;
    m_lifted = lifted;
    m_speed = speed;
    for (const QString &type : {TouchEvent::TOUCH_MOVE, TouchEvent::TOUCH_END})
        stage->addEventListener(type, Handler{this, &FollowedFinger::heard});
}

void FollowedFinger::heard(TouchEvent &event) {
    if (event.touchPointID != m_id) return;
    if (m_speed) m_speed->measure(event);
    if (event.type() == TouchEvent::TOUCH_MOVE) return m_moved(event);
    letGo();
    m_lifted(event);
}

void FollowedFinger::letGo() {
    if (!m_stage) return;
    // Asked before anything is cleared, since hasLock() reads both m_stage and m_lock. Without it
    // the focus would stay with a gesture that is over.
    const bool hadLock = hasLock();
    const Ref<Stage> stage = std::exchange(m_stage, nullptr);
    m_lock = {};
    for (const QString &type : {TouchEvent::TOUCH_MOVE, TouchEvent::TOUCH_END})
        stage->removeEventListener(type, Handler{this, &FollowedFinger::heard});
    if (hadLock) stage->setFocus(nullptr);
}

bool FollowedFinger::takeLock(const Ref<IDisplayObject> &gesture) {
    m_lock = gesture;
    if (!m_stage->focus()) m_stage->setFocus(gesture);
    return hasLock();
}

} // namespace air
