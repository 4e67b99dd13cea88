/*
 * Builds a row from a ground, a label and a separating line, and colours it from one of two sets.
 * A press shows the chosen colours at once, and a release or roll-out returns to those of the
 * stored state. A click changes nothing here: it dispatches the row, and whoever listens decides
 * on setSelected().
 */
#include "configurator/air/component/combo/AirComboBoxItem.h"

#include "configurator/air/core/model/Contrast.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

AirComboBoxItem::AirComboBoxItem() {
    auto &assets = MortiseAssetsManager::getInstance();
    const auto design = assets.getAssetById(u"ComboBoxItemDesign"_s);
    m_background = design->part(u"background"_s);
    m_text = make<AirConfiguratorText>(design->part<TextField>(u"label"_s), true);
    m_separator = assets.getBitmapBackground(AirColorConst::BLACK, 100, SEPARATOR_SIZE);
    m_separator->setAlpha(SEPARATOR_ALPHA);
    addChild(design);
    addChild(m_text);
    addChild(m_separator);
    setMouseChildren(false);
    setButtonMode(true);

    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [this] { showColors(true); }});
    for (const QString &type : {MouseEvent::MOUSE_UP, MouseEvent::ROLL_OUT})
        addEventListener(type, Handler{this, [this] { showColors(m_selected); }});
    addEventListener(MouseEvent::CLICK, Handler{this, [this] { m_clicked.dispatch(this); }});
}

void AirComboBoxItem::setLabel(const QString &label) {
    m_label = label;
    m_text->changeText(ConfiguratorBundleUtil::getSpanWrapper(label.toHtmlEscaped(), m_style));
    // The space above the text is repeated below it: a text 20 high at y 10 makes a row of 40.
    m_background->setHeight(toInt(m_text->height() + 2 * m_text->y()));
}

void AirComboBoxItem::setColor(const AirComboBoxColorVO &possible, const AirComboBoxColorVO &chosen) {
    m_possible = possible;
    m_chosen = chosen;
    showColors(m_selected);
}

void AirComboBoxItem::setSelected(bool selected) {
    m_selected = selected;
    showColors(selected);
}

// Takes the look as an argument, so that a press can show it without touching m_selected.
void AirComboBoxItem::showColors(bool asChosen) {
    const AirComboBoxColorVO &colors = asChosen ? m_chosen : m_possible;
    ColorUtil::setColor(m_text, Contrast::readable(colors.textColor, colors.bgColor));
    ColorUtil::setColor(m_background->part(u"coloredBG"_s), colors.bgColor);
}

void AirComboBoxItem::setWidth(double width) {
    m_width = width;
    // Leaves the same margin on the right as on the left, so the text's x must be set before.
    m_text->setWidth(width - 2 * m_text->x());
    m_background->setWidth(width);
    m_separator->setWidth(width);
    // Another width can break the label differently, which changes the row's height.
    if (!m_label.isEmpty()) setLabel(m_label);
}

} // namespace air
