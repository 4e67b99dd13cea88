#pragma once

#include "platform/display/IDisplayObject.h"

namespace air {

// Turns a pointer's drag into a position that follows it: to the left and upwards it grows. The owner calls
// updateDrag() each frame and then reads posX() and posY().
class DragViewController : public IDisposable {
public:
    // Each update covers the velocity's share of the way that is left: 1 follows at once.
    explicit DragViewController(const Ref<IDisplayObject> &view, double velocity = 0.2,
                                double sensibilityRatio = 1);

    void init(double x = 0, double y = 0);
    void initPositionX(double x) { m_posX = m_endX = x; }
    void initPositionY(double y) { m_posY = m_endY = y; }

    void startDrag();
    void updateDrag();
    void stopDrag();
    bool isDrag() const { return m_isDrag; }
    bool hasArrived() const { return m_posX == m_dragX && m_posY == m_dragY; }

    // Moves by itself: to x, and by the offset from the present y.
    void goTo(double x = 0, double yOffset = 0, double seconds = 0, const Callback<> &complete = {});

    double posX() const { return m_posX; }
    double posY() const { return m_posY; }
    double dragX() const { return m_dragX; } // where it is going
    double dragY() const { return m_dragY; }
    void setDragX(double x) { m_dragX = x; }
    void setDragY(double y) { m_dragY = y; }
    double startX() const { return m_startX; }
    double startY() const { return m_startY; }
    double endX() const { return m_endX; } // where the last drag ended
    double endY() const { return m_endY; }

    double minX = NaN, maxX = NaN, minY = NaN, maxY = NaN; // no bound when not a number

    void dispose() override;

private:
    QPointF pointer() const;
    void arrived(const Callback<> &complete);

    Weak<IDisplayObject> m_view; // it holds this
    double m_velocity, m_sensibilityRatio;
    std::optional<double> m_savedVelocity; // the own one, while it moves by itself
    double m_dragX = 0, m_startX = 0, m_posX = 0, m_endX = 0;
    double m_dragY = 0, m_startY = 0, m_posY = 0, m_endY = 0;
    bool m_isDrag = false;
};

} // namespace air
