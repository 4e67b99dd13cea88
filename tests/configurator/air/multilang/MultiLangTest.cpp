/*
 * Drives whole visits through a choice of language and checks that locale, texts and server change
 * together. The tests mostly hand a list to parseData, wait for the picker, tap an entry and wait
 * for the home screen, after which the settings singleton and the text bundle must agree. One test
 * reads many screens in two languages and compares the texts; others refuse, hold or repeat the
 * choice while it is under way.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/multilang/AirMultiLangView.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "support/WebPages.h"
#include "visit/PageVisit.h"

namespace {

TEST(LanguagePicker, TheChoiceHoldsThroughARestartAndAMissingFlagHoldsNothingUp) {
    const auto visit = make<Visit>();
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    const auto model = visit->get<AirMultiLangModel>();
    // Two entries name a picture and two have none. The checks below expect a bitmap for en_UK
    // alone, so fr_FR must get its tile even though its picture does not load.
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
    // The restart is sent from another screen; at home the next wait for B2C_HOME would hold at
    // once and prove nothing.
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().locale, "en_UK");
    EXPECT_EQ(ConfiguratorBundleUtil::getString("nexil.preferences.title"), "Sales advisers");
}

// Header, footer, models and caches live longer than any screen.
TEST(LanguagePicker, NoFrenchIsLeftOfAnEarlierConfiguration) {
    const auto visit = make<PageVisit>();
    // Looks the key up at each call, so the same walk finds its buttons under French and under
    // English labels.
    const auto text = [](const char *key) { return ConfiguratorBundleUtil::getString(key); };
    QStringList read;
    const auto look = [&](const QString &name) {
        visit->rest(1500);
        read << visit->texts();
        // The locale in the name keeps the pictures of the two walks apart.
        visit->see(name + '-' + ConfiguratorVarsSingleton::getInstance().locale);
    };
    // A failed ASSERT returns from this lambda alone, so the callers wrap it in
    // ASSERT_NO_FATAL_FAILURE to end the test too.
    const auto walk = [&] {
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME) && visit->openModel("MIREN"));
        look("level");

        const ToolBoxHand hand{visit};
        ASSERT_TRUE(visit->goTo(AirModuleOrigin::VISUALIZATION) && hand.waitForMenus());
        hand.tapEntry(AirModuleViewOrigin::VISUALIZATION_COLOR);
        look("toolbox");
        hand.tapEntry(AirModuleViewOrigin::VISUALIZATION_COLOR);

        ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
        look("options");
        ASSERT_TRUE(visit->press(text("nexil.footer.try.ask")) && visit->showsPage("/leads/try"));
        // This page is web content, so its text is asked of the document and split into lines, to
        // be compared one by one like the texts of the other screens.
        read << visit->ask("document.body.innerText").toString().split('\n');
        look("lead");
        ASSERT_TRUE(visit->press(text("nexil.b2c.popinWebview.close")) &&
                    visit->press(text("nexil.footer.share.config")));
        look("shares");
        ASSERT_TRUE(visit->press(text("nexil.b2c.footer.share.network")) &&
                    visit->reads(text("nexil.b2c.popin.share.network.title")));
        look("share-form");
        ASSERT_TRUE(visit->press(text("nexil.application.popin.controls.cancel")));

        ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP) &&
                    visit->waitFor([&] { return bool(visit->find<RecapSummaryView>()); }));
        look("recap");
    };
    visit->start();
    ASSERT_NO_FATAL_FAILURE(walk());
    // Leaves read empty, so that the second walk gathers nothing but its own texts.
    const QStringList french = std::exchange(read, {});

    AirConfiguratorCoreModel::of(visit->core()).garageEnabled = false;
    // A list of one still brings up the picker, and its single tile has to be tapped before the
    // language changes.
    visit->get<AirMultiLangModel>()->parseData({{"en_UK", "English"}});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));
    visit->tap(visit->find<AirMultiLangItem>());
    ASSERT_NO_FATAL_FAILURE(walk());
    read.removeDuplicates();
    constexpr int LONGEST_NAME = 13; // "Options" and "Corvane Miren" are the same in both languages
    // The limit itself passes: "Corvane Miren" has 13 characters, so a shared text fails from 14
    // on. Shorter French leftovers go unnoticed here.
    for (const QString &words : read)
        EXPECT_FALSE(words.size() > LONGEST_NAME && french.contains(words)) << qPrintable(words);
}

TEST(LanguagePicker, ASecondTapOnTheWayHomeMixesNoLanguages) {
    const auto visit = make<Visit>();
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    visit->get<AirMultiLangModel>()->parseData({{"fr_FR", "Français"}, {"en_UK", "English"}});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));

    // Just before the restart ends, and takes the picker away.
    visit->context->bus().addEventListener(AirApplicationEvent::LOAD_CONFIGURATION_FINISH,
                                           Handler{visit,
                                                   [&] {
                                                       // This tap makes a second choice while the English
                                                       // one is still being carried out. The first choice
                                                       // has to stand, in the locale as in the texts.
                                                       if (const auto tile = visit->find<AirMultiLangItem>())
                                                           visit->tap(tile);
                                                   }},
                                           false, 1);
    visit->tap(visit->findText("English"));
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    // Gives a second restart, had the tap set one off, time to change the locale before it is
    // checked.
    visit->rest(2000);
    EXPECT_EQ(settings.locale, "en_UK");
    EXPECT_EQ(ConfiguratorBundleUtil::getString("nexil.preferences.title"), "Sales advisers");
}

// Else prices of one language would stand in the texts of another.
TEST(LanguagePicker, TextsAndServerChangeTogetherOrNotAtAll) {
    const auto visit = make<Visit>();
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    const auto title = [] { return ConfiguratorBundleUtil::getString("nexil.preferences.title"); };
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    const QString french = title();
    visit->get<AirMultiLangModel>()->parseData({{"fr_FR", "Français"}, {"en_UK", "English"}});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));

    visit->server.faults().set("selectLocale", demo::FaultKind::Refused);
    visit->tap(visit->findText("English"));
    // The button is found by its French label, since a refused choice must leave the texts as they
    // were.
    ASSERT_TRUE(visit->press("Retour"));
    EXPECT_EQ(settings.locale, "fr_FR");
    EXPECT_EQ(title(), french);
    visit->get<IFamiliesModelAMFDelegate>()->loadFamiliesModelData();
    EXPECT_TRUE(visit->waitFor([&] {
        // One snapshot serves both checks. The families call must be the last, and the call just
        // before it must carry fr_FR as its first argument, so the server is told the old language
        // before it is asked for data.
        const auto calls = visit->server.calls();
        return calls.last().operation == "getModelFamiliesForNexil" &&
               calls.at(calls.size() - 2).arguments.value(0).to<QString>() == "fr_FR";
    })) << "the server may have heard of the choice";

    // While the answer is held the choice is made but not settled: the texts must still be French.
    // Once it is released, English must win although French was tapped in between.
    visit->hold("selectLocale");
    visit->tap(visit->findText("English"));
    ASSERT_TRUE(visit->isHeld());
    EXPECT_EQ(title(), french);
    visit->tap(visit->findText("Français")); // nothing can be tapped meanwhile
    ASSERT_TRUE(visit->release());
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    EXPECT_EQ(settings.locale, "en_UK");
    EXPECT_EQ(title(), "Sales advisers");
}

TEST(LanguagePicker, AloneItOffersTheServersLanguages) {
    // Nothing calls parseData here, so the languages on offer do not come from the test.
    const auto visit = make<Visit>(VisitOptions{.module = "language"});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));
    EXPECT_TRUE(visit->findText(u"Français"_s));
}

} // namespace
