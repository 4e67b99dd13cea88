/*
 * Puts the home screen through settings, cars and pictures that fail, come late or never come, and
 * checks what it still offers and how it recovers. The fixture owns one visit, whose server is
 * given its faults, mostly before the start so that the first requests meet them. Tests then move
 * the clock, release an answer or send an event, and read the result from the footer's leads, the
 * turntable and the pop-ins. A rebuilt screen is recognised by a footer or view that differs from
 * the one kept earlier.
 */
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModel.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/b2c/footer/B2CFooterView.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "visit/Statistics.h"
#include "visit/Visit.h"

using demo::FaultKind;

namespace {

// GoogleTest creates a fresh fixture for each test, so the visit and the faults of its server are
// not carried over; static values such as the patience of the image service lie outside it.
struct HomeTest : testing::Test {
    bool start() {
        visit->start();
        return isComplete();
    }
    // The footer is looked up only once the home module is shown. Tests also call this after a
    // rebuild, when the screen must become complete a second time.
    bool isComplete() {
        return visit->shows(AirModuleOrigin::B2C_HOME) &&
               visit->waitFor([&] { return footer()->isVisible(); });
    }
    // Searched for at each call, so after a rebuild it gives the new footer; a test that wants to
    // notice the change keeps the former one.
    Ref<B2CHomeFooterView> footer() { return visit->find<B2CHomeFooterView>(); }
    qsizetype leads() { return visit->texts(footer()->wrapper()->buttonBar()).size(); }
    // The model comes from the external module's own context, reached through the home view, and
    // not from the visit's own lookup.
    Ref<AirExternalVisualizationModel> turntable() {
        return visit->find<B2CHomeView>()
            ->externalModule()
            ->context()
            ->injector()
            .get<AirExternalVisualizationModel>();
    }
    // All three conditions must hold together: pictures from the link, the full set of 24, and one
    // of them on the turntable. A single picture keeps it waiting.
    bool getsItsRealCar() {
        const auto pictures = visit->get<AirExternalVisualizationImagesModel>();
        return visit->waitFor([&] {
            return pictures->fromUri && pictures->nbImages() == 24 &&
                   !turntable()->getCurrentImage().isNull();
        });
    }
    // Existing is not enough, as the button can stand beyond the right edge. On a stage 1280 wide,
    // an x of 1280 counts as not offered and 900 as offered.
    bool offersItsCar() {
        const auto button = visit->find<B2CHomeView>()->configureButton();
        return button && button->x() < visit->screen.stage->size().width();
    }
    // The drag of 300 to the left comes first because the button stays off the stage until the car
    // has been turned; the rest gives it time to come in before the tap.
    void configureThisCar() {
        visit->screen.drag({640, 450}, {340, 450}, 12);
        visit->rest(800);
        visit->tap(visit->find<B2CHomeView>()->configureButton());
    }

    const Ref<Visit> visit = make<Visit>();
};

} // namespace

