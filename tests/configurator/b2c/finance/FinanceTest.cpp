/*
 * Drives a simulated visit to the configurator and checks how financing behaves: the payment in
 * the footer, the question asked before a financed car changes, the finance step with its web
 * page, the plan and the garage. The fixture's start functions create the visit, and its helpers
 * then send events to it or look for texts in it; the FinancedPlan tests create a visit of their
 * own. Faults set on the visit's server make the financing company refuse, stall or answer late.
 * Results come asynchronously, so a test waits for a visible change before it checks what follows
 * from it.
 */
#include "configurator/air/component/form/IForm.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/application/CloseCommand.h"
#include "configurator/b2c/finance/B2CFinanceModule.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/b2c/simulator/KestraFinancialExtension.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "support/SystemOpener.h"
#include "support/WebPages.h"
#include "visit/FinanceVisit.h"
#include "visit/LevelStep.h"
#include "visit/PlanVisit.h"

namespace {

using demo::FaultKind;
using Step = AirModuleOrigin;

// The visit is created in start, so a test has to call start or startFinanced before any other
// helper; until then the reference is empty.
class Finance : public testing::Test {
protected:
    // A visit that begins in the finance step gets its window before it starts, while tests that
    // walk there later and need the page open the window themselves. A failed ASSERT in here
    // leaves this helper but not the test that called it.
    void start(const QString &module, Step step, const QString &device = "ios-tablet") {
        visit = make<FinanceVisit>(VisitOptions{.device = device, .module = module, .model = "ARDISE"});
        if (step == Step::B2C_FINANCE) visit->openWindow();
        visit->start();
        ASSERT_TRUE(visit->shows(step));
    }
    // The offer has to be there before it can be validated, hence the wait. From then on the car
    // counts as financed, and a change that alters its price brings up the question.
    void startFinanced() {
        start("options", Step::B2C_OPTIONS);
        ASSERT_TRUE(visit->offerComes());
        visit->send<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    }
    // Sends the event and returns without waiting, so the caller has to wait for the question or
    // for the option itself. The option is built from scratch with its code doubling as its name,
    // which is why a popup can be searched for the code.
    void pick(const QString &code) {
        const auto option = make<DOption>();
        option->code = option->name = code;
        option->type = DDataType::OPTION;
        visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, option);
    }
    // Looks at the configuration as it stands. An option whose question is still open is not in it
    // yet.
    bool has(const QString &code) { return bool(visit->core().getCriteriaById(code)); }
    Ref<TextField> text(const char *key) { return visit->findText(ConfiguratorBundleUtil::getString(key)); }
    // Polls until the text shows up, whereas text looks just once. A check that something is
    // absent therefore uses text, after a wait for something else.
    bool comes(const char *key) {
        return visit->waitFor([&] { return bool(text(key)); });
    }
    bool footerShowsPayment() { return bool(text("nexil.b2c.footer.financement.sufixPrice")); }
    // Until the simulator next reports an offer, or that there is none.
    bool simulatorAnswers() {
        // The listener is not removed and can outlive this call, so the flag is shared with it
        // rather than captured as a reference to a local.
        const auto heard = std::make_shared<bool>(false);
        visit->context->moduleBus().addEventListener(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT,
                                                     Handler{visit, [heard] { *heard = true; }});
        return visit->waitFor([&] { return *heard; });
    }

    Ref<FinanceVisit> visit;
};

