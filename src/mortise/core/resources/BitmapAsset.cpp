#include "mortise/core/resources/BitmapAsset.h"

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
    m_offset = object.matrix().mapRect(object.contentBounds()).topLeft() - m_place;
}

void BitmapAsset::created() {
    Bitmap::created();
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

// Multiples of 5 are whole pixels also where a large screen shows the stage 6/5, 8/5 or 12/5 as large: the
// edges of what casts the shadow stay sharp.
QRectF BitmapShadowAsset::reach(QSizeF size, const DropShadow &shadow) {
    const QMarginsF margins = filterReach({shadow});
    const auto up = [](double margin) { return 5 * std::ceil(margin / 5); };
    return QRectF(QPointF(), size)
        .marginsAdded({up(margins.left()), up(margins.top()), up(margins.right()), up(margins.bottom())});
}

} // namespace mortise
