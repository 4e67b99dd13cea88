/*
 * Shows a bar with the chosen entry's label, and a scrollable list that is a child of the stage
 * only while it is open. createItems() builds the rows and marks the chosen one; a click on a row
 * closes the list, selects the row and dispatches its id. Whether the list has a parent is the
 * only record of its being open. Rows get their places in arrangeItems(), which has to follow a
 * change of their number, height or visibility.
 */
#include "configurator/air/component/combo/AirComboBox.h"

#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

namespace {
constexpr double OUTLINE_ALPHA = 0.16; // of black: on white, the frame of a text field
constexpr double TEXT_MARGIN = 16;     // that of a text field
constexpr double SCREEN_MARGIN = 16;   // that the list leaves free
} // namespace

AirComboBox::AirComboBox(const QString &id, const QString &groupPosition, double width, double listHeight)
    : m_id(id)
    , m_groupPosition(groupPosition)
    , m_listHeight(byHeight(listHeight)) {
    m_scrollable = MortiseFactory::getInstance().getImplementation<IAirScrollable>();
    m_scrollBar = MortiseFactory::getInstance().getImplementation<IAirTouchScrollBar>();
    m_scrollBar->init(m_scrollable, m_listHeight);
    m_list->addChild(m_scrollable);
    m_list->addChild(m_scrollBar);
    // Must come before setWidth(), which places the parts made here.
    buildBar();
    setWidth(width);
    addEventListener(MouseEvent::CLICK, Handler{this, &AirComboBox::barClicked});
    // The list hangs on the stage, not on the bar, so it would stay behind when the bar goes.
    addEventListener(StageEvent::REMOVED_FROM_STAGE, Handler{this, &AirComboBox::hideItems});
}

void AirComboBox::buildBar() {
    auto &assets = MortiseAssetsManager::getInstance();
    const auto design = assets.getAssetById(u"ComboBoxDesign"_s);
    m_background = design->part(u"background"_s);
    m_arrowIn = design->part(u"arrowIn"_s);
    m_arrowOut = design->part(u"arrowOut"_s);
    // The design's own chevron gives way to a separate asset, which can be placed and coloured by
    // itself.
    design->removeChild(design->part(u"chevron"_s));
    m_chevron = assets.getAssetById(u"ChevronDesign"_s);
    m_chevron->setY(half(height() - m_chevron->height()));
    m_title = make<AirConfiguratorText>(design->part<TextField>(u"label"_s), true);
    // The field insets its text by the gutter; taking that off puts the letters themselves at the
    // margin.
    m_title->setX(byDensity(TEXT_MARGIN) - TextField::GUTTER);
    addChild(design);
    addChild(m_outline);
    addChild(m_chevron);
    addChild(m_title);
    setMouseChildren(false);
    setButtonMode(true);

    // A first bar only leads, a last one only follows, and a nested one does both. The outline is
    // for a bar that stands alone.
    const bool follows = m_groupPosition == NESTED_IN_GROUP || m_groupPosition == LAST_IN_GROUP;
    const bool leads = m_groupPosition == NESTED_IN_GROUP || m_groupPosition == FIRST_IN_GROUP;
    m_arrowIn->gotoAndStop(follows ? 2 : 1);
    m_arrowOut->gotoAndStop(leads ? 3 : 1);
    m_arrowOut->setVisible(follows || leads);
    m_outline->setVisible(!follows && !leads);
    if (follows) m_title->setX(m_title->x() + m_arrowIn->width());
}

void AirComboBox::setWidth(double width) {
    m_width = width;
    // The chevron grows with the density, and so must its room.
    m_chevron->setX(toInt(width - std::max(CHEVRON_PADDING, m_chevron->width() + byDensity(14))));
    // A last bar keeps its out arrow within its width: at 400 with an arrow of 12, the ground ends
    // at 388. Otherwise the arrow begins where the width ends.
    const double end = m_groupPosition == LAST_IN_GROUP ? width - m_arrowOut->width() : width;
    m_background->setWidth(end);
    m_arrowOut->setX(end);
    m_outline->graphics().clear();
    m_outline->graphics().lineStyle(1, AirColorConst::BLACK, OUTLINE_ALPHA, true, Qt::SquareCap,
                                    Qt::MiterJoin);
    m_outline->graphics().drawRect(0.5, 0.5, width - 1, height() - 1);
    m_title->setWidth(m_chevron->x() - m_title->x() - byDensity(8));
    m_scrollBar->setXPos(width - m_scrollBar->scrollProperties().THUMB_WIDTH - 2);
    // The title was cut for the old width, so it is cut anew from the full label.
    setLabel(m_label);
    for (const auto &item : m_items) item->setWidth(width);
    arrangeItems();
}

