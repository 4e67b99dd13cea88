#pragma once

#include "platform/display/Sprite.h"

namespace mortise {

// A rectangle filled with a gradient. Its fields take effect at the next draw(); width and height are fields
// too, and never scale it.
class Gradient : public Shape {
public:
    bool radial = false;
    QGradient::Spread spreadMethod = QGradient::PadSpread;
    double focalPtRatio = 0; // of a radial gradient, -1 to 1
    double angle = M_PI_2;   // radians; this one runs from top to bottom
    double tx = 0, ty = 0;   // moves the gradient, not the rectangle
    QList<QRgb> colors{0x000000, 0xFFFFFF};
    QList<double> alphas{1, 1};
    QList<int> ratios{50, 255};

    double width() const override { return m_width; }
    void setWidth(double width) override { m_width = width; }
    double height() const override { return m_height; }
    void setHeight(double height) override { m_height = height; }

    void draw(); // on top of earlier drawing
    void clear() { graphics().clear(); }

private:
    using Shape::draw;
    double m_width = 100, m_height = 100;
};

} // namespace mortise
