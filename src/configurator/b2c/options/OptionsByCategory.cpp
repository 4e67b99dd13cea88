/*
 * Sorts the loaded options, accessories and packs into lists by family, derives the categories the
 * user can choose from, and answers which options a category holds. sortIntoCategories() has to
 * run first, as it fills the lists that the getters read. Those lists are shared handles: sorting
 * one reorders the stored list for its other readers too, while the popularity, availability and
 * state queries collect their results in new lists.
 */
#include "configurator/b2c/options/B2COptionsManager.h"

#include "configurator/common/core/model/ConfiguratorModelUtil.h"

// The options manager's lists; its grid items are in B2COptionsManager.cpp.
namespace b2c {

namespace {

using Options = B2COptionsManager::Options;

constexpr int MOST_POPULAR = 10;

// Works in place, and the new order takes effect with refresh(). A null list is skipped.
void order(const Options &options, const Sort &sort) {
    if (!options) return;
    options.setSort(sort);
    options.refresh();
}

Map<QString, Options> byFamily(const OrderedMapOf<QString, Options> &families) {
    const auto lists = Map<QString, Options>::of();
    const auto found = families.map();
    // Goes by the family keys, not by the lists found, so a family without options gets an empty
    // list instead of a null one.
    for (const QString &family : families.keys())
        lists.put(family, found.contains(family) ? found.value(family) : Options::of());
    return lists;
}

} // namespace

bool OptionsUtils::optionPriceIsGreaterThanZero(const DOption &option) {
    // An option without a price counts as not priced.
    return option.price && option.price->referencePrice > 0;
}

OptionsUtils::Selectors OptionsUtils::getOptionsSelectorsByState(const Selectors &selectors, DState state) {
    Selectors found;
    for (const OptionsSelector &selector : selectors)
        if (selector.state == state) found << selector;
    return found;
}

QMap<int, OptionsUtils::Selectors> OptionsUtils::groupOptionsSelectors(const Selectors &selectors,
                                                                       const QList<DState> &statesOrder) {
    // The key is the state's place in statesOrder, and a QMap is walked by ascending key, so the
    // groups come out in that order. States without selectors leave a gap: if only the second
    // state has some, the map holds key 1 alone. Selectors whose state is not in statesOrder are
    // dropped.
    QMap<int, Selectors> groups;
    for (const DState state : statesOrder)
        if (const Selectors group = getOptionsSelectorsByState(selectors, state); !group.isEmpty())
            groups.insert(statesOrder.indexOf(state), group);
    return groups;
}

void B2COptionsManager::sortIntoCategories(const Ref<DOptionData> &data) {
    m_data = data;
    if (data->vadozOptions) m_vadozOptions = byFamily(data->vadozOptions);
    if (data->options) {
        m_options = byFamily(data->options);
        // Accessories join before the sorting below, so they are sorted with the rest. When kept
        // apart, getVadozOptionsItems() sorts them on request.
        if (!m_separateVadozOptions)
            for (const auto &[family, accessories] : m_vadozOptions) m_options.put(family, accessories);
        for (const auto &options : m_options.values()) filterOptionsItems(options);
    }
    // The copy keeps later sorting of the packs from reordering the list in the data.
    if (data->packs) m_packs = Options(data->packs).copy();

    if (isLoadFromReset)
        contextBus()->dispatch<RefreshOptionsDataCompleteEvent>(
            RefreshOptionsDataCompleteEvent::REFRESH_OPTIONS_DATA_COMPLETE_EVENT);
    // Comes after the lists are filled, because a category is offered according to how many items
    // it has.
    createFamiliesCategories(false, true, true, m_separateVadozOptions);
    contextBus()->dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

void B2COptionsManager::createFamiliesCategories(bool withPopularity, bool withAvailableAll, bool withPacks,
                                                 bool accessoriesApart) {
    // Set before the counts below, which walk m_baseCategories. It keeps to the families, while
    // m_categories also gets the special entries.
    m_baseCategories = (accessoriesApart ? m_data->families : m_data->allFamilies).keys();
    m_categories = m_baseCategories;
    // Each prepend goes before the last, so the final order is popularity, accessories, all
    // available, families, packs.
    if (withAvailableAll && getOptionsItemsNbByCategory(AVAILABLE_ALL_CATEGORIES) > 0)
        m_categories.prepend(AVAILABLE_ALL_CATEGORIES);
    if (accessoriesApart && getOptionsItemsNbByCategory(VADOZ_OPTIONS) > 0)
        m_categories.prepend(VADOZ_OPTIONS);
    if (withPopularity) m_categories.prepend(POPULARITY_CODE);
    if (withPacks && !m_packs.isEmpty()) {
        // Stored under their own code as well, so that the popularity list, which walks m_options,
        // takes in packs.
        m_options.put(PACK_CODE, m_packs);
        m_categories.append(PACK_CODE);
    }
}

Options B2COptionsManager::getOptionsItemsByCategory(const QString &category, const QString &subCode) {
    if (category == AVAILABLE_ALL_CATEGORIES) return getOptionsItemsByAvailableAllCategories();
    if (category == POPULARITY_CODE) return getOptionsItemsByPopularity();
    if (category == PACK_CODE) return m_packs;
    if (category == VADOZ_OPTIONS) return m_vadozOptions.value(subCode);
    return m_options.value(category);
}

int B2COptionsManager::getOptionsItemsNbByCategory(const QString &category, const QString &subCode) {
    if (category == POPULARITY_CODE) return getOptionsItemsNbByPopularity();
    // Not the lookup used for the list itself: here a null sub code stands for the first accessory
    // family.
    if (category == VADOZ_OPTIONS) return getVadozOptionsItems(subCode).size();
    return getOptionsItemsByCategory(category, subCode).size();
}

Options B2COptionsManager::getOptionsItemsByPopularity() const {
    const auto all = Options::of();
    // The lists are gathered into a new one, so sorting by popularity leaves the order within the
    // families alone.
    for (const auto &options : m_options.values())
        if (options) all.addAll(options.newView());
    order(all, Sort().by(&DOption::popularity, Descending));
    return getPaginatedOptionsItems(all, 0, MOST_POPULAR);
}

int B2COptionsManager::getOptionsItemsNbByPopularity() const {
    int count = 0;
    for (const auto &options : m_options.values()) count += options.size();
    // Needs no sorting, since just the number matters: lists of 4 and 3 give 7, lists of 8 and 5
    // give 10.
    return std::min(count, MOST_POPULAR);
}

Options B2COptionsManager::getOptionsItemsByAvailableAllCategories() {
    const auto available = Options::of();
    // Must not walk m_categories: that can contain the all-available category itself, and the
    // lookup would call this method again without end.
    for (const QString &category : m_baseCategories + QStringList{PACK_CODE}) {
        const Options options = getOptionsItemsByCategory(category);
        // Reorders the category's stored list, so the result runs by state within each category,
        // not across them.
        filterOptionsByState(options);
        for (const auto &option : options) {
            const bool selectable = option->state == DState::POSSIBLE || option->state == DState::CHOSEN;
            if (selectable && option->availableWithSuggestion && !option->standard) available.add(option);
        }
    }
    return available;
}

Options B2COptionsManager::getOptionsItemsByState(const QString &category,
                                                  const GroupOptionsSelector &groups) {
    const bool allClasses = category == ALL_CLASSES;
    const auto found = Options::of();
    // A group holds the selectors of one state, and its options are finished before the next group
    // starts. An option that fits several selectors of a group is still added once.
    for (const auto &group : OptionsUtils::groupOptionsSelectors(groups.selectors, groups.statesOrder)) {
        const auto selected = [&](const DOption &option) {
            return std::any_of(group.begin(), group.end(), [&](const OptionsSelector &selector) {
                return selector.state == option.state && selector.standard == option.standard &&
                       selector.availableWithSuggestion == option.availableWithSuggestion;
            });
        };
        // Packs and options are ordered apart, and come by turns: priced, then not priced.
        const auto packs = Options::of(), options = Options::of();
        const auto gather = [&](const Options &from, const Options &to) {
            for (const auto &option : from)
                if (selected(*option)) to.add(option);
        };
        if (allClasses) {
            gather(m_packs, packs);
            // Walks the families and not all of m_options, which also holds the packs and would
            // bring them in twice.
            for (const QString &family : m_baseCategories) gather(m_options.value(family), options);
        } else {
            gather(getOptionsItemsByCategory(category), options);
        }
        // For all classes this gives priced packs, priced options, unpriced packs, unpriced
        // options. For a single category the pack list is empty, so its items come priced first,
        // then unpriced.
        for (const bool priced : {true, false})
            for (const auto &list : {packs, options}) {
                // A new view for each pass keeps the filter of one pass out of the next.
                const auto part = list.newView();
                part.setFilterBy([priced](const DOption &option) {
                    return OptionsUtils::optionPriceIsGreaterThanZero(option) == priced;
                });
                // Unpriced items have nothing to compare and keep the order in which they were
                // gathered.
                if (priced) part.setSort(Sort().by(&ConfiguratorModelUtil::priceCompareFunction, Descending));
                part.refresh();
                found.addAll(part);
            }
    }
    return found;
}

void B2COptionsManager::filterOptionsItems(const Options &options) {
    // Later criteria decide only between options that the earlier ones leave equal.
    order(options, Sort()
                       .by(&ConfiguratorModelUtil::stateAndAvailabilityCompareFunction)
                       .by(&ConfiguratorModelUtil::standardCompareFunction, Descending)
                       .by(&ConfiguratorModelUtil::priceCompareFunction, Descending));
}

void B2COptionsManager::filterOptionsByState(const Options &options, bool descending) {
    order(options,
          Sort().by(&ConfiguratorModelUtil::stateCompareFunction, descending ? Descending : Ascending));
}

Options B2COptionsManager::getVadozOptionsItems(const QString &subCode) const {
    const QStringList families = getVadozOptionsFamilies();
    if (families.isEmpty()) return Options::of();
    // Tests for null, not for empty: an empty sub code that is not null is looked up as it stands.
    const Options accessories = m_vadozOptions.value(subCode.isNull() ? families.first() : subCode);
    filterOptionsItems(accessories);
    return accessories;
}

Options B2COptionsManager::getPaginatedOptionsItems(const Options &options, int start, int count) {
    const auto page = Options::of();
    // The end is cut to the list: start 8 and count 10 on 12 items give indexes 8 to 11, and a
    // start past the end gives an empty page.
    for (int i = start; i < std::min(start + count, options.size()); ++i) page.add(options.at(i));
    return page;
}

} // namespace b2c
