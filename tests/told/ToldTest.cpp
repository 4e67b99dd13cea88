/*
 * Plays a visitor against the demo server and compares, deed by deed, which remote calls reached
 * it. Told::check() clears the server's log, runs a row's act, waits until nothing moves, writes
 * the calls as text through written() and matches them with the row's told. Cars are written as
 * differences from a new one of their level, so a stale or wrong car shows in the text. The rows
 * of a test share one visit, and each starts from what the row before it left, so their order
 * matters.
 */
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "configurator/b2c/recap/B2CRecapView.h"
#include "configurator/b2c/recap/RecapPdf.h"
#include "configurator/b2c/recap/export/RecapCartExportView.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "demo/server/Rules.h"
#include "support/SystemOpener.h"
#include "visit/ElectricStep.h"
#include "visit/LevelStep.h"
#include "visit/Staff.h"

// What the visitor does, and what the configurator server must then have been told.

namespace {

using Step = AirModuleOrigin;

// The types of criteria whose new states a step must hear of.
const QString LEVEL_TYPES = "[EQUIPMENT_LEVEL, GMP, TECHNICAL_CRITERIA, COLOR, SADDLERY, RIM, CUSTOMIZATION, "
                            "OPTION, PACK]",
              OPTION_TYPES = "[OPTION, PACK, UNIVERSE, EQUIPMENT_LEVEL, GMP, TECHNICAL_CRITERIA, COLOR, "
                             "SADDLERY, RIM, CUSTOMIZATION]",
              SERVICE_TYPES = "[BAREME_RENTAL, BAREME_CASH, EQUIPMENT_LEVEL, GMP, TECHNICAL_CRITERIA, COLOR, "
                              "SADDLERY, RIM, CUSTOMIZATION, OPTION, PACK]",
              LOOK_TYPES = "[COLOR, RIM, SADDLERY, CUSTOMIZATION, UNIVERSE, EQUIPMENT_LEVEL, GMP, "
                           "TECHNICAL_CRITERIA, OPTION, PACK]";

const QString PRICES = "loadResultingBaseVCDPrices"; // may be asked whenever a list is rebuilt

// A car is written as its level, and what sets it apart from a new one of that: "ARDISE/RIVE +ALARM".
QString written(const DConfiguration &car) {
    // Read once and kept for later calls, so the reference below stays valid. The car's model and
    // codes must be in this catalogue, since what the lookups return is dereferenced at once.
    static const demo::Catalogue catalogue(SOURCE_DIR "/demo/catalogue");
    const demo::Model &model = *catalogue.model(car.modelKey);
    QStringList codes, added;
    for (const QString &code : car.selectedCriteria) codes << code;
    const auto isLevel = [&](const QString &code) { return model.item(code)->kind == demo::Kind::Level; };
    const auto level = std::find_if(codes.begin(), codes.end(), isLevel);
    const QString name = level == codes.end() ? u"no level"_s : *level;
    // What a new car of this level holds, the level's own code included. "no level" is no code, so
    // such a car is compared with the one the model opens with: for ARDISE that has RIVE and
    // GALET15, hence "-RIVE -GALET15" in a row below.
    QStringList lost = demo::Rules(model).opening({name}).chosen;
    // Codes in both lists cancel out one for one. What the car has beyond a new one is added, and
    // what stays in lost is missing from it: LITTORAL with TOWBAR, and with MAREE in place of
    // CUIVRE, becomes "ARDISE/LITTORAL +TOWBAR +MAREE -CUIVRE". A code held once too often would
    // show with a plus.
    for (const QString &code : codes)
        if (!lost.removeOne(code)) added << u" +"_s + code;
    for (QString &code : lost) code.prepend(u" -"_s);
    return car.modelKey + u'/' + name + added.join(QString()) + lost.join(QString());
}

// An argument that converts to a car takes the short form above. The others are printed without
// quotation marks, so the expected lines need no escapes.
QString written(const RemoteCall &call) {
    QStringList arguments;
    for (const Value &argument : call.arguments) {
        const auto car = argument.to<DConfiguration>();
        arguments << (car ? written(*car) : toText(argument).remove(u'"'));
    }
    return call.operation + u'(' + arguments.join(u", "_s) + u')';
}

struct Told : testing::Test {
    // act says whether the deed could be done at all, and told lists the calls in the order in
    // which they must arrive.
    struct Row {
        const char *deed;
        std::function<bool()> act;
        QStringList told; // nothing more, and nothing twice
    };

