#pragma once

#include <QPointF>

#include "platform/events/Event.h"

namespace platform {

// Pointer input, told to the innermost object under the pointer that takes input; it bubbles up to the stage.
class MouseEvent : public Event {
public:
    static inline const QString MOUSE_DOWN = u"mouseDown"_s;
    static inline const QString MOUSE_UP = u"mouseUp"_s; // wherever the pointer is by then
    static inline const QString MOUSE_MOVE = u"mouseMove"_s;
    static inline const QString CLICK = u"click"_s;              // pressed and released over the same object
    static inline const QString DOUBLE_CLICK = u"doubleClick"_s; // after the second click; when asked for
    static inline const QString MOUSE_OVER = u"mouseOver"_s;
    static inline const QString MOUSE_OUT = u"mouseOut"_s;
    static inline const QString ROLL_OVER = u"rollOver"_s; // entering the object or any child; no bubbling
    static inline const QString ROLL_OUT = u"rollOut"_s;
    static inline const QString MOUSE_WHEEL = u"mouseWheel"_s;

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
    static inline const QString TOUCH_BEGIN = u"touchBegin"_s;
    static inline const QString TOUCH_MOVE = u"touchMove"_s;
    static inline const QString TOUCH_END = u"touchEnd"_s;
    static inline const QString TOUCH_OUT = u"touchOut"_s;
    static inline const QString TOUCH_TAP = u"touchTap"_s;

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
    static inline const QString KEY_DOWN = u"keyDown"_s;
    static inline const QString KEY_UP = u"keyUp"_s;

    KeyboardEvent(const QString &type, int key, const QString &text)
        : Event(type, true, true)
        , key(key)
        , text(text) {}

    int key; // Qt::Key
    QString text;
    Qt::KeyboardModifiers modifiers;
};

} // namespace platform
