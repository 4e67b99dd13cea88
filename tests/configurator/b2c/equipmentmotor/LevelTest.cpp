/*
 * Plays visits to the configurator step where a level and a motor are chosen, against a demo
 * server whose answers can be held, altered, delayed or made to fail. A test starts a visit, may
 * add listeners that count or change bus events, acts through the LevelStep helper, then waits for
 * prices or for ended conflict tunnels before it checks rows, pop-ins and the cart. Listeners need
 * the bus of a started visit, so they come after the start, and early enough to catch the event
 * they are meant for. The event counts run from the start of the visit, so later waits in a test
 * ask for higher totals. A last test without a visit checks how one value is picked from a figure.
 */
#include <gtest/gtest.h>

#include <QRegularExpression>

#include "configurator/air/component/checkbox/AirCheckBox.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "visit/LevelStep.h"

using demo::FaultKind;

namespace {

// The server call that brings the prices; tests hold it or make it fail under this name.
const QString PRICES = "loadResultingBaseVCDPrices";

// Each test gets a fresh fixture, so counts, faults and listeners start anew; nothing is usable
// until start() has made the visit.
struct Level : testing::Test {
    void start(const QString &model) {
        visit = make<Visit>(VisitOptions{.module = "level", .model = model});
        step.emplace(visit);
        visit->start();
        // The counters are attached once the visit is running, so what is sent during
        // visit->start() itself is not counted. The type is captured by value because the handler
        // outlives the loop.
        for (const QString &type :
             {CriterionEvent::ADD_CRITERION_EVENT, EquipMotorModuleEvent::EQUIP_AND_MOTOR_CHOSEN,
              ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT})
            on(type, Handler{visit, [this, type] { ++sent[type]; }});
    }
    // The demo opens these models with a level and a motor; other servers leave both to the visitor.
    void leaveChoicesOpen() {
        // The cart is emptied when the initial configuration arrives, ahead of listeners of lower
        // priority, and the selection is then taken from it so that both agree. Call this after
        // start() and before waiting for the step, or the event may already have passed.
        on(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
           Handler{visit, [this] {
                       const auto model = visit->get<IConfiguratorCoreModel>();
                       model->currentCart = make<CartVO>();
                       model->takeSelectionFromCart();
                   }});
    }
    // Brings a test to the step with neither level nor motor chosen and with prices shown. It
    // returns void because the ASSERT macros return without a value.
    void open(const QString &model) {
        start(model);
        leaveChoicesOpen();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
        ASSERT_TRUE(step->waitForPrices());
    }
    // Before the step hears of it.
    void on(const QString &type, const EventHandler &handler) {
        // The high priority also lets a handler change the data an event carries before the step
        // reads it, which several tests rely on to shorten lists or alter a result.
        visit->context->moduleBus().addEventListener(type, handler, false, 100);
    }

    // Codes are joined in row order, so one comparison checks both which rows are there and how
    // they are sorted.
    QString codes(const LevelStep::Chooser &chooser) const {
        QStringList all;
        for (const auto &row : step->rows(chooser)) all << row->vo()->id;
        return all.join(' ');
    }
    // The digits of the price that a row shows.
    QString price(const LevelStep::Chooser &chooser, const QString &code) const {
        // All that is not a digit is dropped, so a text like "18 190 €" gives "18190". A row
        // without a euro sign gives an empty string, which is what tests expect while a price is
        // loading or has failed.
        const auto field = visit->findText("€", step->row(chooser, code));
        return field ? field->text().remove(QRegularExpression("\\D")) : QString();
    }
    // The count is a total since start(), not since the last wait: after two ended tunnels,
    // waiting for 2 returns at once and the next change must be awaited with 3. Tunnels that end
    // in a refusal count too.
    bool waitForEnds(int count) {
        return visit->waitFor(
            [&] { return sent[ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT] >= count; });
    }
    // Waits until the pop-in is really gone, so that the next tap meets the step and a later
    // search for a pop-in cannot find this one.
    void closePopIn() {
        visit->rest(600);
        visit->tap(visit->find<AirPopInControlsButton>());
        ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));
    }

    Ref<Visit> visit;
    // Optional because the helper needs the visit, which exists only from start() on.
    std::optional<LevelStep> step;
    // Reading a type that was not sent yet gives 0, so tests can compare without checking for the
    // key.
    QHash<QString, int> sent;
};

} // namespace

