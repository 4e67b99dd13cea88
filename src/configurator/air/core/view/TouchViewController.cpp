/*
 * Keeps the fingers' points by id and reports how their distance changes. The second finger starts
 * a pinch, updates carry a factor relative to the previous one, and lifting fingers ends it in two
 * steps.
 */
#include "configurator/air/core/view/TouchViewController.h"

namespace air {

namespace {
constexpr double RESPONSE = 0.3; // the picture grows less than the fingers part
}

void TouchViewController::touchBegin(int id, double x, double y) {
    const bool isNew = !hasTouchPoint(id);
    addTouchPoint(id) = {x, y};
    if (!isNew || length() != 2) return;
    m_pinched = true;
    m_startZoom.dispatch();
}

// The sum of the squared distances from finger to finger.
double TouchViewController::spread() const {
    double sum = 0;
    const auto points = m_points.values();
    for (qsizetype i = 1; i < points.size(); ++i) {
        const QPointF way = points[i] - points[i - 1];
        sum += QPointF::dotProduct(way, way);
    }
    return sum;
}

void TouchViewController::touchUpdate(int id, double x, double y) {
    const double before = spread();
    if (hasTouchPoint(id)) m_points[id] = {x, y};
    const double after = spread();
    if (length() < 2 || before == after || before == 0)
        return; // fingers on one spot have no distance to grow
    // Two fingers that part from 100 to 110 pixels have squares of 10000 and 12100, a ratio of
    // 1.21, so the factor sent is 1.063.
    QPointF centre;
    for (const QPointF &point : std::as_const(m_points)) centre += point / length();
    m_updateZoom.dispatch(1 + (after / before - 1) * RESPONSE, centre.x(), centre.y());
}

void TouchViewController::touchEnd(int id) {
    if (!hasTouchPoint(id)) return;
    removeTouchPoint(id);
    if (!m_pinched) return;
    // With two or more left the pinch starts anew. The first time one is left, the end is told; if
    // a second finger comes back and lifts again, m_halfEnded keeps that quiet until the last one
    // is gone.
    if (length() > 1) return m_startZoom.dispatch();
    if (length() == 1 && std::exchange(m_halfEnded, true)) return;
    if (length() == 0) m_pinched = m_halfEnded = false;
    m_endZoom.dispatch();
}

void TouchViewController::dispose() {
    m_points.clear();
    m_startZoom.removeAll();
    m_updateZoom.removeAll();
    m_endZoom.removeAll();
    IDisposable::dispose();
}

} // namespace air
