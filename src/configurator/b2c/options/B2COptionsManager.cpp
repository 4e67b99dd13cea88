/*
 * Turns the server's option data into lists by category, and the category on show into grid items
 * with pictures. parseData() has to come first, as it fills the maps that the lookups read.
 * refreshData() then gathers the options of categoryID, builds their items and queues the pictures
 * still lacking, which are put on the items by code as they arrive. The lists are shared handles:
 * a family's list that is handed out is the stored one, and sorting it changes the order for
 * everyone who holds it.
 */
#include "configurator/b2c/options/B2COptionsManager.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/options/OptionsEvents.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace b2c {

namespace {

constexpr double ESTIMATED_BYTES = 500; // of a picture

// A family without a name gets no entry, though its options still count in the overall lists.
// Names are escaped because the label is markup.
QList<HeaderNavigationVO> entriesOf(const Map<QString, QString> &families) {
    QList<HeaderNavigationVO> entries;
    for (const auto &[code, name] : families)
        if (!name.isEmpty()) entries << HeaderNavigationVO{code, name.toHtmlEscaped()};
    return entries;
}

using Options = B2COptionsManager::Options;

constexpr int MOST_POPULAR = 10;

void order(const Options &options, const Sort &sort) {
    // A null list is passed over, so a lookup that found nothing can be handed in.
    if (!options) return;
    options.setSort(sort);
    options.refresh();
}

Map<QString, Options> byFamily(const OrderedMapOf<QString, Options> &families) {
    const auto lists = Map<QString, Options>::of();
    // Each family gets a list, an empty one if the server sent none, so the loops over the maps
    // needn't expect null from here.
    const auto found = families.map();
    for (const QString &family : families.keys())
        lists.put(family, found.contains(family) ? found.value(family) : Options::of());
    return lists;
}

// Some servers name the families only in the list of all. Without any name they share one list.
Map<QString, QString> namesOf(const OrderedMapOf<QString, Options> &families,
                              const Map<QString, QString> &names, const Map<QString, QString> &all) {
    if (!names.isEmpty()) return names;
    // A family unknown to the list of all gets an empty name but keeps its key, and
    // getOptionListByCategory() finds its options by that key.
    const auto found = Map<QString, QString>::of();
    for (const QString &family : families.keys()) found.put(family, all.value(family));
    return found;
}

} // namespace

void B2COptionsManager::parseData(const Ref<DOptionData> &data) {
    // DATA_COMPLETE goes out from within this call, before dataParsed is set here;
    // PARSE_OPTIONS_RESULT follows once it is.
    sortIntoCategories(data);
    dataParsed = true;
    contextBus()->dispatch<ParseOptionsDataEvent>(ParseOptionsDataEvent::PARSE_OPTIONS_RESULT);
}

QList<HeaderNavigationVO> B2COptionsManager::optionNavItems() const { return entriesOf(m_data->families); }

QList<HeaderNavigationVO> B2COptionsManager::accessoryNavItems() const {
    return entriesOf(m_data->vadozFamilies);
}

B2COptionsManager::Options B2COptionsManager::getOptionListByCategory(const QString &category, bool filter) {
    // Null, not an empty list: refreshData() takes it as the sign to leave the grid as it is.
    if (!m_data || category.isEmpty()) return {};
    if (category != ALL_OPTIONS_CODE && category != ALL_ACCESSORIES_CODE)
        return getOptionsItemsByCategory(category);
    const auto all = Options::of();
    for (const QString &family :
         (category == ALL_OPTIONS_CODE ? m_data->families : m_data->vadozFamilies).keys())
        for (const auto &option : m_options.value(family).newView()) // in the server's order
            if (!filter || (option->state != DState::FORBIDDEN && option->state != DState::IMPLIED))
                all.add(option);
    // The list is new, so this order doesn't touch those of the families.
    filterOptionsByState(all);
    return all;
}

// If the grid shows A, B, C and the category now gives C, A, D, keeping places yields A, B, C, D:
// B stays although it has dropped out, and D goes to the end. An item that is aside loses its
// place and returns only if the category still has it.
void B2COptionsManager::refreshData(bool keepsPlaces) {
    const Options now = getOptionListByCategory(categoryID);
    if (!now) return;
    const auto options = Options::of();
    for (const auto &item : m_gridItems)
        if (keepsPlaces && !item->isAside) options.add(getItemByCode(item->code));
    for (const auto &option : now)
        if (!options.contains(option)) options.add(option);
    parseOptions(options, keepsPlaces);
}