// The title's style shows at the next setLabel(), the items' style in rows created later.
void AirComboBox::setStyle(const QString &titleStyle, const QString &itemStyle) {
    m_titleStyle = titleStyle;
    m_itemStyle = itemStyle;
}

void AirComboBox::setTitleColors(const AirComboBoxColorVO &colors) {
    for (const auto &part : {m_background, m_arrowIn, m_arrowOut}) ColorUtil::setColor(part, colors.bgColor);
    const QRgb ink = Contrast::readable(colors.textColor, colors.bgColor);
    ColorUtil::setColor(m_title, ink);
    // A different chevron colour lasts only if it is set after this.
    changeChevronColor(ink);
}

void AirComboBox::setItemsColor(const AirComboBoxColorVO &possible, const AirComboBoxColorVO &chosen) {
    m_possibleColors = possible;
    m_chosenColors = chosen;
}

void AirComboBox::changeChevronColor(QRgb color) { ColorUtil::setColor(m_chevron, color); }

void AirComboBox::setActive(bool active) {
    m_active = active;
    setAlpha(active ? 1 : 0.5);
    setButtonMode(active);
    if (!active) hideItems();
}

void AirComboBox::setLabel(const QString &label) {
    // Capitals come before escaping, or the names of the escaped entities would be capitalised
    // too.
    m_label = QLocale().toUpper(label);
    m_title->changeText(ConfiguratorBundleUtil::getSpanWrapper(m_label.toHtmlEscaped(), m_titleStyle));
    m_title->truncate(1);
    // Centred last, because the height depends on the cut text.
    m_title->setY(half(height() - m_title->height()));
}

Ref<AirComboBoxItem> AirComboBox::createItem(const AirComboBoxVO &entry) {
    const auto item = make<AirComboBoxItem>();
    // The order counts: setLabel() reads the style, and setWidth() reads the text's x. With the
    // text at 16, a row of 400 leaves it 368.
    item->setColor(m_possibleColors, m_chosenColors);
    item->setStyle(m_itemStyle);
    item->text()->setX(m_title->x());
    item->setWidth(m_width);
    item->setId(entry.id);
    item->setLabel(entry.label);
    // A hidden entry still gets a row, so that refreshItemsState() can show it later.
    item->setVisible(m_allowForbidden || entry.state != AirComboItemState::HIDDEN);
    item->itemClickSignal().add(Handler{this, &AirComboBox::itemClicked});
    return item;
}

void AirComboBox::createItems(const QList<AirComboBoxVO> &entries) {
    clearItems();
    for (const AirComboBoxVO &entry : entries) {
        m_items << createItem(entry);
        m_scrollable->addChild(m_items.last());
        if (entry.state == AirComboItemState::CHOSEN) select(m_items.last());
    }
    // An id left from earlier rows keeps the title as it is; the default label is for when there
    // is none.
    if (m_selectedId.isEmpty()) setSelected({});
    arrangeItems();
}

void AirComboBox::refreshItemsState(const QList<AirComboBoxVO> &entries) {
    for (const AirComboBoxVO &entry : entries) {
        const auto item = getItemByCode(entry.id);
        // Entries without a row are skipped, and rows without an entry keep their state.
        if (!item) continue;
        item->setSelected(false);
        if (entry.state == AirComboItemState::CHOSEN) select(item);
        item->setVisible(entry.state != AirComboItemState::HIDDEN);
    }
    arrangeItems();
}

void AirComboBox::arrangeItems() {
    m_totalHeight = 0;
    for (const auto &item : m_items) {
        // Hidden rows wait at 0 and add no height: rows of 40, hidden and 50 stand at 0, 0 and 40,
        // in a total of 90.
        item->setY(item->isVisible() ? m_totalHeight : 0);
        item->setIsFirstInList(item == m_items.first());
        if (item->isVisible()) m_totalHeight += item->height();
    }
    m_scrollable->setForceContainerHeight(m_totalHeight);
    if (comboIsOpen()) placeList();
}

void AirComboBox::destroyItem(const QString &id) {
    const auto item = getItemByCode(id);
    if (!item) return;
    // Otherwise the next select() would still call the disposed row.
    if (item == m_selectedItem) m_selectedItem = nullptr;
    m_items.removeOne(item);
    m_scrollable->removeChild(item);
    item->dispose();
}

// The search returns the first match, so each pass removes exactly the first row, even among equal
// ids.
void AirComboBox::clearItems() {
    while (!m_items.isEmpty()) destroyItem(m_items.first()->id());
}

