/*
 * Plays a visit against a server whose calls can be made to fail, and checks which question the
 * visitor is asked, what its buttons do and where he ends up. The fixture puts its own module
 * behind the chooser step: at startup it requests the Elvo services, and it reports ready when
 * their parsed result arrives, so a fault on that request leaves the step waiting. Tests set a
 * fault before the request that is to meet it, ask for a step over the module bus, and answer by
 * the label of a button. The number of pop-ins then tells how often the visitor was disturbed.
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "mortise/core/resources/MortiseFactory.h"
#include "visit/Visit.h"

using demo::FaultKind;
using Step = AirModuleOrigin;

namespace {

// Read when AskCommand runs, so a test can change it between two attempts at the same step. It is
// global and outlives a test, which is why SetUp sets it to true again.
bool stepAsks = true;

class AskCommand : public Command {
    Inject<IServicesElvoAMFDelegate> m_delegate;
    Inject<IConfiguratorCoreModel> m_model;
    // When stepAsks is false no request goes out, so no parsed result follows from it and
    // ReadyCommand isn't triggered: the step has started but stays unready.
    void execute() override {
        if (stepAsks) m_delegate->loadElvoServices(m_model->currentConfiguration);
    }
};
class ReadyCommand : public Command {
    void execute() override { dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY); }
};
struct AskingContext : AirConfiguratorCoreContext {
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;
    void mapCommands() override {
        // The mappings of the base context are kept. The two below add the chain the tests rely
        // on: startup leads to the request, and the parsed result leads to MODULE_READY.
        AirConfiguratorCoreContext::mapCommands();
        commands().map<Event, AskCommand>(ConfiguratorContextModuleEvent::STARTUP_COMPLETE);
        moduleCommands().map<Event, ReadyCommand>(ParseServicesElvoDataEvent::PARSE_ELVO_RESULT);
    }
};
class AskingStep : public ModuleOf<AskingContext, IConfChooserModule> {};

// Home, with a configuration open, and a step that is ready when it has its data.
struct FailedStepTest : testing::Test {
    void SetUp() override {
        stepAsks = true;
        visit->start();
        // Registered before a test asks for the chooser, so that the factory builds AskingStep
        // when the step is first opened.
        MortiseFactory::getInstance().setClass<IConfChooserModule, AskingStep>();
        ASSERT_TRUE(visit->shows(Step::B2C_HOME));
        // With priority 100 this handler runs before listeners of lower priority, and
        // stopImmediatePropagation keeps the event from them. The configuration can thus be opened
        // without their reaction to it, and the visit stays at Home.
        visit->context->moduleBus().addEventListener(
            ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
            Handler{visit, [](Event &event) { event.stopImmediatePropagation(); }}, false, 100);
        // The call returns before the configuration is there. The cart in the model is the sign
        // that it has come, and the tests that pick an option or read currentConfiguration need
        // it.
        visit->get<IConfigurationAMFDelegate>()->initConfiguration("ARDISE");
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->get<IConfiguratorCoreModel>()->currentCart); }));
    }
    // Sends the request and returns without waiting, so that a test can act while the step is
    // still loading. Follow it with shows() or answer() to wait for the outcome.
    void askForStep(Step step = Step::CONF_CHOOSER) {
        visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
    }
    // Waits for the label to appear, and returns false if it doesn't, so that the caller's
    // assertion fails. The second rest gives the question time to go before the test looks at what
    // follows.
    bool answer(const QString &button) {
        if (!visit->waitFor([&] { return bool(visit->findText(button)); })) return false;
        visit->rest(300); // it fades in
        visit->see("failed-" + button);
        visit->tap(visit->findText(button));
        visit->rest(400);
        return true;
    }
    // Picks an option without an options step: the object is built here with its code and type,
    // and the event that adds it is sent directly.
    void pick() {
        const auto alarm = make<DOption>();
        alarm->code = "ALARM";
        alarm->type = DDataType::OPTION;
        visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, alarm);
    }

    const Ref<Visit> visit = make<Visit>();
};

} // namespace

TEST_F(FailedStepTest, ARefusedStepCanBeLeftOrTriedAgain) {
    // Two faults serve two attempts. The first is answered with "Retour", the second with
    // "Réessayer", and the third request finds no fault left and succeeds. That makes two pop-ins,
    // one for each refusal.
    visit->server.faults().set("loadElvoServices", FaultKind::Exception, 2);
    askForStep();
    ASSERT_TRUE(answer("Retour"));
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    askForStep();
    ASSERT_TRUE(answer("Réessayer"));
    EXPECT_TRUE(visit->shows(Step::CONF_CHOOSER));
    EXPECT_EQ(visit->popIns.size(), 2u);
}

TEST_F(FailedStepTest, BackLeadsToWhereTheVisitorCameFromHoweverOftenHeTried) {
    ASSERT_TRUE(visit->goTo(Step::CAR_FAMILIES_CHOOSER));
    // The step fails, is tried again and fails again. The failed attempts must not count as places
    // visited: "Retour" leads to the families chooser, not to the step that was never shown.
    visit->server.faults().set("loadEquipmentLevels", FaultKind::Refused, 2);
    askForStep(Step::EQUIPMENTS_MOTORS);
    ASSERT_TRUE(answer("Réessayer") && answer("Retour"));
    EXPECT_TRUE(visit->shows(Step::CAR_FAMILIES_CHOOSER));
}

TEST_F(FailedStepTest, AStepThatNeverReportsIsGivenUp) {
    // No server fault is involved here: the module starts, asks for nothing and so never reports.
    // Moving the clock on by 60000 is what makes the application give the step up and ask.
    stepAsks = false;
    askForStep();
    Clock::advance(60000);
    // Must be switched back before "Réessayer" is tapped, since the new attempt runs AskCommand
    // again and becomes ready only if that makes the request.
    stepAsks = true;
    ASSERT_TRUE(answer("Réessayer"));
    EXPECT_TRUE(visit->shows(Step::CONF_CHOOSER));
}

TEST_F(FailedStepTest, AServerOutOfReachIsToldOnlyWhereItsDataAreMissed) {
    visit->server.faults().set("loadElvoServices", FaultKind::Refused);
    askForStep();
    ASSERT_TRUE(answer("Réessayer"));
    ASSERT_TRUE(visit->shows(Step::CONF_CHOOSER));

    // The first fault was spent on the first attempt, so it has to be set again. This time the
    // same call is made from a step already shown, which the visitor then leaves.
    visit->server.faults().set("loadElvoServices", FaultKind::Refused);
    visit->get<IServicesElvoAMFDelegate>()->loadElvoServices(
        visit->get<IConfiguratorCoreModel>()->currentConfiguration);
    Clock::advance(100); // no hand is quicker
    ASSERT_TRUE(visit->goTo(Step::B2C_HOME));
    visit->rest(500);
    // Still the one pop-in from the first half: the second refusal has added none.
    EXPECT_EQ(visit->popIns.size(), 1);
}

TEST_F(FailedStepTest, ARefusedPickIsToldAndAMoveWaitsForIt) {
    visit->server.faults().set("selectData", FaultKind::Exception);
    pick();
    askForStep();
    // Checked right after asking, with no wait between: the move is held back as long as the pick
    // is undecided. Closing the question lets it go on, without asking for the step again.
    EXPECT_EQ(visit->get<IAirBrowseModel>()->currentModuleOrigin(), Step(Step::B2C_HOME));
    EXPECT_TRUE(answer("Fermer"));
    EXPECT_TRUE(visit->shows(Step::CONF_CHOOSER));
}

TEST_F(FailedStepTest, AFailedPickCanBeTriedAgainOrTakenBack) {
    // Fetches the cart from the model at each call, so that the checks don't look at an object
    // kept from before an answer.
    const auto cart = [&] { return visit->get<IConfiguratorCoreModel>()->currentCart; };
    // The first refusal meets the first pick, which "Retour" takes back. The second meets the pick
    // after it, and "Réessayer" sends that one a third time, with no fault left.
    visit->server.faults().set("selectData", FaultKind::Refused, 2);
    pick();
    askForStep();
    ASSERT_TRUE(answer("Retour"));
    // Leaves time for the waiting move to happen, if it had been kept. Without this pause, still
    // being at Home would prove nothing.
    visit->rest(1500);
    EXPECT_EQ(visit->get<IAirBrowseModel>()->currentModuleOrigin(), Step(Step::B2C_HOME))
        << "what was tapped before the question goes with it";
    EXPECT_TRUE(cart()->options.isEmpty());
    pick();
    ASSERT_TRUE(answer("Réessayer"));
    EXPECT_TRUE(visit->waitFor([&] { return !cart()->options.isEmpty(); }));
    EXPECT_EQ(visit->popIns.size(), 2u);
}

TEST_F(FailedStepTest, CallsThatFailTogetherShareOneQuestion) {
    const auto asked = [&] {
        return std::ranges::count(visit->server.calls(), u"selectLocale"_s, &RemoteCall::operation);
    };
    visit->server.faults().set("selectLocale", FaultKind::Refused, 3);
    // Calls made while the visit started may be in the list already, so the test compares with the
    // number before its own.
    const auto before = asked();
    for (int i = 0; i < 3; ++i)
        visit->send<AirSelectLocaleEvent>(AirSelectLocaleEvent::SELECT_LOCALE, "fr_FR");
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    // Gives the other refusals time to arrive while the first question is open, so that they can
    // join it instead of asking again.
    visit->rest(3000);
    ASSERT_TRUE(answer("Réessayer"));
    visit->rest(3000);
    EXPECT_EQ(visit->popIns.size(), 1u);
    // Three calls refused and the same three repeated: 3 + 3 = 6. A larger number would mean that
    // a call was repeated more than once.
    EXPECT_EQ(asked() - before, 6) << "each was sent again, once";
}

TEST_F(FailedStepTest, WhatTheVisitorHasLeftBehindFailsInSilence) {
    // A silent server sends neither answer nor error, so the call fails by its timeout of 1500.
    // The visitor sets off for another step 100 after sending, and the last rest of 3000 outlasts
    // the timeout.
    visit->server.faults().set("selectLocale", FaultKind::Silent);
    visit->get<IConfiguratorRemoteObject>()->remoteObject()->setTimeout(1500);
    visit->send<AirSelectLocaleEvent>(AirSelectLocaleEvent::SELECT_LOCALE, "fr_FR");
    visit->rest(100);
    ASSERT_TRUE(visit->goTo(Step::CONF_CHOOSER));
    visit->rest(3000);
    EXPECT_TRUE(visit->popIns.empty());
}

TEST_F(FailedStepTest, WhoHasSentSomethingHearsOfItWhereverHeIs) {
    // Sends a saved configuration, moves to another step and expects the question there. The fault
    // hits selectLocale, on which the save waits, and not the step's own loading, so the step must
    // be shown all the same.
    const auto sendAndGoTo = [&](Step step, FaultKind fault, double pause) {
        visit->server.faults().set("selectLocale", fault); // for which it waits
        visit->get<b2cphone::ISaveNetworkShareAMFDelegateImpl>()->save("Ada", "ada@example.org",
                                                                       EnumConfigurationURIOrigin::NXL);
        visit->rest(pause);
        askForStep(step);
        ASSERT_TRUE(answer("Réessayer"));
        EXPECT_TRUE(visit->press("C’est envoyé") && visit->press("Valider"));
        EXPECT_TRUE(visit->shows(step)) << "which hasn't failed";
    };
    sendAndGoTo(Step::CONF_CHOOSER, FaultKind::Refused, 0);
    // Needed for the silent run, which fails by timeout. The second call goes back to Home, since
    // the first has left the visitor in the chooser and each run needs a real move.
    visit->get<IConfiguratorRemoteObject>()->remoteObject()->setTimeout(1500);
    sendAndGoTo(Step::B2C_HOME, FaultKind::Silent, 100);
}
