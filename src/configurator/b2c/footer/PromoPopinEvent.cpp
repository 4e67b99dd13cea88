/*
 * Answers a request to explain a price's promotion: the command reads the price and the
 * equipment's name from the event, fills one value object with title, formatted amounts and legal
 * text, and sends it to the modules with SHOW_PROMO. A null price or one without a promotion ends
 * it before anything is built.
 */
#include "configurator/b2c/footer/PromoPopinEvent.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/HTMLHelper.h"

namespace b2c {

// The name is escaped before the colour goes around it, so an & or < in a name shows as text in
// the title.
static QString colored(const QString &name, QRgb color) { return inColor(name.toHtmlEscaped(), color); }

void OpenPopinPromoCommand::execute() {
    const auto &price = m_event->vcdPrice;
    if (!price || !price->promotion) return;
    const auto &promotion = *price->promotion;

    const auto popIn = make<AirPopInPromoVO>();
    popIn->title =
        colored(AirTextUtil::getModelNameWithCorvane(m_coreModel->initConfiguration()->modelInfos->modelName),
                ConfiguratorVarsSingleton::getInstance().modelColor) +
        u' ' + colored(m_event->nameEquip, AirColorConst::GREY_MEDIUM);
    popIn->promoVisible = m_priceModel->isPromoVisible(price);
    popIn->priceValue = PriceHelper::getPrice(price->price);
    popIn->priceWithoutPromoValue = PriceHelper::getPrice(price->priceWithoutPromotion);
    popIn->promoValue = PriceHelper::getDiscountValue(promotion, price);
    popIn->legalValue = HTMLHelper::convertHTMLCharsToNumeric(promotion.localizedLegalNotice);
    popIn->backgroundCancelEnabled = true;
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW_PROMO, popIn);
}

} // namespace b2c