TEST_F(Level, OneChoiceNarrowsTheOtherAndBothLeadOn) {
    open("PETREL");
    EXPECT_EQ(price(step->levels(), "ESCALE"), "18190");
    EXPECT_FALSE(step->view()->validateButton()->isVisible());
    visit->rest(600);
    visit->see("level-invitation");
    EXPECT_TRUE(visit->findText("une finition et un moteur pour voir"));

    ASSERT_TRUE(step->choose(step->levels(), "RIVE"));
    ASSERT_TRUE(step->waitForPrices());
    EXPECT_TRUE(visit->findText("Choisissez un moteur pour voir"));
    // With RIVE two of the five motors are left; the other three are found behind the button
    // tapped below.
    EXPECT_EQ(codes(step->motors()), "Z95 T90");
    EXPECT_EQ(price(step->motors(), "T90"), "17790");

    ASSERT_TRUE(step->open(step->motors()));
    // The last text button of the chooser switches to the motors that do not go with the chosen
    // level. It is tapped again further down to return to the list that holds T90.
    step->tap(visit->findAll<IAirButtonText>(step->motors()).last());
    EXPECT_EQ(codes(step->motors()), "Z95A Z130A T115");
    EXPECT_TRUE(visit->findText("ne correspondent pas", step->motors()));
    EXPECT_TRUE(step->motors()->banner()->isOpen());
    visit->rest(300);
    visit->see("level-forbidden");
    step->tap(visit->findAll<IAirButtonText>(step->motors()).last());

    ASSERT_TRUE(step->choose(step->motors(), "T90"));
    ASSERT_TRUE(step->choose(step->levels(), "ESCALE"));
    // Three choices were made, RIVE, T90 and ESCALE, yet the pair was announced a single time.
    EXPECT_EQ(sent[EquipMotorModuleEvent::EQUIP_AND_MOTOR_CHOSEN], 1);
    step->tap(step->view()->validateButton());
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION));

    // The second visit asks for no list.
    for (const char *list : {"loadEquipmentLevels", "loadMotorizationData"})
        visit->server.faults().set(list, FaultKind::Refused);
    // If the step asked for its lists again, the refusals just set would bring up a pop-in; the
    // check for none below proves that the kept lists were used.
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::EQUIPMENTS_MOTORS));
    EXPECT_EQ(step->chosen(step->levels()) + step->chosen(step->motors()), "ESCALET90");
    EXPECT_TRUE(step->view()->validateButton()->isVisible());
    EXPECT_TRUE(step->row(step->motors(), "T90")->vo()->image);
    ASSERT_TRUE(step->waitForPrices());
    // The price belongs to the pair: T90 showed 17790 with RIVE and is at 19690 with ESCALE.
    EXPECT_EQ(price(step->motors(), "T90"), "19690");
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
    visit->rest(600);
    visit->see("level-again");
}

TEST_F(Level, AnotherColourShowsOnTheKeptListWithoutDisturbingIt) {
    start("ARDISE");
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
    // The row is looked up anew on each call, since the list may have been refreshed in between. A
    // missing picture gives a null image, so the lambda can be polled.
    const auto picture = [&] {
        const auto item = step->row(step->levels(), "ESCALE")->vo();
        return item->image ? item->image->image() : QImage();
    };
    ASSERT_TRUE(step->waitForPrices() && visit->waitFor([&] { return !picture().isNull(); }));
    const QImage before = picture();
    // The first request after the colour change fails, so the old picture has to stay until a
    // later request brings the new one.
    visit->server.faults().set("loadEquipmentLevels", FaultKind::Refused);
    ASSERT_TRUE(visit->choose("MAREE") && step->open(step->levels()));
    EXPECT_FALSE(picture().isNull());
    visit->rest(5000); // until the server is asked again
    EXPECT_TRUE(visit->waitFor([&] { return picture() != before; }));
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
    // The refresh must neither close the chooser opened above nor lose the level the car came
    // with.
    EXPECT_TRUE(step->levels()->banner()->isOpen());
    EXPECT_EQ(step->chosen(step->levels()), "RIVE");
}

