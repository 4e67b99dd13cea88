/*
 * Stacks the rows of a chooser between a header and a footer and keeps its own height in step with
 * them. init sets up the title and buttons once, then setVo fits the rows to the items it is
 * given. A row that changes height signals validate, which places everything again and dispatches
 * redrawSignal for the owner. Clicks in the rows are passed on through the list's own signals, so
 * the owner needs no access to a row.
 */
#include "configurator/air/component/expand/ExpandContainerList.h"

#include "configurator/air/component/text/TextStyling.h"
#include "platform/display/Symbol.h"

namespace air {

namespace {
// These grow with the density.
constexpr double HEADER_HEIGHT = 40, FOOTER_MAX_HEIGHT = 90, FOOTER_MIN_HEIGHT = 30;
// A row's least height: it grows beyond this when its content needs more.
constexpr double ITEM_DEFAULT_HEIGHT = 250;

constexpr double CLOSE_TOUCH_PAD = 10;
} // namespace

// To be called once, before setVo, which needs the width and m_more. Having m_more is also what
// initialized() tests.
void ExpandContainerList::init(double width) {
    m_width = width;
    m_title->setWidth(width - 4 * m_padding);
    m_title->setX(toInt(byWidth(20)) - TextField::GUTTER); // in line with the pictures
    m_title->setY(m_padding - 2 * TextField::GUTTER);
    addChild(m_title);
    m_more = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    m_more->clickedSignal().add(Handler{this, [this] { moreButtonClickedSignal.dispatch(); }});
    addChild(m_more);
    addCloseButton();
    initializedSignal.dispatch();
}

void ExpandContainerList::addCloseButton() {
    const auto cross = MortiseAssetsManager::getInstance().getAssetById(u"ExpandContainerCloseButton"_s);
    const auto button = make<MortiseSprite>();
    button->setName(u"close"_s);
    button->graphics().beginFill(AirColorConst::WHITE);
    // The white ground starts at a negative offset, so the cross keeps the button's origin while
    // the tap area reaches 10 further on each side: a cross 20 wide gets an area 40 wide.
    button->graphics().drawRect(-CLOSE_TOUCH_PAD, -CLOSE_TOUCH_PAD, cross->width() + 2 * CLOSE_TOUCH_PAD,
                                cross->height() + 2 * CLOSE_TOUCH_PAD);
    button->graphics().endFill();
    button->addChild(cross);
    button->setMouseChildren(false);
    button->setButtonMode(true);
    button->setX(toInt(m_width - cross->width() - toInt(byWidth(20))));
    button->setY(m_padding);
    button->addEventListener(MouseEvent::CLICK,
                             Handler{this, [this] { closeButtonClickedSignal.dispatch(); }});
    addChild(button);
}

void ExpandContainerList::setVo(const Ref<ExpandContainerListVO> &vo) {
    showText(m_title, vo->titleText);
    // The first call sets the button up with its colours; later ones change only the label, so the
    // colours of a later object have no effect.
    if (m_more->initialized())
        m_more->setLabel(vo->moreButtonText);
    else
        initChooserButton(*m_more, vo->moreButtonText, vo->moreButtonColors);
    m_more->setWidth(m_width - 2 * toInt(byWidth(20)));
    m_more->setVisible(vo->moreChoiceVisible);

    const ExpandContainerListVO::Items items = vo->items;
    while (m_rows.size() > items.size()) {
        const Row surplus = m_rows.takeFirst();
        removeChild(surplus);
        surplus->dispose();
    }
    // At each position a missing row is added, a row with another item is given the new one, and a
    // row that already holds this item only refreshes its prices. Ticks of the last kind are not
    // touched here; showSelection does that.
    for (int index = 0; index < items.size(); ++index) {
        if (index == m_rows.size())
            addRow(items[index], vo->techMentionButtonAvailable);
        else if (m_rows[index]->vo() != items[index])
            m_rows[index]->setVo(items[index]);
        else
            m_rows[index]->updatePrices();
    }
    // Needed even though rows signal their own resizes: a new row's first layout runs before
    // addRow connects its handler, and a changed title, footer or row count resizes no row.
    validate();
}

void ExpandContainerList::showSelection() {
    for (const Row &row : m_rows) row->showSelection();
}

void ExpandContainerList::addRow(const Item &item, bool withTechMention) {
    const auto row = make<ExpandContainerListItem>();
    row->init(m_width, toInt(byDensity(ITEM_DEFAULT_HEIGHT)), item);
    if (withTechMention) row->createTechMentionButton();
    row->buttonClickedSignal.add(Handler{this, [this](const Item &one) { itemClickedSignal.dispatch(one); }});
    row->promoClickedSignal.add(
        Handler{this, [this](const Item &one) { itemClickedPromoSignal.dispatch(one); }});
    row->legalsButtonClickedSignal.add(
        Handler{this, [this](const Ref<FinanceOffer> &offer) { itemLegalsClickedSignal.dispatch(offer); }});
    row->resizeSignal.add(Handler{this, &ExpandContainerList::validate});
    // Rows fill the child indices from 0 up: with two rows present the third goes in at 2 and
    // shifts the title and buttons up by one.
    addChildAt(row, toInt(m_rows.size())); // beneath the title and the buttons
    m_rows << row;
}

// Gives the first row with this id, or null, which the callers test before use.
ExpandContainerList::Row ExpandContainerList::rowOf(const QString &id) const {
    for (const Row &row : m_rows)
        if (row->vo()->id == id) return row;
    return {};
}

void ExpandContainerList::updatePricesForItem(const QString &id, const QString &price,
                                              const QString &monthPrice) {
    if (const Row row = rowOf(id)) row->updatePrices(price, monthPrice);
}

void ExpandContainerList::updateImageforItem(const QString &id, const Ref<BitmapData> &image) {
    if (const Row row = rowOf(id)) row->updateImage(image);
}

// No validate here: a row whose height changes signals it by itself.
void ExpandContainerList::updatePrices() {
    for (const Row &row : m_rows) row->updatePrices();
}

void ExpandContainerList::swapBitmap(bool toBitmap) {
    for (const Row &row : m_rows) row->setCacheAsBitmap(toBitmap);
}

void ExpandContainerList::validate() {
    const int titleLines = std::max(1, m_title->textfield()->numLines());
    // HEADER_HEIGHT already covers one title line, so only the further ones are added. If
    // byDensity gives 40 and a two-line title is 48 high, the rows start at 40 + 48 * 1 / 2 = 64.
    // The lower bound of 1 prevents a division by zero.
    double y = toInt(byDensity(HEADER_HEIGHT) + m_title->textHeight() * (titleLines - 1) / titleLines);
    for (const Row &row : m_rows) {
        row->setY(y);
        y += row->height();
    }
    m_height = y + toInt(byDensity(m_more->isVisible() ? FOOTER_MAX_HEIGHT : FOOTER_MIN_HEIGHT));
    m_more->setX(toInt(byWidth(20)));
    // Hung from the lower edge, so the button keeps its distance to it whatever the rows add up
    // to.
    m_more->setY(m_height - m_more->height() - m_padding);
    graphics().clear();
    graphics().beginFill(AirColorConst::WHITE);
    graphics().drawRect(0, 0, m_width, m_height);
    graphics().endFill();
    // Last, because the banner's handler reads height() to set its window.
    redrawSignal.dispatch();
}

} // namespace air
