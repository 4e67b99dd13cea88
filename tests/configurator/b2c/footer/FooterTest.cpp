/*
 * Drives the running application from step to step and checks what the footer shows and does:
 * prices, the slide around the recap, links, lists of leads and reported statistics. Tests send
 * events or tap found text, then compare the footer with the core model. An event may be sent
 * before the step it asks for is shown, so tests wait with shows() or rest() before they look. The
 * last test walks the steps many times and compares heap sizes.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/display/PictureCache.h"
#include "support/Memory.h"
#include "visit/FramedVisit.h"
#include "visit/Statistics.h"

namespace {

using Step = AirModuleOrigin;

struct FooterTest : testing::Test {
    void open(const QString &model = u"ARDISE"_s, const QString &device = u"desktop"_s) {
        visit = FramedVisit::atOptions(model, device);
    }
    // Comes from the core model, not from the screen, so that it can be held against what the
    // footer reads.
    double price() { return PriceHelper::getPriceValue(visit->core().currentVCD->VCDPrice->price); }
    bool reads(const QString &words) { return bool(visit->findText(words, visit->footer())); }
    bool readsPrice(double amount) { return reads(PriceHelper::getFormatedPrice(amount)); }
    // Sends the request and does not wait for the step, which lets a test look at the footer in
    // the middle of its slide.
    void ask(Step step) { visit->send<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, step); }

    Ref<FramedVisit> visit;
};

TEST_F(FooterTest, ThePriceFollowsEachChoiceFromStepToStepAndCarToCar) {
    open();
    // Taken before the alarm is chosen, since price() follows the model: from 20000 the footer
    // must then read 20290, and 21790 without the promotion.
    const double before = price();
    ASSERT_TRUE(visit->choose("ALARM"));
    EXPECT_TRUE(readsPrice(before + 290));
    EXPECT_TRUE(readsPrice(before + 290 + 1500)) << "without the promotion";
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().heightFooter, visit->footer()->height());

    ASSERT_TRUE(visit->tapStep(Step::VISUALIZATION));
    EXPECT_TRUE(readsPrice(before + 290));
    visit->rest(1500);
    visit->see("footer-360");
    visit->send<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::SWAP_VISU);
    visit->rest(3000);
    visit->see("footer-interior");

    // The event names no model, so the key has to be in place before it is sent.
    ConfiguratorVarsSingleton::getInstance().modelKey = "TAVELA";
    visit->send<AirApplicationEvent>(AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
    ASSERT_TRUE(visit->reachLevels());
    EXPECT_FALSE(reads("Ardise"));
    ASSERT_TRUE(visit->goTo(Step::B2C_OPTIONS));
    EXPECT_TRUE(reads("Tavela"));
    EXPECT_TRUE(readsPrice(price()));
    EXPECT_FALSE(readsPrice(before + 290));
}

TEST_F(FooterTest, ItSlidesOutBeforeTheRecapIsEnteredAndLeft) {
    open("MIRENELVO");
    // Each pass leaves from the step the pass before came back to: the second goes from
    // VISUALIZATION by way of RECAP to EQUIPMENTS_MOTORS.
    for (const Step step :
         {Step::VISUALIZATION, Step::EQUIPMENTS_MOTORS, Step::B2C_ELVO, Step::B2C_OPTIONS}) {
        SCOPED_TRACE(step.name().toStdString());
        const Step before = visit->step();
        ask(Step::RECAP);
        visit->rest(100);
        visit->send<AirBrowseEvent>(AirBrowseEvent::MODULE_READY); // a late report must not stop the slide
        // On the way to the recap the footer moves down from 0 while the old step stays current;
        // on the way back it moves up, below 0, and the recap stays current.
        EXPECT_GT(visit->footer()->y(), 0);
        EXPECT_EQ(visit->step(), before);
        ASSERT_TRUE(visit->shows(Step::RECAP));
        EXPECT_EQ(visit->footer()->footerPrice()->localToGlobal({}).y(), 26 + 56) << "below the banner";
        EXPECT_TRUE(visit->findText("mobilité électrique"));
        ASSERT_TRUE(visit->reads("Ma voiture"));
        visit->tap(visit->findText("Partager"));
        visit->rest(600);
        visit->see("footer-on-top");

        ask(step);
        visit->rest(500);
        EXPECT_LT(visit->footer()->y(), 0);
        EXPECT_EQ(visit->step(), Step(Step::RECAP));
        ASSERT_TRUE(visit->shows(step));
        EXPECT_EQ(visit->footer()->y(), 0);
        // The list was opened by the tap on "Partager" in the recap and must not still be open in
        // the next step.
        EXPECT_FALSE(visit->footer()->leadBar()->listIsOpen());
    }
    visit->rest(1000);
    visit->see("banner");
}

TEST_F(FooterTest, TheRecapWaitsForAChoiceMadeBeforeOrDuringTheSlide) {
    for (const bool isDuringSlide : {false, true}) {
        // Lets go of the last visit first; otherwise open() would build the new one while the old
        // one still lives.
        visit = nullptr;
        open();
        // Set once the options are open, so that the slow answer meets the choice and not the way
        // there.
        visit->server.faults().set("selectData", demo::FaultKind::Slow);
        if (isDuringSlide) ask(Step::RECAP);
        const auto alarm = make<DCriterion>();
        alarm->code = "ALARM";
        visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, alarm);
        if (!isDuringSlide) ask(Step::RECAP);
        ASSERT_TRUE(visit->shows(Step::RECAP) && visit->reads("Ma voiture"));
        EXPECT_TRUE(visit->core().getCriteriaById("ALARM")) << isDuringSlide;
        EXPECT_TRUE(visit->findText("Alarme", visit->find<RecapSummaryView>())) << isDuringSlide;
    }
}

TEST_F(FooterTest, ItsLinksOpenTheLegalTextAndThePromotion) {
    open();
    visit->tap(visit->findText("Mentions légales"));
    visit->rest(800);
    EXPECT_TRUE(visit->findText("Prix maximum conseillé"));
    visit->see("footer-legal");
    // Closes the legal text, so that the next tap and search meet the promotion alone.
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);

    visit->tap(visit->footer()->footerPrice()->promoPriceBlock());
    visit->rest(800);
    EXPECT_TRUE(
        visit->findText("Ardise " + visit->core().currentVCD->versionName, visit->find<AirPopInCoreView>()));
    visit->see("footer-promotion");
}

TEST_F(FooterTest, TheMonthlyPaymentComesAndGoesWithTheOffer) {
    // Built by hand instead of with open(), so that the listener below is in place before the
    // options are ready and can switch the default offer on in time.
    visit = make<FramedVisit>(VisitOptions{.module = "options", .model = "ARDISE"});
    visit->start();
    visit->context->moduleBus().addEventListener(
        AirBrowseEvent::WAIT_MODULE_READY,
        Handler{visit, [] { ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated = true; }});
    ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
    Ref<FinanceOffer> explained;
    visit->context->moduleBus().addEventListener(
        PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN,
        Handler{visit, [&](PopinFinanceLegalsEvent &event) { explained = event.offer; }});

    // The model and the local name share one offer, so the fields filled in below are the model's
    // too. They are set before the event that makes the footer read them.
    const auto offer = visit->get<FinanceModel>()->defaultOffer = make<FinanceOffer>();
    offer->monthlyPayment = "347";
    offer->currency = "€";
    visit->send<FinanceEvent>(FinanceEvent::DEFAULT_OFFER_CHANGE_EVENT);
    ASSERT_TRUE(reads("347"));
    visit->tap(visit->findText("347"));
    EXPECT_EQ(explained, offer);

    visit->send<FooterPriceModuleEvent>(FooterPriceModuleEvent::RESET_FOOTER_FINANCE_PRICE);
    // A change of the car after the reset must not bring the amount back.
    visit->send<VCDChangeEvent>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
    EXPECT_FALSE(reads("347"));
}

TEST_F(FooterTest, OneListOfLeadsIsOpenAtATime) {
    open();
    // The same item twice opens and closes its list. The last pair goes from "Brochure" straight
    // to "Partager": the list changes and stays open.
    for (const auto &[item, isOpen] :
         {std::pair{"Partager", true}, {"Partager", false}, {"Brochure", true}, {"Partager", true}}) {
        visit->tap(visit->findText(item, visit->footer()->leadBar()->buttonBar()));
        visit->rest(600);
        EXPECT_EQ(visit->footer()->leadBar()->listIsOpen(), isOpen) << item;
    }
    visit->see("footer-share");
}

TEST_F(FooterTest, LeadsAreReportedWithWhereTheyWereChosen) {
    open();
    // Priority 100 puts this listener ahead of those with a lower one, and stopping the event
    // there keeps the lead from being carried out.
    visit->context->moduleBus().addEventListener( // the pages have their own tests
        LeadChosenEvent::CHOSEN, Handler{visit, [](Event &event) { event.stopImmediatePropagation(); }},
        false, 100);
    Statistics statistics;
    ASSERT_TRUE(visit->press("distributeur"));
    EXPECT_EQ(statistics.events(), QStringList({"Forms | footer/dealer_locator/Ardise",
                                                "Leads/Dealer locator/", "Leads/Search dealer/"}));

    ASSERT_TRUE(visit->tapStep(Step::RECAP) && visit->reads("Ma voiture"));
    // Throws away what the way to the recap has reported, so that the next comparison holds the
    // two presses alone.
    statistics.events();
    ASSERT_TRUE(visit->press("Partager") && visit->press("Facebook"));
    EXPECT_EQ(statistics.events(), QStringList({"Forms | recap/facebook/Ardise", "Forms | recap/share/Ardise",
                                                "Leads/Share/facebook"}));
}

// A listener, a tween or a view that stayed behind would show in the heap.
TEST_F(FooterTest, TwoHundredChangesOfStepLeaveNothingBehind) {
    open();
    // Returns the bytes in use after the given rounds of four steps, or 0 when a step was not
    // reached, as an ASSERT cannot stand in a lambda that returns a value.
    const auto walk = [&](int rounds) {
        for (int round = 0; round < rounds; ++round)
            for (const Step step :
                 {Step::RECAP, Step::VISUALIZATION, Step::EQUIPMENTS_MOTORS, Step::B2C_OPTIONS})
                if (!visit->tapStep(step)) return size_t(0);
        visit->rest(5000);
        PictureCache::clear(); // it fills up to its bound by design
        // The server's list of calls grows with the walk and belongs to the test, so it must not
        // count as a leak.
        visit->server.forgetCalls();
        return support::allocatedBytes();
    };
    ASSERT_TRUE(visit->tapStep(Step::VISUALIZATION)); // the car's pictures stay for as long as the car does
    const auto &car = AirConfiguratorCoreModel::of(visit->core());
    ASSERT_TRUE(visit->waitFor(
        [&] { return car.externalVisualizationImageLoaded && car.internalVisualizationImageLoaded; }));
    // The least of several readings: at any one of them a large picture may just be on its way.
    const auto floorOf = [&](int readings) {
        // Starts at the top so that the first reading replaces it. A failed walk gives 0, which no
        // later reading can undercut, so the failure reaches the ASSERT of the caller.
        size_t least = SIZE_MAX;
        while (readings-- > 0) least = std::min(least, walk(4));
        return least;
    };
    ASSERT_TRUE(walk(14)); // what is made once has been made
    const size_t before = floorOf(3);
    // These 38 rounds and the 3 times 4 of the next floorOf() make 50 rounds of four steps, the
    // two hundred changes. The 200,000 bytes allowed below come to about 1000 for each.
    ASSERT_TRUE(before && walk(38));
    const size_t after = floorOf(3);
    ASSERT_TRUE(after);
    std::cout << "heap before " << before / 1024 << " KB, after " << after / 1024 << " KB\n";
    EXPECT_LT(after, before + 200'000);
}

} // namespace
