/*
 * Holds the scroll position and changes it by finger, glide, wheel or call, with a thumb that
 * shows where the view stands. The changes pass through setCurrentScrollY(), which limits the
 * position to 0 up to m_reach, places the thumb and moves the content. fit() works out m_reach
 * anew when the content's size changes and decides whether the content gets an input handler. A
 * touch becomes a scroll in touchMoved() once it passes a threshold; it ends in touchEnded() or
 * after a glide, both by endScroll().
 */
#include "configurator/air/component/scroll/AirConfiguratorTouchScrollBar.h"

#include "platform/display/DisplayEvents.h"

namespace air {

namespace {
constexpr double SLOWEST = 0.5;     // pixels a frame; a slower glide ends
constexpr double WHEEL_LINE = 32;   // pixels
constexpr double WHEEL_TIME = 0.35; // seconds until it has followed the wheel
} // namespace

void AirConfiguratorTouchScrollBar::init(const Ref<IAirScrollable> &content, double visibleHeight) {
    m_content = content;
    m_visibleHeight = visibleHeight;
    m_reach = content->totalHeight() - visibleHeight;
    content->touchController().setInertiaEnabled(m_properties.INERTIA_ENABLED);
    // Hidden in both ways, since autoAlpha() later changes visibility together with alpha.
    m_thumb->setVisible(false);
    m_thumb->setAlpha(0);
    addChild(m_thumb);
    setMouseEnabled(false);
    setMouseChildren(false);
    content->viewUpdateSignal().add(Handler{this, &AirConfiguratorTouchScrollBar::fit});
    addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &AirConfiguratorTouchScrollBar::fit});
}

void AirConfiguratorTouchScrollBar::setScrollableHeight(double height) {
    m_visibleHeight = height;
    m_content->update(); // which fits this too
}

void AirConfiguratorTouchScrollBar::setXPos(double x) {
    m_xPos = x;
    place();
}

void AirConfiguratorTouchScrollBar::place() {
    const auto holder = parent(), contentHolder = m_content->parent();
    // Either may lack a parent while the view is being put together; fit() places the bar again
    // once it is on the stage.
    if (!holder || !contentHolder) return;
    const double x = m_xPos != 0 ? m_xPos : m_content->x() + m_content->totalWidth();
    const QPointF place = holder->globalToLocal(contentHolder->localToGlobal({x, m_content->y()}));
    setX(place.x());
    setY(place.y());
}

// The content has another size, or another place.
void AirConfiguratorTouchScrollBar::fit() {
    if (!m_content->stage()) return;
    const double total = m_content->totalHeight();
    m_reach = total - m_visibleHeight;
    place();
    // Empty content counts as long, so it gets the input handler too.
    const bool isLong = m_reach > 0 || total == 0;
    if (isLong)
        m_content->init(m_visibleHeight, Handler{this, &AirConfiguratorTouchScrollBar::inputBegun});
    else
        m_content->init(total);
    // If content of 1000 in a view of 400 shrinks to 600, the reach falls from 600 to 200, and a
    // position of 500 is pulled back to 200.
    if (!isLong || m_position > m_reach) setCurrentScrollY(m_position);
    drawThumb();
}

void AirConfiguratorTouchScrollBar::drawThumb() {
    const double total = m_content->totalHeight();
    // A view of 400 on content of 1600 gives a share of 0.25 and a thumb of 100, unless
    // THUMB_MIN_RATIO asks for more. Empty content is set apart, as it would divide by zero.
    const double share = total == 0 ? 1 : std::min(1.0, m_visibleHeight / total);
    const double height = std::round(m_visibleHeight * std::max(m_properties.THUMB_MIN_RATIO, share));
    Graphics &graphics = m_thumb->graphics();
    graphics.clear();
    graphics.beginFill(m_properties.THUMB_COLOR);
    graphics.drawRoundRect(0, 0, m_properties.THUMB_WIDTH, height, m_properties.THUMB_ROUNDED_VALUE);
    placeThumb();
}

void AirConfiguratorTouchScrollBar::placeThumb() {
    // A thumb of 100 in a view of 400 has a way of 300; position 600 of a reach of 1200 puts it at
    // 150.
    const double way = m_visibleHeight - m_thumb->height();
    m_thumb->setY(m_reach > 0 ? std::clamp(m_position / m_reach, 0.0, 1.0) * way : 0);
}

void AirConfiguratorTouchScrollBar::showThumb() {
    tween(m_thumb, m_properties.THUMB_FADE_TIME).autoAlpha(1).ease(ease::expoOut);
}

void AirConfiguratorTouchScrollBar::announce() {
    if (m_reach >= 1) showThumb();
}

void AirConfiguratorTouchScrollBar::hideThumb() {
    if (m_thumb->isVisible())
        tween(m_thumb, m_properties.THUMB_FADE_TIME)
            .autoAlpha(0)
            .delay(m_properties.THUMB_HIDE_DELAY)
            .ease(ease::expoOut);
}

double AirConfiguratorTouchScrollBar::within(double y) const {
    // Short content has a negative reach; max() keeps the upper limit from falling below the lower
    // one, which std::clamp() does not allow.
    return std::clamp(y, 0.0, std::max(0.0, m_reach));
}

