/*
 * Keeps the side panel's rows in step with the items of the cart. build sizes the list,
 * updateDatas fills it as a whole, and syncDatas later changes only what differs. Both fillings
 * record codes in m_places, which outlives the rows, so that a row that was removed can find its
 * old position again.
 */
#include "configurator/b2c/timeline/B2CTimeLineListView.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/timeline/TimeLineConstants.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Styles = B2CTimeLineCssModel;

static QString title(int count) {
    return ConfiguratorBundleUtil::getBundleSpanWrapper(TimeLineBundleModel::TITLE_LIST, Styles::TITLE_LIST,
                                                        {QString::number(count)});
}

void B2CTimeLineListView::build() {
    // The list is set up and added once; the sizes below are set again at each call.
    if (!m_list->parent()) {
        m_list->setWithForbiddenItems(false);
        m_list->setAddButtonClear(true);
        addChild(m_list);
    }
    m_list->setHeightItem(toInt(byDensity(161)));
    m_list->setHeightItemMore(toInt(byDensity(60)));
    m_list->build(toInt(timelineToolboxWidth()), MortiseAssetsManager::getInstance().stageHeight(), true,
                  false, Styles::ITEM_LIST_TITLE, Styles::ITEM_LIST_PRICE);
    m_list->setLabelClear(ConfiguratorBundleUtil::getBundleSpanWrapper(TimeLineBundleModel::BUTTON_CLEAR,
                                                                       Styles::BUTTON_CLEAR));
}

void B2CTimeLineListView::updateTitle(int count) { m_list->updateTitle(title(count)); }

void B2CTimeLineListView::updateDatas(const TimeLineItems &items) {
    // Set by the first filling and not by build(), so isBuild() tells whether there are rows to
    // sync.
    m_isBuild = true;
    const auto rows = List<GridItemVO>::of();
    m_places.clear();
    for (const auto &item : items) {
        rows.add(item);
        m_places << item->code;
    }
    m_list->updateDatas(rows, title(items.size()));
}

// Counts the rows now in the list whose recorded place comes before that of the code. With places
// A, B, C and the rows A and C, B gets 1: A counts (0 < 1), C doesn't (2 < 1).
int B2CTimeLineListView::placeOf(const QString &code) const {
    int rowsAbove = 0;
    for (const auto &row : m_list->listItemsVO())
        rowsAbove += m_places.indexOf(row->code) < m_places.indexOf(code);
    return rowsAbove;
}

void B2CTimeLineListView::syncDatas(const TimeLineItems &items, bool showClear, bool animated) {
    // Collected first, as removing a row would change the list under the loop.
    QStringList gone;
    for (const auto &row : m_list->listItemsVO())
        if (!items.contains(row)) gone << row->code;
    for (const QString &code : gone) m_list->removeItemFromCode(code);
    if (m_list->listItemsVO().isEmpty()) m_places.clear(); // another car
    for (const auto &item : items) {
        // Recorded before placeOf is asked: an unknown code has the index -1, which no recorded
        // row is below, and would land at the top.
        if (!m_places.contains(item->code)) m_places << item->code;
        if (!m_list->isInList(item->code)) m_list->addItemFromItemVo(item, placeOf(item->code));
        if (item->image) m_list->setImage(item->image, item->code); // it may have come while it was closed
    }
    m_list->updatePrices();
    m_list->setAddButtonClear(showClear);
    m_list->layout(animated);
}

} // namespace b2c
