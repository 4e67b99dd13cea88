/*
 * Chooses a level and then a motor for one car and checks that the step can be validated. A
 * LevelStep works on the same visit and reaches the two lists. Prices are awaited again after each
 * choice, before the next list is opened or a picture is taken.
 */
#include "tour/Tour.h"

#include "configurator/air/component/price/IAirPromotion.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "visit/LevelStep.h"

TEST(Tour, a_level_and_a_motor) {
    const auto visit = make<Visit>(tourOptions());
    const LevelStep step(visit);
    visit->start();
    ASSERT_TRUE(visit->openModel("ARDISE"));
    ASSERT_TRUE(step.waitForPrices());
    // The banner's picture and that of the last row stand for the whole list, so the view isn't
    // photographed half filled.
    ASSERT_TRUE(visit->waitFor([&] {
        return step.levels()->banner()->vo()->image && step.rows(step.levels()).last()->vo()->image;
    }));
    visit->rest(600);
    visit->see("level");

    ASSERT_TRUE(step.open(step.levels()));
    visit->see("level-list");
    visit->tap(visit->find<IAirPromoTagLabel>());
    visit->rest(600);
    visit->see("level-promotion");
    visit->tap(visit->find<AirPopInControlsButton>());
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));

    ASSERT_TRUE(step.choose(step.levels(), "ESCALE"));
    ASSERT_TRUE(step.waitForPrices());
    ASSERT_TRUE(step.open(step.motors()));
    visit->see("level-motors");
    visit->screen.input->wheel({400, 400}, -100);
    visit->rest(1000);
    visit->see("level-motors-end");
    // The wheel turn must have moved the view away from its top, where the scroll value is 0.
    EXPECT_GT(step.view()->scrollView()->currentScrollY(), 0);

    ASSERT_TRUE(step.choose(step.motors(), "H140"));
    ASSERT_TRUE(step.waitForPrices());
    visit->rest(600);
    visit->see("level-chosen");
    EXPECT_TRUE(step.view()->validateButton()->isVisible());
}
