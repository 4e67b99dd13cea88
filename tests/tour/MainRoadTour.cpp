/*
 * Drives one car through the whole application: home, range, level, outside, colours, cabin,
 * options, recap, export and garage, then starts again and reopens the saved car. The stages are
 * methods of one fixture and run in the order of the table in the test at the end. They share the
 * visit, the storage folder and the price and summary noted at the recap. A stage leaves the
 * screen where the next one expects it, so none can be moved or run alone.
 */
#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/air/component/price/IAirPromotion.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/internalvisualization/AirAbstractSkyBoxView.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "configurator/b2c/range/B2CChooserGridItem.h"
#include "configurator/b2c/recap/B2CRecapView.h"
#include "configurator/b2c/recap/export/RecapCartExportView.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/b2c/recap/tabs/RecapTechView.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "tour/Tour.h"
#include "visit/FramedVisit.h"
#include "visit/LevelStep.h"
#include "visit/Staff.h"

namespace {

using Step = AirModuleOrigin;
using View = AirModuleViewOrigin;

// From the first screen to the dealer, and after a restart back to the same car. Each stage begins where the
// one before has ended.
struct MainRoad : testing::Test {
    // Runs twice in the test. Both runs use the fixture's one storage folder, so the second visit
    // finds the garage that the first one wrote.
    void start() {
        VisitOptions options = tourOptions();
        options.storage = storage.path();
        // The helper was built on the old visit, so it goes first. Then the fixture gives up its
        // hold on that visit before a new one is made on the same folder.
        staff.reset();
        visit = nullptr;
        visit = make<FramedVisit>(options);
        staff.emplace(visit);
        visit->start();
        ASSERT_TRUE(visit->shows(Step::B2C_HOME)) << "the first screen never came";
    }

    void home();
    void range();
    void levelAndMotor();
    void outside();
    void dressing();
    void inside();
    void options();
    void recap();
    void exporting();
    void saving();
    void reopening();