    void start(const VisitOptions &options) {
        visit = make<ElectricVisit>(options);
        // Pictures of the car say nothing here, and take more time than all the rest.
        visit->server.faults().set(u"/Image"_s, demo::FaultKind::Missing, std::numeric_limits<int>::max());
        // Only once the fault is set, or the first pictures would still be served.
        visit->start();
    }

    void check(const QList<Row> &rows) {
        for (const Row &row : rows) {
            SCOPED_TRACE(row.deed);
            // Calls recorded before this point belong to no row. A first row can still expect
            // those of start() if nothing lets time pass between start() and check(); otherwise
            // they are dropped here.
            visit->server.forgetCalls();
            const bool isDone = row.act();
            // Before the ASSERT, which leaves check() and skips the remaining rows, as they build
            // on this one.
            if (!isDone) visit->see(u"told-failed"_s);
            ASSERT_TRUE(isDone);
            // Calls may still come after the act has returned, so the log is read only when all is
            // quiet.
            settle();
            QStringList told;
            // Only the one operation named by PRICES is passed over: loadResultingVCDPrices, with
            // its similar name, still counts. The server's address is replaced, so that the
            // expected links don't depend on where it listens.
            for (const RemoteCall &call : visit->server.calls())
                if (call.operation != PRICES)
                    told << written(call).replace(visit->server.address(), u"SERVER"_s);
            // Joined line by line, both lists must agree in content, number and order, and a
            // failure prints them whole.
            EXPECT_EQ(told.join(u'\n').toStdString(), row.told.join(u'\n').toStdString());
        }
    }
    // Being at rest once is not enough, as something delayed may begin within the next second. So
    // it waits for rest, lets a second pass, and does both again.
    void settle() {
        for (int round = 0; round < 2; ++round) {
            ASSERT_TRUE(visit->waitFor([&] { return visit->isAtRest(); }));
            visit->rest(1000);
        }
    }

    // The place counts from the cell's own corner, so different parts of one cell can be tapped.
    // Cells whose parent is hidden are passed over, since a tap there would land on something
    // else. False means that no shown cell has this code.
    bool tapOption(const QString &code, QPointF place) {
        for (const auto &cell : visit->findAll<AirGridVisualItem>(visit->find<AirOptionsView>()))
            if (cell->code() == code && cell->parent()->isVisible()) {
                visit->screen.tap(cell->localToGlobal(place));
                return true;
            }
        return false;
    }
    // Opens the timeline, crosses the code out there and closes the panel again, so that the next
    // row finds the step uncovered. It succeeds only if the panel is really gone.
    bool crossOut(const QString &code) {
        if (!visit->openTimeline()) return false;
        visit->crossOut(code);
        visit->rest(1500);
        visit->screen.tap({300, 400}); // beside the panel
        visit->rest(900);
        return !visit->timeline();
    }
    // Into the fields of a form, from the top.
    bool fill(const QStringList &texts, const Ref<IDisplayObject> &form = {}) {
        // With too few fields it fails before anything is typed; surplus fields stay as they are.
        // Each field is tapped before its text, so that the keys go there.
        const auto fields = visit->findAll<IAirTextInput>(form);
        if (fields.size() < texts.size()) return false;
        for (int i = 0; i < texts.size(); ++i) {
            visit->tap(fields[i]);
            visit->rest(100);
            Staff(visit).type(texts[i]);
        }
        return true;
    }
    // Stops at the first label that can't be pressed, so the later ones aren't tried on the wrong
    // screen.
    bool press(const QStringList &words) {
        return std::all_of(words.begin(), words.end(),
                           [&](const QString &each) { return visit->press(each); });
    }

