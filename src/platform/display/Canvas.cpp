#include "platform/display/Canvas.h"

namespace platform {

namespace {

// The whole pixels nearest to a box, at least one in each direction.
QRect pixels(const QRectF &box) {
    const auto edge = [](double value) {
        return static_cast<int>(std::floor(std::clamp(value, -1e7, 1e7) + 0.5));
    };
    const int left = edge(box.left()), top = edge(box.top());
    return QRect(left, top, std::max(1, edge(box.right()) - left), std::max(1, edge(box.bottom()) - top));
}

bool isUpright(const QTransform &transform) { return transform.type() <= QTransform::TxScale; }

QImage recolored(const QImage &image, const ColorTransform &color) {
    QImage result = image.convertToFormat(QImage::Format_ARGB32);
    for (int y = 0; y < result.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(result.scanLine(y));
        std::transform(line, line + result.width(), line, [&](QRgb pixel) { return color.apply(pixel); });
    }
    return result.convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

} // namespace

QColor Canvas::tinted(const QColor &plain) const {
    return color.isIdentity() ? plain : QColor::fromRgba(color.apply(plain.rgba()));
}

QBrush Canvas::tinted(const QBrush &brush) const {
    if (color.isIdentity() || brush.style() == Qt::NoBrush) return brush;
    if (brush.style() == Qt::TexturePattern) {
        QBrush result(recolored(brush.textureImage(), color));
        result.setTransform(brush.transform());
        return result;
    }
    if (const QGradient *gradient = brush.gradient()) {
        QGradient recoloured = *gradient;
        QGradientStops stops = gradient->stops();
        for (auto &[place, plain] : stops) plain = tinted(plain);
        recoloured.setStops(stops);
        QBrush result(recoloured);
        result.setTransform(brush.transform());
        return result;
    }
    QBrush result = brush;
    result.setColor(tinted(brush.color()));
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
    const QRect area = pixels(transform.mapRect(box));
    if (brush.style() == Qt::SolidPattern) {
        painter.resetTransform();
        painter.fillRect(area, tinted(brush.color()));
        painter.setTransform(transform);
    } else {
        painter.fillRect(transform.inverted().mapRect(QRectF(area)), tinted(brush));
    }
}

void Canvas::drawImage(const QRectF &target, const QImage &image, bool smoothly) {
    if (image.isNull() || target.isEmpty()) return;
    if (image.width() == 1 && image.height() == 1) return fillBox(target, image.pixelColor(0, 0));
    if (!color.onlyAlpha()) {
        const ColorTransform none;
        return Canvas(painter, none, smooth).drawImage(target, recolored(image, color), smoothly);
    }

    const QTransform transform = painter.transform();
    painter.setOpacity(std::clamp(color.alpha, 0.0, 1.0));
    const QSizeF size = transform.mapRect(target).size();
    const bool natural =
        std::abs(size.width() - image.width()) < 0.01 && std::abs(size.height() - image.height()) < 0.01;
    if (isUpright(transform) && transform.m11() > 0 && transform.m22() > 0 && natural) {
        painter.resetTransform();
        painter.drawImage(pixels(transform.mapRect(target)).topLeft(), image);
        painter.setTransform(transform);
    } else {
        painter.setRenderHint(QPainter::SmoothPixmapTransform, smooth || smoothly);
        painter.drawImage(target, image);
    }
    painter.setOpacity(1);
}

} // namespace platform
