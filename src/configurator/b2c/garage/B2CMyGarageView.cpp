/*
 * Shows the garage as a scrolling grid of tiles with a title and a label for the empty garage.
 * Changes to the cars or to the empty place end in layout, which drops a selection that is gone
 * and hands the grid a new list of tiles. The tiles' signals are turned into indexes for the
 * outside. While the grid scrolls, the tiles are swapped through swapTiles.
 */
#include "configurator/b2c/garage/B2CMyGarageView.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/StringUtil.h"

namespace b2c {

static TileScroll::Margins margins() {
    constexpr double TITLE_ROOM = 60; // a low screen's title would stick to the header
    return {.leftRight = toInt(byWidth(100)),
            .top = toInt(std::max(byHeight(110), PageFrame::headerHeight() + byDensity(TITLE_ROOM))),
            .bottom = toInt(byHeight(50)),
            .x = toInt(byWidth(10)),
            .y = toInt(byHeight(10))};
}

// Two side margins and the two gaps between three tiles come off the width: 1270 with margins of
// 100 and gaps of 10 gives tiles of 350.
int B2CMyGarageView::itemSize() {
    return toInt(
        (MortiseAssetsManager::getInstance().stageWidth() - 2 * margins().leftRight - 2 * margins().x) / 3);
}

B2CMyGarageView::B2CMyGarageView()
    : m_grid(make<TileScroll>(margins(), MortiseAssetsManager::getInstance().stageHeight())) {
    m_grid->scroll()->viewBeginScrollSignal().add(Handler{this, [this] { swapTiles(true); }});
    m_grid->scroll()->viewEndScrollSignal().add(Handler{this, [this] { swapTiles(false); }});

    const QString title = ConfiguratorBundleUtil::getString(GarageBundleModel::TITLE);
    m_title->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(StringUtil::stripHtmlTags(title), u"carChooserFamily"_s));
    m_grid->scroll()->addChild(m_title);

    const QString text = ConfiguratorBundleUtil::getString(GarageBundleModel::NO_ITEMS_LABEL);
    m_emptyLabel->setWidth(2 * itemSize());
    m_emptyLabel->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(centredParagraph(text), u"garageNoItems"_s));
    addChild(m_grid);
    addChild(m_emptyLabel);
}

void B2CMyGarageView::updateDatas(const QList<GarageConfigVo> &cars) {
    using Item = Ref<B2CMyGarageItem>;
    const auto withIndex = [this](const Signal<int> &signal) {
        // The index is looked up when the signal fires, so it follows deletions: once the first
        // tile is gone, the third reports 1. A tile no longer listed reports -1.
        return Handler{this, [this, signal](Item item) { signal.dispatch(int(m_items.indexOf(item))); }};
    };
    m_items.clear();
    for (const GarageConfigVo &car : cars) {
        const auto item = make<B2CMyGarageItem>(itemSize(), car);
        item->clickSignal.add(Handler{this, &B2CMyGarageView::select});
        item->loadConfigSignal.add(withIndex(loadConfigSignal));
        item->deleteConfigSignal.add(withIndex(deleteConfigSignal));
        m_items << item;
    }
    layout();
}

void B2CMyGarageView::deleteItem(int index) {
    // An index out of range yields a null tile, which the list does not hold, so nothing is
    // removed.
    m_items.removeAll(m_items.value(index));
    layout();
}

void B2CMyGarageView::setFull(bool full) {
    // Being full and having no empty place are the same state, so a call that changes nothing
    // stops here. The first call with false creates the tile.
    if (full == !m_addTile) return;
    m_addTile = full ? nullptr : make<B2CMyGarageItemAdd>(itemSize()); // the grid disposes the former one
    if (m_addTile) m_addTile->clickSignal.add(Handler{this, [this] { newConfigSignal.dispatch(); }});
    layout();
}

void B2CMyGarageView::layout() {
    if (!m_items.contains(m_selected)) m_selected = nullptr;
    QList<Ref<MortiseSprite>> tiles(m_items.begin(), m_items.end());
    if (m_addTile) tiles << m_addTile;
    m_grid->setTiles(tiles, QSizeF(itemSize(), itemSize()));

    // A text field keeps a gutter around its letters; the shift lines the letters up with the
    // tiles.
    m_title->setX(m_grid->left() - TextField::GUTTER);
    m_title->setY(toInt(margins().top - m_title->height() - margins().y));

    m_emptyLabel->setVisible(m_items.isEmpty());
    // The label starts at the second column, since the empty place takes the first when there are
    // no cars.
    m_emptyLabel->setX(m_grid->left() + itemSize() + margins().x);
    m_emptyLabel->setY(toInt(margins().top + (itemSize() - m_emptyLabel->height()) / 2));
}

void B2CMyGarageView::select(Ref<B2CMyGarageItem> item) {
    if (item == m_selected || !m_items.contains(item)) return;
    if (m_selected) m_selected->setSelected(false);
    m_selected = item;
    item->setSelected(true);
    reveal(item);
    selectSignal.dispatch();
}

// Its buttons may lie behind the header or below the window.
void B2CMyGarageView::reveal(const Ref<B2CMyGarageItem> &item) {
    const auto &scroll = m_grid->scroll();
    // With a tile at 700 of size 350, a header of 50, a gap of 10 and a height of 800, the bounds
    // are 260 and 640: a scroll of 0 moves to 260, one of 900 to 640. The upper bound is applied
    // last, so a tile too tall for the window shows its top.
    const double highest = item->y() - PageFrame::headerHeight() - margins().y;
    const double least = item->y() + itemSize() + margins().y - scroll->scrollableHeight();
    scroll->scrollTo(std::min(std::max(scroll->currentScrollY(), least), highest), 0.35);
}

void B2CMyGarageView::swapTiles(bool toPictures) {
    for (const auto &item : m_items) item->swapBitmap(toPictures);
    if (m_addTile) m_addTile->swapBitmap(toPictures);
}

} // namespace b2c
