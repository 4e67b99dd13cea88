#pragma once

#include "platform/display/Stage.h"
#include "platform/input/InputEvents.h"

namespace platform {

// Turns the window's input into events of the display tree. One finger gives both families: a touch, and the
// pointer. A mouse gives the pointer only; TouchEventController makes touches of it for whoever asks for
// touches.
class InputTranslator : public virtual Object {
public:
    explicit InputTranslator(const Ref<Stage> &stage);
    ~InputTranslator() override;

    // Whether touches are told at all: a touch screen is there and the process asked for touch points.
    static bool supportsTouch();
    static void setSupportsTouch(bool supported);
    static bool touchPointMode();
    static void setTouchPointMode(bool on);

    void press(QPointF point);
    void move(QPointF point);
    void release(QPointF point);
    void leave();
    void wheel(QPointF point, double lines);
    void touchBegin(int id, QPointF point);
    void touchMove(int id, QPointF point);
    void touchEnd(int id, QPointF point);
    bool key(const QString &type, int key, Qt::KeyboardModifiers modifiers,
             const QString &text); // false: default prevented

    bool isOverButton() const; // the pointer, for its shape

private:
    struct Private;
    std::unique_ptr<Private> d;
};

} // namespace platform
