/*
 * Drives the touch, drag, zoom and drawing helpers with played fingers and compares positions,
 * signals and pixels. Most tests put a view on a played screen, send it presses and moves, and let
 * time or frames pass by hand before they look. The pinch test calls its controller directly with
 * finger ids, and the scale and colour tests call plain functions.
 */
#include "support/Screen.h"

#include <gtest/gtest.h>

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/view/DashedLine.h"
#include "configurator/air/core/view/DragViewController.h"
#include "configurator/air/core/view/TouchEventInertiaController.h"
#include "configurator/air/core/view/TouchSliderController.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/air/visualization/AirVisualizationTouchView.h"
#include "platform/mvc/Context.h"

using namespace b2c;

namespace {

// The filled square gives the views built on it a surface that can be touched.
class Ground : public Sprite {
public:
    Ground() {
        graphics().beginFill(0);
        graphics().drawRect(0, 0, 200, 200);
    }
};

TEST(InertiaTest, TheSpeedIsThatOfTheLastMoveUnlessTheFingerRests) {
    support::Screen screen;
    const auto touches = make<TouchEventInertiaController>();
    double released = 0;
    for (const QString &type : {TouchEvent::TOUCH_BEGIN, TouchEvent::TOUCH_MOVE, TouchEvent::TOUCH_END})
        touches->addEventListener(screen.stage, type,
                                  Handler{touches, [&] { released = touches->inertiaX(); }});
    const auto fling = [&](double rest) {
        screen.press({100, 100});
        Clock::advance(100);
        screen.move({200, 100});
        Clock::advance(3);
        screen.move({280, 100}); // too soon to tell anything
        Clock::advance(rest);
        screen.release({280, 100});
        return released;
    };
    // After a short rest the last move is too young to count, so the one before it does: 100
    // pixels in 100 ms, 1000 a second. With the long rest the last move has lasted 3 + 197 = 200
    // ms, and its 80 pixels give 400. The sign is opposite to the finger's way.
    EXPECT_NEAR(fling(20), -1000, 0.1);
    EXPECT_NEAR(fling(197), -400, 0.1);
}

TEST(PinchTest, TwoFingersZoomAndTheEndIsToldTwice) {
    const auto touches = make<TouchViewController>();
    QStringList told;
    touches->startZoomSignal().add(Handler{touches, [&] { told << "start"; }});
    touches->endZoomSignal().add(Handler{touches, [&] { told << "end"; }});
    touches->updateZoomSignal().add(Handler{touches, [&](double factor, double x, double y) {
                                                told << u"%1@%2,%3"_s.arg(factor).arg(x).arg(y);
                                            }});
    // Empties the list as it reads it, so a later check sees what was told since.
    const auto take = [&] { return std::exchange(told, {}).join(' ').toStdString(); };

    touches->touchBegin(4, 0, 0); // one finger only drags
    touches->touchUpdate(4, 10, 0);
    touches->touchEnd(4);
    EXPECT_EQ(take(), "");

    touches->touchBegin(4, 0, 50);
    touches->touchBegin(7, 0, 50);
    touches->touchUpdate(7, 100, 50); // from the same spot: no factor leads there
    // The factor is told with the point midway between the fingers, 55 between 0 and 110. Finger 9
    // never began, so its move and its end change nothing.
    touches->touchUpdate(7, 110, 50);
    touches->touchUpdate(9, 500, 50);
    touches->touchEnd(9);
    touches->touchEnd(7);
    // Finger 4 stays down while 8 takes the place of 7, which makes a second zoom with its own
    // start and end.
    touches->touchBegin(8, 0, 0);
    touches->touchEnd(8);
    touches->touchEnd(4);
    EXPECT_EQ(take(), "start 1.063@55,50 end start end");
}

TEST(DragTest, ThePositionFollowsThePointerWithinItsBounds) {
    support::Screen screen;
    const auto view = make<Ground>();
    screen.stage->addChild(view);
    const auto drag = make<DragViewController>(view, 0.5);
    drag->init(20, 0);
    drag->minX = 0;
    screen.move({100, 100});
    drag->startDrag();
    screen.move({80, 100});
    drag->updateDrag();
    // The pointer went 20 to the left and the position goes the other way, from 20 to 40.
    EXPECT_EQ(drag->dragX(), 40);
    EXPECT_EQ(drag->posX(), 30); // half of the way
    screen.move({200, 100});
    // 100 to the right would lead to 20 - 100 = -80, but minX holds the position at 0.
    for (int frame = 0; frame < 10; ++frame) drag->updateDrag();
    EXPECT_EQ(drag->posX(), 0);
    drag->stopDrag();

    int arrived = 0;
    const Callback<> count = Handler{view, [&] { ++arrived; }};
    drag->goTo(900, 0, 1, count);
    screen.frames(5);
    drag->goTo(400, 10, 0.5, count); // the first never arrives
    screen.frames(40);
    drag->updateDrag();
    EXPECT_EQ(drag->posX(), 400);
    EXPECT_EQ(drag->endY(), 10);
    EXPECT_EQ(arrived, 1);
    drag->setDragX(420);
    drag->updateDrag();
    // Half of the way from 400 to 420.
    EXPECT_EQ(drag->posX(), 410); // at its own pace again
}

// Writes down the calls in their order, so one text shows both the positions and the end.
class Slide : public Ground, public virtual ISlidable {
public:
    void slideTo(double position) override { told << QString::number(position); }
    void slideFailure() override { ADD_FAILURE() << "a release completes a slide, however short"; }
    void slideComplete() override { told << "complete"; }
    QStringList told;
};

TEST(SliderTest, AFingerPullsItOutAndEveryReleaseCompletesIt) {
    support::Screen screen;
    const struct {
        QPointF way;
        const char *told;
    } cases[] = {{{20, 0}, "20 complete"}, {{37, 0}, "37 complete"}, {{-60, 9}, "complete"}};
    // A pull to the left tells no position but still completes. The move after the release and the
    // tap after dispose must add nothing, although the view is still on the stage.
    for (const auto &c : cases) {
        const auto view = make<Slide>();
        screen.stage->addChild(view);
        const auto slider = make<TouchSliderController>(view);
        screen.press({100, 100});
        screen.move(QPointF(100, 100) + c.way);
        screen.release(QPointF(100, 100) + c.way);
        screen.move({150, 100});
        EXPECT_EQ(view->told.join(' ').toStdString(), c.told);
        slider->dispose();
        screen.tap({100, 100});
        EXPECT_EQ(view->told.join(' ').toStdString(), c.told);
    }
}

class CarView : public AirVisualizationTouchView {
public:
    CarView() { addChild(make<Ground>()); }
};

// Hands the injected view to the base mediator, which knows it by its base type alone.
class CarMediator : public AirVisualizationTouchMediator {
    Inject<CarView> m_view;
    Ref<AirVisualizationTouchView> abstractView() const override { return m_view.ref(); }
};

TEST(TapTest, ASingleTapIsToldADoubleTapZooms) {
    support::Screen screen;
    const auto module = make<Sprite>();
    screen.stage->addChild(module);
    const auto context = make<Context>(module);
    context->mediators().map<CarView, CarMediator>();
    const auto view = make<CarView>();
    module->addChild(view);
    int taps = 0;
    context->bus().addEventListener(AirVisualizationTouchEvent::TOUCH_TAP, Handler{view, [&] { ++taps; }});

    screen.tap({50, 50});
    screen.frames(15);
    EXPECT_EQ(taps, 0); // a second one might follow
    screen.frames(15);
    EXPECT_EQ(taps, 1);

    screen.twice({50, 50});
    screen.frames(60);
    // The two taps became one zoom, so the count stays at 1.
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(view->zoomActive());
    screen.tap({50, 50}); // the next one counts again
    screen.frames(60);
    // Reads the 2 and puts the count back to 1 for the checks below.
    EXPECT_EQ(std::exchange(taps, 1), 2);

    screen.frames(60);
    // Two quick drags from the same spot are neither taps nor a double tap.
    screen.drag({50, 50}, {80, 50});
    screen.drag({50, 50}, {80, 50});
    screen.frames(60);
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(view->zoomActive()); // one finger ends no zoom

    screen.tap({50, 50});
    // The tap is still waiting for a possible second one when its view goes, and it must not be
    // told afterwards.
    module->removeChild(view); // nobody is left to tell it
    screen.frames(60);
    EXPECT_EQ(taps, 1);
    context->dispose();
}

TEST(ScaleTest, ThePointStaysAndTheScaleHasALimit) {
    const auto view = make<Ground>();
    view->setX(-50);
    AirScaleUtil::scaleAroundPoint(view, 1.2, 1.2, {150, 0}, 1.5, 1.5);
    // The point is in the parent's units, 200 from the view's origin at -50. At 1.2 that distance
    // is 240, and 150 - 240 = -90 keeps the point in place.
    EXPECT_NEAR(view->x(), -90, 1e-9);
    EXPECT_NEAR(view->scaleX(), 1.2, 1e-9);
    // The factor multiplies the present scale: 1.2 * 1.3 = 1.56 is over the limit, so the scale
    // becomes 1.5 and the position stays as it was.
    AirScaleUtil::scaleAroundPoint(view, 1.3, 1.3, {150, 0}, 1.5, 1.5);
    EXPECT_NEAR(view->x(), -90, 1e-9);
    EXPECT_EQ(view->scaleX(), 1.5);
}

TEST(DashedLineTest, ThePatternRunsOnAroundACorner) {
    support::Screen screen;
    const auto line = make<DashedLine>(2, 0x000000, QList<double>{12, 12});
    line->moveTo(10, 10);
    line->lineTo(40, 10); // ends six pixels into a dash
    line->lineTo(40, 60);
    screen.stage->addChild(line);
    // The line is black, so a dark red channel means a dash.
    const auto isDash = [&](int x, int y) { return qRed(screen.pixel(x, y)) < 128; };
    // The dashes run from 10 to 22 and from 34 on, and the corner comes at 40. The other six
    // pixels of that dash go down to y 16, then there is a gap to 28 and a dash to 40.
    EXPECT_TRUE(isDash(15, 10));
    EXPECT_FALSE(isDash(28, 10));
    EXPECT_TRUE(isDash(37, 10));
    EXPECT_TRUE(isDash(40, 13));
    EXPECT_FALSE(isDash(40, 22));
    EXPECT_TRUE(isDash(40, 34));
}

} // namespace

TEST(AirTextUtil, ReadsTheDigitsThatFollowAHash) {
    // Three digits are not widened to six, and reading stops at the first character that is no
    // digit. Of nine digits the last eight are kept. Without a hash, or without a digit right
    // after it, the colour is 0.
    const QMap<QString, QRgb> colors{
        {"#FFB200", 0xFFB200}, {"#fff", 0xFFF}, {"#12;34", 0x12}, {"#1FF000080", 0xFF000080},
        {"FFB200", 0},         {"#red", 0},     {"", 0}};
    for (const auto &[text, color] : colors.asKeyValueRange())
        EXPECT_EQ(AirTextUtil::getColorFromString(text), color) << qPrintable(text);
}
