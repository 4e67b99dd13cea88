/*
 * Drives the timeline panel through taps and bus events and checks that its rows, the tab's count
 * and the cart agree after removals, faults, refusals and closing. open() chooses options, listens
 * on the module bus and shows the panel; from then on sent collects the requested removals and
 * ended counts the tunnels that are over. A crossed-out row can leave before the cart has changed,
 * so a removal has to end before rows and cart are compared.
 */
#include <gtest/gtest.h>

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/timeline/B2CTimelineModule.h"
#include "configurator/b2c/timeline/TimeLineEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "visit/FramedVisit.h"
#include "visit/Statistics.h"

namespace {

using demo::FaultKind;

// Some tests build their own visit without open(). No listener fills sent and ended there, so they
// wait on rows, texts or the cart and cannot use removalsEnd().
struct TimelineTest : testing::Test {
    void open(const QStringList &options) {
        visit = FramedVisit::atOptions();
        for (const QString &code : options) ASSERT_TRUE(visit->choose(code));
        auto &bus = visit->context->moduleBus();
        // The listeners come after the choices, so whatever choosing the options sends is not
        // counted: sent and ended start empty with the panel.
        bus.addEventListener(
            CriterionEvent::REMOVE_CRITERION_EVENT,
            Handler{visit, [this](CriterionEvent &event) { sent << event.criterion->code; }});
        bus.addEventListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                             Handler{visit, [this] { ++ended; }});
        ASSERT_TRUE(visit->openTimeline());
    }
    void cross(const QString &code) { visit->crossOut(code); }
    void answer(const QString &type) {
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInCoreView>()); }));
        visit->rest(900);
        for (const auto &button : visit->findAll<IAirButtonText>())
            if (button->type() == type) visit->tap(button);
    }
    void clear() {
        visit->timeline()->list()->scrollTo(5000);
        visit->rest(500);
        visit->tap(visit->findText("Tout retirer"));
        answer(AirPopInControlsVO::CONFIRM);
    }
    // ended is never set back, so count is the total since open(), and further ends do no harm:
    // after three crosses removalsEnd(3) holds from the third end on.
    bool removalsEnd(int count) {
        return visit->waitFor([&] { return ended >= count; });
    }
    bool hasRow(const QString &code) { return visit->timeline()->list()->isInList(code); }

    // Sorting leaves the order of the rows free, but a name that is twice in one list must be so
    // in the other. Implied criteria count too: ten chosen and two implied need twelve rows and
    // "Mes choix (12)".
    void expectRowsAgreeWithCart() {
        QStringList rows, cart;
        for (const auto &item : visit->timeline()->list()->listItemsVO()) rows << item->name;
        const CartVO &all = *visit->core().currentCart;
        for (const auto &list : {all.getCriteria(), all.implied})
            for (const auto &criterion : list) cart << criterion->name;
        rows.sort();
        cart.sort();
        EXPECT_EQ(rows.join(", ").toStdString(), cart.join(", ").toStdString());
        EXPECT_EQ(visit->tab()->nbItem(), cart.size());
        EXPECT_TRUE(visit->findText(u"Mes choix (%1)"_s.arg(cart.size())));
    }

    Ref<FramedVisit> visit;
    QStringList sent;
    // Goes up at each tunnel's end, also when the removal failed or was declined, so it says
    // nothing about success.
    int ended = 0;
};

TEST_F(TimelineTest, QuickCrossesAreSentOneAtATimeTheLastFirst) {
    open({"ALARM", "BLINDS", "CRUISE", "REARBAGS"});
    expectRowsAgreeWithCart();
    for (const char *code : {"ALARM", "BLINDS", "CRUISE"}) {
        visit->crossOutQuickly(code);
        EXPECT_FALSE(hasRow(code));
        visit->rest(350);
    }
    // At least 1050 has been spent since the first cross and 350 since the last, and still no
    // request has gone out, though the three rows have left the list.
    EXPECT_TRUE(sent.isEmpty()) << "the count still rolls";
    ASSERT_TRUE(removalsEnd(3));
    // The crosses work like a stack: CRUISE came last and goes first, ALARM came first and goes
    // last.
    EXPECT_EQ(sent, QStringList({"CRUISE", "BLINDS", "ALARM"}));
    EXPECT_TRUE(hasRow("REARBAGS"));
    EXPECT_FALSE(hasRow("ALARM"));
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, TheTrimsCardShowsTheCarInItsNewColour) {
    open({});
    const auto card = [&] {
        for (const auto &item : visit->timeline()->list()->listItemsVO())
            if (item->name.startsWith("Rive") && item->image) return item->image->bitmapData()->image();
        return QImage();
    };
    // Without a picture to start from, the old colour's late arrival would already count as a
    // change below.
    ASSERT_TRUE(visit->waitFor([&] { return !card().isNull(); }));
    const QImage before = card();
    ASSERT_TRUE(visit->choose("MAREE"));
    EXPECT_TRUE(visit->waitFor([&] { return card() != before; }));
}

