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
    const double step = 20.0 * QGuiApplication::styleHints()->wheelScrollLines();
    const QPoint turn(0, qRound(way / step * int(QWheelEvent::DefaultDeltasPerStep)));
    QWheelEvent wheel(mouse.position(), mouse.globalPosition(), {0, qRound(way)}, turn, Qt::NoButton,
                      mouse.modifiers(), Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(window, &wheel);
}

} // namespace

bool MouseFinger::eventFilter(QObject *window, QEvent *event) {
    const auto *mouse = dynamic_cast<QMouseEvent *>(event);
    if (!mouse || m_isPassing) return false;
    const QPointF way = mouse->position() - m_place;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
        m_press.reset(event->clone());
        m_place = mouse->position();
        return true;
    case QEvent::MouseMove:
        if (m_press) {
            if (std::max(std::abs(way.x()), std::abs(way.y())) <= tapReach()) return true;
            m_isScrolling = std::abs(way.y()) > std::abs(way.x());
            m_isScrolling ? m_press.reset() : passPress(window);
        }
        if (!m_isScrolling) return false;
        scroll(window, *mouse, way.y());
        m_place = mouse->position();
        return true;
    case QEvent::MouseButtonRelease: passPress(window); return std::exchange(m_isScrolling, false);
    default: return false;
    }
}

void MouseFinger::passPress(QObject *window) {
    const auto press = std::exchange(m_press, nullptr);
    if (!press) return;
    m_isPassing = true;
    QCoreApplication::sendEvent(window, press.get());
    m_isPassing = false;
}

} // namespace platform
