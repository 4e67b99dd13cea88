/*
 * Shows a monthly finance offer: an upper text, the amount below it and, with a title, a rule and
 * an arrow link underneath. init() decides whether there is a link; updateData() fills or
 * recolours what exists and ends in validate(), which stacks the parts from top to bottom. A title
 * that comes with later data does not add a link to a block that began without one.
 */
#include "configurator/air/component/price/FinancementBlock.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

static constexpr double H_RULE_PADDING = 3;

double baselineOf(const Ref<AirConfiguratorText> &text) {
    const auto field = text->textfield();
    // An empty field has no line to measure and gives 0. With a gutter of 2 and an ascent of 13.6
    // the result is 16.
    return field->numLines() ? std::round(TextField::GUTTER + field->lineMetrics(0).ascent) : 0;
}

void AirButtonMore::created() {
    MortiseSprite::created();
    addChild(arrow);
    addChild(text);
    setMouseChildren(false);
    setButtonMode(true);
}

void AirButtonMore::setText(const QString &markup, double gap) {
    text->changeText(markup);
    text->setX(arrow->width() + gap);
    arrow->setY(half(text->height() - arrow->height()));
}

void FinancementBlock::init(const Ref<FooterPriceDataVO> &data, const Ref<FooterPriceThemeVO> &theme) {
    addChild(m_amount);
    addChild(m_upperText);
    const QString &title = data->financementTitle;
    if (!title.isEmpty() && !ConfiguratorBundleUtil::isDefaultValue(title)) {
        m_link = make<AirButtonMore>();
        m_rule = MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE, 100, 1);
        addChild(m_link);
        addChild(m_rule);
    }
    updateData(data, theme);
}

void FinancementBlock::updateData(const Ref<FooterPriceDataVO> &data, const Ref<FooterPriceThemeVO> &theme) {
    // The first call has to bring a theme, as the lines below read it; later calls may leave it
    // out and keep the last one.
    if (theme) m_theme = theme;
    if (data) {
        showText(m_amount, data->financement + data->financementByMonth, m_theme->financementStyle);
        showText(m_upperText, data->financementUpperText, m_theme->financementUpperTextStyle);
    } else {
        recolorText(m_amount, m_theme->financementStyle.color);
        recolorText(m_upperText, m_theme->financementUpperTextStyle.color);
    }
    if (m_link) {
        const auto &style = m_theme->financementTitleStyle;
        if (data)
            m_link->setText(ConfiguratorBundleUtil::getSpanWrapper(data->financementTitle, style.style),
                            H_RULE_PADDING);
        recolorText(m_link->text, style.color);
        ColorUtil::setColor(m_link->arrow, m_theme->baseColor);
        ColorUtil::setColor(m_rule, m_theme->baseColor);
    }
    validate();
}

void FinancementBlock::validate() {
    // Slides the amount's box up by its own empty height: an upper text 14 high and an amount of
    // 26 in a box of 30 give 14 - 4 = 10. The limit of 0 keeps the box from rising above the block
    // when the upper text is lower than that empty height.
    m_amount->setY(std::max(0.0, m_upperText->textHeight() - (m_amount->height() - m_amount->textHeight())));
    if (m_link) {
        m_link->setX(TextField::GUTTER);
        m_rule->setX(TextField::GUTTER); // as long as the longer of the two lines
        m_rule->setWidth(std::max(m_amount->textWidth(), m_link->width() - TextField::GUTTER));
        m_rule->setY(m_amount->y() + m_amount->height() + H_RULE_PADDING);
        m_link->setY(m_rule->y() + H_RULE_PADDING);
    }
    // An unseen ground, so that the gaps between the texts take taps too.
    graphics().clear();
    const QRectF area = contentBounds();
    graphics().beginFill(AirColorConst::BLACK, 0);
    graphics().drawRect(0, 0, area.right(), area.bottom());
    graphics().endFill();
}

} // namespace air