TEST_F(Level, ARemovalBesideTheStepBringsTheFormerCabinBackAndLeavesTheColumnInLine) {
    start("ARDISE");
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
    // Reads the picture on the banner of the levels, or a null image as long as there is none.
    const auto cabin = [&] {
        const auto &image = step->levels()->banner()->vo()->image;
        return image ? image->image() : QImage();
    };
    ASSERT_TRUE(visit->waitFor([&] { return !cabin().isNull(); }));
    const QImage before = cabin();
    ASSERT_TRUE(visit->choose("MAREE")); // its mirrors can be seen
    ASSERT_TRUE(visit->waitFor([&] { return cabin() != before; }));

    // The right edge in stage coordinates, so that parts with different parents can be compared.
    const auto end = [&](const Ref<IDisplayObject> &part) {
        return part->getBounds(visit->screen.stage).right();
    };
    const double usual = end(step->levels());
    // The timeline menu pushes the column to the left. The removal is sent while it is in that
    // state, because the new layout must not put the chooser back at its usual width by itself.
    visit->tap(visit->find<B2CTimeLineMenuView>());
    visit->rest(900);
    ASSERT_LT(end(step->levels()), usual - 100);
    visit->send<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT,
                                visit->get<IConfiguratorCoreModel>()->getCriteriaById("MAREE"));
    EXPECT_TRUE(visit->waitFor([&] { return cabin() == before; }));
    // Chooser and button have to end at the same place, wherever the open menu has put them.
    EXPECT_NEAR(end(step->levels()), end(step->view()->validateButton()), 12) << "but for a shadow";
}

TEST_F(Level, OneChooserIsOpenAtATimeAndATapBesideClosesIt) {
    open("MIREN");
    ASSERT_TRUE(step->open(step->levels()));
    ASSERT_TRUE(step->open(step->motors()));
    EXPECT_FALSE(step->levels()->banner()->isOpen());

    // The drag goes up by 200, enough to scroll past 100, and the long rest lets the movement run
    // out before the position is read.
    visit->screen.drag({20, 600}, {20, 400});
    visit->rest(3000);
    EXPECT_GT(step->view()->scrollView()->currentScrollY(), 100);
    EXPECT_TRUE(step->motors()->banner()->isOpen()) << "a drag is no tap";
    // The tap lands where the drag ended, so the difference in outcome comes from the gesture and
    // not from the place.
    visit->screen.tap({20, 400});
    visit->rest(600);
    EXPECT_FALSE(step->motors()->banner()->isOpen());
    EXPECT_LT(step->view()->scrollView()->currentScrollY(), 100);
}

TEST_F(Level, TheOnlyLevelAndTheOnlyMotorAreChosenOnce) {
    start("PETREL");
    leaveChoicesOpen();
    // Removes the second entry until one is left; lists with one entry or none stay as they are.
    // The list is changed in place, so the step, which hears of the event later, sees a single
    // choice.
    const auto keepFirst = [](const List<DCriterion> &all) {
        while (all.size() > 1) all.removeAt(1);
    };
    on(ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST,
       Handler{visit,
               [=](ParseEquipmentsDataEvent &event) { keepFirst(event.equipmentsToParse->criteria); }});
    on(ParseMotorsDataEvent::PARSE_MOTORS_REQUEST,
       Handler{visit,
               [=](ParseMotorsDataEvent &event) { keepFirst(event.motorsToParse->motors->criteria); }});
    // Starts at -1 so that a slide that never reported its end cannot pass for one that ended with
    // no choice made, which gives 0.
    int early = -1;
    on(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
       Handler{visit, [&] { early = sent[CriterionEvent::ADD_CRITERION_EVENT]; }});
    // One tunnel ends for the level and one for the motor, both chosen without a tap.
    ASSERT_TRUE(waitForEnds(2));
    EXPECT_EQ(early, 0) << "a question would lie over the slide";
    ASSERT_TRUE(step->waitForPrices());
    // Leaves time for a wrongly repeated choice to show up in the count below.
    visit->rest(1000);
    const auto cart = visit->get<IConfiguratorCoreModel>()->currentCart;
    EXPECT_EQ(cart->equipmentLevel->code + cart->motor->code, "RIVEZ95");
    EXPECT_EQ(sent[CriterionEvent::ADD_CRITERION_EVENT], 2);
    EXPECT_TRUE(step->view()->validateButton()->isVisible());
}

