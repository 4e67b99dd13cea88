/*
 * Switches a view controller between two registered views and an unregistered one, and counts the
 * callbacks. Each call must call back before it returns, whether or not there was anything to show
 * or hide.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/view/AbstractModuleViewController.h"
#include "mortise/core/resources/MortiseFactory.h"

using namespace b2c;

namespace {

class Colors : public AirConfiguratorView {};
class Rims : public AirConfiguratorView {};

TEST(ModuleViewControllerTest, ShowsOneViewAtATimeKeepsItAndAlwaysCallsBack) {
    const AirModuleViewOrigin color = AirModuleViewOrigin::VISUALIZATION_COLOR;
    const AirModuleViewOrigin rims = AirModuleViewOrigin::VISUALIZATION_RIMS;
    auto &factory = MortiseFactory::getInstance();
    factory.setClassById<Colors>(color.name());
    factory.setClassById<Rims>(rims.name());
    const auto views = make<AbstractModuleViewController>();
    int done = 0;
    const Callback<> callback = Handler{views, [&] { ++done; }};
    // Gives null unless there is exactly one child, so a view left behind fails the checks too.
    const auto shown = [&] { return views->numChildren() == 1 ? views->getChildAt(0) : nullptr; };

    views->hideView(callback);
    EXPECT_EQ(done, 1);
    views->showView(color, callback);
    const auto colors = shown();
    EXPECT_TRUE(colors.as<Colors>());
    views->showView(rims, callback);
    EXPECT_TRUE(shown().as<Rims>());
    views->showView(color, callback);
    // The same object as before, so a view that was replaced is kept and not built anew.
    EXPECT_EQ(shown(), colors);
    views->showView(color, callback); // again
    EXPECT_EQ(shown(), colors);
    // One hide and four shows, the repeated one included.
    EXPECT_EQ(done, 5);

    views->showView(AirModuleViewOrigin::RECAP_BASKET, callback); // has no class
    EXPECT_EQ(views->numChildren(), 0);
    EXPECT_EQ(done, 6);
    views->dispose();
    // The factory is shared by the process, so the ids are taken out again.
    factory.deleteId(color.name());
    factory.deleteId(rims.name());
}

} // namespace
