#pragma once

#include "platform/display/Bitmap.h"

namespace mortise {

// The one pixel behind every background of its colour. Its users never free it: dispose() is refused.
class CachedBitmapData : public BitmapData {
public:
    explicit CachedBitmapData(QRgb color)
        : BitmapData(1, 1, false, color) {}
    void dispose() override;
    void forceDispose() { release(); }
};

// A picture of an object that can stand in its place: x and y are the object's, whatever part of the drawing
// lies left of or above its origin.
class BitmapAsset : public Bitmap {
public:
    explicit BitmapAsset(const Ref<BitmapData> &pixels = {}, bool smoothing = false,
                         const Ref<IDisplayObject> &source = {});
    void created() override;

    double x() const override { return Bitmap::x() - m_offset.x(); }
    void setX(double x) override { Bitmap::setX(x + m_offset.x()); }
    double y() const override { return Bitmap::y() - m_offset.y(); }
    void setY(double y) override { Bitmap::setY(y + m_offset.y()); }

private:
    QPointF m_offset, m_place;
};

// A picture with its shadow in it. Place and size read without the shadow; written, the size is the whole
// picture's. Taps on the shadow are its too: a finger that just misses a box mustn't act on what lies below.
class BitmapShadowAsset : public BitmapAsset {
public:
    // The shadow's reach is that around the source, or around the pixels when there is none.
    BitmapShadowAsset(const Ref<BitmapData> &pixels, bool smoothing, const Ref<IDisplayObject> &source,
                      const DropShadow &shadow);

    const QRectF &filterRect() const { return m_filterRect; } // shadow and all, around content at (0, 0)
    double shadowLeftWidth() const { return -m_filterRect.x(); }
    double shadowRightWidth() const { return shadowLeftWidth(); }
    double shadowTopHeight() const { return -m_filterRect.y(); }
    double shadowBottomHeight() const { return shadowTopHeight(); }
    double widthWithShadow() const { return BitmapAsset::width(); }
    double heightWithShadow() const { return BitmapAsset::height(); }

    double width() const override { return widthWithShadow() - shadowLeftWidth() - shadowRightWidth(); }
    double height() const override { return heightWithShadow() - shadowTopHeight() - shadowBottomHeight(); }
    double x() const override { return BitmapAsset::x() - m_filterRect.x(); }
    void setX(double x) override { BitmapAsset::setX(x + m_filterRect.x()); }
    double y() const override { return BitmapAsset::y() - m_filterRect.y(); }
    void setY(double y) override { BitmapAsset::setY(y + m_filterRect.y()); }

    // What the shadow covers around a rectangle of that size at (0, 0), in whole pixels.
    static QRectF reach(QSizeF size, const DropShadow &shadow);

private:
    QRectF m_filterRect;
};

} // namespace mortise
