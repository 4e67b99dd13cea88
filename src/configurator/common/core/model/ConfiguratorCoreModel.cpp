/*
 * Ties the current configuration to the pricing of its market and answers questions about the
 * cart, the line and the gradients. setInitConfiguration() writes the pricing into static members
 * of PriceHelper, so the last call counts for everything that reads them. forgetConfiguration()
 * drops the current state and then runs it again to restore the starting values. Gradients live in
 * one list with unique names, next to a default that serves as fallback.
 */
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace common {

void ConfiguratorCoreModel::setInitConfiguration(const Ref<DConfiguratorInfos> &infos) {
    m_initConfiguration = infos;
    const auto &pricing = infos->pricingInfos;
    const auto &format = pricing->dPriceFormatInfos;
    PriceHelper::priceFormatInfos = format;
    // NaN stands for a missing rate, so the flag needs a VCD, its price and a real number in it.
    PriceHelper::novaTaxAvailable =
        infos->vcd && infos->vcd->VCDPrice && !std::isnan(infos->vcd->VCDPrice->novaTaxRate);
    PriceHelper::switchHTTTC = pricing->switchHTTTC;
    // A rate left over from another market would multiply every price.
    const bool hasSecondCurrency = !format->ratedCurrencySymbol.isEmpty() && pricing->conversionRate > 0 &&
                                   format->ratedCurrencySymbol != format->currencySymbol;
    // With the symbols € and £ and a rate of 0.85 the rate is kept. Equal symbols, an empty rated
    // symbol or a rate of 0 give NaN, which means no conversion.
    PriceHelper::conversionRate = hasSecondCurrency ? pricing->conversionRate : NaN;
    PriceHelper::currentCurrency = format->currencySymbol;
}

void ConfiguratorCoreModel::forgetConfiguration() {
    currentConfiguration = nullptr;
    currentCart = nullptr;
    currentVCD = nullptr;
    selectionResult = nullptr;
    if (!m_initConfiguration) return;
    setInitConfiguration(m_initConfiguration);
    // setInitConfiguration() leaves the price type alone, so it has to be put back separately.
    PriceHelper::currentPriceType = m_initConfiguration->pricingInfos->priceType;
}

void ConfiguratorCoreModel::setDecorEnabled(bool enabled, bool) { m_decorEnabled = enabled; }

List<QString> ConfiguratorCoreModel::decorDatabaseIds() const {
    return currentVCD && currentVCD->vcdLine ? currentVCD->vcdLine->decorDatabaseIds : List<QString>();
}

QString ConfiguratorCoreModel::getCurrentDecorDatabaseId() const {
    return decorDatabaseIds().at(currentDecorIndex);
}

QString ConfiguratorCoreModel::getCurrentVcdLine() const {
    if (!currentVCD || !currentVCD->vcdLine) return {};
    const QString &line = currentVCD->vcdLine->vcdLine;
    const auto &model = m_initConfiguration->modelInfos;
    // The criterion is appended only when openTop is false and there is one: line A with criterion
    // B gives A/B, otherwise A alone.
    return model->openTop || model->openTopCriterion.isEmpty() ? line : line + u'/' + model->openTopCriterion;
}

Ref<DCriterion> ConfiguratorCoreModel::getCriteriaById(const QString &code) const {
    // Needs a current cart. getCriteria() builds a new list each time, so adding the implied
    // criteria to it does not change the cart.
    const auto criteria = currentCart->getCriteria();
    criteria.addAll(currentCart->implied);
    return ManagerHelper::getCriterionByCode(code, criteria);
}

Ref<DPrice> ConfiguratorCoreModel::priceOf(const Ref<DCriterion> &criterion) const {
    const auto priced = criterion.as<DPricedCriterion>();
    if (!priced || !priced->price) return {};
    if (!currentCart || !currentCart->isInPack(*priced)) return priced->price;
    // The pack pays for this criterion, so it gets a price of its own with zeros; writing them
    // into the shared record would change it wherever it is shown. A criterion without any price
    // has already returned null, which is not the same as free.
    const auto nothing = make<DPrice>();
    nothing->htPrice = nothing->referencePrice = nothing->ttcPrice = 0;
    return nothing;
}

bool ConfiguratorCoreModel::serviceContractIsSelected() const {
    // Needs a current cart. Entries that are not a DService are passed over.
    for (const auto &criterion : currentCart->services)
        if (const auto service = criterion.as<DService>())
            if (service->criterionOrigin == DCriterionOrigin::SERVICE_CONTRACT) return true;
    return false;
}

bool ConfiguratorCoreModel::isElvo() const {
    // This reads the VCD of the initial configuration, not currentVCD, so choices made later do
    // not change the answer.
    const auto vcd = m_initConfiguration ? m_initConfiguration->vcd : Ref<DSimpleVCD>();
    return vcd && vcd->vcdLine && vcd->vcdLine->vcdLineUnfiltered.contains(QLatin1String("ELEC"));
}

void ConfiguratorCoreModel::addGradientColors(const Ref<ConfiguratorGradientColors> &colors) {
    // A gradient whose name is already present takes over that position, so a name never stands
    // twice; a new name goes to the end. The loop variable is a reference because the assignment
    // has to reach the list.
    for (auto &present : m_gradients)
        if (present->name == colors->name) {
            present = colors;
            return;
        }
    m_gradients.push_back(colors);
}

void ConfiguratorCoreModel::clearGradientColors() {
    m_gradients.clear();
    // If another gradient had taken over the default's name, the default stands under it again
    // from here on.
    if (m_defaultGradient) m_gradients.push_back(m_defaultGradient);
}

void ConfiguratorCoreModel::setupUniversesDescription(const Ref<DUniversesDescription> &description) {
    if (!description) return;
    for (const auto &gradient : description->gradients)
        addGradientColors(make<ConfiguratorGradientColors>(gradient->name,
                                                           ColorsHelper::stringToUInt(gradient->light),
                                                           ColorsHelper::stringToUInt(gradient->dark)));
}

void ConfiguratorCoreModel::setupDefaultGradientColors(const Ref<ConfiguratorGradientColors> &colors) {
    // Kept outside the list as well, so that it outlasts clearGradientColors() and can answer for
    // unknown names.
    m_defaultGradient = colors;
    addGradientColors(colors);
}

Ref<ConfiguratorGradientColors> ConfiguratorCoreModel::getUniverseColorByName(const QString &name) const {
    for (const auto &colors : m_gradients)
        if (colors->name == name) return colors;
    // An unknown name gets the default, which is null if none has been set up.
    return m_defaultGradient;
}

Ref<ConfiguratorGradientColors> ConfiguratorCoreModel::getGreyBackgroundGradient() const {
    return make<ConfiguratorGradientColors>(u"grey"_s, 0x909391u, 0x6F7170u);
}

} // namespace common
