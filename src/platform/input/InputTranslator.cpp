#include "platform/input/InputTranslator.h"

#include "platform/display/Sprite.h"
#include "platform/input/SeenButtons.h"
#include "platform/input/Taps.h"

namespace platform {

namespace {

bool touchSupported = false;
bool touchPoints = false;

constexpr int POINTER = -1; // among the fingers: a press that no finger has told yet

using Target = Ref<DisplayObjectContainer>;

// The innermost object around the target, itself included, for which this holds.
Target around(const Target &target, const std::function<bool(const DisplayObjectContainer &)> &holds) {
    Target outer = target;
    while (outer && !holds(*outer)) outer = outer->parent();
    return outer;
}

Target common(const Target &a, const Target &b) {
    return around(a, [&](const DisplayObjectContainer &outer) { return outer.contains(b); });
}

bool hearsClicks(const DisplayObjectContainer &object) { return object.hasEventListener(MouseEvent::CLICK); }

// What fills the screen lies behind the buttons, not beside them.
bool isGround(const Target &object) {
    const auto stage = object->stage();
    const QSizeF size = object->getBounds(stage).size();
    return 2 * size.width() > stage->stageWidth() && 2 * size.height() > stage->stageHeight();
}

// Where a finger hits the button, however small it is.
QRectF fingerArea(const Target &button) {
    const QRectF bounds = button->getBounds(button->stage());
    const double wide = std::max(0.0, tapReach() - bounds.width() / 2),
                 high = std::max(0.0, tapReach() - bounds.height() / 2);
    return bounds.adjusted(-wide, -high, wide, high);
}

} // namespace

struct InputTranslator::Private {
    explicit Private(const Ref<Stage> &stage)
        : stage(stage)
        , seen(make<SeenButtons>(stage)) {}

    bool tell(const Target &target, const QString &type, QPointF point, bool bubbles = true,
              double delta = 0) {
        const auto event = make<MouseEvent>(type, point, target->globalToLocal(point), bubbles);
        event->buttonDown = down;
        event->delta = delta;
        return target->dispatchEvent(event);
    }
    bool tellTouch(const Target &target, const QString &type, int id, QPointF point) {
        return target->dispatchEvent(
            make<TouchEvent>(type, id == POINTER ? MOUSE : id, point, target->globalToLocal(point)));
    }

    Target follow(QPointF point);
    void enter(const Target &target, QPointF point);
    Target tapped() const;
    Target aim(const Target &hit, QPointF point) const;
    bool isMeantInRow(const Target &target) const;
    bool isSecondOfTwo(const Target &target) const;
    void click(const Target &target, QPointF point);

    void fingerDown(int id, QPointF point);
    void fingerMove(int id, QPointF point);
    void fingerUp(int id, QPointF point);

    struct Finger {
        Weak<DisplayObjectContainer> begun, over;
        bool taps = true; // unless whoever it touched prevented that
    };

    Ref<Stage> stage;
    Weak<DisplayObjectContainer> over, pressed;
    QPointF pressPoint;
    bool down = false;
    bool taps = false; // the press that is down may still become a click

    Weak<DisplayObjectContainer> clicked;
    QPointF clickPoint;
    double pressTime = 0, clickTime = -1e9, eventTime = 0;
    double now() const { return eventTime > 0 ? eventTime : Clock::now(); }

    const Ref<SeenButtons> seen;
    bool isRow = false;                    // a tap did something, and the hand taps on at the same spot
    Weak<DisplayObjectContainer> rowBegun; // what that first one pressed

