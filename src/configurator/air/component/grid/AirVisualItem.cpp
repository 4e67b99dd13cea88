/*
 * Builds a cell from a symbol's parts, lays it out and turns pointer events into signals that
 * carry its code. Changes of size, label or price lead to layout(), which measures the band first
 * and gives the picture the room that is left. Unfolding the name changes only the band's
 * clipping, so the band grows over the picture. A press adds listeners that follow the pointer
 * until the release; the choice itself comes from the click. ExtendedLabel sees to it that the
 * cell it unfolded last is folded before the next one opens.
 */
#include "configurator/air/component/grid/AirVisualItem.h"

#include "configurator/air/component/buttons/FollowRelease.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {

constexpr double UNFOLDING = 0.4; // seconds
constexpr int LINES = 2;          // of a folded label
constexpr double MOST_CUT = 1.5;  // a drawing's height by what is seen of it

// Of a drawing: its corners are alike, so it goes on in that colour wherever it stands in a larger box.
std::optional<QRgb> groundOf(const BitmapData &pixels) {
    const QRgb corner = pixels.pixel(0, 0);
    const int right = pixels.width() - 1, bottom = pixels.height() - 1;
    // One corner that differs or is not opaque is enough for no ground. The alpha is then masked
    // off: 0xFFF0F0F0 gives 0xF0F0F0.
    const bool isPlain = qAlpha(corner) == 255 && pixels.pixel(right, 0) == corner &&
                         pixels.pixel(0, bottom) == corner && pixels.pixel(right, bottom) == corner;
    return isPlain ? std::optional(corner & 0xFFFFFF) : std::nullopt;
}

void stretch(const Ref<IDisplayObject> &object, QSizeF size) {
    object->setWidth(size.width());
    object->setHeight(size.height());
}

} // namespace

AirVisualItem::AirVisualItem(bool stopPropagation)
    : m_stopPropagation(stopPropagation) {
    auto &assets = MortiseAssetsManager::getInstance();
    m_symbol = assets.getAssetById(u"GridItemDesign"_s);
    m_band = part("labelDisplay");
    m_placeholder = assets.getBitmapBackground(AirColorConst::GREY_ULTRA_LIGHT);
    m_selection = assets.getBitmapBackground(AirColorConst::BLACK);
    m_selection->setAlpha(0.2);
    m_selection->setVisible(false);
    m_chevron = assets.getAssetById(u"ChevronDesign"_s);
    m_chevron->setScaleX(0.7);
    m_chevron->setScaleY(0.7);
    m_chevron->setVisible(false);
    m_chevron->setMouseEnabled(false);
    m_price->setVisible(false);
    setButtonMode(true);
}

void AirVisualItem::created() {
    addChild(m_symbol);
    addChild(m_selection);
    addChild(m_chevron);
    m_symbol->addChild(part("navPicto"));
    m_band->addChild(m_label);
    m_band->addChild(m_price);

    const auto veil = part("inactiveLayer");
    // Else the veil would catch the presses meant for the picture beneath it.
    veil->setMouseEnabled(false);
    veil->setMouseChildren(false);
    veil->setVisible(false);

    const auto picture = part("imageHolder");
    picture->addChildAt(m_placeholder, 0);
    picture->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirVisualItem::pressed});
    picture->addEventListener(MouseEvent::CLICK, Handler{this, &AirVisualItem::choose});
    m_band->addEventListener(MouseEvent::CLICK, Handler{this, &AirVisualItem::labelClicked});
    if (!m_stopPropagation) return;
    // Events bubble up to the cell after its parts have answered them. Other listeners on the cell
    // itself still hear them, those of makeOneButton() too; clicks are not stopped.
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_UP})
        addEventListener(type, Handler{this, [](Event &event) { event.stopPropagation(); }});
}

// Moves the listeners from the parts to the cell. If the picture kept its own, one tap would
// bubble up and count twice. created() must have added them before.
void AirVisualItem::makeOneButton() {
    const auto picture = part("imageHolder");
    picture->removeEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirVisualItem::pressed});
    picture->removeEventListener(MouseEvent::CLICK, Handler{this, &AirVisualItem::choose});
    m_band->removeEventListener(MouseEvent::CLICK, Handler{this, &AirVisualItem::labelClicked});
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirVisualItem::pressed});
    addEventListener(MouseEvent::CLICK, Handler{this, &AirVisualItem::choose});
}

void AirVisualItem::setLabelApart() { m_band->setButtonMode(true); }

