/*
 * Drives the order form that the recap opens: what it asks for, what it sends and what it says of
 * the outcome. SetUp() brings the visit to the recap and collects what the form sends in "sent",
 * so a test can compare that with what was typed and with what the server answered. Requests are
 * held or made to fail to catch the form in between. ClosedWindowTest adds a window that is closed
 * while something is under way, and TabletExportTest repeats the start on an Android tablet.
 */
#include "Recap.h"

#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/b2c/application/CloseCommand.h"
#include "configurator/b2c/recap/export/ExportCommands.h"
#include "configurator/b2c/recap/export/RecapCartExportView.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "visit/VisitWindow.h"

namespace {

struct ExportTest : RecapTest {
    void SetUp() override {
        start();
        ASSERT_TRUE(showsTabs());
        // The event is sent on the bus of the recap module itself, so the module must be on the
        // screen before anyone can listen to it.
        const auto step = visit->find<IRecapModule>().as<AirConfiguratorModule>();
        step->context()->bus().addEventListener(
            AirRecapCartExportServicesEvent::SEND,
            Handler{visit, [this](AirRecapCartExportServicesEvent &event) { sent << event.data; }});
    }
    // Looked up on each call, because the form may be rebuilt and its fields with it. A field that
    // the form does not have gives null, but the form itself must be open.
    Ref<IForm> field(const QString &id) { return visit->find<RecapCartExportView>()->inputs().value(id); }
    void fill(const QString &id, const QString &text) {
        visit->tap(field(id));
        Staff(visit).type(text);
    }
    void escape() {
        visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Escape, {}, {});
        visit->rest(1200);
    }
    // The button that sends the order is the last of its kind on the page.
    void validate() { visit->tap(visit->findAll<AirRecapButton>().last()); }
    // Opens the list of a field and taps the entry with these words. The words are what the user
    // reads; the value of the field may be a code.
    void choose(const QString &id, const QString &entry) {
        visit->tap(field(id));
        visit->rest(100);
        visit->see("export-" + id);
        visit->tap(visit->findText(entry));
    }
    // Replaces the salespeople in the settings and announces it, as the form only learns of them
    // through the event. Their ids are "1", "2" and so on, the size being taken after the new one
    // is in the list.
    void hire(const QList<std::pair<QString, QString>> &namesAndIds) {
        std::vector<Ref<AirRecapVendorVo>> vendors;
        for (const auto &[name, ipn] : namesAndIds) {
            vendors.push_back(make<AirRecapVendorVo>());
            vendors.back()->id = QString::number(vendors.size());
            vendors.back()->firstName = name;
            vendors.back()->ipn = ipn;
        }
        AirConfiguratorCoreModel::of(*core()).mapVendorsFromSettings(vendors);
        visit->send<AirUpdateSettingsEvent>(AirUpdateSettingsEvent::UPDATE_VENDOR);
    }

    QList<AirRecapCartExportSendVo> sent;
};

struct ClosedWindowTest : ExportTest {
    // Leaves an order under way: its answer is held, the window is told to close and the notice
    // that it will close later has come. Callers wrap it in ASSERT_NO_FATAL_FAILURE, since a
    // failed assertion ends this function and not the test.
    void closeWhileSending(const QString &vendor = "p0412") {
        tap("Préparer la commande");
        fill("vendor", vendor);
        fill("name", "Mme Aubry");
        visit->hold("saveConfigurationURI");
        validate();
        ASSERT_TRUE(visit->isHeld());
        window.window->close();
        ASSERT_TRUE(comes("La fenêtre se fermera"));
    }
    const VisitWindow window{visit};
};

} // namespace

