/*
 * Checks how the stage and its window follow a turned device: a tablet keeps its landscape stage,
 * a phone changes only between its two sides, and a desktop window may stand upright. open() sets
 * up the device, the window and a red mark in the stage's corner, turn() plays the window system,
 * and shownAt() reads a pixel back from the screen. Where the mark turns up tells how the stage
 * was drawn.
 */
#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QMouseEvent>
#include <QScreen>
#include <QWindow>

#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/frame/FrameBindings.h"
#include "platform/window/Window.h"
#include "support/Screen.h"

using namespace b2c;

namespace {

// Opaque, since the pixels are compared together with their alpha.
constexpr QRgb MARK = 0xFFFF0000;

// The root view in a window, with a mark in the stage's top left corner.
struct OrientationTest : testing::Test {
    OrientationTest() { bindFrameClasses(); }

    void open(const char *device) {
        // The profile comes first, so that the assets and the view are set up for this device.
        DeviceProfile::choose(device);
        MortiseAssetsManager::getInstance().init(screen.stage);
        window->open();
        window->keepStageSize();
        const auto view = make<B2CApplicationViewController>();
        view->topLayer()->addChild(MortiseAssetsManager::getInstance().getBitmapBackground(MARK, 40, 40));
        screen.stage->addChild(view);
    }
    // The profile is shared by the whole process, so a test must not leave its device to the next
    // one.
    void TearDown() override { DeviceProfile::choose("desktop"); }

    // As a window system does it.
    void turn(Qt::ScreenOrientation orientation, QSize size) {
        // The new size is delivered before the signal, so whoever hears of the turn already finds
        // the window in its new shape.
        window->surface().resize(size);
        QCoreApplication::processEvents();
        Q_EMIT window->surface().screen()->orientationChanged(orientation);
        QCoreApplication::processEvents();
    }
    QRgb shownAt(QPoint place) {
        return window->surface().screen()->grabWindow(window->surface().winId()).toImage().pixel(place);
    }

    // Has to stand before the window, which takes the stage when it is made.
    support::Screen screen{QSize(400, 300)};
    const Ref<Window> window = make<Window>(screen.stage);
};

} // namespace

TEST_F(OrientationTest, ATabletTurnsByHalfAndNeverStandsUp) {
    open("android-tablet");
    turn(Qt::PortraitOrientation, {300, 400});
    EXPECT_EQ(screen.stage->orientation(), StageOrientation::DEFAULT);
    EXPECT_EQ(window->size(), QSize(400, 300)) << "so nobody is asked to turn it";
    // The 400 by 300 stage lies a quarter turn clockwise in the 300 by 400 window: (x, y) goes to
    // (300 - y, x), so (20, 10) goes to (290, 20).
    EXPECT_EQ(window->stageToWindow().map(QPoint(20, 10)), QPoint(290, 20));
    EXPECT_EQ(shownAt({290, 20}), MARK);
    EXPECT_NE(shownAt({10, 20}), MARK);

    const auto button = make<Sprite>();
    button->addChild(MortiseAssetsManager::getInstance().getBitmapBackground(MARK, 40, 40));
    button->setX(300);
    screen.stage->addChild(button);
    // Draws the new button at once. It covers 300 to 340 by 0 to 40 on the stage, so its middle
    // (320, 20) is at (280, 320) in the window.
    QEvent changes(QEvent::UpdateRequest);
    QCoreApplication::sendEvent(&window->surface(), &changes);
    EXPECT_EQ(shownAt({280, 320}), MARK);
    bool isPressed = false;
    button->addEventListener(MouseEvent::MOUSE_DOWN, Handler{button, [&] { isPressed = true; }});
    // The press comes in window coordinates and must go the opposite way to reach the button.
    QMouseEvent press(QEvent::MouseButtonPress, {280, 320}, {280, 320}, Qt::LeftButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(&window->surface(), &press);
    EXPECT_TRUE(isPressed);

    turn(Qt::InvertedLandscapeOrientation, {400, 300});
    EXPECT_EQ(screen.stage->orientation(), StageOrientation::UPSIDE_DOWN);
    EXPECT_EQ(shownAt({20, 10}), MARK);
}

TEST_F(OrientationTest, APhoneThatLiesOnItsSideOnlyGoesToTheOtherSide) {
    screen.stage->setOrientation(StageOrientation::ROTATED_LEFT);
    DeviceProfile::choose("ios-phone");
    MortiseAssetsManager::getInstance().init(screen.stage);
    screen.stage->addChild(make<B2CApplicationViewController>());
    // Both upright orientations are refused, and the stage stays on the side it had.
    for (const QString &upright : {StageOrientation::DEFAULT, StageOrientation::UPSIDE_DOWN}) {
        screen.stage->setOrientation(upright);
        EXPECT_EQ(screen.stage->orientation(), StageOrientation::ROTATED_LEFT);
    }
    screen.stage->setOrientation(StageOrientation::ROTATED_RIGHT);
    EXPECT_EQ(screen.stage->orientation(), StageOrientation::ROTATED_RIGHT);
}

TEST_F(OrientationTest, ADesktopsWindowStandsUp) {
    open("desktop");
    turn(Qt::PortraitOrientation, {300, 400});
    EXPECT_EQ(window->size(), QSize(300, 400));
}