// An option that stays keeps its picture: the grid doesn't blink at each choice.
void B2COptionsManager::parseOptions(const Options &options, bool keepsPlaces) {
    const auto items = List<GridItemVO>::of();
    QSet<QString> codes; // an option may stand in two families
    for (const auto &option : options) {
        // Such options get no tile, but they stay in m_items, where getItemByCode() still finds
        // them.
        if (option->packInfos == PackInfos::PACK_ONLY || option->name.isEmpty()) continue;
        if (codes.contains(option->code)) continue;
        codes << option->code;
        const auto item =
            make<GridItemVO>(option->code, option->name, AirStateHelper::getGridItemState(option->state),
                             m_coreModel->priceOf(option));
        // This looks in the earlier items, since m_gridItems is replaced only after the loop.
        if (const auto before = getGridItemByCode(option->code)) {
            item->image = before->image;
            // With places kept, an item that stood among the others isn't set aside by its new
            // state.
            if (keepsPlaces && !before->isAside) item->isAside = false;
        }
        items.add(item);
    }
    // Both change together, before the pictures load: orderedGridItems() and loadPictures() look
    // up the option of each item in m_items.
    m_items = options;
    m_gridItems = items;
    loadPictures();
    contextBus()->dispatch<AirOptionsEvent>(AirOptionsEvent::UPDATED);
}

void B2COptionsManager::loadPictures() {
    using Result = Ref<MortiseLoaderResult>;
    // One responder serves the whole queue; the id that comes back is the option code given to
    // append() and tells whose picture it is.
    const auto responder = make<MortiseResponder>();
    responder->place = pictureSize();
    responder->complete = Handler{this, [this](Result image) { showPicture(image->id, image->content); }};
    responder->error = Handler{this, [this](Result image) {
                                   auto &model = AirConfiguratorCoreModel::of(*m_coreModel);
                                   // The fallback is put on the item like a real picture, so the
                                   // next refresh carries it over and doesn't ask for the failed
                                   // one again.
                                   showPicture(image->id, make<Bitmap>(model.getFallbackDefaultBmd()));
                               }};
    // Drops what is left of the previous queue, whose items have just been replaced.
    m_loader->disposeQueue(m_queue);
    m_queue =
        m_loader->createQueue(make<MortiseResponder>(Handler{this, &B2COptionsManager::picturesLoaded}));
    bool isAnyMissing = false;
    for (const auto &item : m_gridItems) {
        // Carried over from the previous items by parseOptions(). An option for which no request
        // can be made stays without a picture and doesn't count as missing.
        if (item->image) continue;
        if (const auto request = ImageURLRequestHelper::getURLRequestByCriterion(
                getItemByCode(item->code), {0, 0}, {ThumbnailLook::CONTEXT_NEXIL})) {
            m_loader->append(m_queue, *request, responder, item->code, ESTIMATED_BYTES);
            isAnyMissing = true;
        }
    }
    // With nothing to load the queue isn't started, so the final step is called directly, and then
    // runs before UPDATED is sent.
    isAnyMissing ? m_loader->startQueue(m_queue) : picturesLoaded();
}

QSize B2COptionsManager::pictureSize() { return {toInt(byHeight(320)), toInt(byHeight(250))}; }

void B2COptionsManager::showPicture(const QString &code, const Ref<Bitmap> &picture) {
    // Set before the event, so that a listener finds the picture on the item too. The event goes
    // out even if the code has left the grid.
    if (const auto item = getGridItemByCode(code)) item->image = picture;
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, code, picture);
}

void B2COptionsManager::picturesLoaded() {
    if (m_layout->gridListProperties().showInterface)
        m_browseModel->afterSlide(
            Handler{this, [this] { dispatchToModules<AirLayerEvent>(AirLayerEvent::SHOW_TIMELINE); }});
}

const List<GridItemVO> &B2COptionsManager::orderedGridItems() const {
    // Writes into the shared items although the method is const. The state comes from m_selections
    // rather than from the option, as it did when the item was built. Each item has its option in
    // m_items, so the lookup is used without a check.
    for (const auto &item : m_gridItems)
        item->state = AirStateHelper::getGridItemState(m_selections->stateOf(*getItemByCode(item->code)));
    return m_gridItems;
}