TEST_F(ExportTest, SendsOnceSaysWhyNotAndKeepsWhatWasTyped) {
    tap("Préparer la commande");
    // A line break validates the form. Nothing is filled in, so the gaps are marked and nothing
    // goes out, as the single entry in "sent" confirms below.
    Staff(visit).type("\n");
    EXPECT_TRUE(visit->findText("À remplir"));
    visit->see("export-empty");
    fill("vendor", "0");
    EXPECT_FALSE(visit->findText("À remplir"));

    // Puts markup into the server's message. The words awaited below run across the closing tag,
    // so they are only found if the tag is not shown as text.
    visit->server.alter<DConfigurationURIResult>("saveConfigurationURI", [](auto &answer) {
        answer.errorMessage.replace("identifiant", "<b>identifiant</b>");
    });
    validate();
    // A second press while the first is under way must not send a second order.
    validate();
    ASSERT_TRUE(comes("identifiant est inconnu"));
    visit->see("export-refused");
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0].identifier, "0");
    // No name was typed. It may be left out, but then goes as an empty text and not as a null one.
    EXPECT_FALSE(sent[0].mnemo.isNull());
    visit->screen.tapBeside({20, 700});
    visit->rest(600);

    // Set and not typed, so that it replaces the "0" in the field.
    field("vendor")->setValue("p0412");
    fill("name", "Mme Aubry");
    // The order of the rows matters. The first refusal comes before anything can have arrived and
    // may be called a failure; the same refusal at the end follows two attempts of unknown
    // outcome, so the form can no longer say that nothing was sent.
    for (const auto &[operation, fault, title] :
         {std::tuple("selectLocale", FaultKind::Refused, "Échec de la transmission"), // it has never left
          std::tuple("saveConfigurationURI", FaultKind::CutOff, "Non confirmé"),      // it has arrived
          std::tuple("saveConfigurationURI", FaultKind::Error, "Non confirmé"),
          std::tuple("selectLocale", FaultKind::Refused, "Non confirmé")}) { // one before it may have
        visit->server.faults().set(operation, fault);
        validate();
        ASSERT_TRUE(comes(title)) << operation;
        tap("Fermer");
    }
    // Nothing is typed again: the form has kept its fields through all the failures.
    validate();
    ASSERT_TRUE(comes("C’est transmis"));
    EXPECT_EQ(sent.last().identifier + sent.last().mnemo, "p0412Mme Aubry");

    escape();
    EXPECT_FALSE(visit->find<B2CRecapExportView>());
    tap("Préparer la commande");
    // Once an order has gone through, the form starts empty, so that the next customer does not
    // get the last one's name.
    EXPECT_EQ(field("name")->value(), "");
    escape();
    EXPECT_FALSE(visit->find<B2CRecapExportView>());
}

TEST_F(ExportTest, AnOrderHoldsTheCarThatWasSent) {
    tap("Préparer la commande");
    fill("vendor", "p0412");
    fill("name", "Mme Aubry");
    visit->hold("selectLocale"); // for which it waits
    validate();
    ASSERT_TRUE(visit->isHeld());
    // The car changes after the order was given but before it leaves. The order must hold the car
    // as it was when the button was pressed.
    core()->currentConfiguration->selectedCriteria.add("BLINDS");
    ASSERT_TRUE(visit->release() && comes("C’est transmis"));
    const RemoteCall order = visit->server.calls().last();
    // Without this the check below would pass on any other call that does not mention the blinds.
    ASSERT_EQ(order.operation, "saveConfigurationURI");
    EXPECT_FALSE(toText(order.arguments[1]).contains("BLINDS"));
}

TEST_F(ClosedWindowTest, ShowsThatAnOrderHasArrived) {
    ASSERT_NO_FATAL_FAILURE(closeWhileSending());
    // The window closes only after this has been dealt with, which leaves time to see the message.
    visit->server.faults().set("getSharedConfigurationUri", FaultKind::Silent,
                               100); // keeping the car takes time
    ASSERT_TRUE(visit->release());
    ASSERT_TRUE(comes("C’est transmis"));
    visit->see("export-closed");
    EXPECT_FALSE(visit->findText("La fenêtre se fermera"));
}

TEST_F(ClosedWindowTest, WaitsForAnOrderAndStaysWhereThatFails) {
    ASSERT_NO_FATAL_FAILURE(closeWhileSending());
    visit->see("export-closing");
    window.window->close(); // who is impatient sees no second box
    // Long without an answer, and still the window neither gives up nor closes.
    visit->rest(20000);
    EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), 1);
    visit->server.stop();
    ASSERT_TRUE(visit->waitFor([&] { return !visit->findText("La fenêtre se fermera"); }));
    EXPECT_TRUE(visit->find<AirPopInCoreView>()) << "he can read what became of it";
    // The failure calls off the closing, or the message would vanish together with the window.
    EXPECT_FALSE(isClosing());
}

