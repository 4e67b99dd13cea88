/*
 * Lets a position follow the pointer smoothly. startDrag() notes where the grab began,
 * updateDrag() sets the target from the pointer and moves the position a share of the way there,
 * and stopDrag() keeps the target as the base of the next grab. The position advances only when
 * updateDrag() is called, also after the release.
 */
#include "configurator/air/core/view/DragViewController.h"

#include "platform/motion/Tween.h"

namespace air {

DragViewController::DragViewController(const Ref<IDisplayObject> &view, double velocity,
                                       double sensibilityRatio)
    : m_view(view.get())
    , m_velocity(velocity)
    , m_sensibilityRatio(sensibilityRatio) {}

void DragViewController::init(double x, double y) {
    m_endX = m_posX = m_dragX = x;
    m_endY = m_posY = m_dragY = y;
}

QPointF DragViewController::pointer() const {
    const auto view = m_view.lock();
    return QPointF(view->mouseX(), view->mouseY()) * m_sensibilityRatio;
}

void DragViewController::startDrag() {
    m_isDrag = true;
    // The target runs against the pointer: with an end of 100, a grab at 30 stores 130, and moving
    // to 20 gives 110.
    m_startX = pointer().x() + m_endX;
    m_startY = pointer().y() + m_endY;
}

void DragViewController::updateDrag() {
    if (m_isDrag) {
        // A bound that is not a number is none.
        m_dragX = std::fmin(std::fmax(m_startX - pointer().x(), minX), maxX);
        m_dragY = std::fmin(std::fmax(m_startY - pointer().y(), minY), maxY);
    }
    // Both axes must be within 1 to snap; easing alone would only come ever closer. At a velocity
    // of 0.2 a distance of 100 shrinks to 80, then 64.
    const bool arrived = std::abs(m_posX - m_dragX) < 1 && std::abs(m_posY - m_dragY) < 1;
    m_posX = arrived ? m_dragX : m_posX + (m_dragX - m_posX) * m_velocity;
    m_posY = arrived ? m_dragY : m_posY + (m_dragY - m_posY) * m_velocity;
}

void DragViewController::stopDrag() {
    if (!std::exchange(m_isDrag, false)) return;
    m_endX = m_dragX;
    m_endY = m_dragY;
}

void DragViewController::goTo(double x, double yOffset, double seconds, const Callback<> &complete) {
    // A drag still running would overwrite the animated target in updateDrag().
    stopDrag();
    Tween::killAll(this);
    // When one goTo() interrupts another, the velocity is already 1, so the value saved first is
    // kept.
    if (!m_savedVelocity) m_savedVelocity = m_velocity;
    m_velocity = 1; // the position is the animated one
    tween(this, seconds)
        .property(&DragViewController::dragX, &DragViewController::setDragX, x)
        .property(&DragViewController::dragY, &DragViewController::setDragY, m_dragY + yOffset)
        .onComplete(Handler{this, [this, complete] { arrived(complete); }});
}

void DragViewController::arrived(const Callback<> &complete) {
    initPositionX(m_dragX);
    initPositionY(m_dragY);
    // Emptying the saved value lets the next goTo() save the velocity afresh.
    m_velocity = *std::exchange(m_savedVelocity, std::nullopt);
    complete();
}

void DragViewController::dispose() {
    Tween::killAll(this);
    IDisposable::dispose();
}

} // namespace air
