/*
 * Builds the grid tiles for services, adding a description and an "unavailable" text to the label
 * and price of the base tile. A new tile and a refreshed one both go through setup, which rewrites
 * texts, price and state from the item. The layout then runs in parts: layOutBand measures the
 * folded band, foldLabel cuts the description, unfoldedHeight tells how far the band may grow, and
 * placeBand clips the text above the price.
 */
#include "configurator/b2c/electric/AirElvoGridList.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/HTMLHelper.h"

namespace b2c {

constexpr double GAP = 2; // between name, description and price, beside their own gutters

void AirElvoGridVisualItem::created() {
    AirGridVisualItem::created();
    stateIcon()->setGround(false);
    band()->addChild(m_description);
    band()->addChild(m_ruledOut);
}

// Runs again on a tile that is already filled, so whatever one state turns on must be turned off
// here for the others, as with the visibility of m_ruledOut and of the price.
void AirElvoGridVisualItem::setup(const ElvoGridItemVO &item) {
    showText(m_description, {HTMLHelper::convertHTMLCharsToNumeric(item.description), item.styleDescription});
    showText(m_ruledOut,
             {ElvoTexts::get(u"unavailable"_s), item.styleDescription, AirColorConst::GREY_ULTRA_DARK});
    m_ruledOut->setVisible(item.state == AirGridItemState::DISABLED);
    setStyle(item.styleLabel);
    setPriceStyle(item.stylePrice);
    const QString price = item.getFormattedPrice();
    // An empty price becomes a hyphen, so the text has a height for layOutBand to count although
    // it is then hidden.
    setPrice(ElvoTexts::perMonth(
        inColor(price.isEmpty() ? u"-"_s : price, ConfiguratorVarsSingleton::getInstance().modelColor)));
    setPriceVisible(!price.isEmpty()); // it keeps its line, so that neighbours are level
    setArrowVisible(false);
    // Escaped, so that & or < in a name shows as itself and is not read as markup.
    setLabel(item.name.toHtmlEscaped());
    setState(item.state);
}

// There is room for three lines also where fewer are needed, so that neighbours are level.
double AirElvoGridVisualItem::layOutBand() {
    // Widths come first: the heights read below depend on where the lines wrap.
    for (const auto &text : {labelText(), m_description}) text->setWidth(width() - 2 * INNER_MARGIN);
    for (const auto &text : {labelText(), m_description, m_ruledOut}) text->setX(INNER_MARGIN);
    labelText()->setY(INNER_MARGIN);
    m_description->setY(labelText()->y() + labelText()->height() + GAP);
    priceText()->setX(width() - priceText()->width() - INNER_MARGIN);
    foldLabel();
    const auto field = m_description->textfield();
    // Average height of a line: 45 pixels over 3 lines give 15. An empty description may report no
    // lines, hence the divisor of at least 1.
    const double line = field->textHeight() / std::max(1, field->numLines());
    return std::ceil(m_description->y() + MAX_LINE_DESCRIPTION * line + 2 * TextField::GUTTER + GAP +
                     priceText()->height() + INNER_MARGIN);
}

void AirElvoGridVisualItem::foldLabel() {
    m_description->truncate();
    if (labelState() == LabelState::Collapsed) m_description->truncate(MAX_LINE_DESCRIPTION);
}

// A description of up to three lines needs no more than the folded band. A longer one gets the
// height of its text and price, but no more than the tile: a need of 230 in a tile of 200 gives
// 200.
double AirElvoGridVisualItem::unfoldedHeight() const {
    const double folded = height() - imageHeight();
    if (m_description->textfield()->numLines() <= MAX_LINE_DESCRIPTION) return folded;
    const double text = m_description->y() + m_description->textHeight() + 2 * TextField::GUTTER;
    return std::min(height(), std::ceil(text + GAP + priceText()->height() + INNER_MARGIN));
}

void AirElvoGridVisualItem::placeBand() {
    AirGridVisualItem::placeBand();
    m_ruledOut->setY(priceText()->y() + priceText()->height() - m_ruledOut->height());
    // The description ends where the price begins: from y 40 to a price at 100 it shows 60 pixels.
    // A price above it gives 0, not a negative height.
    m_description->setScrollRect(QRectF(0, 0, width(), std::max(0.0, priceText()->y() - m_description->y())));
}

QString AirElvoGridVisualItem::symbolOf(AirGridItemState state) const {
    return AirGridVisualItem::symbolOf(
        state == AirGridItemState::DISABLED ? AirGridItemState(AirGridItemState::FORBIDDEN) : state);
}

// A service that the terms rule out can't be tapped, so its state changes only through the model.
bool AirElvoGridVisualItem::takesTaps() const {
    return AirGridVisualItem::takesTaps() && state() != AirGridItemState::DISABLED;
}

AirElvoGridList::AirElvoGridList(double width, double height, int columns, int rows)
    : AirGridList(width, height, columns, rows, false, true, u"gridComponentItemLabelLine"_s) {
    allowMultipleChoice = stopPropagation = true;
}

// Items of another type get the base tile. For a service, setup runs after fill, so its values
// stand where both set the same thing.
Ref<AirGridList::Cell> AirElvoGridList::createItem(const GridItemVO &item) {
    const auto *service = dynamic_cast<const ElvoGridItemVO *>(&item);
    if (!service) return AirGridList::createItem(item);
    const auto serviceCell = make<AirElvoGridVisualItem>();
    fill(serviceCell, item);
    serviceCell->setup(*service);
    return serviceCell;
}

void AirElvoGridList::refreshItemsState(const List<GridItemVO> &items) {
    AirGridList::refreshItemsState(items);
    // An item without a service tile on show is skipped.
    for (const auto &item : List<ElvoGridItemVO>(items))
        if (const auto shown = cell(item->code).as<AirElvoGridVisualItem>()) shown->setup(*item);
}

} // namespace b2c
