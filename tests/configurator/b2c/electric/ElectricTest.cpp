/*
 * Drives the step where a car's battery is rented: sliders set the months and the yearly distance,
 * cells switch services on and off, and the tests read the rent, the footer, the cells and the
 * rentals in the cart. One rule runs through them: a slider changes what the screen shows, while
 * the cart takes the new terms when a service is chosen or when the visitor leaves and accepts the
 * question. Server answers are altered, held or made to fail before the action that needs them.
 * The visit has to arrive at the step before its model can be reached.
 */
#include <gtest/gtest.h>

#include <QUrlQuery>

#include "configurator/air/component/form/IForm.h"
#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/help/FAQModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/multilang/AirMultiLangModel.h"
#include "configurator/b2c/electric/AirContentPopinPrice.h"
#include "configurator/b2c/electric/AirModuleElvoModel.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/simulator/SimulatorView.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "platform/net/CannedServer.h"
#include "support/WebPages.h"
#include "visit/ElectricStep.h"

namespace {

using Step = AirModuleOrigin;
using Look = AirGridItemState;
using demo::FaultKind;

// Both are for 10 000 km a year and differ in the duration, 36 months against 48. Codes ending in
// D0, further down, stand for 5 000 km a year.
const QString USUAL = u"BATTERYM36D2"_s, LONGER = u"BATTERYM48D2"_s;

struct Electric : testing::Test {
    // A failed assertion in here returns from this helper alone, which is why callers wrap it in
    // ASSERT_NO_FATAL_FAILURE.
    void open(const QString &locale = u"fr_FR"_s,
              const std::function<void(demo::DemoServer &)> &prepare = {}) {
        // An assignment builds its right side first. Without this line a second open() in one test
        // would start a new visit while the old one is still alive.
        visit = nullptr;
        visit = make<ElectricVisit>(VisitOptions{.module = "electric", .model = "MIRENELVO"});
        // Runs before start(), so that even the first answers of the server are the altered ones.
        if (prepare) prepare(visit->server);
        ConfiguratorVarsSingleton::getInstance().locale = locale;
        visit->start();
        visit->get<AirMultiLangModel>()->setCurrentLocale(locale);
        ASSERT_TRUE(visit->arrives());
        ASSERT_EQ(ConfiguratorVarsSingleton::getInstance().locale, locale);
    }
    // The model lives in the module's own injector, which is reached from the view's parent. It
    // therefore needs the step on the screen, unlike what visit->get() finds.
    Ref<AirModuleElvoModel> model() {
        return visit->view()
            ->parent()
            .as<AirConfiguratorModule>()
            ->context()
            ->injector()
            .get<AirModuleElvoModel>();
    }
    // Asks for the step over the bus, without a tap and without waiting for arrival, so a caller
    // can look at the question that comes up instead.
    void goTo(Step step) {
        visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
    }
    // The count is of pop-ins shown since the visit began, closed ones included. Callers pass the
    // present size plus one to wait for the next message.
    void closeMessage(size_t count) {
        ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == count; }));
        visit->rest(900);
        // A plain message has a single button; a question with two answers would fail here instead
        // of being answered by accident.
        ASSERT_EQ(visit->popIns.back()->controls.size(), 1u);
        visit->tap(visit->findText(visit->popIns.back()->controls.front()->label));
        visit->rest(1200);
    }

    // Made by open(), or by the test itself when it needs another device, module or model; such a
    // test also has to call start().
    Ref<ElectricVisit> visit;
};

// Builds one service of a price list. Each pair is the months and the distance over the whole
// term, not per year: {36, 27000} means 9 000 a year. The tariff codes are put together from both,
// as in BY_MONTHS-24-0, so a test that needs a code known to the car overwrites it.
Ref<DServiceBaremeObject> group(const QString &code, const QList<std::pair<int, int>> &terms,
                                DServicePriceType type = DServicePriceType::RENTAL) {
    const auto result = make<DServiceBaremeObject>();
    result->code = code;
    result->priceType = type;
    result->criteria = List<DCriterion>::of();
    for (const auto &[months, mileage] : terms) {
        const auto tariff = make<DServiceBareme>();
        tariff->code = u"%1-%2-%3"_s.arg(code).arg(months).arg(mileage);
        tariff->name = code;
        tariff->length = months;
        tariff->mileage = mileage;
        result->criteria.add(tariff);
    }
    return result;
}

} // namespace

TEST_F(Electric, the_sliders_reach_every_tariff_in_kilometres_and_in_miles) {
    for (const auto &[locale, count] : {std::pair(u"fr_FR"_s, 44), std::pair(u"en_UK"_s, 36)}) {
        ASSERT_NO_FATAL_FAILURE(open(locale));
        visit->see("electric-" + locale);
        QSet<QString> reached;
        // The loop walks a copy, so it stays sound even if a slide makes the slider rebuild its
        // values. The distances are read anew for each duration, as they may differ from one to
        // the next.
        for (const double months : QList(visit->months()->rangeValuePossible())) {
            visit->slide(visit->months(), months);
            for (const double distance : QList(visit->distance()->rangeValuePossible())) {
                visit->slide(visit->distance(), distance);
                const auto tariff = model()->getCurrentBatteryRentalServiceBareme();
                EXPECT_EQ(tariff->length, months);
                // The slider speaks of a year, the tariff of the whole term: 10 000 a year for 36
                // months must find the tariff of 30 000.
                EXPECT_EQ(tariff->mileage, distance * months / 12);
                EXPECT_EQ(visit->rent(), ElvoTexts::perMonth(PriceHelper::getItemPrice(tariff)));
                reached << tariff->code;
            }
        }
        // The set drops repeated codes, so the count proves that the slider positions lead to that
        // many different tariffs and not to the same few.
        EXPECT_EQ(reached.size(), count);
        EXPECT_TRUE(visit->view()->panel()->opened());
    }
}

