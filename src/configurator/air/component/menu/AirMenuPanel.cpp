/*
 * Turns menu records into rows and lays the column out again whenever a group opens or closes.
 * update() has to come first: it adds the rows, places them folded, draws the ground and sizes the
 * window. m_opened names the parent whose group is unfolded, and both arrange() and topOf() judge
 * a row by it. A tap changes the groups first and is then reported with its item; the owner
 * answers with selectItem() if it wants the mark to move.
 */
#include "configurator/air/component/menu/AirMenuPanel.h"

namespace air {

namespace {

constexpr double UNFOLD_SECONDS = 0.3, FOLD_SECONDS = 0.2;

// Lines lie between items, not after the last: three items of 69 with lines of 1 take 3 * 69 + 2 =
// 209. Without the check for zero an empty column would come out at minus one line.
double heightOf(qsizetype items) {
    return items == 0 ? 0 : items * AirMenuPanel::ITEM_HEIGHT + (items - 1) * AirMenuPanel::SPLIT_LINE_HEIGHT;
}

} // namespace

// Each size is worked out from its base number, not from its present value, so a second call
// replaces the first factor instead of multiplying it.
void AirMenuPanel::scaleSizes(double factor) {
    MENU_WIDTH = ITEM_WIDTH = 70 * factor;
    ITEM_HEIGHT =
        (DeviceProfile::current().isPhone ? 64 : 69) * factor; // five must end above a phone's footer
    SPLIT_LINE_WIDTH = 40 * factor;
    SPLIT_LINE_HEIGHT = factor;
}

AirMenuPanel::AirMenuPanel(const QString &id, const QString &orientation)
    : id(id)
    , m_isLeft(orientation != AirMenuAlignment::ALIGNMENT_RIGHT) {
    setMouseEnabled(false);
    setScrollRect(QRectF());
    m_container->addEventListener(MouseEvent::CLICK, Handler{this, &AirMenuPanel::clicked}, true);
}

void AirMenuPanel::update(const AirMenuItems &records) {
    for (const auto &record : records) {
        const Item parent = addRow(*record, AirMenuPanelItem::TYPE_DEFAULT, {});
        for (const auto &child : std::as_const(record->childs)) {
            // The last child carries the well's lower shadow only if another record follows. With
            // records A (a1, a2) and B (b1), a2 gets it and b1 does not.
            const bool endsWell = child == record->childs.constLast() && record != records.last();
            parent->childs << addRow(
                *child, endsWell ? AirMenuPanelItem::TYPE_CHILD_LAST : AirMenuPanelItem::TYPE_CHILD, parent);
        }
    }
    // Must precede makeWindow(), which measures the background that this call creates.
    hideAllChildMenu(true, false);
    makeWindow();

    const Item selected = lastItem([](const AirMenuPanelItem &item) { return item.selected(); });
    if (!selected) return;
    if (selected->childs.isEmpty())
        openParentMenu(selected, false);
    else
        openChildMenu(selected, false);
}

AirMenuPanel::Item AirMenuPanel::addRow(const AirMenuItemVo &record, AirMenuPanelItem::Type type,
                                        const Item &parent) {
    Ref<Bitmap> line;
    if (!m_rows.isEmpty()) {
        line = MortiseAssetsManager::getInstance().getBitmapBackground(SPLIT_LINE_COLOR, SPLIT_LINE_WIDTH,
                                                                       SPLIT_LINE_HEIGHT);
        line->setX(half(MENU_WIDTH - SPLIT_LINE_WIDTH));
        m_container->addChild(line);
    }
    const auto item =
        make<AirMenuPanelItem>(record.id, record.icon, ITEM_WIDTH, ITEM_HEIGHT, record.activeColor, type,
                               record.bgColor, record.iconColor, record.indexInMenu);
    item->setX(half(MENU_WIDTH - ITEM_WIDTH));
    item->select(record.selected, 0);
    m_container->addChildAt(item, 0); // children come out from behind their parent
    m_rows << Row{item, line, parent};
    return item;
}

// The window is high enough for every group, and cuts off the shadow on the side of the screen's edge.
void AirMenuPanel::makeWindow() {
    // x() and setX() both count in m_anchor, so the place is read before the anchor changes and
    // set again afterwards. A new right-hand panel at 1000 with a window 90 wide still answers
    // 1000, while the sprite itself moves to 910.
    const QPointF place(x(), y());
    const double width = m_background->widthWithShadow(), top = m_background->shadowTopHeight();
    setScrollRect(QRectF(0, 0, width, heightOf(m_rows.size()) + top + m_background->shadowBottomHeight()));
    m_container->setX(m_isLeft ? 0 : width - m_background->width());
    m_container->setY(top);
    m_anchor = QPointF(m_isLeft ? 0 : width, top);
    setX(place.x());
    setY(place.y());
}

void AirMenuPanel::open(double seconds, double delay) { m_slide->slideIn(m_isLeft, seconds, delay); }

void AirMenuPanel::close(double seconds, double delay, bool animate) {
    if (animate)
        m_slide->slideOut(m_isLeft, seconds, delay, Handler{this, &AirMenuPanel::deselectItems});
    else
        m_slide->vanish();
}

void AirMenuPanel::clicked(Event &event) {
    const Item item = event.target().as<AirMenuPanelItem>();
    if (!item) return;
    // A tap on the open parent or on one of its children leaves the group open; a childless item
    // outside it closes it. The signal goes out last, so topOf() already gives a listener the
    // final places.
    if (!item->childs.isEmpty()) {
        if (item != m_opened) openChildMenu(item);
    } else if (m_opened && !m_opened->hasChild(item)) {
        hideAllChildMenu();
    }
    m_itemSelected.dispatch(item->id, item);
}

void AirMenuPanel::selectItem(const QString &itemId, double seconds) {
    // A null QString equals an empty one, so without the null check deselecting would select an
    // item whose id is empty.
    for (const Row &row : std::as_const(m_rows))
        row.item->select(!itemId.isNull() && row.item->id == itemId, seconds);
    if (itemId.isNull()) hideAllChildMenu(true, seconds > 0);
}

void AirMenuPanel::selectSingle(const QString &itemId, bool selected) {
    for (const Row &row : std::as_const(m_rows))
        if (row.item->id == itemId) row.item->select(selected, 0);
}

void AirMenuPanel::setActiveColor(QRgb color) {
    for (const Row &row : std::as_const(m_rows)) row.item->setActiveColor(color);
}

void AirMenuPanel::openChildMenu(const Item &item, bool animate) {
    m_opened = item;
    arrange(animate);
    fitBackground();
}

void AirMenuPanel::openParentMenu(const Item &item, bool animate) {
    for (const Row &row : std::as_const(m_rows))
        if (row.item == item && row.parent && row.parent != m_opened)
            return openChildMenu(row.parent, animate);
}

void AirMenuPanel::hideAllChildMenu(bool resizeBackground, bool animate) {
    m_opened = nullptr;
    arrange(animate);
    if (resizeBackground) fitBackground();
}

void AirMenuPanel::arrange(bool animate) {
    double next = 0, parentTop = 0;
    bool isAfterWell = false;
    // Shown rows advance next, folded ones gather at their parent's top. With items of 69 and
    // lines of 1, A with two children and then B stand at 0, 70, 140 and 210 while A is open, and
    // at 0, 0, 0 and 70 while it is closed.
    for (Row &row : m_rows) {
        const bool isShown = isUnfolded(row.parent), opensWell = row.item == m_opened;
        const double top = isShown ? next : parentTop;
        const double seconds = !animate ? 0 : isShown ? UNFOLD_SECONDS : FOLD_SECONDS;
        row.top = top;
        if (isShown) row.item->setVisible(true); // else it goes behind its parent first
        // The handler asks isUnfolded() when the move ends, not now, so a group reopened in the
        // meantime is not hidden. It holds copies of item and parent because the row may be gone
        // by then.
        tween(row.item, seconds)
            .y(top)
            .onComplete(Handler{this, [this, item = row.item, parent = row.parent] {
                                    item->setVisible(isUnfolded(parent));
                                }});
        if (row.line) { // the well's own shadow parts it from its neighbours
            row.line->setVisible(row.parent ? isShown : !opensWell && !isAfterWell);
            tween(row.line, seconds).y(top - SPLIT_LINE_HEIGHT);
        }
        if (isShown) next += ITEM_HEIGHT + SPLIT_LINE_HEIGHT;
        if (row.parent) continue;
        row.item->setType(!opensWell ? AirMenuPanelItem::TYPE_DEFAULT
                          : row.line ? AirMenuPanelItem::TYPE_CHILD_FIRST
                                     : AirMenuPanelItem::TYPE_CHILD);
        parentTop = top;
        isAfterWell = opensWell;
    }
}

void AirMenuPanel::fitBackground() {
    // Five top items of 69 and an open group of two need 349 + 2 * 70 = 489. At least 1 is asked
    // for, so that a panel without rows still has a background to measure.
    const double group = m_opened ? m_opened->childs.size() * (ITEM_HEIGHT + SPLIT_LINE_HEIGHT) : 0;
    if (m_background) m_container->removeChild(m_background);
    m_background = MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirColorConst::WHITE, MENU_WIDTH, std::max(1.0, heightMinimize() + group), true,
        MortiseAssetsManager::CLEAR);
    m_container->addChildAt(m_background, 0);
}

