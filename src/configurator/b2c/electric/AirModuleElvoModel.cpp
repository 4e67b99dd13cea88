/*
 * Holds the tariffs of battery and services and works out which of them fit a pair of duration and
 * mileage. setDatas filters the price list, picks the first terms and builds the items for the
 * grid, so it comes before other use. A slider's setter moves the current terms to a real tariff,
 * refreshes name, price and state of the items, and then dispatches its events. Saved terms live
 * in the core model and change only through saveTerms here. Whether a service is rented comes from
 * the selection queue.
 */
#include "configurator/b2c/electric/AirModuleElvoModel.h"

#include "configurator/b2c/electric/ElvoEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

using Tariff = AirModuleElvoModel::Tariff;
using Values = AirModuleElvoModel::Values;
using Look = AirGridItemState;

struct Bounds {
    double minMileage, maxMileage, minByYear, maxByYear, stepByYear;
};
// checkRules counts steps from zero, so the yearly limits are whole multiples of the step: 40000 /
// 2500 = 16 and 25500 / 1500 = 17.
constexpr Bounds KILOMETRES{10000, 200000, 2500, 40000, 2500}, MILES{7500, 120000, 4500, 25500, 1500};
constexpr double MIN_DURATION = 12, MAX_DURATION = 84; // months

const Bounds &bounds(bool usesMiles) { return usesMiles ? MILES : KILOMETRES; }

double durationOf(const DServiceBareme &tariff) { return tariff.length; }
double mileageOf(const DServiceBareme &tariff) { return tariff.mileage; }
// Rounded, so that a whole number from a slider can be compared for equality: 20000 over 36 months
// is 6666.67 a year and counts as 6667.
double distanceOf(const DServiceBareme &tariff) {
    return std::round(AirModuleElvoModel::mileageByYear(tariff));
}

Values valuesOf(const QList<Tariff> &tariffs, double (*measure)(const DServiceBareme &)) {
    Values values;
    for (const auto &tariff : tariffs)
        if (!values.contains(measure(*tariff))) values << measure(*tariff);
    std::sort(values.begin(), values.end());
    return values;
}

// Empty where the bundle has no text or only its default value, so no empty span is returned.
QString optionalText(const QString &key, const QString &style) {
    const QString text = ConfiguratorBundleUtil::getString(key);
    if (text.isEmpty() || ConfiguratorBundleUtil::isDefaultValue(text)) return {};
    return ConfiguratorBundleUtil::getSpanWrapper(text, style);
}

QString descriptionOf(const AirModuleElvoModel::Group &group) {
    return group && group->multimediaSheet ? group->multimediaSheet->description : QString();
}

} // namespace

// The price list

void AirModuleElvoModel::setDatas(const List<DServiceBaremeObject> &groups) {
    // The steps below build on each other: the unit before checkRules, which picks its step by it;
    // the filtered tariffs before the default terms; and terms and items before takeStates, which
    // needs both.
    m_datas = groups;
    // A car from a link may have a battery tariff that is no longer offered.
    if (const auto own = cartTariff(); own && isBatteryRented()) {
        // isBatteryRented has just found a tariff in this group, so the lookup can't be null here.
        const auto &offered = getServiceBaremeObjectByID(CartVO::BATTERY_RENTAL_CODE)->criteria;
        if (!ManagerHelper::getCriterionByCode(own->code, offered)) offered.add(own);
    }
    m_usesMiles = m_coreModel->initConfiguration() && m_coreModel->initConfiguration()->usingMiles;
    checkRules();
    m_isDataSet = true;
    setDefaultValue();
    setAllServicesGridItemVO();
    takeStates();
    dispatch<ElvoModelEvent>(ElvoModelEvent::DATAS_ARE_SET);
    m_coreModel->isBatteryOffered = isBatteryRented();
    if (m_coreModel->currentCart->rentals().isEmpty()) updatePriceExtension(); // which must tell of that
}