TEST_F(Electric, an_odd_price_list_is_filtered_and_its_gaps_are_stepped_over) {
    ASSERT_NO_FATAL_FAILURE(open(u"en_UK"_s));
    const auto list = model();
    // By the year the battery's tariffs come to 4500, 4000, 13500, 4500, 27000 and 9000, beside
    // one without a duration. The 4000 and the 27000 make no stop on the distance slider, and the
    // zero makes none on the duration slider, although 12 months stays.
    list->setDatas(List<DServiceBaremeObject>::of(
        {group(CartVO::BATTERY_RENTAL_CODE,
               {{36, 13500}, {36, 12000}, {0, 4500}, {29, 32625}, {29, 10875}, {12, 27000}, {36, 27000}}),
         group("CASH", {{36, 1}}, DServicePriceType::CASH), group("EMPTIED", {{36, 1}})}));
    EXPECT_EQ(list->getAllMileageByYear(), (QList<double>{4500, 7500, 9000, 13500})); // 7500 is the car's own
    EXPECT_EQ(list->getAllDuration(), (QList<double>{12, 29, 36}));
    // The filter spares a group that is not rented: its tariff of 1 over 36 months is still there.
    // Neither this group nor EMPTIED gives a cell, hence the empty grid below.
    EXPECT_EQ(list->getServiceBaremeObjectByID("CASH")->criteria.size(), 1);
    EXPECT_TRUE(list->servicesGridItemVo().isEmpty());

    // Just one tariff comes to 13500 a year, 32625 over 29 months, so choosing the distance has to
    // move the duration as well.
    list->setCurrentMileageByYear(13500); // computed, it would be a mile short
    EXPECT_EQ(list->currentDuration(), 29u);
    EXPECT_EQ(list->currentMileage(), 32625u);
    // There is no tariff of 40500 over 36 months. The model keeps the duration and takes 9000 a
    // year, the nearest distance those 36 months have.
    list->setCurrentDurationByMileageByYear(36, 13500);
    EXPECT_EQ(list->currentMileageByYear(), 9000u);

    EXPECT_EQ(std::pair(list->getMinMileageByYear(), list->getMaxMileage()), std::pair(4500.0, 27000.0));
    EXPECT_EQ(std::pair(list->getMinDuration(), list->getMaxDuration()), std::pair(12.0, 36.0));
    // No tariff has 6000 a year, and the answer is then not a number. It has to be tested with
    // isnan, since NaN compares equal to nothing, not even itself.
    EXPECT_TRUE(std::isnan(list->getMaxDurationByMileageYear(6000)));

    // 15000 over 36 months is 5000 a year, while 15001 is 5000.33 and makes no stop. As the first
    // tariff bears the code of the car's battery, its 5000 also stands in for the 7500 that was
    // added above.
    const auto own = group(CartVO::BATTERY_RENTAL_CODE, {{36, 15000}, {36, 15001}});
    own->criteria.first()->code = USUAL; // as the car has it
    // BY_MONTHS has tariffs without a distance. They are matched by duration alone, so the current
    // 36 months pick the second one.
    list->setDatas(List<DServiceBaremeObject>::of({own, group("BY_MONTHS", {{24, 0}, {36, 0}})}));
    EXPECT_EQ(list->getAllMileageByYear(), QList<double>{5000});
    EXPECT_EQ(list->getCurrentServiceBaremeByID("BY_MONTHS")->length, 36);
}

TEST_F(Electric, services_follow_the_terms_and_count_in_the_rent) {
    ASSERT_NO_FATAL_FAILURE(open());
    EXPECT_EQ(visit->rent(), "63 €/mois");
    EXPECT_TRUE(visit->findText("21 €/mois", visit->cell("ELVOSERENITY")));
    visit->tapService("ELVOSWITCH");
    visit->tapService("ELVOREMOTE"); // before the first answer; it has one tariff for all terms
    ASSERT_TRUE(visit->comesToRent({USUAL, "ELVOREMOTE", "ELVOSWITCHM36D2"}));
    visit->setPanel(true);
    // The battery makes 63 of this and ELVOREMOTE 4, which leaves 17 for ELVOSWITCH.
    EXPECT_EQ(visit->rent(), "84 €/mois");
    EXPECT_TRUE(visit->findText("84 €/mois, 36\u00A0mois, 10 000\u00A0km/an", visit->footer()));

    visit->slide(visit->months(), 48);
    // ELVOSWITCH has no tariff for 48 months and drops out of the sum: 61 for the longer battery
    // and 4 for ELVOREMOTE.
    EXPECT_EQ(visit->rent(), "65 €/mois");
    EXPECT_TRUE(visit->findText("Indisponible avec ce contrat", visit->cell("ELVOSWITCH")));
    // A tap on a cell that is ruled out must change nothing. The choice is kept meanwhile, as the
    // return to 36 months shows.
    visit->tapService("ELVOSWITCH");
    EXPECT_EQ(visit->cell("ELVOSWITCH")->state(), Look::DISABLED);
    visit->slide(visit->months(), 36);
    EXPECT_EQ(visit->cell("ELVOSWITCH")->state(), Look::CHOSEN);

    visit->slide(visit->months(), 48);
    visit->tapService("ELVOPASS"); // which saves the terms
    ASSERT_TRUE(visit->comesToRent({LONGER, "ELVOPASSM48D2", "ELVOREMOTE"}));
    visit->slide(visit->months(), 60);
    visit->tapService("ELVOPASS"); // which doesn't
    ASSERT_TRUE(visit->comesToRent({LONGER, "ELVOREMOTE"}));
    // The car was saved with 48 months, so going back there leaves nothing changed, and the step
    // can be left without a question.
    visit->slide(visit->months(), 48);
    EXPECT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
    EXPECT_TRUE(visit->popIns.empty());
}

