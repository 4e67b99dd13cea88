/*
 * Keeps the motors, gearboxes and energies of one parsed answer and finds them by code or by name.
 * parseData() replaces the three lists together and sets dataParsed before it dispatches
 * DATA_COMPLETE, so listeners find everything in place. getMotorsItems() sorts the very list that
 * motors() and the lookups read, and dispose() drops all three lists before it calls the base.
 */
#include "configurator/common/core/managers/AbstractMotorsManager.h"

#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace common {

namespace {

template <class Object> List<DCriterion> criteriaOf(const Ref<Object> &object) {
    return object ? object->criteria : List<DCriterion>();
}

// A motor without an energy gives a null string, which compares below any real name and so comes
// first among motors of equal state and availability.
QString energyOf(const DMotor &motor) {
    const auto energy = criteriaOf(motor.energy).first();
    return energy ? energy->name : QString();
}

Ref<DTechnicalCriterion> findByName(const List<DTechnicalCriterion> &criteria, const QString &name) {
    for (const auto &criterion : criteria)
        if (criterion->name.toLower() == name.toLower()) return criterion;
    return {};
}

} // namespace

void AbstractMotorsManager::parseData(const Ref<DMotorizationData> &data, bool notify) {
    m_items = criteriaOf(data->motors);
    m_gearboxes = criteriaOf(data->gearboxes);
    m_energies = criteriaOf(data->energies);
    dataParsed = true;
    if (notify) dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

List<DMotor> AbstractMotorsManager::getMotorsItems() {
    if (m_items.size() < 2) return m_items;
    const auto byEnergy = [](const DMotor &a, const DMotor &b) { return energyOf(a).compare(energyOf(b)); };
    // Each key decides only where the ones before it tie: two motors of equal state and
    // availability go by energy, and two of the same energy by their own name.
    m_items.setSort(Sort()
                        .by(&ConfiguratorModelUtil::stateAndAvailabilityCompareFunction)
                        .by(byEnergy)
                        .by(&DMotor::name));
    m_items.refresh();
    return m_items;
}

Ref<DMotor> AbstractMotorsManager::getMotorByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_items);
}

Ref<DTechnicalCriterion> AbstractMotorsManager::getGearboxByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_gearboxes);
}

Ref<DTechnicalCriterion> AbstractMotorsManager::getEnergyByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_energies);
}

Ref<DTechnicalCriterion> AbstractMotorsManager::getGearBoxesByName(const QString &name) const {
    return findByName(m_gearboxes, name);
}

Ref<DTechnicalCriterion> AbstractMotorsManager::getEnergiesByName(const QString &name) const {
    return findByName(m_energies, name);
}

void AbstractMotorsManager::dispose() {
    m_items = nullptr;
    m_gearboxes = nullptr;
    m_energies = nullptr;
    AbstractCoreManager::dispose();
}

} // namespace common
