/*
 * Opens real windows on a stage and checks states, sizes, scaling, input and idleness by the
 * events that arrive and the pixels shown. Input is sent straight to the window's surface; Notes
 * writes down the types of the events heard, and take() hands them over and empties the list, so
 * each check sees only what came since the last. Most tests take over the Clock first and then
 * move it themselves with pass() or advance(), so that waiting for the application's time does not
 * cost real time.
 */
#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QGuiApplication>
#include <QMouseEvent>
#include <QScreen>
#include <QtGui/qtestsupport_gui.h>

#include "platform/core/Clock.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "platform/input/InputEvents.h"
#include "platform/input/InputTranslator.h"
#include "platform/window/Window.h"
#include "support/PlayedDevice.h"

using namespace platform;

namespace {

struct Notes : public Object {
    QStringList lines;
    void note(Event &event) { lines << event.type(); }
    QString take() { return std::exchange(lines, {}).join(' '); }
};

// Delivers Qt's events and then moves the Clock, 20 ms at a time: pass(100) makes five rounds.
// Real time hardly passes, so what the system brings later needs a loop around it.
void pass(int milliseconds) {
    for (int i = 0; i < milliseconds; i += 20) {
        QCoreApplication::processEvents();
        Clock::advance(20);
    }
}

// Press and release are delivered within the call, so their effects can be checked right after it.
void click(Window &window, QPointF place) {
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        QMouseEvent event(type, place, place, Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
        QCoreApplication::sendEvent(&window.surface(), &event);
    }
}

} // namespace

TEST(Window, answers_every_state_that_is_asked_for) {
    Clock::takeOver();
    const auto stage = make<Stage>(QSize(300, 200));
    const auto window = make<Window>(stage);
    EXPECT_FALSE(Window::opened());
    window->open();
    pass(100);
    EXPECT_EQ(Window::opened(), window);

    const auto notes = make<Notes>();
    stage->addEventListener(StageEvent::FULL_SCREEN, Handler{notes, &Notes::note});
    window->addEventListener(WindowEvent::STATE_CHANGE, Handler{notes, &Notes::note});
    // Each request has to be answered by one event, even when it changes nothing; a caller waiting
    // for the event would otherwise wait for good.
    for (int time = 0; time < 2; ++time) { // the second time it is so already
        stage->setDisplayState(Stage::DisplayState::FullScreenInteractive);
        pass(500);
        EXPECT_EQ(notes->take(), "fullScreen");
        EXPECT_EQ(stage->size(), window->surface().screen()->size());
    }
    for (int time = 0; time < 2; ++time) {
        window->maximize();
        pass(500);
        EXPECT_EQ(notes->take(), "displayStateChange");
        EXPECT_EQ(window->state(), Window::State::Maximized);
    }
}

TEST(Window, opens_maximised_in_no_other_size_and_is_restored_to_a_smaller_one) {
    Clock::takeOver();
    const auto window = make<Window>(make<Stage>(QGuiApplication::primaryScreen()->size()));
    QList<QSize> sizes;
    // Collects every size reported from the opening on; a first moment in the unmaximised size
    // would leave a second value in the list.
    window->addEventListener(WindowEvent::RESIZE, Handler{window, [&] { sizes << window->size(); }});
    window->open(Window::State::Maximized);
    pass(500);
    window->maximize();
    pass(500);
    EXPECT_EQ(window->state(), Window::State::Maximized);
    const QSize maximised = window->size();
    EXPECT_EQ(sizes.count(maximised), sizes.size());
    // Goes to the surface directly, past the Window's own methods, so the Window has to learn of
    // it from the system.
    window->surface().setWindowStates(Qt::WindowNoState); // as the user does
    pass(100);
    EXPECT_LT(window->size().height(), 0.9 * maximised.height());
}

TEST(Window, brings_the_mouse_to_the_stage) {
    Clock::takeOver();
    const auto stage = make<Stage>(QSize(300, 200));
    const auto window = make<Window>(stage);
    window->open();
    pass(100);
    const auto button = make<Sprite>();
    // The drawn square gives the button an area to be hit; the click at (20, 20) falls within its
    // 50 by 50.
    button->graphics().beginFill(0);
    button->graphics().drawRect(0, 0, 50, 50);
    button->setButtonMode(true);
    stage->addChild(button);
    const auto notes = make<Notes>();
    button->addEventListener(MouseEvent::CLICK, Handler{notes, &Notes::note});

    click(*window, {20, 20});
    EXPECT_EQ(notes->take(), "click");
    EXPECT_EQ(window->surface().cursor().shape(), Qt::PointingHandCursor);
}

