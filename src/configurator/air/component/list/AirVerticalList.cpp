/*
 * Turns a list of item records into rows stacked in a scroll area, with a title above them and a
 * fade at the lower edge. updateDatas() drops the old rows and makes one per record; layout() then
 * decides which of them are on display and where. A row that is not shown stays in m_rows without
 * a parent, so it can come back without being made again. build() has to run first, because
 * titles, rows and scrolling all need the parts it creates. Clicks pass from a row through a
 * handler here, which may change what is shown, and leave as signals that carry a code.
 */
#include "configurator/air/component/list/AirVerticalList.h"

#include <QLinearGradient>

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace air {

namespace {

constexpr double MOTION = 0.3;     // seconds: a row's move or fade, the way back to the top
constexpr double INTRO_STEP = 0.1; // seconds from one row's fade to the next one's

// Before density scaling; both the fade's rectangle and the distance over which it vanishes use
// the scaled value.
constexpr double FADE_HEIGHT = 40;

// Rounded down so that rows of whole height stay on whole offsets: a scaled margin of 16.5 gives
// 16.
double gap() { return std::floor(byDensity(AirVerticalList::MARGE_Y)); }

// Takes the row off the display only; whoever holds a Ref to it can add it again. Null and rows
// without a parent are accepted, so callers needn't check.
void takeOut(const Ref<IDisplayObject> &row) {
    if (row && row->parent()) row->parent()->removeChild(row);
}

} // namespace

void AirVerticalList::build(double width, double height, bool showPrice, bool labelExpandOnClick,
                            const QString &labelStyle, const QString &priceStyle) {
    // The scroll area doubles as the mark that the list is built, so the other arguments of a
    // second call have no effect.
    if (m_scroll) return scrollTo(0, MOTION);
    AirVisualItem::HEIGHT_BASE_LABEL = byDensity(35);
    m_size = {width, height};
    m_showPrice = showPrice;
    m_labelExpandOnClick = labelExpandOnClick;
    this->labelStyle = labelStyle;
    priceLabelStyle = priceStyle;
    m_items = List<GridItemVO>::of();

    m_scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    m_scroll->setX(MARGE_X);
    m_scroll->setHitWidth(width + MARGE_X); // the rows' corners reach further, over the menu beside the list
    addChild(m_scroll);
    m_scroll->init(height);

    m_title = make<AirConfiguratorText>(nullptr, true);
    m_title->setWidth(width);
    m_title->setX(MARGE_X);
    m_title->setY(MARGE_Y);
    addChild(m_title);

    m_spacer = MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE, width, MARGE_Y);
    m_spacer->setAlpha(0);
    m_spacer->setX(MARGE_X);
    m_scroll->addChild(m_spacer);

    buildFade();

    // The flags decide here whether these rows exist at all. Without them the pointers stay null,
    // which stack() in layout() accepts.
    if (m_withForbiddenItems) {
        m_more = createEndRow(Row::CODE_PLUS);
        m_less = createEndRow(Row::CODE_MINUS);
    }
    if (m_addButtonClear) m_clear = createEndRow(Row::CODE_CLEAR);
}

void AirVerticalList::buildFade() {
    const double top = m_size.height() - byDensity(FADE_HEIGHT);
    // Both ends have the panel's colour and differ only in alpha, so the rows fade into the panel
    // without a dark tint between. With a height of 600 and a scaled fade of 40 it runs from 560
    // to 600.
    QLinearGradient shade(0, top, 0, m_size.height());
    QColor color(AirColorConst::GREY_PANEL);
    shade.setColorAt(1, color);
    color.setAlpha(0);
    shade.setColorAt(0, color);
    m_fade->graphics().beginGradientFill(shade);
    m_fade->graphics().drawRect(MARGE_X, top, m_size.width(), m_size.height() - top);
    // The fade lies over the lowest rows, so taps have to pass through it.
    m_fade->setMouseEnabled(false);
    addChild(m_fade);
    // What is left below depends on the scroll position as well as on the content, so either
    // signal has to work out the fade anew.
    m_scroll->viewMoveScrollSignal().add(Handler{this, &AirVerticalList::showFade});
    m_scroll->viewUpdateSignal().add(Handler{this, &AirVerticalList::showFade});
}

