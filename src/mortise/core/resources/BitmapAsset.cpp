/*
 * Gives a picture the position of the object it was drawn from. The constructor only notes the
 * place and the drawing's offset from it; created() then applies both through setX() and setY(),
 * and a shadow picture shifts further by what reach() measured.
 */
#include "mortise/core/resources/BitmapAsset.h"

#include "mortise/core/display/WholePixels.h"

namespace mortise {

void CachedBitmapData::dispose() {
    throw Error(u"You can't used the method dispose on CachedBitmapData. Use "
                "AirAssetsManager.disposeCachedBitmapData instead if necessary."_s);
}

BitmapAsset::BitmapAsset(const Ref<BitmapData> &pixels, bool smoothing, const Ref<IDisplayObject> &source)
    : Bitmap(pixels, smoothing) {
    if (!source) return;
    m_place = QPointF(source->x(), source->y());
    const DisplayObject &object = source->displayObject();
    // An object at x 100 whose drawing starts 20 to its left gives an offset of -20: the bitmap
    // goes to 80, while x() still reads 100.
    m_offset = object.matrix().mapRect(object.contentBounds()).topLeft() - m_place;
}

void BitmapAsset::created() {
    Bitmap::created();
    // Virtual, so a BitmapShadowAsset also moves by its shadow's reach.
    setX(m_place.x());
    setY(m_place.y());
}

BitmapShadowAsset::BitmapShadowAsset(const Ref<BitmapData> &pixels, bool smoothing,
                                     const Ref<IDisplayObject> &source, const DropShadow &shadow)
    : BitmapAsset(pixels, smoothing, source)
    , m_filterRect(reach(source   ? QSizeF(source->width(), source->height())
                         : pixels ? QSizeF(pixels->rect().size())
                                  : QSizeF(),
                         shadow)) {}

// The edges of what casts the shadow stay sharp on every screen.
QRectF BitmapShadowAsset::reach(QSizeF size, const DropShadow &shadow) {
    const QMarginsF margins = filterReach({shadow});
    const auto up = [](double margin) { return WHOLE_PIXELS * std::ceil(margin / WHOLE_PIXELS); };
    return QRectF(QPointF(), size)
        .marginsAdded({up(margins.left()), up(margins.top()), up(margins.right()), up(margins.bottom())});
}

} // namespace mortise
