/*
 * Shows a side panel that slides in and out with exchangeable content. build has to come first, as
 * it makes the background, whose width is the measure for the places of panel and arrow.
 * changeContent then fills the container, and display or close hands over to slide, which moves a
 * picture of the container and puts the real one back at the end. Progress goes out through the
 * two signals: false for a step, true for the end.
 */
#include "configurator/b2c/frame/OffCanvas.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/motion/Tween.h"

namespace b2c {

constexpr double SLIDE_TIME = 0.4;

void OffCanvas::build(Side side, double arrowSize) {
    m_side = side;
    m_background = MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::GREY_PANEL, 200);
    m_arrow->graphics().beginFill(AirColorConst::GREY_PANEL);
    m_arrow->graphics().moveTo(0, 0);
    m_arrow->graphics().lineTo(arrowSize / 2, arrowSize / 2);
    m_arrow->graphics().lineTo(0, arrowSize);
    // The triangle points to the right, so a panel at the right needs it mirrored.
    if (side == Side::Right) m_arrow->setScaleX(-1);
    m_arrow->setVisible(false);
    m_container->addChild(m_background);
    m_container->addChild(m_arrow);
    // The closed place is the same for both sides. From here a left panel opens to 0 and a right
    // one to -width().
    m_container->setX(-width() / 2);
    addChild(m_container);
    placeArrow();
}

void OffCanvas::placeArrow() { m_arrow->setX(m_side == Side::Left ? width() - 1 : 1); } // no gap to the panel

void OffCanvas::changeContent(const Ref<IDisplayObject> &content, double arrowY,
                              const Ref<MediatorMap> &mediatorMap) {
    removeContent();
    // Content without a width leaves the panel empty.
    if (content->width() == 0) return;
    m_content = content;
    m_mediatorMap = mediatorMap;
    m_background->setWidth(content->width());
    // The closed place depends on the width, which has just changed. An open panel is left where
    // it is.
    if (!m_isOpened) m_container->setX(-width() / 2);
    if (mediatorMap) mediatorMap->createMediator(content);
    m_container->addChild(content);
    content->setX(0);
    content->setY(0);
    placeArrow();

    // arrowY is the middle of the arrow, not its top.
    const double y = arrowY - m_arrow->height() / 2;
    Tween::killAll(m_arrow);
    if (m_arrow->isVisible())
        tween(m_arrow, 0.5).y(y).ease(ease::expoOut);
    else
        m_arrow->setY(y);
}

void OffCanvas::removeContent() {
    // The fields are emptied before anything is called, so a nested call finds nothing left to
    // remove.
    const auto content = std::exchange(m_content, nullptr);
    if (!content) return;
    if (const auto map = std::exchange(m_mediatorMap, nullptr)) map->removeMediator(content);
    if (m_container->contains(content)) m_container->removeChild(content);
}

// The container travels half the panel's width; the application, which lies above, uncovers the rest.
void OffCanvas::display() { slide(m_side == Side::Left ? 0 : -width(), m_displayed, true); }

void OffCanvas::close() { slide(-width() / 2, m_closed, false); }

// 0 is closed, 1 is open. At a width of 300, a left panel goes from -150 to 0 and a right one from
// -150 to -300; at -75 or -225 both give 1 - 75 / 150 = 0.5. The picture is asked because the
// container stands still during a slide.
double OffCanvas::transitionProgress() const {
    const double open = m_side == Side::Left ? 0 : -width();
    return 1 - std::abs(open - m_picture->x()) / (width() / 2);
}

void OffCanvas::slide(double to, const Signal<bool> &progress, bool open) {
    m_isOpened = open;
    disposeBitmap(m_picture);
    const auto pixels = make<BitmapData>(toInt(width()), toInt(height()), false);
    // The clip ends at the background, so the arrow outside it does not travel along.
    pixels->draw(m_container, {.clip = QRectF(pixels->rect())});
    m_picture->setBitmapData(pixels);
    if (m_container->isVisible()) { // else it turns round on its way
        m_picture->setX(m_container->x());
        m_container->setVisible(false);
        addChild(m_picture);
    }
    Tween::killAll(m_picture);
    tween(m_picture, SLIDE_TIME)
        .x(to)
        .onUpdate(Handler{this, [progress] { progress.dispatch(false); }})
        .onComplete(Handler{this, [this, progress, open] {
                                // The container takes over the picture's place before it is shown,
                                // or the panel would jump back.
                                m_container->setX(m_picture->x());
                                removeChild(m_picture);
                                m_container->setVisible(true);
                                m_arrow->setVisible(open);
                                // Content stays until the panel has closed, and is gone before
                                // listeners hear of the end.
                                if (!open) removeContent();
                                progress.dispatch(true);
                            }});
}

bool OffCanvas::takeBackKey() {
    if (m_isOpened) m_closeAsked.dispatch(); // else it is on its way out
    return true;
}

void OffCanvas::dispose() {
    // Tweens go first, as their handlers use the picture and the signals disposed of below.
    Tween::killAll(m_arrow);
    Tween::killAll(m_picture);
    disposeBitmap(m_picture);
    removeContent();
    disposeSignal(m_displayed);
    disposeSignal(m_closed);
    disposeSignal(m_closeAsked);
    MortiseSprite::dispose();
}

} // namespace b2c
