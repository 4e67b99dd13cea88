#include "configurator/b2c/toolbox/AirToolBoxCustomizationManager.h"

#include "configurator/b2c/toolbox/ToolBoxEvents.h"

namespace b2c {

using Self = AirToolBoxCustomizationManager;
using GridEvent = AirToolBoxCustomizationGridEvent;

void AirToolBoxCustomizationManager::parseData(const OrderedMapOf<QString, Items> &data,
                                               const Map<QString, QString> &names) {
    if (!data.map()) return;
    m_data = data.map();
    m_families = names;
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
    dispatch<GridEvent>(GridEvent::GRID_FAMILY_SELECTED);
}

void AirToolBoxCustomizationManager::refreshData() {
    ToolBoxGridManager::refreshData();
    const QStringList chosen = itemsChosen();
    m_gridItemsChosen.removeIf([&](const auto &kept) { return !chosen.contains(kept.key()); });
    for (const auto &row : orderedGridItems())
        if (row->state == AirGridItemState::CHOSEN) keepChosenThumbnail(getItemByCode(row->code), row->image);
    tellRefreshed();
}

List<DCriterion> AirToolBoxCustomizationManager::customizationsInCart() const {
    const auto chosen = List<DCriterion>::of();
    if (!m_coreModel->currentCart) return chosen;
    for (const auto &item : m_coreModel->currentCart->visualizations)
        if (item->type == DDataType::CUSTOMIZATION) chosen.add(item);
    return chosen;
}

QStringList AirToolBoxCustomizationManager::itemsChosen() const {
    QStringList families;
    for (const auto &item : customizationsInCart()) families << item->codeBis;
    return families;
}

void AirToolBoxCustomizationManager::updateItemsChosen() {
    const auto chosen = customizationsInCart();
    if (chosen.isEmpty()) return tellRefreshed();
    loadPictures(chosen, Handler{this, &Self::keepChosenThumbnail}, Handler{this, &Self::tellRefreshed});
}

void AirToolBoxCustomizationManager::keepChosenThumbnail(const Ref<DCriterion> &item,
                                                         const Ref<Bitmap> &picture) {
    if (item && picture && picture->bitmapData())
        m_gridItemsChosen.insert(item->codeBis, picture->bitmapData()->clone());
}

void AirToolBoxCustomizationManager::tellRefreshed() { dispatch<GridEvent>(GridEvent::REFRESH_DATA); }

void AirToolBoxCustomizationManager::dispose() {
    m_gridItemsChosen.clear();
    ToolBoxGridManager::dispose();
}

} // namespace b2c