    // Waits until a T is found somewhere in the visit, then rests so that it can settle before a
    // picture or a tap. The rest is taken on failure too, and the answer is false then.
    template <class T> bool comes() {
        const bool isThere = visit->waitFor([&] { return bool(visit->find<T>()); });
        visit->rest(1200);
        return isThere;
    }
    void press(const QString &key) { staff->press(key); }
    // The tap comes first to put the field in focus, because the keys are not addressed to a
    // field.
    void type(const Ref<IDisplayObject> &field, const QString &words) {
        visit->tap(field);
        staff->type(words);
    }
    // A failed assertion here leaves just this helper, and the calling stage goes on. The test
    // notices it when the stage returns.
    void seeAndClosePopIn(const QString &name) {
        visit->rest(600);
        visit->see(name);
        visit->tap(visit->find<AirPopInControlsButton>());
        ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));
    }
    // On a screen of 1000 by 600, at(0.5, 0.25) gives (500, 150). Pictures and drags thus keep
    // their place on all screen sizes.
    QPointF at(double across, double down) const { // in parts of the screen
        return {across * visit->options.size.width(), down * visit->options.size.height()};
    }
    // Drags from 50 above the lower edge up to 100 below the top, then rests long enough for the
    // scrolling to run out.
    void swipeUp() {
        const QPointF foot(visit->options.size.width() / 2.0, visit->options.size.height() - 50);
        visit->screen.drag(foot, {foot.x(), 100}, 6);
        visit->rest(3000);
    }
    // Uses EXPECT, because ASSERT can't be used in a function that returns a value. The picture is
    // therefore taken even when the thumbnails or the car are late.
    QImage seeToolBox(const QString &name) {
        const ToolBoxHand hand{visit};
        EXPECT_TRUE(hand.waitForThumbnails() && hand.waitForCar());
        visit->rest(1000);
        return visit->see(name);
    }
    // Finds the family's button by its type and brings it into reach before the tap. An unknown id
    // taps nothing and reports nothing, so the failure shows up later, when a tile of that family
    // is missed.
    void openFamily(const QString &id) { // of the options
        for (const auto &button : visit->findAll<IAirButtonText>(visit->find<AirOptionsHeaderView>()))
            if (button->type() == id) {
                const auto row = visit->find<IAirScrollX>(visit->find<AirOptionsHeaderView>());
                // The row is moved by the button's own x, which puts the button at its left end.
                if (!isInGrid(*button)) row->setScrollValue(button->x());
                visit->tap(button);
            }
        visit->rest(1200);
    }
    // A code can belong to a tile whose parent is hidden, so such tiles are passed over. The
    // result is empty when no visible one is left.
    Ref<AirGridVisualItem> cell(const QString &code) {
        for (const auto &one : visit->findAll<AirGridVisualItem>(visit->find<AirOptionsView>()))
            if (one->code() == code && one->parent()->isVisible()) return one;
        return {};
    }
    // Turns at most four pages until the tile lies in reach. Where it is in reach at once, nothing
    // is dragged. The result may be empty, or a tile still out of reach, if the pages run out.
    Ref<AirGridVisualItem> leafTo(const QString &code) { // a phone's pages have one row
        for (int page = 0; page < 4 && !(cell(code) && isInGrid(*cell(code))); ++page) {
            const QPointF middle = visit->find<AirHorizontalPager>()->localToGlobal({at(0.5, 0).x(), 40});
            visit->screen.drag(middle, middle - at(0.4, 0), 6);
            visit->rest(1200);
        }
        return cell(code);
    }
    // Looks at the left edge alone. On a screen 1000 wide it has to lie between 100 and 800, both
    // excluded, so a tile that starts near the right border counts as out of reach.
    bool isInGrid(const IDisplayObject &tile) const {
        const double x = tile.localToGlobal({0, 0}).x();
        return x > at(0.1, 0).x() && x < at(0.8, 0).x();
    }
    // A choice counts as taken when the core holds it, not when the screen shows it. The wait is
    // needed since this can follow the tap with a delay.
    bool takes(const QString &code) {
        return visit->waitFor([&] { return bool(visit->core().getCriteriaById(code)); });
    }
    // Waits row by row, so a failure can name the row whose picture is missing.
    void waitForThumbs() {
        ASSERT_TRUE(comes<RecapSummaryView>());
        for (const auto &row : visit->findAll<RecapSummaryListItemView>())
            ASSERT_TRUE(visit->waitFor([&] { return bool(row->vo()->thumb); })) << qPrintable(row->vo()->id);
    }

    // Declared before the visit so that it is destroyed after it: members go in reverse order, and
    // the folder must outlast the visit that writes to it.
    const QTemporaryDir storage;
    Ref<FramedVisit> visit;
    std::optional<Staff> staff;
    // Set by the listener that home() adds, and read there.
    bool carIsComplete = false;
    // Noted by recap() and looked for again by exporting() and reopening(), as the text that the
    // screen shows.
    QString price;
    // The texts of the recap before the restart, which reopening() compares with those after it.
    QStringList summary;
};

void MainRoad::home() {
    // The visible parts don't tell when the car's pictures are all there, so the event is noted in
    // a flag that the wait below can ask.
    visit->context->moduleBus().addEventListener(AirImagesVisualizationEvent::EXTERNAL_IMAGES_COMPLETE,
                                                 Handler{visit, [this] { carIsComplete = true; }});
    const auto view = visit->find<B2CHomeView>();
    const auto footer = visit->find<B2CHomeFooterView>();
    // Three things arrive independently: the footer, the title, which has to be fully faded in,
    // and the car. A picture taken before all of them would differ from run to run.
    ASSERT_TRUE(
        visit->waitFor([&] { return footer->isVisible() && view->title()->alpha() == 1 && carIsComplete; }));
    visit->rest(1000);
    // Kept to be compared with the picture after the drag.
    const QImage still = visit->see("home");
    if (DeviceProfile::current().isPhone) { // has one picture of this car
        EXPECT_FALSE(visit->findText(text("nexil.b2c.help.touch-and-turn")));
    } else {
        visit->screen.drag(at(0.5, 0.5), at(0.25, 0.5), 12);
        visit->rest(800);
        EXPECT_GT(difference(still, visit->see("home-turned")), 0.1) << "the car did not turn";
    }
    visit->tap(footer->wrapper()->button());
}

