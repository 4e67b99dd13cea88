/*
 * Swaps a sprite's live content for a picture drawn from it, and back. The sprite has two children
 * of its own, the content and the snapshot, and passes calls about children on to the content. Its
 * own two are therefore added and removed through MortiseSprite::, as the overrides would look for
 * them inside the content.
 */
#include "mortise/core/display/MortiseSwapSprite.h"

namespace mortise {

MortiseSwapSprite::MortiseSwapSprite() {
    m_content->setX(MARGIN);
    m_content->setY(MARGIN);
    // The two offsets cancel out: the sprite at -20 with its content at 20 shows it at 0, which is
    // what x() and y() give.
    MortiseSprite::setX(-MARGIN);
    MortiseSprite::setY(-MARGIN);
    MortiseSprite::addChild(m_content);
}

void MortiseSwapSprite::swapBitmap(bool on, const std::optional<QRectF> &area, bool transparent,
                                   bool removeContent) {
    // The old picture goes and the live content returns first, as what is shown now is what gets
    // drawn below.
    takeOff(m_snapshot);
    if (!m_content->parent()) MortiseSprite::addChild(m_content);
    m_content->setVisible(true);
    if (!on) return;

    // The content starts at 20, 20, so one of 100 by 50 needs a picture of 140 by 90 to have the
    // margin on all sides.
    m_area = area.value_or(QRectF(0, 0, width(), height())).adjusted(0, 0, 2 * MARGIN, 2 * MARGIN);
    const QSize size(toInt(m_area.width()), toInt(m_area.height()));
    const QRgb ground = 0x00FF0000; // clear, or red where the pixels are opaque
    Ref<BitmapData> pixels = m_snapshot->bitmapData();
    if (pixels && pixels->rect().size() != size) {
        disposeBitmap(m_snapshot);
        pixels = nullptr;
    }
    if (pixels)
        pixels->fillRect(pixels->rect(), ground);
    else
        pixels = make<BitmapData>(size.width(), size.height(), transparent, ground);
    pixels->draw(Ref<IDisplayObject>(this), {.matrix = {}, .color = {}, .clip = m_area});
    m_snapshot->setBitmapData(pixels);

    if (removeContent)
        takeOff(m_content);
    else
        m_content->setVisible(false);
    MortiseSprite::addChild(m_snapshot);
}

void MortiseSwapSprite::takeOff(const Ref<IDisplayObject> &own) {
    if (own->parent()) MortiseSprite::removeChild(own);
}

void MortiseSwapSprite::dispose() {
    disposeBitmap(m_snapshot);
    MortiseSprite::dispose(); // the children it sees are the content's, shown or not
}

Ref<IDisplayObject> MortiseSwapSprite::addChild(const Ref<IDisplayObject> &child) {
    return m_content->addChild(child);
}
Ref<IDisplayObject> MortiseSwapSprite::addChildAt(const Ref<IDisplayObject> &child, int index) {
    return m_content->addChildAt(child, index);
}
Ref<IDisplayObject> MortiseSwapSprite::removeChild(const Ref<IDisplayObject> &child) {
    return m_content->removeChild(child);
}
Ref<IDisplayObject> MortiseSwapSprite::removeChildAt(int index) { return m_content->removeChildAt(index); }
Ref<IDisplayObject> MortiseSwapSprite::getChildAt(int index) const { return m_content->getChildAt(index); }
Ref<IDisplayObject> MortiseSwapSprite::getChildByName(const QString &name) const {
    return m_content->getChildByName(name);
}

} // namespace mortise
