/*
 * Opens links at moments when the application has not finished a start: at launch, right after it,
 * during a refused start and after a failed one. Each test makes its own Visit, spoils one of the
 * requests of the start if need be, and checks that the link's car is shown or that the link is
 * dropped with a message. The link itself is read once for the whole suite from the settings of a
 * good start.
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/text/ColorsHelper.h"
#include "visit/Visit.h"

using demo::FaultKind;
using Step = AirModuleOrigin;

namespace {

// A link comes while no start has succeeded yet.
struct EarlyLink : testing::Test {
    // A full start is needed to learn a link that the server knows: the settings name one for the
    // home screen. It is kept as text, so the Visit can end here.
    static void SetUpTestSuite() {
        const auto visit = make<Visit>();
        visit->start();
        ASSERT_TRUE(visit->shows(Step::B2C_HOME));
        link = visit->get<AirConfigXmlManager>()->getHomeVo()->uri;
    }

    static inline QString link;
};

} // namespace

TEST_F(EarlyLink, goes_before_the_one_of_the_launch_and_asks_no_server_too_soon) {
    // The address in the arguments leads nowhere. If it were tried, before or after the good one,
    // a message would come up, so the empty list of pop-ins shows that the later link took its
    // place.
    const auto visit =
        make<Visit>(VisitOptions{.device = "ios-tablet", .arguments = {"corvane:?confuri=unknown", "open"}});
    visit->start();
    visit->openLink(link);
    EXPECT_TRUE(visit->shows(Step::VISUALIZATION));
    EXPECT_TRUE(visit->popIns.empty());
}

TEST_F(EarlyLink, wears_its_models_colour_though_the_range_is_late) {
    const auto visit = make<Visit>(VisitOptions{.arguments = {"corvane:?confuri=" + link, "open"}});
    // The chooser's model, which knows the colours, is filled late. The car's screen must still
    // not show before the colour is known.
    visit->server.faults().set("getModelFamiliesForNexil", FaultKind::Slow);
    visit->start();
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    const auto &car = ConfiguratorVarsSingleton::getInstance();
    EXPECT_EQ(car.modelColor,
              ColorsHelper::stringToUInt(visit->get<AirCarChooserModel>()->getColorByModelKey(car.modelKey)));
}

TEST_F(EarlyLink, is_given_up_with_a_word_when_the_server_refuses_the_start) {
    // Both requests belong to the start, and a refusal of either must end alike: at home, the link
    // forgotten, and exactly one message.
    for (const char *refused : {"getPlatformStatus", "getURLServices"}) {
        SCOPED_TRACE(refused);
        const auto visit = make<Visit>(VisitOptions{.arguments = {"corvane:?confuri=" + link, "open"}});
        visit->server.faults().set(refused, FaultKind::Exception);
        visit->start();
        ASSERT_TRUE(visit->shows(Step::B2C_HOME));
        EXPECT_TRUE(visit->get<IAirApplicationStateModel>()->uriToDisplay.isEmpty())
            << "or a restart would open it for the next visitor";
        ASSERT_EQ(visit->popIns.size(), 1u);
        EXPECT_TRUE(visit->reads(AirPopInHelper::createDeadLinkPopInVo()->message));
        visit->see("link-start-refused");
    }
}

TEST_F(EarlyLink, opens_after_a_start_that_failed) {
    struct Case {
        const char *name;
        FaultKind fault;
        bool isRetrying;
    };
    for (const Case &test : {Case{"behind the error's pop-in", FaultKind::Error, false},
                             Case{"on the home without a server", FaultKind::Exception, false},
                             Case{"while that home tries again", FaultKind::Exception, true}}) {
        SCOPED_TRACE(test.name);
        const auto visit = make<Visit>();
        // The plain error is repeated four times, so that asking again does not get past it and
        // the pop-in comes up. One exception is enough to end on the home screen without a server.
        visit->server.faults().set("getURLServices", test.fault, test.fault == FaultKind::Error ? 4 : 1);
        visit->start();
        ASSERT_TRUE(visit->waitFor([] { return Const::homeOfflineMode; }));
        if (test.fault == FaultKind::Exception) ASSERT_TRUE(visit->shows(Step::B2C_HOME));
        // Starts the versioning step again, so the link below arrives while this new attempt is
        // under way.
        if (test.isRetrying) visit->send<AirApplicationEvent>(AirApplicationEvent::LOAD_VERSIONING);
        visit->openLink(link);
        EXPECT_TRUE(visit->shows(Step::VISUALIZATION));
        EXPECT_FALSE(Const::homeOfflineMode);
    }
}