TEST_F(Finance, EveryWayOutOfTheQuestionLetsTheNextPickGoOn) {
    startFinanced();
    int tunnelEnds = 0;
    visit->context->moduleBus().addEventListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                                 Handler{visit, [&] { ++tunnelEnds; }});
    // Three ways to leave without agreeing: the question's own button, closing the one popup, and
    // closing them all at once. Each has to end the conflict as well, or the next pick would be
    // stuck behind it.
    const std::function<void()> waysOut[] = {
        [&] { visit->answer(AirPopInControlsVO::CANCEL); },
        [&] { visit->send<AirPopInEvent>(AirPopInEvent::CLOSE); },
        [&] { visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); },
    };
    for (const auto &leave : waysOut) {
        // The second pick follows the first departure with no pause in between, so it also shows
        // that leaving has freed the way at once.
        for (const char *code : {"ALARM", "TOWBAR"}) {
            pick(code);
            // Waits for a question that names this code. The one about the former pick may still
            // be on the screen and would satisfy a plain wait for any question.
            ASSERT_TRUE(visit->waitFor(
                [&] { return visit->question() && visit->findText(code, visit->question()); }));
            visit->rest(900);
            leave();
        }
        visit->rest(900);
        EXPECT_FALSE(has("ALARM") || has("TOWBAR") || visit->question() || visit->find<AirGlobalLoader>());
        EXPECT_TRUE(footerShowsPayment());
    }
    // Three ways with two picks each make six ended tunnels, so none was left open and none ended
    // twice.
    EXPECT_EQ(tunnelEnds, 6);
    pick("ALARM");
    ASSERT_TRUE(visit->questionComes());
    AirConfiguratorCoreModel::of(visit->core()).garageEnabled = false;
    // A restart is a fourth way out, taken while the question is open. It has to end the tunnel
    // too; how often it reports that is left open, hence more than six instead of exactly seven.
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(visit->waitFor([&] { return !visit->question(); }));
    EXPECT_GT(tunnelEnds, 6);
}

TEST_F(Finance, AChoiceThatCostsNothingIsNotAskedAbout) {
    startFinanced();
    // The answer claims that the suggestion changed but carries the current price, so the equal
    // price is all that can keep the question away. The price is read when the answer is made, not
    // when the test sets this up.
    visit->server.alter<DSelectionResult>("selectData", [this](auto &answer) {
        answer.suggestionJustChanged = true;
        answer.vcd->VCDPrice->price = visit->core().currentVCD->VCDPrice->price;
    });
    EXPECT_TRUE(visit->choose("ALARM"));
}

TEST_F(Finance, WhatAChoiceBringsIsNamedBeforeTheFinancingChanges) {
    startFinanced();
    pick("FOURWHEEL"); // needs another level and another motor
    // The popups come in a fixed order: first the choice of equipment, then the list of what it
    // implies, and last the question about the financing.
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInEquipmentsTemplateView>()); }));
    visit->rest(900);
    visit->tap(visit->find<AirVisualItem>(visit->find<AirPopInEquipmentsTemplateView>()));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInImpliedTemplateView>()); }));
    visit->rest(900);
    EXPECT_TRUE(visit->findText("Torel 115", visit->find<AirPopInImpliedTemplateView>()));
    visit->answer(AirPopInControlsVO::CONFIRM);
    EXPECT_TRUE(visit->questionComes());
    // Confirming the implied changes is not enough: the option stays out until the question about
    // the financing has been answered too.
    EXPECT_FALSE(has("FOURWHEEL"));
}

TEST_F(Finance, EveryQuestionNamesTheNewPriceOfAFinancedCar) {
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->choose("ROOFBARS") && visit->choose("SKIRACK") && visit->offerComes());
    visit->send<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    pick("ROOFBOX"); // in the other's place
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInIncompatibilityTemplateView>()); }));
    visit->rest(900);
    // The price comes from the pending selection result. The current version still has the old
    // price, as nothing has been confirmed yet.
    const QString price = PriceHelper::getPrice(visit->core().selectionResult->vcd->VCDPrice->price);
    EXPECT_TRUE(visit->findText(price, visit->find<AirPopInIncompatibilityTemplateView>()));
    // The offer for the changed car is refused at first, so the question opens with the text for
    // an unknown offer. That text then has to go by itself, without the test clearing the fault or
    // asking again.
    visit->server.faults().set("/m/offers", FaultKind::Refused);
    visit->answer(AirPopInControlsVO::CONFIRM);
    ASSERT_TRUE(visit->questionComes());
    EXPECT_TRUE(visit->findText(price, visit->question()));
    EXPECT_TRUE(text("nexil.popin.finance.offer.unknown"));
    EXPECT_TRUE(visit->waitFor([&] { return !text("nexil.popin.finance.offer.unknown"); }));
}

