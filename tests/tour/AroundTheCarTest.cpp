/*
 * Opens a model, goes to the outside view of the car and drags it round, then switches to the
 * inside view and drags again. Each drag lies between two pictures that must differ by more than a
 * set amount. The model flags and the rests come first because a picture that is still changing
 * would differ without any drag.
 */
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "tour/Tour.h"
#include "visit/LevelStep.h"

TEST(Tour, around_the_car_and_into_it) {
    const auto visit = make<Visit>(tourOptions());
    const LevelStep level(visit);
    visit->start();
    ASSERT_TRUE(visit->openModel("MIREN") && level.waitForPrices());
    visit->rest(600);
    level.tap(level.view()->validateButton());
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION));
    const auto &model = AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>());
    ASSERT_TRUE(visit->waitFor([&] { return model.externalVisualizationImageStarted; }));
    visit->see("360-loading");
    ASSERT_TRUE(visit->waitFor([&] { return model.externalVisualizationImageLoaded; }));
    visit->rest(800);
    const QImage still = visit->see("360-outside");
    visit->screen.drag({640, 450}, {540, 450});
    EXPECT_GT(difference(still, visit->see("360-turned")), 0.1) << "the car did not turn";

    visit->send<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::SWAP_VISU);
    visit->rest(800);
    const QImage inside = visit->see("360-inside");
    // 450 to the left and 150 down, so this drag is slanted, while the outside one is level.
    visit->screen.drag({740, 350}, {290, 500});
    EXPECT_GT(difference(inside, visit->see("360-inside-turned")), 0.5) << "the look did not follow";
}
