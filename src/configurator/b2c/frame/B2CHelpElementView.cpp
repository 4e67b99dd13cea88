/*
 * Draws one explanation around its origin: the text in a label, an arrow beside it if wanted, and
 * a ground behind both when it lies on a picture. update() rebuilds the drawing and leaves the
 * fading alone; display() and hide() only fade, so update() has to come first. Clicks on the label
 * are passed to the button that the explanation names.
 */
#include "configurator/b2c/frame/B2CHelpElementView.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/motion/Tween.h"

namespace b2c {

constexpr double MARGE_TEXT = 5; // between arrow and text, in pixels
constexpr double HALO_ALPHA = 0.88;
constexpr double SHOW_SECONDS = 0.5, HIDE_SECONDS = 0.2;

B2CHelpElementView::B2CHelpElementView()
    : m_text(make<AirConfiguratorText>(nullptr, true)) {
    m_label->addChild(m_text);
    // With its children out of play, the label itself is the target of a click anywhere on the
    // text.
    m_label->setMouseChildren(false);
    m_label->addEventListener(MouseEvent::CLICK, Handler{this, &B2CHelpElementView::clicked});
    addChild(m_label);
    setAlpha(0);
    setVisible(false);
    setMouseEnabled(false); // the arrow reaches over what it points at
}

static bool isRightAligned(HelpOrientation orientation) {
    switch (orientation) {
    case HelpOrientation::TOP_LEFT:
    case HelpOrientation::BOTTOM_LEFT:
    case HelpOrientation::RIGHT_BOTTOM:
    case HelpOrientation::RIGHT_TOP: return false;
    default: return true;
    }
}

void B2CHelpElementView::update(const Ref<B2CHelpVO> &help, QRgb color) {
    const double room = help->width.value_or(byWidth(200));
    m_text->setWidth(room);
    const bool right = isRightAligned(help->orientation);
    m_text->changeText(u"<span class='%1'><p align='%2'>%3</p></span>"_s.arg(
                           help->style, right ? u"right"_s : u"left"_s, help->title),
                       false, color);
    // Padding and fitted width must both be settled before anything is placed, because textSize()
    // counts them in.
    m_padding = help->isOnPicture ? QPoint(toInt(byDensity(8)), toInt(byDensity(4))) : QPoint();
    m_text->fitWidth(room);
    disposeBitmap(m_arrow);
    // The arrow's picture depends on the colour, so it is replaced at each update. Emptying
    // m_arrow also tells drawGround() that there is none when the new explanation has no arrow.
    if (m_arrow) removeChild(std::exchange(m_arrow, nullptr));
    // Without an arrow the text sits beside the origin, centred on its height. A text of 120 by 30
    // goes to (-120, -15) if right-aligned and to (0, -15) if not.
    if (help->arrowVisible)
        placeArrow(*help, color);
    else
        placeText(right ? -textSize().width() : 0, -textSize().height() / 2);
    m_button = help->button;
    m_label->setMouseEnabled(help->takesTaps);
    m_label->setButtonMode(bool(m_button.lock()));
    // The label is reused from update to update, so an earlier ground has to be wiped or it would
    // stay behind the new text.
    m_label->graphics().clear();
    // Comes last, as it reads where the text and the arrow have ended up. White text gets a dark
    // ground, any other colour a white one.
    if (help->isOnPicture)
        drawGround(color == AirColorConst::WHITE ? AirColorConst::GREY_ULTRA_DARK : AirColorConst::WHITE);
}

QSizeF B2CHelpElementView::textSize() const {
    // Padding counts on both sides: a text of 100 by 20 with a padding of 8 and 4 takes 116 by 28.
    return {m_text->width() + 2 * m_padding.x(), m_text->height() + 2 * m_padding.y()};
}

void B2CHelpElementView::placeText(double x, double y) {
    m_text->setX(toInt(x) + m_padding.x());
    m_text->setY(toInt(y) + m_padding.y());
}

// A label under the text, and a thin halo around the arrow.
void B2CHelpElementView::drawGround(QRgb color) {
    const double corner = byDensity(8), halo = byDensity(4);
    m_label->graphics().beginFill(color);
    m_label->graphics().drawRoundRect(m_text->x() - m_padding.x(), m_text->y() - m_padding.y(),
                                      textSize().width(), textSize().height(), corner, corner);
    if (m_arrow) m_arrow->setFilters({Glow{color, HALO_ALPHA, halo, halo, 3}});
}

// The arrow is drawn once, pointing up to the left's text; each orientation mirrors or turns it.
void B2CHelpElementView::placeArrow(const B2CHelpVO &help, QRgb color) {
    m_arrow = MortiseAssetsManager::getInstance().getBitmapById(
        color == AirColorConst::WHITE ? u"helpArrowWhite"_s : u"helpArrow"_s, true);
    const double aw = m_arrow->width(), ah = m_arrow->height(), tw = textSize().width(),
                 th = textSize().height();
    // The matrix maps a point of the arrow to x' = a*x + c*y + dx and y' = b*x + d*y + dy. A
    // negative a or d mirrors it; where both are 0 its axes are swapped, so its width then counts
    // down the screen.
    const auto place = [&](const QTransform &arrow, double textX, double textY) {
        m_arrow->setMatrix(arrow);
        placeText(textX, textY);
    };
    switch (help.orientation) {
    // With an arrow of 10 by 40 and a text 20 high, the arrow covers y from -40 to 0 and the text
    // starts at -40 - 20 - 5 = -65. It ends at -45, which leaves the gap of 5.
    case HelpOrientation::TOP_LEFT: place({1, 0, 0, 1, 0, -ah}, 0, -ah - th - MARGE_TEXT); break;
    case HelpOrientation::TOP_RIGHT: place({-1, 0, 0, 1, 0, -ah}, -tw, -ah - th - MARGE_TEXT); break;
    case HelpOrientation::BOTTOM_LEFT: place({1, 0, 0, -1, 0, ah}, -tw / 2, ah + MARGE_TEXT); break;
    case HelpOrientation::BOTTOM_RIGHT: place({-1, 0, 0, -1, 0, ah}, -tw, ah + MARGE_TEXT); break;
    case HelpOrientation::LEFT_BOTTOM:
        place({0, -1, 1, 0, -aw, 0}, -ah - tw - MARGE_TEXT, -aw - th / 2);
        break;
    case HelpOrientation::LEFT_TOP: place({0, 1, 1, 0, -aw, (th - ah) / 2}, -ah - tw - MARGE_TEXT, 0); break;
    case HelpOrientation::RIGHT_BOTTOM: place({0, -1, -1, 0, aw, 0}, ah + MARGE_TEXT, -aw - th / 2); break;
    case HelpOrientation::RIGHT_TOP: place({0, 1, -1, 0, aw, 0}, ah + MARGE_TEXT, 0); break;
    // The arrow lies on its side above the text and starts at the text's middle. With a text 100
    // wide and the same arrow it covers x from 50 to 90 and y from 0 to 10, and the text begins at
    // y = 15.
    case HelpOrientation::SPECIFIC_CUSTOMIZATION:
        place({0, 1, -1, 0, tw / 2 + ah, 0}, 0, aw + MARGE_TEXT);
        break;
    }
    addChild(m_arrow);
}

void B2CHelpElementView::clicked(MouseEvent &event) {
    // The button is held weakly, so a click after it has gone does nothing. Otherwise it gets a
    // new event of the same type and points, as if it had been pressed itself.
    if (const auto button = m_button.lock())
        button->dispatchEvent(make<MouseEvent>(event.type(), event.stagePoint, event.localPoint));
}

// It comes once those that leave at the same moment have gone: their places may overlap.
void B2CHelpElementView::display() {
    m_isShown = true;
    // A hide() still under way has to be stopped, or its end would take the bubble out of its
    // container again.
    Tween::killAll(this);
    // The delay equals the time of hide(): the old bubble fades from 0 to 0.2 seconds, the new one
    // from 0.2 to 0.7.
    tween(this, SHOW_SECONDS).delay(HIDE_SECONDS).autoAlpha(1);
}

void B2CHelpElementView::hide() {
    // Set before the fade, so that the controller's check for bubbles still showing no longer
    // counts this one.
    m_isShown = false;
    Tween::killAll(this);
    // It leaves the container only after the fade; a bubble that has already been taken out has no
    // parent, and then nothing is left to do.
    tween(this, HIDE_SECONDS).autoAlpha(0).onComplete(Handler{this, [this] {
                                                                  if (const auto container = parent())
                                                                      container->removeChild(this);
                                                              }});
}

void B2CHelpElementView::dispose() {
    // First of all, so that no tween goes on to touch a view that has been disposed of.
    Tween::killAll(this);
    disposeBitmap(m_arrow);
    MortiseSprite::dispose();
}

} // namespace b2c