double AirMenuPanel::heightMinimize() const {
    return heightOf(std::count_if(m_rows.begin(), m_rows.end(), [](const Row &row) { return !row.parent; }));
}

std::optional<double> AirMenuPanel::topOf(const Item &item) const {
    for (const Row &row : m_rows)
        if (row.item == item && isUnfolded(row.parent)) return row.top;
    return {};
}

// Searches from the bottom up, so the last of several matches wins, such as a selected child over
// its selected parent.
AirMenuPanel::Item AirMenuPanel::lastItem(const std::function<bool(const AirMenuPanelItem &)> &fits) const {
    const auto row =
        std::find_if(m_rows.rbegin(), m_rows.rend(), [&](const Row &r) { return fits(*r.item); });
    return row == m_rows.rend() ? Item() : row->item;
}

AirMenuPanel::Item AirMenuPanel::getMenuItemById(const QString &itemId) const {
    return lastItem([&](const AirMenuPanelItem &item) { return item.id == itemId; });
}

AirMenuPanel::Item AirMenuPanel::getMenuItemByIndexInMenu(int index) const {
    return lastItem([&](const AirMenuPanelItem &item) { return item.indexInMenu == index; });
}

void AirMenuPanel::dispose() {
    m_itemSelected.removeAll();
    m_slide->dispose();
    m_rows.clear();
    m_opened = nullptr;
    MortiseSprite::dispose();
}

} // namespace air
