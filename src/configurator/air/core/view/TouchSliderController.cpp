/*
 * Turns one finger's way from where it touched the view into slideTo() calls and a completion.
 * begin() hands the finger to m_finger, which calls move() until the slide completes, by distance
 * or by release.
 */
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
    if (m_finger->isDown()) return;
    m_start = event.stagePoint;
    m_finger->follow(m_target->stage(), event, Handler{this, &TouchSliderController::move},
                     Handler{this, &TouchSliderController::complete});
    m_status.dispatch(STATUS_TOUCH_BEGIN);
}

void TouchSliderController::move(TouchEvent &event) {
    const QPointF way = event.stagePoint - m_start;
    const double delta = m_orientation == HORIZENTAL ? way.y() : way.x();
    // With a distance of 40, a move to 36 slides there and completes, as 35 is enough. A jump to
    // 60 skips slideTo() but still completes.
    if (std::abs(delta) <= m_distance) m_target->slideTo(delta);
    if (std::abs(delta) >= m_distance - NEARLY) complete();
    m_status.dispatch(STATUS_TOUCH_MOVE);
}

void TouchSliderController::complete() {
    // First, so that later moves and the release of this finger can't complete the slide a second
    // time.
    m_finger->letGo();
    m_target->slideComplete();
    m_status.dispatch(STATUS_SLIDE_COMPLETE);
    m_complete.dispatch();
}

void TouchSliderController::dispose() {
    m_finger->letGo();
    m_target->removeEventListener(TouchEvent::TOUCH_BEGIN, Handler{this, &TouchSliderController::begin});
    IDisposable::dispose();
}

} // namespace air
