#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "tour/Tour.h"

TEST(Tour, a_roof_box_and_the_bars_that_it_needs) {
    VisitOptions options = tourOptions();
    options.module = "options";
    options.model = "MIREN";
    const auto visit = make<Visit>(options);
    const auto comes = [&](const QString &words) {
        const bool isThere = visit->waitFor([&] { return bool(visit->findText(words)); });
        visit->rest(1500);
        return isThere;
    };
    visit->start();
    ASSERT_TRUE(comes("Tout voir"));
    visit->see("options");
    visit->tap(visit->findText("Accessoires", visit->find<AirOptionsHeaderView>()));
    visit->tap(visit->findText("Coffre de toit"));
    ASSERT_TRUE(comes("Choisir"));
    visit->see("options-sheet");
    visit->tap(visit->findText("Choisir"));
    ASSERT_TRUE(comes("Ces éléments seront ajoutés"));
    visit->see("options-question");
    visit->tap(visit->findText("Valider", visit->find<AirPopInImpliedTemplateView>()));
    visit->rest(800);
    visit->see("options-accessories");
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentCart->options.size(), 1);
}
