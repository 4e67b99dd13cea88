/*
 * Takes in the data of each category and answers the lists' questions about items, families,
 * states and prices. The parseData() methods store the data, build the grid and start the
 * thumbnails, in that order, because the grid is built from the stored items. Colours are kept by
 * family and shown one family at a time, the other categories as flat lists. Universes differ in
 * where their state and price come from.
 */
#include "configurator/b2c/toolbox/CategoryManagers.h"

#include "configurator/common/core/model/PriceHelper.h"

namespace b2c {

// Colours

static QString nameOf(const Value &family) {
    // A key may hold the enum or plain text. Both become a name, so that families can be compared
    // as strings.
    const auto shade = family.to<EnumShade>();
    return shade ? shade.name() : family.to<QString>();
}

void ToolBoxColorManager::parseData(const Colors &data) {
    // Data without a map leaves the earlier colours in place, and the grid is built again from
    // those.
    if (data.map()) m_data = data.map();
    buildGrid(items());
    loadThumbnailsLater();
}

List<DCriterion> ToolBoxColorManager::items() const { return ManagerHelper::getAllColorsCriteria(m_data); }

QStringList ToolBoxColorManager::familiesAvailables() const {
    QStringList names;
    // Families that are missing or have no colours are left out, so the menu offers no empty list.
    for (const auto &[key, family] : m_data)
        if (family && !family->criteria.isEmpty()) names << nameOf(key);
    return names;
}

Ref<DVisualizationObject> ToolBoxColorManager::getFamilyByCode(const QString &name) const {
    // Unlike familiesAvailables(), this also finds a family without colours. An unknown name gives
    // null.
    for (const auto &[key, family] : m_data)
        if (nameOf(key) == name) return family;
    return {};
}

List<DVisualization> ToolBoxColorManager::getFamilyItemsByFamilyCode(const QString &name) const {
    const auto family = getFamilyByCode(name);
    return family ? List<DVisualization>(family->criteria) : List<DVisualization>();
}

List<GridItemVO> ToolBoxColorManager::orderedGridItems() const {
    const QStringList names = familiesAvailables();
    if (names.isEmpty()) return {};
    // If the selected family has no colours, the first available one stands in: with bishade
    // selected and only shade filled, shade is shown. The selection itself stays unchanged.
    const QString name = names.contains(m_familyCodeSelected) ? m_familyCodeSelected : names.first();
    const auto rows = List<GridItemVO>::of();
    for (const auto &colour : getFamilyItemsByFamilyCode(name)) rows.add(gridItem(colour->code));
    return rows;
}

Sort ToolBoxColorManager::sortByPrice() {
    return Sort().by([](const DPricedCriterion &a, const DPricedCriterion &b) {
        // An item without a price ranks behind one that has it, and two without are equal.
        if (!a.price || !b.price) return int(!a.price) - int(!b.price);
        const double one = PriceHelper::getComparedValue(a.price),
                     other = PriceHelper::getComparedValue(b.price);
        // Dearest first: 300 against 200 gives -1, 200 against 300 gives 1, and equal prices 0.
        return one > other ? -1 : int(one < other);
    });
}

// Rims and upholstery

void ToolBoxVisualizationsManager::parseData(const Ref<DVisualizationObject> &data) {
    // Null data empties the list, and the event below still goes out.
    m_items = data ? List<DVisualization>(data->criteria) : List<DVisualization>();
    buildGrid(items());
    loadThumbnailsLater();
    // Sent last, so that listeners find the grid already built.
    dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

Ref<DVisualization> ToolBoxVisualizationsManager::getItemByName(const QString &name) const {
    for (const auto &item : m_items)
        if (item->name == name) return item;
    return {};
}

// Universes

void ToolBoxUniversesManager::parseData(const List<DUniverse> &universes) {
    m_items = universes;
    buildGrid(items());
    loadThumbnails();
    dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

AirGridItemState ToolBoxUniversesManager::stateOf(const DCriterion &criterion) const {
    // The state is looked up in the selections, not read from the criterion.
    return AirStateHelper::getGridItemState(m_selections->stateOf(criterion), true);
}

Ref<DPrice> ToolBoxUniversesManager::priceOf(const Ref<DCriterion> &criterion) const {
    const auto universe = criterion.as<DUniverse>();
    // Universes that carry no price of their own are added up from their parts; everything else
    // keeps the usual price.
    if (!universe || criterion.is<DPricedCriterion>()) return ToolBoxGridManager::priceOf(criterion);
    // The three amounts are summed separately, and parts without a figure are skipped: 100, NaN
    // and 50 give 150. A sum that is still NaN counts as 0 when its first figure arrives.
    const auto sum = make<DPrice>();
    for (const auto amount : {&DPrice::htPrice, &DPrice::ttcPrice, &DPrice::referencePrice})
        for (const auto &part : List<DCriterion>(universe->visualizations))
            if (const auto price = ToolBoxGridManager::priceOf(part); price && !std::isnan((*price).*amount))
                (*sum).*amount = (std::isnan((*sum).*amount) ? 0 : (*sum).*amount) + (*price).*amount;
    return sum;
}

} // namespace b2c