// As other makers' servers may have it.
TEST_F(Electric, the_battery_is_found_wherever_it_stands_and_need_not_be_rented) {
    // The service goes in front of the battery, and its terms of 24 months contradict its code.
    // Code that took the terms from the first rental would show 24 months, where the case below
    // expects 36.
    const auto putServiceFirst = [](DCart &cart) {
        const auto service = group("ELVOPASS", {{24, 15000}});
        service->criteria.first()->code = "ELVOPASSM36D2";
        service->criteria.first()->type = DDataType::BAREME_RENTAL;
        cart.serviceBaremeObjectsRental.insert(0, service);
    };
    const auto rentNothing = [](DCart &cart) { cart.serviceBaremeObjectsRental.clear(); };
    const struct {
        QString car;
        std::function<void(DCart &)> cart;
        bool isBatteryOffered;
        QString rent, footer; // the latter with one more service
        QStringList rentals;
    } cases[] = {
        {"a service comes first",
         putServiceFirst,
         true,
         "73 €/mois",
         "77 €/mois, 36\u00a0mois, 10 000\u00a0km/an",
         {USUAL, "ELVOPASSM36D2", "ELVOREMOTE"}},
        {"the battery is not rented yet",
         rentNothing,
         true,
         "50 €/mois",
         "54 €/mois, 24\u00a0mois, 5 000\u00a0km/an",
         {"BATTERYM24D0", "ELVOREMOTE"}},
        {"the battery is sold with it", rentNothing, false, "", "+ Services Elvo 4 €/mois", {"ELVOREMOTE"}}};
    for (const auto &each : cases) {
        SCOPED_TRACE(each.car.toStdString());
        ASSERT_NO_FATAL_FAILURE(open(u"fr_FR"_s, [&](demo::DemoServer &server) {
            server.alter<DConfiguratorInfos>("initConfiguration",
                                             [&](auto &answer) { each.cart(*answer.cart); });
            server.alter<ListCollection>("loadElvoServices", [&](auto &services) {
                // The battery's group is the first of the list. Without it the step has nothing to
                // slide and must hide the panel, yet still offer the services.
                if (!each.isBatteryOffered) services.removeAt(0);
            });
        }));
        EXPECT_EQ(visit->view()->panel()->isVisible(), each.isBatteryOffered);
        if (each.isBatteryOffered) EXPECT_EQ(visit->rent(), each.rent);
        // The notice belongs to the second case alone, which is recognised by its rent: there the
        // battery must be rented and is not yet.
        EXPECT_EQ(bool(visit->findText("Location de batterie obligatoire", visit->footer())),
                  each.rent == "50 €/mois");
        visit->tapService("ELVOREMOTE");
        EXPECT_TRUE(visit->comesToRent(each.rentals)) << visit->rentals().join(' ').toStdString();
        EXPECT_TRUE(visit->findText(each.footer, visit->footer()));
    }
    // This goes on with the visit of the last round, the car whose battery is sold with it.
    visit->tapService("ELVOPASS"); // on its first tariff, as there are no terms
    EXPECT_TRUE(visit->comesToRent({"ELVOPASSM24D0", "ELVOREMOTE"}));
    visit->tapService("ELVOPASS");
    EXPECT_TRUE(visit->comesToRent({"ELVOREMOTE"}));
    visit->server.alter<DSelectionResult>("removeData", [](auto &answer) {
        // The answer is emptied and refilled with the chosen codes. The service just removed is
        // then missing instead of being marked as possible, and the step has to read its absence
        // as no longer chosen.
        const auto states = std::exchange(answer.states, Map<QString, DState>::of());
        for (const auto &[code, state] : states) // it names only what is in the car
            if (state == DState::CHOSEN) answer.states.put(code, state);
    });
    visit->tapService("ELVOREMOTE");
    EXPECT_TRUE(visit->comesToRent({}));
    EXPECT_EQ(model()->item("ELVOREMOTE")->state, Look::POSSIBLE);
}