TEST_F(Finance, TheTermsNameWhatTheCompanyTells) {
    start("options", Step::B2C_OPTIONS);
    const auto offer = make<FinanceOffer>();
    offer->monthlyPayment = "199";
    // A deposit of "0" is left out just like an empty one, and so is an empty duration. The comma
    // stands only between the two parts: "1800" and "36" give "for 36 months," and then the
    // deposit, while "0" and "36" end after "months".
    for (const auto &[deposit, duration, terms] :
         {std::tuple("1800", "36", "<b>£199/month</b><br/>for 36 months,<br/>after a deposit of £1,800"),
          std::tuple("0", "36", "<b>£199/month</b><br/>for 36 months"),
          std::tuple("1800", "", "<b>£199/month</b><br/>after a deposit of £1,800"),
          std::tuple("", "", "<b>£199/month</b>")}) {
        offer->deposit = deposit;
        offer->duration = duration;
        EXPECT_EQ(termsOf(*offer), terms);
    }
    // The offer still has the values of the last round, with neither deposit nor duration, and it
    // has no legal texts. The panel has to fall back on the terms, which are then just the monthly
    // payment.
    visit->send<PopinFinanceLegalsEvent>(PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN, offer);
    EXPECT_TRUE(visit->reads("£199/month")) << "it has no legal texts";
}

TEST_F(Finance, TheBoxCountsOnlyWithAConfirmation) {
    startFinanced();
    // The order matters. The box is ticked in both rounds, but the first ends in a cancellation,
    // after which the question must come again for the second. Once confirmed with the box ticked,
    // the choice of the towbar goes through unasked.
    for (const QString &answer : {AirPopInControlsVO::CANCEL, AirPopInControlsVO::CONFIRM}) {
        pick("ALARM");
        ASSERT_TRUE(visit->questionComes());
        // In the second round this shows that the tick of the cancelled question was forgotten.
        EXPECT_FALSE(visit->get<FinanceModel>()->requestActivePopIn);
        visit->tap(visit->question()->checkBox);
        visit->answer(answer);
    }
    EXPECT_TRUE(has("ALARM"));
    EXPECT_TRUE(visit->choose("TOWBAR"));
}

// The company rounds a deposit to hundreds.
TEST_F(Finance, AKeptDepositIsTheSameMoneyInEitherCurrency) {
    startFinanced();
    const double pounds = visit->offer().deposit.toDouble();
    // Rounding to hundreds moves an amount by 50 at most, which is the tolerance below. A deposit
    // of £1,800, for example, would be €2,070 and come back as €2,100, which is 30 off.
    for (const auto &[currency, deposit] : {std::pair("€", 1.15 * pounds), std::pair("£", pounds)}) {
        visit->get<IConfigurationAMFDelegate>()->changeCurrency(currency);
        ASSERT_TRUE(visit->offerComes());
        EXPECT_EQ(visit->offer().currency, currency);
        EXPECT_NEAR(visit->offer().deposit.toDouble(), deposit, 50);
    }
    // Back in pounds the deposit has to be the very figure it was at first, so the roundings of
    // the two changes must not add up.
    EXPECT_EQ(visit->offer().deposit.toDouble(), pounds);
}

TEST_F(Finance, TheOldPaymentGoesAndTheNewOneComesWhateverTheCompanyDoes) {
    start("options", Step::B2C_OPTIONS);
    // Held is the one case that ends with a valid offer, since the answer is released later. The
    // other three end without one, each in a different way: no answer to use, an unreadable one,
    // or a web page in its place.
    for (const auto fault : {FaultKind::Held, FaultKind::Refused, FaultKind::Garbage, FaultKind::Page}) {
        ASSERT_TRUE(visit->offerComes()); // after a failure too
        EXPECT_TRUE(footerShowsPayment());
        visit->server.faults().set("/m/offers", fault);
        const auto alarm = visit->core().getCriteriaById("ALARM");
        // Each round toggles the alarm, so the rounds add it, remove it, add it and remove it
        // again. Either way the price changes and a new offer is needed.
        alarm ? visit->send<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, alarm) : pick("ALARM");
        ASSERT_TRUE(visit->waitFor([&] { return has("ALARM") != bool(alarm); }));
        // The old payment has to be gone as soon as the new choice is in, before the company has
        // said anything about it.
        EXPECT_FALSE(footerShowsPayment());
        if (fault == FaultKind::Held) {
            ASSERT_TRUE(visit->isHeld());
            visit->server.release();
        }
        // The simulator reports also when there is no offer. Waiting for that makes the missing
        // payment below a result and not just a moment too early.
        ASSERT_TRUE(simulatorAnswers());
        EXPECT_EQ(footerShowsPayment(), fault == FaultKind::Held);
        EXPECT_FALSE(visit->find<AirGlobalLoader>());
    }
}