void AirVisualItem::setClickable(bool clickable) {
    // Asked by pressed() and choose() only; a tap on the label is still told.
    m_clickable = clickable;
    setButtonMode(clickable);
}

void AirVisualItem::setWidth(double width) {
    m_size.setWidth(std::floor(width));
    layout();
}

void AirVisualItem::setHeight(double height) {
    m_size.setHeight(std::floor(height));
    layout();
}

void AirVisualItem::setLabel(const QString &label) {
    m_label->changeText(ConfiguratorBundleUtil::getSpanWrapper(label, m_style), false,
                        AirColorConst::GREY_DARK);
    layout();
}

void AirVisualItem::setPrice(const QString &price) {
    const QString line = price.isEmpty() ? u"&#160;"_s : price; // an empty text has no height
    const QString markup = ConfiguratorBundleUtil::getSpanWrapper(line, m_priceStyle);
    // Compares the markup, not the price, so a new style with the same price still gets through.
    if (markup == m_price->label()) return;
    m_price->changeText(markup);
    layout();
}

void AirVisualItem::setPriceVisible(bool visible) {
    // Before the early return: setArrowVisible() may have changed the arrow while the price stayed
    // as it was.
    m_chevron->setVisible(visible);
    if (visible == m_price->isVisible()) return;
    m_price->setVisible(visible);
    layout();
}

void AirVisualItem::layout() {
    for (const char *name : {"inactiveLayer", "background"}) stretch(part(name), m_size);
    stretch(m_band->part(u"bg"_s), m_size);
    stretch(m_selection, m_size);
    stretch(m_placeholder, m_size);

    // Before the rest: the clipping, the band's place and the picture's room all depend on this
    // height.
    m_bandHeight = layOutBand();
    // A running unfolding would go on setting a clipping made for the old size.
    Tween::killAll(m_band);
    m_band->setX(0);
    m_band->setScrollRect(QRectF(0, 0, width(), unfoldedHeight()));
    placeBand();
    m_chevron->setX(m_label->x());
    m_chevron->setY(height() - INNER_MARGIN - (m_price->height() + m_chevron->height()) / 2);
    fitImage();
}

double AirVisualItem::layOutBand() {
    // Before folding, as the width decides where the lines break.
    m_label->setWidth(width() - 2 * INNER_MARGIN);
    foldLabel();
    m_label->setX(INNER_MARGIN);
    // Two lines fill the base; without a price under them they need some room to the edge.
    const double band = HEIGHT_BASE_LABEL + (m_price->isVisible() ? 0 : INNER_MARGIN);
    // With a base of 35, a label 27 high stands at 7 without a price (band 41) and at 4 with one.
    // A label higher than the band starts at 0, not above the edge.
    m_label->setY(std::max(0.0, (band - m_label->height()) / 2));
    if (!m_price->isVisible()) return band;
    m_price->setX(width() - m_price->width() - INNER_MARGIN);
    return HEIGHT_BASE_LABEL + m_price->height() + INNER_MARGIN;
}

void AirVisualItem::foldLabel() {
    m_label->truncate(); // the whole name again: there may be more room now
    if (m_labelState == LabelState::Collapsed) m_label->truncate(LINES);
}

// Of the band, with the whole name in it when it is unfolded.
double AirVisualItem::unfoldedHeight() const {
    if (m_labelState == LabelState::Collapsed || m_label->textfield()->numLines() <= LINES)
        return m_bandHeight;
    // The label, its upper margin once more below it, and what the folded band has beyond the
    // base. A label 54 high at 7 in a band of 41 makes 54 + 14 + 6 = 74.
    return m_label->height() + 2 * m_label->y() + m_bandHeight - HEIGHT_BASE_LABEL;
}

void AirVisualItem::placeBand() {
    const double bandHeight = m_band->scrollRect()->height();
    // Runs at each step of the unfolding, so the band grows upwards and the price seems to stand
    // still. In a cell of 150 with a price 14 high, a band of 55 puts them at 95 and 35, one of 75
    // at 75 and 55: the price is at 130 both times.
    m_band->setY(std::floor(height() - bandHeight));
    m_price->setY(bandHeight - m_price->height() - INNER_MARGIN);
}

void AirVisualItem::setLabelState(LabelState state) {
    if (state == m_labelState) return;
    m_labelState = state;
    foldLabel();
    tween(m_band, UNFOLDING)
        .scrollRect(QRectF(0, 0, width(), unfoldedHeight()))
        .ease(ease::expoInOut)
        .onUpdate(Handler{this, &AirVisualItem::placeBand});
}

