#include "mortise/core/display/Gradient.h"

namespace mortise {

void Gradient::draw() {
    // The gradient runs through a box of the rectangle's size, turned around the box's centre.
    const QPointF centre(m_width / 2 + tx, m_height / 2 + ty);
    const QPointF reach(std::cos(angle) * m_width / 2, std::sin(angle) * m_height / 2);
    QGradient gradient;
    if (radial)
        gradient = QRadialGradient(centre, std::max(m_width, m_height) / 2, centre + focalPtRatio * reach);
    else
        gradient = QLinearGradient(centre - reach, centre + reach);
    gradient.setSpread(spreadMethod);
    for (int i = 0; i < colors.size(); ++i) {
        QColor color = QColor::fromRgb(colors[i]);
        color.setAlphaF(float(alphas.value(i, 1)));
        gradient.setColorAt(ratios.value(i, 255) / 255.0, color);
    }
    graphics().beginGradientFill(gradient);
    graphics().drawRect(0, 0, m_width, m_height);
    graphics().endFill();
}

} // namespace mortise