TEST_F(HomeTest, WithoutACarOfItsOwnItStillLeadsToTheRange) {
    visit->server.faults().set("/nexil/b2c/config.action", FaultKind::Refused);
    ASSERT_TRUE(start());
    visit->rest(1100);
    visit->see("home-without-settings");
    visit->tap(visit->find<B2CNewConfigurationButton>());
    EXPECT_TRUE(visit->shows(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
}

TEST_F(HomeTest, SettingsThatFailedAreAskedForAgainAndTakeEffect) {
    visit->server.faults().set("/nexil/b2c/config.action", FaultKind::Refused);
    ASSERT_TRUE(start());
    EXPECT_FALSE(footer()->wrapper()->buttonBar());
    ASSERT_TRUE(visit->openModel("MIREN"));
    // The bar is kept across the wait, so the buttons must appear in this very bar and not in a
    // new footer.
    const auto bar = visit->find<B2CFooterView>()->leadBar();
    EXPECT_FALSE(bar->buttonBar());
    const auto hasLeads = [&] { return visit->waitFor([&] { return bool(bar->buttonBar()); }); };
    // Moves the clock on, so that the next request for the settings falls due without the test
    // sitting through the delay.
    Clock::advance(15000);
    EXPECT_TRUE(hasLeads());
}

TEST_F(HomeTest, WithLateSettingsItIsBuiltAnewOnceThatDisturbsNobody) {
    visit->server.faults().set("/nexil/b2c/config.action", FaultKind::Refused);
    ASSERT_TRUE(start());
    const auto former = footer();
    visit->screen.press({500, 300});
    Clock::advance(15000);
    // A filled link shows that the settings have arrived. Only from here on does an unchanged
    // footer mean that the rebuild is being held back.
    ASSERT_TRUE(
        visit->waitFor([&] { return !visit->get<AirConfigXmlManager>()->getHomeVo()->uri.isEmpty(); }));
    visit->rest(6000);
    EXPECT_EQ(footer(), former) << "a finger lies on it";
    // Shown before the finger is lifted, so that there is no moment without a hindrance in which
    // the rebuild could slip through.
    visit->send<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createRefusalPopInVo());
    visit->rest(1000);
    visit->screen.release({500, 300});
    visit->rest(6000);
    EXPECT_EQ(footer(), former) << "a message lies on it";
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    visit->rest(3000);
    ASSERT_TRUE(isComplete());
    EXPECT_EQ(leads(), 3);
}

TEST_F(HomeTest, LateSettingsTakeAwayTheWordThatTheyAreMissingAndNoOther) {
    visit->server.faults().set("/nexil/b2c/config.action", FaultKind::Page);
    ASSERT_TRUE(start());
    const auto refusal = AirPopInHelper::createRefusalPopInVo();
    visit->send<AirPopInEvent>(AirPopInEvent::SHOW, refusal);
    visit->rest(1000);
    // Two are up: the word about the missing settings and the refusal sent here.
    ASSERT_EQ(visit->findAll<AirPopInCoreView>().size(), 2);
    Clock::advance(15000);
    ASSERT_TRUE(visit->waitFor([&] { return visit->findAll<AirPopInCoreView>().size() < 2; }));
    visit->rest(1000);
    ASSERT_TRUE(visit->find<AirPopInCoreView>());
    // Compares the content itself, since a count of one would also fit if the wrong message had
    // been taken away.
    EXPECT_EQ(visit->find<AirPopInCoreView>()->content()->popinVo(), refusal);
}

TEST_F(HomeTest, TheWayIntoTheRangeWaitsForNoAnswerAndLeadsThatDoFollowIt) {
    visit->server.faults().set("getConfigurationFromUri", FaultKind::Held);
    ASSERT_TRUE(start());
    // The screen is complete with a single lead while the answer is held back; the other two
    // follow its release.
    EXPECT_EQ(leads(), 1);
    ASSERT_TRUE(visit->release());
    EXPECT_EQ(leads(), 3);
    visit->see("home-late-leads");
    visit->tap(visit->find<B2CNewConfigurationButton>());
    EXPECT_TRUE(visit->shows(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
}

TEST_F(HomeTest, WithoutPicturesItHasAllLeadsAndGetsItsCarLater) {
    visit->server.faults().set("/zorvik/resolve", FaultKind::Refused, 2);
    ASSERT_TRUE(start());
    EXPECT_TRUE(visit->waitFor([&] { return leads() == 3; }));
    // The service counts as complete even without the pictures, so the screen need not wait for
    // them.
    EXPECT_TRUE(visit->get<AirLoadEmbeddedExternalVisualizationImagesService>()->complete());
    visit->rest(1000);
    EXPECT_FALSE(visit->findText("Faites tourner")) << "it has one picture";
    EXPECT_TRUE(offersItsCar()) << "without a touch that nothing invites";
    EXPECT_TRUE(getsItsRealCar());
    // The invitation to turn the car appears only now that there is more than one picture to turn
    // through.
    EXPECT_TRUE(visit->waitFor([&] { return bool(visit->findText("Faites tourner")); }));
}

TEST_F(HomeTest, AFirstPictureThatNeverComesIsAskedForAgain) {
    // Only the first attempt is short of patience: the later ones may have to wait while the demo draws.
    const int usualPatience = std::exchange(AbstractLoadImagesService::patience, 500);
    // Practically without limit, so that recovery can't come from the fault running out but only
    // from the handler below.
    visit->server.faults().set("/ImageFromBookmark", FaultKind::Silent, INT_MAX);
    visit->start();
    const auto recover = [this, usualPatience] {
        AbstractLoadImagesService::patience = usualPatience;
        visit->server.faults().clear();
    };
    // The first failure itself restores the patience and clears the fault, so the attempt that
    // follows meets a working server.
    visit->context->moduleBus().addEventListener(AirImagesVisualizationEvent::EXTERNAL_FROM_URI_CALL_FAIL,
                                                 Handler{visit, recover});
    ASSERT_TRUE(isComplete());
    EXPECT_TRUE(visit->get<AirLoadEmbeddedExternalVisualizationImagesService>()->complete());
    EXPECT_TRUE(getsItsRealCar());
    EXPECT_TRUE(visit->popIns.empty());
    EXPECT_TRUE(visit->get<AirCacheManager>()->limitSizeDiskFixed) << "its pictures can't fill the disk";
}

TEST_F(HomeTest, TheInactivityResetFreesOneThatIsAwaited) {
    visit->server.faults().set("/zorvik/resolve", FaultKind::Silent);
    visit->start();
    // The plain start would wait for a complete screen, which can't come while the server is
    // silent; the view alone is enough here.
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<B2CHomeView>()); }));
    visit->rest(1000);
    const auto awaited = visit->find<B2CHomeView>();
    // The reset must strike during the change of module, otherwise the test would only show an
    // ordinary restart.
    ASSERT_TRUE(visit->get<IAirBrowseModel>()->isChangingModule());
    visit->context->injector().get<ContextBus>()->dispatch<AirApplicationEvent>(
        AirApplicationEvent::RESET_APPLICATION);
    ASSERT_TRUE(isComplete());
    EXPECT_NE(visit->find<B2CHomeView>(), awaited);
    EXPECT_TRUE(getsItsRealCar());
}

