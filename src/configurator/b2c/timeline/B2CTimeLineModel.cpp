/*
 * Turns the cart into the rows that are shown, and works through the removals. queueRemoval hides
 * a row and queues its criterion, startRemovals sends the first request, and each cartChanged
 * sends the next until the queue is empty. Then the crossed codes are forgotten and the rows are
 * rebuilt from the cart. Until that moment rebuild leaves the crossed rows out.
 */
#include "configurator/b2c/timeline/B2CTimeLineModel.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/timeline/TimeLineEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"

namespace b2c {

// Also true when there are no rows at all.
bool B2CTimeLineModel::listIsEmpty() const {
    return std::none_of(m_shown.begin(), m_shown.end(),
                        [](const auto &item) { return item->state == AirGridItemState::DELETABLE; });
}

// Following the cart

void B2CTimeLineModel::rebuild(bool tellsAnyway) {
    m_manager->parseData();
    TimeLineItems items = m_manager->orderedGridItems();
    items.removeIf([this](const auto &item) { return m_crossed.contains(item->code); });
    // The former rows are compared with the new ones. When they are equal and the caller doesn't
    // insist, only the prices are told.
    const bool isChanged = std::exchange(m_shown, items) != items;
    dispatch<TimeLineDatasEvent>(isChanged || tellsAnyway ? TimeLineDatasEvent::DATAS_REFRESH
                                                          : TimeLineDatasEvent::PRICES_REFRESH);
}

void B2CTimeLineModel::followCart() { rebuild(false); }

void B2CTimeLineModel::startAnew() {
    m_criteriasToRemove.clear();
    m_crossed.clear();
    m_isRemovingCriterion = m_isFinanceRemovalAsked = false;
    m_manager->clear();
    rebuild(true);
}

void B2CTimeLineModel::cartChanged() {
    m_isRemovingCriterion = false;
    // More removals wait: the rows follow the cart, but the crossed codes stay and the loader
    // isn't hidden yet.
    if (!m_criteriasToRemove.isEmpty()) {
        followCart();
        return removeNext();
    }
    const bool hasRolled = !std::exchange(m_crossed, {}).isEmpty(); // the tab counted down at the tap
    // The financing goes after the last queued criterion. The flag is cleared before the event is
    // sent.
    if (std::exchange(m_isFinanceRemovalAsked, false)) invalidateFinance();
    rebuild(!hasRolled);
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

// Removing

Ref<DCriterion> B2CTimeLineModel::queueRemoval(const QString &code) {
    m_crossed << code;
    m_shown.removeIf([&](const auto &item) { return item->code == code; });
    if (code == TimeLineDatasManager::FINANCE_CODE) m_isFinanceRemovalAsked = true;
    const auto criterion = m_coreModel->getCriteriaById(code);
    if (criterion) queue(criterion);
    return criterion;
}

void B2CTimeLineModel::queue(const Ref<DCriterion> &criterion) {
    // A code queued twice stays once, at the end: A, B and then A again gives B, A, and A is sent
    // first.
    m_criteriasToRemove.removeIf([&](const auto &queued) { return queued->code == criterion->code; });
    m_criteriasToRemove << criterion;
}

void B2CTimeLineModel::queueAll() {
    const auto &cart = *m_coreModel->currentCart;
    // Here the financing goes at once, before the criteria are sent.
    if (cart.financed()) invalidateFinance();
    for (const auto &criterion : cart.getCriteria())
        if (TimeLineDatasManager::isRemovable(criterion)) queue(criterion);
}

void B2CTimeLineModel::startRemovals() {
    if (m_isRemovingCriterion) return;
    if (!m_criteriasToRemove.isEmpty())
        removeNext();
    else if (!m_crossed.isEmpty())
        cartChanged();
}

void B2CTimeLineModel::removeNext() {
    m_isRemovingCriterion = true;
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    dispatchToModules<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, m_criteriasToRemove.takeLast());
}

void B2CTimeLineModel::invalidateFinance() {
    dispatchToModules<FinanceValidationEvent>(FinanceValidationEvent::INVALIDATE_FINANCEMENT_EVENT);
}

} // namespace b2c
