#include "configurator/b2c/electric/AirModuleElvoModel.h"

#include "configurator/b2c/electric/ElvoEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

using Model = AirModuleElvoModel;
using Tariff = Model::Tariff;
using Values = Model::Values;
using Look = AirGridItemState;

struct Bounds {
    double minMileage, maxMileage, minByYear, maxByYear, stepByYear;
};
constexpr Bounds KILOMETRES{10000, 200000, 2500, 40000, 2500}, MILES{7500, 120000, 4500, 25500, 1500};
constexpr double MIN_DURATION = 12, MAX_DURATION = 84; // months

const Bounds &bounds(bool usesMiles) { return usesMiles ? MILES : KILOMETRES; }

double durationOf(const DServiceBareme &tariff) { return tariff.length; }
double mileageOf(const DServiceBareme &tariff) { return tariff.mileage; }
double distanceOf(const DServiceBareme &tariff) { return std::round(Model::mileageByYear(tariff)); }

Values valuesOf(const QList<Tariff> &tariffs, double (*measure)(const DServiceBareme &)) {
    Values values;
    for (const auto &tariff : tariffs)
        if (!values.contains(measure(*tariff))) values << measure(*tariff);
    std::sort(values.begin(), values.end());
    return values;
}

QString optionalText(const QString &key, const QString &style) {
    const QString text = ConfiguratorBundleUtil::getString(key);
    if (text.isEmpty() || ConfiguratorBundleUtil::isDefaultValue(text)) return {};
    return ConfiguratorBundleUtil::getSpanWrapper(text, style);
}

QString descriptionOf(const Model::Group &group) {
    return group && group->multimediaSheet ? group->multimediaSheet->description : QString();
}

} // namespace

// The price list

void Model::setDatas(const List<DServiceBaremeObject> &groups) {
    m_datas = groups;
    m_usesMiles = m_coreModel->initConfiguration() && m_coreModel->initConfiguration()->usingMiles;
    checkRules();
    m_isDataSet = true;
    setDefaultValue();
    setAllServicesGridItemVO();
    if (m_terms.duration > 0) updateAllServicesGridItemVO();
    dispatch<ElvoModelEvent>(ElvoModelEvent::DATAS_ARE_SET);
}

void Model::checkRules() {
    for (const auto &group : m_datas) {
        if (group->priceType != DServicePriceType::RENTAL) continue;
        for (const auto &tariff : tariffsOf(group)) {
            const double steps = mileageByYear(*tariff) / bounds(m_usesMiles).stepByYear;
            if (!std::isfinite(steps) || steps != std::trunc(steps)) group->criteria.remove(tariff);
        }
    }
}

void Model::updateDatas() {
    updateAllServicesGridItemVO();
    dispatch<ElvoModelEvent>(ElvoModelEvent::DATAS_ARE_UPDATED);
}

QList<Model::Group> Model::getAllServicesBaremeObjectsExceptRental() const {
    QList<Group> services;
    for (const auto &group : m_datas)
        if (group->code != BATTERY_RENTAL_CODE) services << group;
    return services;
}

Model::Group Model::getServiceBaremeObjectByID(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_datas);
}

Model::Group Model::getServiceBaremeObjectByBaremeID(const QString &tariffCode) const {
    Group last;
    for (const auto &group : getAllServicesBaremeObjectsExceptRental())
        if (ManagerHelper::getCriterionByCode(tariffCode, group->criteria)) last = group;
    return last;
}

// Tariffs

QList<Tariff> Model::tariffsOf(const Group &group) {
    QList<Tariff> tariffs;
    if (!group) return tariffs;
    for (const auto &tariff : List<DServiceBareme>(group->criteria)) tariffs << tariff;
    return tariffs;
}

Tariff Model::serviceTariff(const Group &group, Terms terms) {
    const auto tariffs = tariffsOf(group);
    for (const auto &tariff : tariffs)
        if (tariffs.size() == 1 || termsOf(*tariff) == terms) return tariff;
    return {};
}

Tariff Model::batteryTariff(Terms terms) const {
    const auto tariff = serviceTariff(getServiceBaremeObjectByID(BATTERY_RENTAL_CODE), terms);
    return tariff && termsOf(*tariff) == terms ? tariff : Tariff();
}

