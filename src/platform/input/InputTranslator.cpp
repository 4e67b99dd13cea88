#include "platform/input/InputTranslator.h"

#include "platform/display/Sprite.h"
#include "platform/input/DoubleClick.h"

namespace platform {

namespace {

bool touchSupported = false;
bool touchPoints = false;

constexpr double DOUBLE_CLICK_REACH = 20; // pixels

constexpr int POINTER = -1; // among the fingers: a press that no finger has told yet

using Target = Ref<DisplayObjectContainer>;

// The innermost object that holds both.
Target common(const Target &a, const Target &b) {
    for (Target outer = a; outer; outer = outer->parent())
        if (outer->contains(b)) return outer;
    return {};
}

} // namespace

struct InputTranslator::Private {
    explicit Private(const Ref<Stage> &stage)
        : stage(stage) {}

    bool tell(const Target &target, const QString &type, QPointF point, bool bubbles = true,
              double delta = 0) {
        const auto event = make<MouseEvent>(type, point, target->globalToLocal(point), bubbles);
        event->buttonDown = down;
        event->delta = delta;
        return target->dispatchEvent(event);
    }
    void tellTouch(const Target &target, const QString &type, int id, QPointF point) {
        target->dispatchEvent(
            make<TouchEvent>(type, id == POINTER ? MOUSE : id, point, target->globalToLocal(point)));
    }

    Target follow(QPointF point);
    void enter(const Target &target, QPointF point);
    void click(const Target &target, QPointF point);

    void fingerDown(int id, QPointF point);
    void fingerMove(int id, QPointF point);
    void fingerUp(int id, QPointF point);

    struct Finger {
        Weak<DisplayObjectContainer> begun, over;
    };

    Ref<Stage> stage;
    Weak<DisplayObjectContainer> over, pressed;
    QPointF pressPoint;
    bool down = false;

    Weak<DisplayObjectContainer> clicked;
    double clickTime = -1e9;
    QPointF clickPoint;

