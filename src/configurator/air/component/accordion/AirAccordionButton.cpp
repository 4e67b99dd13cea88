/*
 * Draws the header of an accordion item and its sign. The sign is a strip with the minus above the
 * plus, moved behind a window one frame high; setSelected passes the item's state on to it. The
 * header measures its title first, since its own height and the sign's frame follow from that.
 */
#include "configurator/air/component/accordion/AirAccordionButton.h"

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

AirPlusIcon::AirPlusIcon(int frameHeight) {
    const auto &assets = MortiseAssetsManager::getInstance();
    m_minus = m_strip->addChild(assets.getAssetById(u"RecapMinusDesign"_s));
    m_plus = m_strip->addChild(assets.getAssetById(u"RecapPlusDesign"_s));
    m_strip->setCacheAsBitmap(true);
    addChild(m_strip);
    setFrameHeight(frameHeight < 0 ? toInt(byHeight(30)) : frameHeight);
}

void AirPlusIcon::setMinus(bool minus) {
    m_isMinus = minus;
    tween(m_strip, 0.35).y(minus ? 0 : -m_frameHeight);
}

void AirPlusIcon::setFrameHeight(int height) {
    m_frameHeight = height;
    m_minus->setY(half(height - m_minus->height()));
    // With a frame of 40 and signs 10 high, the minus stands at 15 and the plus at 55. The strip
    // at 0 shows the first, at -40 the second.
    m_plus->setY(height + half(height - m_plus->height()));
    m_strip->setY(m_isMinus ? 0 : -height);
    setScrollRect(QRectF(0, 0, m_strip->width(), height));
}

AirAccordionButton::AirAccordionButton(const QString &title, double width, QRgb textColor, bool withoutIcon) {
    const auto text = make<AirConfiguratorText>(nullptr, true);
    if (!withoutIcon) {
        m_icon = make<AirPlusIcon>();
        m_icon->changeColor(COLOR_TEXT);
        addChild(m_icon);
        text->setX(m_icon->width() + half(m_icon->width()));
    }
    text->setY(PADDING_Y);
    text->setWidth(width - text->x());
    text->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(title.toHtmlEscaped(), u"technicalSpecificationsGroupTitle"_s),
        false, textColor);
    text->truncate(1);
    addChild(text);

    const int height = toInt(text->height()) + 2 * PADDING_Y;
    // The sign was needed earlier for its width, which sets where the title starts; its frame can
    // only be fitted now.
    if (m_icon) m_icon->setFrameHeight(height);
    // An invisible fill makes the whole header clickable, not just the letters.
    graphics().beginFill(0, 0);
    graphics().drawRect(0, 0, width, height);
    graphics().beginFill(COLOR_TEXT, 0.25);
    graphics().drawRect(0, height, width, 1);
    setScrollRect(QRectF(0, 0, width, height + 1));
    setMouseChildren(false);
    setButtonMode(true);
}

void AirAccordionButton::setSelected(bool selected) {
    if (m_icon) m_icon->setMinus(selected);
}

} // namespace air
