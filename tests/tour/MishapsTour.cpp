/*
 * Puts the application into one kind of trouble per test and checks the message or the screen that
 * a visitor gets: no network, a refusing server, an outdated link, missing pictures, a damaged
 * file. The trouble is set on the visit's own demo server, in its storage or by an event. It has
 * to be in place before the action that should meet it, which is often before start().
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "configurator/b2c/videoplayer/AirVideoEvent.h"
#include "configurator/b2cphone/start/Const.h"
#include "platform/device/Files.h"
#include "tour/Tour.h"
#include "visit/FramedVisit.h"
#include "visit/LevelStep.h"

namespace {

using demo::FaultKind;
using Step = AirModuleOrigin;

// What a visitor sees when something goes wrong.
struct Mishaps : testing::Test {
    Ref<Visit> visit;
};

} // namespace

TEST_F(Mishaps, a_start_without_a_network) {
    visit = make<Visit>(tourOptions());
    // Stopped before the start, so even the first request finds nobody.
    visit->server.stop();
    visit->start();
    visit->see("splash");
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "error-connection"));
}

TEST_F(Mishaps, a_server_that_refuses) {
    visit = make<Visit>(tourOptions());
    // One service fails while the others still answer, so the home step comes up, in its offline
    // mode.
    visit->server.faults().set("getURLServices", FaultKind::Exception);
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    visit->rest(2000);
    visit->see("home-offline");
    EXPECT_TRUE(Const::homeOfflineMode);
    // These messages are built by the helper and sent as events, because their causes don't occur
    // here. The names are those of the pictures.
    for (const auto &[name, popIn] :
         {std::pair{"error-refusal", AirPopInHelper::createRefusalPopInVo()},
          {"error-settings", AirPopInHelper::createConfigErrorPopinVo()},
          {"mobile-network", AirPopInHelper::createCellularConnectionPopInVo({})}}) {
        visit->send<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
        ASSERT_NO_FATAL_FAILURE(seePopIn(visit, name));
    }

    // The demo finds every version up to date. Going on from this message starts the services anew.
    visit->context->bus().dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT,
                                                     PlatformStatus::COMPLIANT);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInCoreView>()); }));
    visit->rest(600);
    visit->see("upgrade");
    // The last button of the message is the one that goes on.
    visit->tap(visit->findAll<AirPopInControlsButton>().last());
    // The flag was true above, so its fall shows that the services were really started again and
    // answered this time.
    EXPECT_TRUE(visit->waitFor([&] { return !Const::homeOfflineMode; }));
}

TEST_F(Mishaps, an_old_link_and_a_step_that_fails) {
    VisitOptions options = tourOptions();
    // The link is handed over as a start argument, as when the application is opened from outside.
    options.arguments = {"corvane:?confuri=/c/old/GONE", "open"};
    visit = make<Visit>(options);
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "link-obsolete"));

    ASSERT_TRUE(visit->openModel("MIRENELVO"));
    // Set after the model has opened, so that the failure meets the next step and not the way to
    // it.
    visit->server.faults().set("loadElvoServices", FaultKind::Exception);
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(Step::B2C_ELVO));
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "error-step"));
    // The step that failed must not be entered: the visitor stays where opening the model had led.
    EXPECT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS));
}

TEST_F(Mishaps, a_server_without_pictures) {
    // Held under its own type as well, because tapStep() is called on it, while the fixture's
    // member knows it as a plain Visit. Both refer to the same object.
    const auto framed = make<FramedVisit>(tourOptions());
    visit = framed;
    // Set before the start, so the very first pictures are missing too. The parts of the paths
    // cover more than one source of pictures.
    for (const char *pictures : {"/img/", "/Image", "/Cube"})
        visit->server.faults().set(pictures, FaultKind::Missing, 10000);
    // Adds a common beginning to the names: "range" is kept as "no-pictures-range", apart from the
    // pictures of a normal visit.
    const auto see = [&](const QString &name) {
        visit->rest(600);
        visit->see("no-pictures-" + name);
    };
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    ASSERT_TRUE(visit->goTo(Step::CAR_FAMILIES_CHOOSER));
    see("range");
    ASSERT_TRUE(visit->openModel("ARDISE") && LevelStep(visit).waitForPrices());
    see("level");

    const ToolBoxHand hand{visit};
    ASSERT_TRUE(framed->tapStep(Step::VISUALIZATION) && hand.waitForMenus());
    // The missing car has to be told in words, not left as an empty place.
    ASSERT_TRUE(visit->reads(text("nexil.b2c.visualization.exterior.missing")));
    see("360");
    hand.tapEntry(AirModuleViewOrigin::VISUALIZATION_COLOR);
    // The wait for thumbnails must come to an end although no picture arrives, or the list would
    // stay unusable.
    ASSERT_TRUE(hand.list() && hand.waitForThumbnails());
    see("colours");
    hand.tapEntry(AirModuleViewOrigin::VISUALIZATION_COLOR);
    ASSERT_TRUE(framed->tapStep(Step::B2C_OPTIONS));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
    see("options");
    ASSERT_TRUE(framed->tapStep(Step::RECAP));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<RecapSummaryView>()); }));
    see("recap");
}

TEST_F(Mishaps, a_damaged_garage_and_a_film_that_is_gone) {
    visit = make<Visit>(tourOptions());
    // Written before the start, so that the garage is never read in good order.
    Files::write(Files::Folder::Storage, u"user-garage.xml"_s, "noise");
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(Step::B2C_MY_GARAGE));
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "garage-damaged"));
    // The damaged file costs a message, but the garage still opens.
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO, QString());
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "error-film"));
}
