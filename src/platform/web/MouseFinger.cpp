/*
 * Filters a page window's mouse events so that an upright drag scrolls and the rest acts as a
 * mouse. A press goes through, and moves are held back until they leave the reach of a tap. The
 * direction at that moment decides for the whole drag: scrolling turns the moves into wheel
 * events, anything else lets them through until the release.
 */
#include "platform/web/MouseFinger.h"

#include <QCoreApplication>
#include <QGuiApplication>
#include <QMouseEvent>
#include <QStyleHints>

#include "platform/input/Taps.h"

namespace platform {

namespace {

// The engine counts in a wheel's steps, each of so many lines of 20 pixels.
void scroll(QObject *window, const QMouseEvent &mouse, double way) {
    // At 3 lines a step is 60 pixels, so a way of 30 pixels is half a step, or 60 of the 120 units
    // that Qt counts for one.
    const double step = 20.0 * QGuiApplication::styleHints()->wheelScrollLines();
    const QPoint turn(0, qRound(way / step * int(QWheelEvent::DefaultDeltasPerStep)));
    QWheelEvent wheel(mouse.position(), mouse.globalPosition(), {0, qRound(way)}, turn, Qt::NoButton,
                      mouse.modifiers(), Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(window, &wheel);
}

// So the page takes the drag for no click.
void letGoOutside(QObject *window, const QMouseEvent &mouse) {
    const QPointF outside(-1, -1);
    QMouseEvent release(QEvent::MouseButtonRelease, outside, outside, mouse.button(), mouse.buttons(),
                        mouse.modifiers());
    QCoreApplication::sendEvent(window, &release);
}

} // namespace

bool MouseFinger::eventFilter(QObject *window, QEvent *event) {
    const auto *mouse = dynamic_cast<QMouseEvent *>(event);
    if (!mouse) return false;
    // Measured from the press at first, then from the last scrolled move. Pressed at 100 and still
    // within reach at 104, a move to 120 scrolls by 20, so the held-back part isn't lost.
    const QPointF way = mouse->position() - m_place;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
    // Qt sends this instead of the second press of a double click.
    case QEvent::MouseButtonDblClick:
        m_state = Pressed;
        m_place = mouse->position();
        return false;
    case QEvent::MouseMove:
        if (m_state == Pressed) {
            if (isNear(mouse->position(), m_place, tapReach())) return true;
            m_state = std::abs(way.y()) > std::abs(way.x()) ? Scrolling : Dragging;
        }
        if (m_state != Scrolling) return false;
        scroll(window, *mouse, way.y());
        m_place = mouse->position();
        return true;
    case QEvent::MouseButtonRelease:
        // The state must be Free before the release is sent: that event passes this filter again
        // and would otherwise be swallowed.
        if (std::exchange(m_state, Free) != Scrolling) return false;
        letGoOutside(window, *mouse);
        return true;
    default: return false;
    }
}

} // namespace platform
