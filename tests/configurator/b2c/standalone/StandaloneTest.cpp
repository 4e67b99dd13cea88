/*
 * Starts a visit with one module alone and checks what it brings up by itself: the turntable with
 * its own model and no home view, and the home step once a configuration exists.
 */
#include "configurator/air/externalvisualization/AirDragVisuView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "visit/Visit.h"

TEST(Standalone, the_turntable_opens_its_own_model_and_shows_it) {
    const auto visit = make<Visit>(VisitOptions{.module = "exterior", .model = "MIREN"});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION));
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentConfiguration->modelKey, "MIREN");
    EXPECT_TRUE(visit->find<AirDragVisuView>());
    EXPECT_FALSE(visit->find<B2CHomeView>());
    EXPECT_TRUE(visit->popIns.empty());
    visit->rest(1100);
    EXPECT_TRUE(visit->findText("60 fps"));
    visit->see("exterior-alone");
}

TEST(Standalone, a_step_starts_only_with_its_configuration) {
    const auto visit = make<Visit>(VisitOptions{.module = "home"});
    visit->start();
    // The view is waited for, but the configuration is then checked at once, so it must already be
    // there when the view appears.
    ASSERT_TRUE(visit->waitFor([&] { return static_cast<bool>(visit->find<B2CHomeView>()); }));
    EXPECT_TRUE(visit->get<IConfiguratorCoreModel>()->currentConfiguration) << "of the range's first model";
    EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
}
