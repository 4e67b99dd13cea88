/*
 * Keeps one list of levels that parsing fills and the sorting methods reorder in place, with
 * prices and finance offers looked up per level. Listeners are told only after parsing has
 * finished.
 */
#include "configurator/common/core/managers/AbstractEquipmentManager.h"

#include "configurator/common/core/model/PriceHelper.h"

namespace common {

namespace {

void order(const List<DEquipmentLevel> &levels, const Sort &sort) {
    levels.setSort(sort);
    levels.refresh();
}

double priceOf(const DEquipmentLevel &level) {
    return level.dvcdPrice && level.dvcdPrice->price ? level.dvcdPrice->price->referencePrice : 0;
}

} // namespace

void AbstractEquipmentManager::parseData(const Ref<DEquipmentLevelObject> &data) {
    m_items = data->criteria;
    // An answer without criteria becomes an empty list, so that the sorting below has something to
    // work on.
    if (!m_items) m_items = List<DEquipmentLevel>::of();
    m_filters = data->filters;
    order(m_items, Sort().by(&DEquipmentLevel::popularity, Descending).by(&DEquipmentLevel::name));
    m_firstPopular = m_items.first();
    dataParsed = true;
    dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

Ref<DCriterion> AbstractEquipmentManager::getFilterByCode(const QString &code) const {
    Ref<DCriterion> found;
    // The loop doesn't stop at a match: if two groups hold the code, the later one wins.
    for (const auto &group : m_filters)
        if (const auto filter = ManagerHelper::getCriterionByCode(code, group->criteria)) found = filter;
    return found;
}

QString AbstractEquipmentManager::getItemFinanceData(const DEquipmentLevel &level) const {
    const auto offer = m_financeData.value(level.code);
    return offer && !offer->monthlyPayment.isEmpty() ? PriceHelper::getFinancementPrice(offer->monthlyPayment)
                                                     : QString();
}

Ref<FinanceLegalMentions> AbstractEquipmentManager::getLegalMentionsData(const DEquipmentLevel &level) const {
    const auto offer = m_financeData.value(level.code);
    return offer ? offer->legalMentions : Ref<FinanceLegalMentions>();
}

List<DEquipmentLevel> AbstractEquipmentManager::getEquipmentsItemsByPopularity() {
    order(m_items, Sort().by(&DEquipmentLevel::popularity).by(&DEquipmentLevel::name));
    // The copy keeps its order when a later call sorts m_items again.
    return m_items.copy();
}

void AbstractEquipmentManager::sortItemsByPriceAsc() {
    order(m_items, Sort().by(&priceCompareFunction).by(&DEquipmentLevel::name));
}

int AbstractEquipmentManager::priceCompareFunction(const DEquipmentLevel &a, const DEquipmentLevel &b) {
    // Prices 100 and 200 give -1, 200 and 100 give 1, equal ones 0, which leaves the name to
    // decide. A level without a price counts as 0 and comes first.
    return priceOf(a) < priceOf(b) ? -1 : priceOf(a) > priceOf(b);
}

} // namespace common