void MainRoad::range() {
    ASSERT_TRUE(visit->shows(Step::CAR_FAMILIES_CHOOSER));
    for (const auto &tile : visit->findAll<B2CChooserGridItem>()) // one by one: each may have to be drawn
        ASSERT_TRUE(visit->waitFor([&] { return bool(tile->vo()->image); }));
    // The prices are awaited apart from the pictures, with the last tile standing for the rest.
    ASSERT_TRUE(visit->waitFor([&] { return visit->findAll<B2CChooserGridItem>().last()->hasPrice(); }));
    const QImage top = visit->see("range");
    swipeUp();
    EXPECT_GT(difference(top, visit->see("range-end")), 0.1) << "it did not scroll";
    // The swipe began on top of the range, so had it been taken for a tap, another step would be
    // open now.
    EXPECT_TRUE(visit->shows(Step::CAR_FAMILIES_CHOOSER)) << "a drag is no tap";
    press("nexil.b2c.range.legal.mention");
    seeAndClosePopIn("range-legals");
    ASSERT_TRUE(visit->openModel("ARDISE"));
}

void MainRoad::levelAndMotor() {
    const LevelStep step(visit);
    ASSERT_TRUE(step.waitForPrices());
    ASSERT_TRUE(visit->waitFor([&] {
        return step.levels()->banner()->vo()->image && step.rows(step.levels()).last()->vo()->image;
    }));
    visit->rest(600);
    visit->see("level");
    ASSERT_TRUE(step.open(step.levels()));
    visit->see("level-list");
    visit->tap(visit->find<IAirPromoTagLabel>());
    seeAndClosePopIn("level-promotion");

    // The order matters: the level is chosen first, and its prices must have arrived before the
    // list of motors is opened.
    ASSERT_TRUE(step.choose(step.levels(), "LITTORAL") && step.waitForPrices() && step.open(step.motors()));
    visit->see("level-motors");
    visit->screen.input->wheel(at(0.3, 0.5), -100);
    visit->rest(1000);
    visit->see("level-motors-end");
    EXPECT_GT(step.view()->scrollView()->currentScrollY(), 0);
    ASSERT_TRUE(step.choose(step.motors(), "H140") && step.waitForPrices());
    visit->rest(600);
    visit->see("level-chosen");
    // Validating leads on to the visualization, where outside() begins.
    step.tap(step.view()->validateButton());
}

void MainRoad::outside() {
    const ToolBoxHand hand{visit};
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    // Waits for the start of loading, not its end, so that the next picture catches the loading
    // state. The end is awaited after it.
    ASSERT_TRUE(visit->waitFor([&] { return hand.model().externalVisualizationImageStarted; }));
    visit->see("360-loading");
    ASSERT_TRUE(hand.waitForMenus() && hand.waitForCar());
    visit->rest(800);
    const QImage still = visit->see("360-outside");
    // A short drag, 0.08 of the width, must already turn the car.
    visit->screen.drag(at(0.5, 0.45), at(0.42, 0.45));
    EXPECT_GT(difference(still, visit->see("360-turned")), 0.1) << "the car did not turn";
}

void MainRoad::dressing() {
    const ToolBoxHand hand{visit};
    hand.tapEntry(View::VISUALIZATION_COLOR);
    // Taken with the list of colours already open, so that the list itself adds nothing to the
    // difference measured after the choice.
    const QImage before = seeToolBox("toolbox-colours");
    ASSERT_TRUE(hand.choose("MAREE"));
    EXPECT_GT(difference(before, seeToolBox("toolbox-colour-chosen")), 0.05) << "the car kept its colour";

    hand.tapEntry(View::VISUALIZATION_RIMS);
    seeToolBox("toolbox-rims");
    hand.tapEntry(View::VISUALIZATION_UNIVERSE);
    seeToolBox("toolbox-universes");
    hand.tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    visit->see("toolbox-families");
    visit->tap(visit->find<B2CListCustomizationItemUI>());
    seeToolBox("toolbox-family");
    hand.tapEntry(View::VISUALIZATION_CUSTOMIZATION);
}

