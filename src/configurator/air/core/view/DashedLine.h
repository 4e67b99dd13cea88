#pragma once

#include "platform/display/Sprite.h"

namespace air {

// Lines of dashes and gaps, by turns, that run on around corners.
class DashedLine : public Sprite {
public:
    explicit DashedLine(double weight = 0, QRgb color = 0, const QList<double> &pattern = {5, 5});

    void moveTo(double x, double y); // begins the pattern anew
    void lineTo(double x, double y);
    void lineStyle(double weight = 0, QRgb color = 0, double alpha = 1);
    void beginFill(QRgb color, double alpha = 1) { m_fill->graphics().beginFill(color, alpha); }
    void endFill() { m_fill->graphics().endFill(); }
    void clear();

private:
    Ref<Shape> m_fill = make<Shape>(), m_stroke = make<Shape>();
    double m_weight, m_alpha = 1;
    QRgb m_color;
    QList<double> m_pattern; // dash, gap, dash, gap …
    QPointF m_pen;
    qsizetype m_piece = 0; // of the pattern
    double m_left = 0;     // of that piece
};

} // namespace air
