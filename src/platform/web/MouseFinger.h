#pragma once

#include <QObject>
#include <QPointF>

namespace platform {

// Where a device is played, the mouse is a finger for web pages too: up and down it drags the page, and only
// taps and drags sideways, of a slider for one, reach what lies under it.
class MouseFinger : public QObject {
public:
    using QObject::QObject;
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    enum { Free, Pressed, Dragging, Scrolling } m_state = Free;
    QPointF m_place;
};

} // namespace platform
