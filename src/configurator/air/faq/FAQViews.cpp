/*
 * Draws the overlay's markers, bubbles and close button from library symbols, with the model's
 * colour on the buttons and the bubble's title. A marker keeps its HelpVO, and placeAt() reads the
 * place from there, so setData() on the marker must come before its bubble is moved.
 */
#include "configurator/air/faq/FAQViews.h"

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

namespace {

QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }
Ref<Symbol> symbol(const QString &name) { return MortiseAssetsManager::getInstance().getAssetById(name); }

// Makes a button of the sprite, whose part takes the model's colour and pales under the pointer.
void makeButton(MortiseSprite *button, const Ref<IDisplayObject> &part) {
    ColorUtil::setColor(part, modelColor());
    button->setButtonMode(true);
    // The sprite itself is then the target of mouse events, which FAQViewManager relies on when it
    // casts the target to AirFAQElement.
    button->setMouseChildren(false);
    button->addEventListener(MouseEvent::MOUSE_OVER,
                             Handler{button, [part] { tween(part, 0.25).alpha(0.75); }});
    button->addEventListener(MouseEvent::MOUSE_OUT, Handler{button, [part] { tween(part, 0.25).alpha(1); }});
}

} // namespace

AirFAQElement::AirFAQElement(const HelpVO &element)
    : m_design(symbol(u"FAQDesign_Element"_s)) {
    addChild(m_design);
    makeButton(this, m_design->part(u"background"_s)->getChildAt(0));
    setData(element);
}

void AirFAQElement::setData(const HelpVO &element) {
    m_data = element;
    m_design->setX(toInt(element.pos.x()));
    // Half the height puts the middle of the design on the place: at y 300 with a height of 40 its
    // origin goes to 320.
    m_design->setY(toInt(element.pos.y() + m_design->height() / 2));
}

AirFAQPopinElement::AirFAQPopinElement(const HelpVO &element)
    : m_corner(symbol(u"FAQDesign_Corner"_s)) {
    const double width = byDensity(400), marginX = byDensity(25), marginY = byDensity(21);
    const auto addText = [&](const QString &markup, const QString &style, QRgb color, double y) {
        const auto text = make<AirConfiguratorText>(nullptr, true);
        text->setWidth(width - 2 * marginX);
        text->changeText(ConfiguratorBundleUtil::getSpanWrapper(markup, style), false, color);
        text->setX(marginX);
        text->setY(y);
        addChild(text);
        return text;
    };
    const auto title = addText(element.title, u"faqTitle"_s, modelColor(), marginY);
    // Cut to one line before its height places the description.
    title->truncate(1);
    const auto description =
        addText(element.desc, u"faqDescription"_s, 0x3C3B3B, title->y() + title->height());
    m_size =
        QSizeF(width, toInt(std::max(byDensity(150), description->y() + description->height() + marginY)));

    graphics().lineStyle(1, 0xD0CFCB);
    graphics().beginFill(AirColorConst::WHITE);
    // Half a pixel in, the one-pixel outline covers whole pixels and stays within the bubble's
    // size.
    graphics().drawRoundRect(0.5, 0.5, width - 1, m_size.height() - 1,
                             element.roundedMode ? byDensity(18) : 0);
    addChild(m_corner);
    // Otherwise the bubble could come under the pointer, take it from the marker and so close
    // itself.
    setMouseEnabled(false);
    setMouseChildren(false);
}

void AirFAQPopinElement::placeAt(const AirFAQElement &marker) {
    const auto &assets = MortiseAssetsManager::getInstance();
    const QPointF at = marker.data().pos;
    const bool isLeft = at.x() < assets.stageWidth() / 2, isTop = at.y() < assets.stageHeight() / 2;
    const double reach = marker.width() / 2 + byDensity(15), tip = m_corner->width() - 1;
    // Measured from the bubble's top, so that the bubble extends towards the middle of the screen:
    // with byDensity(7) as 7, a marker 40 high and a bubble 200 high, it is 33 in the upper half
    // and 167 in the lower.
    const double pointerY =
        isTop ? marker.height() - byDensity(7) : m_size.height() - marker.height() + byDensity(7);
    setX(toInt(isLeft ? at.x() + reach : at.x() - reach - m_size.width()));
    setY(toInt(at.y() - pointerY));
    m_corner->setScaleX(isLeft ? 1 : -1);
    // The corner overlaps the outline by one pixel: if 20 wide, it spans -19 to 1 on the left, or,
    // mirrored about its origin, width - 1 to width + 19 on the right.
    m_corner->setX(isLeft ? -tip : m_size.width() + tip);
    m_corner->setY(toInt(pointerY - m_corner->height() / 2));
}

AirFAQButtonClose::AirFAQButtonClose() { makeButton(this, addChild(symbol(u"FAQDesign_ButtonClose"_s))); }

} // namespace air
