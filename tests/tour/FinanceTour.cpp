/*
 * Follows a monthly payment from the finance page to the footer, an option's question, the
 * timeline and the recap, then shows the step when its page cannot be reached. An offer is kept
 * first, and its payment and deposit are the reference for what comes after: declining an option
 * must change nothing, agreeing must change the payment but not the deposit, and removing the
 * financing must bring back another duration. The app and the page inside it move separately, so
 * the test waits for the page or offer before reading either.
 */
#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "support/WebPages.h"
#include "tour/Tour.h"
#include "visit/FinanceVisit.h"

TEST(Tour, what_the_car_costs_a_month) {
    VisitOptions options = tourOptions();
    if (options.device == "desktop") GTEST_SKIP() << "Desktops have no financing";
    const auto visit = make<FinanceVisit>(options);
    // Looks for the footer anew on each try and searches only once there is one, so a step that is
    // still changing counts as not yet.
    const auto inFooter = [&](const QString &words) {
        return visit->waitFor([&] { return visit->footer() && visit->findText(words, visit->footer()); });
    };
    // Counts at the moment of the call, so calling it again shows whether the cart has grown.
    const auto inCart = [&] { return visit->core().currentCart->getCriteria().size(); };
    visit->start();
    ASSERT_TRUE(visit->openModel("MIREN"));
    ASSERT_TRUE(visit->reads(text("nexil.b2c.footer.financement.sufixPrice")));
    visit->rest(1000);
    visit->see("finance-level");

    // Keep an offer.
    visit->openWindow();
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::B2C_FINANCE));
    ASSERT_TRUE(visit->pageComes());
    visit->see("finance");
    visit->ask("$('pdf').click()");
    ASSERT_TRUE(visit->reads(text("nexil.b2c.financement.pdf.send")));
    visit->see("finance-pdf");
    // Closing the document is not enough: the page must be back before the taps on it that follow.
    ASSERT_TRUE(visit->press(text("nexil.b2c.financement.pdf.close")) && visit->pageComes());
    ASSERT_TRUE(visit->tapOnPage("lease"));
    ASSERT_TRUE(visit->tapOnPage("Deposit", 0.02));
    // This position on the control must give the 36 months expected below.
    ASSERT_TRUE(visit->tapOnPage("Duration", 0.33));
    ASSERT_TRUE(visit->keepOffer());
    visit->see("finance-kept");
    EXPECT_EQ(visit->offer().duration, "36");
    const QString kept = visit->payment(), deposit = visit->offer().deposit;
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::B2C_OPTIONS));
    // Leaving the finance step must also leave no page running behind the other steps.
    EXPECT_FALSE(visit->livePage());
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
    visit->rest(1000);
    EXPECT_TRUE(inFooter(kept));
    visit->see("finance-footer");
    visit->send<PopinFinanceLegalsEvent>(PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN);
    visit->rest(600);
    visit->see("finance-conditions");
    ASSERT_TRUE(visit->press(text("nexil.b2c.popinWebview.close")));

    // An option is put to the visitor, with both payments. He declines, then agrees.
    const int before = inCart();
    QString announced;
    // The checks at the top of the second round are what prove that declining changed nothing:
    // same cart size, same payment in the footer. On the first round they hold from the start.
    // Agreeing comes last, so its effects are checked after the loop.
    for (const QString &answer : {AirPopInControlsVO::CANCEL, AirPopInControlsVO::CONFIRM}) {
        EXPECT_EQ(inCart(), before);
        EXPECT_TRUE(inFooter(kept));
        visit->tap(visit->find<AirGridVisualItem>());
        ASSERT_TRUE(visit->questionComes());
        // Joins the texts of a block and evens out the spaces, so a payment can be found even when
        // it does not stand alone.
        const auto said = [&](const auto &block) { return visit->texts(block).join(' ').simplified(); };
        // The current offer can be there before the next one, so the text is awaited before it is
        // kept.
        ASSERT_TRUE(visit->waitFor([&] { return !said(visit->question()->nextFinanceOffer).isEmpty(); }));
        EXPECT_TRUE(said(visit->question()->currentFinanceOffer).contains(kept));
        // Overwritten in each round, so after the loop it holds what was announced in the question
        // that was agreed to.
        announced = said(visit->question()->nextFinanceOffer);
        visit->see("finance-question");
        visit->answer(answer);
    }
    ASSERT_TRUE(visit->offerComes());
    const QString changed = visit->payment();
    EXPECT_GT(inCart(), before);
    EXPECT_NE(changed, kept);
    EXPECT_TRUE(announced.contains(changed));
    EXPECT_TRUE(inFooter(changed));
    EXPECT_EQ(visit->offer().deposit, deposit);

    // Remove the financing, beside the page.
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::B2C_FINANCE));
    ASSERT_TRUE(visit->pageComes());
    ASSERT_TRUE(visit->openTimeline());
    visit->see("finance-timeline");
    visit->crossOut("finance");
    ASSERT_TRUE(visit->waitFor([&] { return !visit->isFinanced(); }));
    ASSERT_TRUE(visit->offerComes());
    // 48 instead of the 36 kept earlier shows that the visitor's own offer is gone. The page is
    // asked as well, since it holds its own value.
    EXPECT_EQ(visit->offer().duration, "48");
    ASSERT_TRUE(visit->waitFor([&] { return visit->get<FinanceModel>()->isVisible; }));
    EXPECT_EQ(visit->ask("$('Duration').value"), "48");

    visit->screen.tap({100, 80}); // beside the timeline, which closes
    visit->rest(1500);
    ASSERT_TRUE(visit->pageComes());
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::RECAP));
    visit->rest(2000);
    EXPECT_TRUE(inFooter(visit->payment()));
    visit->see("finance-recap");
}

TEST(Tour, a_finance_company_that_is_away) {
    VisitOptions options = tourOptions();
    if (options.device == "desktop") GTEST_SKIP() << "Desktops have no financing";
    options.module = "options";
    options.model = "MIREN";
    const auto visit = make<FinanceVisit>(options);
    // Set before the start, so the fault is in place by the time the finance step asks for its
    // page.
    visit->server.faults().set("/m/", demo::FaultKind::Refused, 100);
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS) && visit->goTo(AirModuleOrigin::B2C_FINANCE));
    ASSERT_TRUE(visit->reads(text("nexil.b2c.financement.retry")));
    visit->rest(600);
    visit->see("finance-unavailable");
    // Bounds are taken on the stage, so the centre can be compared with the middle of the screen:
    // at a width of 1280 it must lie between 632 and 648.
    const QRectF retry = visit->findText(text("nexil.b2c.financement.retry"))->getBounds(visit->screen.stage);
    EXPECT_NEAR(retry.center().x(), options.size.width() / 2.0, 8);
}