TEST_F(Finance, TheChoosersDropTheirPaymentsWithTheirPrices) {
    start("level", Step::EQUIPMENTS_MOTORS);
    const LevelStep step(visit);
    const auto showsPayment = [&] { return bool(visit->findText("/month")); };
    ASSERT_TRUE(visit->waitFor(showsPayment));
    visit->server.faults().set("/m/offers", FaultKind::Garbage, 100);
    ASSERT_TRUE(step.choose(step.levels(), step.rows(step.levels()).last()->vo()->id));
    // Looks at the levels again once the new prices are there. A payment still shown beside them
    // would belong to the old price.
    ASSERT_TRUE(step.waitForPrices() && step.open(step.levels()));
    EXPECT_FALSE(showsPayment() || visit->find<AirGlobalLoader>());
}

TEST_F(Finance, ASilentCompanyHoldsNobodyInTheStep) {
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->offerComes());
    // The shorter path takes in the simulator's page as well as its offers, so nothing from the
    // company arrives during the rest of the test.
    visit->server.faults().set("/m/", FaultKind::Silent, 100);
    ASSERT_TRUE(visit->choose("ALARM"));
    ASSERT_TRUE(visit->tapStep(Step::B2C_FINANCE));
    EXPECT_TRUE(visit->find<AirGlobalLoader>());
    // The loader is up and nothing will ever answer, so leaving the step has to be possible and
    // has to take the loader away with it.
    ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(); }));
    EXPECT_TRUE(visit->choose("TOWBAR"));
    EXPECT_FALSE(footerShowsPayment());
}

// Makes a plan that has given up waiting for its offer: the refusal is set before the start, so
// the first request already meets it, and the loader is gone at the end. The fault is still active
// on return, and callers clear it when offers may come. The checks are EXPECT because ASSERT can't
// be used in a function that returns a value.
static Ref<PlanVisit> planWithoutOffer() {
    const auto visit =
        make<PlanVisit>(VisitOptions{.device = "ios-tablet", .module = "productplan", .model = "MIREN"});
    visit->server.faults().set("/m/offers", FaultKind::Refused, 100);
    visit->start();
    EXPECT_TRUE(visit->showsPlan());
    visit->tapTab(PlanVisit::SPECIFICATIONS);
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(); }));
    return visit;
}

TEST(FinancedPlan, ItAsksAgainForAnOfferThatNeverCame) {
    const auto visit = planWithoutOffer();
    EXPECT_FALSE(visit->findText("/month"));
    visit->see("finance-plan-none");

    // Nothing but the fault changes here. The plan has to ask again on its own for the payment to
    // appear.
    visit->server.faults().clear();
    EXPECT_TRUE(visit->reads("/month"));
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
    visit->see("finance-plan");
}

// Until the simulator has offers for other versions, which may be long after they were asked for.
static bool lateOffersCome(const Ref<Visit> &visit) {
    // This second wrapper works on the visit's own simulator and so sees the offers that arrived
    // there. While there are none, the answer is the empty object "{}".
    const auto wrapper = make<KestraFinancialExtension>(visit->get<IKestraContext>());
    return visit->waitFor([&] { return wrapper->getMultiDefaultOfferTextElement("H1", "") != "{}"; });
}

TEST(FinancedPlan, TheLateOfferOfTheFormerModelIsNotThePlans) {
    const auto visit = planWithoutOffer();
    // The model changes while the offers are still refused and the fault is cleared afterwards, so
    // what arrives then was asked for by the former plan.
    ASSERT_TRUE(visit->tapModel("PETREL") && visit->shows(Step::B2C_PRODUCT_PLAN));
    visit->server.faults().clear();
    // Without this wait the check below would pass simply because nothing had arrived yet.
    ASSERT_TRUE(lateOffersCome(visit));
    EXPECT_FALSE(visit->get<FinanceModel>()->productPlanFinanceOffer);
}

TEST_F(Finance, TheLateOfferOfADeclinedChangeIsNotThePlans) {
    start("productplan", Step::B2C_PRODUCT_PLAN);
    ASSERT_TRUE(visit->goTo(Step::B2C_OPTIONS) && visit->offerComes());
    visit->send<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    pick("ALARM");
    // Set before the wait in which the question comes, so the offer for the alarm is still under
    // way when the change is declined. It then arrives while the plan is open, for a car that
    // nobody took.
    visit->server.faults().set("/m/offers", FaultKind::Slow);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->question()); }));
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    ASSERT_TRUE(visit->goTo(Step::B2C_PRODUCT_PLAN));
    ASSERT_TRUE(lateOffersCome(visit));
    EXPECT_FALSE(visit->get<FinanceModel>()->productPlanFinanceOffer);
}

