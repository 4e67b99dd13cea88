#pragma once

#include "platform/display/Stage.h"
#include "platform/input/InputEvents.h"

namespace platform {

// Turns the window's input into events of the display tree. A finger and a pressed mouse both give both
// families: first the touch, then the pointer. So whoever wants to be dragged listens to touches alone.
class InputTranslator : public virtual Object {
public:
    explicit InputTranslator(const Ref<Stage> &stage);
    ~InputTranslator() override;

    static constexpr int MOUSE = 1; // the touch that the mouse makes while it is pressed

    // Whether each finger is told by itself: a touch screen is there and the process asked for touch points.
    // Otherwise the first finger counts as a mouse.
    static bool supportsTouch();
    static void setSupportsTouch(bool supported);
    static void setTouchPointMode(bool on);

    // When the window system saw what comes next, in milliseconds: two quick taps are quick also when the
    // first has kept the application busy. Without it, now.
    void setEventTime(double time);

    void press(QPointF point);
    void move(QPointF point);
    void release(QPointF point);
    void leave();
    void wheel(QPointF point, double lines);
    void touchBegin(int id, QPointF point);
    void touchMove(int id, QPointF point);
    void touchEnd(int id, QPointF point);
    void touchCancel(); // the system took all fingers away: they end where the pointer is and click nothing
    bool key(const QString &type, int key, Qt::KeyboardModifiers modifiers,
             const QString &text); // false: default prevented

    bool isOverButton() const; // the pointer, for its shape

private:
    struct Private;
    std::unique_ptr<Private> d;
};

} // namespace platform
