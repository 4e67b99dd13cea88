/*
 * Starts directly in the options, takes a roof box from the accessories and confirms the question
 * about what it brings along. Texts guide the way: each wait is for words that must appear, and
 * each tap goes to words found on the screen. The cart is checked at the end.
 */
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "tour/Tour.h"

TEST(Tour, a_roof_box_and_the_bars_that_it_needs) {
    VisitOptions options = tourOptions();
    // Module and model are given as options, which spares the way through home and range.
    options.module = "options";
    options.model = "MIREN";
    const auto visit = make<Visit>(options);
    // Waits for words, then rests so that what bears them has finished moving. The rest follows a
    // failed wait as well.
    const auto comes = [&](const QString &words) {
        const bool isThere = visit->waitFor([&] { return bool(visit->findText(words)); });
        visit->rest(1500);
        return isThere;
    };
    const auto text = [](const char *key) { return ConfiguratorBundleUtil::getString(key); };
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
    ASSERT_TRUE(comes(text("nexil.b2c.options.all")));
    visit->see("options");
    visit->tap(
        visit->findText(text("nexil.b2c.options.accessories.title"), visit->find<AirOptionsHeaderView>()));
    visit->tap(visit->findText("480", visit->find<AirGridList>()));
    ASSERT_TRUE(comes(text("nexil.more-feature.options.popin-detail.select")));
    visit->see("options-sheet");
    visit->tap(visit->findText(text("nexil.more-feature.options.popin-detail.select")));
    ASSERT_TRUE(comes(text("nexil.application.popin.new-implied-items.title")));
    visit->see("options-question");
    // Searched inside the question alone, so that an equal label elsewhere isn't tapped.
    visit->tap(visit->findText(text("nexil.application.popin.controls.confirm"),
                               visit->find<AirPopInImpliedTemplateView>()));
    visit->rest(800);
    visit->see("options-accessories");
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentCart->options.size(), 1);
}
