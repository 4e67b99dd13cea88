#pragma once

#include <QImage>
#include <QTransform>

#include "platform/display/ColorTransform.h"

namespace platform {

class IDisplayObject;

struct DrawOptions {
    QTransform matrix = {};
    ColorTransform color = {};
    std::optional<QRectF> clip = {}; // in the pixels' coordinates
    bool smooth = true;
};

// One store of pixels that many bitmaps can show: a change shows in all of them. It is freed by its owner
// with dispose(); freed pixels draw nothing, measure 0 and ignore every change.
//
// Lengths are the stage's. What is drawn here is as fine as the window shows the stage, so a picture of a
// part of the tree can't be told from that part.
class BitmapData : public IDisposable {
public:
    static double fineness(); // pixels of a new store on each unit of length
    static void setFineness(double pixels);

    // Colours are 32-bit ARGB; an opaque store ignores their alpha. The default fill is opaque white.
    BitmapData(int width, int height, bool transparent = true, QRgb fill = 0xFFFFFFFF);
    explicit BitmapData(QImage image);
    ~BitmapData() override;

    int width() const { return rect().width(); }
    int height() const { return rect().height(); }
    QRect rect() const { return {QPoint(), m_image.deviceIndependentSize().toSize()}; }
    bool isTransparent() const { return m_image.hasAlphaChannel(); }
    bool isFreed() const { return m_image.isNull(); }

    QRgb pixel(int x, int y) const; // straight ARGB
    void setPixel(int x, int y, QRgb color);
    void fillRect(const QRect &area, QRgb color);

    // Draws the object's content with its children, clip windows, masks and filters, also when it is hidden
    // or off the stage. Its own place, scale, tint, alpha and visibility don't count.
    void draw(const Ref<IDisplayObject> &object, const DrawOptions &options = {});
    void draw(const Ref<BitmapData> &pixels, const DrawOptions &options = {});

    Ref<BitmapData> clone() const;
    // To read; write through the members above. It counts single pixels, and has the fineness as its ratio.
    const QImage &image() const { return m_image; }
    void setImage(QImage image);

    void dispose() override;

protected:
    void release(); // frees the pixels and lets the bitmaps know

private:
    friend class Bitmap;
    void changed();

    QImage m_image;                        // premultiplied, or RGB32 when opaque
    std::vector<class Bitmap *> m_bitmaps; // those on show, to repaint
};

} // namespace platform