TEST_F(Finance, AnotherModelNeverShowsTheFormerOnesOffer) {
    startFinanced();
    visit->server.faults().set("/m/offers", FaultKind::Refused, 100);
    ASSERT_TRUE(visit->openModel("MIREN"));
    // That nothing appears can't be waited for, so the former offer gets a second in which it
    // could wrongly turn up.
    visit->rest(1000);
    EXPECT_FALSE(visit->isFinanced());
    EXPECT_EQ(visit->offer().monthlyPayment, "");
}

TEST_F(Finance, TheStepExcusesItselfAndTriesAgain) {
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->offerComes());
    visit->openWindow();
    for (const auto fault : {FaultKind::Refused, FaultKind::Page}) {
        visit->server.faults().set("/m/", fault, 100);
        // Makes the simulator load again. In the second round the page of the first would
        // otherwise still be usable, and the fault would go unnoticed.
        visit->send<FinanceEvent>(FinanceEvent::RELOAD_SIMULATOR_EVENT);
        ASSERT_TRUE(visit->goTo(Step::B2C_FINANCE));
        ASSERT_TRUE(comes("nexil.b2c.financement.retry"));
        visit->rest(40);
        EXPECT_FALSE(visit->find<AirGlobalLoader>());
        visit->see("finance-unavailable");
        visit->server.faults().clear();
        // The fault is cleared before this tap, so the retry succeeds. The loader has to be there
        // right after the tap, and both the page and an offer have to follow.
        visit->tap(text("nexil.b2c.financement.retry"));
        EXPECT_TRUE(visit->find<AirGlobalLoader>());
        EXPECT_TRUE(visit->pageComes());
        EXPECT_TRUE(visit->offerComes());
        EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(); }));
    }
    // Lets the page itself report a failure, though it loaded well. When it says afterwards that
    // it is shown, the excuse has to give way to the page again.
    visit->ask("tell({action: 'failed'}); 0");
    ASSERT_TRUE(comes("nexil.b2c.financement.retry"));
    visit->ask("tell({action: 'shown'}); 0");
    EXPECT_TRUE(visit->pageComes()) << "late";
    // The altered price comes with the answer to a selection, so an option has to be chosen below
    // before the step sees it.
    visit->server.alter<DSelectionResult>("selectData", [](auto &answer) {
        const auto tooCheap = answer.vcd->VCDPrice->financialOfferParameters->price = make<DPrice>();
        tooCheap->referencePrice = 900;
    });
    ASSERT_TRUE(visit->goTo(Step::B2C_OPTIONS) && visit->choose("ALARM") && visit->goTo(Step::B2C_FINANCE));
    ASSERT_TRUE(comes("nexil.b2c.financement.declined"));
    // A price of 900 is declined by the company's terms and not by a failure, so the step offers
    // no second try.
    EXPECT_FALSE(text("nexil.b2c.financement.retry"));
}

TEST_F(Finance, NoWebPageDisturbsTheSlideOfItsStep) {
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->offerComes());
    visit->openWindow();
    bool hasEngine = false, isLive = false;
    // Takes its snapshot at the moment the slide ends, after a paint, so that whatever painting
    // would start counts too. Each slide overwrites both flags, and the checks see those of the
    // latest one.
    const auto landed = [&] {
        Window::opened()->dispatch<WindowEvent>(WindowEvent::PAINTING);
        hasEngine = bool(visit->find<WebView>());
        isLive = visit->livePage();
    };
    visit->context->moduleBus().addEventListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                                 Handler{visit, landed}, false, 1);
    ASSERT_TRUE(visit->goTo(Step::B2C_FINANCE));
    EXPECT_FALSE(hasEngine) << "its start takes too long";
    ASSERT_TRUE(visit->pageComes() && visit->goTo(Step::B2C_OPTIONS) && visit->goTo(Step::B2C_FINANCE));
    // On the second visit the web view already exists, since the page was loaded before, but the
    // page must not be live until the slide is over.
    EXPECT_TRUE(hasEngine);
    EXPECT_FALSE(isLive) << "a window of its own can't slide";
    EXPECT_TRUE(visit->pageComes());
}

