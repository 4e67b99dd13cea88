/*
 * Lays out one choice as a row, with the picture on the left and texts, prices, details and button
 * on the right. setVo fills the parts from an item and ends in updatePrices, which in turn ends in
 * validate, where positions and height are settled. A changed height is announced through
 * resizeSignal, so the list can move the rows below. The row writes new prices and pictures back
 * into the item, so anyone else who holds that item sees them too.
 */
#include "configurator/air/component/expand/ExpandContainerListItem.h"

#include "configurator/air/component/text/TextStyling.h"

namespace air {

namespace {
// The share includes the padding and the margin: for a width of 1000, a padding of 20 and a margin
// of 10 the picture is 330 - 30 = 300 wide, the texts start at x 330 and have 650 of room.
constexpr double IMAGE_SHARE = 0.33; // of the row's width
constexpr double PROMOTION_INSET = 3, GAP_ABOVE_TECH_MENTION = 5, GAP_BELOW_LEGALS = 10;
} // namespace

// The picture size comes first, since textX() is derived from it, and setVo comes last, since it
// fills parts that must exist by then.
void ExpandContainerListItem::init(double width, double defaultHeight, const Item &vo) {
    m_width = width;
    m_defaultHeight = defaultHeight;
    m_imageSize = {width * IMAGE_SHARE - m_margin - m_paddingX, defaultHeight - 2 * m_paddingY};
    m_picture = make<PictureArea>(m_imageSize);
    m_picture->setX(m_paddingX);
    m_picture->setY(m_paddingY);
    m_button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    initChooserButton(*m_button, vo->buttonText, vo->buttonColors);

    addChild(m_picture);
    for (const auto &text : {m_title, m_price, m_monthPrice, m_legalMention}) addChild(text)->setX(textX());
    addChild(m_details)->setX(textX() + TextField::GUTTER); // its bullets under the letters
    addChild(m_legals);
    addChild(m_tick);
    addChild(m_button);

    // The handlers read m_vo at the time of the click rather than keeping the vo given here,
    // because a row can be handed another item later.
    m_button->clickedSignal().add(Handler{this, [this] { buttonClickedSignal.dispatch(m_vo); }});
    m_legals->addEventListener(
        MouseEvent::CLICK, Handler{this, [this] { legalsButtonClickedSignal.dispatch(m_vo->financeOffer); }});
    setVo(vo);
}

// A second call does nothing. The handler is attached before the code is set, so an update sent
// during that call is not missed.
void ExpandContainerListItem::createTechMentionButton() {
    if (m_techMention) return;
    m_techMention = MortiseFactory::getInstance().getImplementation<IAirTechMentionButton>();
    m_techMention->updateSignal().addOnce(Handler{this, &ExpandContainerListItem::placeTechMention});
    m_techMention->setCodeMotor(m_vo->id);
    addChild(m_techMention);
}

void ExpandContainerListItem::setVo(const Item &vo) {
    m_vo = vo;
    m_button->setLabel(vo->buttonText);
    m_button->updateSize();
    m_button->validate();
    showSelection();
    // The button has its new label and size by now, and the title gets what it leaves: of 650, a
    // button of 150 and a margin of 10 leave 490.
    m_title->setWidth(textRoom() - m_button->width() - m_margin);
    showText(m_title, vo->titleText);
    m_legals->init(vo->legalsButton);
    m_details->show(vo->details, textRoom(), vo->singleColumnDetails);
    m_legalMention->setWidth(textRoom());
    m_legalMention->changeText(vo->legalMentionElvo);
    if (m_techMention) m_techMention->setCodeMotor(vo->id);
    updateImage(vo->image);
    // Last, since its validate measures the texts and details set above.
    updatePrices();
}

// The unseen button still takes a tap, which closes the list over the choice that stands.
void ExpandContainerListItem::showSelection() {
    m_button->setEnabled(!m_vo->selected);
    m_button->setAlpha(m_vo->selected ? 0 : 1);
    m_tick->setVisible(m_vo->selected);
}

// An empty label empties the text: a price is never another choice's, or an earlier configuration's.
void ExpandContainerListItem::updatePrices(const QString &price, const QString &monthPrice) {
    if (!price.isEmpty()) m_vo->priceText.label = price;
    if (!monthPrice.isEmpty()) m_vo->monthPrice.label = monthPrice;
    for (const auto &text : {m_price, m_monthPrice}) text->setWidth(textRoom());
    showText(m_price, m_vo->priceText);
    showText(m_monthPrice, m_vo->monthPrice);
    // Set before validate, because placePrices leaves room for the link only while it is visible.
    m_legals->setVisible(static_cast<bool>(m_vo->financeOffer));
    showPromotion();
    validate();
}

void ExpandContainerListItem::updateImage(const Ref<BitmapData> &image) {
    if (image) m_vo->image = image;
    if (const auto shown = m_vo->image ? m_vo->image : m_vo->standIn) m_picture->show(shown);
}

// The tag is made for the first item that has a promotion and then kept; for an item without one
// it is only hidden.
void ExpandContainerListItem::showPromotion() {
    if (m_promotion) m_promotion->setVisible(m_vo->promoAvailable);
    if (!m_vo->promoAvailable) return;
    if (!m_promotion) {
        m_promotion = MortiseFactory::getInstance().getImplementation<IAirPromoTagLabel>();
        m_promotion->build(m_vo->priceText.color.value_or(AirColorConst::BLACK));
        m_promotion->addEventListener(MouseEvent::CLICK,
                                      Handler{this, [this] { promoClickedSignal.dispatch(m_vo); }});
        addChild(m_promotion);
    }
    const AirConfiguratorTextVO &text = m_vo->promoText;
    const QRgb ink = Contrast::readable(text.color.value_or(AirColorConst::WHITE),
                                        m_vo->priceText.color.value_or(AirColorConst::BLACK));
    m_promotion->setText(ConfiguratorBundleUtil::getSpanWrapper(inColor(text.label, ink), text.style));
    // Text and layout come before the placing, which reads the tag's width: in a picture 300 wide
    // at x 20, a tag of 80 goes to 20 + 300 - 80 - 3 = 237, just inside the right edge.
    m_promotion->layout();
    m_promotion->setX(toInt(m_paddingX + m_imageSize.width() - m_promotion->widthBg() - PROMOTION_INSET));
    m_promotion->setY(m_paddingY + PROMOTION_INSET);
}

// Each on a line of its own: so the rows' monthly prices stand in one column, whatever the prices' lengths.
double ExpandContainerListItem::placePrices() {
    m_price->setY(m_title->y() + m_title->textHeight());
    m_monthPrice->setY(m_price->y() + m_price->textHeight());
    // Without the link, a monthly price at y 80 with text 20 high and a margin of 10 gives 110.
    // With it, a field 24 high puts the link at 104, and a link 16 high ends the block at 104 + 16
    // + 10 = 130.
    if (!m_legals->isVisible()) return m_monthPrice->y() + m_monthPrice->textHeight() + m_margin;

    m_legals->setX(m_monthPrice->x());
    m_legals->setY(m_monthPrice->y() + m_monthPrice->height());
    return m_legals->y() + m_legals->height() + GAP_BELOW_LEGALS;
}

void ExpandContainerListItem::placeTechMention() {
    m_techMention->setX(m_paddingX + half(m_imageSize.width() - m_techMention->width()));
    m_techMention->setY(toInt(m_paddingY + m_imageSize.height() + GAP_ABOVE_TECH_MENTION));
}

void ExpandContainerListItem::validate() {
    m_title->setY(m_paddingY - (m_title->height() - m_title->textHeight()));
    m_button->setX(m_width - m_paddingX - m_button->width());
    m_button->setY(m_paddingY);
    m_tick->setX(toInt(m_width - m_paddingX - m_tick->width()));
    m_tick->setY(m_paddingY + half(m_button->height() - m_tick->height()));
    // Details start below whichever reaches lower, the prices or the button, because they take the
    // full text width and would otherwise run under the button.
    m_details->setY(toInt(std::max(placePrices(), m_button->y() + m_button->height() + m_margin)));

    const double mentionRoom = m_vo->legalMentionElvo.isEmpty() ? 0 : m_legalMention->height() + m_margin;
    const double content = m_details->y() + m_details->height() + mentionRoom;
    // With details ending at 200, a mention of 30 plus a margin of 10 and a padding of 30, the row
    // needs 270 and outgrows a default of 250. The mention then sits at 270 - 30 - 30 = 210, one
    // margin below the details.
    const double height = toInt(std::max(m_defaultHeight, content + m_paddingY));
    m_legalMention->setY(height - m_paddingY - m_legalMention->height());
    // Everything is placed by now, so a row of unchanged height needs no new ground and spares the
    // list a new layout. m_height starts at 0, so the first pass does draw.
    if (height == m_height) return;
    m_height = height;
    graphics().clear();
    graphics().beginFill(AirColorConst::WHITE);
    graphics().drawRect(0, 0, m_width, height);
    graphics().beginFill(AirColorConst::GREY_LIGHT);
    graphics().drawRect(m_paddingX, height - 1, m_width - 2 * m_paddingX, 1);
    graphics().endFill();
    // After m_height is set, because the list reads height() in its handler.
    resizeSignal.dispatch();
}

} // namespace air
