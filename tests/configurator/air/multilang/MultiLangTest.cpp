#include <gtest/gtest.h>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/multilang/AirMultiLangView.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "visit/Visit.h"

namespace {

TEST(LanguagePicker, TheChoiceHoldsThroughARestartAndAMissingFlagHoldsNothingUp) {
    const auto visit = make<Visit>();
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    const auto model = visit->get<AirMultiLangModel>();
    model->parseData({{"fr_FR", "Français", "/img/none.png"},
                      {"en_UK", "English", "/img/default-car.png"},
                      {"de_CH", "Deutsch"},
                      {"it_IT", "Italiano"}});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));
    const auto tiles = visit->findAll<AirMultiLangItem>();
    ASSERT_EQ(tiles.size(), 4);
    for (const auto &tile : tiles) {
        EXPECT_TRUE(QRectF(0, 0, 1024, 768).contains(tile->getBounds(visit->screen.stage)));
        EXPECT_EQ(static_cast<bool>(tile->getBitmap()), tile->locale() == "en_UK");
    }
    visit->see("languages-with-flag");

    visit->tap(tiles[1]);
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    EXPECT_EQ(model->getCurrenLangBitmap()->width(), 18);
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().locale, "en_UK");
    EXPECT_EQ(ConfiguratorBundleUtil::getString("nexil.preferences.title"), "Sales advisers");
}

// Header and footer live longer than any screen.
TEST(LanguagePicker, NoFrenchIsLeftOfAnEarlierConfiguration) {
    const auto visit = make<Visit>();
    const auto openCar = [&] {
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        ASSERT_TRUE(visit->openModel("MIREN"));
        ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
        visit->rest(1500);
    };
    visit->start();
    openCar();
    const QStringList french = visit->texts();
    AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>()).garageEnabled = false;
    visit->get<AirMultiLangModel>()->parseData({{"en_UK", "English"}});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));
    visit->tap(visit->find<AirMultiLangItem>());
    openCar();
    constexpr int LONGEST_NAME = 12; // "Options" and "Rive Zef 75" are the same in both languages
    for (const QString &text : visit->texts())
        EXPECT_FALSE(text.size() > LONGEST_NAME && french.contains(text)) << qPrintable(text);
}

TEST(LanguagePicker, AloneItOffersTheServersLanguages) {
    const auto visit = make<Visit>(VisitOptions{.module = "language"});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));
    EXPECT_TRUE(visit->findText(u"Français"_s));
}

} // namespace
