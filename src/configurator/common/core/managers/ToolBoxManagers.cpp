/*
 * Stores the visual items of the car, in families or in one flat list, and finds them again. The
 * base class works only through items(), so its lookup and refresh act on whatever the subclass
 * stored last. Colours and customizations are stored without an event, while visualizations and
 * universes dispatch DATA_COMPLETE as soon as their list is set.
 */
#include "configurator/common/core/managers/ToolBoxManagers.h"

#include "configurator/common/core/model/PriceHelper.h"

namespace common {

Ref<DCriterion> AbstractVisualManager::getItemByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, items());
}

void AbstractVisualManager::refreshData(const RefreshCriteriaProperties &news) {
    ManagerHelper::refreshCriteria(items(), news);
}

QString AbstractVisualManager::getItemPriceLabel(const Ref<DVisualization> &item) const {
    return PriceHelper::getItemPriceLabel(item);
}

namespace {

// A family key holds either an EnumShade or plain text. Both become the one name that lookups and
// m_familiesAvailables use.
QString nameOf(const Value &family) {
    const auto shade = family.to<EnumShade>();
    return shade ? shade.name() : family.to<QString>();
}

bool hasColors(const Ref<DVisualizationObject> &family) { return family && !family->criteria.isEmpty(); }

} // namespace

void AbstractColorManager::parseData(const Colors &data) {
    // Data without a map leaves the earlier families in place. The available names are rebuilt in
    // either case, from what m_data then holds.
    if (data.map()) m_data = data.map();
    m_familiesAvailables.clear();
    for (const auto &[key, family] : m_data)
        if (hasColors(family)) m_familiesAvailables << nameOf(key);
}

List<DCriterion> AbstractColorManager::items() const { return ManagerHelper::getAllColorsCriteria(m_data); }

Ref<DVisualizationObject> AbstractColorManager::getFamilyByCode(const QString &name) const {
    // The keys are Values while callers pass a name, so the families are walked and their names
    // compared.
    for (const auto &[key, family] : m_data)
        if (nameOf(key) == name) return family;
    return {};
}

List<DVisualization> AbstractColorManager::getFamilyItemsByFamilyCode(const QString &name) const {
    const auto family = getFamilyByCode(name);
    return family ? List<DVisualization>(family->criteria) : List<DVisualization>();
}

bool AbstractColorManager::familyIsAvailable(const QString &name) const {
    return hasColors(getFamilyByCode(name));
}

Sort AbstractColorManager::sortByPrice() {
    return Sort().by([](const DPricedCriterion &a, const DPricedCriterion &b) {
        // One missing price gives 1 or -1 and puts that item last; two missing ones tie. For
        // prices of 300 and 500 the result is 1, so 500 comes first.
        if (!a.price || !b.price) return int(!a.price) - int(!b.price);
        return a.price->referencePrice > b.price->referencePrice
                   ? -1
                   : int(a.price->referencePrice < b.price->referencePrice);
    });
}

void AbstractVisualizationsManager::parseData(const Ref<DVisualizationObject> &data) {
    // Null data replaces the earlier items with an empty result instead of keeping them, and the
    // event still goes out.
    m_items = data ? List<DVisualization>(data->criteria) : List<DVisualization>();
    dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

Ref<DVisualization> AbstractVisualizationsManager::getItemByName(const QString &name) const {
    for (const auto &item : m_items)
        if (item->name == name) return item;
    return {};
}

void AbstractVisualizationsManager::dispose() {
    m_items = nullptr;
    AbstractVisualManager::dispose();
}

void AbstractCustomizationManager::parseData(const OrderedMapOf<QString, Items> &data,
                                             const Map<QString, QString> &names) {
    // Items and names change together or not at all, because items() takes its keys from the names
    // and looks them up in the data.
    if (!data.map()) return;
    m_data = data.map();
    m_families = names;
}

List<DCriterion> AbstractCustomizationManager::items() const {
    const auto all = List<DCriterion>::of();
    // The names lead here, so a category with items but no name is left out, and the result
    // follows the order of m_families.
    for (const QString &category : m_families.keys()) all.addAll(getFamilyByCode(category));
    return all;
}

Ref<DCriterion> AbstractCustomizationManager::getItemByCode(const QString &code) const {
    Ref<DCriterion> found;
    for (const auto &item : items())
        if (item->code == code) found = item;
    return found;
}

List<DVisualization> AbstractCustomizationManager::getFamilyItemsByFamilyCode(const QString &category) {
    const Items family = getFamilyByCode(category);
    if (!family) return {};
    // The caller gets the same view that m_items keeps. An unknown category returns before this
    // and leaves the previous family current.
    return m_items = family.newView();
}

Ref<DVisualization> AbstractCustomizationManager::getItemByCodeAndFamilyCode(const QString &code,
                                                                             const QString &category) const {
    return ManagerHelper::getCriterionByCode(code, getFamilyByCode(category));
}

void AbstractUniverseManager::parseData(const List<DUniverse> &universes) {
    m_items = universes;
    dispatch<ParseEvent>(ParseEvent::DATA_COMPLETE);
}

} // namespace common
