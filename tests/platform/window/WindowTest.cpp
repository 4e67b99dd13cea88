#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QMouseEvent>
#include <QScreen>

#include "platform/core/Clock.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "platform/input/InputEvents.h"
#include "platform/window/Window.h"

using namespace platform;

namespace {

struct Notes : public Object {
    QStringList lines;
    void note(Event &event) { lines << event.type(); }
    QString take() { return std::exchange(lines, {}).join(' '); }
};

void pass(int milliseconds) {
    for (int i = 0; i < milliseconds; i += 20) {
        QCoreApplication::processEvents();
        Clock::advance(20);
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

TEST(Window, brings_the_mouse_to_the_stage) {
    Clock::takeOver();
    const auto stage = make<Stage>(QSize(300, 200));
    const auto window = make<Window>(stage);
    window->open();
    pass(100);
    const auto button = make<Sprite>();
    button->graphics().beginFill(0);
    button->graphics().drawRect(0, 0, 50, 50);
    button->setButtonMode(true);
    stage->addChild(button);
    const auto notes = make<Notes>();
    button->addEventListener(MouseEvent::CLICK, Handler{notes, &Notes::note});

    const QPointF place(20, 20);
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        QMouseEvent event(type, place, place, Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
        QCoreApplication::sendEvent(&window->surface(), &event);
    }
    EXPECT_EQ(notes->take(), "click");
    EXPECT_EQ(window->surface().cursor().shape(), Qt::PointingHandCursor);
}
