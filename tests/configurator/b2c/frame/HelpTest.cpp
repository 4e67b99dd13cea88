/*
 * Walks through one visit on each of three screens and checks that the help bubbles stay inside
 * the free part of the stage and cover neither the tab bar nor one another. The fixture reads the
 * packaged translations, starts the visit and collects the helps that the bus announces. At each
 * stop see() puts the bubbles into one language after the other and measures them again. The stops
 * build on each other, so a failed ASSERT_TRUE in the test body ends the walk.
 */
#include <gtest/gtest.h>

#include <QDir>
#include <QFile>

#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/faq/AirFAQModule.h"
#include "configurator/b2c/banner/InfoBannerModule.h"
#include "configurator/b2c/frame/B2CHelpElementView.h"
#include "configurator/b2c/options/HeaderRows.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "mortise/core/resources/ResourceManager.h"
#include "visit/FramedVisit.h"
#include "visit/LevelStep.h"

namespace {

using Step = AirModuleOrigin;
using View = AirModuleViewOrigin;

// The language is what stands between the first underscore and the next dot:
// texts_en_UK.properties gives en_UK. Files with 100 entries or fewer are left out.
QMap<QString, Properties> readLanguages() {
    QMap<QString, Properties> languages;
    const QDir folder(SOURCE_DIR "/packaged/i18n");
    for (const QString &name : folder.entryList(QDir::Files)) {
        QFile file(folder.filePath(name));
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        const auto texts = parseProperties(QString::fromUtf8(file.readAll()));
        if (texts.size() > 100) languages[name.section(u'_', 1).section(u'.', 0, 0)] = texts; // no variant
    }
    return languages;
}

// The last part is the size and what precedes it the device: the example gives 1280 by 800 and
// "android-tablet". The name must end in a size, since size[1] is read unchecked.
VisitOptions optionsOf(const QString &screen) { // such as android_tablet_1280x800
    const QStringList size = screen.section(u'_', -1).split(u'x');
    return {.size = {size[0].toInt(), size[1].toInt()},
            .device = screen.section(u'_', 0, -2).replace(u'_', u'-')};
}

// Each step's help in every language.
struct HelpTexts : testing::TestWithParam<const char *> {
    HelpTexts()
        : visit(make<FramedVisit>(optionsOf(GetParam()))) {
        visit->start();
        visit->context->moduleBus().addEventListener(AirHelpEvent::INIT,
                                                     Handler{visit, [this](AirHelpEvent &event) {
                                                                 // Kept by id, so a later announcement of the same
                                                                 // help replaces the earlier one. Those sent during
                                                                 // start() aren't heard, as the listener comes after
                                                                 // it.
                                                                 for (const auto &help : event.helps)
                                                                     announced[help->id] = help;
                                                             }});
    }

    // Another language has its text under the same key.
    void speak(const QString &language) {
        for (const auto &help : announced) {
            // Looked up once per help and then kept, so the key doesn't depend on what the title
            // becomes once other languages have been sent.
            if (!keys.contains(help->id)) keys[help->id] = keyOf(help->title);
            visit->send<AirHelpEvent>(AirHelpEvent::UPDATE_ELEMENT, help->id,
                                      HelpChange{.title = languages[language][keys[help->id]]});
        }
    }
    QString keyOf(const QString &title) {
        // The title may be in any of the languages, so all are searched. Only keys with ".help"
        // count, because the same words can stand elsewhere under another key.
        for (const auto &texts : languages)
            for (auto text = texts.begin(); text != texts.end(); ++text)
                if (text.key().contains(".help") && text.value() == title) return text.key();
        // Fails the test but lets it go on. speak() stores the empty key, so the same help isn't
        // reported again.
        ADD_FAILURE() << qPrintable(title);
        return {};
    }

    // Both corners are mapped to the stage, so the scale of the parents is in the result and areas
    // from different parents can be compared.
    static QRectF area(const Ref<IDisplayObject> &object) {
        const QRectF bounds = object->getBounds();
        return {object->localToGlobal(bounds.topLeft()), object->localToGlobal(bounds.bottomRight())};
    }

    // With a top of 50 on a stage of 1024 by 768 this is 1012 by 712 from (6, 50), so it ends at
    // 1018 and 762.
    QRectF freeRoom() { // below header and banner, and not quite to the edge
        const auto banner = visit->find<BonusEcoView>();
        const double top = banner && Visit::isSeen(banner) ? area(banner).bottom() : byDensity(50);
        constexpr double EDGE = 6;
        const auto &stage = *visit->screen.stage;
        return {EDGE, top, stage.stageWidth() - 2 * EDGE, stage.stageHeight() - top - EDGE};
    }