// What no removal can take away has no cross: the level's own colour, and what came with an option. What the
// visitor chose has one also while the level covers it.
TEST_F(TimelineTest, OnlyWhatCanBeRemovedHasACross) {
    visit = make<FramedVisit>(
        VisitOptions{.arguments = {"corvane:?confuri=/c/2026-01/ARDISE/LITTORAL/AIRCON/TAILGATE", "open"}});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION) && visit->openTimeline());
    const auto withCross = [&] {
        QStringList codes;
        for (const auto &row : visit->timeline()->list()->listItemsVO())
            if (row->state == AirGridItemState::DELETABLE) codes << row->code;
        return codes.join(' ').toStdString();
    };
    // Neither code is in the link: CUIVRE is the colour that belongs to the level, HANDSFREE has
    // come with TAILGATE and leaves with it below.
    EXPECT_TRUE(hasRow("CUIVRE") && hasRow("HANDSFREE"));
    EXPECT_EQ(withCross(), "AIRCON TAILGATE");
    EXPECT_TRUE(visit->findText("Tout retirer"));
    expectRowsAgreeWithCart();

    cross("TAILGATE");
    ASSERT_TRUE(visit->waitFor([&] { return !hasRow("HANDSFREE"); }));
    visit->rest(900);
    clear();
    ASSERT_TRUE(visit->waitFor([&] { return !hasRow("AIRCON"); }));
    EXPECT_EQ(withCross(), "");
    EXPECT_FALSE(visit->findText("Tout retirer"));
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, ARowComesBackAfterAFault) {
    open({"ALARM", "BLINDS"});
    // BLINDS, crossed out last, is sent first and meets the exception, so its row returns; ALARM
    // follows, finds the server working again and goes. Both count as ended.
    visit->server.faults().set("removeData", FaultKind::Exception);
    visit->crossOutQuickly("ALARM");
    visit->rest(350);
    visit->crossOutQuickly("BLINDS");
    ASSERT_TRUE(removalsEnd(2));
    EXPECT_TRUE(hasRow("BLINDS"));
    EXPECT_FALSE(hasRow("ALARM"));
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, ARowComesBackAfterARefusal) {
    open({"ALARM"});
    // Priority 100 puts this handler ahead of those with a lower one, and stopping the event keeps
    // the removal from them. The tunnel's end is then sent by hand, as removalsEnd(1) waits for
    // it.
    visit->context->moduleBus().addEventListener( // as when the visitor declines a new financed price
        ConfirmedCriterionEvent::REMOVE_CONFIRMED_CRITERION_EVENT,
        Handler{visit,
                [this](Event &event) {
                    event.stopImmediatePropagation();
                    visit->send<ConflictTunnelEndedEvent>(
                        ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT, true);
                }},
        false, 100);
    cross("ALARM");
    ASSERT_TRUE(removalsEnd(1));
    EXPECT_TRUE(hasRow("ALARM"));
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, ClearingLeavesLevelAndMotor) {
    open({"ALARM", "BLINDS"});
    visit->timeline()->list()->scrollTo(5000);
    visit->rest(500);
    visit->see("timeline-end");
    // The financed round comes first and is cancelled, which leaves both options for the second.
    // There the message must not speak of financing, and confirming clears the list.
    for (const bool isFinanced : {true, false}) {
        visit->core().currentCart->setFinanced(isFinanced);
        visit->tap(visit->findText("Tout retirer"));
        EXPECT_EQ(visit->popIns.back()->message.contains("financement"), isFinanced);
        answer(isFinanced ? AirPopInControlsVO::CANCEL : AirPopInControlsVO::CONFIRM);
        visit->rest(500);
    }
    // The number of removals is not fixed here, so each request must have its end. Missing rows
    // alone prove too little, as they can leave before the cart has changed.
    ASSERT_TRUE(
        visit->waitFor([&] { return !hasRow("ALARM") && !hasRow("BLINDS") && ended == sent.size(); }));
    EXPECT_TRUE(visit->core().currentCart->equipmentLevel && visit->core().currentCart->motor);
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, WhoGivesUpClearingKeepsAll) {
    open({"ALARM", "BLINDS"});
    visit->server.faults().set("removeData", FaultKind::CutOff);
    clear();
    // The first pop-in was the confirmation answered in clear(); the second comes from the cut-off
    // removal, and its first control gives up.
    ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == 2; }));
    visit->rest(900);
    visit->tap(visit->findText(visit->popIns.back()->controls.front()->label)); // back
    ASSERT_TRUE(removalsEnd(1));
    visit->rest(900);
    EXPECT_TRUE(hasRow("ALARM") && hasRow("BLINDS"));
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, OpeningCrossingAndClearingAreReported) {
    visit = FramedVisit::atOptions();
    ASSERT_TRUE(visit->choose("ALARM") && visit->choose("BLINDS"));
    Statistics statistics;
    ASSERT_TRUE(visit->openTimeline());
    cross("ALARM");
    ASSERT_TRUE(visit->waitFor([&] { return !visit->core().getCriteriaById("ALARM"); }));
    // ALARM is already out of the cart, so this clears BLINDS; it is reported as one Empty,
    // without a Remove for BLINDS.
    clear();
    EXPECT_EQ(statistics.events().filter("Timeline/"),
              QStringList({"Timeline/Empty/", "Timeline/Remove/ALARM", "Timeline/Show/"}));
}

