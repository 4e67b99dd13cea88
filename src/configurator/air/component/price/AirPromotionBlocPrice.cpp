/*
 * Turns raw price texts and two colours into the markup of a promoted price block, sets that block
 * out inside a drawn frame, and draws the small tag that marks a promotion. setBlocPrice() drives
 * the block from outside: it sets the texts, then the frame's colour and alpha, and calls layout()
 * last, which reads them all. An optional line takes part by being a child or not, so stackLines()
 * needs no other record of what is shown. The tag changes its look on a press by uncovering a
 * second background.
 */
#include "configurator/air/component/price/AirPromotionBlocPrice.h"

#include "configurator/air/component/buttons/FollowRelease.h"
#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/display/Symbol.h"

namespace air {

namespace {
constexpr double MARGIN_X = 5, MARGIN_Y = 2, MARGIN_SEPARATOR_X = 20;
constexpr double TAG_MARGIN_X = 6, TAG_MARGIN_Y = 2;
} // namespace

void AirPromotionBlocPriceHelper::setBlocPrice(IAirPromotionBlocPrice &block, const QString &priceLabel,
                                               const QString &price, const QString &priceWithoutPromo,
                                               const QString &promoValue, QRgb mainColor, QRgb secondColor,
                                               double backgroundAlpha) {
    using Css = AIrPromotionCSSConst;
    using Texts = AirPromotionBundleConst;
    const auto span = [](const QString &markup, const QString &style) {
        return ConfiguratorBundleUtil::getSpanWrapper(markup, style);
    };
    // An empty amount comes back empty, label and all, so that setLine() takes the whole line away
    // instead of leaving a label with nothing after it.
    const auto labelled = [&](const QString &key, const QString &amount, const QString &labelStyle,
                              const QString &style) {
        return amount.isEmpty() ? amount
                                : span(inColor(ConfiguratorBundleUtil::getString(key), secondColor) + u' ' +
                                           inColor(span(amount, style), mainColor),
                                       labelStyle);
    };

    // A default value counts as no label, just like an empty one.
    const bool hasLabel = !priceLabel.isEmpty() && !ConfiguratorBundleUtil::isDefaultValue(priceLabel);
    block.setPriceLabel(hasLabel ? span(inColor(priceLabel, secondColor), Css::LABEL_PRICE) : QString());
    block.setPriceValue(span(inColor(price, mainColor), Css::VALUE_PRICE));
    block.setPriceWithoutPromo(labelled(Texts::LABEL_WITHOUT_PROMO, priceWithoutPromo,
                                        Css::LABEL_WITHOUT_PROMO, Css::VALUE_WITHOUT_PROMO));
    block.setPromoValue(labelled(Texts::LABEL_PROMO, promoValue, Css::LABEL_PROMO, Css::VALUE_PROMO));
    const QString tax = price.isEmpty() ? QString() : PriceHelper::getCurrentTaxeExtension();
    block.setPriceTax(span(inColor(tax, mainColor), Css::LABEL_TAX));
    block.colorBorder = secondColor;
    block.alphaBackground = backgroundAlpha;
    block.layout();
}

// The block

void AirPromotionBlocPrice::build() {
    // Price and tax stay children even with an empty text; the other three come and go in
    // setLine().
    for (const auto &text : {m_price, m_tax}) addChild(text);
}

void AirPromotionBlocPrice::setLine(const Ref<AirConfiguratorText> &line, const QString &markup) {
    line->changeText(markup);
    if (!markup.isEmpty())
        addChild(line);
    else if (line->parent())
        removeChild(line);
}

// The boxes of the texts overlap by their empty edges.
QSizeF AirPromotionBlocPrice::stackLines() {
    double width = 0, bottom = MARGIN_Y, overlap = 0;
    // Each number is how far the next line slides up over this one. With a label 20 high at 2, the
    // bottom is 22 and the price starts at 22 - 4 = 18.
    for (const auto &[line, edge] : {std::pair(m_label, 4), std::pair(m_price, 2),
                                     std::pair(m_formerPrice, 4), std::pair(m_discount, 0)}) {
        // A line left out changes neither bottom nor overlap, so the next one joins the last line
        // shown.
        if (!line->parent()) continue;
        line->setX(MARGIN_X);
        line->setY(bottom - overlap);
        width = std::max(width, line->width());
        bottom = line->y() + line->height();
        overlap = edge;
    }
    return {width, bottom};
}

// A tax that takes several lines stands apart, behind a separator.
void AirPromotionBlocPrice::layout() {
    // Has to come first: the wrapping decides both the size of the tax and the number of lines
    // tested below.
    m_tax->fitWidth(byDensity(TAX_ROOM));
    const QSizeF lines = stackLines();
    const double column = lines.width(), height = lines.height() + MARGIN_Y;
    if (m_tax->textfield()->numLines() > 1) {
        const double separatorX = column + MARGIN_SEPARATOR_X;
        // A column 100 wide puts the separator at 120 and the tax at 126; a tax 60 wide then makes
        // the frame 191 wide. The minimum width plays no part in this case.
        m_tax->setX(separatorX + 1 + MARGIN_X);
        m_tax->setY(MARGIN_Y);
        drawFrame({m_tax->x() + m_tax->width() + MARGIN_X, std::max(height, m_tax->height() + 2 * MARGIN_Y)},
                  separatorX);
    } else {
        m_tax->setX(m_price->x() + m_price->width() + MARGIN_X);
        m_tax->setY(m_price->y() + (m_price->height() - m_tax->height()) / 2);
        // A price of 90, a tax of 40 and a column of 100 give 130 + 15 = 145, which a minimum of
        // 150 then raises.
        const double width = std::max(m_price->width() + m_tax->width(), column) + 3 * MARGIN_X;
        drawFrame({std::max(m_minWidth, width), height});
    }
}

void AirPromotionBlocPrice::drawFrame(QSizeF size, std::optional<double> separatorX) {
    Graphics &drawing = graphics();
    drawing.clear();
    drawing.lineStyle(1, colorBorder);
    drawing.beginFill(colorBackground, alphaBackground);
    drawing.drawRect(0.5, 0.5, size.width() - 1, size.height() - 1); // the line lies on whole pixels
    drawing.endFill();
    if (!separatorX) return;
    // Without an outline, which would make the separator thicker than its one pixel.
    drawing.lineStyle();
    drawing.beginFill(colorBorder);
    // In a frame 60 high it runs from 8 to 52.
    drawing.drawRect(*separatorX, 4 * MARGIN_Y, 1, size.height() - 8 * MARGIN_Y);
    drawing.endFill();
}

// The tag

void AirPromoTagLabel::build(QRgb color) {
    auto &assets = MortiseAssetsManager::getInstance();
    m_pressedBackground = assets.getBitmapBackground(AirColorConst::GREY_LIGHT, 1, 1);
    m_background = assets.getBitmapBackground(color, 1, 1);
    m_icon = assets.getAssetById(u"PromoIconGrp"_s);
    m_icon->setScaleX(0.7 * m_icon->scaleX());
    m_icon->setScaleY(0.7 * m_icon->scaleY());
    ColorUtil::setColor(m_icon, Contrast::readable(AirColorConst::WHITE, color)); // as the label
    // The pressed ground goes in first, so the coloured one hides it until pressed() makes that
    // transparent.
    addChild(m_pressedBackground);
    addChild(m_background);
    addChild(m_label);
    addChild(m_icon);
    // The tag itself is then the target of a tap, whichever child lies under the finger.
    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirPromoTagLabel::pressed});
}