void AirConfiguratorTouchScrollBar::setCurrentScrollY(double y) {
    // A NaN would pass through the clamp and stay in m_position.
    if (std::isnan(y)) return;
    const double position = within(y);
    const bool isAtEnd = position != y;
    m_position = position;
    placeThumb();
    m_content->moveScroll(position);
    // What moves by itself ends there; a finger may still turn back.
    if (!isAtEnd || m_finger->isDown()) return;
    m_motion.kill();
    endScroll();
}

void AirConfiguratorTouchScrollBar::scrollTo(double y, double seconds) {
    if (y == m_position) return;
    if (seconds == 0) return setCurrentScrollY(y);
    m_target = within(y);
    m_motion = tween(this, seconds)
                   .property(&AirConfiguratorTouchScrollBar::currentScrollY,
                             &AirConfiguratorTouchScrollBar::setCurrentScrollY, m_target)
                   .ease(ease::expoOut)
                   .onComplete(Handler{this, &AirConfiguratorTouchScrollBar::endScroll})
                   .handle();
}

void AirConfiguratorTouchScrollBar::stopScroll() {
    if (!m_isScrolling) return;
    m_motion.kill();
    endScroll();
}

void AirConfiguratorTouchScrollBar::reset() {
    // Comes first, so that a running glide does not carry the view away from 0 again.
    stopScroll();
    setCurrentScrollY(0);
}

void AirConfiguratorTouchScrollBar::endScroll() {
    m_glide.end();
    m_isScrolling = false;
    hideThumb();
    // Also reached after a plain tap, so the content may signal an end with no begin before it.
    m_content->endScroll();
}

void AirConfiguratorTouchScrollBar::inputBegun(Event &event) {
    if (auto *touch = dynamic_cast<TouchEvent *>(&event)) touchBegun(*touch);
    if (auto *wheel = dynamic_cast<MouseEvent *>(&event)) wheelTurned(*wheel);
}

void AirConfiguratorTouchScrollBar::touchBegun(TouchEvent &event) {
    if (m_stopPropagation && !m_properties.MULTITOUCH_SCROLL) event.stopPropagation();
    // A second finger leaves the drag of the first as it is.
    if (m_finger->isDown()) return;
    m_glide.takeTouch(event);
    stopScroll();
    m_touchY = event.stagePoint.y();
    m_finger->follow(m_content->stage(), event, Handler{this, &AirConfiguratorTouchScrollBar::touchMoved},
                     Handler{this, &AirConfiguratorTouchScrollBar::touchEnded},
                     &m_content->touchController());
}

void AirConfiguratorTouchScrollBar::touchMoved(TouchEvent &event) {
    const double y = std::clamp(event.stagePoint.y(), 0.0, 1.0 * m_finger->stage()->stageHeight());
    if (!m_isScrolling) {
        // m_touchY stays at the starting point until the threshold is reached, so slow movement
        // adds up and the first step covers the whole distance.
        if (std::abs(y - m_touchY) < m_properties.SCROLL_THRESHOLD) return;
        if (!m_properties.MULTITOUCH_SCROLL && !m_finger->takeLock(m_content)) return;
        // A motion of scrollTo() or the wheel does not set m_isScrolling and may still be running
        // here; it and the finger would both set the position.
        m_motion.kill();
        m_isScrolling = true;
        showThumb();
        m_content->beginScroll();
    }
    double step = std::exchange(m_touchY, y) - y;
    // At 185 with a reach of 200, a step of 20 would pass the end; a response of 0.5 halves it,
    // and the view goes to 195.
    if (within(m_position + step) != m_position + step) step -= step * m_properties.SCROLL_WALL_RESPONSE;
    setCurrentScrollY(m_position + step);
}

void AirConfiguratorTouchScrollBar::touchEnded() {
    // Turns a speed per second into one per frame: 1200 at 60 frames gives 20. Without a scroll it
    // is 0, so a tap starts no glide.
    m_speed = m_isScrolling ? m_content->touchController().inertiaY() / Stage::frameRate() : 0;
    if (std::abs(m_speed) <= SLOWEST) return endScroll();
    m_glide.begin(Handler{this, &AirConfiguratorTouchScrollBar::glide});
}

void AirConfiguratorTouchScrollBar::glide() {
    if (std::abs(m_speed) <= SLOWEST) return endScroll();
    const double speed = m_speed;
    // With a FORCE_INERTIA of 10, a speed of 20 moves the view by 20, then 18, then 16.2.
    m_speed -= m_speed / m_properties.FORCE_INERTIA;
    setCurrentScrollY(m_position + speed);
}

// At an end the wheel moves what lies around.
void AirConfiguratorTouchScrollBar::wheelTurned(MouseEvent &event) {
    if (m_finger->isDown()) return;
    // Counts from the target while a motion runs, so that quick turns add up: a target of 96 and a
    // delta of -1 lead to 128, wherever the view is by then.
    const double from = m_motion.isRunning() ? m_target : m_position;
    const double to = within(from - event.delta * WHEEL_LINE);
    if (to == from && !m_motion.isRunning()) return;
    event.stopPropagation();
    stopScroll();
    showThumb();
    scrollTo(to, WHEEL_TIME);
}

void AirConfiguratorTouchScrollBar::dispose() {
    // Finger, glide and motion call back into this bar, and the fade works on its thumb, so they
    // have to end before the sprite is disposed of.
    m_finger->letGo();
    m_glide.end();
    m_motion.kill();
    Tween::killAll(m_thumb);
    MortiseSprite::dispose();
}

} // namespace air
