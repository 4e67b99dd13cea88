/*
 * Checks where the splash picture is placed and what happens behind it while the application
 * starts. The fixture starts a visit that waits for the splash and notes two things from the
 * module bus: the step that is ready and the steps that slide in. waitFor() lets the server work
 * without moving the clock, and only rest() or shows() lets the splash end. So a test can put a
 * link or a refusal between the two.
 */
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QThread>

#include "configurator/b2c/frame/SplashScreen.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "visit/Visit.h"

TEST(Splash, EachScaleModeKeepsThePictureInTheMiddle) {
    using enum SplashScreen::ScaleMode;
    const auto place = [](auto mode) { return SplashScreen::place({2560, 1600}, {2048, 1536}, mode); };
    // Zoom fills the height: 1536 / 1600 is 0.96, so 2560 becomes 2457 and hangs over by 204 on
    // the left. Letterbox fills the width at 0.8, which gives 1280 and leaves 128 above. None
    // keeps the size and only centres: (2048 - 2560) / 2 is -256.
    EXPECT_EQ(place(Zoom), QRect(-204, 0, 2457, 1536));
    EXPECT_EQ(place(Letterbox), QRect(0, 128, 2048, 1280));
    EXPECT_EQ(place(Stretch), QRect(0, 0, 2048, 1536));
    EXPECT_EQ(place(None), QRect(-256, -32, 2560, 1600));
}

namespace {

using Step = AirModuleOrigin;

// Time stands still until a test lets it pass, so the second lasts however long the server takes.
struct BehindTheSplash : testing::Test {
    void start(const QStringList &arguments = {}) {
        visit = make<Visit>(VisitOptions{.arguments = arguments, .waitsForSplash = true});
        visit->start();
        auto &modules = visit->context->moduleBus();
        // Holds the step of the latest MODULE_READY, so a link that replaces home also replaces
        // this value.
        modules.addEventListener(AirBrowseEvent::MODULE_READY, Handler{visit, [this] { ready = step(); }});
        modules.addEventListener(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN,
                                 Handler{visit, [this] { slidIn << step().name(); }});
    }
    bool waitFor(const std::function<bool()> &condition) {
        // The patience is real time, not the visit's clock. It starts again while the server is
        // drawing, so slow pictures don't count as a hang.
        for (QDeadlineTimer patience(60000); !condition() && !patience.hasExpired(); QThread::msleep(1)) {
            if (visit->server.isDrawing()) patience.setRemainingTime(60000);
            QCoreApplication::processEvents();
            // Moves the clock by nothing, so the splash's second doesn't run out during the wait.
            Clock::advance(0);
        }
        return condition();
    }
    bool getsReady(Step expected) {
        return waitFor([&] { return ready == expected; });
    }
    Step step() const { return visit->get<IAirBrowseModel>()->currentModuleOrigin(); }
    static QStringList address(const QString &link) { return {"corvane:?confuri=" + link, "open"}; }

    Step ready;
    QStringList slidIn;
    Ref<Visit> visit;
};

} // namespace

TEST_F(BehindTheSplash, HomeIsReadyAndWaitsForTheSecondToEnd) {
    start();
    ASSERT_TRUE(getsReady(Step::B2C_HOME));
    // 950 is just short of the second and the 100 after it goes past, so the slide has to begin
    // between the two.
    visit->rest(950);
    EXPECT_TRUE(slidIn.isEmpty());
    visit->rest(100);
    EXPECT_FALSE(slidIn.isEmpty());
    EXPECT_TRUE(visit->shows(Step::B2C_HOME));
}

TEST_F(BehindTheSplash, TheCarOfALinkTakesThePlaceOfHome) {
    start();
    ASSERT_TRUE(getsReady(Step::B2C_HOME));
    visit->openLink();
    ASSERT_TRUE(getsReady(Step::VISUALIZATION));
    // Both steps got ready without any time passing, so nothing has slid in yet.
    EXPECT_TRUE(slidIn.isEmpty());
    EXPECT_TRUE(visit->shows(Step::VISUALIZATION));
    EXPECT_FALSE(slidIn.contains(Step(Step::B2C_HOME).name()));
}

TEST_F(BehindTheSplash, ADeadLinkLeadsHomeFromTheCarThatWaits) {
    start(address("/c/MIREN/"));
    ASSERT_TRUE(getsReady(Step::VISUALIZATION));
    // Counted rather than looked for, as a pop-in from earlier would otherwise pass for the new
    // one.
    const size_t before = visit->popIns.size();
    visit->openLink("unknown");
    ASSERT_TRUE(waitFor([&] { return visit->popIns.size() > before; }));
    ASSERT_EQ(step(), Step::B2C_HOME);
    EXPECT_TRUE(visit->shows(Step::B2C_HOME));
}

TEST_F(BehindTheSplash, ARefusalDoesNotEndAStepThatIsReady) {
    start(address("/c/MIREN/"));
    ASSERT_TRUE(getsReady(Step::VISUALIZATION));
    const size_t before = visit->popIns.size();
    // Makes one unrelated request fail while the car waits. The message has to come, but the step
    // must stay.
    visit->server.faults().set("loadConsumptionAndCo2EfficiencyData", demo::FaultKind::Exception);
    visit->get<IConfigurationAMFDelegate>()->loadConsumptionAndCo2EfficiencyData(
        visit->get<IConfiguratorCoreModel>()->currentConfiguration);
    ASSERT_TRUE(waitFor([&] { return visit->popIns.size() > before; }));
    ASSERT_EQ(step(), Step::VISUALIZATION);
    EXPECT_TRUE(visit->shows(Step::VISUALIZATION));
}