TEST_F(TimelineTest, OnlyItsOwnCrossCancelsTheFinancing) {
    open({"ALARM", "BLINDS"});
    const auto cart = visit->core().currentCart;
    // Turns the event into a flag: while the cart stays financed, nothing has asked for the
    // financing to be cancelled.
    visit->context->moduleBus().addEventListener(FinanceValidationEvent::INVALIDATE_FINANCEMENT_EVENT,
                                                 Handler{visit, [&] { cart->setFinanced(false); }});
    cart->setFinanced(true);
    visit->send<ConflictTunnelEndedEvent>();
    visit->rest(700);

    // The row is still there but its criterion has left the cart, so this cross has nothing to
    // take away and must not cancel the financing.
    cart->removeCriterion(*visit->core().getCriteriaById("ALARM")); // behind the list's back
    cross("ALARM");
    visit->rest(1000);
    EXPECT_TRUE(cart->financed());

    cross("finance");
    visit->rest(350);
    cross("BLINDS");
    ASSERT_TRUE(removalsEnd(2));
    EXPECT_FALSE(cart->financed());
    expectRowsAgreeWithCart();
}

TEST_F(TimelineTest, EditingLeadsToWhereTheItemIsChosen) {
    using Step = AirModuleOrigin;
    using View = AirModuleViewOrigin;
    visit = FramedVisit::atOptions();
    ASSERT_TRUE(visit->choose("ALARM"));
    Ref<AirBrowseEvent> request;
    bool closesPanel = false;
    auto &bus = visit->context->moduleBus();
    bus.addEventListener(AirOffCanvasEvent::CLOSE, Handler{visit, [&] { closesPanel = true; }});
    bus.addEventListener(AirBrowseEvent::CHANGE_MODULE,
                         Handler{visit,
                                 [&](AirBrowseEvent &event) {
                                     request = Ref<AirBrowseEvent>(&event);
                                     event.stopImmediatePropagation(); // the visitor stays at the options
                                 }},
                         false, 100);

    // An empty step means that no module may be requested and the panel stays open, as for
    // SERVICE. COLOR and PACK share a step and differ by view.
    const struct {
        DDataType type;
        Step step;
        View view;
    } cases[] = {{DDataType::OPTION, Step::B2C_OPTIONS, {}},
                 {DDataType::GMP, Step::EQUIPMENTS_MOTORS, {}},
                 {DDataType::BAREME_RENTAL, Step::B2C_ELVO, {}},
                 {DDataType::COLOR, Step::VISUALIZATION, View::VISUALIZATION_COLOR},
                 {DDataType::PACK, Step::VISUALIZATION, View::VISUALIZATION_UNIVERSE},
                 {DDataType::SERVICE, {}, {}}};
    // Both results are reset, so a case without a request cannot pass on what the one before has
    // left.
    const auto edit = [&](const QString &code) {
        request = nullptr;
        closesPanel = false;
        visit->find<B2CTimelineModule>()->context()->bus().dispatch<TimeLineViewEvent>(
            TimeLineViewEvent::EDIT_ITEM, code);
        return request ? request->moduleOrigin : Step();
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.type.name().toStdString());
        visit->core().getCriteriaById("ALARM")->type = each.type;
        EXPECT_EQ(edit("ALARM"), each.step);
        EXPECT_EQ(request && request->properties ? request->properties->viewOrigin : View(), each.view);
        EXPECT_EQ(closesPanel, bool(each.step));
    }
    const auto &cart = *visit->core().currentCart;
    const auto extra = visit->core().getCriteriaById("ALARM");
    extra->type = DDataType::OPTION;
    // With the options emptied, ALARM is left among the implied criteria, and must still lead to
    // the options.
    cart.options.clear();
    cart.implied.add(extra); // it has come with a choice
    EXPECT_EQ(edit("ALARM"), Step::B2C_OPTIONS);
    EXPECT_EQ(edit("finance"), Step::B2C_FINANCE);
    visit = nullptr; // before what its listeners write to
}

