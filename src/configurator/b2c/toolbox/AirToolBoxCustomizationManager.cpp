/*
 * Sorts customizations by family, builds the grid of one family at a time and keeps two sets of
 * family pictures: one of what is on the car, one of each family's first item. parseData comes
 * first, since the lookups read what it stored. updateGridItems then shows a family, while
 * updateItemsChosen loads the family pictures without needing a grid. Both refreshData and the
 * arrival of such a picture end in REFRESH_DATA, so that listeners read the sets again.
 */
#include "configurator/b2c/toolbox/AirToolBoxCustomizationManager.h"

#include "configurator/b2c/toolbox/ToolBoxEvents.h"

namespace b2c {

using Self = AirToolBoxCustomizationManager;
using GridEvent = AirToolBoxCustomizationGridEvent;

void AirToolBoxCustomizationManager::parseData(const OrderedMapOf<QString, Items> &data,
                                               const Map<QString, QString> &names) {
    // Without data the former families stay.
    if (!data.map()) return;
    m_data = data.map();
    m_families = Map<QString, QString>::of();
    // The names decide which families count, and in which order. A family with a name but no items
    // is left out; one with items but no name can still be found by its code, yet is missing from
    // items().
    for (const auto &[family, name] : names) {
        const Items items = getFamilyByCode(family);
        for (const auto &item : items) item->codeBis = family; // whether it says so itself or not
        if (!items.isEmpty()) m_families.put(family, name);
    }
}

List<DCriterion> AirToolBoxCustomizationManager::items() const {
    const auto all = List<DCriterion>::of();
    for (const QString &family : m_families.keys()) all.addAll(getFamilyByCode(family));
    return all;
}

Ref<DCriterion> AirToolBoxCustomizationManager::getItemByCode(const QString &code) const {
    Ref<DCriterion> found;
    for (const auto &item : items())
        if (item->code == code) found = item;
    return found;
}

Ref<DVisualization> AirToolBoxCustomizationManager::getItemByCodeAndFamilyCode(const QString &code,
                                                                               const QString &family) const {
    return ManagerHelper::getCriterionByCode(code, getFamilyByCode(family));
}

void AirToolBoxCustomizationManager::updateGridItems(const QString &family) {
    const Items criteria = getFamilyByCode(family);
    if (criteria.isEmpty()) return releaseGrid();
    buildGrid(criteria);
    loadThumbnails();
    // Sent last, so that listeners find the grid already built.
    dispatch<GridEvent>(GridEvent::GRID_FAMILY_SELECTED);
}

void AirToolBoxCustomizationManager::refreshData() {
    ToolBoxGridManager::refreshData();
    // Only items with a row in the present grid get their picture back. Other families stay
    // without one until updateItemsChosen loads it, which lacksFamilyPictures can tell.
    m_gridItemsChosen.clear();
    for (const auto &item : customizationsOnCar())
        if (const auto row = gridItem(item->code)) keepChosenThumbnail(item, row->image);
    tellRefreshed();
}

List<DCriterion> AirToolBoxCustomizationManager::customizationsOnCar() const {
    const auto found = List<DCriterion>::of();
    for (const auto &item : items())
        if (item->state == DState::CHOSEN || item->state == DState::IMPLIED) found.add(item);
    return found;
}

QStringList AirToolBoxCustomizationManager::itemsChosen() const {
    QStringList families;
    // A family is listed once per item: two of its items on the car give its code twice.
    for (const auto &item : customizationsOnCar()) families << item->codeBis;
    return families;
}

List<DCriterion> AirToolBoxCustomizationManager::samples() const {
    const auto found = List<DCriterion>::of();
    for (const QString &family : m_families.keys())
        if (const Items items = getFamilyByCode(family); !items.isEmpty()) found.add(items.first());
    return found;
}

bool AirToolBoxCustomizationManager::lacksFamilyPictures() const {
    const auto lacks = [](const List<DCriterion> &items, const QHash<QString, Ref<BitmapData>> &pictures) {
        for (const auto &item : items)
            if (!pictures.contains(item->codeBis)) return true;
        return false;
    };
    // One gap is enough: with A and B on the car and a picture of A alone, the answer is true.
    return lacks(customizationsOnCar(), m_gridItemsChosen) || lacks(samples(), m_familySamples);
}

void AirToolBoxCustomizationManager::updateItemsChosen() {
    const auto chosen = customizationsOnCar(), first = samples(), all = List<DCriterion>::of();
    for (const auto &items : {chosen, first}) all.addAll(items);
    // With nothing to load no answer would come, so listeners are told here.
    if (all.isEmpty()) return tellRefreshed();
    const auto keep = [this, first](const Ref<DCriterion> &item, const Ref<Bitmap> &picture) {
        // The state is read when the picture arrives, so an item taken off the car in the meantime
        // is not kept as chosen.
        if (item->state == DState::CHOSEN || item->state == DState::IMPLIED)
            keepChosenThumbnail(item, picture);
        // Not an alternative to the above: an item on the car that is also its family's first
        // serves both sets.
        if (first.contains(item) && picture && picture->bitmapData())
            m_familySamples.insert(item->codeBis, picture->bitmapData()->clone());
        tellRefreshed();
    };
    loadPictures(all, Handler{this, keep});
}

void AirToolBoxCustomizationManager::keepChosenThumbnail(const Ref<DCriterion> &item,
                                                         const Ref<Bitmap> &picture) {
    if (item && picture && picture->bitmapData())
        m_gridItemsChosen.insert(item->codeBis, picture->bitmapData()->clone());
}

void AirToolBoxCustomizationManager::tellRefreshed() { dispatch<GridEvent>(GridEvent::REFRESH_DATA); }

void AirToolBoxCustomizationManager::dispose() {
    m_gridItemsChosen.clear();
    m_familySamples.clear();
    ToolBoxGridManager::dispose();
}

} // namespace b2c