Tariff Model::getCurrentServiceBaremeByID(const QString &code) const {
    return serviceTariff(getServiceBaremeObjectByID(code), m_terms);
}

Tariff Model::getSavedServiceBaremeByID(const QString &code) const {
    return serviceTariff(getServiceBaremeObjectByID(code), savedTerms());
}

QList<Tariff> Model::tariffsFor(Terms terms) const {
    QList<Tariff> tariffs{batteryTariff(terms)};
    for (const auto &group : getAllServicesBaremeObjectsExceptRental())
        tariffs << serviceTariff(group, terms);
    tariffs.removeAll(Tariff());
    return tariffs;
}

Tariff Model::cartTariff() const {
    return m_coreModel->currentCart->serviceBaremeObjectsRental.first().as<DServiceBareme>();
}

// The services on the screen

void Model::setAllServicesGridItemVO() {
    m_items = List<ElvoGridItemVO>::of();
    for (const auto &group : getAllServicesBaremeObjectsExceptRental()) {
        const auto tariffs = tariffsOf(group);
        if (group->priceType != DServicePriceType::RENTAL || tariffs.isEmpty()) continue;
        const bool isChosen = std::any_of(tariffs.begin(), tariffs.end(),
                                          [](const Tariff &one) { return one->state == DState::CHOSEN; });
        const auto service =
            make<ElvoGridItemVO>(group->code, tariffs.last()->name, isChosen ? Look::CHOSEN : Look::POSSIBLE,
                                 tariffs.first()->price);
        service->description = descriptionOf(group);
        service->urlImage = group->imagePath;
        m_items.add(service);
    }
}

void Model::updateAllServicesGridItemVO() {
    for (const auto &service : m_items) {
        const auto tariff = getCurrentServiceBaremeByID(service->code);
        service->price = tariff ? tariff->price : Ref<DPrice>();
        const bool isDisabled = service->state == Look::DISABLED;
        if (tariff && isDisabled) service->state = service->oldState;
        if (!tariff && !isDisabled) service->oldState = std::exchange(service->state, Look::DISABLED);
    }
}

Ref<ElvoGridItemVO> Model::item(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_items);
}

QList<Tariff> Model::getSelectedServicesCriterion() const {
    QList<Tariff> tariffs;
    for (const auto &service : m_items)
        if (service->state == Look::CHOSEN) tariffs << getCurrentServiceBaremeByID(service->code);
    tariffs.removeAll(Tariff());
    return tariffs;
}

QStringList Model::endedServices() const {
    QStringList names;
    for (const auto &service : m_items)
        if (service->state == Look::DISABLED && service->oldState == Look::CHOSEN) names << service->name;
    return names;
}

// The terms

uint Model::currentMileageByYear() const {
    return m_terms.duration == 0 ? 0 : uint(m_terms.mileage / (m_terms.duration / 12.0));
}

void Model::setCurrentDuration(uint duration) {
    takeNearest(batteryTariffs(durationOf, duration, duration), mileageOf, m_terms.mileage,
                ElvoModelEvent::DURATION_SLIDER_IS_UPDATED);
}

void Model::setCurrentDurationByMileageByYear(uint duration, uint distance) {
    takeNearest(batteryTariffs(durationOf, duration, duration), distanceOf, distance,
                ElvoModelEvent::DURATION_SLIDER_IS_UPDATED);
}

void Model::setCurrentMileage(uint mileage) {
    takeNearest(batteryTariffs(mileageOf, mileage, mileage), durationOf, m_terms.duration,
                ElvoModelEvent::MILEAGE_SLIDER_IS_UPDATED);
}

void Model::setCurrentMileageByYear(uint distance) {
    takeNearest(batteryTariffs(distanceOf, distance, distance), durationOf, m_terms.duration,
                ElvoModelEvent::MILEAGE_SLIDER_IS_UPDATED);
}

// The terms are always taken from a tariff: computed, they could miss it by a rounding.
void Model::takeNearest(const QList<Tariff> &tariffs, Measure measure, double wanted,
                        const QString &sliderEvent) {
    const auto gap = [&](const Tariff &one) {
        return std::pair(std::abs(measure(*one) - wanted), measure(*one));
    };
    const auto nearest = std::min_element(tariffs.begin(), tariffs.end(),
                                          [&](const Tariff &a, const Tariff &b) { return gap(a) < gap(b); });
    if (nearest != tariffs.end()) m_terms = termsOf(**nearest);
    updateAllServicesGridItemVO();
    dispatch<ElvoModelEvent>(sliderEvent);
    dispatch<ElvoModelEvent>(ElvoModelEvent::CURRENT_CONFIGURATION_IS_UPDATED);
}

