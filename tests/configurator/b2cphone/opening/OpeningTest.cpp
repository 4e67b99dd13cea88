/*
 * Checks which car is shown when models and links are opened from home, overtake each other, fail
 * or come with parts missing. The fixture stops each move away from home and notes the car in
 * shown instead, so a test reads the outcome there without loading further steps. Answers to links
 * are counted in linkAnswers, and messages gather in the visit's popIns. A call must be held or
 * made to fail before the opening that sends it.
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "visit/Visit.h"

using demo::FaultKind;

namespace {

// Home, with the steps beyond it cut off: what counts is which car would be shown.
struct OpeningTest : testing::Test {
    void SetUp() override {
        visit->start();
        auto &bus = visit->context->moduleBus();
        for (const QString &type : {GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_RESULT,
                                    GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_FAULT})
            bus.addEventListener(type, Handler{visit, [this] { ++linkAnswers; }});
        // Priority 100 puts this listener ahead of those with a lower one, and stopping the event
        // keeps the move from them. Moves to home pass untouched, since the tests wait for home to
        // be shown.
        bus.addEventListener(AirBrowseEvent::CHANGE_MODULE,
                             Handler{visit,
                                     [this](AirBrowseEvent &move) {
                                         if (move.moduleOrigin == AirModuleOrigin::B2C_HOME) return;
                                         move.stopImmediatePropagation();
                                         shown << car();
                                     }},
                             false, 100);
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        // Home asks for its own link as it starts. Waiting for that answer lets the tests count
        // theirs from 1.
        ASSERT_TRUE(visit->waitFor([&] { return linkAnswers == 1; }));
        homeLink = visit->get<AirConfigXmlManager>()->getHomeVo()->uri;
    }

    void openModel(const QString &key) {
        settings.modelKey = key;
        visit->send<AirApplicationEvent>(AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
    }
    // Both halves must agree, as in MIREN=MIREN. A key that was set without its car shows as a
    // mismatch, and no configuration at all as MIREN= with nothing after it.
    QString car() { // the settings' and the core model's
        const auto &configuration = visit->get<IConfiguratorCoreModel>()->currentConfiguration;
        return settings.modelKey + '=' + (configuration ? configuration->modelKey : QString());
    }
    // The held answer comes when the car that overtook it is there.
    void expectItStays(const QString &overtaker) {
        ASSERT_TRUE(visit->isHeld() && visit->waitFor([&] { return !shown.isEmpty(); }));
        ASSERT_TRUE(visit->release());
        // The car is added once more after the late answer, so two equal entries are expected: the
        // overtaker when it came and the overtaker now. A late move would add a third entry, and a
        // late change would alter the last.
        EXPECT_EQ(shown << car(), QStringList(2, overtaker + u'=' + overtaker));
    }

    const Ref<Visit> visit = make<Visit>();
    ConfiguratorVarsSingleton &settings = ConfiguratorVarsSingleton::getInstance();
    QString homeLink; // of an ARDISE
    QStringList shown;
    int linkAnswers = 0;
};

} // namespace

TEST_F(OpeningTest, ALinkOvertakesAModel) {
    visit->hold("initConfiguration");
    openModel("MIREN");
    visit->openLink(homeLink);
    expectItStays("ARDISE");
}

TEST_F(OpeningTest, AModelOvertakesALink) {
    visit->hold("getConfigurationFromUri");
    visit->openLink(homeLink);
    openModel("MIREN");
    expectItStays("MIREN");
}

TEST_F(OpeningTest, AnotherMakersLinksOpen) {
    const struct {
        const char *lacks;
        std::function<void(DConfiguratorInfos &)> drop;
        QStringList opens = {"ARDISE=ARDISE"};
    } rows[] = {
        {"its age", [](auto &answer) { answer.obsolescence = {}; }},
        {"the model's key", [](auto &answer) { answer.vcd->leadParameters->modelKey.clear(); }},
        {"all that leads are told", [](auto &answer) { answer.vcd->leadParameters = nullptr; }},
        {"a model of the range",
         [](auto &answer) {
             // Without the lead parameters the car is still found as long as the model's name is
             // known. With the name changed as well nothing opens, so this row expects an empty
             // list and its wait ends on a popin.
             answer.vcd->leadParameters = nullptr;
             answer.modelInfos->modelName = "Coupe";
         },
         {}},
    };
    for (const auto &[lacks, drop, opens] : rows) {
        SCOPED_TRACE(lacks);
        shown.clear();
        visit->server.alter<DConfiguratorInfos>("getConfigurationFromUri", drop);
        visit->send<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                homeLink);
        ASSERT_TRUE(visit->waitFor([&] { return !shown.isEmpty() || !visit->popIns.empty(); }));
        EXPECT_EQ(shown, opens);
    }
}

TEST_F(OpeningTest, AnEarlierLinkThatIsTooOldLeavesTheLaterOneAlone) {
    visit->openLink("unknown");
    visit->openLink(homeLink);
    // Three answers: home's own, the unknown link's and the good one's. Waiting for all of them
    // gives the old link its chance to do harm.
    ASSERT_TRUE(visit->waitFor([&] { return linkAnswers == 3 && !shown.isEmpty(); }));
    EXPECT_EQ(shown, QStringList{"ARDISE=ARDISE"});
    EXPECT_TRUE(visit->popIns.empty());
}

TEST_F(OpeningTest, ARefusedModelLeavesTheCarBefore) {
    openModel("MIREN");
    ASSERT_TRUE(visit->waitFor([&] { return !shown.isEmpty(); }));
    visit->server.faults().set("initConfiguration", FaultKind::Exception);
    openModel("ARDISE");
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    // openModel() had already set the key to ARDISE, so the refusal must put the settings back
    // too, not just leave the core model as it was.
    EXPECT_EQ(car(), "MIREN=MIREN");
}

TEST_F(OpeningTest, ADeadOrTooOldLinkEndsOnAHomeThatWorks) {
    for (const char *refused : {"nothing", "getConfigurationFromUri", "loadEquipmentLevels"}) {
        SCOPED_TRACE(refused);
        const bool isTooOld = refused == QLatin1String("nothing");
        EXPECT_FALSE(visit->get<IConfiguratorCoreModel>()->currentConfiguration)
            << "home only looks at its car";
        visit->popIns.clear();
        const int before = linkAnswers;
        // In the first round it is the unknown link that fails. In the others the link is good,
        // and the fault hits either its own answer or the levels loaded after it.
        visit->server.faults().set(refused, FaultKind::Exception);
        visit->openLink(isTooOld ? u"unknown"_s : homeLink);
        ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        // One answer is for the link and one for home, which looks up its car again.
        ASSERT_TRUE(visit->waitFor([&] { return linkAnswers >= before + 2; }));
        EXPECT_EQ(visit->popIns.size(), 1u);
    }
    openModel("MIREN");
    ASSERT_TRUE(visit->waitFor([&] { return !shown.isEmpty(); }));
    EXPECT_EQ(shown, QStringList{"MIREN=MIREN"});
}

TEST_F(OpeningTest, MenuItemsMayComeAsPlainTexts) {
    openModel("MIREN");
    ASSERT_TRUE(visit->waitFor([&] { return !shown.isEmpty(); }));
    const auto model = visit->get<IConfiguratorCoreModel>();
    const auto infos = model->initConfiguration();
    // Set to false first, so that the true at the end can only come from the menu item.
    infos->modelInfos->elvoMaintenance = false;
    infos->menuItems = List<>::of({u"SERVICES_ELVO"_s});
    model->setInitConfiguration(infos);
    EXPECT_TRUE(infos->modelInfos->elvoMaintenance);
}

TEST(Opening, AStartLinkWithoutLevelsIsGivenUp) {
    for (const FaultKind fault : {FaultKind::Exception, FaultKind::Error}) {
        const auto visit = make<Visit>(VisitOptions{.arguments = {"corvane:?confuri=/c/MIREN/", "open"}});
        // Set for 100 calls, so that trying again fails too. An exception gives the link up at
        // once; an error first offers another try, and its failure must add no second popin.
        visit->server.faults().set("loadEquipmentLevels", fault, 100);
        visit->start();
        if (fault == FaultKind::Error) { // which he may try again
            ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == 1; }));
            visit->popIns.back()->controls.front()->callback();
        }
        EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().modelKey, "MIREN") << "the link itself was good";
        EXPECT_EQ(visit->popIns.size(), 1u) << "of the fault";
        EXPECT_TRUE(visit->get<IAirApplicationStateModel>()->uriToDisplay.isEmpty())
            << "or a restart would circle";
    }
}