    QHash<int, Finger> fingers;
    int leading = -1; // the finger that also moves the pointer
};

InputTranslator::InputTranslator(const Ref<Stage> &stage)
    : d(std::make_unique<Private>(stage)) {}
InputTranslator::~InputTranslator() = default;

bool InputTranslator::supportsTouch() { return touchSupported; }
void InputTranslator::setSupportsTouch(bool supported) { touchSupported = supported; }
void InputTranslator::setTouchPointMode(bool on) { touchPoints = on; }

// Moves the pointer and returns what lies under it.
Target InputTranslator::Private::follow(QPointF point) {
    stage->setPointer(point);
    const Target target = stage->objectAt(point);
    enter(target, point);
    return target;
}

void InputTranslator::Private::enter(const Target &target, QPointF point) {
    const Target left = over.lock();
    if (left == target) return;
    over = target;
    const Target shared = left && target ? common(left, target) : Target();
    if (left && left->stage()) {
        tell(left, MouseEvent::MOUSE_OUT, point);
        for (Target outer = left; outer && outer != shared; outer = outer->parent())
            tell(outer, MouseEvent::ROLL_OUT, point, false);
    }
    if (!target) return;
    std::vector<Target> entered;
    for (Target outer = target; outer && outer != shared; outer = outer->parent()) entered.push_back(outer);
    for (auto outer = entered.rbegin(); outer != entered.rend(); ++outer)
        tell(*outer, MouseEvent::ROLL_OVER, point, false);
    tell(target, MouseEvent::MOUSE_OVER, point);
}

void InputTranslator::press(QPointF point) {
    const Target target = d->follow(point);
    d->down = true;
    d->pressed = target;
    d->pressPoint = point;
    if (d->fingers.isEmpty()) d->fingerDown(POINTER, point);
    d->tell(target, MouseEvent::MOUSE_DOWN, point);
}

void InputTranslator::move(QPointF point) {
    const Target target = d->follow(point);
    d->fingerMove(POINTER, point);
    d->tell(target, MouseEvent::MOUSE_MOVE, point);
}

void InputTranslator::release(QPointF point) {
    const Target target = d->follow(point);
    const Target pressed = d->pressed.lock();
    d->down = false;
    d->pressed = {};
    d->fingerUp(POINTER, point);
    d->tell(target, MouseEvent::MOUSE_UP, point);
    if (!pressed || !pressed->stage() || !target->stage()) return;
    // A release elsewhere in the same widget still clicks the widget, elsewhere on the screen clicks nothing.
    const Target clicked = common(pressed, target);
    if (clicked && (clicked != d->stage || pressed == target)) d->click(clicked, point);
}

void InputTranslator::Private::click(const Target &target, QPointF point) {
    const auto isNear = [&](QPointF other) {
        return (point - other).manhattanLength() <= DOUBLE_CLICK_REACH;
    };
    const bool still = isNear(pressPoint); // two swipes are no double click
    const bool second = still && clicked.lock() == target && Clock::now() - clickTime < DOUBLE_CLICK_TIME &&
                        isNear(clickPoint);
    clicked = second || !still ? Weak<DisplayObjectContainer>() : Weak<DisplayObjectContainer>(target);
    clickTime = Clock::now();
    clickPoint = point;
    tell(target, MouseEvent::CLICK, point);
    if (!second) return;
    for (Target outer = target; outer; outer = outer->parent())
        if (outer->doubleClickEnabled()) return void(tell(target, MouseEvent::DOUBLE_CLICK, point));
}

bool InputTranslator::isOverButton() const {
    for (Target outer = d->over.lock(); outer; outer = outer->parent())
        if (const auto sprite = outer.as<Sprite>(); sprite && sprite->buttonMode()) return true;
    return false;
}

void InputTranslator::leave() {
    d->enter(nullptr, d->stage->pointer());
    d->tell(d->stage, MouseEvent::MOUSE_LEAVE, d->stage->pointer(), false);
}

void InputTranslator::wheel(QPointF point, double lines) {
    d->tell(d->follow(point), MouseEvent::MOUSE_WHEEL, point, true, lines);
}

void InputTranslator::Private::fingerDown(int id, QPointF point) {
    const Target target = stage->objectAt(point);
    fingers[id] = {target, target};
    tellTouch(target, TouchEvent::TOUCH_BEGIN, id, point);
}

void InputTranslator::Private::fingerMove(int id, QPointF point) {
    const auto finger = fingers.find(id);
    if (finger == fingers.end()) return;
    const Target target = stage->objectAt(point);
    const Target left = finger->over.lock();
    finger->over = target;
    if (left && left != target && left->stage()) tellTouch(left, TouchEvent::TOUCH_OUT, id, point);
    tellTouch(target, TouchEvent::TOUCH_MOVE, id, point);
}

void InputTranslator::Private::fingerUp(int id, QPointF point) {
    if (!fingers.contains(id)) return;
    const Target target = stage->objectAt(point);
    const Target begun = fingers.take(id).begun.lock();
    tellTouch(target, TouchEvent::TOUCH_END, id, point);
    const Target tapped = begun && begun->stage() ? common(begun, target) : Target();
    if (tapped && (tapped != stage || begun == target)) tellTouch(tapped, TouchEvent::TOUCH_TAP, id, point);
}

void InputTranslator::touchBegin(int id, QPointF point) {
    if (touchSupported && touchPoints) d->fingerDown(id, point);
    if (d->leading >= 0) return;
    d->leading = id;
    press(point);
}

void InputTranslator::touchMove(int id, QPointF point) {
    d->fingerMove(id, point);
    if (id == d->leading) move(point);
}

void InputTranslator::touchEnd(int id, QPointF point) {
    d->fingerUp(id, point);
    if (id != d->leading) return;
    d->leading = -1;
    release(point);
}

// As if the fingers had left the window and were lifted there: only the stage hears of their end, so no
// widget can take it for a tap.
void InputTranslator::touchCancel() {
    const QPointF point = d->stage->pointer();
    const auto fingers = std::exchange(d->fingers, {});
    for (auto finger = fingers.begin(); finger != fingers.end(); ++finger) {
        if (const Target left = finger->over.lock(); left && left->stage())
            d->tellTouch(left, TouchEvent::TOUCH_OUT, finger.key(), point);
        d->tellTouch(d->stage, TouchEvent::TOUCH_END, finger.key(), point);
    }
    if (std::exchange(d->leading, -1) < 0) return;
    d->down = false;
    d->pressed = {};
    d->enter(nullptr, point);
    d->tell(d->stage, MouseEvent::MOUSE_UP, point);
}

bool InputTranslator::key(const QString &type, int key, Qt::KeyboardModifiers modifiers,
                          const QString &text) {
    const auto event = make<KeyboardEvent>(type, key, text);
    event->modifiers = modifiers;
    const Ref<IEventDispatcher> target =
        d->stage->focus() ? Ref<IEventDispatcher>(d->stage->focus()) : d->stage;
    return target->dispatchEvent(event);
}

} // namespace platform
