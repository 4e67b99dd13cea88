/*
 * Builds the two parts of a question's body: a text with a picture beside it, and a text with a
 * grid of criterion tiles below. Sizes are design pixels scaled to the screen, and the tiles are
 * placed only after the text is set, as they start below it. Tiles are kept by code, so that
 * images that load later, and clicks on labels, find theirs.
 */
#include "configurator/air/popin/PopInMessages.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ScaleUtil.h"

namespace air {

static QSize imageSize() { return {toInt(byWidth(177)), toInt(byHeight(125))}; }
static QSize tileSize() { return {toInt(byWidth(178)), toInt(byHeight(164))}; }

// The message goes in as markup, so the caller has to escape plain names in it.
static void write(const Ref<AirConfiguratorText> &text, const QString &message, const char *style) {
    text->changeText(ConfiguratorBundleUtil::getSpanWrapper(message, QString::fromLatin1(style)), false,
                     AirColorConst::GREY_DARK);
}

AirPopInPrimaryMessage::AirPopInPrimaryMessage(bool hasImage, const std::optional<double> &width)
    : m_text(make<AirConfiguratorText>(nullptr, true)) {
    // The picture's width and the gap to the text. Without a given width, a text beside a picture
    // gets 520 design pixels, and one without a picture gets the slot as well.
    const double slot = imageSize().width() + toInt(byWidth(16));
    m_text->setWidth(width.value_or(toInt(byWidth(520)) + slot) - (hasImage ? slot : 0));
    if (hasImage) {
        m_text->setX(slot);
        // A grey area holds the picture's place until updateBitmap replaces it.
        m_image = MortiseAssetsManager::getInstance().getBitmapBackground(
            AirColorConst::GREY_LIGHT, imageSize().width(), imageSize().height());
        addChild(m_image);
    }
    addChild(m_text);
}

void AirPopInPrimaryMessage::update(const QString &message, const Ref<Bitmap> &image) {
    if (image) updateBitmap(image);
    write(m_text, message, "popinPrimaryText");
}

void AirPopInPrimaryMessage::updateBitmap(const Ref<Bitmap> &image) {
    if (m_image) removeChild(m_image);
    // A new Bitmap is made, so that scaling and adding it here leave the given one alone. A
    // picture that fits keeps its size; only one that is too wide or too high is scaled.
    m_image = make<Bitmap>(image->bitmapData(), true);
    if (m_image->width() > imageSize().width() || m_image->height() > imageSize().height())
        ScaleUtil::scale(m_image, imageSize().width(), imageSize().height(), false);
    addChild(m_image);
}

AirPopInSecondaryMessage::AirPopInSecondaryMessage(bool areItemsClickable)
    : m_areItemsClickable(areItemsClickable)
    , m_text(make<AirConfiguratorText>(nullptr, true)) {
    m_text->setWidth(toInt(byWidth(680)));
    addChild(m_text);
    addChild(m_itemsHolder);
}

void AirPopInSecondaryMessage::update(const QString &message, const List<DCriterion> &criteria) {
    write(m_text, message, "popinSecondaryText");
    for (const auto &criterion : criteria) {
        const auto item = make<AirVisualItem>();
        item->setStyle(u"gridComponentItemLabelLine"_s);
        item->setWidth(tileSize().width());
        item->setHeight(tileSize().height());
        item->setCode(criterion->code);
        item->setLabel(criterion->name.toHtmlEscaped());
        item->setClickable(m_areItemsClickable);
        item->labelClickSignal.add(Handler{this, &AirPopInSecondaryMessage::setExtendedLabelItemCode});
        // Passes each tile's click on through one signal, so that listeners needn't know the
        // tiles.
        item->clickSignal.add(Handler{this, [this](QString code) { m_clicked.dispatch(code); }});
        m_itemsHolder->addChild(item);
        m_items.insert(criterion->code, item);
    }
    arrange();
}

void AirPopInSecondaryMessage::arrange() {
    m_itemsHolder->setY(m_text->y() + m_text->textHeight() + toInt(byHeight(16)));
    double x = 0, y = 0;
    for (int i = 0; i < m_itemsHolder->numChildren(); ++i) {
        const auto item = m_itemsHolder->getChildAt(i);
        item->setX(x);
        item->setY(y);
        // The row ends once the next tile would start beyond 680. At a scale of 1, tiles start at
        // 0, 179, 358 and 537; the next x is 716, so the fifth goes to x 0, y 165.
        x += tileSize().width() + toInt(byWidth(1));
        if (x > toInt(byWidth(680))) {
            x = 0;
            y += tileSize().height() + toInt(byHeight(1));
        }
    }
}

void AirPopInSecondaryMessage::updateItemBitmapByCode(const QString &code, const Ref<Bitmap> &image) {
    // A code without a tile is ignored.
    if (const auto item = m_items.value(code)) item->setImageCopy(image);
}

void AirPopInSecondaryMessage::setExtendedLabelItemCode(const QString &code) {
    // All tiles share this one m_extendedLabel, which is given the tile whose label was clicked.
    m_extendedLabel.toggle(m_items.value(code));
}

} // namespace air
