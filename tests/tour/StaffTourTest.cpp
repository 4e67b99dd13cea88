/*
 * Walks through the salespeople's form, the help overlay and the language picker, and keeps a
 * named picture of each state. Both tests build a Visit from tourOptions() and wait for the home
 * screen before they touch anything. The first gets to its form through the interface, by way of
 * the families chooser, while the second fills the models itself. ASSERT lines end a test where
 * later steps would have nothing to act on; EXPECT lines let the walk go on to its remaining
 * pictures.
 */
#include "configurator/air/component/vendor/AirListItemVendor.h"
#include "configurator/air/faq/AirFAQModule.h"
#include "configurator/air/multilang/AirMultiLangView.h"
#include "tour/Tour.h"
#include "visit/Staff.h"

TEST(Tour, the_staff_enter_a_salesperson) {
    const auto visit = make<Visit>(tourOptions());
    if (DeviceProfile::current().isIos())
        GTEST_SKIP() << "iOS keeps its salespeople in the system's settings";
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    Staff staff(visit);
    if (DeviceProfile::current().isDesktop()) {
        // The symbols are gathered once, before the first tap, so buttons that a tap brings up are
        // not tapped in turn.
        for (const auto &symbol : visit->findAll<Symbol>())
            if (symbol->buttonMode()) visit->tap(symbol); // the settings
    } else {
        staff.openManager(); // a tablet's way in is the export form
    }
    visit->rest(1100);
    visit->see("salespeople-none");
    for (const QString &person : {u"Lefèvre <VO>\tZoé\tzoe.lefevre@example.org\tp0412"_s,
                                  u"Okafor\tDaniel\tdaniel.okafor@example.org\tp0977"_s}) {
        // The form is validated before anything is typed, so that its errors can be pictured; the
        // same button then accepts the filled form.
        staff.press("nexil.preferences.button.addsaleman");
        staff.press("nexil.preferences.form.button.validate");
        visit->see("salesperson-errors");
        visit->tap(visit->find<IAirTextInput>());
        staff.type(person);
        visit->see("salesperson-form");
        staff.press("nexil.preferences.form.button.validate");
    }
    // The surname was typed first but is listed last, and the angle brackets must come out as
    // characters: read as markup, they would vanish from the text.
    EXPECT_TRUE(visit->findText(u"Zoé Lefèvre <VO>"_s));
    visit->see("salespeople");
    // The bounds are asked for in the stage's coordinates, because the screen is tapped in those.
    const QRectF row = visit->find<AirListItemVendor>()->getBounds(visit->screen.stage);
    visit->screen.tap({row.right() - byDensity(30), row.center().y()}); // its bin
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "salesperson-remove"));
}

// No button leads to these two: their events open them.
TEST(Tour, help_overlay_and_language_picker) {
    const auto visit = make<Visit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    visit->rest(2000);
    visit->send<FAQEvent>(FAQEvent::SHOW);
    const QSizeF size = visit->options.size;
    // Shares of the screen keep both points on it at any TOUR_SIZE: at 1280x800 the wheel is (384,
    // 560) and the roof (768, 280).
    const QPointF wheel(0.3 * size.width(), 0.7 * size.height()),
        roof(0.6 * size.width(), 0.35 * size.height());
    visit->get<FAQModel>()->addElement(
        {1, "Jantes", "Faites glisser la voiture pour la voir de tous côtés.", wheel});
    visit->get<FAQModel>()->addElement({2, "Toit", "Il peut avoir sa propre couleur.", roof});
    visit->screen.move(wheel);
    visit->rest(600);
    EXPECT_TRUE(visit->findText("Jantes"));
    visit->see("help-overlay");
    visit->tap(visit->find<AirFAQButtonClose>());
    // The overlay must be gone before the texts are noted, or its own texts would make the later
    // comparison differ without a change of language.
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirFAQModule>(); }));

    const QStringList before = visit->texts();
    // Read before the switch, so that the tap picks the other language; picking the current one
    // would leave the texts as they were.
    const bool isFrench = ConfiguratorVarsSingleton::getInstance().locale == "fr_FR"; // a tablet has its own
    visit->get<AirMultiLangModel>()->parseData({{"fr_FR", "Français"}, {"en_UK", "English"}});
    ASSERT_TRUE(visit->shows(AirModuleOrigin::MULTILANGUAGE));
    visit->see("languages");
    visit->tap(visit->findText(isFrench ? "English" : "Français"));
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    visit->rest(2000);
    EXPECT_NE(visit->texts(), before);
    visit->see("languages-then-home");
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    visit->rest(1000);
    visit->see("languages-then-range");
}