TEST_F(Finance, CallsOfThePageThatHangDontKeepTheNextOneAway) {
    start("finance", Step::B2C_FINANCE);
    ASSERT_TRUE(visit->pageComes());
    visit->server.faults().set("/m/offers", FaultKind::Silent, 100);
    // Browsers commonly keep to about six connections per host with HTTP/1.1, so twelve calls
    // without an answer would use them all up and leave none for the next page.
    visit->ask("for (let i = 0; i < 12; ++i) fetch('offers', {method: 'POST'}); 0");
    visit->rest(500);
    visit->server.faults().clear();
    visit->send<FinanceEvent>(FinanceEvent::RELOAD_SIMULATOR_EVENT);
    // The old page has to go first. Otherwise the second wait could be met by the page that is
    // still there.
    EXPECT_TRUE(visit->waitFor([&] { return !visit->livePage(); }) && visit->pageComes());
}

TEST_F(Finance, APageThatIsReplacedHasNothingMoreToSay) {
    start("finance", Step::B2C_FINANCE);
    ASSERT_TRUE(visit->pageComes());
    const auto simulator = make<KestraFinancialExtension>(visit->get<IKestraContext>());
    visit->hold("/m/offers");
    simulator->loadSimulator();
    ASSERT_TRUE(visit->isHeld());
    // The first load is waiting for its held offers when the second replaces it. Its broken-off
    // request must not count as a failure, or the step would excuse itself over a page that works.
    simulator->loadSimulator(); // cuts off what the first one asks for
    ASSERT_TRUE(visit->waitFor([&] { return visit->livePage(); }));
    EXPECT_FALSE(visit->find<SimulatorView>()->isExcusing());
}

TEST_F(Finance, ThePageMakesRoomAndFollowsThePrice) {
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->choose("TOWBAR"));
    visit->openWindow();
    ASSERT_TRUE(visit->goTo(Step::B2C_FINANCE));
    ASSERT_TRUE(visit->pageComes());
    // No offer is passed along, so the panel shows the legal texts of the current one. Meanwhile
    // the page has to step aside, being a window of its own.
    visit->send<PopinFinanceLegalsEvent>(PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN);
    visit->rest(900);
    EXPECT_FALSE(visit->livePage());
    EXPECT_TRUE(visit->findText(visit->offer().legalMentions->legalTextPart));
    visit->see("finance-conditions");
    visit->tap(text("nexil.b2c.popinWebview.close"));
    ASSERT_TRUE(visit->pageComes());

    const QString price = visit->ask("$('price').textContent").toString();
    visit->send<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT,
                                visit->core().getCriteriaById("TOWBAR"));
    ASSERT_TRUE(visit->waitFor([&] { return !has("TOWBAR"); }));
    // The view is hidden as soon as the option is gone and returns with the new price, so the old
    // figures are not on show for the changed car.
    EXPECT_FALSE(visit->find<SimulatorView>()->isVisible());
    ASSERT_TRUE(visit->waitFor([&] { return visit->find<SimulatorView>()->isVisible(); }));
    ASSERT_TRUE(visit->pageComes());
    EXPECT_NE(visit->ask("$('price').textContent").toString(), price);
    EXPECT_FALSE(visit->find<AirGlobalLoader>());

    ASSERT_TRUE(visit->goTo(Step::B2C_OPTIONS));
    EXPECT_FALSE(visit->livePage());
    ASSERT_TRUE(visit->goTo(Step::B2C_FINANCE)); // the page is still good
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
    EXPECT_TRUE(visit->pageComes());
}

TEST_F(Finance, BesideMyChoicesThePageFindsItsRoomAndShowsItsNewFigures) {
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->choose("TOWBAR") && visit->offerComes());
    visit->openWindow();
    visit->hold("/m/offers");
    // With the offers held, the page is still loading when the list of choices opens. It then has
    // to appear in the room that is left, which is why its scale is below 1.
    ASSERT_TRUE(visit->goTo(Step::B2C_FINANCE) && visit->isHeld() && visit->openTimeline());
    visit->server.release();
    const auto view = visit->find<SimulatorView>();
    const auto isShown = [&] { return view->isVisible() && visit->find<WebView>()->isVisible(); };
    ASSERT_TRUE(visit->waitFor(isShown));
    EXPECT_LT(view->scaleX(), 1);

    visit->crossOut("TOWBAR");
    // Waits for the page to disappear before waiting for its return. The second wait alone would
    // be met by the page with the old figures.
    ASSERT_TRUE(visit->waitFor([&] { return !isShown(); }));
    ASSERT_TRUE(visit->waitFor(isShown));
    // The margin of 9 pixels keeps the frame and its surroundings out of the picture, so that any
    // difference from plain white comes from the page itself.
    const QRect middle = view->getBounds(view->stage()).toRect().adjusted(9, 9, -9, -9);
    const QImage page = visit->see("finance-beside-choices").copy(middle);
    // Starts as a copy to have the same size and format, since images that differ in those are
    // unequal whatever they show.
    QImage blank = page;
    blank.fill(Qt::white);
    EXPECT_NE(page, blank);
}