    // Links that the visit hands to the system are noted here instead of being opened. Members end
    // in reverse order, so the visit is let go before the handlers are removed.
    SystemOpener system;
    Ref<ElectricVisit> visit;
};

} // namespace

// Follows one car from the opening link through levels, options, sharing, colours and order, and
// back out of the garage. The car in each expected call carries what the earlier rows did, so a
// row that is moved or dropped changes the texts after it.
TEST_F(Told, WhatBecomesOfACar) {
    start({});
    check(
        {{"starts",
          [&] { return visit->shows(Step::B2C_HOME); },
          {"getPlatformStatus(16.4.13)", "getURLServices()", "selectLocale(fr_FR)",
           "getModelFamiliesForNexil()",
           "getConfigurationFromUri(SERVER/c/2026-01/ARDISE/GRANDCAP/Z130A/COUCHANTABYSSE/ROSE18/HAVANE)"}}});
    ASSERT_TRUE(visit->goTo(Step::CAR_FAMILIES_CHOOSER)); // which asks for a price of every model
    // Lets those prices arrive now, so that the first row below doesn't count them as its own. The
    // macro is needed because an ASSERT within settle() leaves only settle().
    ASSERT_NO_FATAL_FAILURE(settle());
    const LevelStep step(visit);
    // selectData and removeData name the car as it was before the change, with the code beside it:
    // the alarm is picked for "ARDISE/LITTORAL", and crossed out of "ARDISE/LITTORAL +ALARM".
    check({
        {"takes the ARDISE",
         [&] { return visit->openModel("ARDISE"); },
         {"initConfiguration(ARDISE)", "loadEquipmentLevels(ARDISE/RIVE)",
          "loadMotorizationData(ARDISE/RIVE)"}},
        {"sees other levels with what his lacks, and hears what they cost",
         [&] {
             // The tick asks for WITHCRUISE, which RIVE lacks, so levels and prices are loaded for
             // a car without a level. Cancelling tells the server nothing, and the next row starts
             // from plain ARDISE/RIVE again.
             step.tap(visit->find<AirCheckBox>());
             return press({"Annuler"});
         },
         {"selectData(ARDISE/RIVE, WITHCRUISE, " + LEVEL_TYPES + ", true, true)",
          "loadEquipmentLevels(ARDISE/no level +WITHCRUISE -RIVE -GALET15)",
          "loadResultingVCDPrices(ARDISE/no level +WITHCRUISE -RIVE -GALET15, [ESCALE, LITTORAL, "
          "GRANDCAP])"}},
        {"picks another level",
         [&] { return step.choose(step.levels(), "LITTORAL"); },
         {"selectData(ARDISE/RIVE, LITTORAL, " + LEVEL_TYPES + ", true, true)",
          "loadVisualizationData(ARDISE/LITTORAL)", "loadEquipmentLevels(ARDISE/LITTORAL)"}},
        {"goes to the options",
         [&] { return visit->tapStep(Step::B2C_OPTIONS); },
         {"loadOptionsAndPacks(ARDISE/LITTORAL)"}},
        {"picks the alarm",
         [&] {
             // The upper part of the cell picks the option.
             return tapOption("ALARM", {40, 40});
         },
         {"selectData(ARDISE/LITTORAL, ALARM, " + OPTION_TYPES + ", true, true)"}},
        {"looks at its sheet",
         [&] {
             // The same cell, 100 pixels lower, opens the sheet and leaves the choice alone: no
             // selectData is expected.
             return tapOption("ALARM", {40, 140});
         },
         {"loadMultimediaSheet(ARDISE, ALARM)"}},
        {"mails himself the link",
         [&] {
             // The first label leaves the sheet that the row before has opened.
             return press({"Retour", "Partager", "e-mail"});
         },
         {"getSharedConfigurationUri(ARDISE/LITTORAL +ALARM)"}},
        {"hands the car to the dealer",
         [&] {
             // The first "Valider" sends the form. The second closes the confirmation, so that it
             // doesn't cover the options for the next rows.
             return press({"Partager", "mon distributeur"}) && fill({"Ada", "ada@example.org"}) &&
                    visit->press("Valider") && visit->reads("C’est envoyé") && visit->press("Valider");
         },
         {"selectLocale(fr_FR)", // as before all that can't be asked again
          "saveNetworkShareConfiguration(Ada, ada@example.org, NXL, ARDISE/LITTORAL +ALARM)"}},
        {"crosses the alarm out",
         [&] { return crossOut("ALARM"); },
         {"removeData(ARDISE/LITTORAL +ALARM, ALARM, " + OPTION_TYPES + ")"}},
        {"picks the tow bar",
         [&] { return visit->choose("TOWBAR"); },
         {"selectData(ARDISE/LITTORAL, TOWBAR, " + OPTION_TYPES + ", true, true)"}},
        {"keeps the car in the garage",
         [&] {
             // The search is limited to the pop-in, so no field of the step beneath can get the
             // name. That name isn't told to the server, which is only asked for the car's link.
             return visit->press("Garder dans") && fill({"Mine"}, visit->find<AirPopInCoreView>()) &&
                    visit->press("Valider");
         },
         {"getSharedConfigurationUri(ARDISE/LITTORAL +TOWBAR)"}},
        {"asks for the small print",
         [&] {
             // Asked for by its event rather than by a tap; closing the pop-in must cause no
             // further call.
             visit->send<AirPopInEvent>(AirPopInEvent::SHOW_TECH_MENTION);
             return visit->press("Fermer");
         },
         {"loadConsumptionAndCo2EfficiencyData(ARDISE/LITTORAL +TOWBAR)"}},
        {"goes to the car, whose colours and wheels may show the tow bar",
         [&] { return visit->tapStep(Step::VISUALIZATION); },
         {"loadVisualizationData(ARDISE/LITTORAL +TOWBAR)"}},
        {"picks another colour",
         [&] { return visit->choose("MAREE"); },
         {"selectData(ARDISE/LITTORAL +TOWBAR, MAREE, " + LOOK_TYPES + ", true, true)"}},
        {"opens the rims, which then show that colour",
         [&] {
             // Goes straight to the rims by an event. It can return at once, since settle() waits
             // for the view and for what it loads.
             visit->context->moduleBus().dispatchEvent(
                 AirBrowseShortcut::browseToView(AirModuleViewOrigin::VISUALIZATION_RIMS));
             return true;
         },
         {"loadVisualizationData(ARDISE/LITTORAL +TOWBAR +MAREE -CUIVRE)"}},
        {"looks at the levels, which do too",
         [&] {
             visit->screen.tap({600, 300}); // beside the list, which it closes
             // Lets the list finish closing before the next step is tapped.
             visit->rest(900);
             return visit->tapStep(Step::EQUIPMENTS_MOTORS);
         },
         {"loadEquipmentLevels(ARDISE/LITTORAL +TOWBAR +MAREE -CUIVRE)"}},
        {"takes the first one again",
         [&] { return visit->tapStep(Step::VISUALIZATION) && visit->choose("CUIVRE"); },
         {"selectData(ARDISE/LITTORAL +TOWBAR +MAREE -CUIVRE, CUIVRE, " + LOOK_TYPES + ", true, true)"}},
        {"goes to the recap",
         [&] { return visit->tapStep(Step::RECAP); },
         {"loadRecap(ARDISE/LITTORAL +TOWBAR)"}},
        {"orders the car",
         [&] {
             // The dealer's code must be saved before the order: it comes back as "sorel: D77" in
             // the call, while the two fields of the export form become identifier and mnemo.
             Staff staff(visit);
             staff.openManager();
             if (!fill({"D77"}, visit->find<AirVendorManagerModule>())) return false;
             staff.press("nexil.preferences.sorelcode.save");
             const auto scroll = visit->find<B2CRecapView>()->scroll();
             const QString order = "Préparer la commande";
             // Brings the label to a height of 400, counted from a recap that isn't scrolled yet:
             // one at 1400 needs a scroll of 1000.
             scroll->setCurrentScrollY(visit->findText(order)->localToGlobal({}).y() - 400);
             visit->rest(50);
             // The comma gives the tap a value, so that it can stand between the other conditions.
             return visit->press(order) && fill({"p0412", "Mme Aubry"}, visit->find<RecapCartExportView>()) &&
                    (visit->tap(visit->findAll<AirRecapButton>().last()), true) &&
                    visit->reads("C’est transmis");
         },
         {"selectLocale(fr_FR)",
          "saveConfigurationURI(DConfigurationURIForm(sorel: D77, identifier: p0412, mnemo: Mme Aubry, "
          "origin: NXL, userType: DEALER, versionName: Littoral Zef 130 BVA), ARDISE/LITTORAL +TOWBAR)"}},
        {"takes the kept car out again",
         [&] {
             // The item is tapped first, and its own icon button only after a pause. The car comes
             // back through the link kept with it, which still names TOWBAR, and so its levels and
             // looks are loaded afresh.
             if (!visit->goTo(Step::B2C_MY_GARAGE)) return false;
             const auto kept = visit->find<B2CMyGarageView>()->items()[0];
             visit->tap(kept);
             visit->rest(400);
             visit->tap(visit->find<IAirButtonIcon>(kept));
             return visit->shows(Step::VISUALIZATION);
         },
         {"getConfigurationFromUri(SERVER/c/2026-01/ARDISE/LITTORAL/Z130A/CUIVRE/AERO17/GRANIT/TOWBAR)",
          "loadEquipmentLevels(ARDISE/LITTORAL +TOWBAR)", "loadVisualizationData(ARDISE/LITTORAL +TOWBAR)"}},
    });
}

