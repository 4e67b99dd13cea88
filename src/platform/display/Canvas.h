#pragma once

#include <QPainter>

#include "platform/display/ColorTransform.h"

namespace platform {

// Where an object draws itself: a painter already in the object's coordinates, and the colours that apply to
// it. What is drawn with the painter alone must be tinted first.
class Canvas {
public:
    Canvas(QPainter &painter, const ColorTransform &color, bool smooth)
        : painter(painter)
        , color(color)
        , smooth(smooth) {}

    QColor tinted(const QColor &plain) const;
    QBrush tinted(const QBrush &brush) const;
    QPen tinted(const QPen &pen) const;

    // These apply the colours themselves, and keep upright edges on whole pixels: no blur, no seams, and
    // nothing thinner than a pixel gets lost.
    void fillBox(const QRectF &box, const QBrush &brush);
    void strokePath(const QPainterPath &path, const QPen &pen);
    void drawImage(const QRectF &target, const QImage &image, bool smooth);

    QPainter &painter;
    const ColorTransform &color;
    bool smooth;
};

} // namespace platform
