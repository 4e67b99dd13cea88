/*
 * Supplies the two building blocks of a question: a message beside a picture with a price, and a
 * message above a grid of criteria tiles. Sizes come from a few shared functions, so that
 * pictures, tiles and texts line up on every screen. Pictures and tile prices can be set after the
 * first layout, by code for the tiles, because the room for them is fixed beforehand. Clicks on
 * tiles leave the grid as a signal that carries the criterion's code.
 */
#include "configurator/air/popin/QuestionParts.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ScaleUtil.h"

namespace air {

// Pictures keep their proportions on every screen.
static double scaled(double designPixels) {
    // The smaller of the two scales wins: if 176 becomes 150 by width and 120 by height, the
    // result is 120 in both directions.
    return toInt(std::min(byWidth(designPixels), byHeight(designPixels)));
}
// From one tile's start to the next, thus including the gap; the 35 added to the height follow the
// density, not the picture's scale.
static QSizeF tilePitch() { return {scaled(176), scaled(133) + toInt(byDensity(35))}; }
static double tileGap() { return scaled(8); }
static double priceHeight() { return toInt(byDensity(24)); }

static void write(const Ref<AirConfiguratorText> &text, const QString &message, const char *style) {
    text->changeText(ConfiguratorBundleUtil::getSpanWrapper(message, QString::fromLatin1(style)), false,
                     AirColorConst::GREY_ULTRA_DARK);
}

// Empty for a level or a motor, which make another car instead of adding to the price of this one.
static QString priceOf(const Ref<DCriterion> &criterion, const Ref<DPrice> &newPrice = {}) {
    // A new price goes before the criterion's own, but a criterion that is not priced yields an
    // empty text even then.
    const auto priced = criterion.as<DPricedCriterion>();
    const QString price = priced ? PriceHelper::getPrice(newPrice ? newPrice : priced->price) : QString();
    // An empty price stays empty, or the monthly suffix would stand alone.
    const bool isRent = !price.isEmpty() && criterion->type == DDataType::BAREME_RENTAL;
    return isRent ? price + perMonth() : price;
}

AirPopInPrimaryMessage::AirPopInPrimaryMessage(bool hasImage, const std::optional<double> &width)
    : m_text(make<AirConfiguratorText>(nullptr, true)) {
    m_text->setX((hasImage ? textX() : 0) - TextField::GUTTER);
    // Subtracting x keeps the right edge at the given width. If the gutter is 2 and nothing is
    // scaled, a text beside a picture starts at 177 + 24 - 2 = 199 and gets 521 of 720.
    m_text->setWidth(width.value_or(toInt(byWidth(720))) - m_text->x());
    if (hasImage) {
        // A grey ground holds the picture's place until updateBitmap() replaces it.
        m_image = MortiseAssetsManager::getInstance().getBitmapBackground(
            AirColorConst::GREY_ULTRA_LIGHT, pictureSize().width(), pictureSize().height());
        addChild(m_image);
    }
    addChild(m_text);
}

QSizeF AirPopInPrimaryMessage::pictureSize() { return {scaled(177), scaled(125)}; }

double AirPopInPrimaryMessage::textX() { return pictureSize().width() + scaled(24); }

// An answer has to come with its criterion, whose code finds the price in it.
void AirPopInPrimaryMessage::update(const QString &message, const Ref<DCriterion> &criterion,
                                    const Ref<DSelectionResult> &answer) {
    write(m_text, message, "popinPrimaryText");
    const QString price = priceOf(criterion, answer ? answer->prices.value(criterion->code) : Ref<DPrice>());
    if (price.isEmpty()) return;
    showText(m_price, price, {{}, AirB2CStyles::GRID_COMPONENT_ITEM_PRICE});
    // Right-aligned under the picture; the gutter is added so that the digits, not the text field,
    // end at its edge.
    m_price->setX(pictureSize().width() - m_price->width() + TextField::GUTTER);
    m_price->setY(pictureSize().height() + scaled(4));
    addChild(m_price);
}

void AirPopInPrimaryMessage::updateBitmap(const Ref<Bitmap> &image) {
    if (m_image) removeChild(m_image);
    // A Bitmap of its own on the same data, so that the one passed in keeps its place and size
    // elsewhere.
    m_image = make<Bitmap>(image->bitmapData(), true);
    const QSizeF room = pictureSize();
    // Pictures are only ever made smaller: in a room of 177 by 125 one of 354 by 250 is scaled,
    // one of 100 by 80 is not.
    if (m_image->width() > room.width() || m_image->height() > room.height())
        ScaleUtil::scale(m_image, room.width(), room.height(), false);
    addChild(m_image);
}

AirPopInSecondaryMessage::AirPopInSecondaryMessage(bool areItemsClickable, int columns)
    : m_areItemsClickable(areItemsClickable)
    , m_arePriced(areItemsClickable)
    , m_columns(columns)
    , m_text(make<AirConfiguratorText>(nullptr, true)) {
    m_text->setWidth(widthOf(columns));
    m_text->setX(-TextField::GUTTER);
    addChild(m_text);
    addChild(m_itemsHolder);
}

// The last column has no gap after it: unscaled, four columns take 4 * 176 - 8 = 696.
double AirPopInSecondaryMessage::widthOf(int columns) { return columns * tilePitch().width() - tileGap(); }

void AirPopInSecondaryMessage::update(const QString &message, const List<DCriterion> &criteria) {
    write(m_text, message, "popinSecondaryText");
    // All criteria are checked before the first tile is made, because rowHeight() depends on the
    // result: a single price makes every tile higher, which keeps the rows even.
    for (const auto &criterion : criteria) m_arePriced |= !priceOf(criterion).isEmpty();
    for (const auto &criterion : criteria) {
        const auto item = make<AirVisualItem>();
        item->setStyle(u"gridComponentItemLabelLine"_s);
        // Leaves one pixel on each side for the frame that arrange() draws. Unscaled, a tile of
        // 166 starts at 1, and its hairline runs from 0.5 to 167.5, within the 168 of a column.
        item->setWidth(widthOf(1) - 2);
        item->setPriceStyle(AirB2CStyles::GRID_COMPONENT_ITEM_PRICE);
        item->setHeight(rowHeight() - tileGap());
        item->setCode(criterion->code);
        // Escaped so that a "&" or "<" in a name is taken as text, not as markup.
        item->setLabel(criterion->name.toHtmlEscaped());
        item->setPrice(priceOf(criterion));
        item->setPriceVisible(m_arePriced);
        item->setArrowVisible(false);
        item->setClickable(m_areItemsClickable);
        const Callback<QString> pick = Handler{this, [this](QString code) { m_clicked.dispatch(code); }};
        item->clickSignal.add(pick);
        // On a clickable tile the label picks as the rest does; otherwise a click on it unfolds
        // the label.
        if (m_areItemsClickable)
            item->labelClickSignal.add(pick);
        else
            item->labelClickSignal.add(Handler{this, &AirPopInSecondaryMessage::setExtendedLabelItemCode});
        m_itemsHolder->addChild(item);
        m_items.insert(criterion->code, item);
    }
    arrange();
}

double AirPopInSecondaryMessage::rowHeight() const {
    return tilePitch().height() + (m_arePriced ? priceHeight() : 0);
}

void AirPopInSecondaryMessage::arrange() {
    m_itemsHolder->setY(m_text->height() + tileGap());
    m_itemsHolder->graphics().lineStyle(1, AirColorConst::GREY_LIGHT);
    for (int i = 0; i < m_itemsHolder->numChildren(); ++i) {
        // Tiles fill row by row in the order of the criteria: with four columns, index 5 lands in
        // row 1, column 1.
        const int row = i / m_columns, column = i % m_columns;
        const auto tile = m_itemsHolder->getChildAt(i);
        tile->setX(1 + column * tilePitch().width());
        tile->setY(row * rowHeight());
        // A hairline around it: a white car would have no tile.
        m_itemsHolder->graphics().drawRect(tile->x() - 0.5, tile->y() - 0.5, tile->width() + 1,
                                           tile->height() + 1);
    }
}

void AirPopInSecondaryMessage::updateItemBitmapByCode(const QString &code, const Ref<Bitmap> &image) {
    // A code without a tile is ignored, so late answers for other criteria do no harm.
    if (const auto item = m_items.value(code)) item->setImageCopy(image);
}

void AirPopInSecondaryMessage::updateItemPriceByCode(const QString &code, const QString &price) {
    if (const auto item = m_items.value(code)) item->setPrice(price);
}

void AirPopInSecondaryMessage::setExtendedLabelItemCode(const QString &code) {
    m_extendedLabel.toggle(m_items.value(code));
}

} // namespace air