// Here a service replaces another, the battery comes by itself, and the price list doesn't know the car.
TEST_F(Electric, the_step_shows_what_the_server_leaves_in_the_car) {
    ASSERT_NO_FATAL_FAILURE(open(u"fr_FR"_s, [](demo::DemoServer &server) {
        // The battery is reported as implied, not chosen, and choosing ELVOSERENITY frees
        // ELVOPASS. The step has to take over both, though the visitor tapped neither the battery
        // nor the service that goes.
        server.alter<DSelectionResult>("selectData", [](auto &answer) {
            answer.states.put(USUAL, DState::IMPLIED);
            if (answer.states.value("ELVOSERENITYM36D2") == DState::CHOSEN)
                answer.states.put("ELVOPASSM36D2", DState::POSSIBLE);
        });
        server.alter<ListCollection>("loadElvoServices", [](auto &services) {
            for (const auto &service : List<DServiceBaremeObject>(Ref(&services)))
                for (const auto &tariff : List<DServiceBareme>(service->criteria)) {
                    // With every tariff marked as possible, the price list gives no hint of what
                    // is in the car; the cart has to tell.
                    tariff->state = DState::POSSIBLE;
                    tariff->name = u"Pour %1 mois"_s.arg(tariff->length);
                }
            // List is a handle on the collection it was made from, so removing the tariff through
            // it changes the answer itself.
            const auto offered = List<DServiceBaremeObject>(Ref(&services)).first()->criteria;
            offered.remove(ManagerHelper::getCriterionByCode(USUAL, offered));
        });
    }));
    EXPECT_TRUE(visit->findText("Pour 36 mois", visit->cell("ELVOPASS")));
    visit->tapService("ELVOPASS");
    ASSERT_TRUE(visit->comesToRent({"ELVOPASSM36D2"}));
    visit->tapService("ELVOSERENITY");
    ASSERT_TRUE(visit->comesToRent({"ELVOSERENITYM36D2"}));
    // The second round leaves the step and comes back, to show that the same state is also found
    // when the step is entered with the service already in the car.
    for (const bool isBack : {false, true}) {
        if (isBack) {
            ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
            visit->tap(visit->entry(Step::B2C_ELVO));
            ASSERT_TRUE(visit->arrives());
        }
        visit->setPanel(true);
        // 63 for the battery and 21 for ELVOSERENITY: the battery counts even though the price
        // list has no tariff with its code.
        EXPECT_EQ(visit->rent(), "84 €/mois");
        EXPECT_TRUE(visit->findText("84 €/mois, 36\u00a0mois", visit->footer()));
    }
}

TEST_F(Electric, a_service_that_is_given_up_takes_no_other_with_it_on_terms_that_are_not_saved) {
    ASSERT_NO_FATAL_FAILURE(open());
    visit->tapService("ELVOSWITCH"); // only for 36 months
    ASSERT_TRUE(visit->comesToRent({USUAL, "ELVOSWITCHM36D2"}));
    visit->setPanel(true);
    visit->slide(visit->months(), 48);
    // Choosing ELVOPASS saves the 48 months, and with them ELVOSWITCH leaves the car, having no
    // tariff for that duration.
    visit->tapService("ELVOPASS");
    ASSERT_TRUE(visit->comesToRent({LONGER, "ELVOPASSM48D2"}));
    visit->setPanel(true);
    visit->slide(visit->months(), 36);
    // Giving up a service does not save the terms, so the car keeps its 48 months while the
    // sliders stand at 36. At 36 months ELVOSWITCH is possible again, and its cell must still show
    // it as chosen after the answer.
    visit->tapService("ELVOPASS");
    ASSERT_TRUE(visit->comesToRent({LONGER}));
    visit->rest(500);
    EXPECT_EQ(visit->cell("ELVOSWITCH")->state(), Look::CHOSEN);
}

TEST_F(Electric, a_battery_that_is_not_rented_yet_comes_on_the_terms_that_were_set) {
    // The visit begins at the options, so the price list has not been loaded when the footer is
    // first read.
    visit = make<ElectricVisit>(VisitOptions{.module = "options", .model = "MIRENELVO"});
    visit->server.alter<DConfiguratorInfos>(
        "initConfiguration", [](auto &answer) { answer.cart->serviceBaremeObjectsRental.clear(); });
    visit->server.alter<ListCollection>("loadElvoServices", [](auto &services) {
        // This handle sees the removals made on services below, which is what ends the loop. The
        // battery's group alone is left.
        const List<DServiceBaremeObject> offered{Ref(&services)};
        while (offered.size() > 1) services.removeAt(1);
    });
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
    const auto isRentalRequired = [&] {
        return bool(visit->findText("Location de batterie obligatoire", visit->footer()));
    };
    EXPECT_FALSE(isRentalRequired()); // it may be sold with the car
    visit->tap(visit->entry(Step::B2C_ELVO));
    ASSERT_TRUE(visit->arrives());
    EXPECT_TRUE(isRentalRequired());
    EXPECT_FALSE(visit->findText("Rien à ajouter ici pour votre version")) << "there is the battery";
    visit->slide(visit->months(), 48);
    ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
    // Nothing was rented before, so there are no old terms to ask about. The battery simply enters
    // the cart with the 48 months from the slider and the 5 000 km a year it started from.
    EXPECT_TRUE(visit->popIns.empty());
    EXPECT_EQ(visit->rentals(), QStringList{"BATTERYM48D0"});
}

