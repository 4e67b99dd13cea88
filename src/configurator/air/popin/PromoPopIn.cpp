/*
 * Shows a promotion as a pop-in with a subtitle, a price and legal terms below one another. The
 * command reads the request from its event, builds and fills the view, and hands it on in a
 * SHOW_TEMPLATE event. Its calls depend on their order: build() makes the parts that update()
 * fills, and layout() measures texts and price, so these must all be set before it.
 */
#include "configurator/air/popin/PromoPopIn.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

AirPopInPromoTemplateView::AirPopInPromoTemplateView()
    : AirPopInAbstractTemplateView(AirPopInModel::relativeHeight(500)) {}

// The requested size is ignored, as for plain messages. The two texts exist since construction and
// here get their width and their place in the body.
void AirPopInPromoTemplateView::build(const std::optional<double> &, const std::optional<double> &) {
    AirPopInAbstractTemplateView::build(AirPopInModel::relativeWidth(520), AirPopInModel::relativeHeight(60));
    for (const auto &text : {m_text, m_legal}) {
        text->setWidth(contentWidth());
        text->setX(-TextField::GUTTER);
        viewLayer()->addChild(text);
    }
}

// The minimum width is set before the block is built, so that it fills the pop-in's width. Either
// this or setPrice() provides m_price, which layout() needs.
void AirPopInPromoTemplateView::setPromo(const AirPopInPromoVO &promotion, QRgb valueColor, QRgb labelColor) {
    const auto block = MortiseFactory::getInstance().getImplementation<IAirPromotionBlocPrice>();
    block->setMinWidth(contentWidth());
    block->build();
    AirPromotionBlocPriceHelper::setBlocPrice(*block, promotion.priceLabel, promotion.priceValue,
                                              promotion.priceWithoutPromoValue, promotion.promoValue,
                                              valueColor, labelColor, 1);
    m_price = viewLayer()->addChild(block);
}

void AirPopInPromoTemplateView::setPrice(const QString &markup) {
    const auto price = make<AirConfiguratorText>();
    price->changeText(markup);
    price->setX(-TextField::GUTTER);
    m_price = viewLayer()->addChild(price);
}

// Stacks the three parts by their real heights. With a gap of 5, a text of 40 puts the price at
// 45; a price of 60 puts the terms at 110; terms of 30 make the body 140 high.
void AirPopInPromoTemplateView::layout() {
    const double gap = toInt(byDensity(5));
    m_price->setY(m_text->height() + gap);
    m_legal->setY(m_price->y() + m_price->height() + gap);
    updateHeight(m_legal->y() + m_legal->height());
}

void AirPopInShowPromoCommand::execute() {
    const auto vo = m_event->vo.as<AirPopInPromoVO>();
    // An event whose request is of another kind is ignored.
    if (!vo) return;
    const auto text = [](const QString &key) { return ConfiguratorBundleUtil::getString(key); };
    const auto styled = [](const QString &markup, QRgb color, const QString &style) {
        return ConfiguratorBundleUtil::getSpanWrapper(inColor(markup, color), style);
    };
    const QRgb modelColor = ConfiguratorVarsSingleton::getInstance().modelColor;
    constexpr QRgb GREY = AirColorConst::GREY_MEDIUM;

    // Replaces whatever controls the request brought, and must precede view->update(), which hands
    // them to the button row.
    vo->controls = {make<AirPopInControlsVO>(AirPopInControlsVO::CANCEL,
                                             text(u"nexil.application.popin.controls.close"_s), modelColor)};
    const auto view = MortiseFactory::getInstance().getImplementation<IPopInPromoTemplateView>();
    view->build({}, {});
    view->update(vo);
    // The reference mark follows the subtitle only if there are terms to refer to; the space
    // before it belongs to it.
    const QString reference =
        vo->legalValue.isEmpty() ? QString() : u' ' + text(u"nexil.promo.popin.legalref"_s);
    view->setText(styled(text(u"nexil.promo.discount"_s) + reference, GREY, u"promoPopinSubtitle"_s));
    // The framed block shows old price and discount; where the promotion may not be visible, the
    // bare price takes its place.
    if (vo->promoVisible)
        view->setPromo(*vo, modelColor, GREY);
    else
        view->setPrice(styled(vo->priceValue, modelColor, AIrPromotionCSSConst::VALUE_PRICE));
    view->setLegal(styled(vo->legalValue, GREY, u"promoPopinLegal"_s));
    view->layout();
    dispatchToModules<AirPopInTemplateEvent>(AirPopInTemplateEvent::SHOW_TEMPLATE, view, nullptr,
                                             vo->backgroundCancelEnabled);
}

} // namespace air
