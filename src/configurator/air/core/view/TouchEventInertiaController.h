#pragma once

#include "platform/display/IDisplayObject.h"
#include "platform/input/InputEvents.h"

namespace air {

// Hears touches for a widget and knows how fast the finger moves. A pressed mouse counts as a finger.
class TouchEventInertiaController : public virtual Object {
public:
    // Measures first, so that the handler of a release reads the speed of that very release.
    void addEventListener(const Ref<IDisplayObject> &target, const QString &type, const EventHandler &handler,
                          bool capture = false, int priority = 0);
    void removeEventListener(const Ref<IDisplayObject> &target, const QString &type,
                             const EventHandler &handler, bool capture = false);

    // Pixels a second, positive to the left and upwards: the way the content goes on.
    double inertiaX() const { return m_speed.x() * 1000; }
    double inertiaY() const { return m_speed.y() * 1000; }
    bool inertiaEnabled() const { return m_inertiaEnabled; }
    void setInertiaEnabled(bool enabled) { m_inertiaEnabled = enabled; }

    void measure(TouchEvent &event); // for touches that are heard in another way

private:
    bool m_inertiaEnabled = true;
    QPointF m_speed, m_point; // pixels a millisecond; where the finger was last
    double m_time = 0;
};

} // namespace air