TEST_F(TimelineTest, PricesFollowTheirDisplayAndOnlyRentsAreMonthly) {
    visit = make<FramedVisit>(VisitOptions{
        .device = "ios-tablet",
        .arguments = {"corvane:?confuri=/c/2026-01/MIRENELVO/ESCALE/E80/BATTERYM24D4/ELVOHOMEPORT/ALARM",
                      "open"}});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION) && visit->openTimeline());
    const auto expectPrices = [&](const QStringList &prices) {
        // Keeps texts with a currency sign right before a digit from 1 to 9, so £250 passes while
        // £0 is left out.
        QStringList shown = visit->texts(visit->timeline()).filter(QRegularExpression("[£€][1-9]"));
        EXPECT_EQ(shown.join(", ").toStdString(), prices.join(", ").toStdString());
    };
    expectPrices({"£250", "£70/month", "£775"});
    visit->get<IConfigurationAMFDelegate>()->changeCurrency("€"); // beside the open list
    // The figures fit a rate of 1.15: 250 gives 287.5 and shows 288, 70 gives 80.5 and shows 81,
    // 775 gives 891.25 and shows 891.
    expectPrices({"€288", "€81/month", "€891"});
    visit->tap(visit->tab());
    visit->rest(900);
    visit->get<IConfigurationAMFDelegate>()->changePriceType(PriceType::HT, "£");
    ASSERT_TRUE(visit->openTimeline());
    // These fit the first prices divided by 1.2: 208.33, 58.33 and 645.83, rounded.
    expectPrices({"£208", "£58/month", "£646"});
}

TEST_F(TimelineTest, ARowFollowsThePriceThatAnotherChoiceHasChanged) {
    open({"ALARM"});
    // Rewrites the result ahead of handlers with a lower priority, without stopping the event:
    // choosing TOWBAR now also brings a price of 99 for ALARM.
    visit->context->moduleBus().addEventListener(
        ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT,
        Handler{visit,
                [](ConfirmedCriterionEvent &event) {
                    const auto price = make<DPrice>();
                    price->ttcPrice = price->referencePrice = 99;
                    event.selectionResult->suggestionJustChanged = true;
                    event.selectionResult->prices = Map<QString, DPrice>::of();
                    event.selectionResult->prices.put("ALARM", price);
                }},
        false, 100);
    EXPECT_FALSE(visit->findText("99 €", visit->timeline()));
    ASSERT_TRUE(visit->choose("TOWBAR"));
    EXPECT_TRUE(visit->waitFor([&] { return bool(visit->findText("99 €", visit->timeline())); }));
}

TEST_F(TimelineTest, ItClosesAndHidesWithoutLosingARemoval) {
    open({"ALARM"});
    cross("ALARM");
    // The panel is told to hide while the removal may still be waiting; the removal must end all
    // the same and take ALARM out of the cart.
    visit->send<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
    ASSERT_TRUE(removalsEnd(1));
    EXPECT_FALSE(visit->core().getCriteriaById("ALARM"));
    visit->screen.tap({300, 80});
    visit->rest(600);
    EXPECT_FALSE(visit->timeline());

    visit->send<AirLayerEvent>(AirLayerEvent::SHOW_TIMELINE);
    visit->rest(600);
    visit->send<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
    visit->rest(50);
    // The tap lands 50 into the closing, for which 600 is allowed elsewhere, and must not bring
    // the list back.
    visit->tap(visit->tab());
    visit->rest(600);
    EXPECT_FALSE(visit->timeline()) << "it was on its way out";

    // In the 360° step a tap beside the list is a request for the step's main view.
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::VISUALIZATION));
    for (const QString &type : {AirLayerEvent::SHOW_TIMELINE, AirLayerEvent::HIDE_TIMELINE,
                                AirLayerEvent::SHOW_TIMELINE}) { // it turns round on its way
        visit->send<AirLayerEvent>(type);
        visit->rest(200);
    }
    ASSERT_TRUE(visit->openTimeline());
    expectRowsAgreeWithCart();
    visit->screen.tap({300, 300});
    visit->rest(600);
    EXPECT_FALSE(visit->timeline() || visit->tab()->selected());
}

} // namespace