TEST_F(Electric, the_question_compares_the_car_with_what_it_becomes) {
    ASSERT_NO_FATAL_FAILURE(open());
    visit->tapService("ELVOSWITCH"); // needs 36 months
    ASSERT_TRUE(visit->comesToRent({USUAL, "ELVOSWITCHM36D2"}));
    // ELVOREMOTE then saves 60 months, which drops ELVOSWITCH from the car. The question has to
    // start from that car: going to 48 months ends nothing, and going to 36 brings ELVOSWITCH
    // back.
    visit->slide(visit->months(), 60);
    visit->tapService("ELVOREMOTE"); // which saves the terms
    ASSERT_TRUE(visit->comesToRent({"BATTERYM60D2", "ELVOREMOTE"}));
    for (const int months : {48, 36}) {
        visit->slide(visit->months(), months);
        goTo(Step::B2C_OPTIONS);
        const QString &message = visit->popIns.back()->message;
        EXPECT_FALSE(message.contains("met fin"));
        // One comparison covers both rounds: the sentence must be there at 36 months and must be
        // missing at 48.
        EXPECT_EQ(message.endsWith("Ce changement ajoute\u202f: <b>Switch vacances</b>."), months == 36);
        visit->rest(900);
        // Closing the question this way answers it neither way and stays in the step, so the next
        // round still starts from the saved 60 months.
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
        visit->rest(900);
    }
    // Without a distance the old terms can't be put into the sentence, and the question comes
    // without a text.
    visit->core().currentCart->battery()->mileage = 0; // it is rented for whatever distance
    visit->slide(visit->months(), 48);
    goTo(Step::B2C_OPTIONS);
    EXPECT_EQ(visit->popIns.back()->message, "");
}

TEST_F(Electric, leaving_with_changed_terms_asks_once) {
    ASSERT_NO_FATAL_FAILURE(open());
    size_t asked = 0;
    // The order matters: the first two answers leave the car at 36 months, so the slide to 48 is a
    // change again in the next round. Validating saves 48 and has to come last.
    for (const QString &answer : {u"cancel"_s, u"backdrop"_s, u"validate"_s}) {
        visit->slide(visit->months(), 48);
        goTo(Step::B2C_ELVO); // as the timeline's battery does
        visit->rest(300);
        EXPECT_EQ(visit->popIns.size(), asked);
        // Two requests to leave in a row must bring one question, and the answer leads to the step
        // asked for last.
        goTo(Step::RECAP);
        goTo(Step::B2C_OPTIONS);
        ASSERT_EQ(visit->popIns.size(), ++asked);
        EXPECT_TRUE(
            visit->popIns.back()->message.contains("<b>36\u00a0mois</b> et <b>10 000\u00a0km/an</b> à "
                                                   "<b>48\u00a0mois</b> et <b>10 000\u00a0km/an</b>"));
        visit->rest(900);
        // A tap beside the question counts as a refusal of the new terms: the visitor leaves, and
        // the car keeps the old ones.
        answer == "backdrop" ? visit->screen.tapBeside({20, 400}) : visit->answer(answer);
        ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
        EXPECT_EQ(visit->rentals(), QStringList{answer == "validate" ? LONGER : USUAL});
        EXPECT_EQ(visit->core().elvoCurrentDuration, answer == "validate" ? 48u : 36u);
        visit->tap(visit->entry(Step::B2C_ELVO));
        ASSERT_TRUE(visit->arrives());
    }
    EXPECT_EQ(visit->months()->currentValue(), 48);

    visit->slide(visit->months(), 36);
    visit->tapService("ELVOSWITCH"); // there is none for another duration
    ASSERT_TRUE(visit->comesToRent({USUAL, "ELVOSWITCHM36D2"}));
    visit->setPanel(true);
    const QString paid = visit->rent();
    visit->slide(visit->months(), 48);
    EXPECT_NE(visit->rent(), paid);
    goTo(Step::B2C_OPTIONS);
    // The first button bears the rent paid so far, the second the one now on the screen, so the
    // visitor can compare them.
    const AirPopInVO &question = *visit->popIns.back();
    EXPECT_TRUE(question.message.endsWith("Ce changement met fin à\u202f: <b>Switch vacances</b>."));
    EXPECT_TRUE(question.controls[0]->price.contains(paid));
    EXPECT_TRUE(question.controls[1]->price.contains(visit->rent()));
}

TEST_F(Electric, a_car_that_is_kept_or_sent_is_the_one_on_the_screen) {
    ASSERT_NO_FATAL_FAILURE(open());
    // The rest lets the pop-in with the name field settle, so that the next press meets it at its
    // final place.
    const auto asksForName = [&] {
        const bool asks = visit->waitFor([&] { return bool(visit->find<IAirTextInput>()); });
        visit->rest(900);
        return asks;
    };
    visit->slide(visit->months(), 48);
    // Keeping the car asks about the changed terms before it asks for a name. By the time the name
    // field shows, the cart must hold the accepted 48 months.
    ASSERT_TRUE(visit->press("Garder dans mon garage"));
    visit->answer("validate");
    ASSERT_TRUE(asksForName());
    EXPECT_EQ(visit->rentals(), QStringList{LONGER});
    ASSERT_TRUE(visit->press("Annuler"));

    visit->slide(visit->months(), 60);
    ASSERT_TRUE(visit->press("Partager") && visit->press("mon distributeur"));
    // A refusal drops the 60 months but not the sharing: the name is still asked for, with the car
    // at the saved 48 months.
    visit->answer("cancel");
    ASSERT_TRUE(asksForName());
    EXPECT_EQ(visit->rentals(), QStringList{LONGER});
    ASSERT_TRUE(visit->press("Annuler"));
    visit->setPanel(true);
    EXPECT_EQ(visit->months()->currentValue(), 48);

    // The answer is held back while the car is to be kept. The name field has to wait for the
    // release, otherwise a car without ELVOREMOTE would be kept.
    visit->hold("selectData");
    visit->tapService("ELVOREMOTE");
    ASSERT_TRUE(visit->press("Garder dans mon garage"));
    EXPECT_FALSE(visit->find<IAirTextInput>());
    visit->release();
    ASSERT_TRUE(asksForName());
    EXPECT_EQ(visit->rentals(), (QStringList{LONGER, "ELVOREMOTE"}));
    EXPECT_EQ(visit->step(), Step::B2C_ELVO);
}

