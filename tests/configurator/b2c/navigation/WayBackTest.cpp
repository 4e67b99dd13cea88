/*
 * Presses the Back key of a tablet and checks that each press undoes one thing, the topmost first:
 * the timeline, a pop-in, an open list, a view inside a step, and then the step itself. The
 * fixture moves to the car and back to the options first, so that there is a history to return
 * through. The first test runs as one long visit, where each part relies on the state the part
 * before it has left.
 */
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/footer/HorizontalBarWrapper.h"
#include "visit/FramedVisit.h"

namespace {

using Step = AirModuleOrigin;

// An Android tablet, whose visitor has gone from the options to the car and back.
struct WayBack : testing::Test {
    void SetUp() override { ASSERT_TRUE(visit->goTo(Step::VISUALIZATION) && visit->goTo(Step::B2C_OPTIONS)); }
    // Returns the step as it is right after the key, without waiting. Where something has to slide
    // or load first, the tests rest or use shows() before they look.
    Step press() {
        visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Back, {}, {});
        return visit->step();
    }
    const Ref<FramedVisit> visit = FramedVisit::atOptions(u"MIREN"_s, u"android-tablet"_s);
};

} // namespace

TEST_F(WayBack, ClosesWhatLiesOnTop) {
    ASSERT_TRUE(visit->openTimeline());
    press();
    visit->rest(1500);
    EXPECT_FALSE(visit->timeline());
    visit->tap(visit->tab());
    // Back is pressed while the timeline is still on its way in, and it must end up closed just as
    // when it was fully open.
    visit->rest(100); // it slides in
    press();
    visit->rest(1500);
    EXPECT_FALSE(visit->timeline());

    int answers = 0;
    const auto button = make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM, u"Yes"_s, 0,
                                                 Handler{visit, [&] { ++answers; }});
    for (const int buttons : {2, 1}) { // with two, somebody must choose
        visit->send<AirPopInEvent>(AirPopInEvent::SHOW,
                                   AirPopInHelper::createPopInVo(u"Sure?"_s, {}, {size_t(buttons), button}));
        visit->rest(600);
        press();
        visit->rest(600);
        // With two buttons the pop-in stays, 2 - 1 = 1; with one it goes, 1 - 1 = 0, and Back
        // counts as pressing that button. Over both rounds the handler has thus run once.
        EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), buttons - 1);
        // Removes the pop-in that the round with two buttons leaves open, so that the next round
        // counts its own.
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    }
    EXPECT_EQ(answers, 1);

    const auto bar = visit->find<B2CHorizontalBarWrapper>(visit->footer());
    visit->tap(visit->findText(u"Share"_s, bar));
    visit->rest(600);
    ASSERT_TRUE(bar->listIsOpen());
    press();
    EXPECT_FALSE(bar->listIsOpen());
    // The press was used up by the list, so the visitor is still in the options. The next press is
    // the one that leaves them.
    EXPECT_EQ(visit->step(), Step(Step::B2C_OPTIONS));

    press();
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    // A view opened inside a step is a history entry of its own: the first press leaves the view
    // and the next one leaves the step.
    visit->context->moduleBus().dispatchEvent(
        AirBrowseShortcut::browseToView(AirModuleViewOrigin::VISUALIZATION_COLOR));
    visit->rest(1500);
    press();
    visit->rest(1500);
    EXPECT_FALSE(visit->get<IAirBrowseModel>()->currentViewOrigin());
    press();
    EXPECT_TRUE(visit->shows(Step::B2C_OPTIONS)) << "a list that was closed stays closed";
}

TEST_F(WayBack, PressedTwiceDuringAChoiceGoesOneStepBack) {
    visit->hold("selectData");
    const auto alarm = make<DCriterion>();
    alarm->code = u"ALARM"_s;
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, alarm);
    ASSERT_TRUE(visit->isHeld());
    // Both presses come while the answer to the choice is held. After the release the visitor is
    // one step back, and a further press returns him to the options, which shows that the second
    // press left nothing behind.
    press();
    press();
    ASSERT_TRUE(visit->release());
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    press();
    EXPECT_TRUE(visit->shows(Step::B2C_OPTIONS)) << "where he came from";
}