TEST_F(ClosedWindowTest, StaysWhereAnOrderIsRefused) {
    ASSERT_NO_FATAL_FAILURE(closeWhileSending("0"));
    // Until the answer is in, the window still means to close; the refusal takes that back, since
    // there is something to correct.
    EXPECT_TRUE(isClosing());
    ASSERT_TRUE(visit->release() && comes("identifiant est inconnu"));
    EXPECT_FALSE(isClosing());
}

TEST_F(ClosedWindowTest, WaitsForWhateverIsSentToADealer) {
    visit->hold("saveNetworkShareConfiguration");
    // Called on the delegate without any form: the window has to wait for the request itself, not
    // for the order page.
    visit->get<b2cphone::ISaveNetworkShareAMFDelegateImpl>()->save("Ada", "ada@example.org",
                                                                   EnumConfigurationURIOrigin::NXL);
    ASSERT_TRUE(visit->isHeld());
    window.window->close();
    ASSERT_TRUE(comes("La fenêtre se fermera"));
    visit->rest(20000);
    EXPECT_TRUE(isClosing());
    // The answer is released from within ends(), because the window may go as soon as it arrives.
    EXPECT_TRUE(window.ends([&] { visit->release(); }));
}

TEST_F(ExportTest, OffersTheSalespeopleWhoHaveAnIdentifier) {
    // Someone without an identifier cannot be offered, so the field remains one to type in.
    hire({{"Noé", ""}});
    tap("Préparer la commande");
    EXPECT_EQ(field("vendor")->type(), AirRecapFormType::TEXT_INPUT);
    fill("name", "Mme Aubry");
    visit->tap(visit->findAll<AirRecapSignButton>().last());
    EXPECT_TRUE(visit->waitFor([&] { return bool(visit->find<AirVendorManagerModule>()); }));
    visit->send<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDORS_MODULE);
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirVendorManagerModule>(); }));
    // Now two have an identifier and the field becomes a list. The name typed before must survive
    // that change.
    hire({{"Noé", ""}, {"Zoé", "p0412"}, {"Daniel", "p0977"}});
    choose("vendor", "Daniel");
    validate();
    ASSERT_EQ(sent.size(), 1);
    // The person is chosen by name, but the identifier is what is sent.
    EXPECT_EQ(sent[0].identifier + sent[0].mnemo, "p0977Mme Aubry");
}

TEST_F(ExportTest, WhoIsEnteredInTheManagerIsOfferedAndSent) {
    const auto vendors = visit->get<AirVendorsModel>();
    vendors->addVendor(make<AirRecapVendorVo>());
    tap("Préparer la commande");
    fill("name", "Mme Aubry");
    visit->tap(visit->findAll<AirRecapSignButton>().last());
    visit->rest(1100);
    Staff staff(visit);
    staff.press("nexil.preferences.button.addsaleman");
    visit->tap(visit->find<IAirTextInput>(visit->find<AirVendorManagerModule>()));
    // The tabs lead from field to field: surname, first name, mail address and identifier. The
    // list below shows the first name before the surname.
    staff.type("Lefèvre\tZoé\tzoe.lefevre@example.org\tp0412");
    staff.press("nexil.preferences.form.button.validate");
    visit->send<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDORS_MODULE);
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirVendorManagerModule>(); }));
    visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Escape, {}, {}); // the name would be lost

    choose("vendor", "Zoé Lefèvre");
    visit->tap(visit->findAll<AirRecapSignButton>().last()); // whoever goes, the form keeps its own
    visit->rest(1100);
    // The list of salespeople is changed behind the open form, first by removing one and then by
    // typing into the manager. The order must still carry the identifier that was chosen.
    vendors->deleteVendor(vendors->getVendors().front());
    visit->tap(visit->find<IAirTextInput>(visit->find<AirVendorManagerModule>()));
    staff.type("\tx");
    visit->send<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDORS_MODULE);
    validate();
    ASSERT_TRUE(comes("C’est transmis"));
    visit->see("export-done");
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0].identifier + sent[0].mnemo, "p0412Mme Aubry");
}

