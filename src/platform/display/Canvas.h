#pragma once

#include <QPainter>

#include "platform/display/ColorTransform.h"

namespace platform {

// Where an object draws itself: a painter already in the object's coordinates, and the colours that apply to
// it.
class Canvas {
public:
    Canvas(QPainter &painter, const ColorTransform &color, bool smooth)
        : painter(painter)
        , color(color)
        , smooth(smooth) {}

    QBrush tinted(const QBrush &brush) const;
    QPen tinted(const QPen &pen) const;
    void drawImage(const QRectF &target, const QImage &image, bool smooth); // with the colours applied

    QPainter &painter;
    const ColorTransform &color;
    bool smooth;
};

} // namespace platform
