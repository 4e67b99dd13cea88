/*
 * Gives bar and list entries their shared parts and their answer to the pointer. The constructor
 * stacks ground, line, label and icon and sends clicks to tapped(), which the subclass defines;
 * placing and sizing the parts is also left to the subclass.
 */
#include "configurator/air/component/bar/IconLabelItem.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/input/InputEvents.h"

namespace air {

IconLabelItem::IconLabelItem(const QString &icon, const QString &label, const QString &style, QRgb labelColor,
                             QRgb groundColor) {
    auto &assets = MortiseAssetsManager::getInstance();
    m_ground = assets.getBitmapBackground(groundColor);
    m_separator = assets.getBitmapBackground(0xC4C4C4, 1, 1);
    addChild(m_ground);
    addChild(m_separator);
    addChild(m_label);
    if (!icon.isEmpty()) m_icon = assets.getBitmapById(icon);
    if (m_icon) addChild(m_icon);
    m_label->changeText(ConfiguratorBundleUtil::getSpanWrapper(label, style), false, labelColor);

    // The entry itself, not its label or icon, is then the target of the mouse events.
    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::CLICK, Handler{this, [this] { tapped(); }});
    // With button mode off a press does not darken the ground.
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [this] { showPress(buttonMode()); }});
    addEventListener(MouseEvent::MOUSE_UP, Handler{this, [this] { showPress(false); }});
    // A pointer that leaves while pressed is released elsewhere, so the ground must recover here.
    addEventListener(MouseEvent::ROLL_OUT, Handler{this, [this] { showPress(false); }});
}

void IconLabelItem::showPress(bool pressed) {
    // A factor on each channel: a white ground goes from 255 to about 237, while icon and label
    // keep their colours.
    const double light = pressed ? 0.93 : 1;
    m_ground->setColorTransform({.red = light, .green = light, .blue = light});
}

void IconLabelItem::dispose() {
    disposeBitmap(m_icon);
    MortiseSprite::dispose();
}

} // namespace air