// Fades out over the last stretch before the end. With the rows ending at 1000, 500 in view and a
// scroll of 480, 20 remain; a scaled fade of 40 then gets alpha 0.5. At the end or past it the
// value is clamped to 0.
void AirVerticalList::showFade() {
    const double below = m_spacer->y() - m_scroll->scrollableHeight() - m_scroll->currentScrollY();
    m_fade->setAlpha(std::clamp(below / byDensity(FADE_HEIGHT), 0.0, 1.0));
}

// The row isn't added to the display here; layout() does that when it is due. Its own signal
// carries nothing, so the handler keeps the code.
Ref<AirVerticalList::EndRow> AirVerticalList::createEndRow(const QString &code) {
    const auto row = make<EndRow>(m_size.width(), HEIGHT_ITEM_MORE, code);
    row->clickSignal.add(Handler{this, [this, code] { endRowClicked(code); }});
    return row;
}

Ref<AirVerticalList::Row> AirVerticalList::createRow(const GridItemVO &item) {
    const auto row = make<Row>(stopPropagation);
    row->fill(item, QSizeF(m_size.width(), HEIGHT_ITEM), labelStyle, priceLabelStyle);
    showPrice(*row, item);
    row->clickSignal.add(Handler{this, &AirVerticalList::rowClicked});
    row->labelClickSignal.add(Handler{this, &AirVerticalList::labelClicked});
    // Takes the code by value: a receiver may remove the row that sent it, and the string has to
    // outlive that.
    row->removeClickSignal.add(Handler{this, [this](QString code) { m_removeClicked.dispatch(code); }});
    // A former row with this code must be taken off the display and disposed before the insert
    // replaces its entry, or it would stay in the scroll area with nothing here to reach it.
    destroyRow(item.code);
    m_rows.insert(item.code, row);
    return row;
}

void AirVerticalList::showPrice(Row &row, const GridItemVO &item) const {
    const QString price = PriceHelper::getPrice(item.price);
    // A null price means there is none. It stays null instead of turning into the bare suffix, and
    // hides the price even where prices are shown.
    row.setPrice(price.isNull() ? price : price + item.suffixePrice);
    row.setPriceVisible(m_showPrice && !price.isNull());
    row.setArrowVisible(false);
}

void AirVerticalList::destroyRow(const QString &code) {
    // The local Ref keeps the row alive until it is disposed, though the hash has let go of it. An
    // unknown code gives null.
    const auto row = m_rows.take(code);
    if (!row) return;
    takeOut(row);
    row->dispose();
}

void AirVerticalList::updateTitle(const QString &title) {
    m_title->changeText(centredParagraph(title));
    // Rows that begin lower on purpose stay there. With a title ending at 60 and a gap of 11, rows
    // at 50 move to 71 and rows at 120 don't move.
    if (m_scroll->y() <= titleEnd() + gap()) moveRowsTo(titleEnd() + gap());
}

void AirVerticalList::setContainerScrollOffsetY(double y) {
    // Only a start inside the title is corrected: if that ends at 60 and the gap is 11, 60 becomes
    // 71 while 65 is kept.
    moveRowsTo(y <= titleEnd() ? titleEnd() + gap() : y);
}

// Position and visible height change together, so the lower edge stays put: in a list 600 high,
// rows that begin at 71 get 529.
void AirVerticalList::moveRowsTo(double y) {
    m_scroll->setY(y);
    m_scroll->setScrollableHeight(m_size.height() - y);
}

