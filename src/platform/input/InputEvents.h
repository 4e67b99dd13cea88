#pragma once

#include <QPointF>

#include "platform/events/Event.h"

namespace platform {

// Pointer input, told to the innermost object under the pointer that takes input; it bubbles up to the stage.
class MouseEvent : public Event {
public:
    static inline const QString MOUSE_DOWN = QStringLiteral("mouseDown");
    static inline const QString MOUSE_UP = QStringLiteral("mouseUp"); // wherever the pointer is by then
    static inline const QString MOUSE_MOVE = QStringLiteral("mouseMove");
    static inline const QString CLICK = QStringLiteral("click"); // pressed and released over the same object
    static inline const QString DOUBLE_CLICK =
        QStringLiteral("doubleClick"); // after the second click; when asked for
    static inline const QString MOUSE_OVER = QStringLiteral("mouseOver");
    static inline const QString MOUSE_OUT = QStringLiteral("mouseOut");
    static inline const QString ROLL_OVER =
        QStringLiteral("rollOver"); // entering the object or any child; no bubbling
    static inline const QString ROLL_OUT = QStringLiteral("rollOut");
    static inline const QString MOUSE_WHEEL = QStringLiteral("mouseWheel");
    static inline const QString MOUSE_LEAVE = QStringLiteral("mouseLeave"); // the window; told to the stage

    MouseEvent(const QString &type, QPointF stagePoint, QPointF localPoint, bool bubbles = true)
        : Event(type, bubbles, true)
        , stagePoint(stagePoint)
        , localPoint(localPoint) {}

    QPointF stagePoint;
    QPointF localPoint;
    bool buttonDown = false;
    double delta = 0; // of the wheel, in lines; up is positive
};

class TouchEvent : public Event {
public:
    static inline const QString TOUCH_BEGIN = QStringLiteral("touchBegin");
    static inline const QString TOUCH_MOVE = QStringLiteral("touchMove");
    static inline const QString TOUCH_END = QStringLiteral("touchEnd");
    static inline const QString TOUCH_OUT = QStringLiteral("touchOut");
    static inline const QString TOUCH_TAP = QStringLiteral("touchTap");

    TouchEvent(const QString &type, int id, QPointF stagePoint, QPointF localPoint)
        : Event(type, true, true)
        , touchPointID(id)
        , stagePoint(stagePoint)
        , localPoint(localPoint) {}

    int touchPointID;
    QPointF stagePoint;
    QPointF localPoint;
};

class KeyboardEvent : public Event {
public:
    static inline const QString KEY_DOWN = QStringLiteral("keyDown");
    static inline const QString KEY_UP = QStringLiteral("keyUp");

    KeyboardEvent(const QString &type, int key, const QString &text)
        : Event(type, true, true)
        , key(key)
        , text(text) {}

    int key; // Qt::Key
    QString text;
    Qt::KeyboardModifiers modifiers;
};

} // namespace platform