void AirModuleElvoModel::checkRules() {
    const auto rented = m_coreModel->currentCart->rentals();
    for (const auto &group : m_datas) {
        if (group->priceType != DServicePriceType::RENTAL) continue;
        // tariffsOf returns a list of its own, so removing from the group's criteria does not
        // disturb the loop.
        for (const auto &tariff : tariffsOf(group)) {
            const bool isOwn = bool(ManagerHelper::getCriterionByCode(tariff->code, rented));
            if (isOwn) tariff->state = DState::CHOSEN; // a price list need not know the car
            const double steps = mileageByYear(*tariff) / bounds(m_usesMiles).stepByYear;
            // In kilometres, 30000 over 36 months is 10000 a year, or 4 steps, and stays; 25000 is
            // 8333.33, or 3.33 steps, and goes unless it is the car's own. A length of 0 gives no
            // finite number and goes in either case. A mileage of 0 gives 0 steps and stays, which
            // tariffs without a distance rely on.
            if (!std::isfinite(steps) || (steps != std::trunc(steps) && !isOwn))
                group->criteria.remove(tariff);
        }
    }
}

void AirModuleElvoModel::updateDatas() {
    takeStates();
    dispatch<ElvoModelEvent>(ElvoModelEvent::DATAS_ARE_UPDATED);
}

QList<AirModuleElvoModel::Group> AirModuleElvoModel::getAllServicesBaremeObjectsExceptRental() const {
    QList<Group> services;
    for (const auto &group : m_datas)
        if (group->code != CartVO::BATTERY_RENTAL_CODE) services << group;
    return services;
}

AirModuleElvoModel::Group AirModuleElvoModel::getServiceBaremeObjectByID(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_datas);
}

// Searches to the end, so if several services hold the tariff the last one is returned; if none
// does, null.
AirModuleElvoModel::Group
AirModuleElvoModel::getServiceBaremeObjectByBaremeID(const QString &tariffCode) const {
    Group last;
    for (const auto &group : getAllServicesBaremeObjectsExceptRental())
        if (ManagerHelper::getCriterionByCode(tariffCode, group->criteria)) last = group;
    return last;
}

// Tariffs

QList<Tariff> AirModuleElvoModel::tariffsOf(const Group &group) {
    QList<Tariff> tariffs;
    // An unknown code gives a null group and so no tariffs, which lets callers pass on a lookup
    // without a check.
    if (!group) return tariffs;
    for (const auto &tariff : List<DServiceBareme>(ManagerHelper::getTariffs(*group))) tariffs << tariff;
    return tariffs;
}

// With terms of 36 months and 30000, a tariff of 36 months without a mileage borrows the 30000 and
// matches, while one of 24 months does not. A single tariff matches whatever the terms are.
Tariff AirModuleElvoModel::serviceTariff(const Group &group, Terms terms) const {
    const auto tariffs = tariffsOf(group);
    for (const auto &tariff : tariffs) {
        const Terms own{uint(tariff->length), tariff->mileage == 0 ? terms.mileage : uint(tariff->mileage)};
        if (tariffs.size() == 1 || own == terms) return tariff;
    }
    // With a rented battery the terms are binding, and null makes updateAllServicesGridItemVO
    // disable the service. Without one, the chosen tariff or else the first is used; an empty list
    // still gives null.
    if (isBatteryRented()) return {};
    for (const auto &tariff : tariffs)
        if (tariff->state == DState::CHOSEN) return tariff; // a car from a link may have another one
    return tariffs.value(0);
}

Tariff AirModuleElvoModel::batteryTariff(Terms terms) const {
    for (const auto &tariff : batteryTariffs())
        if (termsOf(*tariff) == terms) return tariff;
    return {};
}

Tariff AirModuleElvoModel::getCurrentServiceBaremeByID(const QString &code) const {
    return serviceTariff(getServiceBaremeObjectByID(code), m_terms);
}

Tariff AirModuleElvoModel::getSavedServiceBaremeByID(const QString &code) const {
    return serviceTariff(getServiceBaremeObjectByID(code), savedTerms());
}