void AirVerticalList::setLabelClear(const QString &label) {
    if (m_clear) m_clear->setLabel(label);
}

void AirVerticalList::updateDatas(const List<GridItemVO> &items, const QString &title,
                                  const QString &plusLabel, const QString &minusLabel) {
    const auto records = items; // it may be the very list that is dropped now
    removeAllItems();
    if (m_more && !plusLabel.isNull() && !minusLabel.isNull()) {
        m_more->setLabel(plusLabel);
        m_less->setLabel(minusLabel);
    }
    m_items = records;
    updateTitle(title);
    // Forbidden items get their rows too, so switching to them later takes no more than a
    // layout().
    for (const auto &item : m_items) createRow(*item);
    // Has to come before scrollToChosen(), which needs the rows' places and looks only at rows on
    // display.
    layout();
    const double top = scrollToChosen();
    for (const auto &row : std::as_const(m_rows)) {
        row->setAlpha(0);
        // Rows appear one after the other from the top of the view. With rows 161 high and a
        // scroll of 322, the row at 322 starts at once, the one at 483 after 0.1 seconds; those
        // further up don't wait either.
        tween(row, MOTION).alpha(1).delay(INTRO_STEP * std::max(0.0, (row->y() - top) / HEIGHT_ITEM));
    }
}

// Centres the chosen row: at 800, 161 high and with 500 in view, it scrolls to 800 - 169.5 =
// 630.5. A row near the top would give a negative value, hence the limit at 0. With no chosen row
// on display the position stays as it is.
double AirVerticalList::scrollToChosen() {
    for (const auto &row : std::as_const(m_rows))
        if (row->parent() && row->state() == AirGridItemState::CHOSEN)
            scrollTo(std::max(0.0, row->y() - (m_scroll->scrollableHeight() - row->height()) / 2));
    return m_scroll->currentScrollY();
}

// The look comes from the given records, whereas layout() sorts by the states in the kept ones, so
// the two must agree. Codes without a row are passed over.
void AirVerticalList::updateStates(const List<GridItemVO> &items) {
    if (!m_items) return;
    for (const auto &item : items)
        if (const auto row = m_rows.value(item->code)) {
            row->setState(item->state);
            showPrice(*row, *item);
        }
    m_showsForbidden = false;
    layout();
}

void AirVerticalList::updatePrices() {
    // Counts on a row for each kept record; a record put into the list other than through
    // addItemFromItemVo() would have none.
    for (const auto &item : m_items) showPrice(*m_rows.value(item->code), *item);
}

void AirVerticalList::setImage(const Ref<Bitmap> &image, const QString &code) {
    if (const auto row = m_rows.value(code)) row->setImageCopy(image);
}

void AirVerticalList::addItemFromItemVo(const Ref<GridItemVO> &item, int index) {
    // After removeAllItems() there is no list to add to, so a new one begins, apart from the one
    // the caller once gave.
    if (!m_items) m_items = List<GridItemVO>::of();
    m_items.insert(index, item);
    createRow(*item);
    m_showsForbidden = false;
}

void AirVerticalList::removeItemFromCode(const QString &code) {
    destroyRow(code);
    for (const auto &item : m_items)
        if (item->code == code) return void(m_items.remove(item));
}

void AirVerticalList::removeAllItems() {
    // keys() gives a copy, which is needed because destroyRow() takes entries out of m_rows during
    // the loop.
    for (const QString &code : m_rows.keys()) destroyRow(code);
    takeOut(m_more);
    takeOut(m_less);
    m_items = nullptr;
    m_showsForbidden = false;
}

