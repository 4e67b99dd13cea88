/*
 * Builds the record that the footer's price block shows, from the current version, the cart, the
 * finance offer and the promotion. getFooterPriceDataForCurrentModel fills a new record, keeps it
 * as the current one and lets checkPromoCurrentPrice complete it, so later calls of the latter
 * change that same record. Rent, services and monthly payment come out as empty texts when they
 * don't apply. Figures are formatted by PriceHelper, and wordings come from the bundle.
 */
#include "configurator/b2c/footer/FooterPriceDataModel.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/b2c/footer/FooterConstants.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Bundle = B2CFooterBundleModel;

static QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

Ref<FooterPriceDataVO> FooterPriceDataModel::getFooterPriceDataForCurrentModel() {
    const auto &version = *m_commonModel->currentVCD;
    const auto data = make<FooterPriceDataVO>();
    data->modelName = getModelName();
    data->equipMotor = version.versionName;
    if (version.VCDPrice) data->price = PriceHelper::getPrice(version.VCDPrice->price);
    // A car without a price gets no tax text either.
    if (!data->price.isEmpty()) {
        data->tax = PriceHelper::getCurrentTaxeExtension(true, false);
        if (data->tax.isEmpty()) data->tax = PriceHelper::getCurrentTaxeExtension(); // ours
    }
    // Either part may be empty; trimmed() then takes away the space that join() put beside it.
    data->servicesRent = QStringList({rentOf(*m_commonModel), singlePayments()}).join(u' ').trimmed();
    data->financement = monthlyPayment();
    data->financementUpperText = text(Bundle::FOOTER_PRICE_INFO_FINANCEMENT_UPPER_TEXT);
    data->financementByMonth = perMonth();
    data->financementTitle = text(Bundle::FOOTER_PRICE_INFO_FINANCEMENT_TITLE);
    data->financeModuleLinkAvailable = ConfiguratorVarsSingleton::getInstance().financeActivated;
    data->legal = text(Bundle::FOOTER_PRICE_INFO_LEGAL);
    // Must come before the next call, which writes through this member and not through data.
    m_currentFooterPriceData = data;
    checkPromoCurrentPrice(version.VCDPrice);
    return data;
}

// Reads the offer only when default offers are on and this one hasn't been reset; otherwise the
// payment is empty and defaultOffer isn't touched.
QString FooterPriceDataModel::monthlyPayment() const {
    if (!ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated ||
        m_financeModel->defaultOfferReset)
        return {};
    const FinanceOffer &offer = *m_financeModel->defaultOffer;
    return PriceHelper::getFinancementPrice(offer.monthlyPayment, offer.currency);
}

// All that the cart rents, on the battery's terms.
QString FooterPriceDataModel::rentOf(const ConfiguratorCoreModel &model, bool isBesideOffer) {
    const auto rentals = model.currentCart->rentals();
    // What has no name yet may be the battery's tariff: only the step's price list tells.
    const bool mayBeRented = model.isElvo() && !model.currentCart->unnamed.isEmpty();
    if (rentals.isEmpty())
        return model.isBatteryOffered || mayBeRented ? text(Bundle::FOOTER_PRICE_INFO_RENT_REQUIRED)
                                                     : QString();
    const double total = PriceHelper::getTotal(rentals);
    // Checked before any formatting: a total that isn't a number yields no line at all.
    if (std::isnan(total)) return {};
    QString line = text(Bundle::FOOTER_PRICE_INFO_SERVICES) + u" {0}"_s + perMonth();
    // With terms, the battery's wording replaces the general one, though {0} remains the total of
    // all the rentals. The mileage is brought to twelve units of length: 45000 over a length of 36
    // gives 45000 * 12.0 / 36 = 15000. The 12.0 keeps the division from being done in whole
    // numbers.
    if (const auto battery = model.currentCart->battery(); battery && CartVO::hasTerms(*battery))
        line = text(Bundle::FOOTER_PRICE_INFO_RENT)
                   .replace(u"{1}"_s, QString::number(battery->length))
                   .replace(u"{2}"_s, PriceHelper::getWholeNumber(battery->mileage * 12.0 / battery->length));
    if (isBesideOffer && PriceHelper::currentPriceType == PriceType::HT)
        line += u", "_s + PriceHelper::getCurrentTaxeExtension();
    // Done last, so that one replacement serves whichever wording was chosen.
    return line.replace(u"{0}"_s, PriceHelper::getFormatedPrice(total, true));
}

// The car's price counts neither these services nor the rented ones.
QString FooterPriceDataModel::singlePayments() const {
    // Zero fails the test below, and so does a total that isn't a number; both give an empty text.
    const double total = PriceHelper::getTotal(m_commonModel->currentCart->serviceBaremeObjectsCash);
    return total > 0
               ? text(Bundle::FOOTER_PRICE_INFO_SERVICES) + u' ' + PriceHelper::getFormatedPrice(total, true)
               : QString();
}

// Needs a record from getFooterPriceDataForCurrentModel, and writes into it although the method is
// const, which protects the reference but not the record behind it. isPromoAvailable is asked
// before the promotion is read, so the && must keep its order.
void FooterPriceDataModel::checkPromoCurrentPrice(const Ref<DVCDPrice> &price) const {
    auto &data = *m_currentFooterPriceData;
    const bool hasTerms =
        m_priceModel->isPromoAvailable(price) && !price->promotion->localizedLegalNotice.isEmpty();
    data.promoVisible = m_priceModel->isPromoVisible(price);
    data.promoAvailable = data.promoVisible || hasTerms;
    // Empty just for a visible promotion without a legal notice. With a notice, or with no visible
    // promotion, the finance legals are given.
    data.financementLegal = data.promoVisible && !hasTerms ? QString() : getFinanceLegals();
    if (data.promoVisible) {
        data.labelPricePromo = getPromoLabel(m_browseModel->currentModuleOrigin());
        data.priceWithoutPromo = PriceHelper::getPrice(price->priceWithoutPromotion);
        data.promoValue = PriceHelper::getDiscountValue(*price->promotion, price);
    } else if (hasTerms) {
        data.labelInfoPriceButton = text(AirPromotionBundleConst::LABEL_PRICE_BUTTON_INFO);
    }
}

QString FooterPriceDataModel::getPromoLabel(AirModuleOrigin step) {
    return text(step == AirModuleOrigin::RECAP ? AirPromotionBundleConst::LABEL_PRICE_RECAP
                                               : AirPromotionBundleConst::LABEL_PRICE_FOOTER);
}

QString FooterPriceDataModel::getFinanceLegals() { return text(Bundle::FOOTER_PRICE_INFO_FINANCEMENT_LEGAL); }

} // namespace b2c
