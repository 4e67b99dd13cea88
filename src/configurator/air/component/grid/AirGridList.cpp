/*
 * Lays cells out on pages of columns by rows, in two steps: createItems() or updateItems() settles
 * which cells there are and takes the old pages down, then arrangeItems() spreads the cells over
 * new pages. Until that second step nothing is shown. Item cells are kept in order in m_cells and
 * by code in m_cellsByCode; the signs for next, previous, more and less are cells too, but live in
 * m_signs. Clicks arrive in itemClickHandler(), which treats signs as navigation and the rest as a
 * choice.
 */
#include "configurator/air/component/grid/AirGridList.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

AirGridList::AirGridList(double width, double height, int columns, int rows, bool showPrice,
                         bool labelExpandOnClick, const QString &labelStyle, const QString &priceLabelStyle)
    : m_size(width, height)
    , m_columns(columns)
    , m_rows(rows)
    , m_showPrice(showPrice)
    , m_labelExpandOnClick(labelExpandOnClick)
    , m_labelStyle(labelStyle)
    , m_priceLabelStyle(priceLabelStyle) {
    // This is shared by the items of all grids, not kept for this one.
    AirVisualItem::HEIGHT_BASE_LABEL = byDensity(35);
}

// There is a gap under the last row too, but none after the last column.
QSizeF AirGridList::cellSize() const {
    // Rounded down, so that the cells never outgrow the grid: 3 columns in a width of 1000 with
    // gaps of 10 give (1000 - 20) / 3, so 326.
    return {std::floor((width() - (m_columns - 1) * SEPARATOR_SIZE) / m_columns),
            std::floor((height() - m_rows * SEPARATOR_SIZE) / m_rows)};
}

Ref<AirGridList::Cell> AirGridList::fill(const Ref<Cell> &cell, const GridItemVO &item) {
    cell->fill(item, cellSize(), m_labelStyle, m_priceLabelStyle);
    showPriceAndState(*cell, item);
    cell->clickSignal.add(Handler{this, &AirGridList::itemClickHandler});
    cell->labelClickSignal.add(Handler{this, &AirGridList::itemLabelClickHandler});
    cell->pressedSignal.add(Handler{this, &AirGridList::itemPressHandler});
    cell->removeClickSignal.add(Handler{this, &AirGridList::itemRemoveClickHandler});
    return cell;
}

void AirGridList::showPriceAndState(Cell &cell, const GridItemVO &item) const {
    cell.setPrice(m_showPrice ? PriceHelper::getPrice(item.price) : QString());
    cell.setPriceVisible(m_showPrice); // an empty one too, so that neighbours are level
    cell.setState(item.state);
}

// The same one again on the same page: a finger on its way there means it, whatever has been arranged since.
Ref<AirGridList::Cell> AirGridList::sign(const QString &code) {
    for (const auto &sign : m_signs)
        if (sign->code() == code && !sign->parent()) return sign;
    static const QHash<QString, QString> keys{{Cell::CODE_NEXT, u"nexil.components.grid.next"_s},
                                              {Cell::CODE_PREV, u"nexil.components.grid.prev"_s},
                                              {Cell::CODE_PLUS, u"nexil.components.grid.more"_s},
                                              {Cell::CODE_MINUS, u"nexil.components.grid.less"_s}};
    const auto sign = createItem(GridItemVO(code, ConfiguratorBundleUtil::getString(keys.value(code))));
    if (m_showPrice) { // an empty one, so that its band is level with its neighbours'
        sign->setPriceVisible(true);
        sign->setArrowVisible(false);
    }
    m_signs << sign;
    return sign;
}

// Emptying the grid first means that no cell is reused, even for a code that stays.
void AirGridList::createItems(const List<GridItemVO> &items) {
    removeAllItems();
    updateItems(items);
}

void AirGridList::removeAllItems() {
    // This takes the pages down as well, so the signs are off them before they are disposed of.
    updateItems({});
    for (const auto &sign : std::exchange(m_signs, {})) sign->dispose();
}

// A cell whose code is still in the list is kept, and gets only its price, state and place among
// the forbidden ones anew. If a code comes twice, take() hands the old cell to the first item and
// the second gets a new one, which is then the one found by code.
void AirGridList::updateItems(const List<GridItemVO> &items) {
    removePages();
    auto former = std::exchange(m_cellsByCode, {});
    const auto formerCells = std::exchange(m_cells, {});
    for (const auto &item : items) {
        const auto kept = former.take(item->code);
        if (kept) showPriceAndState(*kept, *item);
        m_cells << (kept ? kept : createItem(*item));
        m_cells.last()->isAside = item->isAside;
        if (!m_labelExpandOnClick) m_cells.last()->setLabelApart();
        m_cellsByCode.insert(item->code, m_cells.last());
    }
    // Goes through the list, not what is left of the map, since the map holds just one cell for a
    // code that came twice.
    for (const auto &cell : formerCells)
        if (!m_cells.contains(cell)) cell->dispose();
}

void AirGridList::refreshItemsState(const List<GridItemVO> &items) {
    for (const auto &item : items)
        if (const auto shown = cell(item->code)) shown->setState(item->state);
}