TEST_F(HomeTest, ACarThatIsOutOfDateInvitesNobody) {
    visit->server.faults().set("getConfigurationFromUri", FaultKind::Silent);
    visit->start();
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<B2CHomeView>()); }));
    const auto gone = make<DConfiguratorInfos>(); // known before the screen has slid in
    gone->obsolescence = EnumObsolescence::OBSOLESCENCE_TYPE_3;
    // The result is delivered by hand under the home car's own link, in place of the answer the
    // server keeps back.
    visit->send<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_RESULT,
                                            visit->get<AirConfigXmlManager>()->getHomeVo()->uri, gone,
                                            LinkUse{false, false, false});
    ASSERT_TRUE(isComplete());
    visit->rest(1000);
    EXPECT_FALSE(visit->findText("Faites tourner"));
    EXPECT_FALSE(visit->find<B2CHomeView>()->configureButton());
}

TEST_F(HomeTest, ARestartBuildsItAnew) {
    for (const char *call : {"getConfigurationFromUri", "initConfiguration"})
        visit->server.faults().set(call, FaultKind::Exception);
    ASSERT_TRUE(start());
    EXPECT_EQ(leads(), 1);
    const auto first = footer();
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    // The new footer has to be awaited first, because the old screen would pass the check for
    // completeness at once.
    ASSERT_TRUE(visit->waitFor([&] { return footer() != first; }));
    ASSERT_TRUE(isComplete());
    EXPECT_EQ(leads(), 3);
}

TEST_F(HomeTest, TheCarTurnsAgainWhenItCouldNotBeOpened) {
    ASSERT_TRUE(start());
    // Set after the start, so that the home screen loads whole and only the opening of its car
    // fails.
    visit->server.faults().set("loadEquipmentLevels", FaultKind::Exception);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("Faites tourner")); }));
    EXPECT_FALSE(offersItsCar());
    configureThisCar();
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    EXPECT_FALSE(turntable()->disableUpdateImageBatch());
}

TEST_F(HomeTest, TheStatisticsHearWhatTheVisitorDoes) {
    ASSERT_TRUE(start());
    // Created after the start, so it is there before the first gesture of the visitor.
    Statistics statistics;
    using Id = AnalyticsEvents;
    const QStringList ids{Id::HOME_EXTERNAL_VISU_MOVE, Id::HOME_CONFIGURE_SUGGESTED_MODEL,
                          Id::B2C_PERSONALIZE, Id::HOME_NEW_CONFIGURATION, Id::B2C_DISCOVER_RANGE};
    QString list;
    // One argument fills both places of %1, so each event reports its own id as its action.
    for (const QString &id : ids) list += u"<event id='%1' category='home' action='%1'/>"_s.arg(id);
    AirAnalyticsHelper::setAnalyticsXML(XmlNode::parse(u"<root><events>%1</events></root>"_s.arg(list)));

    configureThisCar();
    visit->tap(footer()->wrapper()->button());
    const QStringList heard = statistics.events();
    // The filter keeps entries that contain the id, so a size of 1 rules out both a missing event
    // and one sent twice.
    for (const QString &id : ids) EXPECT_EQ(heard.filter(id).size(), 1) << id.toStdString();
}