// Shows that battery and pass are told together, and that giving up the pass leaves the battery.
// BATTERYM36D2 belongs to a new ESCALE and so goes unwritten until another replaces it; from then
// on the car reads "+BATTERYM36D4 -BATTERYM36D2", even without the pass.
TEST_F(Told, WhatBecomesOfServices) {
    start({.module = "electric", .model = "MIRENELVO"});
    // Always true, whatever tapService() returns: the expected calls decide whether the tap
    // worked.
    const auto tapPass = [&] { return visit->tapService("ELVOPASS"), true; };
    check({
        {"looks at the services",
         [&] { return visit->arrives(); },
         {"getPlatformStatus(16.4.13)", "getURLServices()", "selectLocale(fr_FR)",
          "getModelFamiliesForNexil()", "initConfiguration(MIRENELVO)",
          "loadEquipmentLevels(MIRENELVO/ESCALE)", "loadElvoServices(MIRENELVO/ESCALE)"}},
        {"wants a charging pass",
         tapPass,
         {"selectData(MIRENELVO/ESCALE, [BATTERYM36D2, ELVOPASSM36D2], " + SERVICE_TYPES + ", true, true)"}},
        {"drives farther, and goes to the options",
         [&] {
             // The entry is tapped directly because leaving raises a question that must be
             // answered before the options show. The new distance exchanges both codes in a single
             // selectData.
             visit->slide(visit->distance(), 15000);
             visit->tap(visit->entry(Step::B2C_OPTIONS));
             visit->answer("validate");
             return visit->shows(Step::B2C_OPTIONS);
         },
         {"selectData(MIRENELVO/ESCALE +ELVOPASSM36D2, [ELVOPASSM36D4, BATTERYM36D4], " + SERVICE_TYPES +
              ", true, true)",
          "loadOptionsAndPacks(MIRENELVO/ESCALE +BATTERYM36D4 +ELVOPASSM36D4 -BATTERYM36D2)"}},
        {"comes back, and wants no pass",
         [&] { return visit->tapStep(Step::B2C_ELVO) && visit->arrives() && tapPass(); },
         {"loadElvoServices(MIRENELVO/ESCALE +BATTERYM36D4 +ELVOPASSM36D4 -BATTERYM36D2)",
          "removeData(MIRENELVO/ESCALE +BATTERYM36D4 +ELVOPASSM36D4 -BATTERYM36D2, ELVOPASSM36D4, " +
              SERVICE_TYPES + ")"}},
        {"picks the alarm",
         [&] { return visit->tapStep(Step::B2C_OPTIONS) && visit->choose("ALARM"); },
         {"selectData(MIRENELVO/ESCALE +BATTERYM36D4 -BATTERYM36D2, ALARM, " + OPTION_TYPES +
          ", true, true)"}},
    });
}