// Each lookup may give null, for the battery as for a service, so the gaps are taken out at the
// end.
QList<Tariff> AirModuleElvoModel::tariffsFor(Terms terms) const {
    QList<Tariff> tariffs{batteryTariff(terms)};
    for (const auto &group : getAllServicesBaremeObjectsExceptRental())
        tariffs << serviceTariff(group, terms);
    tariffs.removeAll(Tariff());
    return tariffs;
}

// The services on the screen

void AirModuleElvoModel::setAllServicesGridItemVO() {
    m_items = List<ElvoGridItemVO>::of();
    for (const auto &group : getAllServicesBaremeObjectsExceptRental()) {
        const auto tariffs = tariffsOf(group);
        if (group->priceType != DServicePriceType::RENTAL || tariffs.isEmpty()) continue;
        // Name and price are provisional: updateAllServicesGridItemVO replaces them with the
        // current tariff's. Where the terms have none, the price is cleared and this name stays.
        const auto service =
            make<ElvoGridItemVO>(group->code, tariffs.last()->name, Look::POSSIBLE, tariffs.first()->price);
        service->description = descriptionOf(group);
        service->urlImage = group->imagePath;
        m_items.add(service);
    }
}

// One service may have replaced another, and others may have been tapped meanwhile. What the saved terms rule
// out stays wished for.
void AirModuleElvoModel::takeStates() {
    for (const auto &service : m_items) {
        bool isRented = false;
        for (const auto &tariff : tariffsOf(getServiceBaremeObjectByID(service->code))) {
            const DState state = m_selections->stateOf(*tariff);
            // One rented tariff is enough, whichever terms it has.
            isRented |= state == DState::CHOSEN || state == DState::IMPLIED;
        }
        // A service that is neither rented nor available under the saved terms keeps its state, so
        // a wish made on the screen survives.
        if (isRented || getSavedServiceBaremeByID(service->code))
            service->state = isRented ? Look::CHOSEN : Look::POSSIBLE;
    }
    // The loop may have overwritten DISABLED. This sets it again where the current terms have no
    // tariff, and keeps the new state in oldState.
    updateAllServicesGridItemVO();
}

// Disables a service when the terms leave it without a tariff and gives its state back when they
// return: CHOSEN goes to oldState, then comes back. oldState is written only on the way into
// DISABLED, so repeated calls while disabled don't lose it.
void AirModuleElvoModel::updateAllServicesGridItemVO() {
    for (const auto &service : m_items) {
        const auto tariff = getCurrentServiceBaremeByID(service->code);
        service->price = tariff ? tariff->price : Ref<DPrice>();
        if (tariff) service->name = tariff->name; // which may tell its terms
        const bool isDisabled = service->state == Look::DISABLED;
        if (tariff && isDisabled) service->state = service->oldState;
        if (!tariff && !isDisabled) service->oldState = std::exchange(service->state, Look::DISABLED);
    }
}

Ref<ElvoGridItemVO> AirModuleElvoModel::item(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_items);
}

// A chosen service that the terms rule out is DISABLED by then, so it adds nothing to the total.
QList<Tariff> AirModuleElvoModel::getSelectedServicesCriterion() const {
    QList<Tariff> tariffs;
    for (const auto &service : m_items)
        if (service->state == Look::CHOSEN) tariffs << getCurrentServiceBaremeByID(service->code);
    tariffs.removeAll(Tariff());
    return tariffs;
}

// Compares the items with the cart by the group's code, which a rental carries as codeBis. With A
// and B in the cart and B and C chosen, A is ended and C added. A disabled service counts as not
// chosen.
QStringList AirModuleElvoModel::changedServices(bool isAdded) const {
    QSet<QString> rented;
    for (const auto &tariff : m_coreModel->currentCart->rentals()) rented << tariff->codeBis;
    QStringList names;
    for (const auto &service : m_items) {
        const bool isChosen = service->state == Look::CHOSEN;
        if (isChosen == isAdded && rented.contains(service->code) != isAdded) names << service->name;
    }
    return names;
}

// The terms

