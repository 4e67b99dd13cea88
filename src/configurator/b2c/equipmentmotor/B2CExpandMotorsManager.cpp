/*
 * Fills the motor side of a chooser: it takes over the server's motors, gearboxes and energies,
 * then has the base class build the list, which calls back into describe() for each motor. The
 * base class also calls pictureOfSelection(), which puts the chosen motor's picture in the shared
 * cache, and describe() takes it from there when the list is next built. The lists must be set
 * before buildList(), since that reads them through criteria().
 */
#include "configurator/b2c/equipmentmotor/B2CExpandMotorsManager.h"

#include "configurator/b2c/equipmentmotor/EquipMotorEvents.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

// A missing group counts as an empty one, so callers can loop over it or take its first entry
// without a test.
List<DCriterion> criteriaOf(const Ref<DCriterionObject> &group) {
    return group ? group->criteria : List<DCriterion>();
}

Ref<DCriterion> findByName(const List<DCriterion> &criteria, const QString &name) {
    for (const auto &criterion : criteria)
        if (criterion->name.compare(name, Qt::CaseInsensitive) == 0) return criterion;
    return {};
}

} // namespace

// When the server sends no motors, the cart's own motor becomes the whole list, so the chooser
// still has it to show.
void B2CExpandMotorsManager::parseData(const Ref<DMotorizationData> &data) {
    m_motors = criteriaOf(data->motors);
    if (const auto &own = m_coreModel->currentCart->motor; own && m_motors.isEmpty())
        m_motors = List<DMotor>::of({own});
    m_gearboxes = criteriaOf(data->gearboxes);
    m_energies = criteriaOf(data->energies);
    buildList(m_config->isHeadingActiveById(AirHeadingConst::EMISSION_CLASS));
}

List<DMotor> B2CExpandMotorsManager::getMotorsItems() {
    if (m_motors.size() < 2) return m_motors;
    // A motor without an energy compares as an empty name and so comes before the named ones of
    // the same state.
    const auto byEnergy = [](const DMotor &a, const DMotor &b) {
        const auto name = [](const DMotor &motor) {
            const auto energy = criteriaOf(motor.energy).first();
            return energy ? energy->name : QString();
        };
        return name(a).compare(name(b));
    };
    m_motors.setSort(Sort()
                         .by(&ConfiguratorModelUtil::stateAndAvailabilityCompareFunction)
                         .by(byEnergy)
                         .by(&DMotor::name));
    m_motors.refresh();
    return m_motors;
}

Ref<DCriterion> B2CExpandMotorsManager::getGearBoxesByName(const QString &name) const {
    return findByName(m_gearboxes, name);
}

Ref<DCriterion> B2CExpandMotorsManager::getEnergiesByName(const QString &name) const {
    return findByName(m_energies, name);
}

Ref<DCriterion> B2CExpandMotorsManager::getRelevantCriteria(const Ref<DTechnicalCriterionObject> &figure) {
    if (!figure) return {};
    Ref<DCriterion> relevant = figure->criteria.first();
    double greatest = 0;
    // Only a strictly greater value takes over, so of 4.1, 5.3 and 5.3 the first 5.3 stays. With 0
    // and 0 nothing takes over and the first entry is returned.
    for (const auto &criterion : List<DTechnicalCriterion>(figure->criteria)) {
        if (!(criterion->value > greatest)) continue;
        greatest = criterion->value;
        relevant = criterion;
    }
    return relevant;
}

void B2CExpandMotorsManager::describe(ExpandContainerListItemVO &item,
                                      const Ref<DCriterion> &criterion) const {
    const QString &style = B2CEquipMotorCSSModel::EXPAND_CONTAINER_LIST_ITEM_DETAIL;
    const auto motor = criterion.as<DMotor>();
    // makeItem() has already put the escaped motor name in the label, so the energy is escaped too
    // before it goes in front.
    if (const auto energy = getRelevantCriteria(motor->energy); energy && !energy->name.isEmpty())
        item.titleText.label.prepend(energy->name.toHtmlEscaped() + u' ');
    // An item that has its picture already is skipped by loadPreviews(), unless the car is new.
    if (motor->code == m_cache->selectedMotorId) item.image = m_cache->selectedMotorBmd;

    item.singleColumnDetails = true;
    for (const auto &figure :
         {motor->consumption, motor->urbanConsumption, motor->extraUrbanConsumption, motor->co2, motor->power,
          motor->gearbox, motor->autonomyNedc, motor->maxLoad}) {
        const auto relevant = getRelevantCriteria(figure);
        if (!relevant || relevant->name.isEmpty()) continue;
        // With a caption, nameBis stands on the left and the value on the right; without one, the
        // value takes the left side alone.
        const bool hasCaption = !relevant->nameBis.isEmpty();
        item.details << detailLine(hasCaption ? relevant->nameBis : relevant->name);
        if (hasCaption)
            item.details.last().textRight = {relevant->name.toHtmlEscaped(), style, AirColorConst::BLACK};
    }

    const QString mention = ConfiguratorBundleUtil::getString(B2CEquipMotorBundleModel::LEGALS_ELVO);
    if (m_coreModel->initConfiguration()->modelInfos->eletric &&
        !ConfiguratorBundleUtil::isDefaultValue(mention))
        item.legalMentionElvo = ConfiguratorBundleUtil::getSpanWrapper(mention, style);
}

void B2CExpandMotorsManager::pictureOfSelection(const Item &item) {
    m_cache->selectedMotorId = item->id;
    m_cache->selectedMotorBmd = item->image->clone(); // the cache frees its own
}

// This one goes over the context bus, while the two price events below are sent by the manager
// itself, so listeners must register in different places.
void B2CExpandMotorsManager::dispatchParseComplete() {
    contextBus()->dispatch<ParseMotorsDataEvent>(ParseMotorsDataEvent::PARSE_MOTORS_RESULT);
}

void B2CExpandMotorsManager::dispatchPriceReady() { dispatch<MotorEvent>(MotorEvent::PRICE_READY); }
void B2CExpandMotorsManager::dispatchFinancementReady() {
    dispatch<MotorEvent>(MotorEvent::FINANCEMENT_READY);
}

} // namespace b2c
