#include "configurator/air/core/view/TouchSliderController.h"

namespace air {

namespace {
constexpr double NEARLY = 5; // pixels before the full distance
}

TouchSliderController::TouchSliderController(const Ref<ISlidable> &target, double distance,
                                             const QString &orientation)
    : m_target(target)
    , m_distance(distance)
    , m_orientation(orientation) {
    target->addEventListener(TouchEvent::TOUCH_BEGIN, Handler{this, &TouchSliderController::begin});
}

void TouchSliderController::begin(TouchEvent &event) {
    if (m_touch) return;
    m_touch = event.touchPointID;
    m_start = event.stagePoint;
    m_stage = m_target->stage();
    m_stage->addEventListener(TouchEvent::TOUCH_MOVE, Handler{this, &TouchSliderController::move});
    m_stage->addEventListener(TouchEvent::TOUCH_END, Handler{this, &TouchSliderController::end});
    m_status.dispatch(STATUS_TOUCH_BEGIN);
}

void TouchSliderController::move(TouchEvent &event) {
    if (event.touchPointID != m_touch) return;
    const QPointF way = event.stagePoint - m_start;
    const double delta = m_orientation == HORIZENTAL ? way.y() : way.x();
    if (std::abs(delta) <= m_distance) m_target->slideTo(delta);
    if (std::abs(delta) >= m_distance - NEARLY) complete();
    m_status.dispatch(STATUS_TOUCH_MOVE);
}

void TouchSliderController::end(TouchEvent &event) {
    if (event.touchPointID == m_touch) complete();
}

void TouchSliderController::letGo() {
    m_touch.reset();
    const Ref<Stage> stage = std::exchange(m_stage, nullptr);
    if (!stage) return;
    stage->removeEventListener(TouchEvent::TOUCH_MOVE, Handler{this, &TouchSliderController::move});
    stage->removeEventListener(TouchEvent::TOUCH_END, Handler{this, &TouchSliderController::end});
}

void TouchSliderController::complete() {
    letGo();
    m_target->slideComplete();
    m_status.dispatch(STATUS_SLIDE_COMPLETE);
    m_complete.dispatch();
}

void TouchSliderController::dispose() {
    letGo();
    m_target->removeEventListener(TouchEvent::TOUCH_BEGIN, Handler{this, &TouchSliderController::begin});
    IDisposable::dispose();
}

} // namespace air
