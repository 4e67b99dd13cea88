/*
 * Holds the equipment levels and their filters, and sorts, searches and describes them for the
 * chooser's list. parseData() fills both and then builds the list; before that the levels are
 * absent. The sorts by price and by popularity reorder m_items itself, so the last one called
 * decides the order that later readers find, while firstPopular() leaves it alone.
 */
#include "configurator/b2c/equipmentmotor/B2CExpandEquipmentManager.h"

#include "configurator/b2c/equipmentmotor/EquipMotorEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

void B2CExpandEquipmentManager::parseData(const Ref<DEquipmentLevelObject> &data) {
    m_items = data->criteria;
    // Without levels in the answer, the one in the cart becomes the whole list, so the visitor's
    // choice can still be shown. The list is replaced, which leaves the parsed data unchanged.
    if (const auto &own = m_coreModel->currentCart->equipmentLevel; own && m_items.isEmpty())
        m_items = List<DEquipmentLevel>::of({own});
    m_filters = data->filters;
    buildList(false);
}

Ref<DEquipmentLevel> B2CExpandEquipmentManager::firstPopular() const {
    if (!m_items) return {};
    // Sorted in a view of its own, so asking for the favourite does not disturb the displayed
    // order.
    const auto levels = m_items.newView();
    levels.setSort(Sort().by(&DEquipmentLevel::popularity, Descending).by(&DEquipmentLevel::name));
    levels.refresh();
    return levels.first();
}

List<DEquipmentLevel> B2CExpandEquipmentManager::getEquipmentsItemsByPopularity() {
    m_items.setSort(Sort().by(&DEquipmentLevel::popularity).by(&DEquipmentLevel::name));
    m_items.refresh();
    // A copy, so the caller's list keeps this order when m_items is sorted anew.
    return m_items.copy();
}

void B2CExpandEquipmentManager::sortItemsByPriceAsc() {
    const auto byPrice = [](const DEquipmentLevel &a, const DEquipmentLevel &b) {
        const auto amount = [](const DEquipmentLevel &level) {
            // A level without a price counts as 0 and so comes before the priced ones.
            return level.dvcdPrice && level.dvcdPrice->price
                       ? PriceHelper::getComparedValue(level.dvcdPrice->price)
                       : 0;
        };
        // Compares 18000 with 21000 as -1, the reverse as 1 and equal amounts as 0, which leaves
        // the name to decide.
        return amount(a) < amount(b) ? -1 : amount(a) > amount(b);
    };
    m_items.setSort(Sort().by(byPrice).by(&DEquipmentLevel::name));
    m_items.refresh();
}

Ref<DCriterion> B2CExpandEquipmentManager::getFilterByCode(const QString &code) const {
    Ref<DCriterion> found;
    // The search goes on after a hit, so a code present in two groups yields the filter of the
    // later one; an unknown code yields null.
    for (const auto &group : m_filters)
        if (const auto filter = ManagerHelper::getCriterionByCode(code, group->criteria)) found = filter;
    return found;
}

void B2CExpandEquipmentManager::describe(ExpandContainerListItemVO &item,
                                         const Ref<DCriterion> &criterion) const {
    // The criterion has to be an equipment level; another kind has no standard equipment to list.
    const auto &groups = criterion.as<DEquipmentLevel>()->standardEquipments;
    for (const QString &group : groups.keys())
        for (const auto &equipment : groups.map().value(group))
            if (!equipment->name.isEmpty()) item.details << detailLine(equipment->name);
    item.promoText = {ConfiguratorBundleUtil::getString(B2CEquipMotorBundleModel::BANNER_PROMO_LABEL),
                      B2CEquipMotorCSSModel::EXPAND_CONTAINER_PROMO_LABEL, AirColorConst::WHITE};
}

void B2CExpandEquipmentManager::dispatchParseComplete() {
    // Goes to the context bus, where the page's mediator waits for it to build the filters.
    contextBus()->dispatch<ParseEquipmentsDataEvent>(ParseEquipmentsDataEvent::PARSE_EQUIP_RESULT);
}

void B2CExpandEquipmentManager::dispatchPriceReady() {
    dispatch<EquipmentEvent>(EquipmentEvent::PRICE_READY);
}

void B2CExpandEquipmentManager::dispatchFinancementReady() {
    dispatch<EquipmentEvent>(EquipmentEvent::FINANCEMENT_READY);
}

} // namespace b2c