TEST_F(Finance, ThePdfPanelHandsTheFileOnAndReturnsToThePage) {
    SystemOpener system;
    start("finance", Step::B2C_FINANCE);
    ASSERT_TRUE(visit->pageComes() && visit->tapOnPage("lease"));
    visit->server.faults().set("/m/simulation.pdf", FaultKind::Held);
    visit->ask("$('pdf').click()");
    ASSERT_TRUE(visit->isHeld());
    // While the file is on its way the loader shows, but the page stays live beneath it.
    EXPECT_TRUE(visit->find<AirGlobalLoader>());
    EXPECT_TRUE(visit->livePage());
    visit->server.release();
    ASSERT_TRUE(comes("nexil.b2c.financement.pdf.send"));
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
    visit->see("finance-pdf");
    visit->tap(text("nexil.b2c.financement.pdf.open"));
    visit->tap(text("nexil.b2c.financement.pdf.send"));
    // The order follows the two taps: first the address of the file, then the mail.
    ASSERT_EQ(system.opened.size(), 2);
    EXPECT_TRUE(system.opened[1].startsWith("mailto:"));
    const auto file = make<HttpLoader>();
    file->load({.url = system.opened[0]});
    ASSERT_TRUE(visit->waitFor([&] { return !file->isLoading(); }));
    // The header and the end marker together show that the file arrived whole. It is trimmed
    // because a line break may follow the marker.
    EXPECT_TRUE(file->bytes().startsWith("%PDF") && file->bytes().trimmed().endsWith("%%EOF"));
    visit->tap(text("nexil.b2c.popinWebview.close"));
    ASSERT_TRUE(visit->pageComes());
    // The page must still show the lease that was picked before the panel opened. The two texts
    // are joined without a space, hence "months7,500".
    EXPECT_EQ(visit->ask("$('months').textContent + $('mileage').textContent").toString().simplified(),
              "36 months7,500 miles")
        << "the lease, and its usual terms";
}

TEST_F(Finance, WhatIsKeptOnThePageIsFinancedUntilItIsCrossedOut) {
    start("finance", Step::B2C_FINANCE);
    // Here the offer is kept on the page itself, not validated by an event as in startFinanced,
    // and it has to finance the car just the same.
    ASSERT_TRUE(visit->pageComes() && visit->keepOffer());
    ASSERT_TRUE(visit->goTo(Step::B2C_OPTIONS) && visit->openTimeline());
    EXPECT_TRUE(footerShowsPayment());
    visit->crossOut("finance");
    EXPECT_TRUE(visit->waitFor([&] { return !visit->isFinanced(); }));
}