TEST_F(Level, AnAutomaticChoiceThatNeverReachesTheCartIsNotRepeated) {
    start("MIRENELVO");
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
    on(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT,
       Handler{visit, [](ConfirmedCriterionEvent &change) {
                   // Turns the motor's state back to merely possible before the step reads the
                   // result, so the automatic choice looks as if it had no effect.
                   change.selectionResult->states.put("E80", DState::POSSIBLE);
               }});
    ASSERT_TRUE(step->choose(step->levels(), "ESCALE")); // it has a single motor
    ASSERT_TRUE(waitForEnds(2));
    ASSERT_TRUE(step->waitForPrices());
    // One choice is the tapped level, the other the automatic motor; trying the motor again would
    // make it 3.
    EXPECT_EQ(sent[CriterionEvent::ADD_CRITERION_EVENT], 2);
}

TEST_F(Level, MotorsThatComeLateKnowOfTheLevelChosenMeanwhile) {
    start("PETREL");
    leaveChoicesOpen();
    // Holds back the motors while the levels arrive, so that a level can be chosen before there is
    // a list of motors.
    visit->hold("loadMotorizationData");
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
    ASSERT_TRUE(visit->waitFor([&] { return !step->rows(step->levels()).isEmpty(); }));
    visit->see("level-waiting");
    EXPECT_FALSE(visit->findText("pour voir votre voiture")) << "the car may have both";
    // It lacks a motor, and the held answer, asked for without a level, has them all.
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT,
                                visit->get<AirServicesModulesDataCacheModel>()->equipments->criteria.at(1));
    // The level is settled while the motors are still missing, so the filter has to be applied
    // when their list arrives.
    ASSERT_TRUE(waitForEnds(1));
    ASSERT_TRUE(step->rows(step->motors()).isEmpty());
    ASSERT_TRUE(visit->release() && step->waitForPrices());
    // The model has five motors; Z130A is missing here because it does not go with the chosen
    // level.
    EXPECT_EQ(codes(step->motors()), "Z95 Z95A T90 T115");
}

TEST_F(Level, APriceIsNeverThatOfAnEarlierChoice) {
    open("PETREL");
    // With no level chosen T90 already shows 17790, the same as with RIVE, so the comparison with
    // later levels starts from a known price.
    ASSERT_EQ(price(step->motors(), "T90"), "17790");
    QStringList told;
    on(ParseResultingVCDPricesEvent::PARSE_VCD_PRICES_EVENT,
       Handler{visit, [&](ParseResultingVCDPricesEvent &event) {
                   // An answer without T90 is noted as "none", so the size of the list counts
                   // answers whether or not they have this price.
                   const auto one = event.criterionPrices.value("T90");
                   told << (one ? QString::number(one->price->referencePrice) : "none");
               }});

    ASSERT_TRUE(step->choose(step->levels(), "RIVE") && step->waitForPrices());
    told.clear();
    ASSERT_TRUE(step->choose(step->motors(), "T90") && step->waitForPrices());
    // A second request for the same choice would add another entry within this time.
    visit->rest(1500);
    EXPECT_EQ(told.size(), 1) << "one choice asks once";
    told.clear();

    visit->hold(PRICES);
    ASSERT_TRUE(step->choose(step->levels(), "ESCALE"));
    // The price for RIVE must go as soon as the level changes, although the answer for ESCALE is
    // still held.
    EXPECT_EQ(price(step->motors(), "T90"), "");
    ASSERT_TRUE(step->choose(step->levels(), "LITTORAL"));
    ASSERT_TRUE(told.isEmpty()) << "the first answer was to come late";
    ASSERT_TRUE(visit->release());
    ASSERT_TRUE(visit->waitFor([&] { return !told.isEmpty(); }));
    // Two choices are waiting for prices when the hold ends. What is shown must be that of
    // LITTORAL, the later one, whichever request was held first.
    EXPECT_EQ(price(step->motors(), "T90"), "21490");

    // The count of 100 outlasts repeated requests, so no retry can succeed during the rest.
    visit->server.faults().set(PRICES, FaultKind::Error, 100);
    ASSERT_TRUE(step->choose(step->levels(), "GRANDCAP"));
    visit->rest(1500);
    EXPECT_EQ(price(step->motors(), "T90"), "");
    // Missing prices leave the row blank but do not interrupt the visitor with a pop-in.
    EXPECT_FALSE(visit->find<AirPopInCoreView>());

    visit->server.faults().clear();
    ASSERT_TRUE(step->choose(step->levels(), "LITTORAL"));
    ASSERT_TRUE(step->waitForPrices());
    EXPECT_EQ(price(step->motors(), "T90"), "21490");
}

