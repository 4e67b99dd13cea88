/*
 * Shows a window of limited height onto children held in an inner sprite, and scrolls by moving
 * that sprite under a fixed scrollRect. update() measures the children and signals the new size; a
 * listener may answer with init(), which sets the window and turns input on or off. While this is
 * on the stage, a frame notice repeats the measuring and updates when the height has changed. The
 * scroll position is kept by the caller of moveScroll(); here it shows just as the inner sprite's
 * y.
 */
#include "configurator/air/component/scroll/AirConfiguratorScrollable.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/FrameNotices.h"
#include "platform/display/Stage.h"

namespace air {

AirConfiguratorScrollable::AirConfiguratorScrollable()
    : ContentSprite(make<MortiseSprite>()) {
    m_inner->setMouseEnabled(false);
    addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &AirConfiguratorScrollable::entered});
    addEventListener(StageEvent::REMOVED_FROM_STAGE, Handler{this, &AirConfiguratorScrollable::left});
    addEventListener(StageEvent::RENDER, Handler{this, &AirConfiguratorScrollable::rendered});
}

// The content may grow at any time: a picture arrives, a text unfolds.
void AirConfiguratorScrollable::entered() {
    addEventListener(FrameNotices::FRAME_AFTER_CHANGE,
                     Handler{this, &AirConfiguratorScrollable::followContent});
    FrameNotices::treeChanged();
    update();
}

void AirConfiguratorScrollable::left() {
    removeEventListener(FrameNotices::FRAME_AFTER_CHANGE,
                        Handler{this, &AirConfiguratorScrollable::followContent});
}

void AirConfiguratorScrollable::followContent() {
    if (measure().height() != m_total.height()) update();
}

void AirConfiguratorScrollable::setForceContainerHeight(double height) {
    m_forceHeight = height;
    FrameNotices::treeChanged();
}

// An empty band before the first child counts, as on a page.
QSizeF AirConfiguratorScrollable::measure() const {
    const QRectF content = m_inner->getBounds();
    return {content.right(), m_forceHeight == -1 ? content.bottom() : m_forceHeight};
}

void AirConfiguratorScrollable::update() {
    // Stored before the signal goes out, so that listeners read the new size from totalWidth() and
    // totalHeight().
    m_total = measure();
    m_updated.dispatch();
    if (scrollRect()) showWindow();
}

void AirConfiguratorScrollable::init(double visibleHeight, const EventHandler &inputHandler) {
    // Content of 250 in a view of 400 gives 250; content of 900 gives 400.
    m_frameHeight = std::min(visibleHeight, measure().height());
    if (!m_isAvailable) return;
    showWindow();
    // Without a new handler the old one stays, as listen(false) needs it to take the listeners
    // off.
    if (inputHandler) m_inputHandler = inputHandler;
    listen(static_cast<bool>(inputHandler));
}

void AirConfiguratorScrollable::showWindow() {
    const QRectF window(0, 0, m_hitWidth > 0 ? m_hitWidth : measure().width(), m_frameHeight);
    // An update() may come here twice, through init() and by itself; an unchanged window is not
    // drawn again.
    if (window != scrollRect()) {
        setScrollRect(window);
        // Clear, so that a finger can also drag the gaps between the children.
        graphics().clear();
        graphics().beginFill(0, 0);
        graphics().drawRect(0, 0, window.width(), window.height());
    }
    if (const auto stage = this->stage()) stage->requestRender();
}

void AirConfiguratorScrollable::listen(bool on) {
    // Keeps the same listeners from being added twice, and does nothing until an init() has
    // brought a handler.
    if (on == m_isListening || !m_inputHandler) return;
    m_isListening = on;
    for (const QString &type : {TouchEvent::TOUCH_BEGIN, MouseEvent::MOUSE_WHEEL}) {
        if (on)
            m_touches->addEventListener(this, type, m_inputHandler);
        else
            m_touches->removeEventListener(this, type, m_inputHandler);
    }
}

void AirConfiguratorScrollable::setAvailable(bool available) {
    m_isAvailable = available;
    listen(available);
}

void AirConfiguratorScrollable::beginScroll() {
    // A reopening still waiting from the last endScroll() would let the children take taps in the
    // middle of this drag.
    m_opening = nullptr;
    m_inner->setMouseChildren(false);
    m_begun.dispatch();
}

void AirConfiguratorScrollable::moveScroll(double position) {
    if (!scrollRect()) return;
    m_inner->setY(-std::round(position)); // whole pixels keep pictures sharp
    // The signal carries the inner y, so a position of 120.4 is told as -120.
    m_moved.dispatch(m_inner->y());
}

void AirConfiguratorScrollable::endScroll() {
    if (isRetired()) return;
    // Not at once: the release that ends a drag is no tap on what lies under the finger.
    m_opening = Clock::after(0, Handler{this, [this] { m_inner->setMouseChildren(true); }});
    m_ended.dispatch();
}

void AirConfiguratorScrollable::dispose() {
    listen(false);
    m_updated.removeAll();
    m_begun.removeAll();
    m_moved.removeAll();
    m_ended.removeAll();
    m_rendered.removeAll();
    ContentSprite::dispose();
}

} // namespace air