TEST_F(Finance, TwoCustomersWithTheSameWishesEachFindTheirOwnCarAgain) {
    using Texts = GarageBundleModel;
    const auto press = [&](const QString &key) {
        return visit->press(ConfiguratorBundleUtil::getString(key));
    };
    const auto nameIt = [&](const QString &name, const QString &button) {
        visit->rest(500);
        visit->find<IAirTextInput>()->setValue(name);
        return press(button);
    };
    start("options", Step::B2C_OPTIONS);
    ASSERT_TRUE(visit->offerComes() && visit->choose("TOWBAR") && visit->offerComes());
    visit->send<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    // A duration chosen for Anna alone, by which her financing can be told apart when her car is
    // opened again.
    visit->get<FinanceModel>()->simulatorParamsValidated[KestraParam::DURATION] = "24";
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    ASSERT_TRUE(nameIt("Anna", Texts::POPIN_VALIDATE));
    const auto garage = visit->get<GarageModel>();
    // A reference to the garage's own list, so later checks see each car that is saved or deleted.
    // Anna's entry is copied below to have something to compare with.
    const auto &cars = garage->listConfigs();
    ASSERT_TRUE(visit->waitFor([&] { return !cars.isEmpty(); }));
    const GarageConfigVo anna = cars[0];

    const auto open = [&](int car) {
        const auto tile = visit->find<B2CMyGarageView>()->items()[car];
        visit->tap(tile);
        visit->rest(400);
        visit->tap(visit->find<IAirButtonIcon>(tile));
    };
    // Each way leaves an unfinanced car behind and returns true once the visit has got where it
    // leads. The last has to stay last, because the checks after the loop rely on Anna's car being
    // open.
    const struct {
        const char *way;
        std::function<bool()> leave;
    } ways[]{
        {"is gone for hours",
         [&] {
             visit->get<ContextBus>()->dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
             return visit->waitFor([&] { return !visit->core().currentConfiguration; }) &&
                    visit->shows(Step::B2C_HOME);
         }},
        {"takes another model",
         [&] {
             return visit->tapModel("PETREL") && nameIt("Ben", Texts::BUTTON_KEEP) && visit->reachLevels();
         }},
        {"opens a link",
         [&] {
             visit->openLink("/c/MIREN/");
             return visit->reads(ConfiguratorBundleUtil::getString(Texts::POPIN_SAVE_AUTO_TITLE)) &&
                    press(Texts::POPIN_VALIDATE) && visit->shows(Step::VISUALIZATION);
         }},
        {"shuts the computer down",
         [&] {
             endApplication(*visit->context); // that can only be played
             return visit->waitFor([&] { return cars.size() == 2; });
         }},
        {"takes the other one's car",
         [&] {
             if (!visit->goTo(Step::B2C_MY_GARAGE)) return false;
             // Index 0 is Anna's car. Before it opens, the visitor is asked for a name for the car
             // he leaves.
             open(0);
             return nameIt("Ben", Texts::BUTTON_KEEP) && visit->shows(Step::VISUALIZATION);
         }},
    };
    for (const auto &[way, leave] : ways) {
        // Cars of the former round are deleted from index 1 on, which keeps Anna's at 0. The new
        // one gets the same model and option but no financing, so the two differ in nothing but
        // financing and name.
        SCOPED_TRACE(way);
        while (cars.size() > 1) garage->deleteConfig(1);
        ASSERT_TRUE(visit->openModel("ARDISE") && visit->choose("TOWBAR"));
        ASSERT_FALSE(visit->isFinanced());
        ASSERT_TRUE(leave());
        ASSERT_EQ(cars.size(), 2);
        EXPECT_EQ(cars[0].name, "Anna");
        EXPECT_EQ(cars[0].financing, anna.financing);
        EXPECT_EQ(cars[0].vcdLine, anna.vcdLine);
        // The same wishes give the same line, so it can't tell the cars apart; the empty financing
        // does.
        EXPECT_EQ(cars[1].vcdLine, anna.vcdLine);
        EXPECT_TRUE(cars[1].financing.isEmpty());
    }
    // Anna's car was opened by the last way, so her 24 months have to come back with it.
    EXPECT_TRUE(visit->waitFor([&] { return visit->offer().duration == "24"; }));
    EXPECT_TRUE(visit->isFinanced());

    ASSERT_TRUE(visit->goTo(Step::B2C_MY_GARAGE));
    const auto ben = std::ranges::find(cars, u"Ben"_s, &GarageConfigVo::name);
    // Even the address is the same, so the car is opened by its place in the list. Had the garage
    // gone by the address, Anna's financing could turn up in Ben's car.
    EXPECT_EQ(ben->uri, anna.uri);
    open(int(ben - cars.begin()));
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION)) << "the one that he leaves is in the garage";
    visit->rest(1000);
    EXPECT_FALSE(visit->isFinanced());
}

TEST_F(Finance, ADesktopAsksNobody) {
    start("options", Step::B2C_OPTIONS, "desktop");
    // Everything that would call for a question is switched on, which leaves the device as the one
    // reason why none comes.
    visit->core().currentCart->setFinanced(true);
    ConfiguratorVarsSingleton::getInstance().financeActivated = true;
    EXPECT_TRUE(visit->choose("ALARM"));
    ASSERT_TRUE(visit->goTo(Step::B2C_FINANCE));
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
    EXPECT_FALSE(visit->get<FinanceModel>()->isReady);
}

} // namespace