TEST_F(Level, PricesThatFailAreAskedForAgain) {
    open("PETREL");
    visit->server.faults().set(PRICES, FaultKind::Refused, 100);
    ASSERT_TRUE(step->choose(step->levels(), "LITTORAL"));
    visit->rest(1500);
    EXPECT_EQ(price(step->motors(), "T90"), "") << "another level has other prices";
    // The faults go before the clock moves, so that the request made when the waiting time is over
    // gets an answer.
    visit->server.faults().clear();
    // Moves the clock on instead of really waiting for the next attempt.
    Clock::advance(10000);
    ASSERT_TRUE(step->waitForPrices());
    EXPECT_EQ(price(step->motors(), "T90"), "21490");
}

TEST_F(Level, APickShowsAtOnceAndGoesBackWhenItIsRefused) {
    open("PETREL");
    visit->server.faults().set("selectData", FaultKind::Exception);
    ASSERT_TRUE(step->open(step->levels()));
    // Unlike choose(), this is followed by a check before the answer has come, to catch the choice
    // being shown in advance.
    step->pick(step->levels(), "RIVE");
    EXPECT_EQ(step->chosen(step->levels()), "RIVE") << "the answer is still on its way";
    ASSERT_TRUE(waitForEnds(1));
    closePopIn();
    // No level was chosen before, so going back means none at all. The choice after it shows that
    // the step still takes one.
    EXPECT_EQ(step->chosen(step->levels()), "");
    EXPECT_TRUE(step->choose(step->levels(), "ESCALE"));
}

TEST_F(Level, AFilterNarrowsTheLevelsUntilItIsTakenOff) {
    open("PETREL");
    const QString all = codes(step->levels());
    const auto box = visit->find<AirCheckBox>();

    // Set without a number, the fault is used up by the first tap; the second tap on the same box
    // goes through.
    visit->server.faults().set("selectData", FaultKind::Exception);
    step->tap(box);
    ASSERT_TRUE(waitForEnds(1));
    EXPECT_FALSE(box->isSelected()) << "the server refused it";
    closePopIn();

    step->tap(box);
    ASSERT_TRUE(waitForEnds(2));
    ASSERT_TRUE(step->waitForPrices());
    EXPECT_TRUE(box->isSelected());
    // Compares the lengths of the joined codes: fewer levels make a shorter text.
    EXPECT_LT(codes(step->levels()).size(), all.size());

    step->tap(box);
    ASSERT_TRUE(waitForEnds(3));
    EXPECT_EQ(codes(step->levels()), all);
    EXPECT_FALSE(box->isSelected());
    EXPECT_TRUE(step->waitForPrices());
}