Ref<GridItemVO> B2COptionsManager::getGridItemByCode(const QString &code) const {
    for (const auto &item : m_gridItems)
        if (item->code == code) return item;
    return {};
}

Ref<DOption> B2COptionsManager::getItemByCode(const QString &code) const {
    // Searches the category on show only; an option of another one isn't found.
    return ManagerHelper::getCriterionByCode(code, m_items).as<DOption>();
}

void B2COptionsManager::dispose() {
    // The queue goes first, before the items its pictures are meant for.
    m_loader->disposeQueue(m_queue);
    m_gridItems = nullptr;
    AbstractCoreManager::dispose();
}

// The lists, by category

bool OptionsUtils::optionPriceIsGreaterThanZero(const DOption &option) {
    return PriceHelper::getComparedValue(option.price) > 0;
}

OptionsUtils::Selectors OptionsUtils::getOptionsSelectorsByState(const Selectors &selectors, DState state) {
    Selectors found;
    for (const OptionsSelector &selector : selectors)
        if (selector.state == state) found << selector;
    return found;
}

QMap<int, OptionsUtils::Selectors> OptionsUtils::groupOptionsSelectors(const Selectors &selectors,
                                                                       const QList<DState> &statesOrder) {
    // The key is the state's place in the order, and QMap runs through its keys upwards, so the
    // groups come out as asked. With the order CHOSEN, POSSIBLE and selectors for POSSIBLE and
    // FORBIDDEN, one group results, under key 1.
    QMap<int, Selectors> groups;
    for (const DState state : statesOrder)
        if (const Selectors group = getOptionsSelectorsByState(selectors, state); !group.isEmpty())
            groups.insert(statesOrder.indexOf(state), group);
    return groups;
}

