/*
 * Puts a scroll full of buttons on the stage and moves it by finger, by wheel and from code. The
 * fixture records the rows tapped and how often scrolling began and ended; the tests compare these
 * with currentScrollY(), which grows as the content moves up. Time passes in counted frames, so
 * glides and delayed updates can be caught midway.
 */
#include "Widgets.h"

#include "configurator/air/component/buttons/AirButtonText.h"
#include "configurator/air/component/scroll/AirConfiguratorScroll.h"
#include "configurator/air/core/model/AirColorConst.h"

using namespace b2c;

namespace {

// Twenty rows of 50 pixels with gaps of 10, in a window of 300.
class ScrollTest : public Widgets {
protected:
    ScrollTest() {
        scroll->init(300);
        put(scroll, 40, 40);
        for (int row = 0; row < 20; ++row) {
            const auto button = make<AirButtonText>();
            button->init({}, u"Row %1"_s.arg(row + 1), AirColorConst::GREY_ULTRA_LIGHT,
                         Handler{screen.stage, [this, row] { tapped << row; }}, 30, 10, "globalPopinBtnTitle",
                         AirColorConst::GREY_ULTRA_DARK);
            button->setForceHeight(50);
            button->setWidth(400);
            // Rows start 60 apart, so the last one starts at 1140 and ends at 1190. Less the
            // window of 300, that leaves 890 to scroll.
            button->setY(row * 60);
            scroll->addChild(button);
        }
        scroll->update();
        scroll->viewBeginScrollSignal().add(Handler{screen.stage, [this] { ++begun; }});
        scroll->viewEndScrollSignal().add(Handler{screen.stage, [this] { ++ended; }});
    }