uint AirModuleElvoModel::currentMileageByYear() const {
    // A duration of 0 means that there are no terms, and must not be divided by.
    return m_terms.duration == 0 ? 0 : uint(m_terms.mileage / (m_terms.duration / 12.0));
}

// Keeps the total distance as near as it can: from 24 months and 20000, a move to 36 months looks
// for 20000 again.
void AirModuleElvoModel::setCurrentDuration(uint duration) {
    takeNearest(batteryTariffs(durationOf, duration, duration), mileageOf, m_terms.mileage,
                ElvoModelEvent::DURATION_SLIDER_IS_UPDATED);
}

// Keeps the yearly distance instead: at 36 months, 10000 a year leads to the tariff with 30000.
void AirModuleElvoModel::setCurrentDurationByMileageByYear(uint duration, uint distance) {
    takeNearest(batteryTariffs(durationOf, duration, duration), distanceOf, distance,
                ElvoModelEvent::DURATION_SLIDER_IS_UPDATED);
}

void AirModuleElvoModel::setCurrentMileage(uint mileage) {
    takeNearest(batteryTariffs(mileageOf, mileage, mileage), durationOf, m_terms.duration,
                ElvoModelEvent::MILEAGE_SLIDER_IS_UPDATED);
}

void AirModuleElvoModel::setCurrentMileageByYear(uint distance) {
    takeNearest(batteryTariffs(distanceOf, distance, distance), durationOf, m_terms.duration,
                ElvoModelEvent::MILEAGE_SLIDER_IS_UPDATED);
}

// Equal gaps go to the smaller value: for a wanted 36, with 24 and 48 on offer, 24 is taken. No
// tariffs give null.
Tariff AirModuleElvoModel::nearest(const QList<Tariff> &tariffs, Measure measure, double wanted) {
    const auto gap = [&](const Tariff &one) {
        return std::pair(std::abs(measure(*one) - wanted), measure(*one));
    };
    const auto found = std::min_element(tariffs.begin(), tariffs.end(),
                                        [&](const Tariff &a, const Tariff &b) { return gap(a) < gap(b); });
    return found == tariffs.end() ? Tariff() : *found;
}

// The terms are always taken from a tariff: computed, they could miss it by a rounding.
void AirModuleElvoModel::takeNearest(const QList<Tariff> &tariffs, Measure measure, double wanted,
                                     const QString &sliderEvent) {
    // Without a candidate the terms stay as they are, but the events still go out. The items are
    // refreshed before them, so listeners read prices that fit the terms.
    if (const auto tariff = nearest(tariffs, measure, wanted)) m_terms = termsOf(*tariff);
    updateAllServicesGridItemVO();
    dispatch<ElvoModelEvent>(sliderEvent);
    dispatch<ElvoModelEvent>(ElvoModelEvent::CURRENT_CONFIGURATION_IS_UPDATED);
}

void AirModuleElvoModel::saveTerms() {
    m_coreModel->elvoCurrentDuration = m_terms.duration;
    m_coreModel->elvoCurrentMileage = m_terms.mileage;
}

void AirModuleElvoModel::setDefaultValue() {
    // Not a number when no tariff lies within the yearly bounds. Both comparisons in
    // batteryTariffs are then false, so no tariff is filtered out and the shortest of them all is
    // taken.
    const double least = firstOf(getAllMileageByYear()); // what a slider shows first
    // Wanting a duration of 0 picks the shortest contract. With neither a cart tariff nor a
    // battery, the terms become zero.
    const auto tariff =
        cartTariff() ? cartTariff() : nearest(batteryTariffs(distanceOf, least, least), durationOf, 0);
    m_terms = tariff ? termsOf(*tariff) : Terms();
    saveTerms();
}

void AirModuleElvoModel::restoreFromCart() {
    setDefaultValue();
    // Needed because takeStates leaves alone what the saved terms rule out; an old wish would
    // otherwise outlive the restore.
    for (const auto &service : m_items) service->state = Look::POSSIBLE;
    takeStates();
    dispatch<ElvoModelEvent>(ElvoModelEvent::CURRENT_CONFIGURATION_IS_UPDATED);
}