TEST(Window, lets_a_held_key_write_on_and_do_the_rest_once) {
    const auto window = make<Window>(make<Stage>(QSize(300, 200)));
    const auto field = make<TextField>();
    field->setEditable(true);
    window->stage()->addChild(field);
    window->stage()->setFocus(field);
    const auto notes = make<Notes>();
    window->stage()->addEventListener(KeyboardEvent::KEY_DOWN, Handler{notes, &Notes::note});
    // One real press and two repeats of a key held down. The field writes a letter for each, but
    // the stage's listeners hear of the first only.
    for (const bool isRepeat : {false, true, true}) {
        QKeyEvent event(QEvent::KeyPress, Qt::Key_A, Qt::NoModifier, u"a"_s, isRepeat);
        QCoreApplication::sendEvent(&window->surface(), &event);
    }
    EXPECT_EQ(field->text(), "aaa");
    EXPECT_EQ(notes->take(), "keyDown");
}

TEST(Window, of_a_phone_has_a_stage_of_one_height) {
    // All three come to 400 by 200. 200x100 is doubled to reach the least height of 200; 600x300
    // is reduced by a third to keep to the greatest; 300x600 is taken lying down, as 600x300.
    for (const QSize screen : {QSize(200, 100), QSize(600, 300), QSize(300, 600)}) {
        const auto window = make<Window>(make<Stage>(screen));
        window->setLeastStageSize({320, 200});
        window->setGreatestStageHeight(200);
        window->open();
        EXPECT_EQ(window->stage()->size(), QSize(400, 200)) << screen.width();
    }
}

TEST(Window, is_filled_by_a_stage_of_its_shape_whose_size_is_rounded) {
    // These shapes give broken numbers: 2560x1080 held to a height of 900 would be 2133.3 wide.
    // Whatever the rounding, the stage must leave no strip of the window uncovered.
    for (const QSize size : {QSize(2560, 1080), QSize(1334, 750), QSize(1920, 1011), QSize(800, 561)}) {
        const auto window = make<Window>(make<Stage>(size));
        window->setLeastStageSize({1024, 720});
        window->setGreatestStageHeight(900);
        window->open();
        const QRectF shown = window->stageToWindow().mapRect(QRectF({}, window->stage()->size()));
        // The millionth allows for the error of floating-point scaling.
        EXPECT_TRUE(shown.adjusted(-1e-6, -1e-6, 1e-6, 1e-6).contains(QRectF({}, size))) << size.width();
    }
}

TEST(Window, shows_a_stage_that_is_laid_out_scaled_and_centred) {
    Clock::takeOver();
    const auto stage = make<Stage>(QSize(160, 100));
    const auto window = make<Window>(stage);
    // 160x100 needs 1.25 times the width but twice the height to reach 200x200. The larger factor
    // holds for both, hence a stage of 320x200 in a window that keeps its size.
    window->setLeastStageSize({200, 200});
    window->open();
    pass(100);
    EXPECT_EQ(window->size(), QSize(160, 100));
    EXPECT_EQ(stage->size(), QSize(320, 200));
    EXPECT_EQ(stage->fullScreenSize(), stage->size()); // which some devices lay their screens out for

    window->keepStageSize();
    const auto button = make<Sprite>(); // in the lower right corner, half of it waiting outside
    button->graphics().beginFill(0xFF0000);
    // At the scale of 2 and with the margin of 50, x = 300 comes to 650 and y = 180 to 360. The
    // stage ends at x = 320, which is 690 in the window, so the right half is cut off there.
    button->graphics().drawRect(300, 180, 40, 20);
    stage->addChild(button);
    const auto notes = make<Notes>();
    button->addEventListener(MouseEvent::CLICK, Handler{notes, &Notes::note});
    window->surface().resize(740, 400); // twice as large, with margins of 50
    pass(100);
    EXPECT_EQ(stage->size(), QSize(320, 200));
    // Takes the colour from the screen itself, so what is checked is what the user sees; the mask
    // drops the alpha byte.
    const auto pixel = [&](int x, int y) {
        return window->surface().screen()->grabWindow(window->surface().winId()).toImage().pixel(x, y) &
               0xFFFFFF;
    };
    EXPECT_EQ(pixel(649, 399), 0xFFFFFFu);
    EXPECT_EQ(pixel(650, 399), 0xFF0000u);
    EXPECT_EQ(pixel(689, 360), 0xFF0000u);
    // Beyond the stage the button must not show: the pixel is like one in the left margin.
    EXPECT_EQ(pixel(690, 360), pixel(49, 0));
    // x = 700 lies on the part of the button that is cut off, which must not take clicks either;
    // 660 lies on the visible part.
    click(*window, {700, 380});
    EXPECT_EQ(notes->take(), "");
    click(*window, {660, 380});
    EXPECT_EQ(notes->take(), "click");

    button->setY(-100);
    // Qt brings the repaint a few real milliseconds later.
    for (const QDeadlineTimer end(60000); pixel(650, 160) != 0xFF0000u && !end.hasExpired();) pass(20);
    EXPECT_EQ(pixel(650, 399), 0xFFFFFFu);
    EXPECT_EQ(pixel(650, 160), 0xFF0000u);
}

