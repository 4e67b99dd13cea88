/*
 * Defines what sets these rows apart. An item row follows the grid's item except for the symbol of
 * the deletable state. An end row is a button of fixed size with a highlight, which only tells
 * that it was clicked; its owner has to know which one it is.
 */
#include "configurator/air/component/list/VerticalListRows.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

namespace {
constexpr QRgb DARK_GROUND = 0x161616;
}

QString AirVerticalListGridItem::symbolOf(AirGridItemState state) const {
    return state == AirGridItemState::DELETABLE ? u"B2CStateIconCrossDesign"_s
                                                : AirGridVisualItem::symbolOf(state);
}

AirVerticalListPlusMinusItem::AirVerticalListPlusMinusItem(double width, double height, const QString &code)
    : m_code(code)
    , m_hover(MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE, width, height)) {
    m_hover->setAlpha(0.2);
    m_hover->setVisible(false);
    m_title->setWidth(width);
    // Added from back to front: the highlight must lie over the ground but under the words.
    addChild(MortiseAssetsManager::getInstance().getBitmapBackground(DARK_GROUND, width, height));
    addChild(m_hover);
    addChild(m_title);
    setMouseChildren(false);
    setButtonMode(true);

    addEventListener(MouseEvent::ROLL_OVER, Handler{this, [this] { m_hover->setVisible(true); }});
    addEventListener(MouseEvent::ROLL_OUT, Handler{this, [this] { m_hover->setVisible(false); }});
    // Stopped here so that a press on the button doesn't bubble up to listeners on its parents.
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [](Event &event) { event.stopPropagation(); }});
    addEventListener(MouseEvent::CLICK, Handler{this, &AirVerticalListPlusMinusItem::clicked});
}

void AirVerticalListPlusMinusItem::setLabel(const QString &label) {
    m_title->changeText(centredParagraph(label), false, AirColorConst::WHITE);
    // Comes after the text, whose height it needs: words 20 high in a row of 60 begin at 20.
    m_title->setY(half(height() - m_title->height()));
}

void AirVerticalListPlusMinusItem::clicked() {
    // Hidden before the signal, because a receiver may take the row off the display and no
    // ROLL_OUT might follow.
    m_hover->setVisible(false);
    clickSignal.dispatch();
}

} // namespace air