    // With all = false the caller has already brought the bubbles up, and they are neither shown
    // nor hidden here.
    void see(const char *name, bool all = true) {
        visit->rest(1000);
        if (all) visit->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
        visit->rest(800);
        const QRectF room = freeRoom();
        for (const QString &language : languages.keys()) {
            speak(language);
            QList<QRectF> areas;
            // The tab bar goes in first and each bubble after its own check, so each pair is
            // compared just once.
            if (const auto tabs = visit->find<HeaderTabBar>()) areas << area(tabs);
            for (const auto &bubble : visit->findAll<B2CHelpElementView>()) {
                if (!bubble->isShown()) continue;
                const auto words = visit->texts(bubble).join(u' ');
                const QRectF own = area(bubble);
                const auto where = [&] {
                    return (u"%1 %2: %3 at %4,%5 %6x%7"_s.arg(name, language, words)
                                .arg(own.x())
                                .arg(own.y())
                                .arg(own.width())
                                .arg(own.height()))
                        .toStdString();
                };
                EXPECT_TRUE(room.contains(own)) << where();
                for (const QRectF &other : areas) EXPECT_FALSE(other.intersects(own)) << where();
                areas << own;
            }
            // Pictures are taken of these three only; the other languages are measured all the
            // same.
            if (QStringList{"en_UK", "fr_FR", "de_DE"}.contains(language))
                visit->see(u"bubbles-%1-%2"_s.arg(name, language));
        }
        if (all) visit->send<AirHelpEvent>(AirHelpEvent::HIDE_ALL);
        visit->rest(600);
    }

    // The bubbles come up before the timeline opens, so they are measured as its opening leaves
    // them. A failed ASSERT_TRUE leaves only this helper, not the test.
    void seeBesideTimeline(const char *name) {
        visit->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
        ASSERT_TRUE(visit->openTimeline());
        see(name, false);
        visit->screen.tap({300, 400});
        visit->rest(1000);
    }

    const QMap<QString, Properties> languages = readLanguages();
    Ref<FramedVisit> visit;
    QMap<QString, Ref<B2CHelpVO>> announced;
    QMap<QString, QString> keys;
};

} // namespace

TEST_P(HelpTexts, StayOnTheScreenBelowItsStripsAndApart) {
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    see("home");
    const ToolBoxHand hand{visit};
    // The order matters: the step has to open before its menus and the car can be waited for, and
    // && stops at the first that fails.
    const auto enterCar = [&] {
        return visit->tapStep(Step::VISUALIZATION) && hand.waitForMenus() && hand.waitForCar();
    };
    ASSERT_TRUE(visit->tapModel("ARDISE") && visit->shows(Step::B2C_PRODUCT_PLAN));
    see("plan");
    ASSERT_TRUE(visit->reachLevels() && LevelStep(visit).waitForPrices());
    see("level");
    ASSERT_TRUE(enterCar());
    see("360");
    seeBesideTimeline("360-timeline");

    ASSERT_TRUE(visit->openModel("MIRENELVO") && LevelStep(visit).waitForPrices()); // with a banner
    see("electric-level");
    seeBesideTimeline("electric-level-timeline");
    ASSERT_TRUE(enterCar());
    see("electric-360");
    // From here to the families the bubbles are those that the tapped entry leaves on the screen,
    // as DISPLAY_ALL isn't sent.
    hand.tapEntry(View::VISUALIZATION_COLOR);
    see("electric-colours", false);
    hand.tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    see("electric-families", false);
    hand.tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    hand.swapSides();
    see("electric-inside");
    ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS));
    see("electric-options");
    seeBesideTimeline("electric-options-timeline");

    ASSERT_TRUE(visit->goTo(Step::B2C_ELVO));
    visit->rest(1500);
    visit->send<FAQEvent>(FAQEvent::SHOW);
    visit->rest(800);
    visit->see("overlay");
    // The cross has to stay within reach: inside the same room as the bubbles and clear of the
    // tab.
    const QRectF cross = area(visit->find<AirFAQButtonClose>());
    EXPECT_TRUE(freeRoom().contains(cross) && !cross.intersects(area(visit->tab())))
        << cross.top() << ' ' << cross.bottom() << ' ' << area(visit->tab()).top();
}

// Names of parameterised tests may hold only letters, digits and underscores. So the device is
// written with underscores here, and optionsOf() turns them into hyphens.
INSTANTIATE_TEST_SUITE_P(, HelpTexts,
                         testing::Values("desktop_1024x768", "android_tablet_1280x720", "ios_phone_1138x640"),
                         [](const auto &screen) { return std::string(screen.param); });
