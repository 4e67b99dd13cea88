/*
 * Draws the part of a text that falls in its box, either straight onto the canvas or through an
 * image kept between calls. The first call at a scale draws directly and remembers the scale; a
 * later one at the same scale fills the image, and those after it only place it. Each direct
 * drawing throws the image away, so one that exists was made at the remembered scale.
 */
#include "platform/display/TextPicture.h"

namespace platform {

namespace {

constexpr double LARGEST = 1e6; // pixels worth keeping

QPointF rounded(QPointF point) { return {std::floor(point.x() + 0.5), std::floor(point.y() + 0.5)}; }

} // namespace

void TextPicture::draw(Canvas &canvas, const TextLayout &text, QPointF origin, const QRectF &box) {
    QPainter &painter = canvas.painter;
    const QTransform transform = painter.transform();
    const double scaleX = transform.m11(), scaleY = transform.m22();
    const bool isUpright = transform.type() <= QTransform::TxScale && scaleX > 0 && scaleY > 0;
    const QRectF textBox =
        QRectF(origin, QSizeF(std::max(text.width(), box.width()), text.height())).adjusted(-2, -2, 2, 2);
    const QRectF area = textBox & box;
    if (area.isEmpty()) return;

    const auto drawText = [&](QPainter &onto) {
        onto.translate(origin);
        text.draw(onto,
                  [&](const QColor &color) { return &onto == &painter ? canvas.tinted(color) : color; });
    };

    // A turned text has no pixels to stand on.
    const QPointF corner = isUpright ? rounded({transform.dx(), transform.dy()}) : QPointF();
    const bool isKnown = scaleX == m_scaleX && scaleY == m_scaleY;
    m_scaleX = scaleX;
    m_scaleY = scaleY;
    const QRect pixels = QTransform::fromScale(scaleX, scaleY).mapRect(area).toAlignedRect();
    // Without the 1.0 the product would be an int and could overflow: 50000 by 50000 is 2.5e9.
    if (!isUpright || !isKnown || !canvas.color.onlyAlpha() ||
        1.0 * pixels.width() * pixels.height() > LARGEST) {
        painter.save();
        if (isUpright) painter.setTransform(QTransform(scaleX, 0, 0, scaleY, corner.x(), corner.y()));
        painter.setClipRect(area, Qt::IntersectClip);
        drawText(painter);
        painter.restore();
        m_image = {};
        return;
    }

    // Text, origin and box aren't compared with those the image was made from, so clear() has to
    // come before a draw with others.
    if (m_image.isNull()) {
        m_place = pixels.topLeft();
        m_image = QImage(pixels.size(), QImage::Format_ARGB32_Premultiplied);
        m_image.fill(Qt::transparent);
        QPainter onto(&m_image);
        // At scale 2 an area that starts at x 10.3 has its left pixel at 20, and its edge lands
        // 0.6 into the image.
        onto.setTransform(QTransform(scaleX, 0, 0, scaleY, -m_place.x(), -m_place.y()));
        onto.setClipRect(area);
        drawText(onto);
    }
    const QRectF target(corner + m_place, QSizeF(m_image.size()));
    canvas.drawImage(transform.inverted().mapRect(target), m_image, false);
}

} // namespace platform
