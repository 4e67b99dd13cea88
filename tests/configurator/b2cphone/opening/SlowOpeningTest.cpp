/*
 * Drives the whole application through a Visit while a model, a link or a restart is still waiting
 * for the server, and checks which car and which screen win in the end. The fixture first opens a
 * MIREN, which is the car to fall back to when an opening is given up. Answers are held back with
 * hold() and let in with release(), or slowed and spoiled through the server's faults. The tests
 * then compare the current configuration with the one from before, and probe the stage to learn
 * whether taps still reach the application.
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/garage/AirSaveGaragePopin.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "visit/Visit.h"

using demo::FaultKind;
using Step = AirModuleOrigin;

namespace {

// A MIREN is in progress, on the real steps. The busy sign takes no taps, so the visitor can go on while
// another car is being opened.
struct SlowOpeningTest : testing::Test {
    void SetUp() override {
        visit->start();
        ASSERT_TRUE(visit->openModel("MIREN") && visit->choose("LAGON"));
        // With the garage on, leaving a car first brings up the question whether to keep it. It is
        // off here so that openings run straight through; the tests about that question turn it on
        // again.
        AirConfiguratorCoreModel::of(*model()).garageEnabled = false;
    }
    Ref<ConfiguratorCoreModel> model() { return visit->get<IConfiguratorCoreModel>(); }
    // Asks the stage what lies topmost at a point near the upper edge. A tap there reaches the
    // application only if that object belongs to its container layer, so a sign lying over it
    // makes this false.
    bool takesTaps() {
        const auto root = visit->get<IAirApplicationViewController>();
        return root->applicationContainerLayer()->contains(visit->screen.stage->objectAt({512, 20}));
    }
    // All of them: the range may still be asking for levels too, for its prices.
    void spoilLevels(FaultKind kind) { visit->server.faults().set("loadEquipmentLevels", kind, INT_MAX); }
    // Compares the configuration itself, not its model key, so a link to the same model counts as
    // a new car too. The old one must be noted before the link is opened.
    bool linksCarComes() {
        const auto before = model()->currentConfiguration;
        visit->openLink();
        return visit->waitFor([&] { return model()->currentConfiguration != before; });
    }
    // Its answer waits for release(), and so do those about the range's prices.
    bool tapModelWithoutAnswer() {
        if (!visit->goTo(Step::CAR_FAMILIES_CHOOSER)) return false;
        visit->hold("initConfiguration", INT_MAX);
        return visit->tapModel("PETREL") && visit->isHeld();
    }
    // The browse model, the global settings, the configuration and the cart each keep their own
    // record of the car. An opening given up halfway could leave one of them on the PETREL, so all
    // four are checked, the cart by having as many codes as the configuration has selected
    // criteria.
    void expectTheCarBeforeOn(Step step) {
        EXPECT_EQ(visit->get<IAirBrowseModel>()->currentModuleOrigin().name(), step.name());
        EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().modelKey, "MIREN");
        EXPECT_EQ(model()->currentConfiguration->modelKey, "MIREN");
        EXPECT_EQ(model()->currentConfiguration->selectedCriteria.size(),
                  model()->currentCart->getCodes().size());
    }

    const Ref<Visit> visit = make<Visit>();
};

} // namespace

// The PETREL's answer is let in only after the visitor has moved to the garage. Coming that late,
// it must change neither the screen nor the car.
TEST_F(SlowOpeningTest, AMoveGivesUpAModel) {
    ASSERT_TRUE(tapModelWithoutAnswer());
    ASSERT_TRUE(visit->goTo(Step::B2C_MY_GARAGE));
    ASSERT_TRUE(visit->release());
    expectTheCarBeforeOn(Step::B2C_MY_GARAGE);
}

TEST_F(SlowOpeningTest, AMoveGivesUpALink) {
    visit->hold("getConfigurationFromUri");
    visit->openLink();
    ASSERT_TRUE(visit->isHeld() && visit->goTo(Step::B2C_OPTIONS));
    ASSERT_TRUE(visit->release());
    expectTheCarBeforeOn(Step::B2C_OPTIONS);
}

TEST_F(SlowOpeningTest, ARestartGivesUpAModelAndKeepsTheWholeCarBefore) {
    ASSERT_TRUE(tapModelWithoutAnswer());
    AirConfiguratorCoreModel::of(*model()).garageEnabled = true;
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    // Checked a first time while the PETREL's answer is still held: asking for the restart alone
    // must not have touched the car that the garage question is about.
    expectTheCarBeforeOn(Step::CAR_FAMILIES_CHOOSER);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("Valider")); }));
    // The late answer comes in while the question is still open, so a wrong car could be the one
    // that gets saved by the tap below.
    ASSERT_TRUE(visit->release());
    visit->tap(visit->findText("Valider"));
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    expectTheCarBeforeOn(Step::B2C_HOME);
}

TEST_F(SlowOpeningTest, ALinkClosesWhatWasAskedAboutTheCarBefore) {
    AirConfiguratorCoreModel::of(*model()).garageEnabled = true;
    ASSERT_TRUE(visit->tapModel("PETREL"));
    ASSERT_TRUE(visit->find<AirPopInCoreView>()) << "shall the MIREN be kept?";
    // The link arrives while the question about the MIREN is unanswered. Its own course has to
    // replace that question, and no pop-in may be left over once the car is shown.
    visit->openLink();
    ASSERT_TRUE(visit->reads("est au garage")) << "it is";
    visit->rest(600);
    ASSERT_TRUE(visit->press("Valider"));
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
}

TEST_F(SlowOpeningTest, ALinkWaitsUntilAMessageHasBeenRead) {
    const auto sent = AirPopInHelper::createPopInMessageVo("Sent", "It is.");
    // Shows a message, opens a link and lets its answer in. True only if the answer came and,
    // after a rest, the message still stands and the car is still the old one.
    const auto linkWaits = [&] {
        const auto before = model()->currentConfiguration;
        visit->send<AirPopInEvent>(AirPopInEvent::SHOW, sent);
        visit->hold("getConfigurationFromUri");
        visit->openLink();
        const bool hasCome = visit->release();
        visit->rest(2000);
        return hasCome && visit->findText("Sent") && model()->currentConfiguration == before;
    };
    ASSERT_TRUE(linkWaits());
    // First way out: the application moves to another module under the message, then the message
    // is closed by its button. The waiting link must go on after that.
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(Step::RECAP));
    ASSERT_TRUE(visit->press("Fermer"));
    EXPECT_TRUE(visit->waitFor([&] { return model()->currentConfiguration->modelKey == "ARDISE"; }))
        << "a message can be left by a move, too";
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));

    // Second way out: no button is pressed, so the message has to end without a visitor. The car
    // is already an ARDISE from the first round, which is why the configuration is compared here
    // and not its key.
    const auto first = model()->currentConfiguration;
    ASSERT_TRUE(linkWaits());
    EXPECT_TRUE(visit->waitFor([&] { return model()->currentConfiguration != first; })) << "nobody closes it";
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    EXPECT_FALSE(visit->findText("Sent"));
}

TEST_F(SlowOpeningTest, ALinkTakesThePlaceOfARestartThatWaitsForTheGarage) {
    AirConfiguratorCoreModel::of(*model()).garageEnabled = true;
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("Valider")); }));
    visit->openLink();
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    // If the restart were still waiting for the garage, this save could be taken for its answer.
    // The ordinary save pop-in shows that the link has put an end to that wait.
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    EXPECT_TRUE(visit->find<AirSaveGaragePopin>()) << "a save of his own, which no restart follows";
}

TEST_F(SlowOpeningTest, ALinkWaitsForARestartThatAsksTheServer) {
    // Counts over both rounds and is not set back, so the first round waits for 1 + 0 = 1 and the
    // second for 1 + 1 = 2.
    int restarts = 0;
    visit->get<ContextBus>()->addEventListener(AirApplicationEvent::LOAD_CONFIGURATION_FINISH,
                                               Handler{visit, [&] { ++restarts; }});
    for (const bool isOnItsWay : {false, true}) {
        SCOPED_TRACE(isOnItsWay ? "the link came first" : "the restart came first");
        visit->server.faults().set("getURLServices", FaultKind::Slow);
        if (isOnItsWay) visit->openLink();
        visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
        if (!isOnItsWay) visit->openLink();
        ASSERT_TRUE(visit->waitFor([&] { return restarts == 1 + isOnItsWay; }));
        // An empty address means that the link has been used up; without this wait the screen
        // could be checked while it is still to be opened.
        ASSERT_TRUE(
            visit->waitFor([&] { return visit->get<IAirApplicationStateModel>()->uriToDisplay.isEmpty(); }));
        ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    }
}

TEST_F(SlowOpeningTest, TheFormerScreenIsBusyOnceALinksCarIsThere) {
    ASSERT_TRUE(visit->waitFor([&] { return takesTaps(); }));
    // The levels get no answer at all, so the link's car arrives but its screen cannot follow.
    // That holds the application in the state between the two.
    spoilLevels(FaultKind::Silent);
    ASSERT_TRUE(linksCarComes());
    EXPECT_FALSE(takesTaps());
    EXPECT_TRUE(visit->find<AirGlobalLoader>());

    visit->server.faults().clear();
    visit->openLink();
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    EXPECT_TRUE(takesTaps());
}

TEST_F(SlowOpeningTest, TheFormerScreenStaysBusyWhileASecondLinkIsAwaited) {
    // Empty until look() has run, which keeps "not looked yet" apart from "looked, and it was not
    // busy".
    std::optional<bool> isBusyAtFirstsEnd;
    // Right after the application has heard of it: any other answer may take the busy sign off.
    const auto look = [&] { isBusyAtFirstsEnd = !takesTaps() && visit->find<AirGlobalLoader>(); };
    const auto levelsCame = [&](Event &levels) {
        // Other events can carry the same type, as the range asks for levels too. Only the link's
        // own class of event marks the end of the first link.
        if (dynamic_cast<LinkLevelsEvent *>(&levels)) look();
    };
    auto &bus = visit->context->moduleBus();
    bus.addEventListener(LinkLevelsEvent::PARSE_EQUIP_REQUEST, Handler{visit, levelsCame}, false, -1);
    bus.addEventListener(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_FAULT, Handler{visit, look},
                         false, -1);
    // The refused round has to be the last one: its fault is set for INT_MAX requests and never
    // cleared here, so no levels would come in a round after it.
    for (const bool isRefused : {false, true}) {
        SCOPED_TRACE(isRefused ? "the first one's levels are refused" : "they come");
        isBusyAtFirstsEnd.reset();
        if (isRefused) spoilLevels(FaultKind::Exception);
        ASSERT_TRUE(linksCarComes());
        visit->hold("getConfigurationFromUri", INT_MAX); // home asks too
        // The second link is dead and its answer is held. The first link therefore ends, well or
        // badly, while the second is still awaited, and the busy sign must outlast that end.
        visit->openLink("unknown");
        ASSERT_TRUE(visit->waitFor([&] { return isBusyAtFirstsEnd.has_value(); }));
        EXPECT_TRUE(*isBusyAtFirstsEnd);
        EXPECT_FALSE(takesTaps());

        ASSERT_TRUE(visit->release() && visit->shows(Step::B2C_HOME));
        // The dead link may leave a message on the home screen. It is closed so that the next
        // round begins with a screen that takes taps.
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
        ASSERT_TRUE(visit->waitFor([&] { return takesTaps(); }));
    }
}

// Here no second link follows, so the refusal alone has to lead home and take the busy sign away.
TEST_F(SlowOpeningTest, ALinkWhoseLevelsAreRefusedLocksNobodyOut) {
    spoilLevels(FaultKind::Exception);
    ASSERT_TRUE(linksCarComes());
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    EXPECT_TRUE(visit->waitFor([&] { return takesTaps() && !visit->find<AirGlobalLoader>(); }));
}
