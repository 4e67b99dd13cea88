/*
 * Plays a first visit from the home screen through the range to its legal notice, by drags and
 * taps. Each drag is judged by comparing the pictures before and after it, so the code waits for
 * images and rests before it takes one. The order matters: every step starts from the screen that
 * the step before has left.
 */
#include "tour/Tour.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/range/B2CChooserGridItem.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

TEST(Tour, a_visitors_first_minute) {
    const auto visit = make<Visit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME)) << "the first screen never came";
    bool carIsComplete = false;
    // The flag stays set once the event has come, so the later wait also succeeds if the images
    // are complete before the footer shows.
    visit->context->moduleBus().addEventListener(AirImagesVisualizationEvent::EXTERNAL_IMAGES_COMPLETE,
                                                 Handler{visit, [&] { carIsComplete = true; }});
    const auto home = visit->find<B2CHomeView>();
    const auto footer = visit->find<B2CHomeFooterView>();
    ASSERT_TRUE(visit->waitFor([&] { return footer->isVisible() && home->title()->alpha() == 1; }));
    ASSERT_TRUE(visit->waitFor([&] { return carIsComplete; }));
    visit->rest(1000);
    const QImage still = visit->see("home");

    visit->screen.drag({640, 450}, {340, 450}, 12);
    visit->rest(800);
    const QImage turned = visit->see("home-turned");
    EXPECT_GT(difference(still, turned), 0.1) << "the car did not turn";

    visit->tap(footer->wrapper()->button());
    ASSERT_TRUE(visit->shows(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    const auto tiles = visit->findAll<B2CChooserGridItem>();
    // An image in the last tile stands for a filled range; a picture taken earlier could differ
    // from the next one merely because images came in.
    ASSERT_TRUE(visit->waitFor([&] { return static_cast<bool>(tiles.last()->vo()->image); }));
    const QImage range = visit->see("range");

    // At 1280x800 the finger starts at (640, 750), 50 above the lower edge, and travels 650
    // upwards to y = 100.
    const QPointF middle(visit->options.size.width() / 2.0, visit->options.size.height() - 50);
    visit->screen.drag(middle, {middle.x(), 100}, 6);
    visit->rest(3000);
    EXPECT_GT(difference(range, visit->see("range-end")), 0.1) << "it did not scroll";
    EXPECT_TRUE(visit->shows(AirModuleOrigin::CAR_FAMILIES_CHOOSER)) << "a drag is no tap";

    visit->tap(visit->findText(ConfiguratorBundleUtil::getString("nexil.b2c.range.legal.mention")));
    visit->rest(600);
    visit->see("range-legals");
    visit->tap(visit->find<AirPopInControlsButton>());
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));
}
