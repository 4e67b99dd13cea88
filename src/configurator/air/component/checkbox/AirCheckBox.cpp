/*
 * Draws a square or circle, lays a selector over it that fades in and out with the state, and puts
 * an optional label to its right. A click goes through select(), which stores the state, updates
 * the look and dispatches the selected signal; the click signal follows. Both select() and
 * setEnabled() call showState(), because the look depends on the two states together.
 */
#include "configurator/air/component/checkbox/AirCheckBox.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

AirCheckBox::AirCheckBox(const QString &label, const QString &style, bool radioStyle, int selectedColor)
    : m_selectedColor(selectedColor) {
    setMouseChildren(false);
    setButtonMode(true);
    const QSizeF box = radioStyle ? drawCircle() : drawSquare();
    // Centres the selector: a dot 6 wide in a circle 16 wide starts at 5.
    m_selector->setX((box.width() - m_selector->width()) / 2);
    m_selector->setY((box.height() - m_selector->height()) / 2);
    m_selector->setAlpha(0);
    addChild(m_selector);
    addEventListener(MouseEvent::CLICK, Handler{this, &AirCheckBox::clicked});
    // A shorter label leaves m_label null, which select() and label() allow for.
    if (label.size() < 2) return;

    m_label = make<AirConfiguratorText>();
    m_label->changeText(ConfiguratorBundleUtil::getSpanWrapper(label.toHtmlEscaped(), style));
    m_label->setX(box.width() + byDensity(6));
    m_label->setY(half(box.height() - m_label->height()));
    addChild(m_label);
    // Without arguments this ends the line style, so the transparent area gets no frame.
    graphics().lineStyle();
    graphics().beginFill(0, 0); // the gap takes taps too
    graphics().drawRect(0, 0, m_label->x() + m_label->width(), box.height());
}

QSizeF AirCheckBox::drawSquare() {
    const double side = byDensity(24);
    drawFramedBox(graphics(), {side, side});
    m_selector = MortiseAssetsManager::getInstance().getAssetById(u"CheckBoxSelectedIconDesign"_s);
    return {side, side};
}

QSizeF AirCheckBox::drawCircle() {
    const double radius = byDensity(8), dotRadius = byDensity(3);
    graphics().lineStyle(1, AirColorConst::GREY_MEDIUM);
    graphics().beginFill(AirColorConst::WHITE);
    // Half a pixel less keeps the outer half of the line inside the box.
    graphics().drawCircle(radius, radius, radius - 0.5);
    const auto dot = make<Shape>();
    dot->graphics().beginFill(AirColorConst::YELLOW_PHONE);
    dot->graphics().drawCircle(dotRadius, dotRadius, dotRadius);
    m_selector = dot;
    return {2 * radius, 2 * radius};
}

void AirCheckBox::select(bool selected) {
    m_selected = selected;
    showState();
    if (m_label && selected && m_selectedColor > 0)
        ColorUtil::setColor(m_label, m_selectedColor);
    else if (m_label)
        ColorUtil::resetColor(m_label);
    m_selectedSignal.dispatch(selected);
}

void AirCheckBox::setEnabled(bool enabled) {
    // The enabled state is kept nowhere else, and showState() reads it from here.
    setMouseEnabled(enabled);
    showState();
}

// What is on for good reads like the rest, and has a paler tick.
void AirCheckBox::showState() {
    constexpr double PALE = 0.4;
    // Disabled and off, the whole box goes to 0.4. Disabled and on, it stays at 1 and only the
    // tick goes to 0.4.
    setAlpha(mouseEnabled() || m_selected ? 1 : PALE);
    tween(m_selector, 0.25).alpha(!m_selected ? 0 : mouseEnabled() ? 1 : PALE);
}

void AirCheckBox::clicked(MouseEvent &event) {
    select(!m_selected);
    m_clicked.dispatch(event);
}

void AirCheckBox::dispose() {
    m_clicked.removeAll();
    m_selectedSignal.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