TEST_F(Electric, changed_terms_lead_to_the_financing_which_names_the_rent) {
    visit =
        make<ElectricVisit>(VisitOptions{.device = "ios-tablet", .module = "electric", .model = "MIRENELVO"});
    visit->start();
    const auto page = [&] { return visit->find<SimulatorView>(); };
    const auto pageSettles = [&] { return visit->waitFor([&] { return page() && page()->isVisible(); }); };
    ASSERT_TRUE(visit->arrives() && visit->tapStep(Step::B2C_FINANCE) && pageSettles());
    visit->tap(visit->entry(Step::B2C_ELVO));
    ASSERT_TRUE(visit->arrives());
    visit->tapService("ELVOREMOTE"); // so the page is loaded anew
    ASSERT_TRUE(visit->comesToRent({USUAL, "ELVOREMOTE"}));
    visit->slide(visit->months(), 48);
    // Taken from the screen before leaving, so that the financing page is held to the amount the
    // visitor saw.
    const QString rent = visit->rent();
    visit->tap(visit->entry(Step::B2C_FINANCE));
    // Set between the tap and the answer, so that the slowness falls on the offers loaded after
    // the new terms are accepted. The page must wait for them without excusing itself.
    visit->server.faults().set("/m/offers", FaultKind::Slow, 2);
    visit->answer("validate");
    ASSERT_TRUE(visit->shows(Step::B2C_FINANCE) && pageSettles());
    EXPECT_FALSE(page()->isExcusing());
    EXPECT_TRUE(visit->findText(rent + ", 48 months"));
}

TEST_F(Electric, a_refusal_puts_all_back_and_leaves_the_way_open) {
    ASSERT_NO_FATAL_FAILURE(open());
    visit->tapService("ELVOPASS");
    const QStringList before{USUAL, "ELVOPASSM36D2"};
    ASSERT_TRUE(visit->comesToRent(before));
    // The last of the changes tries to leave the step. Its footer has to be back at this height
    // after the refusal.
    const double footerY = visit->footer()->localToGlobal({}).y();
    const std::function<void()> changes[] = {[&] { visit->tapService("ELVOSERENITY"); },
                                             [&] { visit->tapService("ELVOPASS"); },
                                             [&] {
                                                 visit->tap(visit->entry(Step::RECAP));
                                                 visit->answer("validate");
                                             }};
    // Each round also moves the slider to 48 months, so a refusal has to undo the terms together
    // with the service. As the state is fully restored, the rounds can follow each other in one
    // visit.
    for (const auto &change : changes) {
        visit->server.faults().clear();
        // Both calls fail, as the changes include a choice as well as a removal.
        for (const char *call : {"selectData", "removeData"})
            visit->server.faults().set(call, FaultKind::Exception);
        visit->slide(visit->months(), 48);
        change();
        // The size is read after the change, so the question that the third change answers is
        // already counted and the message is the one after it.
        ASSERT_NO_FATAL_FAILURE(closeMessage(visit->popIns.size() + 1));
        visit->setPanel(true);
        EXPECT_EQ(visit->rentals(), before);
        EXPECT_EQ(visit->months()->currentValue(), 36);
        EXPECT_EQ(visit->core().elvoCurrentDuration, 36u);
        // Back to 63 for the battery and 10 for ELVOPASS, at the 36 months saved before.
        EXPECT_EQ(visit->rent(), "73 €/mois");
        EXPECT_EQ(visit->cell("ELVOPASS")->state(), Look::CHOSEN);
        EXPECT_EQ(visit->cell("ELVOSERENITY")->state(), Look::POSSIBLE);
    }
    visit->server.faults().clear();
    EXPECT_EQ(visit->markedStep(), Step::B2C_ELVO);
    EXPECT_EQ(visit->footer()->localToGlobal({}).y(), footerY);
    // The step asked for in the third change must be forgotten by now: a later answer that
    // succeeds would otherwise carry out that old wish to leave.
    visit->tapService("ELVOPASS"); // its answer must not throw the visitor out
    ASSERT_TRUE(visit->comesToRent({USUAL}));
    EXPECT_EQ(visit->step(), Step::B2C_ELVO);
    EXPECT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
}