TEST_F(ExportTest, ATabletCanExplainTheStaffIdentifier) {
    DeviceProfile::choose("android-tablet");
    tap("Préparer la commande");
    const auto form = visit->find<RecapCartExportView>();
    const auto helps = [&] { return visit->findAll<AirRecapHelpToolTipButton>(form); };
    // Other help buttons may be there already, so the test counts how many are added.
    const auto before = helps().size();
    form->helpTooltipDisabled = false;
    // No one is hired; the call is made for its event, upon which the form shows the additional
    // button.
    hire({});
    ASSERT_EQ(helps().size(), before + 1);
    visit->tap(helps().last());
    EXPECT_TRUE(comes(ConfiguratorBundleUtil::getString(AirRecapCartExportBundleModel::TIP_CONTENT)));
    visit->see("export-tip");
}

TEST_F(ExportTest, AsksForAMotorFirstAndAgainWhenItWasNotTaken) {
    // Takes the motor out of the cart and keeps it, to choose it again by its name.
    const auto motor = std::exchange(core()->currentCart->motor, nullptr);
    ASSERT_TRUE(motor);
    tap("Préparer la commande");
    ASSERT_TRUE(comes("Choisissez un moteur"));
    validate();
    // Only the motor is marked as missing. The fields behind it are not open yet and must not be
    // complained about.
    EXPECT_EQ(visit->texts().count("À remplir"), 1);

    // The server does not take the choice, so the form must go back to asking and keep the other
    // fields closed.
    visit->server.faults().set("selectData", FaultKind::Exception);
    choose("motors", motor->name);
    ASSERT_TRUE(comes("Fermer"));
    tap("Fermer");
    EXPECT_TRUE(visit->findText("Choisissez un moteur"));
    EXPECT_FALSE(field("vendor")->isEnabled());

    choose("motors", motor->name);
    ASSERT_TRUE(visit->waitFor([&] { return field("vendor")->isEnabled(); }));
    EXPECT_EQ(field("motors")->value(), motor->code);
    visit->see("export-motor");

    escape();
    core()->currentCart->motor = nullptr;
    // With every motor forbidden there is nothing to ask for. The form then leaves the field out
    // and opens the others, since it could never be completed otherwise.
    for (const auto &each : visit->get<AirServicesModulesDataCacheModel>()->motors->motors->criteria)
        each->state = DState::FORBIDDEN;
    tap("Préparer la commande");
    EXPECT_FALSE(field("motors")) << "there is none to choose";
    EXPECT_TRUE(field("vendor")->isEnabled());
}

TEST_F(ExportTest, AnAnswerReachesWhoHasMovedOn) {
    // One order that is refused and one that is accepted: both answers must be shown on whatever
    // page is open by then.
    for (const auto &[staff, answer] :
         {std::pair("0", "identifiant est inconnu"), std::pair("p0412", "C’est transmis")}) {
        tap("Préparer la commande");
        fill("vendor", staff);
        visit->hold("saveConfigurationURI");
        validate();
        ASSERT_TRUE(visit->isHeld() && visit->goTo(AirModuleOrigin::B2C_OPTIONS));
        ASSERT_TRUE(visit->release());
        EXPECT_TRUE(comes(answer));
        tap("Fermer");
        EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
        // Back to the recap for the next round, which needs its button.
        ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP) && showsTabs());
    }
}

namespace {

// A device without settings of its own speaks English.
struct TabletExportTest : ExportTest {
    void SetUp() override {
        // The fixture has already made a visit. It must be gone before the next is made, and the
        // base may only start the new one, hence the order of these lines.
        visit = nullptr; // one application at a time
        visit = make<Visit>(VisitOptions{.device = "android-tablet", .module = "options"});
        ExportTest::SetUp();
    }
    void pressBack() {
        visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Back, {}, {});
        visit->rest(1500);
    }
};

} // namespace

TEST_F(TabletExportTest, TheBackKeyLeavesTheFormAndNeverSaysThatItWasSent) {
    tap("Prepare the order");
    field("vendor")->setValue("p0412");
    field("name")->setValue("Mme Aubry");
    validate();
    ASSERT_TRUE(comes("Configuration sent"));
    tap("Back");

    // The form is opened again after an order was sent. Leaving it must not bring back the old
    // message, and a second press of the key leaves the recap.
    tap("Prepare the order");
    pressBack();
    EXPECT_FALSE(visit->findText("Configuration sent") || visit->find<B2CRecapExportView>());
    pressBack();
    EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
    // Neither press of the key has sent anything.
    EXPECT_EQ(sent.size(), 1);
}