void AirPromoTagLabel::layout() {
    for (const auto &ground : {m_background, m_pressedBackground}) {
        // An icon of 14.4 and a label of 50 give a width of 76; the label then starts at 20 and
        // leaves the same margin of 6 at the right.
        ground->setWidth(toInt(m_icon->width() + m_label->width() + 2 * TAG_MARGIN_X));
        ground->setHeight(m_label->height() + 2 * TAG_MARGIN_Y);
    }
    m_icon->setX(TAG_MARGIN_X);
    m_icon->setY(half(m_background->height() - m_icon->height()));
    m_label->setX(toInt(TAG_MARGIN_X + m_icon->width()));
    m_label->setY(TAG_MARGIN_Y);
}

void AirPromoTagLabel::pressed() {
    m_background->setAlpha(0);
    ColorUtil::setColor(m_label, AirColorConst::BLACK);
    followRelease(true, Handler{this, &AirPromoTagLabel::released});
}

void AirPromoTagLabel::released() {
    followRelease(false, Handler{this, &AirPromoTagLabel::released});
    m_background->setAlpha(1);
    ColorUtil::resetColor(m_label);
}

void AirPromoTagLabel::dispose() {
    // Ends the watch for a release that a press may have left open. Before build() there is no
    // background, and released() would use a null one.
    if (m_background) released();
    MortiseSprite::dispose();
}

} // namespace air
