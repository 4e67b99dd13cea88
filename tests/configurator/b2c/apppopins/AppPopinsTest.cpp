/*
 * Exercises two pop-ins of the app: the question put before quitting and the information panel.
 * Both tests build a simulated visit, start it, wait for the home step and then drive it by keys,
 * taps and bus events. What counts is the state left behind after a rest: the pop-ins on screen,
 * the window's end, or what the statistics heard.
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "visit/Statistics.h"
#include "visit/VisitWindow.h"

TEST(Quit, TheBackKeyAsksAndTakesItsQuestionBack) {
    const auto visit = make<Visit>(VisitOptions{.device = "android-tablet"});
    const VisitWindow window(visit);
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    const QString stayLabel = ConfiguratorBundleUtil::getString(PopinsBundleModel::QUITAPP_POPIN_CANCEL);
    // The rest comes before the count, so a pop-in on its way in or out has settled by then.
    const auto questions = [&] {
        visit->rest(500);
        return visit->findAll<AirPopInCoreView>().size();
    };
    const auto back = [&] {
        visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Back, {}, {});
        return questions();
    };
    // The restart stands last, because the check after the loop needs a home that was built anew.
    const std::function<void()> waysToStay[] = {
        [&] { back(); },
        [&] { EXPECT_TRUE(visit->press(stayLabel)); },
        [&] {
            visit->screen.tapBeside({5, 5});
        },
        [&] { visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); },
        [&] {
            const auto home = visit->find<B2CHomeView>();
            visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
            // The old home already answers to B2C_HOME, so another view object is awaited before
            // the step is checked.
            EXPECT_TRUE(visit->waitFor([&] { return visit->find<B2CHomeView>() != home; }));
            EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        },
    };
    for (const auto &stay : waysToStay) {
        ASSERT_EQ(back(), 1);
        stay();
        EXPECT_EQ(questions(), 0);
    }

    ASSERT_EQ(back(), 1) << "home, built anew, is no step back";
    EXPECT_TRUE(window.ends([&] {
        visit->tap(
            visit->findText(ConfiguratorBundleUtil::getString(PopinsBundleModel::QUITAPP_POPIN_VALIDATE)));
    }));
}

TEST(Information, ItsButtonAnswersUnderTheBusySignAndTheStatisticsHearOfIt) {
    const auto visit = make<Visit>();
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    // Listening starts before the double tap on the help button, so a page reported by that tap
    // would spoil the exact list compared at the end.
    Statistics statistics;
    visit->screen.twice(visit->find<AirHelpButtonView>()->localToGlobal({20, 20}));
    visit->rest(600);
    visit->context->moduleBus().dispatchEvent(AirGlobalLoaderEvent::showAtUsualPlace());
    visit->tap(visit->find<B2CHomeView>()->appInfoButton());
    visit->rest(600);
    ASSERT_TRUE(visit->findText("fr_FR") && visit->press("Fermer"));
    EXPECT_TRUE(statistics.events().contains("Information/Close/"));
    EXPECT_EQ(statistics.pages, QStringList{"/nexil/fr_FR/b2c/information"});
}
