/*
 * Derives a finger's speed from two samples: the way between them over the time that passed.
 * Registered ahead of a widget's own handler, measure() has updated the speed by the time that
 * handler reads it.
 */
#include "configurator/air/core/view/TouchEventInertiaController.h"

#include "platform/core/Clock.h"

namespace air {

namespace {

constexpr double SHORTEST = 5; // milliseconds between two samples worth comparing
constexpr double REST = 50;    // a finger that stays so long before it lifts does not fling

bool isMeasured(const QString &type) {
    return type == TouchEvent::TOUCH_BEGIN || type == TouchEvent::TOUCH_MOVE || type == TouchEvent::TOUCH_END;
}

} // namespace

void TouchEventInertiaController::addEventListener(const Ref<IDisplayObject> &target, const QString &type,
                                                   const EventHandler &handler, bool capture, int priority) {
    if (isMeasured(type))
        target->addEventListener(type, Handler{this, &TouchEventInertiaController::measure}, capture,
                                 priority);
    target->addEventListener(type, handler, capture, priority);
}

void TouchEventInertiaController::removeEventListener(const Ref<IDisplayObject> &target, const QString &type,
                                                      const EventHandler &handler, bool capture) {
    target->removeEventListener(type, handler, capture);
    target->removeEventListener(type, Handler{this, &TouchEventInertiaController::measure}, capture);
}

void TouchEventInertiaController::measure(TouchEvent &event) {
    if (!m_inertiaEnabled) return;
    const double now = Clock::now(), passed = now - m_time;
    // From x 100 to 80 in 10 ms gives 2, so inertiaX() is 2000. A sample that comes too soon
    // leaves point and time alone, and the next one spans both. A release within 50 ms keeps the
    // last move's speed; a later one divides by the whole rest, which brings it near zero.
    if (event.type() == TouchEvent::TOUCH_BEGIN)
        m_speed = {};
    else if (passed <= (event.type() == TouchEvent::TOUCH_END ? REST : SHORTEST))
        return;
    else
        m_speed = (m_point - event.stagePoint) / passed;
    m_point = event.stagePoint;
    m_time = now;
}

} // namespace air