void Model::saveTerms() {
    m_coreModel->elvoCurrentDuration = m_terms.duration;
    m_coreModel->elvoCurrentMileage = m_terms.mileage;
}

void Model::setDefaultValue() {
    if (!cartTariff()) return;
    m_terms = termsOf(*cartTariff());
    saveTerms();
}

void Model::restoreFromCart() {
    setDefaultValue();
    for (const auto &service : m_items) service->state = Look::POSSIBLE;
    for (const auto &tariff : m_coreModel->currentCart->serviceBaremeObjectsRental)
        if (const auto group = getServiceBaremeObjectByBaremeID(tariff->code); group && item(group->code))
            item(group->code)->state = Look::CHOSEN;
    updateAllServicesGridItemVO();
    dispatch<ElvoModelEvent>(ElvoModelEvent::CURRENT_CONFIGURATION_IS_UPDATED);
}

bool Model::haveTermsChanged() const {
    return cartTariff() && m_terms.duration > 0 && m_terms.mileage > 0 && termsOf(*cartTariff()) != m_terms;
}

// The sliders' values

QList<Tariff> Model::batteryTariffs(Measure measure, double least, double most) const {
    auto tariffs = batteryTariffs();
    tariffs.removeIf([&](const Tariff &one) { return measure(*one) < least || measure(*one) > most; });
    return tariffs;
}

Values Model::getAllDuration() const {
    return valuesOf(batteryTariffs(durationOf, MIN_DURATION, MAX_DURATION), durationOf);
}

Values Model::getAllMileage() const {
    const Bounds &market = bounds(m_usesMiles);
    return valuesOf(batteryTariffs(mileageOf, market.minMileage, market.maxMileage), mileageOf);
}

Values Model::getAllMileageByYear() const {
    const Bounds &market = bounds(m_usesMiles);
    return valuesOf(batteryTariffs(distanceOf, market.minByYear, market.maxByYear), distanceOf);
}

Values Model::getMileageByCurrentDuration() const {
    return valuesOf(batteryTariffs(durationOf, m_terms.duration, m_terms.duration), mileageOf);
}

Values Model::getDurationByCurrentMileage() const {
    return valuesOf(batteryTariffs(mileageOf, m_terms.mileage, m_terms.mileage), durationOf);
}

Values Model::getDurationByMileageByYear(double distance) const {
    return valuesOf(batteryTariffs(distanceOf, distance, distance), durationOf);
}

Values Model::getGraduationVector(const Values &values) {
    if (values.isEmpty()) return {};
    return {values.first(), (values.first() + values.last()) / 2, values.last()};
}

// Prices and texts

QString Model::totalPrice() const {
    const auto tariffs = List<DCriterion>::of({getCurrentBatteryRentalServiceBareme()});
    for (const auto &tariff : getSelectedServicesCriterion()) tariffs.add(tariff);
    return PriceHelper::getFormatedPrice(PriceHelper::getTotal(tariffs), true);
}

QString Model::cartPrice() const {
    return PriceHelper::getFormatedPrice(
        PriceHelper::getTotal(m_coreModel->currentCart->serviceBaremeObjectsRental), true);
}

void Model::updatePriceExtension() {
    dispatch<ElvoModelEvent>(ElvoModelEvent::PRICES_ARE_UPDATED);
    dispatchToModules<UpdatePricesEvent>(UpdatePricesEvent::UPDATE_PRICES_EVENT);
}

QString Model::getBatteryRentalDescription() const {
    return descriptionOf(getServiceBaremeObjectByID(BATTERY_RENTAL_CODE));
}

QString Model::batteryInfoTitle() { return optionalText(u"nexil.elvo.empty"_s, u"elvoBatteryInfoTitle"_s); }

QString Model::batteryInfoDescription() {
    return optionalText(u"nexil.elvo.empty.desc"_s, u"elvoBatteryInfoDesc"_s);
}

void Model::dispose() {
    m_items = nullptr;
    ConfiguratorActor::dispose();
}

} // namespace b2c