    QHash<int, Finger> fingers;
    int leading = -1; // the finger that also moves the pointer
};

InputTranslator::InputTranslator(const Ref<Stage> &stage)
    : d(std::make_unique<Private>(stage)) {}
InputTranslator::~InputTranslator() = default;

bool InputTranslator::supportsTouch() { return touchSupported; }
void InputTranslator::setSupportsTouch(bool supported) { touchSupported = supported; }
void InputTranslator::setTouchPointMode(bool on) { touchPoints = on; }

void InputTranslator::setEventTime(double time) { d->eventTime = time; }

// Moves the pointer and returns what lies under it.
Target InputTranslator::Private::follow(QPointF point) {
    stage->setPointer(point);
    if (down && !isNear(point, pressPoint, tapReach())) {
        taps = false;
        seen->forget(); // the hand itself moves things
    }
    const Target target = stage->objectAt(point);
    enter(target, point);
    return target;
}

void InputTranslator::Private::enter(const Target &target, QPointF point) {
    const Target left = over.lock();
    if (left == target) return;
    over = target;
    const Target shared = left && target ? common(left, target) : Target();
    if (left) { // also when it has left the stage: it may come back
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

// A tap that just misses a small button hits it, unless it has another meaning where it fell; a button that
// holds smaller ones gives way to them. The nearest has it, so each reaches as far as halfway to its
// neighbour.
Target InputTranslator::Private::aim(const Target &hit, QPointF point) const {
    const double reach = tapReach();
    const Target own = buttonAround(hit);
    for (double distance = reach / 5; distance <= reach; distance += reach / 5)
        for (int direction = 0; direction < 8; ++direction) {
            const QLineF way = QLineF::fromPolar(distance, direction * 45).translated(point);
            const Target button = buttonAround(stage->objectAt(way.p2()));
            if (!button || button == own || (own && !own->contains(button))) continue;
            const Target hearer = around(hit, hearsClicks);
            const bool hasMeaning = hearer && !hearer->contains(button) && !isGround(hearer);
            return !hasMeaning && fingerArea(button).contains(point) ? button : hit;
        }
    return hit;
}

// Who taps again because nothing seems to happen doesn't mean what has come meanwhile, nor what lay below.
bool InputTranslator::Private::isMeantInRow(const Target &target) const {
    const Target button = buttonAround(target), taker = button ? button : around(target, hearsClicks);
    return !taker || taker->contains(rowBegun.lock()) || seen->showedInRow(taker, pressPoint);
}

void InputTranslator::press(QPointF point) {
    const Target target = d->follow(point);
    d->isRow = d->isRow && d->seen->isWatching() && d->now() - d->pressTime < ROW_TIME &&
               isNear(point, d->pressPoint, tapReach());
    d->down = true;
    d->pressed = target;
    d->pressPoint = point;
    d->pressTime = d->now();
    d->seen->watch();
    if (!d->isRow) d->seen->beginRow(buttonAround(d->aim(target, point)));
    const bool isMeant = !d->seen->hasChangedAt(point);
    if (d->fingers.isEmpty()) d->fingerDown(POINTER, point);
    const bool isTouch = d->fingers.value(d->leading, d->fingers.value(POINTER)).taps;
    const bool isPress = d->tell(target, MouseEvent::MOUSE_DOWN, point);
    d->taps = isMeant && isTouch && isPress;
}

void InputTranslator::move(QPointF point) {
    const Target target = d->follow(point);
    d->fingerMove(POINTER, point);
    d->tell(target, MouseEvent::MOUSE_MOVE, point);
}

void InputTranslator::release(QPointF point) {
    const Target under = d->follow(point), tapped = d->taps ? d->tapped() : Target();
    d->down = false;
    d->pressed = {};
    d->fingerUp(POINTER, point);
    d->tell(under, MouseEvent::MOUSE_UP, point);
    if (!tapped || !tapped->stage()) return;
    const Target target = d->aim(tapped, d->pressPoint);
    if (d->isRow && !d->isMeantInRow(target)) return;
    if (target != tapped) {
        d->tell(target, MouseEvent::MOUSE_DOWN, point);
        d->tell(target, MouseEvent::MOUSE_UP, point);
    }
    const bool isButton = static_cast<bool>(buttonAround(target)); // by its click it may end as one
    d->click(target, point);
    if (d->isRow) return;
    // Beside a question or a panel a tap takes away what it fell on.
    d->isRow = isButton || d->stage->objectAt(d->pressPoint) != target;
    d->rowBegun = target;
}

// What was pressed, if it still lies there. The press may have laid another look of the same button over it.
Target InputTranslator::Private::tapped() const {
    const Target target = pressed.lock(), hit = stage->objectAt(pressPoint), button = buttonAround(target);
    return hit == target || (button && button == buttonAround(hit)) ? target : Target();
}

// On the same button, wherever on it, as a quick hand strays. What is no button may stand for many, so there
// the place counts too.
bool InputTranslator::Private::isSecondOfTwo(const Target &target) const {
    const Target first = clicked.lock(), button = buttonAround(target);
    const bool hasClockSteppedBack = pressTime < clickTime;
    if (!first || hasClockSteppedBack || pressTime - clickTime >= DOUBLE_CLICK_TIME) return false;
    return button ? button == buttonAround(first)
                  : target == first && isNear(pressPoint, clickPoint, doubleTapReach());
}

// The second of two would often undo the first.
void InputTranslator::Private::click(const Target &target, QPointF point) {
    const bool isSecond = isSecondOfTwo(target);
    clicked = isSecond ? Target() : target;
    clickPoint = pressPoint;
    clickTime = now();
    const auto hears = [](const DisplayObjectContainer &object) { return object.doubleClickEnabled(); };
    if (!isSecond)
        tell(target, MouseEvent::CLICK, point);
    else if (around(target, hears))
        tell(target, MouseEvent::DOUBLE_CLICK, point);
}

bool InputTranslator::isOverButton() const { return static_cast<bool>(buttonAround(d->over.lock())); }

void InputTranslator::leave() { d->enter(nullptr, d->stage->pointer()); }

void InputTranslator::wheel(QPointF point, double lines) {
    d->seen->forget();
    d->tell(d->follow(point), MouseEvent::MOUSE_WHEEL, point, true, lines);
}

void InputTranslator::Private::fingerDown(int id, QPointF point) {
    const Target target = stage->objectAt(point);
    fingers[id] = {target, target};
    const bool taps = tellTouch(target, TouchEvent::TOUCH_BEGIN, id, point);
    if (const auto finger = fingers.find(id); finger != fingers.end()) finger->taps = taps;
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
    const Finger finger = fingers.take(id);
    const Target begun = finger.begun.lock();
    tellTouch(target, TouchEvent::TOUCH_END, id, point);
    if (!finger.taps) return;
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
