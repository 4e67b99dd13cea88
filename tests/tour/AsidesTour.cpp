/*
 * Visits what can be opened beside the main steps: help, legal texts, packs, tips, the rent
 * explanation and the removal of a saved car. The tests share a fixture that holds the running
 * visit, made either with the usual options or by prepare, which sets the module and model the
 * visit begins with. From there they tap or send events, wait for a view or text to appear, and
 * take a named picture. Rests before most pictures let movement end, and the waits are asserted so
 * that a test stops where the app did not follow.
 */
#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "configurator/b2c/options/B2COptionsManager.h"
#include "configurator/b2c/recap/B2CRecapView.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "tour/Tour.h"
#include "visit/ElectricStep.h"
#include "visit/LevelStep.h"

namespace {

using Step = AirModuleOrigin;
using View = AirModuleViewOrigin;
using Texts = PopinsBundleModel;

// What lies one tap off the roads: help, small print, questions.
struct Asides : testing::Test {
    // Makes the visit but does not start it, so a caller can still fill storage or fetch the
    // server address first. The same object is kept in the fixture for seeHelp and the test
    // bodies, and returned as its own Kind for callers that need more than a FramedVisit offers.
    template <class Kind = FramedVisit> Ref<Kind> prepare(const QString &module, const QString &model) {
        VisitOptions options = tourOptions();
        options.module = module;
        options.model = model;
        const auto made = make<Kind>(options);
        visit = made;
        return made;
    }
    // Needs a started visit. The help is hidden again and given time to go before returning, so
    // the caller carries on from the step it was on.
    void seeHelp(const QString &name) {
        visit->rest(1000);
        visit->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
        visit->rest(800);
        visit->see(name);
        visit->send<AirHelpEvent>(AirHelpEvent::HIDE_ALL);
        visit->rest(600);
    }

    Ref<FramedVisit> visit;
};

} // namespace

TEST_F(Asides, help_and_small_print) {
    visit = make<FramedVisit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    seeHelp("help-home");
    ASSERT_TRUE(visit->openModel("MIRENELVO") && LevelStep(visit).waitForPrices());
    seeHelp("help-level");

    const ToolBoxHand hand{visit};
    ASSERT_TRUE(visit->tapStep(Step::VISUALIZATION) && hand.waitForMenus() && hand.waitForCar());
    seeHelp("help-360");
    hand.tapEntry(View::VISUALIZATION_COLOR);
    hand.tapEntry(View::VISUALIZATION_BICOLOR);
    ASSERT_TRUE(hand.waitForThumbnails());
    visit->see("toolbox-two-tones");
    hand.tapEntry(View::VISUALIZATION_BICOLOR);
    ASSERT_TRUE(visit->press(text("nexil.footer.brochure")));
    visit->see("brochure-list");
    ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS) && visit->choose("ALARM"));
    seeHelp("help-options");

    ASSERT_TRUE(visit->press(text("nexil.b2c.footer.legal.left")));
    // A fatal failure inside a helper only leaves that helper. This wrapper makes it end the test
    // too, before the next taps run on a screen that is not as expected.
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "legal"));
    visit->tap(visit->footer()->footerPrice()->promoPriceBlock());
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "promotion"));
    ASSERT_TRUE(visit->openTimeline());
    visit->timeline()->list()->scrollTo(5000);
    visit->rest(500);
    ASSERT_TRUE(visit->press(text("nexil.b2c.timeline.clear")));
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "timeline-clear"));
}

TEST_F(Asides, a_pack_and_one_that_needs_another_level) {
    visit = make<FramedVisit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->openModel("ARDISE") && LevelStep(visit).waitForPrices() &&
                visit->tapStep(Step::B2C_OPTIONS));
    // findAll returns what exists when it is called, so without this wait the loops below could
    // run over nothing and pass by silently.
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
    for (const auto &button : visit->findAll<IAirButtonText>(visit->find<AirOptionsHeaderView>()))
        if (button->type() == "PACKS") visit->tap(button);
    visit->rest(2500);
    visit->see("options-packs");
    // Cells under a hidden parent are skipped even when the code matches. The tap lands 40 from
    // the left and 30 above the bottom of the cell, turned into stage coordinates: a cell 200 high
    // is tapped at 40, 170. If no cell matches, nothing is tapped, and it is the check for the
    // sheet that fails.
    for (const auto &cell : visit->findAll<AirGridVisualItem>())
        if (cell->code() == "PACKFAMILLE" && cell->parent()->isVisible())
            visit->screen.tap(cell->localToGlobal({40, cell->height() - 30}));
    ASSERT_TRUE(sheetHasPicture(visit));
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "options-pack-sheet"));

    // The options manager comes from the injector of the step's own context, so the step must
    // already be open. The item is added by event instead of by a tap on a grid cell.
    const auto step = visit->find<IOptionsModule>().as<AirConfiguratorModule>();
    const auto foldedAway = step->context()->injector().get<B2COptionsManager>()->getItemByCode("PACKHIVER");
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, foldedAway);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInEquipmentsTemplateView>()); }));
    visit->rest(1200);
    ASSERT_TRUE(picturesHaveCome(visit));
    visit->see("options-another-level");
    // Kept until the end of the test, where its code tells which criterion the core model must
    // hold after the confirmation.
    const auto tile = visit->findAll<AirVisualItem>(visit->find<AirPopInEquipmentsTemplateView>()).last();
    visit->tap(tile);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInImpliedTemplateView>()); }));
    visit->rest(1200);
    visit->see("options-another-level-price");
    ASSERT_TRUE(visit->press(text(Texts::CONFIRM)));
    EXPECT_TRUE(visit->waitFor([&] { return bool(visit->core().getCriteriaById(tile->code())); }));
}

