/*
 * Holds an image in one of two 32-bit formats and tells the bitmaps that show it about each
 * change. Callers measure in units of length, while the image counts single pixels: emptyImage()
 * and singlePixels() convert between them by the image's device pixel ratio. Writers change
 * m_image first and then call changed(). Images that are replaced or freed are also taken out of
 * PictureCache.
 */
#include "platform/display/BitmapData.h"

#include "platform/display/Bitmap.h"
#include "platform/display/Canvas.h"
#include "platform/display/Painter.h"
#include "platform/display/PictureCache.h"

namespace platform {

namespace {

double pixelsOnUnit = 1;

QImage::Format formatFor(bool transparent) {
    return transparent ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32;
}

QImage emptyImage(QSize size, bool transparent) {
    const double ratio = size == QSize(1, 1) ? 1 : pixelsOnUnit; // a single pixel is a colour
    // With a fineness of 2, 100 by 50 units become 200 by 100 pixels, and the ratio set next lets
    // rect() give 100 by 50 again.
    QImage image((QSizeF(size) * ratio).toSize(), formatFor(transparent));
    image.setDevicePixelRatio(ratio);
    return image;
}

QRect singlePixels(const QImage &image, const QRect &area) {
    const double ratio = image.devicePixelRatio();
    // Rounds both corners instead of the size, so that neighbouring areas meet without gap or
    // overlap. At a ratio of 1.5 unit 0 covers columns 0 and 1, and unit 1 covers column 2.
    const auto place = [ratio](int x, int y) { return (QPointF(x, y) * ratio).toPoint(); };
    const QPoint end = place(area.x() + area.width(), area.y() + area.height());
    return QRect(place(area.x(), area.y()), end - QPoint(1, 1)) & image.rect();
}

} // namespace

double BitmapData::fineness() { return pixelsOnUnit; }
void BitmapData::setFineness(double pixels) { pixelsOnUnit = pixels; }

BitmapData::BitmapData(int width, int height, bool transparent, QRgb fill)
    : m_image(emptyImage({width, height}, transparent)) {
    // QImage comes out null for a side of 0 or less, or when its memory can't be had.
    if (m_image.isNull())
        throw Error("Pixels can't measure " + QString::number(width) + " by " + QString::number(height));
    m_image.fill(transparent ? qPremultiply(fill) : fill | 0xFF000000);
}

BitmapData::BitmapData(QImage image) { BitmapData::setImage(std::move(image)); }

BitmapData::~BitmapData() { PictureCache::forget(m_image); }

QRgb BitmapData::pixel(int x, int y) const {
    if (!rect().contains(x, y)) return 0;
    const QRgb found = m_image.pixel(singlePixels(m_image, QRect(x, y, 1, 1)).topLeft());
    return isTransparent() ? qUnpremultiply(found) : found;
}

void BitmapData::setPixel(int x, int y, QRgb color) { fillRect(QRect(x, y, 1, 1), color); }

void BitmapData::fillRect(const QRect &area, QRgb color) {
    const QRect inside = singlePixels(m_image, area);
    if (inside.isEmpty()) return;
    const QRgb value = isTransparent() ? qPremultiply(color) : color | 0xFF000000;
    for (int y = inside.top(); y <= inside.bottom(); ++y) {
        // scanLine() first detaches an image that shares its data, so a clone keeps the old
        // pixels.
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
    SinglePixels target(m_image);
    QPainter painter(&target.image);
    // Set before the matrix is, so that the matrix moves the picture and not the clip.
    if (options.clip) painter.setClipRect(target.fromUnits.mapRect(*options.clip));
    painter.setTransform(options.matrix * target.fromUnits);
    Canvas(painter, options.color, options.smooth).drawImage(pixels->rect(), image, options.smooth);
    painter.end();
    changed();
}

Ref<BitmapData> BitmapData::clone() const {
    if (isFreed()) throw Error("Freed pixels can't be copied");
    return make<BitmapData>(m_image);
}

void BitmapData::setImage(QImage image) {
    PictureCache::forget(std::exchange(m_image, std::move(image)));
    // pixel() and fillRect() take each pixel as one QRgb, premultiplied if there is alpha, so any
    // other format is converted on the way in.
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
    // The raw pointers stay good because a Bitmap takes itself off the list when it changes stores
    // or is destroyed.
    for (Bitmap *bitmap : m_bitmaps) bitmap->invalidate();
}

} // namespace platform