void MainRoad::inside() {
    const ToolBoxHand hand{visit};
    hand.swapSides();
    // The sky box has to be released from its frozen state before a drag can turn the view.
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirAbstractSkyBoxView>()->isFrozen(); }))
        << "the cabin never came";
    visit->rest(600); // the outside fades
    const QImage ahead = visit->see("360-inside");
    visit->screen.drag(at(0.58, 0.4), at(0.23, 0.6));
    // The limit is much higher than for the car outside, since the drag crosses over a third of
    // the width and nearly the whole view should change.
    EXPECT_GT(difference(ahead, visit->see("360-inside-turned")), 0.5) << "the look did not follow";
    hand.tapEntry(View::VISUALIZATION_SADDLERY);
    seeToolBox("toolbox-upholstery");
    hand.tapEntry(View::VISUALIZATION_SADDLERY);
}

// A roof box brings its bars along; a glass roof leaves no place for either.
void MainRoad::options() {
    const QString confirm = "nexil.application.popin.controls.confirm";
    ASSERT_TRUE(visit->tapStep(Step::B2C_OPTIONS) && comes<AirGridVisualItem>());
    visit->rest(5000); // the tiles take their pictures one after the other
    visit->see("options");
    // Fetched once and used again below, to look for the titles of both groups inside the header
    // alone.
    const auto header = visit->find<AirOptionsHeaderView>();
    visit->tap(visit->findText(text("nexil.b2c.options.accessories.title"), header));
    // The tile is found by a text it shows, so this depends on the demo's data.
    visit->tap(visit->findText("480", visit->find<AirGridList>()));
    const QString select = "nexil.more-feature.options.popin-detail.select";
    ASSERT_TRUE(sheetHasPicture(visit));
    visit->rest(1500);
    visit->see("options-sheet");
    press(select);
    // Taking the roof box doesn't add it at once: the question about what comes with it has to be
    // confirmed first, and ROOFBOX is in the core after that.
    ASSERT_TRUE(comes<AirPopInImpliedTemplateView>());
    visit->see("options-question");
    press(confirm);
    ASSERT_TRUE(takes("ROOFBOX"));
    visit->see("options-accessories");

    visit->tap(visit->findText(text("nexil.b2c.options.options.title"), header));
    visit->rest(1200);
    openFamily("OUTSIDE");
    // This tile opens the folded part, and GLASSROOF can be reached after that. Leaving out the
    // step would make the search below come back empty.
    visit->tap(leafTo(AirGridVisualItem::CODE_PLUS)); // what doesn't fit the car is folded away
    visit->rest(1200);
    // Tapped at a point 40 in from the tile's upper left corner.
    visit->screen.tap(leafTo("GLASSROOF")->localToGlobal({40, 40}));
    ASSERT_TRUE(comes<AirPopInIncompatibilityTemplateView>());
    visit->see("options-conflict");
    press(confirm);
    ASSERT_TRUE(takes("GLASSROOF"));
    // Confirming the conflict must also take the other side out. It is checked without a wait,
    // once the glass roof has been taken.
    EXPECT_FALSE(visit->core().getCriteriaById("ROOFBOX"));
}

void MainRoad::recap() {
    ASSERT_TRUE(visit->tapStep(Step::RECAP));
    waitForThumbs();
    visit->see("recap");
    // Formatted by the same helper as a price on the screen, so the text can be searched for as it
    // stands.
    price = PriceHelper::getPrice(visit->core().currentVCD->VCDPrice->price);
    summary = visit->texts(visit->find<RecapSummaryView>());
    EXPECT_TRUE(visit->findText(price, visit->footer()));
    // One choice from each earlier stage: level, motor, colour and option. The summary shows
    // names, so each code is turned into its name first, and the bare code serves as the failure
    // message.
    for (const char *code : {"LITTORAL", "H140", "MAREE", "GLASSROOF"})
        EXPECT_TRUE(summary.join(' ').contains(visit->core().getCriteriaById(code)->name)) << code;

    press("nexil.b2c.recap.tabs.equipments");
    visit->see("recap-equipment");
    press("nexil.b2c.recap.tabs.specifications");
    visit->tap(visit->find<AirAccordionButton>());
    visit->rest(600);
    visit->see("recap-technical");
    press("nexil.b2c.recap.tabs.recap");
    swipeUp();
    visit->see("recap-end");
    // The opposite direction to the turn used for the motors, back towards the top, where the next
    // stage starts.
    visit->screen.input->wheel(at(0.3, 0.5), 100);
    visit->rest(1000);
}