    // In 1190 pixels of content.
    static constexpr double END = 890;
    const Ref<AirConfiguratorScroll> scroll = make<AirConfiguratorScroll>();
    QList<int> tapped;
    int begun = 0, ended = 0;
};

TEST_F(ScrollTest, ItSleepsUntilItsContentGrowsAlsoWhileHidden) {
    scroll->setVisible(false);
    screen.frames(120);
    // Counted after 120 frames, when anything left from the start has settled; a sleeping scroll
    // must not wake the clock during the next 60.
    const qint64 wakeUps = Clock::wakeUps();
    screen.frames(60);
    EXPECT_EQ(Clock::wakeUps(), wakeUps);

    scroll->getChildAt(19)->setY(19 * 60 + 100);
    screen.frames();
    // Far past the end, so what remains is the limit itself: 890 plus the 100 by which the last
    // row moved down.
    scroll->setCurrentScrollY(5000);
    EXPECT_EQ(scroll->currentScrollY(), END + 100);
}

TEST_F(ScrollTest, AFingerDragsTheContentAndNeverTapsIt) {
    screen.tap({100, 60});
    EXPECT_EQ(tapped, QList{0});
    EXPECT_EQ(begun, 0);

    screen.press({100, 240});
    screen.move({100, 237}); // within the threshold
    EXPECT_EQ(scroll->currentScrollY(), 0);
    // The distance counts from the press at 240, not from where the threshold was passed, so the
    // content moves 40.
    screen.move({100, 200});
    EXPECT_EQ(scroll->currentScrollY(), 40); // at once
    EXPECT_TRUE(scroll->isScrolling());
    screen.frames(10); // the finger rests, so that nothing glides
    // Once the drag is on, the threshold no longer applies and a single pixel counts.
    screen.move({100, 199});
    screen.frames(10);
    screen.release({100, 199});
    screen.frames(2);
    EXPECT_EQ(scroll->currentScrollY(), 41);
    EXPECT_FALSE(scroll->isScrolling());
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(tapped, QList{0});

    screen.frames();
    screen.tap({100, 60}); // what lies there now: 41 + 20 pixels below the top
    // 61 pixels down the content lies the second row, which starts at 60.
    EXPECT_EQ(tapped, (QList{0, 1}));
}

TEST_F(ScrollTest, LetGoInMotionItGlidesSlowerAndSlowerAndATouchStopsIt) {
    screen.drag({100, 300}, {100, 200});
    const double released = scroll->currentScrollY();
    screen.frames();
    const double first = scroll->currentScrollY() - released;
    EXPECT_NEAR(first, 20, 1); // as fast as the finger was
    screen.frames(20);
    const double later = scroll->currentScrollY();
    screen.frames();
    EXPECT_GT(scroll->currentScrollY(), later);
    EXPECT_LT(scroll->currentScrollY() - later, first);
    screen.save("scroll");

    // A touch on gliding content just holds it: it taps no row, and the count of two begins below
    // shows that it starts no gesture of its own.
    screen.press({100, 200});
    const double caught = scroll->currentScrollY();
    screen.frames(5);
    screen.release({100, 200});
    EXPECT_EQ(scroll->currentScrollY(), caught);
    EXPECT_TRUE(tapped.isEmpty());

    screen.frames(5);
    screen.drag({100, 330}, {100, 50}, 4);
    screen.frames(300);
    EXPECT_EQ(scroll->currentScrollY(), END);
    EXPECT_FALSE(scroll->isScrolling());
    EXPECT_EQ(begun, 2);

    scroll->setCurrentScrollY(END - 200);
    screen.drag({100, 330}, {100, 230}, 4);
    while (scroll->isScrolling()) screen.frames();
    screen.frames();
    // This glide ended without a touch, so a tap one frame later belongs to the row again.
    screen.quickTap({100, 200});
    EXPECT_EQ(tapped.size(), 1) << "the hand itself has brought it there";
}

TEST_F(ScrollTest, AtAnEndTheContentStaysAndTurnsBackWithTheFinger) {
    scroll->setCurrentScrollY(END + 50);
    EXPECT_EQ(scroll->currentScrollY(), END);
    screen.press({100, 300});
    for (const double y : {250.0, 200.0, 150.0}) screen.move({100, y});
    EXPECT_EQ(scroll->currentScrollY(), END);
    // The finger went 150 pixels too far, but that is not owed: turning back 20 moves the content
    // 20 at once, to 870.
    screen.move({100, 170});
    EXPECT_EQ(scroll->currentScrollY(), END - 20);
    screen.release({100, 170});
    EXPECT_EQ(begun, 1); // one gesture
    EXPECT_TRUE(tapped.isEmpty());
}

TEST_F(ScrollTest, TheWheelMovesItAtOnceAndSoftly) {
    int outside = 0;
    screen.stage->addEventListener(MouseEvent::MOUSE_WHEEL, Handler{screen.stage, [&] { ++outside; }});
    screen.input->wheel({100, 100}, -3);
    screen.frames();
    const double first = scroll->currentScrollY();
    EXPECT_GT(first, 5);
    // Adds to where the first turn was heading, not to where the content is now: six notches at 32
    // make 192.
    screen.input->wheel({100, 100}, -3); // before the first has come to its end
    screen.frames(60);
    EXPECT_NEAR(scroll->currentScrollY(), 192, 0.01);
    screen.input->wheel({100, 100}, -100);
    screen.frames(60);
    EXPECT_EQ(scroll->currentScrollY(), END);
    // The scroll keeps a wheel event that moves it; at its end it lets the next one through to the
    // stage.
    EXPECT_EQ(outside, 0);
    screen.input->wheel({100, 100}, -3); // nothing left here
    EXPECT_EQ(outside, 1);
}

TEST_F(ScrollTest, ItFollowsItsContentsSizeAndTellsWhenThatShows) {
    int rendered = 0;
    scroll->renderSignal().add(Handler{screen.stage, [&] { ++rendered; }});
    scroll->update();
    // The signal waits for the next frame.
    EXPECT_EQ(rendered, 0);
    screen.frames();
    EXPECT_EQ(rendered, 1);
    scroll->setCurrentScrollY(END);
    while (scroll->numChildren() > 5) scroll->removeChildAt(5);
    screen.frames();
    // Five rows end at 290, less than the window of 300, so the position falls back to 0 and a
    // drag does not even begin.
    EXPECT_EQ(scroll->currentScrollY(), 0);
    EXPECT_EQ(scroll->height(), 290); // all of it
    screen.drag({100, 200}, {100, 100});
    screen.frames(10);
    EXPECT_EQ(scroll->currentScrollY(), 0);
    EXPECT_EQ(begun, 0);
}

TEST_F(ScrollTest, ItCanEndInTheMiddleOfADrag) {
    screen.press({100, 300});
    screen.move({100, 200});
    // The finger is still down here. The later move and release must find nothing of the gesture,
    // and disposing twice must do no harm.
    screen.stage->removeChild(scroll);
    scroll->dispose();
    scroll->dispose();
    screen.move({100, 150});
    screen.release({100, 150});
    screen.frames(10);
    EXPECT_FALSE(screen.stage->focus()); // other gestures are free
}

} // namespace

TEST_F(ScrollTest, AStepThatWouldPassAnEndMovesAFifth) {
    scroll->setCurrentScrollY(30);
    screen.press({100, 100});
    screen.move({100, 150});
    // From 30, a step of 50 would lead to -20, so a fifth of it, 10, is taken. The next step is
    // 150; its fifth, 30, would still pass the start, and the content stops at 0.
    EXPECT_DOUBLE_EQ(scroll->currentScrollY(), 20);
    screen.move({100, 300});
    EXPECT_EQ(scroll->currentScrollY(), 0);
}
