#include "configurator/common/core/model/CartVO.h"

#include "configurator/common/core/model/ManagerHelper.h"

namespace common {

namespace {
void removeByCode(const List<DCriterion> &list, const QString &code) {
    for (int i = 0; i < list.size(); ++i)
        if (list.at(i)->code == code) return list.removeAt(i);
}

void addFirstOfEach(const List<DCriterion> &list, const List<DServiceBaremeObject> &objects) {
    for (const auto &object : objects)
        if (const auto first = object->criteria.first()) list.add(first);
}
} // namespace

List<DCriterion> CartVO::getCriteria() const {
    const auto all = List<DCriterion>::of();
    if (equipmentLevel) all.add(equipmentLevel);
    if (motor) all.add(motor);
    for (const auto &list : {options, packs, services, serviceBaremeObjectsRental, serviceBaremeObjectsCash,
                             technicalCriteria, technicalCriteriaEquip, visualizations})
        all.addAll(list);
    return all;
}

List<QString> CartVO::getCodes() const { return ManagerHelper::getCriterionCodes(getCriteria()); }

void CartVO::removeCriterion(const DCriterion &criterion) {
    const QString &code = criterion.code;
    if (!criterion.type) return;
    switch (criterion.type.value()) {
    case DDataType::COLOR:
    case DDataType::RIM:
    case DDataType::SADDLERY:
    case DDataType::CUSTOMIZATION: return removeByCode(visualizations, code);
    case DDataType::EQUIPMENT_LEVEL:
        if (equipmentLevel && equipmentLevel->code == code) equipmentLevel = nullptr;
        return;
    case DDataType::GMP:
        if (motor && motor->code == code) motor = nullptr;
        return;
    case DDataType::TECHNICAL_CRITERIA: return removeByCode(technicalCriteria, code);
    case DDataType::OPTION: return removeByCode(options, code);
    case DDataType::PACK:
    case DDataType::UNIVERSE: return removeByCode(packs, code);
    case DDataType::SERVICE: return removeByCode(services, code);
    case DDataType::BAREME_RENTAL: return removeByCode(serviceBaremeObjectsRental, code);
    case DDataType::BAREME_CASH: return removeByCode(serviceBaremeObjectsCash, code);
    case DDataType::UNKNOWN: return;
    }
}

Ref<DCriterion> CartVO::getItemByCode(const QString &code) const {
    if (motor && motor->code == code) return motor;
    if (equipmentLevel && equipmentLevel->code == code) return equipmentLevel;
    for (const auto &list : {visualizations, options, packs, serviceBaremeObjectsRental})
        if (const auto found = ManagerHelper::getCriterionByCode(code, list)) return found;
    return {};
}

void CartVO::refreshVisualisationCart(const List<DCriterion> &colors, const List<DCriterion> &rims,
                                      const List<DCriterion> &saddleries,
                                      const List<DCriterion> &exteriorCustomizations,
                                      const List<DCriterion> &interiorCustomizations,
                                      const List<DCriterion> &universes) {
    visualizations.clear();
    for (const auto &list :
         {colors, rims, saddleries, interiorCustomizations, exteriorCustomizations, universes})
        visualizations.addAll(list);
}

void CartVO::addServiceBaremeObjectsRental(const List<DServiceBaremeObject> &objects) {
    addFirstOfEach(serviceBaremeObjectsRental, objects);
}

void CartVO::addServiceBaremeObjectsCash(const List<DServiceBaremeObject> &objects) {
    addFirstOfEach(serviceBaremeObjectsCash, objects);
}

void CartVO::removeAllItemBaremesCashElvo() { removeCashItems(true); }

void CartVO::removeAllItemBaremesCashServices() { removeCashItems(false); }

void CartVO::removeCashItems(bool elvo) {
    for (int i = serviceBaremeObjectsCash.size() - 1; i >= 0; --i) {
        const auto service = serviceBaremeObjectsCash.at(i).as<DService>();
        const bool isElvo =
            service && service->domainCode.compare(QLatin1String("Elvo"), Qt::CaseInsensitive) == 0;
        if (isElvo == elvo) serviceBaremeObjectsCash.removeAt(i);
    }
}

void CartVO::setFinanced(bool financed) {
    m_financed = financed;
    m_financeIndex = financed ? getCriteria().size() - 1 : -1;
}

} // namespace common