// No market of the demo has this tax, no settings ask for the tip, and no second screen is at hand.
TEST_F(Asides, the_nova_tax_the_display_player_and_the_tips_of_the_export) {
    // Answers that it is initialised and inherits the rest from the empty manager, which is enough
    // for the recap to show its display entry without a second screen.
    struct Player : AirEmptyProjectionManager {
        bool isInit() const override { return true; }
    };
    prepare("options", "ARDISE")->start();
    ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
    // The player, the flags and the rate are all put in place before the visit goes to the recap,
    // so that the recap finds them on arrival.
    visit->context->injector().mapValue<IAirProjectionManager>(make<Player>());
    AirConfiguratorVarsSingleton::getInstance().barMode = true;
    PriceHelper::novaTaxAvailable = true;
    visit->core().currentVCD->VCDPrice->novaTaxRate = 4.5;
    // The rate set above is looked for as getPercentage writes it, so the expected text follows
    // the formatting of the app.
    ASSERT_TRUE(visit->goTo(Step::RECAP) && visit->reads(PriceHelper::getPercentage(4.5)));
    EXPECT_TRUE(visit->reads(text("nexil.b2c.airplay")));
    visit->rest(1200);
    visit->see("recap-nova-and-display-player");
    ASSERT_TRUE(visit->press(text("nexil.recap.export.buttonExport.label")));
    visit->rest(1000);
    visit->see("export-nova");
    // The tips are dispatched on the bus of the recap's own context, not through the visit, so
    // this module has to be found first.
    Context &recap = *visit->find<IRecapModule>().as<AirConfiguratorModule>()->context();
    for (const auto &[name, tip] : {std::pair{"export-nova-tip", AirRecapHelpEvent::SHOW_NOVA_HELP},
                                    {"export-tip", AirRecapHelpEvent::SHOW_POPIN_TIP_VENDORS}}) {
        recap.bus().dispatch<AirRecapHelpEvent>(tip);
        ASSERT_NO_FATAL_FAILURE(seePopIn(visit, name));
    }
}

TEST_F(Asides, how_to_read_the_rent) {
    const auto electric = prepare<ElectricVisit>("electric", "MIRENELVO");
    electric->start();
    ASSERT_TRUE(electric->arrives());
    // Asked only after the step has arrived. GTEST_SKIP leaves the test here, so the tap below
    // runs only where the button is visible.
    if (!electric->view()->moneyButton()->isVisible()) GTEST_SKIP() << "The market has one kind of price";
    visit->tap(electric->view()->moneyButton());
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "electric-prices"));
}

TEST_F(Asides, a_garage_whose_last_car_goes) {
    prepare("garage", "MIREN");
    // Saved before the visit starts, so the garage has a car to show when it opens. The visit must
    // already exist, as the picture address is built from its server.
    ASSERT_TRUE(GarageService().saveConfigs({{.name = "Miren",
                                              .imageUrl = visit->server.address() + "/gone.png",
                                              .date = QDateTime::currentDateTime().addMonths(-2),
                                              .uri = "gone"}}));
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<B2CMyGarageItem>()); }));
    visit->tap(visit->find<B2CMyGarageItem>());
    visit->rest(400);
    // Looked up again after the first tap, then narrowed to the icon buttons inside that item; the
    // last of them leads to the question confirmed below.
    visit->tap(visit->findAll<IAirButtonIcon>(visit->find<B2CMyGarageItem>()).last());
    visit->rest(600);
    visit->see("garage-remove");
    ASSERT_TRUE(visit->press(text(Texts::CONFIRM)));
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<B2CMyGarageItem>(); }));
    visit->see("garage-empty");
}
