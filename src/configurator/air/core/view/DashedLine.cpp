/*
 * Draws each line twice: unbroken into m_fill, so that the filled area stays closed, and in dashes
 * into m_stroke above it. The place in the pattern outlasts a lineTo(), which carries the dashes
 * around corners.
 */
#include "configurator/air/core/view/DashedLine.h"

#include <QLineF>

namespace air {

DashedLine::DashedLine(double weight, QRgb color, const QList<double> &pattern)
    : m_weight(weight)
    , m_color(color)
    , m_pattern(pattern) {
    // An odd pattern gets a closing gap, since even places are dashes and must stay so when it
    // wraps around.
    if (m_pattern.size() % 2 != 0) m_pattern << 5;
    addChild(m_fill);
    addChild(m_stroke);
    lineStyle(weight, color);
    moveTo(0, 0);
}

void DashedLine::lineStyle(double weight, QRgb color, double alpha) {
    m_weight = weight;
    m_color = color;
    m_alpha = alpha;
    m_stroke->graphics().lineStyle(weight, color, alpha, false, Qt::FlatCap);
}

void DashedLine::moveTo(double x, double y) {
    m_fill->graphics().moveTo(x, y);
    m_stroke->graphics().moveTo(x, y);
    m_pen = {x, y};
    m_piece = 0;
    m_left = m_pattern[0];
}

void DashedLine::lineTo(double x, double y) {
    m_fill->graphics().lineTo(x, y);
    const QPointF end(x, y);
    // With the pattern 5, 5 a line of 12 gives a dash of 5, a gap of 5 and a dash of 2; the
    // remaining 3 begin the next line.
    for (double way = QLineF(m_pen, end).length(); way > 0;) {
        const double step = std::min(way, m_left);
        // The last step lands on the end itself, so rounding doesn't add up over many lines.
        m_pen = step == way ? end : m_pen + (end - m_pen) * (step / way);
        const bool isDash = m_piece % 2 == 0;
        if (isDash)
            m_stroke->graphics().lineTo(m_pen.x(), m_pen.y());
        else
            m_stroke->graphics().moveTo(m_pen.x(), m_pen.y());
        way -= step;
        m_left -= step;
        if (m_left > 0) continue;
        m_piece = (m_piece + 1) % m_pattern.size();
        m_left = m_pattern[m_piece];
    }
}

void DashedLine::clear() {
    m_fill->graphics().clear();
    m_stroke->graphics().clear();
    lineStyle(m_weight, m_color, m_alpha);
    moveTo(0, 0);
}

} // namespace air