// What no screen asks today.
TEST_F(Told, WhatIsReadyToBeAsked) {
    // Calls the delegates directly or sends their event. Most acts therefore return true at once,
    // and the calls alone are the proof.
    start({.module = "options", .model = "ARDISE"});
    ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
    // Held for the rows that need the car as it was opened, at RIVE.
    const auto car = visit->core().currentConfiguration;
    // The opening's calls must be over here, or the first row would count them.
    ASSERT_NO_FATAL_FAILURE(settle());
    const auto delegate = visit->get<IConfigurationAMFDelegate>();
    const auto mailer = visit->get<ISendConfigURIByEmailAMFDelegateImpl>();
    // Both mail rows share this, but only the second may tell the signature. The names of model
    // and version in the calls aren't in here: they come from the current car.
    const ShareConfigVo mail{.url = u"http://link"_s, .emailTo = u"ada@example.org"_s, .signature = u"Zoé"_s};
    check({
        {"mails the link",
         [&] { return mailer->sendByMail(mail), true; },
         {"selectLocale(fr_FR)",
          "sendSharedConfigurationUriByMail([ada@example.org], http://link, Ardise, Rive Zef 130 BVA)"}},
        {"mails it with a signature",
         [&] { return mailer->sendByMailWithSigning(mail), true; },
         {"selectLocale(fr_FR)",
          "sendSharedConfigurationUriByMailWithSigning([ada@example.org], http://link, Ardise, Rive Zef 130 "
          "BVA, Zoé)"}},
        {"mails the brochure",
         [&] {
             // The call has another order than this object: message and brochure come before first
             // and last name.
             visit->send<AirRecapPdfEvent>(AirRecapPdfEvent::SEND, AirRecapMailVo{u"zoe@garage.fr"_s,
                                                                                  {u"ada@example.org"_s},
                                                                                  u"Ada"_s,
                                                                                  u"Martin"_s,
                                                                                  u"Here it is"_s,
                                                                                  u"http://pdf"_s});
             return true;
         },
         {"selectLocale(fr_FR)",
          "sendBookletByMail(zoe@garage.fr, [ada@example.org], Here it is, http://pdf, Ada, Martin)"}},
        {"wants prices before tax",
         [&] { return delegate->changePriceType(PriceType::HT, {}), true; },
         {"changePriceType(HT)"}},
        {"makes the car popular",
         [&] { return delegate->popularizeConfiguration(car), true; },
         {"popularizeConfiguration(ARDISE/RIVE)"}},
        {"wants a motor's figures",
         [&] {
             // What the call returns isn't looked at; the comma makes the deed count as done.
             return visit->get<IMotorizationAMFDelegate>()->loadTechnicalCriteriaForMotor("ARDISE", "T115"),
                    true;
         },
         {"loadTechnicalCriteriaForMotor(ARDISE, T115)"}},
        {"wants all services",
         [&] { return visit->get<IServicesAMFDelegate>()->loadServices(car), true; },
         {"loadServices(ARDISE/RIVE)"}},
        {"opens a car by its codes",
         [&] { return delegate->initConfigurationWithUri("ARDISE", "/c/ARDISE/LITTORAL"), true; },
         {"initConfigurationWithUri(ARDISE, /c/ARDISE/LITTORAL)"}},
        {"opens it again",
         [&] {
             // Read only now, not taken from car above: the row before has replaced the
             // configuration, so LITTORAL is expected instead of RIVE. The server is told a plain
             // initConfiguration with a whole car.
             return delegate->initConfigurationFromExistingConfiguration(visit->core().currentConfiguration),
                    true;
         },
         {"initConfiguration(ARDISE/LITTORAL)"}},
    });
}