bool AirVisualItem::canUnfold() {
    if (m_labelState == LabelState::Extended) return true;
    // A trial without animation: unfoldedHeight() goes by the state and the text, so both are
    // changed for the measuring and then put back.
    m_labelState = LabelState::Extended;
    foldLabel();
    const bool isLonger = unfoldedHeight() > m_bandHeight;
    m_labelState = LabelState::Collapsed;
    foldLabel();
    return isLonger;
}

void AirVisualItem::setImage(const Ref<Bitmap> &image) {
    // The same picture again must stop here, or its pixels would be freed below while still in
    // use. None at all keeps the present one.
    if (!image || image == m_image) return;
    const auto holder = part("imageHolder");
    holder->removeChildren();
    disposeBitmap(m_image);
    m_image = image;
    m_image->setSmoothing(true);
    holder->setMouseChildren(false);
    const auto pixels = m_image->bitmapData();
    const auto ground = pixels && !pixels->isFreed() ? groundOf(*pixels) : std::nullopt;
    m_isDrawing = ground.has_value();
    if (ground) {
        // Only a drawing gets the placeholder back, in its own colour, since it may leave part of
        // the room empty.
        ColorUtil::setColor(m_placeholder, *ground);
        holder->addChild(m_placeholder);
    }
    holder->addChild(m_image);
    fitImage();
}

void AirVisualItem::setImageCopy(const Ref<Bitmap> &image) {
    const auto pixels = image ? image->bitmapData() : nullptr;
    if (pixels && !pixels->isFreed()) setImage(make<Bitmap>(pixels->clone()));
}

// The picture fills the room above the band; what is too much is cut on both sides. Of a drawing that is no
// more than its empty edge.
void AirVisualItem::fitImage() {
    part("imageHolder")->setScrollRect(QRectF(0, 0, width(), imageHeight()));
    const auto pixels = m_image ? m_image->bitmapData() : nullptr;
    if (!pixels || pixels->isFreed()) return;
    const double byWidth = width() / pixels->width(), byHeight = imageHeight() / pixels->height();
    double scale = std::max(byWidth, byHeight);
    // In a room of 200 × 100, a picture of 100 × 100 is scaled by 2 and loses 50 above and below.
    // A drawing stops at 1.5: it loses 25 above and below, and its ground fills 25 on either side.
    if (m_isDrawing) scale = std::min(scale, MOST_CUT * std::min(byWidth, byHeight));
    m_image->setScaleX(scale);
    m_image->setScaleY(scale);
    m_image->setX(std::floor((width() - m_image->width()) / 2));
    m_image->setY(std::floor((imageHeight() - m_image->height()) / 2));
}

void AirVisualItem::select(bool selected) { m_selection->setVisible(selected && hasPressedLook()); }

void AirVisualItem::pressed() {
    if (!m_clickable) return;
    follow(true);
    select(true);
    // Last, so a listener that takes the pressed look away has the final say.
    pressedSignal.dispatch(m_code);
}

void AirVisualItem::follow(bool on) {
    const auto listen = [&](const QString &type, auto method) {
        if (on)
            addEventListener(type, Handler{this, method});
        else
            removeEventListener(type, Handler{this, method});
    };
    listen(MouseEvent::ROLL_OUT, &AirVisualItem::pointerOut);
    listen(MouseEvent::ROLL_OVER, &AirVisualItem::pointerOver);
    followRelease(on, Handler{this, &AirVisualItem::released});
}

void AirVisualItem::released() {
    follow(false);
    select(false);
}

void AirVisualItem::choose() {
    // An implied cell gets as far as the pressed look, but no click leaves it.
    if (m_clickable && takesTaps()) clickSignal.dispatch(m_code);
}

void AirVisualItem::dispose() {
    // The cell may go in the middle of a press, with the listeners for its release still in place.
    follow(false);
    for (const auto &signal : {pressedSignal, clickSignal, labelClickSignal, removeClickSignal})
        signal.removeAll();
    disposeBitmap(m_image);
    MortiseSprite::dispose();
}

void ExtendedLabel::toggle(const Ref<AirVisualItem> &cell) {
    // Forgets the former cell before anything else, so the same cell again is folded and none is
    // remembered. The weak reference gives null when that cell is gone.
    const auto before = std::exchange(m_cell, {}).lock();
    if (before && !before->isRetired()) before->setLabelState(AirVisualItem::LabelState::Collapsed);
    if (!cell || cell == before) return;
    m_cell = cell;
    cell->setLabelState(AirVisualItem::LabelState::Extended);
}

} // namespace air
