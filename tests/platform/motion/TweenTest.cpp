/*
 * Runs tweens and delayed calls on a clock that the tests move by hand, then reads the target's
 * properties and the notes left by callbacks. The fixture takes the clock over before each test,
 * and supplies a sprite to move, an object that notes calls, and one completion callback. Tween
 * lengths and delays are in seconds, but the clock is advanced in milliseconds, so a tween of
 * length 1 is halfway after 500.
 */
#include <gtest/gtest.h>

#include "platform/display/Sprite.h"
#include "platform/motion/Tween.h"
#include "support/Errors.h"

using namespace platform;

namespace {

class Screen : public IDisposable {
public:
    void done() { heard << "done"; }
    void step() { ++steps; }
    // Calls through an empty reference on purpose, which raises the error that a throwing callback
    // needs.
    void fail() { Ref<Screen>()->done(); }
    double level() const { return m_level; }
    void setLevel(double level) { m_level = level; }

    QStringList heard;
    int steps = 0;

private:
    double m_level = 0;
};

class Motion : public testing::Test {
protected:
    void SetUp() override { Clock::takeOver(); }
    bool isDone() const { return !screen->heard.isEmpty(); }

    Ref<Screen> screen = make<Screen>();
    Ref<Sprite> view = make<Sprite>();
    // One callback object shared by a whole test; delayed calls are replaced and cancelled by this
    // identity.
    Callback<> done = Handler{screen, &Screen::done};
};

} // namespace

TEST_F(Motion, moves_over_time_and_tells_each_step_and_the_end) {
    tween(view, 1).x(100).ease(ease::linear).onUpdate(Handler{screen, &Screen::step}).onComplete(done);
    Clock::advance(500);
    EXPECT_NEAR(view->x(), 50, 0.01);
    // Half a second is played as 30 steps, so advancing the clock runs the frames in between and
    // doesn't jump to the end.
    EXPECT_EQ(screen->steps, 30);
    EXPECT_FALSE(isDone());
    Clock::advance(500);
    EXPECT_EQ(view->x(), 100);
    EXPECT_TRUE(isDone());
    EXPECT_FALSE(Tween::isRunning(view));
}

TEST_F(Motion, ends_inside_the_statement_without_length_and_delay) {
    tween(view, 0).alpha(0.5).onComplete(done);
    EXPECT_EQ(view->alpha(), 0.5);
    EXPECT_TRUE(isDone());
    tween(view, 0).alpha(1).delay(0.1);
    EXPECT_EQ(view->alpha(), 0.5);
    Clock::advance(100);
    EXPECT_EQ(view->alpha(), 1);

    tween(view, 1).x(100).delay(1).onComplete(done);
    // Skips the delay as well as the length. The second entry in the list is this tween's; the
    // first came from the one without length.
    Tween::complete(view);
    EXPECT_EQ(view->x(), 100);
    EXPECT_EQ(screen->heard.size(), 2);
}

TEST_F(Motion, never_completes_when_killed_or_replaced) {
    tween(view, 1).x(100).onComplete(done);
    Tween::killAll(view);
    auto move = tween(view, 1).y(100).onComplete(done).handle();
    Clock::advance(500);
    move.kill();
    // Would start at 500 ms, long after the next tween ended at 100 ms. The order of creation
    // decides, not the order of starting, so x stays at 10 and the callback is never called.
    tween(view, 1).x(50).delay(0.5).onComplete(done); // begins when the next is over, and yet loses
    tween(view, 0.1).x(10);
    Clock::advance(3000);
    EXPECT_EQ(view->x(), 10);
    EXPECT_LT(view->y(), 100);
    EXPECT_FALSE(isDone());
}

TEST_F(Motion, loses_only_the_property_that_a_later_tween_takes) {
    // Loses x to the next tween but keeps y, and with one property left it still completes.
    tween(view, 1).x(100).y(100).onComplete(done);
    tween(view, 1).x(-100);
    Clock::advance(1000);
    EXPECT_EQ(QPointF(view->x(), view->y()), QPointF(-100, 100));
    EXPECT_TRUE(isDone());
}

TEST_F(Motion, runs_from_given_values_and_back_and_forth_with_a_pause) {
    view->setX(100);
    // Here 0 is the start and the present 100 the goal. One second of delay and one of movement
    // make the 2000 ms below.
    tween(view, 1).x(0).from().ease(ease::linear).delay(1);
    EXPECT_EQ(view->x(), 0) << "at once, also with a delay";
    Clock::advance(2000);
    EXPECT_EQ(view->x(), 100);

    // Endless, back and forth, with a pause of one second. The pause falls only at the far end: 90
    // is reached at 1 s and held until 2 s, 0 is reached at 3 s, and the next run starts at once,
    // giving 45 at 3.5 s.
    tween(view, 1).rotation(90).ease(ease::linear).repeat(-1, true, 1);
    const double expected[] = {45, 90, 90, 90, 45, 0, 45, 90}; // every half second
    for (const double rotation : expected) {
        Clock::advance(500);
        EXPECT_NEAR(view->rotation(), rotation, 0.01);
    }
}

