/*
 * Plays mouse and finger input through a test screen and checks which touch and mouse events reach
 * the sprites, in which order and under which touch number. The listening sprite turns each event
 * into a word, and a test compares the words gathered since it last took them with one expected
 * line. The later tests count double clicks and follow a cancelled touch, where the time between
 * taps and the way the pointer moved decide the result.
 */
#include "support/Screen.h"

#include <gtest/gtest.h>

#include "platform/display/Sprite.h"

using namespace platform;

namespace {

// Notes what reaches it, with the number of the touch.
class Ear : public Sprite {
public:
    Ear() {
        graphics().beginFill(0);
        graphics().drawRect(0, 0, 100, 100);
        for (const QString &type :
             {TouchEvent::TOUCH_BEGIN, TouchEvent::TOUCH_MOVE, TouchEvent::TOUCH_END, TouchEvent::TOUCH_TAP,
              MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_MOVE, MouseEvent::MOUSE_UP, MouseEvent::CLICK})
            addEventListener(type, Handler{this, [this](Event &event) {
                                               // The cast gives null for a mouse event, so only
                                               // touches carry a number: "touchBegin1" but
                                               // "mouseDown".
                                               auto *touch = dynamic_cast<TouchEvent *>(&event);
                                               heard << event.type();
                                               if (touch)
                                                   heard.last() += QString::number(touch->touchPointID);
                                           }});
    }
    // Leaves the list empty, so the next expectation sees only what came after this call.
    std::string take() { return std::exchange(heard, {}).join(' ').toStdString(); }
    QStringList heard;
};

// Both switches are static and outlive a test, so the destructor turns them off again for whatever
// runs next.
struct TouchPoints {
    TouchPoints() { set(true); }
    ~TouchPoints() { set(false); }
    void set(bool on) {
        InputTranslator::setSupportsTouch(on);
        InputTranslator::setTouchPointMode(on);
    }
};

} // namespace

TEST(Touch, AMouseAndAFingerBothGiveTouchAndPointerOnce) {
    support::Screen screen;
    // Both sprites cover the same square and the inner one lies on top, so the outer hears these
    // events as they bubble up.
    const auto outer = make<Ear>(), inner = make<Ear>();
    screen.stage->addChild(outer);
    outer->addChild(inner);

    screen.press({10, 10});
    screen.move({20, 10});
    screen.release({20, 10});
    screen.move({30, 10}); // hovering is no touch
    EXPECT_EQ(outer->take(), "touchBegin1 mouseDown touchMove1 mouseMove touchEnd1 touchTap1 mouseUp click "
                             "mouseMove");

    // The first finger of a device that does not tell touch points counts as a mouse.
    const auto touch = [&](int id) {
        screen.frames(50); // each is a tap by itself
        screen.input->touchBegin(id, {10, 10});
        screen.input->touchMove(id, {12, 10});
        screen.input->touchEnd(id, {12, 10});
    };
    touch(7);
    EXPECT_EQ(outer->take(), "touchBegin1 mouseDown touchMove1 mouseMove touchEnd1 touchTap1 mouseUp click");

    // Lives to the end of the test; from here on finger 7 is reported as 7, while the mouse stays
    // 1.
    const TouchPoints told;
    touch(7);
    EXPECT_EQ(outer->take(), "touchBegin7 mouseDown touchMove7 mouseMove touchEnd7 touchTap7 mouseUp click");
    screen.frames(50);
    screen.tap({10, 10}); // the mouse of the same machine
    EXPECT_EQ(outer->take(), "touchBegin1 mouseDown touchEnd1 touchTap1 mouseUp click");

    inner->addEventListener(TouchEvent::TOUCH_BEGIN,
                            Handler{inner, [](Event &event) { event.stopPropagation(); }});
    screen.press({10, 10});
    EXPECT_EQ(outer->take(), "mouseDown"); // who keeps a touch to himself leaves the pointer alone
    screen.release({10, 10});
}

TEST(Touch, TwoSwipesAreNoDoubleClick) {
    support::Screen screen;
    const auto ground = make<Ear>();
    screen.stage->addChild(ground);
    ground->setDoubleClickEnabled(true);
    int doubles = 0;
    ground->addEventListener(MouseEvent::DOUBLE_CLICK, Handler{ground, [&] { ++doubles; }});
    for (int swipe = 0; swipe < 2; ++swipe) screen.drag({10, 10}, {60, 10}, 2);
    EXPECT_EQ(doubles, 0);
    screen.twice({10, 10});
    EXPECT_EQ(doubles, 1);
}

TEST(Touch, CancelledFingersClickNothingAndLeaveTheNextOneFree) {
    support::Screen screen;
    const auto ground = make<Ear>();
    screen.stage->addChild(ground);
    // Gathered at the stage because the ground itself hears no end of a cancelled touch, as its
    // own notes show.
    QStringList ends;
    for (const QString &type : {TouchEvent::TOUCH_END, MouseEvent::MOUSE_UP})
        screen.stage->addEventListener(type, Handler{ground, [&](Event &event) { ends << event.type(); }});
    screen.input->touchBegin(7, {10, 10});
    screen.input->touchCancel();
    EXPECT_EQ(ground->take(), "touchBegin1 mouseDown");
    EXPECT_EQ(ends.join(' '), "touchEnd mouseUp") << "drags must end";
    screen.input->touchBegin(8, {10, 10});
    screen.input->touchEnd(8, {10, 10});
    EXPECT_EQ(ground->take(), "touchBegin1 mouseDown touchEnd1 touchTap1 mouseUp click");
}

TEST(Touch, ASecondTapCountsOnlyWhileTheFirstIsStillWaitedOut) {
    support::Screen screen;
    const auto ground = make<Ear>();
    screen.stage->addChild(ground);
    ground->setDoubleClickEnabled(true);
    int doubles = 0;
    ground->addEventListener(MouseEvent::DOUBLE_CLICK, Handler{ground, [&] { ++doubles; }});
    // The second tap comes 360 ms after the first, too late to pair, and so counts as a first tap
    // itself. The third follows it by 340 ms and makes the one double click.
    for (const double pause : {0, 360, 340}) {
        EXPECT_EQ(doubles, 0);
        Clock::advance(pause);
        screen.press({10, 10});
        screen.release({10, 10});
    }
    EXPECT_EQ(doubles, 1);
}
