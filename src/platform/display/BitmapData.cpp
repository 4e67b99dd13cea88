#include "platform/display/BitmapData.h"

#include "platform/display/Bitmap.h"
#include "platform/display/Canvas.h"
#include "platform/display/Painter.h"
#include "platform/display/PictureCache.h"

namespace platform {

namespace {

QImage::Format formatFor(bool transparent) {
    return transparent ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32;
}

} // namespace

BitmapData::BitmapData(int width, int height, bool transparent, QRgb fill)
    : m_image(width, height, formatFor(transparent)) {
    if (m_image.isNull())
        throw Error("Pixels can't measure " + QString::number(width) + " by " + QString::number(height));
    m_image.fill(transparent ? qPremultiply(fill) : fill | 0xFF000000);
}

BitmapData::BitmapData(QImage image) { BitmapData::setImage(std::move(image)); }

BitmapData::~BitmapData() { PictureCache::forget(m_image); }

QRgb BitmapData::pixel(int x, int y) const {
    if (!rect().contains(x, y)) return 0;
    return isTransparent() ? qUnpremultiply(m_image.pixel(x, y)) : m_image.pixel(x, y);
}

void BitmapData::setPixel(int x, int y, QRgb color) { fillRect(QRect(x, y, 1, 1), color); }

void BitmapData::fillRect(const QRect &area, QRgb color) {
    const QRect inside = area & rect();
    if (inside.isEmpty()) return;
    const QRgb value = isTransparent() ? qPremultiply(color) : color | 0xFF000000;
    for (int y = inside.top(); y <= inside.bottom(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(m_image.scanLine(y));
        std::fill(line + inside.left(), line + inside.right() + 1, value);
    }
    changed();
}

void BitmapData::draw(const Ref<IDisplayObject> &object, const DrawOptions &options) {
    if (isFreed()) return;
    Painter::paintObject(m_image, object->displayObject(), options);
    changed();
}

void BitmapData::draw(const Ref<BitmapData> &pixels, const DrawOptions &options) {
    if (isFreed() || pixels->isFreed()) return;
    const QImage image = pixels->m_image;
    QPainter painter(&m_image);
    if (options.clip) painter.setClipRect(*options.clip);
    painter.setTransform(options.matrix);
    Canvas(painter, options.color, options.smooth).drawImage(QRectF(image.rect()), image, options.smooth);
    painter.end();
    changed();
}

Ref<BitmapData> BitmapData::clone() const {
    if (isFreed()) throw Error("Freed pixels can't be copied");
    return make<BitmapData>(m_image);
}

void BitmapData::setImage(QImage image) {
    PictureCache::forget(std::exchange(m_image, std::move(image)));
    if (!m_image.isNull()) m_image.convertTo(formatFor(m_image.hasAlphaChannel()));
    changed();
}

void BitmapData::dispose() {
    release();
    IDisposable::dispose();
}

void BitmapData::release() {
    if (isFreed()) return;
    PictureCache::forget(std::exchange(m_image, {}));
    changed();
}

void BitmapData::changed() {
    for (Bitmap *bitmap : m_bitmaps) bitmap->invalidate();
}

} // namespace platform