TEST_F(Motion, shows_at_once_and_hides_at_the_end) {
    view->setAlpha(0);
    view->setVisible(false);
    tween(view, 0.2).autoAlpha(1);
    EXPECT_TRUE(view->isVisible());
    Clock::advance(200);
    tween(view, 0.2).autoAlpha(0);
    Clock::advance(100);
    EXPECT_TRUE(view->isVisible());
    Clock::advance(100);
    EXPECT_FALSE(view->isVisible());
}

TEST_F(Motion, moves_tints_clip_windows_and_any_number) {
    view->setAlpha(0.5);
    view->setScrollRect(QRectF(0, 0, 100, 100));
    // Halfway, the window's top has gone from 0 to 25 and its height from 100 to 50. The tint must
    // leave the alpha of 0.5 as it was.
    tween(view, 1).tint(0xFF0000).scrollRect({0, 50, 100, 0}).ease(ease::linear);
    tween(screen, 1).property(&Screen::level, &Screen::setLevel, 8).ease(ease::linear);
    Clock::advance(500);
    EXPECT_EQ(view->scrollRect(), QRectF(0, 25, 100, 50));
    EXPECT_NEAR(screen->level(), 4, 0.01);
    Clock::advance(500);
    EXPECT_EQ(qRed(view->colorTransform().apply(0xFF123456)), 255);
    EXPECT_EQ(view->alpha(), 0.5);
}

TEST_F(Motion, keeps_its_target_to_the_end_but_not_for_ever) {
    Weak<Sprite> finite(view);
    tween(view, 1).x(100).onComplete(done);
    // Drops the fixture's reference to the first sprite, so until the end only the tween keeps it
    // alive.
    view = make<Sprite>();
    Clock::advance(500);
    EXPECT_TRUE(finite.lock());
    Clock::advance(500);
    EXPECT_TRUE(isDone());
    EXPECT_FALSE(finite.lock());

    Weak<Sprite> endless(view);
    // A tween without end would hold its target for ever, so it doesn't own it; the sprite goes
    // with the last outside reference. The advance afterwards steps the clock with the target
    // already gone.
    tween(view, 1).x(100).repeat(-1);
    view = nullptr;
    EXPECT_FALSE(endless.lock());
    Clock::advance(100);
}

TEST_F(Motion, falls_silent_with_a_disposed_target) {
    const auto other = make<Screen>();
    tween(other, 0.5).property(&Screen::level, &Screen::setLevel, 1).onComplete(done);
    delayedCall(0.1, Handler{other, &Screen::done});
    // The completion callback belongs to the fixture's object, which is still alive, yet it stays
    // silent because the tween's target is disposed.
    other->dispose();
    Clock::advance(1000);
    EXPECT_EQ(other->level(), 0);
    EXPECT_TRUE(other->heard.isEmpty());
    EXPECT_FALSE(isDone());
}

TEST_F(Motion, goes_on_after_an_error_in_a_callback) {
    support::ExpectedErrors errors;
    tween(view, 0.1).x(10).onUpdate(Handler{screen, &Screen::fail}).onComplete(done);
    Clock::advance(100);
    EXPECT_EQ(view->x(), 10);
    EXPECT_TRUE(isDone());
    EXPECT_FALSE(errors.messages().isEmpty());
}

TEST_F(Motion, calls_later_once_for_each_callback_in_the_order_of_asking) {
    QStringList order;
    // Each call builds a new callback, so "first" and "second" don't replace each other as the two
    // calls with the same one do.
    const auto note = [&](const char *name) { return Handler{screen, [&, name] { order << name; }}; };
    delayedCall(0.1, note("first"));
    delayedCall(0.05, done);
    delayedCall(0.1, note("second"));
    delayedCall(0.2, done); // replaces the pending one
    Clock::advance(100);
    EXPECT_EQ(order, QStringList({"first", "second"}));
    EXPECT_FALSE(isDone());
    Clock::advance(100);
    EXPECT_EQ(screen->heard.size(), 1);
    delayedCall(0.1, done);
    cancelDelayedCall(done);
    Clock::advance(100);
    EXPECT_EQ(screen->heard.size(), 1);
}
