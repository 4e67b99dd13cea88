/*
 * Moves a strip of content sideways behind a clipping window, by finger, wheel, tween or direct
 * call. They share one position, m_offset, which runs from 0 at the start to -reach() at the far
 * end. A touch notes where it began, its moves are reckoned from there, and its release hands the
 * remaining speed to a frame-by-frame glide. Finger and wheel stop a running tween or glide before
 * they take over.
 */
#include "configurator/air/component/scroll/AirScrollX.h"

namespace air {

namespace {
constexpr double WHEEL_LINE = 32; // pixels
} // namespace

AirScrollX::AirScrollX()
    : ContentSprite(make<MortiseSprite>()) {
    setScrollRect(QRectF(0, 0, 10, 0));
    m_touches->addEventListener(m_inner, TouchEvent::TOUCH_BEGIN, Handler{this, &AirScrollX::touchBegun});
    addEventListener(MouseEvent::MOUSE_WHEEL, Handler{this, &AirScrollX::wheelTurned});
}

void AirScrollX::updateMask(double width, double height) {
    setScrollRect(QRectF(0, 0, width, height));
    layout();
}

void AirScrollX::moveTo(double offset) {
    m_offset = offset;
    layout();
}

void AirScrollX::setScrollValue(double value) {
    // Until both widths are known there is no far end, and the value is taken as it is.
    const bool hasEnd = width() > 0 && scrollRect()->width() > 0;
    moveTo(-(hasEnd ? std::min(value, reach()) : value));
}

void AirScrollX::scrollTo(double value, double seconds, const Callback<> &onComplete) {
    Tween::killAll(this);
    if (seconds == 0) return setScrollValue(value);
    tween(this, seconds)
        .property(&AirScrollX::scrollValue, &AirScrollX::setScrollValue, value)
        .ease(ease::quintOut)
        .onComplete(onComplete);
}

void AirScrollX::stopScroll() {
    Tween::killAll(this);
    m_glide.end();
}

void AirScrollX::touchBegun(TouchEvent &event) {
    const double y = globalToLocal(event.stagePoint).y();
    if (m_finger->isDown() || reach() < 0 || y <= 0 || y >= height()) return;
    event.stopPropagation();
    // Has to come before stopScroll(), which ends the very glide that takeTouch() looks for.
    m_glide.takeTouch(event);
    stopScroll();
    m_beginOffset = m_offset;
    m_beginX = event.stagePoint.x();
    m_finger->follow(stage(), event, Handler{this, &AirScrollX::touchMoved},
                     Handler{this, &AirScrollX::touchEnded}, m_touches);
}

void AirScrollX::touchMoved(TouchEvent &event) {
    const double way = event.stagePoint.x() - m_beginX;
    if (std::abs(way) > tapReach()) m_inner->setMouseChildren(false);
    const double wanted = m_beginOffset + way;
    const double within = std::min(0.0, std::max(wanted, -reach()));
    // With a start at offset 0, a pull of 60 to the right is held at 0 and gives 0 + 60 * 100 /
    // 1000 = 6.
    moveTo(within == wanted || !resistsPastAnEnd ? wanted : within + way * AMPLITUDE_AFTER_LIMIT / 1000);
}

void AirScrollX::touchEnded(TouchEvent &event) {
    m_speed = isPastAnEnd() ? 0 : toInt(m_touches->inertiaX() / Stage::frameRate());
    if (m_speed != 0 || isPastAnEnd()) m_glide.begin(Handler{this, &AirScrollX::glide});
    // Not at once: the release that ends a drag is no tap on what lies under the finger.
    m_opening = Clock::after(0, Handler{this, [this] { m_inner->setMouseChildren(true); }});
    if (std::abs(event.stagePoint.x() - m_beginX) > tapReach()) m_scrolled.dispatch();
}

void AirScrollX::glide() {
    if (m_speed != 0) {
        moveTo(m_offset - m_speed);
        // 1.0 keeps the division fractional: in whole numbers 10 / 50 is 0, and the glide would
        // never slow down. A speed of 100 becomes 98, or 50 past an end.
        m_speed = toInt(m_speed - 1.0 * m_speed / (isPastAnEnd() ? FORCE_ELASTIC : FORCE_INERTIA));
        return;
    }
    const double goal = std::min(0.0, std::max(m_offset, -reach()));
    // Springs back a quarter of the way each frame, from 40 to 30 to 22.5, until less than half a
    // pixel is left.
    if (std::abs(goal - m_offset) >= 0.5) return moveTo(m_offset + (goal - m_offset) / (2 * FORCE_ELASTIC));
    moveTo(goal);
    m_glide.end();
}

void AirScrollX::wheelTurned(MouseEvent &event) {
    if (reach() <= 0 || m_finger->isDown()) return;
    event.stopPropagation();
    stopScroll();
    // The start has to be guarded here, since setScrollValue() only stops at the far end.
    setScrollValue(std::max(0.0, scrollValue() - event.delta * WHEEL_LINE));
}

void AirScrollX::dispose() {
    m_finger->letGo();
    stopScroll();
    m_scrolled.removeAll();
    ContentSprite::dispose();
}

} // namespace air