// The first two are of one group.
TEST_F(Level, SeveralTicksStayWhileTheServerIsAskedForEach) {
    open("PETREL");
    const auto boxes = visit->findAll<AirCheckBox>().first(3);
    // Collects how many boxes are ticked each time a tunnel ends; a set, so equal counts leave one
    // entry.
    QSet<int> ticks;
    // The priority of -1 runs this after the step has dealt with the event, the reverse of on(),
    // so it sees the ticks as the step leaves them.
    visit->context->moduleBus().addEventListener(
        ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
        Handler{visit, [&] { ticks << std::ranges::count_if(boxes, &AirCheckBox::isSelected); }}, false, -1);
    // With the answers held, all three taps are made before the first one is settled.
    visit->hold("selectData");
    for (const auto &box : boxes) step->tap(box);
    ASSERT_TRUE(visit->release() && waitForEnds(3));
    // Had a tick vanished for a moment while another answer was handled, the set would hold 2
    // beside 3.
    EXPECT_EQ(ticks, QSet<int>{3});
}

// By the demo, the car comes with the lowest level, which lacks what the box asks for.
TEST_F(Level, ABoxThatNeedsAnotherLevelOnlyAsksWhichOne) {
    start("MIREN");
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS) && step->waitForPrices());
    const auto asks = [&] { return bool(visit->find<AirPopInEquipmentsTemplateView>()); };
    const auto box = visit->find<AirCheckBox>();
    step->tap(box);
    ASSERT_TRUE(visit->waitFor(asks));
    // Closing the question is a refusal: the box loses its tick and the level stays.
    closePopIn();
    EXPECT_FALSE(box->isSelected());
    EXPECT_EQ(step->chosen(step->levels()), "RIVE");

    step->tap(box);
    ASSERT_TRUE(visit->waitFor(asks));
    visit->rest(600);
    // The last item of the question is the level LITTORAL, which the later checks expect.
    visit->tap(visit->findAll<AirVisualItem>(visit->find<AirPopInEquipmentsTemplateView>()).last());
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInImpliedTemplateView>()); }));
    visit->rest(600);
    EXPECT_TRUE(visit->findText("va avec la finition Littoral, qui remplace Rive"));
    EXPECT_TRUE(box->isSelected()) << "while more is asked";
    ASSERT_TRUE(visit->press(ConfiguratorBundleUtil::getString("nexil.application.popin.controls.confirm")));
    ASSERT_TRUE(waitForEnds(3)) << "of both questions about the level, and of the change";
    EXPECT_TRUE(box->isSelected());
    EXPECT_EQ(step->chosen(step->levels()), "LITTORAL");
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));
}

TEST_F(Level, OneQuestionNamesTheLevelThatGoesAndTheOneThatComes) {
    open("GREVAN");
    ASSERT_TRUE(step->choose(step->levels(), "ESCALE"));
    step->tap(visit->findAll<AirCheckBox>().last());
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInIncompatibilityTemplateView>()); }));
    visit->rest(600);
    EXPECT_TRUE(visit->findText("va avec la finition Littoral, qui remplace Escale"));
    ASSERT_TRUE(visit->press(ConfiguratorBundleUtil::getString("nexil.application.popin.controls.confirm")));
    // The first end belongs to the choice of ESCALE, the second to the box, so the single question
    // settles both the option and the level.
    ASSERT_TRUE(waitForEnds(2));
    EXPECT_EQ(step->chosen(step->levels()), "LITTORAL");
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));
}

TEST_F(Level, AnElectricMotorTellsOfItsRangeAndOfItsOwnFigures) {
    open("SOLVANE");
    ASSERT_TRUE(step->choose(step->motors(), "E80"));
    ASSERT_TRUE(step->open(step->motors()));
    // The figures are read on a motor other than the chosen one, so that mixing up the two would
    // be noticed.
    const auto other = step->row(step->motors(), "E136");
    EXPECT_TRUE(visit->findText(ConfiguratorBundleUtil::getString("nexil.motor.legalMentions.2"), other));
    visit->see("level-electric");

    Ref<DConfiguration> asked;
    on(AirPopInEvent::SHOW_TECH_MENTION,
       Handler{visit, [&](AirPopInEvent &event) { asked = event.dconfiguration; }});
    step->tap(visit->findText("autonomie", visit->find<IAirTechMentionButton>(other)));
    ASSERT_TRUE(asked);
    // The explanation is asked for a configuration in which E136 takes the place of E80, while the
    // current configuration keeps E80: opening the terms must not change the car.
    EXPECT_EQ(asked->selectedCriteria.last(), "E136");
    EXPECT_FALSE(asked->selectedCriteria.contains("E80"));
    EXPECT_TRUE(visit->get<IConfiguratorCoreModel>()->currentConfiguration->selectedCriteria.contains("E80"));
    EXPECT_TRUE(visit->waitFor([&] { return static_cast<bool>(visit->find<AirPopInCoreView>()); }));
    closePopIn();
}