// Stacks one of two sets of rows. With three items to choose and two forbidden, it shows the three
// and m_more; after a tap on that, the two and m_less. If all are forbidden they show at once,
// with neither of these end rows.
void AirVerticalList::layout(bool animate) {
    double y = 0;
    const auto stack = [&](const Ref<IDisplayObject> &row, bool shows, double gapBelow = 0) {
        if (!row || !shows) return takeOut(row);
        place(row, y, animate);
        y += row->height() + gapBelow;
    };
    const auto isForbidden = [](const auto &item) { return item->state == AirGridItemState::FORBIDDEN; };
    bool hasForbidden = false, hasOthers = false;
    for (const auto &item : m_items) (isForbidden(item) ? hasForbidden : hasOthers) = true;
    const bool showsForbidden = m_showsForbidden || !hasOthers; // the list is never empty for the visitor
    for (const auto &item : m_items)
        stack(m_rows.value(item->code), isForbidden(item) == showsForbidden, gap());
    stack(m_more, hasForbidden && !showsForbidden);
    stack(m_less, showsForbidden && hasOthers);
    stack(m_clear, m_addButtonClear && !m_items.isEmpty());
    // The spacer goes below the last row before update(), so that the scroll area takes the lower
    // margin into account.
    m_spacer->setY(y);
    m_scroll->update();
    // Centres the thumb in the right margin. For rows 300 wide that margin runs from 300 to 311 in
    // the scroll area, so a thumb of 5 begins at 303.
    m_scroll->setXPos(m_size.width() + MARGE_X / 2 - m_scroll->scrollProperties().THUMB_WIDTH / 2);
}

// A tween also for no time at all: it takes the place of the row's running move.
void AirVerticalList::place(const Ref<IDisplayObject> &row, double y, bool animate) {
    tween(row, animate ? MOTION : 0).y(y);
    if (!row->parent()) m_scroll->addChild(row);
}

// The row looks chosen at once, or no more; updateStates() brings what the server has made of it.
void AirVerticalList::rowClicked(const QString &code) {
    const auto tapped = m_rows.value(code);
    // Kept from before the change. A chosen row returns to its default, deletable and disabled
    // ones keep their look, and the click is reported in each case.
    const AirGridItemState before = tapped->state();
    if (before == AirGridItemState::CHOSEN)
        tapped->setState(tapped->defaultState);
    else if (before != AirGridItemState::DELETABLE && before != AirGridItemState::DISABLED)
        showChosen(code);
    m_itemClicked.dispatch(code);
}

void AirVerticalList::showChosen(const QString &code) {
    const auto wanted = m_rows.value(code);
    if (!wanted || !wanted->parent()) return; // unseen, it would only take the tick from the former one
    // Rows out of sight are included, so a former choice among them doesn't come back ticked.
    for (const auto &row : std::as_const(m_rows))
        if (row != wanted && row->state() == AirGridItemState::CHOSEN) row->setState(row->defaultState);
    wanted->setState(AirGridItemState::CHOSEN);
}

// A label either reports the tap, unfolds, or, if it has nothing to unfold, lets the tap choose
// the row.
void AirVerticalList::labelClicked(const QString &code) {
    const auto row = m_rows.value(code);
    if (!m_labelExpandOnClick)
        m_labelClicked.dispatch(code);
    else if (row->canUnfold())
        m_extendedLabel.toggle(row);
    else
        row->choose();
}

void AirVerticalList::endRowClicked(const QString &code) {
    if (code != Row::CODE_CLEAR) {
        m_showsForbidden = code == Row::CODE_PLUS;
        layout();
        // The other set of rows has taken the place of this one, so the old scroll position means
        // nothing to it.
        scrollTo(0, MOTION);
    }
    // Sent last, so receivers find the new rows already laid out. For CODE_CLEAR nothing changes
    // here; acting on it is up to them.
    m_event.dispatch(code);
}

void AirVerticalList::dispose() {
    removeAllItems();
    // removeAllItems() only takes end rows off the display, since they serve one set of data after
    // another; their life ends here.
    for (const auto &row : {m_more, m_less, m_clear})
        if (row) row->dispose();
    for (const auto &signal : {m_itemClicked, m_labelClicked, m_removeClicked, m_event}) signal.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