// False while the battery has no tariff for the current terms. The cart's tariff is the measure
// where there is one, otherwise the saved terms.
bool AirModuleElvoModel::haveTermsChanged() const {
    return getCurrentBatteryRentalServiceBareme() &&
           m_terms != (cartTariff() ? termsOf(*cartTariff()) : savedTerms());
}

// The sliders' values

QList<Tariff> AirModuleElvoModel::batteryTariffs(Measure measure, double least, double most) const {
    auto tariffs = batteryTariffs();
    // Both ends are included, so passing the same value twice selects exactly that value.
    tariffs.removeIf([&](const Tariff &one) { return measure(*one) < least || measure(*one) > most; });
    return tariffs;
}

Values AirModuleElvoModel::getAllDuration() const {
    return valuesOf(batteryTariffs(durationOf, MIN_DURATION, MAX_DURATION), durationOf);
}

Values AirModuleElvoModel::getAllMileage() const {
    const Bounds &market = bounds(m_usesMiles);
    return valuesOf(batteryTariffs(mileageOf, market.minMileage, market.maxMileage), mileageOf);
}

Values AirModuleElvoModel::getAllMileageByYear() const {
    const Bounds &market = bounds(m_usesMiles);
    return valuesOf(batteryTariffs(distanceOf, market.minByYear, market.maxByYear), distanceOf);
}

Values AirModuleElvoModel::getMileageByCurrentDuration() const {
    return valuesOf(batteryTariffs(durationOf, m_terms.duration, m_terms.duration), mileageOf);
}

// No market bounds here: the car's own tariff may lie outside them and must still be reachable.
Values AirModuleElvoModel::getDurationByCurrentMileage() const {
    return valuesOf(batteryTariffs(mileageOf, m_terms.mileage, m_terms.mileage), durationOf);
}

Values AirModuleElvoModel::getDurationByMileageByYear(double distance) const {
    return valuesOf(batteryTariffs(distanceOf, distance, distance), durationOf);
}

// The middle is computed and need not be on offer: 12, 24 and 84 give 12, 48 and 84. A single
// value comes back three times.
Values AirModuleElvoModel::getGraduationVector(const Values &values) {
    if (values.isEmpty()) return {};
    return {values.first(), (values.first() + values.last()) / 2, values.last()};
}

// Prices and texts

QString AirModuleElvoModel::totalPrice() const {
    const auto battery = getCurrentBatteryRentalServiceBareme();
    // No total without a battery tariff, even when services are chosen.
    if (!battery) return {};
    const auto tariffs = List<DCriterion>::of({battery});
    for (const auto &tariff : getSelectedServicesCriterion()) tariffs.add(tariff);
    return PriceHelper::getFormatedPrice(PriceHelper::getTotal(tariffs), true);
}

QString AirModuleElvoModel::cartPrice() const {
    return PriceHelper::getFormatedPrice(PriceHelper::getTotal(m_coreModel->currentCart->rentals()), true);
}

void AirModuleElvoModel::updatePriceExtension() {
    dispatch<ElvoModelEvent>(ElvoModelEvent::PRICES_ARE_UPDATED);
    dispatchToModules<UpdatePricesEvent>(UpdatePricesEvent::UPDATE_PRICES_EVENT);
}

QString AirModuleElvoModel::getBatteryRentalDescription() const {
    return descriptionOf(getServiceBaremeObjectByID(CartVO::BATTERY_RENTAL_CODE));
}

QString AirModuleElvoModel::batteryInfoTitle() {
    return optionalText(u"nexil.elvo.empty"_s, u"elvoBatteryInfoTitle"_s);
}

QString AirModuleElvoModel::batteryInfoDescription() {
    return optionalText(u"nexil.elvo.empty.desc"_s, u"elvoBatteryInfoDesc"_s);
}

void AirModuleElvoModel::dispose() {
    m_items = nullptr;
    ConfiguratorActor::dispose();
}

} // namespace b2c
