/*
 * Turns pages by sliding a strip of bitmaps while the live pages are hidden. Arrows and the wheel
 * go through changePage(), a finger through touchBegun(), touchMoved() and touchEnded(). Both ways
 * take snapshots and end in slideTo(), whose tween calls showLivePage() to free them and bring the
 * live pages back. A slide itself leaves m_pageIndex alone until then and notes its target in
 * m_nextIndex. A visible strip is the sign that a turn is under way.
 */
#include "configurator/air/component/pager/AirHorizontalPager.h"

#include "platform/input/InputTranslator.h"
#include "platform/input/Taps.h"

namespace air {

namespace {
constexpr double FLICK = 50;        // pixels a second; a faster finger turns the page, however short its way
constexpr double WHEEL_PAUSE = 200; // milliseconds without the wheel, or a touchpad's swipe, end its gesture
} // namespace

AirHorizontalPager::AirHorizontalPager(double pagesWidth, double pagesHeight)
    : m_pageSize(pagesWidth, pagesHeight) {
    InputTranslator::setTouchPointMode(true);
    m_strip->setVisible(false);
    m_indicator->setVisible(false);
    addChild(m_pageables);
    addChild(m_strip);
    addChild(m_indicator);
    setScrollRect(QRectF(0, 0, pagesWidth, pagesHeight + AirPageIndicator::MARGIN + AirPageIndicator::SIZE));
    // Clear, so that the empty end of a page can be swiped too.
    graphics().beginFill(0, 0);
    graphics().drawRect(0, 0, pagesWidth, pagesHeight);
    m_touches->addEventListener(this, TouchEvent::TOUCH_BEGIN,
                                Handler{this, &AirHorizontalPager::touchBegun});
    addEventListener(MouseEvent::MOUSE_WHEEL, Handler{this, &AirHorizontalPager::wheelTurned});
}

void AirHorizontalPager::setPageable(const Ref<AirPageable> &content) {
    m_content = content;
    content->pagesChangeSignal.add(Handler{this, &AirHorizontalPager::pagesChanged});
    content->navClickedSignal.add(Handler{this, &AirHorizontalPager::navClicked});
    m_pageables->addChild(content);
}

void AirHorizontalPager::pagesChanged() {
    if (m_pageIndex >= pageCount()) m_pageIndex = 0;
    m_content->updatePage(m_pageIndex);
    m_indicator->initPages(pageCount());
    // During a slide the indicator already heads for the page that comes in; m_pageIndex would
    // send it back.
    if (!m_slide.isRunning()) m_indicator->updatePage(m_pageIndex);
    m_indicator->setX(half(m_pageSize.width() - m_indicator->width()));
    m_indicator->setY(std::floor(m_pageSize.height()) + AirPageIndicator::MARGIN);
    m_indicator->setVisible(pageCount() > 1);
}

void AirHorizontalPager::resetPageable() {
    m_arrow = {};
    m_finger->letGo();
    // Killed before the live page shows, or its onComplete would turn to the old target
    // afterwards.
    m_slide.kill();
    showLivePage(0);
    pagesChanged();
}

void AirHorizontalPager::navClicked(const QString &where) {
    if (where == AirPageable::RESET) return resetPageable();
    turn(where == AirPageable::NEXT ? 1 : -1, stage()->pointer());
}

void AirHorizontalPager::turn(int step, QPointF arrowPlace) {
    changePage(m_pageIndex + step);
    // slideTo() clears m_arrow, so it is set only after changePage(). A step past either end
    // starts no slide, and with none running the arrow isn't noted.
    if (m_slide.isRunning()) m_arrow = {step, arrowPlace, Clock::now()};
}

// The page slides away with its arrow, but a quick finger goes on tapping where that was, also when there is
// no page any more: what has come under it wasn't meant until it could be seen.
bool AirHorizontalPager::turnsOn(QPointF point) {
    const Arrow arrow = m_arrow;
    const bool isQuick = arrow.step != 0 && Clock::now() - arrow.time < 1000 * TURN_TIME + AIM_TIME;
    if (!isQuick || !isNear(point, arrow.place, tapReach())) return false;
    // changePage() refuses while a slide runs, so that one is cut short: on the way from page 1 to
    // 2, a quick tap shows 2 and slides on to 3.
    if (m_slide.isRunning()) {
        m_slide.kill();
        showLivePage(m_nextIndex);
    }
    turn(arrow.step, arrow.place);
    return true;
}

void AirHorizontalPager::changePage(int index, double seconds) {
    if (m_slide.isRunning() || index < 0 || index >= pageCount()) return;
    takeSnapshots();
    slideTo(index, seconds);
}

void AirHorizontalPager::takeSnapshots() {
    startDragSignal.dispatch();
    freeSnapshots();
    m_content->preparePageToBitmap();
    // The page and its direct neighbours: 1, 2 and 3 around page 2, but only 0 and 1 at the start.
    // The current one lies at x 0, the others one page width to its left and right.
    for (int i = std::max(0, m_pageIndex - 1); i < std::min(pageCount(), m_pageIndex + 2); ++i) {
        const auto pixels = make<BitmapData>(toInt(m_pageSize.width()), toInt(m_pageSize.height()), true, 0);
        pixels->draw(m_content->pagesContainer()->getChildAt(i));
        const auto snapshot = make<Bitmap>(pixels);
        snapshot->setX((i - m_pageIndex) * m_pageSize.width());
        m_strip->addChild(snapshot);
    }
    m_pageables->setVisible(false);
    m_strip->setVisible(true);
}

void AirHorizontalPager::freeSnapshots() {
    while (m_strip->numChildren() > 0) disposeBitmap(m_strip->removeChildAt(0).as<Bitmap>());
}

void AirHorizontalPager::slideTo(int index, double seconds) {
    m_indicator->updatePage(index);
    m_nextIndex = index;
    m_arrow = {};
    // One width at most, since the strip reaches no further than the neighbours: from page 1 to 2
    // it goes to minus one width, from 1 to 0 to plus one, and for the same index back to 0.
    m_slide = tween(m_strip, seconds)
                  .x(std::clamp(m_pageIndex - index, -1, 1) * m_pageSize.width())
                  .ease(ease::expoOut)
                  .onComplete(Handler{this, [this, index] { showLivePage(index); }})
                  .handle();
}

void AirHorizontalPager::showLivePage(int index) {
    if (index >= pageCount()) index = 0; // the pages were rebuilt during the slide
    if (std::exchange(m_pageIndex, index) != index) m_content->updatePage(index);
    m_indicator->updatePage(index);
    freeSnapshots();
    m_strip->setVisible(false);
    // takeSnapshots() places its pictures around 0 and doesn't move the strip, so the next turn
    // relies on this.
    m_strip->setX(0);
    m_pageables->setVisible(true);
}

// A finger that has left the screen stays where it was.
double AirHorizontalPager::fingerX(TouchEvent &event) const {
    const double x = event.stagePoint.x();
    return x < 0 || x > m_finger->stage()->stageWidth() ? m_fingerX : x;
}

void AirHorizontalPager::touchBegun(TouchEvent &event) {
    if (stopPropagation) event.stopPropagation();
    if (m_finger->isDown() || pageCount() < 2 || globalToLocal(event.stagePoint).y() >= m_pageSize.height())
        return;
    if (turnsOn(event.stagePoint)) return event.preventDefault();
    m_slide.kill(); // the strip stays where the finger caught it
    m_fingerX = event.stagePoint.x();
    m_finger->follow(stage(), event, Handler{this, &AirHorizontalPager::touchMoved},
                     Handler{this, &AirHorizontalPager::touchEnded}, m_touches);
}

void AirHorizontalPager::touchMoved(TouchEvent &event) {
    const double way = fingerX(event) - m_fingerX;
    // m_fingerX keeps the touch-down place until the lock is held, so small moves add up and the
    // strip then catches up with the whole way at once.
    if (std::abs(way) > tapReach()) m_finger->takeLock(this);
    if (!m_finger->hasLock()) return;
    if (!m_strip->isVisible()) takeSnapshots();
    m_fingerX += way;
    m_strip->setX(m_strip->x() + way);
}

void AirHorizontalPager::touchEnded() {
    // The strip is visible also when the finger caught a slide without moving. That tween was
    // killed, so a new one has to bring the strip to rest.
    if (!m_strip->isVisible()) return;
    const double middle = m_pageSize.width() / 2, speed = m_touches->inertiaX();
    int index = m_pageIndex;
    // Place or speed is enough, and speed counts positive towards the next page. With pages 800
    // wide, a strip at -450 goes on to the next one, and so does one at -100 with a speed of 60;
    // with a speed of 10 it goes back.
    if (m_strip->x() < -middle || speed > FLICK)
        ++index;
    else if (m_strip->x() > middle || speed < -FLICK)
        --index;
    slideTo(std::max(0, std::min(index, pageCount() - 1)), TURN_TIME);
}

void AirHorizontalPager::wheelTurned(MouseEvent &event) {
    // Each event renews the time, so one long swipe turns one page, and another turn needs more
    // than 200 ms of quiet.
    const bool isNewGesture = Clock::now() - std::exchange(m_wheelTime, Clock::now()) > WHEEL_PAUSE;
    if (isNewGesture && !m_finger->isDown() && event.delta != 0)
        changePage(m_pageIndex + (event.delta < 0 ? 1 : -1));
}

void AirHorizontalPager::dispose() {
    m_finger->letGo();
    m_slide.kill();
    freeSnapshots();
    startDragSignal.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