void B2COptionsManager::sortIntoCategories(const Ref<DOptionData> &data) {
    m_data = data;
    // The names are settled first, as the steps below take their family codes from them. They are
    // written back into the data object, which the navigation entries read.
    data->families = namesOf(data->options, data->families, data->allFamilies);
    data->vadozFamilies = namesOf(data->vadozOptions, data->vadozFamilies, data->allFamilies);
    m_vadozOptions = byFamily(data->vadozOptions);
    m_options = byFamily(data->options);
    // Both maps then hold the same lists, so an order given through one shows in the other.
    if (!m_separateVadozOptions)
        for (const auto &[family, accessories] : m_vadozOptions) m_options.put(family, accessories);
    for (const auto &names : {data->families, data->vadozFamilies}) // a name alone says: none in it
        for (const QString &family : names.keys())
            if (!m_options.contains(family)) m_options.put(family, Options::of());
    for (const auto &options : m_options.values()) filterOptionsItems(options);
    // A copy, so that sorting the packs later leaves the order of the server's list alone.
    m_packs = data->packs ? Options(data->packs).copy() : Options();

    // At this point the lists are new, but getOptionsFamilies() still gives the earlier
    // categories; DATA_COMPLETE is sent when both are ready.
    if (isLoadFromReset)
        contextBus()->dispatch<RefreshOptionsDataCompleteEvent>(
            RefreshOptionsDataCompleteEvent::REFRESH_OPTIONS_DATA_COMPLETE_EVENT);
    createFamiliesCategories(false, true, true, m_separateVadozOptions);
    contextBus()->dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

void B2COptionsManager::createFamiliesCategories(bool withPopularity, bool withAvailableAll, bool withPacks,
                                                 bool accessoriesApart) {
    // Set before the counts below, since the list of what is available walks these families.
    m_baseCategories = (accessoriesApart ? m_data->families : m_data->allFamilies).keys();
    m_categories = m_baseCategories;
    // Each prepend goes before the last, so with everything switched on the order is
    // POPULARITY_CODE, VADOZ_OPTIONS, AVAILABLE_ALL_CATEGORIES, the families, and PACK_CODE at the
    // end.
    if (withAvailableAll && getOptionsItemsNbByCategory(AVAILABLE_ALL_CATEGORIES) > 0)
        m_categories.prepend(AVAILABLE_ALL_CATEGORIES);
    if (accessoriesApart && getOptionsItemsNbByCategory(VADOZ_OPTIONS) > 0)
        m_categories.prepend(VADOZ_OPTIONS);
    if (withPopularity) m_categories.prepend(POPULARITY_CODE);
    if (withPacks && !m_packs.isEmpty()) {
        // From here on the packs count towards the popular ones too, as those are drawn from the
        // whole of m_options.
        m_options.put(PACK_CODE, m_packs);
        m_categories.append(PACK_CODE);
    }
}

Options B2COptionsManager::getOptionsItemsByCategory(const QString &category, const QString &subCode) {
    // The first two lists are made anew on each call; the others are the stored ones, and an
    // unknown family finds none.
    if (category == AVAILABLE_ALL_CATEGORIES) return getOptionsItemsByAvailableAllCategories();
    if (category == POPULARITY_CODE) return getOptionsItemsByPopularity();
    if (category == PACK_CODE) return m_packs;
    if (category == VADOZ_OPTIONS) return m_vadozOptions.value(subCode);
    return m_options.value(category);
}

int B2COptionsManager::getOptionsItemsNbByCategory(const QString &category, const QString &subCode) {
    if (category == POPULARITY_CODE) return getOptionsItemsNbByPopularity();
    if (category == VADOZ_OPTIONS) return getVadozOptionsItems(subCode).size();
    return getOptionsItemsByCategory(category, subCode).size();
}

Options B2COptionsManager::getOptionsItemsByPopularity() const {
    const auto all = Options::of();
    for (const auto &options : m_options.values())
        if (options) all.addAll(options.newView());
    // Sorted before the cut; otherwise the ten would come from whichever families are first in the
    // map.
    order(all, Sort().by(&DOption::popularity, Descending));
    return getPaginatedOptionsItems(all, 0, MOST_POPULAR);
}

int B2COptionsManager::getOptionsItemsNbByPopularity() const {
    int count = 0;
    for (const auto &options : m_options.values()) count += options.size();
    // Equals the size of the list above without building it: 7 options give 7, 34 give 10.
    return std::min(count, MOST_POPULAR);
}

Options B2COptionsManager::getOptionsItemsByAvailableAllCategories() {
    const auto available = Options::of();
    for (const QString &category : m_baseCategories + QStringList{PACK_CODE}) {
        const Options options = getOptionsItemsByCategory(category);
        // Sorts the stored list in place, so the family keeps this order afterwards. The result
        // runs family by family, packs last, with chosen ones first in each part.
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
    for (const auto &group : OptionsUtils::groupOptionsSelectors(groups.selectors, groups.statesOrder)) {
        const auto selected = [&](const DOption &option) {
            return std::any_of(group.begin(), group.end(), [&](const OptionsSelector &selector) {
                // All three must match: a selector for standard options doesn't take others in the
                // same state.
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
        // Packs are told apart only here. For a single category, even that of the packs,
        // everything goes into the second list.
        if (allClasses) {
            gather(m_packs, packs);
            for (const QString &family : m_baseCategories) gather(m_options.value(family), options);
        } else {
            gather(getOptionsItemsByCategory(category), options);
        }
        // Packs at 900 and 0 and options at 300, 700 and 0 come out as pack 900, option 700,
        // option 300, pack 0, option 0.
        for (const bool priced : {true, false})
            for (const auto &list : {packs, options}) {
                // Filter and order are set on a view, so the second pass still finds the whole
                // list.
                const auto part = list.newView();
                part.setFilterBy([priced](const DOption &option) {
                    return OptionsUtils::optionPriceIsGreaterThanZero(option) == priced;
                });
                if (priced) part.setSort(Sort().by(&ConfiguratorModelUtil::priceCompareFunction, Descending));
                part.refresh();
                found.addAll(part);
            }
    }
    return found;
}

void B2COptionsManager::filterOptionsItems(const Options &options) {
    // Later keys decide only between options that are equal in the earlier ones: state and
    // availability, then standard, then price.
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
    // A null sub-code stands for the first family; an empty one that isn't null is looked up as it
    // is.
    const Options accessories = m_vadozOptions.value(subCode.isNull() ? families.first() : subCode);
    filterOptionsItems(accessories);
    return accessories;
}

Options B2COptionsManager::getPaginatedOptionsItems(const Options &options, int start, int count) {
    const auto page = Options::of();
    // The end is capped at the size: 10 from 0 in a list of 7 gives 7, and a start beyond the end
    // gives an empty page.
    for (int i = start; i < std::min(start + count, options.size()); ++i) page.add(options.at(i));
    return page;
}

} // namespace b2c
