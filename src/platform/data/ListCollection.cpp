/*
 * Keeps items in a store that several views can share, each with its own order and filter. A view
 * that has either one keeps the resulting items itself, and a change counter in the store tells it
 * when they are out of date. Inserting, setting and removing turn a position in the view into one
 * in the store, change both and take over the new count, which saves a rebuild.
 */
#include "platform/data/ListCollection.h"

#include <algorithm>
#include <cmath>

namespace platform {

// A later key counts only if all earlier ones find the two equal.
int Sort::operator()(const Value &a, const Value &b) const {
    for (const auto &[compare, direction] : m_keys)
        if (const int result = compare(a, b)) return direction == Ascending ? result : -result;
    return 0;
}

int Sort::compare(double a, double b) {
    // NaN goes after all numbers and equals another NaN. Plain comparison would make it equal to
    // every number, and sorting needs a consistent order.
    if (std::isnan(a) || std::isnan(b)) return int(std::isnan(a)) - int(std::isnan(b));
    return a < b ? -1 : a > b;
}

const std::vector<Value> &ListCollection::items() const {
    if (!m_seen) return m_store->items;
    if (m_seenChanges != m_store->changes) { // through another view
        m_seen = look();
        m_seenChanges = m_store->changes;
    }
    return *m_seen;
}

void ListCollection::refresh() {
    m_appliedSort = m_sort;
    m_appliedFilter = m_filter;
    m_seen.reset();
    // With neither, m_seen stays empty and items() gives the store's own items.
    if (m_appliedSort || m_appliedFilter) m_seen = look();
    m_seenChanges = m_store->changes;
}

std::vector<Value> ListCollection::look() const {
    std::vector<Value> seen;
    for (const Value &item : m_store->items)
        if (!m_appliedFilter || m_appliedFilter(item)) seen.push_back(item);
    if (m_appliedSort)
        std::stable_sort(seen.begin(), seen.end(),
                         [&](const Value &a, const Value &b) { return (*m_appliedSort)(a, b) < 0; });
    return seen;
}

int ListCollection::indexOf(const Value &item) const {
    const auto &seen = items();
    const auto found = std::find(seen.begin(), seen.end(), item);
    return found == seen.end() ? -1 : int(found - seen.begin());
}

size_t ListCollection::placeInStore(int index) const {
    const auto &stored = m_store->items;
    const auto &seen = items();
    if (!m_seen) return std::clamp<size_t>(index, 0, stored.size());
    if (index >= int(seen.size())) return stored.size();
    // Found by equality, so among equal items the first stored one is taken. If the store holds A,
    // B, C and the filter hides B, index 1 is C, at place 2.
    return std::find(stored.begin(), stored.end(), seen[index]) - stored.begin();
}

void ListCollection::insert(int index, const Value &item) {
    index = std::clamp(index, 0, int(items().size())); // items() brings the view up to date
    const bool sorted = m_seen && m_sort;
    const size_t place = sorted ? m_store->items.size() : placeInStore(index);
    m_store->items.insert(m_store->items.begin() + place, item);
    ++m_store->changes;
    if (!m_seen) return;

    // The view counts as up to date even if the filter turns the item away: it is then in the
    // store and rightly not seen.
    m_seenChanges = m_store->changes;
    if (m_filter && !m_filter(item)) return;
    auto at = m_seen->begin() + index;
    if (sorted)
        at = std::upper_bound(m_seen->begin(), m_seen->end(), item,
                              [&](const Value &a, const Value &b) { return (*m_sort)(a, b) < 0; });
    m_seen->insert(at, item);
}

void ListCollection::set(int index, const Value &item) {
    if (index < 0 || index >= int(items().size())) return;
    m_store->items[placeInStore(index)] = item;
    ++m_store->changes;
    // The new item keeps this position, whatever the order or filter says, until the view is next
    // rebuilt.
    if (!m_seen) return;
    (*m_seen)[index] = item;
    m_seenChanges = m_store->changes;
}

void ListCollection::removeAt(int index) {
    if (index < 0 || index >= int(items().size())) return;
    const size_t place = placeInStore(index);
    const Value last = m_store->items[place]; // its end may call back into this list
    m_store->items.erase(m_store->items.begin() + place);
    ++m_store->changes;
    if (!m_seen) return;
    m_seen->erase(m_seen->begin() + index);
    m_seenChanges = m_store->changes;
}

void ListCollection::clear() {
    // The old items end with this variable, when the list is already empty and the change counted.
    // m_seen is left as it is, for items() to rebuild.
    std::vector<Value> last;
    last.swap(m_store->items);
    ++m_store->changes;
}

Ref<ListCollection> ListCollection::newView() const {
    // The new view shares the store but takes over neither order nor filter, so changes made
    // through one show in the other.
    auto view = make<ListCollection>();
    view->m_store = m_store;
    return view;
}

} // namespace platform
