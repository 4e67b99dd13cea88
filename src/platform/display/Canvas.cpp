/*
 * Draws boxes, lines and images in transformed colours and fits them to whole device pixels as
 * long as the painter's transform only moves and scales. fillBox() and drawImage() round the
 * mapped box with pixels(), while strokePath() shifts the transform by a fraction of a pixel.
 * Where they change the painter's transform they put it back before they return. Recoloured and
 * resized images come from PictureCache.
 */
#include "platform/display/Canvas.h"

#include <QPainterPath>

#include "platform/display/PictureCache.h"

namespace platform {

namespace {

// Halves go up on both sides of zero (2.5 to 3, -2.5 to -2), so rounding is the same wherever a
// box lies. The clamp keeps the cast within the range of int.
int nearest(double value) { return static_cast<int>(std::floor(std::clamp(value, -1e7, 1e7) + 0.5)); }

// The whole pixels nearest to a stretch. A line is equally thick wherever it lies: where it takes one more or
// less than its place has, that is the one before. The one after it belongs to what comes next, which would
// cover a row's last line.
std::pair<int, int> pixels(double from, double to) {
    constexpr double THICKEST_LINE = 3;
    const int end = nearest(to);
    // From 10.4 to 10.6 the end is 11 and the thickness at least 1, which gives pixel 10. From
    // 10.4 to 20.6 both ends are rounded, which gives 10 to 21.
    return {to - from < THICKEST_LINE ? end - std::max(1, nearest(to - from)) : nearest(from), end};
}

QRect pixels(const QRectF &box) {
    const auto [left, right] = pixels(box.left(), box.right());
    const auto [top, bottom] = pixels(box.top(), box.bottom());
    return {left, top, right - left, bottom - top};
}

// Qt orders its types by complexity. Mirroring still counts as scaling, but a quarter turn counts
// as rotation and isn't upright here.
bool isUpright(const QTransform &transform) { return transform.type() <= QTransform::TxScale; }

bool hasUprightLine(const QPainterPath &path) {
    for (int i = 1; i < path.elementCount(); ++i) {
        const QPainterPath::Element &from = path.elementAt(i - 1), &to = path.elementAt(i);
        if (to.isLineTo() && (from.x == to.x || from.y == to.y)) return true;
    }
    return false;
}

// Moves a line of that width to where it fills its pixels instead of half of their neighbours.
double toPixels(double place, int width) {
    // A line of width 1 at 10.3 moves by 0.2 to 10.5 and fills pixel 10. One of width 2 moves by
    // -0.3 to 10 and fills pixels 9 and 10.
    return width % 2 ? std::floor(place) + 0.5 - place : std::round(place) - place;
}

} // namespace

QColor Canvas::tinted(const QColor &plain) const {
    return color.isIdentity() ? plain : QColor::fromRgba(color.apply(plain.rgba()));
}

QBrush Canvas::tinted(const QBrush &brush) const {
    if (color.isIdentity() || brush.style() == Qt::NoBrush) return brush;
    QBrush result = brush;
    if (brush.style() == Qt::TexturePattern) {
        result.setTextureImage(PictureCache::recolored(brush.textureImage(), color));
    } else if (const QGradient *gradient = brush.gradient()) {
        QGradient recolored = *gradient;
        QGradientStops stops = gradient->stops();
        for (auto &[place, plain] : stops) plain = tinted(plain);
        recolored.setStops(stops);
        result = QBrush(recolored);
        // The brush made from the gradient starts without a transform, so the old one has to be
        // carried over.
        result.setTransform(brush.transform());
    } else {
        result.setColor(tinted(brush.color()));
    }
    return result;
}

QPen Canvas::tinted(const QPen &pen) const {
    if (color.isIdentity()) return pen;
    QPen result = pen;
    result.setBrush(tinted(pen.brush()));
    return result;
}

void Canvas::fillBox(const QRectF &box, const QBrush &brush) {
    const QTransform transform = painter.transform();
    if (!isUpright(transform)) return painter.fillRect(box, tinted(brush));
    const QRectF exact = transform.mapRect(box);
    if (exact.isEmpty()) return;
    const QRect area = pixels(exact);
    if (brush.style() == Qt::SolidPattern) {
        painter.resetTransform();
        painter.fillRect(area, tinted(brush.color()));
        painter.setTransform(transform);
    } else {
        // Gradients and textures lie in the object's coordinates, so the transform stays on and
        // the rounded area is mapped back through its inverse.
        painter.fillRect(transform.inverted().mapRect(QRectF(area)), tinted(brush));
    }
}

void Canvas::strokePath(const QPainterPath &path, const QPen &pen) {
    const QTransform transform = painter.transform();
    const double scale = pen.isCosmetic() ? 1 : std::abs(transform.m11());
    const double width = pen.widthF() == 0 ? 1 : pen.widthF() * scale; // Qt's 0 is the thinnest there is
    const int whole = std::max(1, nearest(width));
    // Only a width within 0.05 of a whole number is moved: 1.98 is treated as 2, while 1.5 would
    // be blurred on one side wherever it went.
    if (!isUpright(transform) || std::abs(width - whole) > 0.05 || !hasUprightLine(path))
        return painter.strokePath(path, tinted(pen));
    // One shift, taken from the top left corner, applies to the whole path, so its shape stays the
    // same.
    const QPointF corner = transform.map(path.boundingRect().topLeft());
    painter.setTransform(transform *
                         QTransform::fromTranslate(toPixels(corner.x(), whole), toPixels(corner.y(), whole)));
    painter.strokePath(path, tinted(pen));
    painter.setTransform(transform);
}

void Canvas::drawImage(const QRectF &target, const QImage &image, bool smoothly) {
    if (image.isNull() || target.isEmpty()) return;
    // A single pixel stands for a plain colour, and filling a box with it needs no scaling.
    if (image.width() == 1 && image.height() == 1) return fillBox(target, image.pixelColor(0, 0));
    if (!color.onlyAlpha()) {
        // The recoloured picture already contains the whole transform, alpha too, so the second
        // canvas must not apply it again. A transform of alpha alone skips this and becomes the
        // painter's opacity below.
        const ColorTransform none;
        return Canvas(painter, none, smooth)
            .drawImage(target, PictureCache::recolored(image, color), smoothly);
    }

    const QTransform transform = painter.transform();
    const QRectF exact = transform.mapRect(target);
    if (exact.isEmpty()) return;
    painter.setOpacity(std::clamp(color.alpha, 0.0, 1.0));
    painter.setRenderHint(QPainter::SmoothPixmapTransform, smooth || smoothly);
    if (isUpright(transform) && transform.m11() > 0 && transform.m22() > 0) {
        // A picture of this very fineness has whole pixels, where its extent seldom ends on one.
        const double part = image.devicePixelRatio() == 1 ? 0.01 : 0.51;
        // At a ratio of 1.5 a picture 33 units wide has 50 pixels for an extent of 49.5. The
        // difference of 0.5 is under 0.51, so it still counts as unscaled.
        const bool natural = std::abs(exact.width() - image.width()) < part &&
                             std::abs(exact.height() - image.height()) < part;
        // An unscaled picture has only its corner rounded. Rounding both edges could make the area
        // a pixel larger or smaller than the image and force a resize.
        const QRect area = natural ? QRect(pixels(exact).topLeft(), image.size()) : pixels(exact);
        const QImage ready =
            natural || !(smooth || smoothly) ? image : PictureCache::scaled(image, area.size());
        painter.resetTransform();
        if (ready.isNull())
            painter.drawImage(area, PictureCache::reduced(image, exact.size()));
        else
            painter.drawImage(area, ready);
        painter.setTransform(transform);
    } else {
        painter.drawImage(target, PictureCache::reduced(image, exact.size()));
    }
    // Opacity goes back to 1 and not to what it was before, so a caller can't keep an opacity of
    // its own on the painter across this call.
    painter.setOpacity(1);
}

} // namespace platform
