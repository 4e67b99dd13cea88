/*
 * Draws one tab and switches its selected look. build() must come before the rest, as it provides
 * the background that select() fades and resize() stretches.
 */
#include "configurator/air/component/tabs/AirTabBarButton.h"

#include "mortise/core/utils/ColorUtil.h"

namespace air {

void AirTabBarButton::build(const QString &id, const QString &markup, QRgb labelColor,
                            QRgb selectedLabelColor, const Ref<Bitmap> &background) {
    m_id = id;
    m_markup = markup;
    m_labelColor = labelColor;
    m_selectedLabelColor = selectedLabelColor;
    m_background = background ? background : make<Bitmap>();
    m_background->setAlpha(0);
    m_label->changeText(markup, false, labelColor);
    addChild(m_background);
    addChild(m_label);
    // A click then has the button itself as its target, not the label, and the bar finds the tab
    // by that.
    setMouseChildren(false);
    setButtonMode(true);
}

// State and label colour change at once; only the background waits for the delay and fades.
void AirTabBarButton::select(bool selected, double seconds, double delay, const Callback<> &callback) {
    m_selected = selected;
    if (selected)
        ColorUtil::setColor(m_label, m_selectedLabelColor);
    else
        ColorUtil::resetColor(m_label);
    tween(m_background, seconds).alpha(selected ? 1 : 0).delay(delay).onComplete(callback);
}

void AirTabBarButton::resize(double width, double height) {
    m_background->setWidth(width);
    m_background->setHeight(height);
    if (m_labelWidth > 0) m_label->setWidth(m_labelWidth);
    // The full markup is set again, so that a label cut earlier is measured anew at its present
    // width.
    m_label->changeText(m_markup, false, m_labelColor);
    if (m_label->height() > height)
        m_label->truncate(std::max(1, toInt(height / m_label->textfield()->lineMetrics(0).height) - 1));
    m_label->setX(half(width - m_label->width()));
    m_label->setY(half(height - m_label->height()));
}

AirTabBarCustomButton::AirTabBarCustomButton() {
    build(u"custom"_s, u"TEST"_s);
    const auto veil = MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::BLACK, 124, 72);
    veil->setAlpha(0.6);
    addChild(veil);
}

} // namespace air
