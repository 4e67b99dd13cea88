/*
 * Drives the step header of the configurator through a framed visit and checks that the step on
 * the screen, the step the header marks and its readiness for input agree. Taps, bus events and
 * stretches of time go in; positions, marks and enabled states are read back. Each test builds its
 * own visit. Order and timing carry the meaning: many checks depend on whether a tap or event
 * falls before, during or after a change of step.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "visit/FramedVisit.h"

using Step = AirModuleOrigin;

TEST(Header, ItsStepsFillTheRowAndOneTapGoesThere) {
    for (const auto &[model, hasElvo] : {std::pair{"ARDISE", false}, {"MIRENELVO", true}}) {
        const auto visit = FramedVisit::atOptions(model);
        EXPECT_EQ(visit->markedStep(), Step(Step::B2C_OPTIONS));
        EXPECT_EQ(visit->entry(Step::B2C_ELVO)->isVisible(), hasElvo);
        // The expected right edge starts at the garage button and moves left item by item. With
        // the button at 900, an item 120 wide must stand at 780, and the next one must end at 780;
        // a gap or an overlap fails under the name of the step.
        double end = visit->header()->garageButton()->x();
        for (const auto &item : visit->findAll<B2CHeaderSecondStepItem>()) { // from the right
            // A hidden entry takes no width, so for ARDISE the neighbours of the B2C_ELVO entry
            // must touch each other.
            if (!item->isVisible()) continue;
            EXPECT_EQ(item->x() + item->itemWidth(), end) << item->entry().id.name().toStdString();
            end = item->x();
        }

        // Worked out before the first tap, so that the second can follow it with nothing in
        // between.
        const QPointF next = visit->entry(Step::VISUALIZATION)->localToGlobal({60, 20});
        visit->tap(visit->entry(Step::EQUIPMENTS_MOTORS)); // the second tap replaces it
        visit->screen.quickTap(next);
        // The mark follows the latest wish at once, while the step itself is still to come.
        EXPECT_EQ(visit->markedStep(), Step(Step::VISUALIZATION));
        visit->rest(150);
        EXPECT_FALSE(visit->header()->isEnabled());
        ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
        EXPECT_TRUE(visit->header()->isEnabled());
    }
}

TEST(Header, MarksTheStepOnTheScreenAfterAChangeThatCameToNothing) {
    const auto visit = FramedVisit::atOptions();
    const auto staysAt = [&](Step step) {
        EXPECT_TRUE(visit->shows(step));
        EXPECT_EQ(visit->markedStep(), step);
        EXPECT_TRUE(visit->header()->isEnabled());
    };
    visit->send<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, Step::VISUALIZATION);
    visit->send<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, Step::RECAP); // dropped: one is awaited
    staysAt(Step::VISUALIZATION);

    MortiseFactory::getInstance().deleteClass<IRecapModule>(); // held back first, then found missing
    visit->tap(visit->entry(Step::RECAP));
    // The change must be seen to start before its end is awaited: the second wait alone would
    // succeed at once, as nothing is changing before the tap takes effect.
    ASSERT_TRUE(visit->waitFor([&] { return visit->get<IAirBrowseModel>()->isChangingModule(); }));
    ASSERT_TRUE(visit->waitFor([&] { return !visit->get<IAirBrowseModel>()->isChangingModule(); }));
    staysAt(Step::VISUALIZATION);
    EXPECT_EQ(visit->footer()->y(), 0);

    visit->send<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, Step::INNOVATION); // no such module
    staysAt(Step::VISUALIZATION);
}

TEST(Header, AnswersAgainWhenAViewOfTheStepUndoesAHeldMove) {
    using View = AirModuleViewOrigin;
    const auto visit = FramedVisit::atOptions("MIRENELVO");
    // Each row holds the step to stand on, the step tapped next and a view of the first step that
    // calls the move back. In the first round RECAP is tapped from VISUALIZATION, then
    // VISUALIZATION_COLOR is asked for, and the visit must still be at VISUALIZATION.
    for (const auto &[step, wish, view] :
         {std::tuple{Step::VISUALIZATION, Step::RECAP, View::VISUALIZATION_COLOR},
          {Step::RECAP, Step::B2C_OPTIONS, View::RECAP_BASKET}}) {
        ASSERT_TRUE(visit->goTo(step));
        // Only the RECAP round waits for the text; for the other the left side is already true and
        // nothing is read.
        ASSERT_TRUE(step != Step::RECAP || visit->reads("Ma voiture"));
        visit->tap(visit->entry(wish));
        visit->rest(150);
        visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToView(view));
        // Long enough for the tapped move to show itself if it were still pending.
        visit->rest(1500);
        EXPECT_EQ(visit->step(), Step(step));
        EXPECT_EQ(visit->markedStep(), Step(step));
        EXPECT_TRUE(visit->header()->isEnabled());
        EXPECT_LT(visit->footer()->y(), 30) << "it slid out";
        EXPECT_TRUE(visit->findText("mobilité électrique")) << "the banner";
    }
}

TEST(Header, TakesNoTapForLater) {
    const auto visit = FramedVisit::atOptions();
    const auto tapQuickly = [&](Step step) {
        visit->screen.quickTap(visit->entry(step)->localToGlobal({60, 20}));
    };
    ASSERT_TRUE(visit->openTimeline());
    visit->tap(visit->entry(Step::VISUALIZATION)); // beside the list, which it closes
    // Time for a remembered tap to act; the step must be the same afterwards.
    visit->rest(1000);
    EXPECT_EQ(visit->step(), Step(Step::B2C_OPTIONS));

    visit->tap(visit->entry(Step::VISUALIZATION));
    visit->rest(600); // it slides in
    tapQuickly(Step::EQUIPMENTS_MOTORS);
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    visit->rest(1000);
    EXPECT_EQ(visit->step(), Step(Step::VISUALIZATION));
    // The same tap works once the screen is at rest, which shows that the earlier one failed for
    // its moment and not for its place.
    tapQuickly(Step::EQUIPMENTS_MOTORS);
    EXPECT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS));
}

TEST(Header, KeepsTheStepsInViewWhenTheRangeIsAskedForTooEarly) {
    const auto visit = FramedVisit::atOptions();
    visit->tap(visit->find<B2CHeaderSecondStepView>()->homeButton());
    visit->rest(400);
    for (const Step step : {Step::EQUIPMENTS_MOTORS, Step::CAR_FAMILIES_CHOOSER}) // the second is dropped
        visit->send<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, step);
    ASSERT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS));
    EXPECT_EQ(visit->markedStep(), Step(Step::EQUIPMENTS_MOTORS));
    // The global y of 0 proves that the row of steps is back at the top, although the home button
    // had swapped it for the first row.
    EXPECT_EQ(visit->entry(Step::EQUIPMENTS_MOTORS)->localToGlobal({}).y(), 0);
}

TEST(Header, HomeButtonAndBackButtonSwapTheRows) {
    const auto visit = FramedVisit::atOptions();
    const auto tapAndRest = [&](const Ref<IDisplayObject> &button) {
        visit->tap(button);
        visit->rest(400);
    };
    const auto home = visit->find<B2CHeaderSecondStepView>()->homeButton();
    const auto back = visit->find<B2CHeaderBackButton>();
    tapAndRest(home);
    EXPECT_TRUE(visit->header()->firstStepViewEnabled());
    tapAndRest(back);
    EXPECT_FALSE(visit->header()->firstStepViewEnabled());
    // Swapping the rows is a matter of the header alone and leaves the step as it was.
    EXPECT_EQ(visit->step(), Step(Step::B2C_OPTIONS));

    visit->tap(visit->header()->garageButton());
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    EXPECT_FALSE(visit->tab()) << "the timeline belongs to the steps";
    // The plan is in the model before the event announces it, so a listener that reads the model
    // on that event finds it there.
    visit->get<AirServicesModulesDataCacheModel>()->productPlan = make<DCriterion>();
    visit->send<ProductPlanDatasEvent>(ProductPlanDatasEvent::PARSE_DATAS_COMPLETE);
    EXPECT_TRUE(visit->findText("Corvane Ardise", visit->header()));
    visit->see("header-first-row");
    // From the garage the same button leads to another step, whereas above it only swapped the
    // rows.
    visit->tap(back);
    EXPECT_TRUE(visit->shows(Step::B2C_OPTIONS));

    tapAndRest(home);
    EXPECT_TRUE(visit->header()->firstStepViewEnabled());
}

TEST(Header, LeadsBackToTheCarWhenAnotherModelIsRefused) {
    const auto visit = FramedVisit::atOptions();
    // A reference, not a copy: the later check of the option sees what the model holds after the
    // refusal.
    const auto &kept = *visit->get<AirServicesModulesDataCacheModel>();
    ASSERT_TRUE(visit->waitFor([&] { return bool(kept.option); }));
    ASSERT_TRUE(visit->goTo(Step::CAR_FAMILIES_CHOOSER));
    ASSERT_TRUE(visit->waitFor([&] { return visit->isAtRest(); })); // it has its prices
    visit->rest(1000);
    const auto garage = visit->find<AirConfiguratorText>(visit->header()->garageButton());
    const QString inItsColour = garage->label();
    // Set only after the first car and the range have loaded, so that the failure strikes the
    // choice of the other model.
    visit->server.faults().set("initConfiguration", demo::FaultKind::Exception);
    ASSERT_TRUE(visit->tapModel("MIREN"));
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    EXPECT_TRUE(visit->header()->isEnabled());
    EXPECT_TRUE(kept.option);
    EXPECT_EQ(garage->label(), inItsColour);
    visit->rest(1000);
    visit->press(visit->popIns.back()->controls.front()->label);
    visit->rest(1000);
    visit->tap(visit->find<B2CHeaderBackButton>());
    EXPECT_TRUE(visit->shows(Step::B2C_OPTIONS));
}
