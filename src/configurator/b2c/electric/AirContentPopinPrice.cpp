/*
 * Lays out a message and below it up to two toggles, for the tax and for the currency. A toggle's
 * new state travels through a signal of the view to the mediator, which dispatches it as a context
 * event. The view reads the current choice from PriceHelper when it is created and doesn't change
 * prices itself.
 */
#include "configurator/b2c/electric/AirContentPopinPrice.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/electric/ElvoEvents.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace b2c {

namespace {

constexpr double WIDTH = 540, MARGIN_Y = 15;
constexpr double MARGIN_X_TOGGLE = 16, PADDING_TOGGLE = 20, OPTION_WIDTH = 72; // by density

// The conversion rate is NaN when there is no second currency. A comparison with == would not find
// this, since NaN equals nothing.
bool hasSecondCurrency() { return !std::isnan(PriceHelper::conversionRate); }

} // namespace

bool AirContentPopinPrice::hasChoice() { return PriceHelper::switchHTTTC || hasSecondCurrency(); }

// The order of the calls is the order on screen: each toggle is placed under whatever has been
// added so far.
void AirContentPopinPrice::created() {
    addChild(ElvoTexts::view({m_message, u"popinPrimaryText"_s, AirColorConst::GREY_DARK}, WIDTH));
    if (PriceHelper::switchHTTTC)
        addToggleButton(u"vat"_s, PriceHelper::getTaxeExtension(PriceType::HT),
                        PriceHelper::getTaxeExtension(PriceType::TTC),
                        PriceHelper::currentPriceType != PriceType::HT, changePriceType);
    // The format is read only inside the branch, where a second currency is known to exist. Its
    // symbols are escaped because the options are markup.
    if (const auto &format = PriceHelper::priceFormatInfos; hasSecondCurrency())
        addToggleButton(u"currency"_s, format->currencySymbol.toHtmlEscaped(),
                        format->ratedCurrencySymbol.toHtmlEscaped(),
                        PriceHelper::currentCurrency == format->ratedCurrencySymbol, changePriceCurrency);

    // The switches line up in one column: each starts to the right of the widest label. With
    // labels of 80 and 120, both start at 120 plus the margin. This takes a second pass, as the
    // widest is known only when all toggles exist.
    double widest = 0;
    for (const auto &toggle : m_toggles) widest = std::max(widest, toggle->label()->width());
    for (const auto &toggle : m_toggles) toggle->setXpositionContainer(widest + byDensity(MARGIN_X_TOGGLE));
}

void AirContentPopinPrice::addToggleButton(const QString &name, const QString &first, const QString &second,
                                           bool isSecond, const Signal<int> &signal) {
    const auto option = [](const QString &text) {
        return ElvoTexts::view({text, u"summaryDetailTitle"_s, AirColorConst::WHITE});
    };
    const QString label =
        ConfiguratorBundleUtil::getString(u"nexil.recap.basket-price.label.%1.label"_s.arg(name));
    const auto left = option(first), right = option(second);
    const auto toggle =
        make<ToggleButton>(MortiseAssetsManager::getInstance().getAssetById(u"ToggleDesign"_s), name,
                           ElvoTexts::view({label, u"summaryDetailValue"_s, AirColorConst::GREY_MEDIUM}),
                           left, right, isSecond, 0, ToggleButton::CENTER, true);
    // Both options get the same width, that of the longer text but at least OPTION_WIDTH by
    // density.
    toggle->setSize(std::max({byDensity(OPTION_WIDTH), left->width(), right->width()}),
                    byDensity(PADDING_TOGGLE));
    toggle->stateChangeSignal().add(
        Handler{this, [signal](Ref<ToggleButton> changed) { signal.dispatch(changed->state()); }});
    // The view's height grows with each child, so this lands MARGIN_Y below the previous one. It
    // has to be read before the toggle is added.
    toggle->setY(toInt(height() + MARGIN_Y));
    addChild(toggle);
    m_toggles << toggle;
}

void AirContentPopinPrice::dispose() {
    // The listeners go before the view does, so no change is passed on after this.
    changePriceType.removeAll();
    changePriceCurrency.removeAll();
    MortiseSprite::dispose();
}

void AirContentPopinPriceMediator::onRegister() {
    using Act = AirElvoContextControllerEvent;
    // The state goes out as it comes from the toggle: 0 for the first option and 1 for the second.
    m_view->changePriceType.add(
        Handler{this, [this](int state) { dispatch<Act>(Act::UPDATE_PRICE_TYPE, state); }});
    m_view->changePriceCurrency.add(
        Handler{this, [this](int state) { dispatch<Act>(Act::UPDATE_PRICE_CURRENCY, state); }});
}

} // namespace b2c
