/*
 * Sorts the chosen criteria into lists by type and gives them back as one sequence. take() fills
 * the cart through listsOf() and removeCriterion() searches through it too, so both agree on where
 * a type stands. getCriteria() sets the order on which getCodes() and the finance index rest.
 * Implied criteria stay out of that sequence, and rentals() adds the tariffs among them.
 */
#include "configurator/common/core/model/CartVO.h"

#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace common {

List<DCriterion> CartVO::getCriteria() const {
    const auto all = List<DCriterion>::of();
    if (equipmentLevel) all.add(equipmentLevel);
    if (motor) all.add(motor);
    for (const auto &list : {options, packs, services, serviceBaremeObjectsRental, serviceBaremeObjectsCash,
                             technicalCriteria, technicalCriteriaEquip, visualizations})
        all.addAll(list);
    return all;
}

List<QString> CartVO::getCodes() const {
    const auto codes = ManagerHelper::getCriterionCodes(getCriteria());
    codes.addAll(unnamed);
    return codes;
}

// Where criteria of a type stand. New ones go into the last of these lists.
QList<List<DCriterion>> CartVO::listsOf(DDataType type) const {
    // A criterion without a type has no list, so take() drops it unless it is a level, a motor or
    // implied.
    if (!type) return {};
    switch (type.value()) {
    case DDataType::COLOR:
    case DDataType::RIM:
    case DDataType::SADDLERY:
    case DDataType::CUSTOMIZATION: return {visualizations};
    // New universes go into the visualizations, while a removal looks through the packs first.
    case DDataType::UNIVERSE: return {packs, visualizations};
    case DDataType::TECHNICAL_CRITERIA: return {technicalCriteria, technicalCriteriaEquip};
    case DDataType::OPTION: return {options};
    case DDataType::PACK: return {packs};
    case DDataType::SERVICE: return {services};
    case DDataType::BAREME_RENTAL: return {serviceBaremeObjectsRental};
    case DDataType::BAREME_CASH: return {serviceBaremeObjectsCash};
    default: return {};
    }
}

List<DCriterion> CartVO::rentals() const {
    // This must be a copy: adding the implied tariffs to the member itself would bring them into
    // getCriteria() and so into the codes for the server.
    const auto tariffs = serviceBaremeObjectsRental.copy();
    for (const auto &extra : implied)
        if (extra->type == DDataType::BAREME_RENTAL) tariffs.add(extra);
    return tariffs;
}

Ref<DServiceBareme> CartVO::battery() const {
    for (const auto &tariff : rentals())
        if (tariff->codeBis == BATTERY_RENTAL_CODE) return tariff.as<DServiceBareme>();
    return {};
}

bool CartVO::isPaidExtra(const Ref<DCriterion> &criterion) {
    // Anything but an option fails the cast and is no paid extra. Neither is a standard option,
    // one implied by a pack, or one whose compared value is 0.
    const auto option = criterion.as<DOption>();
    return option && !option->standard && !option->impliedByPack &&
           PriceHelper::getComparedValue(option->price) > 0;
}

bool CartVO::isInPack(const DCriterion &criterion) const {
    // The pack's options are matched against the criterion's name, not its code.
    for (const auto &pack : List<DPack>(packs))
        if (pack->options.contains(criterion.name)) return true;
    return false;
}

void CartVO::take(const List<DCriterion> &criteria) {
    equipmentLevel = nullptr;
    motor = nullptr;
    // The lists are emptied in place through the same listsOf() that fills them below. The unnamed
    // codes and the financing state are not touched.
    for (const DDataType type : DDataType::constants())
        for (const auto &list : listsOf(type)) list.clear();
    implied.clear();
    for (const auto &criterion : criteria) {
        // Levels and motors are told by their class, before state or type counts. The last level
        // wins, but a chosen motor is not replaced: an implied motor followed by a chosen one
        // gives the chosen one, and so does the reverse order.
        if (const auto level = criterion.as<DEquipmentLevel>())
            equipmentLevel = level;
        else if (const auto one = criterion.as<DMotor>())
            motor = motor && motor->state == DState::CHOSEN ? motor : one;
        else if (criterion->state == DState::IMPLIED)
            implied.add(criterion);
        else if (const auto lists = listsOf(criterion->type); !lists.isEmpty())
            lists.last().add(criterion);
    }
    // This waits for the end of the loop because a pack may come after the extra it pays for. It
    // walks a copy since remove() changes the list.
    for (const auto &extra : implied.copy())
        if (isInPack(*extra)) implied.remove(extra);
}

void CartVO::removeCriterion(const DCriterion &criterion) {
    const QString &code = criterion.code;
    if (criterion.type == DDataType::EQUIPMENT_LEVEL && equipmentLevel && equipmentLevel->code == code)
        equipmentLevel = nullptr;
    if (criterion.type == DDataType::GMP && motor && motor->code == code) motor = nullptr;
    for (const auto &list : listsOf(criterion.type))
        if (list.remove(ManagerHelper::getCriterionByCode(code, list))) return;
}

// The order decides when a code stands twice: the motor goes before the level, then
// visualizations, options, packs and rental tariffs.
Ref<DCriterion> CartVO::getItemByCode(const QString &code) const {
    if (motor && motor->code == code) return motor;
    if (equipmentLevel && equipmentLevel->code == code) return equipmentLevel;
    for (const auto &list : {visualizations, options, packs, serviceBaremeObjectsRental})
        if (const auto found = ManagerHelper::getCriterionByCode(code, list)) return found;
    return {};
}

void CartVO::removeAllItemBaremesCashElvo() { removeCashItems(true); }

void CartVO::removeAllItemBaremesCashServices() { removeCashItems(false); }

void CartVO::removeCashItems(bool elvo) {
    // Going backwards keeps the remaining indexes valid: after a removal the later items move
    // down, and a forward walk would skip one.
    for (int i = serviceBaremeObjectsCash.size() - 1; i >= 0; --i) {
        const auto service = serviceBaremeObjectsCash.at(i).as<DService>();
        // An item that is not a DService counts as not Elvo, so it goes with the services.
        const bool isElvo =
            service && service->domainCode.compare(QLatin1String("Elvo"), Qt::CaseInsensitive) == 0;
        if (isElvo == elvo) serviceBaremeObjectsCash.removeAt(i);
    }
}

void CartVO::setFinanced(bool financed) {
    m_financed = financed;
    // Counted at the moment of the call: seven criteria give 6, and an empty cart gives -1 even
    // when financed.
    m_financeIndex = financed ? getCriteria().size() - 1 : -1;
}

} // namespace common
