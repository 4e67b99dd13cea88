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
    void passPress(QObject *window);

    std::unique_ptr<QEvent> m_press; // held until the hand has shown what it means
    QPointF m_place;
    bool m_isPassing = false, m_isScrolling = false;
};

} // namespace platform