TEST(Window, keeps_its_scale_above_a_soft_keyboard_and_shows_the_field) {
    Clock::takeOver();
    // Plays the tablet for as long as this object lives, that is to the end of the test.
    const support::PlayedDevice device(u"android-tablet"_s);
    const auto window = make<Window>(make<Stage>(QSize(400, 300)));
    window->open();
    pass(100);
    window->keepStageSize();
    const auto field = make<TextField>();
    field->setEditable(true);
    field->setY(250);
    const auto form = make<Sprite>();
    form->addChild(field);
    window->stage()->addChild(form);
    // Where a height on the stage lies in the window: the difference of two places gives the
    // scale, a single one the shift.
    const auto place = [&](double y) { return window->stageToWindow().map(QPointF(0, y)).y(); };

    window->stage()->setFocus(field);
    // With a field in focus the lost height counts as a keyboard. The scale stays 1, and the stage
    // moves up until the field at 250 lies within the remaining 140.
    window->surface().resize(400, 140);
    pass(100);
    EXPECT_EQ(place(100) - place(0), 100);
    EXPECT_GT(place(250), 60);
    EXPECT_LT(place(250 + field->textHeight()), 140);
    window->stage()->setFocus(nullptr);
    window->surface().resize(400, 300);
    pass(100);
    EXPECT_EQ(place(0), 0);
    // 150 of 300 without a focused field: now the stage is scaled to one half.
    window->surface().resize(400, 150); // no keyboard: all of it is shown
    pass(100);
    EXPECT_EQ(place(300) - place(0), 150);
}

TEST(Window, tells_once_that_the_user_has_gone_and_that_he_is_back) {
    Clock::takeOver();
    const auto window = make<Window>(make<Stage>(QSize(300, 200)));
    const auto notes = make<Notes>();
    for (const QString &type : {WindowEvent::USER_IDLE, WindowEvent::USER_PRESENT})
        window->addEventListener(type, Handler{notes, &Notes::note});
    window->open();
    for (int time = 0; time < 2; ++time) {
        // 0.6 and 0.6 exceed the threshold together, but the click between them starts the count
        // anew, so nothing is told. The next advance passes it by far and must still give one
        // event only.
        Clock::advance(0.6 * Window::IDLE_THRESHOLD);
        click(*window, {10, 10});
        Clock::advance(0.6 * Window::IDLE_THRESHOLD);
        EXPECT_EQ(notes->take(), "");
        Clock::advance(2 * Window::IDLE_THRESHOLD);
        EXPECT_EQ(notes->take(), "userIdle");
        click(*window, {10, 10});
        EXPECT_EQ(notes->take(), "userPresent");
    }
}

// As the window system brings them, the mouse events included that it makes of them.
TEST(Window, brings_fingers_to_the_stage) {
    // Deriving opens the constructor of Qt's sequence. The false means that nothing is sent until
    // commit() is called.
    struct Hand : QTest::QTouchEventSequence {
        Hand(QWindow &window, QPointingDevice &screen)
            : QTouchEventSequence(&window, &screen, false) {}
    };
    Clock::takeOver();
    const auto stage = make<Stage>(QSize(300, 200));
    const auto window = make<Window>(stage);
    window->open();
    pass(100);
    const auto ground = make<Sprite>();
    ground->graphics().beginFill(0);
    ground->graphics().drawRect(0, 0, 300, 200);
    stage->addChild(ground);
    QStringList heard;
    for (const QString &type :
         {TouchEvent::TOUCH_BEGIN, TouchEvent::TOUCH_MOVE, TouchEvent::TOUCH_END, MouseEvent::CLICK})
        ground->addEventListener(type, Handler{ground, [&](Event &event) { heard << event.type(); }});

    // A setting shared by all windows, so it is taken back at the end for the tests that follow.
    InputTranslator::setTouchPointMode(true);
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    Hand hand(window->surface(), *screen);
    hand.press(1, {50, 50}).commit();
    hand.release(1, {50, 50}).commit();
    // One finger that does not move also makes a click, by way of the mouse events derived from
    // it.
    EXPECT_EQ(heard.join(' '), "touchBegin touchEnd click");
    heard.clear();
    hand.press(2, {50, 50}).commit();
    // A touch event lists every finger on the screen, so the one that rests has to be named too.
    hand.stationary(2).press(3, {150, 50}).commit();
    hand.move(2, {20, 50}).move(3, {180, 50}).commit();
    hand.release(2, {20, 50}).release(3, {180, 50}).commit();
    // Two fingers give each step twice and no click at all.
    EXPECT_EQ(heard.join(' '), "touchBegin touchBegin touchMove touchMove touchEnd touchEnd");
    InputTranslator::setTouchPointMode(false);
    InputTranslator::setSupportsTouch(false);
}