TEST_F(Electric, a_change_that_waited_behind_a_refused_one_still_shows) {
    ASSERT_NO_FATAL_FAILURE(open());
    visit->setPanel(false);
    // The fault hits one call. The first choice is refused, and the request that waited behind it,
    // which names both services, goes through.
    visit->server.faults().set("selectData", FaultKind::Exception);
    visit->tapService("ELVOPASS");
    visit->tapService("ELVOREMOTE"); // asks for both
    ASSERT_TRUE(visit->comesToRent({USUAL, "ELVOPASSM36D2", "ELVOREMOTE"}));
    for (const char *code : {"ELVOPASS", "ELVOREMOTE"}) EXPECT_EQ(visit->cell(code)->state(), Look::CHOSEN);
}

TEST_F(Electric, a_refused_price_list_can_be_asked_for_again) {
    ASSERT_NO_FATAL_FAILURE(open());
    ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
    visit->server.faults().set("loadElvoServices", FaultKind::Exception);
    visit->tap(visit->entry(Step::B2C_ELVO));
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    visit->rest(1500);
    // The last button asks again, and the fault is used up by then, so the list arrives.
    visit->tap(visit->findText(visit->popIns.back()->controls.back()->label));
    visit->rest(300);
    ASSERT_TRUE(visit->arrives());
    EXPECT_EQ(visit->rent(), "63 €/mois");
}

TEST_F(Electric, a_restart_is_not_held_up_by_changed_terms) {
    ASSERT_NO_FATAL_FAILURE(open());
    AirConfiguratorCoreModel::of(visit->core()).garageEnabled = false;
    visit->slide(visit->months(), 48);
    // Leaving for another step asks about changed terms; a restart gives them up without a
    // question.
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    EXPECT_TRUE(visit->shows(Step::B2C_HOME));
    EXPECT_TRUE(visit->popIns.empty());
}

TEST_F(Electric, the_price_pop_in_switches_tax_and_currency_at_once) {
    ASSERT_NO_FATAL_FAILURE(open(u"en_UK"_s));
    visit->tap(visit->view()->moneyButton());
    visit->rest(900);
    EXPECT_FALSE(visit->view()->panel()->opened());
    const auto content = visit->find<AirContentPopinPrice>();
    // Looked up again at each call, so that it reads the cell as it stands after each switch.
    const auto price = [&] { return visit->findText(perMonth(), visit->cell("ELVOSERENITY"))->text(); };
    const QString withTax = price();
    visit->tap(visit->findText("excl.", content));
    EXPECT_EQ(PriceHelper::currentPriceType, PriceType::HT);
    EXPECT_NE(price(), withTax);
    visit->tap(visit->findText("€", content));
    EXPECT_TRUE(price().contains("€"));
    EXPECT_TRUE(visit->findText("€", visit->footer()));
    visit->rest(400);
    visit->see("electric-prices");
}

TEST_F(Electric, the_sliders_stay_open_beside_my_choices_and_close_at_a_tap_in_the_step) {
    ASSERT_NO_FATAL_FAILURE(open());
    const auto tab = visit->find<B2CTimeLineMenuView>();
    // The first tap opens the choices and the second closes them. The sliders must stay open
    // through both, and only a tap on a cell of the step closes them.
    for (const bool isOpen : {true, false}) {
        visit->tap(tab);
        visit->rest(900);
        EXPECT_EQ(tab->selected(), isOpen);
        EXPECT_TRUE(visit->view()->panel()->opened());
    }
    visit->tap(visit->cell("ELVOROUTE"));
    EXPECT_FALSE(visit->view()->panel()->opened());
}

TEST_F(Electric, a_long_description_unfolds_and_the_help_explains_the_screen) {
    ASSERT_NO_FATAL_FAILURE(open());
    const auto cell = visit->cell("ELVOROUTE");
    ElvoGridItemVO item(cell->code(), "Itinéraires", Look::POSSIBLE);
    // The repeated middle pushes the last word beyond what the folded cell shows. The bold mark
    // inside the first words checks that they are found as plain text.
    item.description =
        "<p>Toutes <b>vos</b> pauses, " + QString("selon le relief et le trafic, ").repeated(5) + "fin</p>";
    cell->setup(item);
    EXPECT_FALSE(visit->findText("fin", cell));
    visit->tap(visit->findText("Toutes vos pauses", cell));
    visit->rest(600);
    EXPECT_TRUE(visit->findText("fin", cell));
    // The tap that unfolds the text must not count as choosing the service.
    EXPECT_EQ(cell->state(), Look::POSSIBLE);
    visit->see("electric-unfolded");

    visit->send<FAQEvent>(FAQEvent::SHOW);
    visit->rest(900);
    EXPECT_TRUE(visit->get<FAQModel>()->getElement(1));
}

TEST_F(Electric, a_connection_lost_during_a_save_puts_the_terms_back) {
    ASSERT_NO_FATAL_FAILURE(open());
    ASSERT_TRUE(visit->choose("ALARM"));
    visit->slide(visit->months(), 48);
    // Ten cut-offs keep the line dead for repeated calls too, so the message about the connection
    // is sure to come.
    visit->server.faults().set("selectData", FaultKind::CutOff, 10);
    visit->tap(visit->entry(Step::RECAP));
    visit->answer("validate");
    // The first pop-in is the question about the terms, the second the message about the lost
    // connection.
    ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == 2; }));
    visit->rest(900);
    visit->popIns.back()->controls.front()->callback(); // he doesn't try again
    visit->rest(900);
    EXPECT_EQ(visit->rentals(), QStringList{USUAL});
    EXPECT_EQ(model()->currentDuration(), 36u);
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
}