TEST_F(Level, MonthlyOffersShowWhenTheFinanceServiceAnswers) {
    open("SOLVANE");
    ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated = true;
    const auto offers = Map<QString, FinanceOffer>::of();
    // Plays the finance service: it fills the map for the codes asked for and sends it back on the
    // bus. LITTORAL costs 249 a month and any other code 199, so a level and a motor can be told
    // apart.
    on(LoadMultipleDefaultOfferEvent::LOAD,
       Handler{visit, [&](LoadMultipleDefaultOfferEvent &request) {
                   for (const QString &code : request.offers.keys()) {
                       const auto offer = make<FinanceOffer>();
                       offer->monthlyPayment = code == "LITTORAL" ? "249" : "199";
                       offers.put(code, offer);
                   }
                   visit->send<ParseEquipmentsFinanceDataEvent>(
                       ParseEquipmentsFinanceDataEvent::PARSE_EQUIPMENTS_FINANCE_DATA_EVENT, offers);
               }});
    Ref<FinanceOffer> explained;
    on(PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN,
       Handler{visit, [&](PopinFinanceLegalsEvent &event) { explained = event.offer; }});

    ASSERT_TRUE(step->choose(step->levels(), "LITTORAL"));
    ASSERT_TRUE(step->waitForPrices());
    EXPECT_TRUE(visit->findText("249", visit->find<BannerTitleBloc>(step->levels())));
    EXPECT_TRUE(visit->findText("249")->text().contains("\nLocation de batterie"));
    EXPECT_TRUE(visit->findText("199", step->row(step->motors(), "E136")));
    visit->see("level-offer");
    // The second button on the banner opens the terms of the offer. The tap must stay with that
    // button and not also open the chooser.
    step->tap(visit->findAll<ModifyButton>(step->levels()).at(1));
    EXPECT_EQ(explained, offers.value("LITTORAL"));
    EXPECT_FALSE(step->levels()->banner()->isOpen());
}

TEST_F(Level, TheTermsOfAnotherLevelsOfferNameThatOnesPrice) {
    open("MIREN");
    ASSERT_TRUE(step->choose(step->levels(), "LITTORAL") && step->waitForPrices());
    ASSERT_TRUE(step->open(step->levels()));
    // Goes through all levels and not just the chosen LITTORAL, since the terms have to give the
    // price of the row whose label was tapped.
    for (const auto &row : step->rows(step->levels())) {
        step->tap(visit->find<IAirPromoTagLabel>(row));
        visit->rest(900);
        const QString terms = visit->texts(visit->find<AirPopInCoreView>()).join('|');
        // Spaces are taken out of the terms because price() returns bare digits: "18 190" has to
        // match "18190".
        EXPECT_TRUE(
            QString(terms).remove(QRegularExpression("\\s")).contains(price(step->levels(), row->vo()->id)))
            << qPrintable(terms);
        closePopIn();
    }
}

TEST_F(Level, WithoutItsListsTheStepSaysSo) {
    start("PETREL");
    // Set right after the start, before the step has asked for its levels.
    visit->server.faults().set("loadEquipmentLevels", FaultKind::Refused);
    EXPECT_TRUE(visit->waitFor([&] { return static_cast<bool>(visit->find<AirPopInCoreView>()); }));
}

