#pragma once

#include "platform/events/Signal.h"

namespace air {

// Turns the fingers on a view into a pinch. Points are the stage's.
class TouchViewController : public IDisposable {
public:
    void touchBegin(int id, double x, double y);
    void touchUpdate(int id, double x, double y);
    void touchEnd(int id);
    // These three only keep count, and tell nobody.
    bool hasTouchPoint(int id) const { return m_points.contains(id); }
    QPointF &addTouchPoint(int id) { return m_points[id]; } // the one that is there, or a new one
    void removeTouchPoint(int id) { m_points.remove(id); }

    int length() const { return static_cast<int>(m_points.size()); } // fingers that are down

    const Signal<> &startZoomSignal() const { return m_startZoom; }
    // By how much since the last time, and around which point.
    const Signal<double, double, double> &updateZoomSignal() const { return m_updateZoom; }
    // Twice from the first finger to the last, if they pinched: when one is left, and when none is.
    const Signal<> &endZoomSignal() const { return m_endZoom; }

    void dispose() override;

private:
    double spread() const;

    QMap<int, QPointF> m_points;
    bool m_pinched = false, m_halfEnded = false; // since the first finger came
    Signal<> m_startZoom, m_endZoom;
    Signal<double, double, double> m_updateZoom;
};

} // namespace air
