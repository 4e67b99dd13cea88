/*
 * Keeps the words and colours of the footer's price block and tells the views about changes
 * through B2CFooterPriceEvent. The price data is a single shared object: one call fetches it for
 * the current model, and the finance and promotion updates then write into it in place. The fetch
 * must therefore have run once before an update comes. Themes are not kept but built at each
 * request, from the ground the car stands on and the model's colour at that moment. The help model
 * at the end announces, places and shows the promotion bubble.
 */
#include "configurator/b2c/footer/B2CFooterModel.h"

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/b2c/footer/FooterConstants.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }

// Accent colours the model name, the prices, the tax and the line above the monthly payment; base
// colours the equipment, the legal texts, the finance title and the button.
Ref<FooterPriceThemeVO> makeTheme(const QString &id, QRgb base, QRgb accent, QRgb border) {
    const auto theme = make<FooterPriceThemeVO>();
    theme->id = id;
    theme->baseColor = base;
    theme->borderColor = border;
    theme->modelNameStyle = {{}, u"footerPriceModel"_s, accent};
    theme->equipMotorStyle = {{}, u"footerPriceEquipMotor"_s, base};
    theme->legalStyle = {{}, u"footerPriceLegal"_s, base};
    theme->priceStyle = {{}, u"footerPricePrice"_s, accent};
    theme->taxStyle = {{}, u"footerPriceTax"_s, accent};
    theme->financementStyle = {{}, u"footerPriceFinancementPrice"_s, accent};
    theme->financementLegalStyle = {{}, u"footerPriceFinancementLegal"_s, base};
    theme->financementTitleStyle = {{}, u"footerPriceFinancementTitle"_s, base};
    theme->financementUpperTextStyle = {{}, u"footerPriceFinancementUpperText"_s, accent};
    theme->buttonMoreStyle = {{}, u"footerPriceButtonInfo"_s, base};
    return theme;
}

Ref<FooterPriceThemeVO> whiteTheme() {
    return makeTheme(u"white"_s, AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE);
}

// The model's colour is read at the call, so a theme handed out earlier keeps the old colour after
// a change of model.
Ref<FooterPriceThemeVO> universeTheme() {
    return makeTheme(u"universe"_s, AirColorConst::BLACK, modelColor(), AirColorConst::GREY_MEDIUM);
}

} // namespace

// The price

Ref<FooterPriceDataVO> B2CFooterModel::getFooterPriceDataForCurrentModel() {
    return m_data = m_priceData->getFooterPriceDataForCurrentModel();
}

void B2CFooterModel::updateFooterPriceData() {
    // The payment comes from the finance side, not with the price, so it is saved before m_data is
    // replaced and put back into the new data.
    const QString monthlyPayment = m_data->financement;
    getFooterPriceDataForCurrentModel()->financement = monthlyPayment;
    dispatch<B2CFooterPriceEvent>(B2CFooterPriceEvent::PRICE_UPDATED, m_data);
}

void B2CFooterModel::updateFooterFinance(const QString &monthlyPayment) {
    m_data->financement = monthlyPayment;
    dispatch<B2CFooterPriceEvent>(B2CFooterPriceEvent::FINANCEMENT_UPDATED, m_data);
}

void B2CFooterModel::resetFooterFinance() {
    m_data->financement.clear();
    dispatch<B2CFooterPriceEvent>(B2CFooterPriceEvent::FINANCEMENT_RESET);
}

void B2CFooterModel::updateLabelPromo(AirModuleOrigin step) {
    m_data->labelPricePromo = FooterPriceDataModel::getPromoLabel(step);
    // The theme event is the only signal sent after a new label, and it carries the universe
    // colours whatever the ground is.
    updateFooterPriceUniverseTheme();
}

// Its colours

bool B2CFooterModel::needsWhiteTheme() const {
    // The step is tested first, so the ground is looked at only in the visualization.
    return m_browseModel->currentModuleOrigin() == AirModuleOrigin::VISUALIZATION &&
           isCarOnDarkGround(*m_browseModel, *m_coreModel);
}

Ref<FooterPriceThemeVO> B2CFooterModel::getSuitableFooterTheme() const {
    return needsWhiteTheme() ? whiteTheme() : universeTheme();
}

void B2CFooterModel::updateTheme() {
    dispatch<B2CFooterPriceEvent>(B2CFooterPriceEvent::THEME_UPDATED, nullptr, getSuitableFooterTheme());
}

void B2CFooterModel::updateFooterPriceUniverseTheme() {
    dispatch<B2CFooterPriceEvent>(B2CFooterPriceEvent::THEME_UPDATED, nullptr, universeTheme());
}

// Its links

bool B2CFooterModel::showTechMentionButton() const {
    return m_config->isHeadingActiveById(AirHeadingConst::EMISSION_CLASS);
}

Ref<AirPopInVO> B2CFooterModel::legalPopinVo() {
    using Texts = B2CFooterBundleModel;
    const auto popIn = make<AirPopInVO>();
    popIn->title = ConfiguratorBundleUtil::getString(Texts::LEGAL_POPIN_TITLE);
    // The two parts are joined without a separator. A part that counts as a default value is left
    // out; the test sees a trimmed upper-case copy, while the message takes the text as it was.
    for (const QString &key : {Texts::LEGAL_POPIN_CONTENT, Texts::LEGAL_POPIN_CONTENT2})
        if (const QString text = ConfiguratorBundleUtil::getString(key);
            !ConfiguratorBundleUtil::isDefaultValue(text.trimmed().toUpper()))
            popIn->message += text;
    popIn->controls = {
        AirPopInHelper::confirmButton(ConfiguratorBundleUtil::getString(Texts::LEGAL_POPIN_BUTTON_CLOSE))};
    popIn->width = byWidth(800);
    popIn->height = byHeight(500);
    return popIn;
}

// The help

void B2CFooterHelpModel::init() {
    // The id given here is the one placeAt and show refer to, so this has to run before them.
    announce(HELP_PROMO, u"nexil.b2c.promo.help"_s, HelpOrientation::RIGHT_BOTTOM, true);
}

void B2CFooterHelpModel::placeAt(QPointF place) {
    updateHelpVO(HELP_PROMO, {.position = place, .enabled = true});
}

void B2CFooterHelpModel::show() {
    dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, HELP_PROMO);
}

} // namespace b2c
