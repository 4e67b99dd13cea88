/*
 * Draws one tile: picture on top, then the name and, once known, the price. All of that lives in
 * one content sprite, which can be copied into a snapshot and swapped for it while the grid
 * scrolls. Whatever changes the content redraws the snapshot, so both stay alike. The busy sign
 * lies outside the content and is therefore never copied.
 */
#include "configurator/b2c/range/B2CChooserGridItem.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

B2CChooserGridItem::B2CChooserGridItem(const Ref<AirChooserGridVO> &vo)
    : m_vo(vo) {
    const QSizeF tile = AirChooserGridVO::itemSize(), area = AirChooserGridVO::imgSize();
    setMouseChildren(false);
    setButtonMode(true);
    // An invisible fill over the full tile, so that gaps between picture and text take the pointer
    // too.
    graphics().beginFill(0, 0);
    graphics().drawRect(0, 0, tile.width(), tile.height());

    m_content->addChild(m_picture);
    const QString name =
        ConfiguratorBundleUtil::getSpanWrapper(u"+"_s, u"carChooserPlus"_s) +
        ConfiguratorBundleUtil::getSpanWrapper(u' ' + vo->label.toHtmlEscaped(), u"carChooserLabel"_s);
    // The line is made even for an empty label, because setPrice places itself by its position and
    // height.
    m_label = addLine(vo->label.isEmpty() ? QString() : name, 2, area.height());

    m_busySign->setX(toInt(area.width() / 2));
    m_busySign->setY(toInt(area.height() / 2));
    m_snapshot->setVisible(false);
    addChild(m_content);
    addChild(m_snapshot);
    addChild(m_busySign);
    // The picture may have come before the tile was built; no further call would then bring it.
    if (vo->image) update();
}

// Takes markup, so callers must escape plain text first. The width is set before the text, since
// it decides where lines break and thus what truncate cuts.
Ref<AirConfiguratorText> B2CChooserGridItem::addLine(const QString &markup, int mostLines, double y) {
    const auto line = make<AirConfiguratorText>(nullptr, true);
    line->setWidth(width());
    line->changeText(u"<p align='center'>%1</p>"_s.arg(markup));
    line->truncate(mostLines);
    line->setY(toInt(y));
    m_content->addChild(line);
    return line;
}

// Replaces an earlier price, and an empty one just removes it. The line hangs from the label's
// actual height, so it moves down when the name takes two lines.
void B2CChooserGridItem::setPrice(const QString &price) {
    if (m_price) m_content->removeChild(std::exchange(m_price, nullptr));
    const QString text =
        ConfiguratorBundleUtil::getString(u"nexil.b2c.prices.from"_s) + u' ' + price.toHtmlEscaped();
    if (!price.isEmpty())
        m_price = addLine(ConfiguratorBundleUtil::getSpanWrapper(text, u"carChooserPrice"_s), 1,
                          m_label->y() + m_label->height() - byDensity(4));
    drawBitmap();
}

// The record's image must be set. The busy sign goes on the first call; later calls only change
// the picture.
void B2CChooserGridItem::update() {
    if (const auto sign = std::exchange(m_busySign, nullptr)) {
        removeChild(sign);
        sign->dispose();
    }
    const QSizeF area = AirChooserGridVO::imgSize();
    const auto pixels = m_vo->image->bitmapData();
    // Fits the picture without distortion: in an area of 293 by 183, one of 400 by 400 becomes 183
    // by 183 and gets x = 55. It keeps to the top, as y is not set.
    const QSizeF size = QSizeF(pixels->rect().size()).scaled(area, Qt::KeepAspectRatio);
    m_picture->setBitmapData(pixels);
    m_picture->setWidth(size.width());
    m_picture->setHeight(size.height());
    m_picture->setX(toInt((area.width() - size.width()) / 2));
    drawBitmap();
}

void B2CChooserGridItem::setEnabled(bool enabled) {
    const EventHandler pressed = Handler{this, &B2CChooserGridItem::unselect};
    const EventHandler released = Handler{this, &B2CChooserGridItem::select};
    if (enabled) {
        addEventListener(MouseEvent::MOUSE_DOWN, pressed);
        addEventListener(MouseEvent::MOUSE_UP, released);
    } else {
        removeEventListener(MouseEvent::MOUSE_DOWN, pressed);
        removeEventListener(MouseEvent::MOUSE_UP, released);
    }
}

// The first snapshot may be drawn only here; after that, setPrice and update keep it current.
// Exactly one of the two is visible.
void B2CChooserGridItem::swapBitmap(bool on) {
    if (on && !m_snapshot->bitmapData()) drawBitmap();
    m_snapshot->setVisible(on);
    m_content->setVisible(!on);
}

void B2CChooserGridItem::drawBitmap() {
    const QSize size = AirChooserGridVO::itemSize().toSize();
    const auto pixels = make<BitmapData>(size.width(), size.height(), true, 0);
    pixels->draw(Ref<IDisplayObject>(m_content));
    m_snapshot->setBitmapData(pixels);
}

void B2CChooserGridItem::dispose() {
    disposeBitmap(m_picture);
    disposeBitmap(m_snapshot);
    MortiseSprite::dispose();
}

} // namespace b2c