// Shows either the usual items or the ones set aside, never both. A sign to the other group is
// added only if something is set aside. Even without items there is one page.
void AirGridList::arrangeItems(bool showForbidden) {
    removePages();
    QList<Ref<Cell>> shown, forbidden;
    for (const auto &cell : m_cells) (cell->isAside ? forbidden : shown) << cell;
    if (showForbidden) shown = forbidden;
    if (!forbidden.isEmpty() && showForbidden) shown.prepend(sign(Cell::CODE_MINUS));
    if (!forbidden.isEmpty() && !showForbidden) shown.append(sign(Cell::CODE_PLUS));

    // A phone's page is one short row: there a swipe turns it, and every place is for an item.
    const int signs = DeviceProfile::current().isPhone ? 0 : 1;
    addPage();
    int room = m_columns * m_rows;
    for (const auto &cell : shown) {
        // With signs, the last place of a page is kept for the next sign, unless the last cell can
        // take it. A grid of 3 by 2 with 14 cells gets pages of 5, 4 and 5: five and a next sign,
        // four between two signs, then a previous sign and the last five. On a phone it is 6, 6
        // and 2.
        if (signs ? room == 1 && cell != shown.last() : room == 0) {
            if (signs) append(sign(Cell::CODE_NEXT));
            addPage();
            if (signs) append(sign(Cell::CODE_PREV));
            room = m_columns * m_rows - signs;
        }
        append(cell);
        --room;
    }
    pagesChangeSignal.dispatch();
}

void AirGridList::addPage() {
    const auto page = make<AirViewLayer>();
    // Asked before the page is added, so the count is 0 for the first page alone, and the later
    // ones start hidden.
    page->setVisible(nbPages() == 0);
    pagesContainer()->addChild(page);
}

// The place follows from how many cells the page holds already, signs included, so the order of
// the calls is the order on the page.
void AirGridList::append(const Ref<Cell> &cell) {
    const auto page = pagesContainer()->getChildAt(nbPages() - 1).as<AirViewLayer>();
    const int row = page->numChildren() / m_columns, column = page->numChildren() % m_columns;
    // In whole pixels, and the last one ends where the grid does.
    const auto left = [this](int index) {
        // For a width of 1000, gaps of 10 and 3 columns the edges are 0, 337, 673 and 1010. The
        // cells become 327, 326 and 327 wide, and the last one ends at 1000.
        return std::round(index * (width() + SEPARATOR_SIZE) / m_columns);
    };
    cell->setX(left(column));
    cell->setWidth(left(column + 1) - SEPARATOR_SIZE - left(column));
    cell->setY(row * (cellSize().height() + SEPARATOR_SIZE));
    page->addChild(cell);
}

// Only the pages go. The cells are taken off them and live on in m_cells and m_signs, without a
// parent, ready for the next arrangement.
void AirGridList::removePages() {
    while (nbPages() > 0) pagesContainer()->removeChildAt(0).as<AirViewLayer>()->removeChildren();
}

void AirGridList::revealFirstPageItems() {
    updatePage(0);
    if (nbPages() == 0) return;
    int index = 0;
    // Each cell is given a delay 0.02 longer than the one before, so they appear one after
    // another.
    for (const auto &cell : pagesContainer()->getChildAt(0).as<AirViewLayer>()->children())
        cell.as<Cell>()->show(0.02 * index++);
}

void AirGridList::updateItemBitmapById(const QString &code, const Ref<Bitmap> &picture) {
    if (const auto shown = cell(code)) shown->setImageCopy(picture);
}

void AirGridList::deselectSelectedItem() {
    if (const auto pressed = cell(m_pressedCode)) pressed->select(false);
}

void AirGridList::updatePage(int index) {
    AirPageable::updatePage(index);
    m_extendedLabel.toggle(nullptr);
}

void AirGridList::preparePageToBitmap() {
    // The signs aren't in m_cells, so they are added here.
    for (const auto &cell : m_cells + m_signs) cell->select(false);
}

void AirGridList::itemClickHandler(const QString &code) {
    if (code == Cell::CODE_PREV) return navClickedSignal.dispatch(PREV);
    if (code == Cell::CODE_NEXT) return navClickedSignal.dispatch(NEXT);
    // The listeners of these two signals are told last, when the other group's first page is
    // already in place.
    if (code == Cell::CODE_PLUS || code == Cell::CODE_MINUS) {
        arrangeItems(code == Cell::CODE_PLUS);
        revealFirstPageItems();
        navClickedSignal.dispatch(RESET);
        return eventSignal.dispatch(code);
    }
    updateChosenItem(code);
    itemClickedSignal.dispatch(code);
}

// The cell looks chosen at once; refreshItemsState() brings what the server has made of it.
void AirGridList::updateChosenItem(const QString &code) {
    const auto tapped = cell(code);
    if (!tapped) return;
    // With multiple choice the list is empty and nobody loses the mark. Otherwise any other chosen
    // cell falls back to its default state, on whatever page it is.
    for (const auto &former : allowMultipleChoice ? QList<Ref<Cell>>() : m_cells)
        if (former != tapped && former->state() == AirGridItemState::CHOSEN)
            former->setState(former->defaultState);
    tapped->setState(AirGridItemState::CHOSEN);
}

// A label that stands apart only reports its tap. Otherwise it unfolds if there is more to show,
// and if not, the tap counts for the cell.
void AirGridList::itemLabelClickHandler(const QString &code) {
    if (!m_labelExpandOnClick)
        labelClickedSignal.dispatch(code);
    else if (cell(code)->canUnfold())
        setExtendedLabelItemCode(code);
    else
        cell(code)->choose();
}

void AirGridList::dispose() {
    // Taking the pages down needs their container, so this runs before the base class is disposed
    // of.
    removeAllItems();
    for (const auto &signal : {itemClickedSignal, itemRemoveClickedSignal, labelClickedSignal, eventSignal})
        signal.removeAll();
    AirPageable::dispose();
}

} // namespace air