TEST_F(Electric, more_than_six_services_go_on_pages) {
    visit = make<ElectricVisit>(VisitOptions{.module = "electric", .model = "MIRENELVO"});
    // The server stays silent on the price list, so that the test can hand in its own by event
    // further down. Until then the step is shown but has not arrived with its content.
    visit->server.faults().set("loadElvoServices", FaultKind::Silent);
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_ELVO));
    const auto groups = List<DServiceBaremeObject>::of(
        {group(CartVO::BATTERY_RENTAL_CODE, {{24, 20000}, {36, 30000}, {48, 40000}})});
    for (int i = 1; i <= 8; ++i) groups.add(group(u"S%1"_s.arg(i), {{24, 20000}, {36, 30000}}));
    visit->send<ParseServicesElvoDataEvent>(ParseServicesElvoDataEvent::PARSE_ELVO_RESULT, groups);
    ASSERT_TRUE(visit->arrives());
    const auto isShown = [&](const char *code) { return bool(visit->findText(code, visit->cell(code))); };
    EXPECT_TRUE(isShown("S1") && !isShown("S8"));
    visit->press(ConfiguratorBundleUtil::getString("nexil.components.grid.next"));
    visit->rest(900);
    // The slide changes the state of the cells, and the grid must not jump back to its first page
    // because of it.
    visit->slide(visit->months(), 48); // the page stays
    visit->setPanel(false);
    visit->see("electric-second-page");
    ASSERT_TRUE(isShown("S8") && !isShown("S1"));
    EXPECT_EQ(visit->cell("S8")->state(), Look::DISABLED);
}

TEST_F(Electric, the_statistics_hear_of_sliders_and_services_once) {
    QStringList reports;
    // Declared after the list it fills, so it is destroyed first and its handler can't write to a
    // list that is gone.
    CannedServer service;
    service.answer = [&](const QByteArray &, const QByteArray &body) {
        const QUrlQuery report(QString::fromUtf8(body));
        const auto field = [&](const char *name) { return report.queryItemValue(name, QUrl::FullyDecoded); };
        // Action and label are joined by a space, so a report without a label, as for the sliders,
        // ends in one.
        if (field("category").startsWith("Elvo")) reports << field("action") + ' ' + field("label");
        return CannedServer::reply("204 No Content", "text/plain", {});
    };
    ASSERT_NO_FATAL_FAILURE(open());
    // Turned on once the step is open, so that the reports start with the visitor's own actions.
    AirAnalyticsHelper::configureAnalytics({"A-1"}, service.url());
    visit->slide(visit->distance(), 15000);
    visit->slide(visit->months(), 48);
    // ELVOSWITCH has no tariff for the 48 months just set, so tapping it must report nothing.
    for (const char *code : {"ELVOSWITCH", "ELVOREMOTE", "ELVOREMOTE"}) { // the first is ruled out
        visit->tapService(code);
        visit->rest(600);
    }
    visit->waitFor([&] { return reports.size() >= 5; });
    // The setting is static and outlives the visit. It is cleared before the local server goes
    // away.
    AirAnalyticsHelper::configureAnalytics({}, {});
    // Reports are sorted because their order of arrival is not what is tested.
    reports.sort();
    EXPECT_EQ(reports.join(',').toStdString(),
              "Add ELVOREMOTE,Add ELVOREMOTE,Change duration ,Change mileage ,Remove ELVOREMOTE");
}

TEST_F(Electric, a_financed_car_on_a_tablet_keeps_its_terms) {
    visit =
        make<ElectricVisit>(VisitOptions{.device = "ios-tablet", .module = "electric", .model = "SOLVANE"});
    visit->start();
    ASSERT_TRUE(visit->arrives());
    const auto showsPayment = [&] { return visit->reads("Financing terms"); };
    ASSERT_TRUE(showsPayment());
    visit->send<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    visit->rest(600);
    visit->see("electric-financed");
    visit->slide(visit->months(), 48);
    const QString rent = visit->rent();
    visit->tap(visit->entry(Step::RECAP));
    visit->answer("validate");
    ASSERT_TRUE(visit->shows(Step::RECAP)); // a rent is no part of the financed price: nothing more is asked
    // The new terms must neither end the financing nor take its payment off the screen.
    EXPECT_TRUE(visit->core().currentCart->financed());
    EXPECT_TRUE(visit->findText(rent + ", 48 months", visit->footer()));
    EXPECT_TRUE(showsPayment());
}

TEST_F(Electric, the_services_end_above_the_price_however_early_they_come) {
    visit = make<ElectricVisit>(VisitOptions{
        .device = u"ios-tablet"_s, .module = "electric", .model = "MIRENELVO", .waitsForSplash = true});
    visit->start();
    ASSERT_TRUE(visit->arrives());
    const auto stage = visit->screen.stage;
    // Both bounds are taken in the stage's coordinates, as the grid and the footer have different
    // parents. The two may touch but not overlap.
    EXPECT_LE(visit->view()->grid()->getBounds(stage).bottom(),
              visit->footer()->footerPrice()->getBounds(stage).top());
}