void MainRoad::exporting() {
    press("nexil.recap.export.buttonExport.label");
    const auto form = visit->find<RecapCartExportView>();
    ASSERT_TRUE(form);
    // The form has to repeat the price noted at the recap.
    EXPECT_TRUE(visit->findText(price, form));
    type(form->inputs()["vendor"], "0");
    visit->tap(visit->findAll<AirRecapButton>(form).last()); // nobody has that number
    ASSERT_TRUE(comes<AirPopInCoreView>());
    // The refusal leaves the form open, so the same form object can be filled again below.
    seeAndClosePopIn("export-refused");
    // Set directly, so that it replaces the refused number, where typing could add to it.
    form->inputs()["vendor"]->setValue("p0412");
    type(form->inputs()["name"], "Mme Aubry");
    visit->see("export");
    visit->tap(visit->findAll<AirRecapButton>(form).last());
    ASSERT_TRUE(comes<AirRecapCartExportSuccessView>());
    visit->see("export-done");
    press("nexil.recap.export.buttonBack.label");
}

void MainRoad::saving() {
    press("nexil.footer.garage.add");
    ASSERT_TRUE(comes<IAirTextInput>());
    type(visit->find<IAirTextInput>(), "Mme Aubry");
    press("nexil.application.popin.controls.confirm");
    // The count in the header is the sign that the car was stored. The visit must not be ended
    // before it, as the next stage starts a new one.
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("1", visit->header()->garageButton())); }));
}

// Runs in the second visit, which knows the car from the storage folder alone. What it finds is
// compared with the values noted in the first.
void MainRoad::reopening() {
    ASSERT_TRUE(comes<B2CHeaderGarageButton>());
    visit->tap(visit->header()->garageButton());
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    // The list can't be searched until the loader inside the garage has gone.
    ASSERT_TRUE(
        visit->waitFor([&] { return !visit->find<AirGlobalLoader>(visit->find<B2CMyGarageView>()); }));
    visit->tap(visit->findText("Mme Aubry"));
    visit->rest(500);
    press("nexil.b2c.garage.360.label");
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION) && ToolBoxHand{visit}.waitForMenus());
    visit->rest(600);

    ASSERT_TRUE(visit->tapStep(Step::RECAP) && comes<RecapSummaryView>());
    EXPECT_TRUE(visit->findText(price, visit->footer()));
    // The whole list of texts is compared, so a changed order or a missing line fails as well as a
    // changed word.
    EXPECT_EQ(visit->texts(visit->find<RecapSummaryView>()), summary);
}

} // namespace

TEST_F(MainRoad, from_home_to_the_dealer_and_back_out_of_the_garage) {
    // The methods are called through member pointers, in this order. start stands twice: the
    // second one ends the first visit and makes way for reopening.
    for (const auto stage :
         {&MainRoad::start, &MainRoad::home, &MainRoad::range, &MainRoad::levelAndMotor, &MainRoad::outside,
          &MainRoad::dressing, &MainRoad::inside, &MainRoad::options, &MainRoad::recap, &MainRoad::exporting,
          &MainRoad::saving, &MainRoad::start, &MainRoad::reopening}) {
        (this->*stage)();
        // Asked after each stage, because an ASSERT leaves just the function it stands in. Failed
        // EXPECTs aren't fatal and let the road go on. The last screen is kept as a picture, and
        // the cast lets the test return from the same line.
        if (HasFatalFailure()) return void(visit->see("stuck"));
    }
}
