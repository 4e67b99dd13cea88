#pragma once

#include <QPainterPath>

#include "platform/core/Object.h"

namespace platform {

class Canvas;
class DisplayObject;

// The vector drawing of one object. Fills and lines last until changed; a shape is closed by the next one.
class Graphics {
public:
    explicit Graphics(DisplayObject &owner)
        : m_owner(owner) {}

    void clear();

    void beginFill(QRgb color, double alpha = 1);
    void beginGradientFill(const QGradient &gradient); // colours with their alpha; any of Qt's gradients
    void endFill();
    // Without a thickness, no line. A line that does not scale keeps its pixels under any scale.
    void lineStyle(double thickness = NaN, QRgb color = 0, double alpha = 1, bool scales = true,
                   Qt::PenCapStyle cap = Qt::RoundCap, Qt::PenJoinStyle join = Qt::RoundJoin);

    void moveTo(double x, double y);
    void lineTo(double x, double y);
    void drawRect(double x, double y, double width, double height);
    void drawRoundRect(double x, double y, double width, double height, double ellipseWidth,
                       double ellipseHeight = NaN);
    void drawCircle(double centreX, double centreY, double radius);
    void drawPath(const QPainterPath &path);

    bool isEmpty() const { return m_shapes.empty(); }
    QRectF bounds() const; // lines count with half their thickness
    void draw(Canvas &canvas) const;
    bool hit(QPointF point) const; // transparent fills count
    bool isBox() const;            // one upright filled rectangle and nothing else

private:
    struct Shape {
        QPainterPath path;
        std::optional<QBrush> fill;
        std::optional<QPen> line;
    };
    Shape &current(bool startsNew = false);
    void changed();

    DisplayObject &m_owner;
    std::vector<Shape> m_shapes;
    std::optional<QBrush> m_fill;
    std::optional<QPen> m_line;
    mutable std::optional<QRectF> m_bounds; // when known
};

} // namespace platform