Ref<AirComboBoxItem> AirComboBox::getItemByCode(const QString &id) const {
    for (const auto &item : m_items)
        if (item->id() == id) return item;
    return {};
}

void AirComboBox::select(const Ref<AirComboBoxItem> &item) {
    if (m_selectedItem) m_selectedItem->setSelected(false);
    m_selectedItem = item;
    item->setSelected(true);
    setSelected(item->id());
}

// An empty or unknown id is stored too, and shows the default label; without one the title stays.
void AirComboBox::setSelected(const QString &id) {
    m_selectedId = id;
    if (const auto item = getItemByCode(id); item && !id.isEmpty())
        setLabel(item->label());
    else if (!m_defaultLabel.isEmpty())
        setLabel(m_defaultLabel);
}

void AirComboBox::showItems() {
    const auto stage = this->stage();
    if (!stage) return;
    stage->addChild(m_list);
    placeList();
    // The capture phase hears input that something deeper stops; the other phase hears input aimed
    // at the stage itself.
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_WHEEL})
        for (const bool capture : {true, false})
            stage->addEventListener(type, Handler{this, &AirComboBox::inputBegun}, capture);
    m_opened.dispatch(m_id);
}

void AirComboBox::hideItems() {
    // Without a parent the list is closed already, so calling this again does nothing.
    const auto stage = m_list->parent();
    if (!stage) return;
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_WHEEL})
        for (const bool capture : {true, false})
            stage->removeEventListener(type, Handler{this, &AirComboBox::inputBegun}, capture);
    stage->removeChild(m_list);
}

bool AirComboBox::takeBackKey() {
    const bool wasOpen = comboIsOpen();
    hideItems();
    return wasOpen;
}

// Under the bar, unless the screen leaves it less than half its height there, and more above.
void AirComboBox::placeList() {
    const QPointF bar = localToGlobal({0, 0});
    const double wanted = std::min(m_totalHeight, m_listHeight);
    const double top = bar.y() + height() + ITEMS_PADDING;
    const double below = stage()->stageHeight() - SCREEN_MARGIN - top;
    const double above = bar.y() - ITEMS_PADDING - SCREEN_MARGIN;
    // On a stage 800 high, a bar 40 high at 700 leaves 43 below and 683 above. A list of 300 wants
    // at least 150, so it opens upwards, at 399.
    const bool opensUp = below < wanted / 2 && above > below;
    const int shown = toInt(std::min(wanted, opensUp ? above : below));
    m_list->setX(toInt(bar.x()));
    m_list->setY(toInt(opensUp ? bar.y() - ITEMS_PADDING - shown : top));
    // Must come before updateShadow(), which takes its size from here.
    m_scrollBar->setScrollableHeight(shown);
    updateShadow();
}

void AirComboBox::updateShadow() {
    if (m_shadow) m_list->removeChild(std::exchange(m_shadow, nullptr));
    // The ground is one pixel lower than the list, so at 1 or less nothing would be left to draw.
    if (m_scrollBar->scrollableHeight() <= 1) return;
    m_shadow = MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirColorConst::WHITE, m_width, m_scrollBar->scrollableHeight() - 1, true,
        MortiseAssetsManager::CLEAR);
    m_list->addChildAt(m_shadow, 0);
}

void AirComboBox::barClicked(Event &event) {
    event.stopPropagation();
    // Closing is tried before m_active is asked, so an inactive bar can still close its list.
    if (comboIsOpen())
        hideItems();
    else if (m_active)
        showItems();
}

void AirComboBox::itemClicked(const Ref<AirComboBoxItem> &item) {
    // A click that belongs to a scroll chooses nothing.
    if (m_scrollBar->isScrolling()) return;
    m_scrollBar->setCurrentScrollY(0);
    hideItems();
    // The chosen row only closes the list; no signal goes out.
    if (item->isSelected()) return;
    select(item);
    m_chosen.dispatch(item->id());
}

// Whatever happens elsewhere closes the list: the bar may be about to move from under it.
void AirComboBox::inputBegun(Event &event) {
    const auto target = event.target().as<IDisplayObject>();
    // Input on the bar is left to barClicked(): if the press closed the list, the click after it
    // would open it again.
    if (!contains(target) && !m_list->contains(target)) hideItems();
}

void AirComboBox::dispose() {
    hideItems();
    clearItems();
    m_opened.removeAll();
    m_chosen.removeAll();
    // The list is no child of the bar, so it is disposed separately.
    m_list->dispose();
    MortiseSprite::dispose();
}

} // namespace air