TEST_F(Level, WithoutAListTheCarsOwnMotorIsThereWithTheFiguresThatSaySomething) {
    start("PETREL");
    // The answer arrives but has no motors in it, so the step has to fall back on the motor in the
    // cart.
    visit->server.alter<DMotorizationData>("loadMotorizationData",
                                           [](DMotorizationData &answer) { answer.motors = nullptr; });
    on(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
       Handler{visit, [this] {
                   const auto motor = visit->get<IConfiguratorCoreModel>()->currentCart->motor;
                   // A figure without a name tells the visitor nothing and should not be among the
                   // details counted below.
                   motor->power->criteria.first()->name.clear();
               }});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS) && step->open(step->motors()));
    ASSERT_EQ(codes(step->motors()), step->chosen(step->motors()));
    EXPECT_EQ(step->rows(step->motors())[0]->vo()->details.size(), 6);
}

TEST_F(Level, AServerThatFallsSilentLeavesNobodyWaiting) {
    open("PETREL");
    // The last choice's prices are asked for after the held ones: no other call meets the short time-out.
    visit->hold(PRICES);
    ASSERT_TRUE(step->choose(step->levels(), "LITTORAL") && visit->isHeld());
    ASSERT_TRUE(step->choose(step->levels(), "ESCALE"));
    const QString loading = ConfiguratorBundleUtil::getString(B2CEquipMotorBundleModel::BANNER_PRICE_LOADING);
    EXPECT_TRUE(visit->findText(loading, step->levels()));
    // Shortened only now that the other calls are done; the rest of 1500 below is well beyond 300,
    // so the silent calls have timed out by then.
    visit->get<IConfiguratorRemoteObject>()->remoteObject()->setTimeout(300);
    visit->server.faults().set(PRICES, FaultKind::Silent, 100);
    ASSERT_TRUE(visit->release());
    visit->rest(1500);
    EXPECT_EQ(price(step->motors(), "T90"), "");
    // A time-out on prices stays quiet, whereas one on a choice, tested next, has to tell the
    // visitor.
    EXPECT_TRUE(visit->popIns.empty());

    visit->server.faults().set("selectData", FaultKind::Silent);
    ASSERT_TRUE(step->open(step->levels()));
    step->pick(step->levels(), "RIVE");
    ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == 1; }));
    visit->rest(900);
    visit->tap(visit->findText(visit->popIns.back()->controls.front()->label)); // back
    // The choices of LITTORAL and ESCALE ended first; the third end is that of the abandoned RIVE,
    // after which ESCALE is shown again.
    ASSERT_TRUE(waitForEnds(3));
    EXPECT_EQ(step->chosen(step->levels()), "ESCALE");
}

TEST(Motors, TheGreatestValueOfAFigureIsShown) {
    const struct {
        std::vector<double> values;
        // Position of the expected criterion. Of equal values the first wins, so {1, 2, 2} gives
        // 1; NaN is passed over, a lone negative value still counts, and -1 stands for an empty
        // list.
        int relevant;
    } cases[] = {{{1, 2, 2}, 1}, {{0, 0}, 0}, {{NaN, 1}, 1}, {{-3}, 0}, {{}, -1}};
    for (const auto &one : cases) {
        const auto figure = make<DTechnicalCriterionObject>();
        figure->criteria = List<DCriterion>::of();
        for (const double value : one.values) {
            const auto criterion = make<DTechnicalCriterion>();
            criterion->value = value;
            figure->criteria.add(criterion);
        }
        EXPECT_EQ(B2CExpandMotorsManager::getRelevantCriteria(figure), figure->criteria.at(one.relevant));
    }
}

TEST_F(Level, MotorsCanBeSortedByAvailabilityThenEnergyThenName) {
    open("PETREL");
    ASSERT_TRUE(step->choose(step->levels(), "RIVE"));
    // The manager comes from the module's own injector, which is reached through the parent of the
    // view.
    const auto module = step->view()->parent().as<AirConfiguratorModule>();
    QStringList sorted;
    for (const auto &motor : module->context()->injector().get<B2CExpandMotorsManager>()->getMotorsItems())
        sorted << motor->code;
    // T90 and Z95 go with RIVE and so come first; T115 leads those that do not, ahead of Z95A and
    // Z130A. The chooser itself shows the first two the other way round.
    EXPECT_EQ(sorted.mid(0, 3).join(' '), "T90 Z95 T115");
}
