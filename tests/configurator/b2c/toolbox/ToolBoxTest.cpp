/*
 * Drives the toolbox of the visualization step through a simulated visit, by taps and drags, and
 * checks what its menu, lists, help bubbles, footer, cart and car pictures show afterwards. A test
 * begins with open(), or with prepare() and a start of its own when something must be arranged
 * around the first requests. Timing is made repeatable by holding server answers, releasing them
 * later, or planting faults before the request they should meet. Expectations read the screen anew
 * through the inherited helpers, or look into models reached through the visit and through the
 * toolbox module's own injector.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/externalvisualization/AirDragVisuView.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/air/visualization/AirCompassPriorityExternalVisualizationLoader.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/footer/B2CFooterView.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/timeline/B2CTimeLineListView.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"
#include "configurator/b2c/toolbox/AirToolBoxCustomizationModel.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "configurator/b2c/visualization/B2CVisualizationViewController.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace {

constexpr auto STEP = AirModuleOrigin::VISUALIZATION;

// Google Test builds a new fixture object for each test, so visit is empty until prepare() sets
// it; the helpers need that done first.
struct ToolBox : testing::Test, ToolBoxHand {
    // Makes the visit without starting it, which leaves room to set a fault or a hold before the
    // first request goes out.
    void prepare(const QString &module, const QString &model) {
        visit = make<Visit>(VisitOptions{.module = module, .model = model});
    }
    // Returns nothing because ASSERT_TRUE can stand only in a void function. The defaults matter
    // to several tests: ONDELLE is the car whose choices and missing scenery they rely on.
    void open(const QString &module = u"toolbox"_s, const QString &model = u"ONDELLE"_s) {
        prepare(module, model);
        visit->start();
        ASSERT_TRUE(visit->shows(STEP) && waitForMenus());
    }

    // Dereferences whatever find gives, so the toolbox module must be on screen. The grid models
    // are taken from this module's injector, while visit->get serves the other models.
    Context &toolbox() { return *visit->find<IToolBoxModule>().as<AirConfiguratorModule>()->context(); }
    Ref<ToolBoxGridModel> grids() { return toolbox().injector().get<ToolBoxGridModel>(); }
    View currentView() { return visit->get<IAirBrowseModel>()->currentViewOrigin(); }
    void tapEndRow() { tapInList(visit->find<AirVerticalListPlusMinusItem>(list())); }

    // The listener keeps a reference to the counter, so the caller's variable must live as long as
    // events of this type can arrive.
    void count(const QString &type, int &counter) {
        visit->context->moduleBus().addEventListener(type, Handler{visit, [&counter] { ++counter; }});
    }
    // Taps the buttons whose type matches and does nothing when there is none; a missing button
    // therefore shows up in the caller's next expectation. The pauses let a pop-in settle before
    // its buttons are sought and go away after the tap.
    void answer(const QString &type) {
        visit->rest(900);
        for (const auto &button : visit->findAll<IAirButtonText>())
            if (button->type() == type) visit->tap(button);
        visit->rest(900);
    }
    // Only the first wheel is read, standing for the list: the colour's code must occur in the
    // configuration line with which that wheel was asked for.
    bool isPicturedIn(const QString &colour) { // the kept list of wheels
        const auto &rims = *visit->get<AirServicesModulesDataCacheModel>()->visualizations->rims;
        return rims.criteria.first()->vcdString->vcdLine.contains(colour);
    }
    // A bubble can be in the display tree without being shown, so finding its text alone isn't
    // enough. An empty Ref means that no shown bubble has these words, which explains() turns into
    // false.
    Ref<B2CHelpElementView> bubble(const QString &words) {
        for (const auto &bubble : visit->findAll<B2CHelpElementView>())
            if (bubble->isShown() && visit->findText(words, bubble)) return bubble;
        return {};
    }
    bool explains(const QString &words) { return bool(bubble(words)); }
};

} // namespace

// Follows the loader through two waits in a row, first for the held selectData and then for the
// car's pictures, and compares where its origin lies on the screen in both.
TEST_F(ToolBox, TheBusySignLiesOnNoButtonWhileAListIsOpen) {
    open("360", "MIREN");
    ASSERT_TRUE(waitForCar());
    // Looks the loader up on each call, because the one found later sits inside the visualization
    // controller and need not be the object that was shown first.
    const auto centre = [this] { return visit->find<AirGlobalLoader>()->localToGlobal({0, 0}); };
    constexpr double FOOTER_TOP = 698;
    visit->hold("selectData");
    tapEntry(View::VISUALIZATION_COLOR);
    ASSERT_TRUE(list() && waitForThumbnails());
    tapInList(row("BALISE"));
    ASSERT_TRUE(visit->isHeld());
    EXPECT_LT(centre().y(), FOOTER_TOP - 30);
    EXPECT_GT(centre().x(), list()->width()) << "beside the list";
    const QPointF place = centre();
    // Set before release(), since the answer to selectData leads on to the request for the car's
    // pictures; a fault planted afterwards could come too late for it.
    visit->server.faults().set("/ImagesFromBookmarkSet", demo::FaultKind::Silent);
    EXPECT_TRUE(visit->release());
    ASSERT_TRUE(visit->waitFor(
        [&] { return bool(visit->find<AirGlobalLoader>(visit->find<B2CVisualizationViewController>())); }));
    EXPECT_EQ(centre(), place) << "also while the car's pictures are awaited";
    tapEntry(View::VISUALIZATION_COLOR); // closes it
    // With the list closed the sign is back below the top of the footer, the area it had to keep
    // clear of by at least 30 while the list was open.
    EXPECT_GT(centre().y(), FOOTER_TOP);
}

// Ten choices overlap on purpose: the list, the car, the price and the timeline must all end on
// the last one, with no earlier colour showing in between.
TEST_F(ToolBox, TenQuickTapsEndOnTheTenthColourEverywhere) {
    open("360", "TAVELA");
    ASSERT_TRUE(waitForCar());
    // Turning the car first gives the cursor a position of its own, so that the later comparison
    // shows whether new pictures keep the angle.
    visit->screen.drag({560, 400}, {470, 400});
    visit->rest(1500);
    const int angle = model().externalVisualizationCursorPosition;
    const double priceBefore = PriceHelper::getPriceValue(model().currentVCD->VCDPrice->price);
    int ended = 0;
    QSet<QString> ticks;
    // The priority of -1 lets listeners with a higher one go first, so checked() reads the rows
    // after those have reacted. The set keeps one entry however often CORAIL is the only mark; one
    // return of MAREE would add a second entry and fail the test.
    visit->context->moduleBus().addEventListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                                 Handler{visit,
                                                         [&] {
                                                             ++ended;
                                                             ticks << checked().join(u' ');
                                                         }},
                                                 false, -1);
    tapEntry(View::VISUALIZATION_COLOR);

    visit->hold("selectData"); // all ten are tapped before any answer
    for (const char *code : {"MAREE", "BRUME", "ARDOISE", "ABYSSE", "LAGON", "POSIDONIE", "NACRE", "ECUME",
                             "CUIVRE", "CORAIL"}) {
        tapInList(row(code));
        visit->rest(150);
    }
    // Read while the answers are still held, so it is the place the finger left the row at. The
    // same comparison after the answers shows that they neither scrolled nor rebuilt the list
    // under the user.
    const QPointF place = row("CORAIL")->localToGlobal({0, 0});
    ASSERT_TRUE(visit->release());
    // One tunnel ends per tap, ten in all, also for the colours that were overtaken. Waiting for
    // fewer would leave answers to arrive during the checks.
    ASSERT_TRUE(visit->waitFor([&] { return ended == 10; }) && waitForCar());
    visit->rest(1000);

    EXPECT_EQ(checked(), QStringList{"CORAIL"});
    EXPECT_EQ(ticks, QSet<QString>{"CORAIL"}) << "none comes back while others are asked for";
    EXPECT_EQ(row("CORAIL")->localToGlobal({0, 0}), place);
    EXPECT_EQ(model().externalVisualizationCursorPosition, angle);
    // Samples one point on the car's body. Coral counts as seen when red is more than double
    // green: with a green of 80, red must be at least 161.
    const QColor paint = visit->see("toolbox-ten-taps").pixelColor(640, 330);
    EXPECT_GT(paint.red(), 2 * paint.green()) << paint.name().toStdString();
    // The surcharge is that of the last colour alone; had the overtaken choices been added up too,
    // the total would differ from the old price plus 790.
    EXPECT_TRUE(visit->findText(PriceHelper::getFormatedPrice(priceBefore + 790)));

    tapEntry(View::VISUALIZATION_COLOR);
    visit->tap(visit->find<B2CTimeLineMenuView>());
    visit->rest(1500);
    const auto timeline = visit->find<B2CTimeLineListView>();
    QStringList colours;
    // The timeline mixes many kinds of choices. Asking the colours manager for each code keeps
    // just the colours, so a leftover from an earlier tap would appear as a second entry.
    for (const auto &item : timeline->list()->listItemsVO())
        if (grids()->colorsManager->getItemByCode(item->code)) colours << item->code;
    EXPECT_EQ(colours, QStringList{"CORAIL"});
    EXPECT_TRUE(visit->findText("790", timeline));
    EXPECT_FALSE(explains("Tous vos choix")) << "it would lie over the car, which was turned";
}

TEST_F(ToolBox, BesideAPanelTheWholeCarShowsAndTheFooterKeepsItsMargins) {
    open("360", "TAVELA");
    // Fetched on each call, as the bitmap can be exchanged when the layout changes.
    const auto car = [&] { return visit->find<Bitmap>(visit->find<AirDragVisuView>()); };
    ASSERT_TRUE(visit->waitFor([&] { return bool(car()); }));
    // Cuts a tenth off both sides before comparing. A picture 1000 wide that starts at 0 counts as
    // a car from 100 to 900, so its empty edges may lie under a panel but the car may not.
    const auto stands = [&](double left, double right) { // it takes at most eight tenths of its picture
        const QRectF picture = car()->getBounds(visit->screen.stage);
        const double side = 0.1 * picture.width();
        return picture.left() + side >= left && picture.right() - side <= right;
    };
    const double menu = PageFrame::menuSide();
    const auto bar = visit->find<B2CFooterView>()->leadBar();
    const auto footerLeft = [&] { return bar->localToGlobal({}).x(); };
    // Converts the button bar's right end through the lead bar's own coordinates, so a shift or
    // scale of the bar is included in the result.
    const auto footerRight = [&] { return bar->localToGlobal({bar->buttonBar()->width(), 0}).x(); };
    const double usualLeft = footerLeft();
    tapEntry(View::VISUALIZATION_COLOR);
    // The free strip runs from the right side of the menu, which itself stands beside the list, to
    // the screen's edge at 1024. The footer leaves the menu out and keeps 16 to the list and to
    // the edge.
    EXPECT_TRUE(stands(list()->width() + menu, 1024));
    EXPECT_NEAR(footerLeft(), list()->width() + 16, 1);
    EXPECT_NEAR(footerRight(), 1024 - 16, 1);
    tapEntry(View::VISUALIZATION_COLOR);
    EXPECT_EQ(car()->getBounds(visit->screen.stage).width(), 1024);
    EXPECT_EQ(footerLeft(), usualLeft);

    const auto choices = visit->find<B2CTimeLineMenuView>();
    const auto menuX = [&] { return choices->localToGlobal({}).x(); };
    const double usualMenuX = menuX();
    visit->tap(choices);
    visit->rest(900);
    // The panel's width is measured by how far it pushes the timeline button to the left: a button
    // that goes from 960 to 660 means a panel of 300.
    const double panel = usualMenuX - menuX();
    EXPECT_GT(panel, 100);
    EXPECT_TRUE(stands(0, 1024 - panel - menu));
    EXPECT_NEAR(footerLeft(), 16, 1);
    EXPECT_NEAR(footerRight(), 1024 - panel - 16, 1);
    EXPECT_TRUE(explains("Tous vos choix"));
    // Turning the car is enough to send the explanation away, though the panel stays open.
    visit->screen.drag({460, 400}, {370, 400});
    visit->rest(600);
    EXPECT_FALSE(explains("Tous vos choix"));
}

TEST_F(ToolBox, ListsOpenFollowTheMenuAndClose) {
    open("toolbox", "TAVELA");
    EXPECT_TRUE(explains("habillez") && explains("Changez de décor"));
    // An entry of the inside is absent from the menu, so entry() gives an empty Ref, whereas the
    // two-tone entry exists but stays hidden until the colours are opened. That is why the next
    // line may dereference it.
    EXPECT_FALSE(entry(View::VISUALIZATION_SADDLERY));
    EXPECT_FALSE(entry(View::VISUALIZATION_BICOLOR)->isVisible());

    tapEntry(View::VISUALIZATION_COLOR);
    // Kept to show later that coming back to the colours brings the same view again and not a new
    // one.
    const auto colours = list();
    EXPECT_FALSE(explains("habillez"));
    EXPECT_TRUE(explains("deux tons"));
    tapEntry(View::VISUALIZATION_BICOLOR);
    EXPECT_TRUE(visit->findText("Deux tons", list()) && row("CORAILABYSSE") && !row("MAREE"));

    visit->tap(visit->findText("Jantes")); // the name of its button
    visit->rest(1000);
    EXPECT_TRUE(entry(View::VISUALIZATION_RIMS)->selected());
    EXPECT_FALSE(explains("deux tons"));
    EXPECT_FALSE(visit->findText("€", list()));
    tapEntry(View::VISUALIZATION_COLOR);
    EXPECT_EQ(list(), colours);

    // A name chooses like its picture, but not at the end of a drag.
    visit->screen.drag(row("BRUME")->localToGlobal({60, 150}), row("BRUME")->localToGlobal({60, 130}));
    // A choice that must not happen can't be waited for, so the test rests long enough for one to
    // have shown before it reads the check marks. ARDOISE is the colour this car came with.
    visit->rest(3000);
    EXPECT_EQ(checked(), QStringList{"ARDOISE"});
    // The drag may have moved the list, so it is put back to the top, where the name tapped next
    // is in sight.
    colours->list->scrollTo(0);
    visit->screen.frames();
    EXPECT_TRUE(explains("Couleurs"));
    visit->tap(visit->findText("Bleu Marée", colours));
    EXPECT_TRUE(visit->waitFor([&] { return inCart("MAREE"); }));
    EXPECT_FALSE(explains("Couleurs")) << "the names lie over the car";
    tapEntry(View::VISUALIZATION_RIMS);
    EXPECT_TRUE(explains("Couleurs"));

    // This point lies beside the list, over the car. One such tap must close the list, clear the
    // current view, deselect the entry and remove the help.
    visit->screen.tap({800, 600});
    visit->rest(600);
    EXPECT_FALSE(list() || currentView() || entry(View::VISUALIZATION_COLOR)->selected() ||
                 explains("Couleurs"));
}

// Checks the menu at the very moment a list begins to leave, since a picture taken then is what
// moves. The entries must already have their final places, with the two-tone entry gone and the
// wheels back up.
TEST_F(ToolBox, TheMenuLeavesItsListAsItWillStand) {
    open("360", "TAVELA");
    const double place = entry(View::VISUALIZATION_RIMS)->y();
    bool isOpen = false, isAtRest = false;
    const auto panelMoves = [&] { // the next to hear of it draws the picture that moves
        // The exchange disarms the check, so that only the first event after isOpen was set is
        // judged. If both CLOSE and DISPLAY_RIGHT came, the second could not overwrite the result.
        if (std::exchange(isOpen, false))
            isAtRest = entry(View::VISUALIZATION_RIMS)->y() == place &&
                       !entry(View::VISUALIZATION_BICOLOR)->isVisible() && !visit->findText("Deux tons");
    };
    // Priority 1 puts this listener ahead of those with a lower one, so it sees the menu before
    // they act on the event.
    for (const QString &type : {AirOffCanvasEvent::CLOSE, AirOffCanvasEvent::DISPLAY_RIGHT})
        visit->context->moduleBus().addEventListener(type, Handler{visit, panelMoves}, false, 1);
    // Three ways to leave an open list. The timeline stands last because it opens a panel of its
    // own, which would be in the way of another round.
    const std::pair<const char *, std::function<void()>> ways[] = {
        {"its entry", [&] { visit->tap(entry(View::VISUALIZATION_COLOR)); }},
        {"beside it",
         [&] {
             visit->screen.tap({800, 600});
         }},
        {"the timeline", [&] { visit->tap(visit->find<B2CTimeLineMenuView>()); }}};
    for (const auto &[name, leave] : ways) {
        SCOPED_TRACE(name);
        tapEntry(View::VISUALIZATION_COLOR);
        // While the colours are open the two-tone entry is unfolded beneath them and pushes the
        // wheels down; without this the check for the folded place would prove nothing.
        ASSERT_TRUE(visit->findText("Deux tons") && entry(View::VISUALIZATION_RIMS)->y() > place);
        isOpen = true;
        isAtRest = false;
        leave();
        // Read before any rest, so the event has to be sent while leave() runs. If none was,
        // isAtRest is still false and the test fails.
        EXPECT_TRUE(isAtRest);
        visit->rest(1000);
    }
}

// Going from one list to another keeps a panel open, so here the folding is visible and must run
// as a movement, unlike the menu that leaves with its list.
TEST_F(ToolBox, BesideAnOpenListTheMenuFoldsAsItIsSeenTo) {
    open("360", "TAVELA");
    const auto wheels = entry(View::VISUALIZATION_RIMS), twoTone = entry(View::VISUALIZATION_BICOLOR);
    const auto nameY = [&] { return bubble("Jantes")->y(); };
    const double folded = wheels->y();
    tapEntry(View::VISUALIZATION_COLOR);
    const double open = wheels->y(), name = nameY();
    visit->tap(wheels);
    // Few enough frames to catch the movement under way: the strict comparisons fail both at the
    // start and at the end of it.
    visit->screen.frames(4);
    EXPECT_TRUE(wheels->y() > folded && wheels->y() < open && nameY() < name && twoTone->isVisible());
    visit->rest(1000);
    EXPECT_EQ(wheels->y(), folded);
    // The bubble must travel exactly as far as the entry it names: if the wheels go from 300 up to
    // 240, their name rises by 60 too.
    EXPECT_EQ(name - nameY(), open - folded);
    EXPECT_FALSE(twoTone->isVisible());
}

TEST_F(ToolBox, TheSidesChangeOnceAPanelHasGone) {
    open("360", "TAVELA");
    const auto application = visit->get<IAirApplicationViewController>()->applicationContainerLayer();
    int seen = 0;
    // Adds 1 only when the container is visible and back at x 0 as the sides change, and 0
    // otherwise. A total of 1 after the first swap thus shows that the panel had gone by then.
    visit->context->moduleBus().addEventListener(
        AirSwapVisualizationEvent::VISU_CHANGED,
        Handler{visit, [&] { seen += application->isVisible() && application->x() == 0; }});
    visit->tap(visit->find<B2CTimeLineMenuView>());
    visit->rest(1000);
    swapSides();
    EXPECT_EQ(seen, 1);
    // The saddlery entry exists only now that the inside shows; its list is the second panel that
    // has to go before the sides change.
    tapEntry(View::VISUALIZATION_SADDLERY);
    swapSides();
    EXPECT_EQ(seen, 2);
    EXPECT_FALSE(list());
}

TEST_F(ToolBox, TheButtonsAreNamedAlsoBesideAPanelThatCameFirstAndOverATurnedCarOnRequest) {
    prepare("level", "TAVELA");
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
    // Held before the step is entered, so the timeline can be opened while the toolbox has no
    // menus yet. After release() they have to appear beside a panel that is already there.
    visit->hold("loadVisualizationData");
    ASSERT_TRUE(visit->goTo(STEP) && visit->isHeld());
    const auto choices = visit->find<B2CTimeLineMenuView>();
    visit->tap(choices);
    visit->rest(1000);
    ASSERT_TRUE(visit->release() && waitForMenus());
    visit->rest(600);
    EXPECT_TRUE(explains("Tous vos choix"));
    EXPECT_FALSE(explains("habillez")) << "half of it would lie off the screen";

    visit->tap(choices);
    visit->rest(1000);
    // Over a turned car the names are not offered unasked. The loop tries both cases on the same
    // car: first without a request, then after DISPLAY_ALL.
    visit->screen.drag({560, 400}, {470, 400});
    visit->rest(1500);
    for (const bool isAsked : {false, true}) {
        if (isAsked) visit->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
        tapEntry(View::VISUALIZATION_COLOR);
        EXPECT_EQ(explains("Jantes"), isAsked);
        tapEntry(View::VISUALIZATION_COLOR);
    }
}

// Takes three roads from the same check marks: a cancelled conflict, a choice the server fails,
// and a conflict that is accepted. The first two must leave the marks as they were.
TEST_F(ToolBox, AConflictAsksFirstAndARefusalLeavesNoCheckMark) {
    open();
    int unfolded = 0;
    count(AirGridStatusEvent::STATUS, unfolded);
    tapEntry(View::VISUALIZATION_COLOR);
    const QStringList before = checked();
    // CORAIL is folded away at first, so the row at the list's end is tapped before row() can find
    // it. True means that the question about the level has appeared, not that anything was chosen.
    const auto askForCoral = [&] {
        tapEndRow();
        visit->rest(1500);
        tapInList(row("CORAIL")); // needs another level
        return visit->waitFor([&] { return bool(visit->find<AirPopInEquipmentsTemplateView>()); });
    };

    EXPECT_FALSE(row("CORAIL"));
    ASSERT_TRUE(askForCoral());
    EXPECT_EQ(unfolded, 1);
    answer(AirPopInControlsVO::CANCEL);
    EXPECT_EQ(checked(), before);
    EXPECT_FALSE(inCart("CORAIL"));

    // The failure opens a pop-in of its own. Confirming it just acknowledges the message, so LAGON
    // must not keep a check mark.
    visit->server.faults().set("selectData", demo::FaultKind::Exception);
    tapInList(row("LAGON"));
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    answer(AirPopInControlsVO::CONFIRM);
    EXPECT_EQ(checked(), before);

    ASSERT_TRUE(askForCoral());
    visit->rest(600);
    // Picking a level leads to a second pop-in with what it implies; the colour reaches the cart
    // after that one is confirmed.
    visit->tap(visit->find<AirVisualItem>(visit->find<AirPopInEquipmentsTemplateView>()));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInImpliedTemplateView>()); }));
    answer(AirPopInControlsVO::CONFIRM);
    EXPECT_TRUE(visit->waitFor([&] { return checked() == QStringList{"CORAIL"}; }));
    EXPECT_TRUE(inCart("CORAIL"));
}

TEST_F(ToolBox, ThumbnailsReachAListThatWasClosedAndAFailedOneIsReplaced) {
    prepare("toolbox", "ONDELLE");
    // Placed before start() so that thumbnails asked for early on meet it as well.
    visit->server.faults().set("/ImageFromBookmark", demo::FaultKind::Missing, 1000);
    visit->start();
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirMenuPanel>()); }));
    // Counts bitmaps in the row that have the size of the fallback picture, which tells a
    // delivered picture from the ground behind it.
    const auto pictures = [&] { // the grey ground gives way to the picture
        int found = 0;
        for (const auto &bitmap : visit->findAll<Bitmap>(row("MAREE")))
            found += bitmap->bitmapData() &&
                     bitmap->bitmapData()->rect() == model().getFallbackDefaultBmd()->rect();
        return found;
    };
    // Sent as an event because tapEntry() rests for 1000 afterwards, time in which pictures could
    // arrive and spoil the count of zero.
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToView(View::VISUALIZATION_COLOR));
    ASSERT_TRUE(visit->waitFor([&] { return bool(row("MAREE")); }));
    ASSERT_EQ(pictures(), 0);
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToView(View::VISUALIZATION_RIMS));
    // Waits on the model, as the list of colours is no longer open; opening it again must then
    // show the picture that came in the meantime, once.
    ASSERT_TRUE(visit->waitFor([&] { return bool(grids()->colorsManager->gridItem("MAREE")->image); }));
    visit->rest(1500);
    tapEntry(View::VISUALIZATION_COLOR);
    EXPECT_EQ(pictures(), 1);
}

// The demo draws the wheel alone; another maker's server may draw it on the car.
TEST_F(ToolBox, WheelsArePicturedForTheCarInItsNewColour) {
    open();
    tapEntry(View::VISUALIZATION_RIMS);
    // The wheels must be there in the old colour first, so that the new colour has a finished list
    // to replace.
    ASSERT_TRUE(waitForThumbnails());
    ASSERT_TRUE(visit->choose("MAREE"));
    EXPECT_TRUE(visit->waitFor([&] { return isPicturedIn("MAREE"); }));
}

TEST_F(ToolBox, CustomizationsComeByFamilyAndAreTakenOffAgain) {
    open();
    tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    // Succeeds when the inner list shows and its thumbnails have come; while the families are on
    // display that inner list is hidden.
    const auto openFamily = [&](const QString &name) {
        visit->tap(visit->findText(name, visit->find<B2CListCustomizationView>()));
        visit->rest(600);
        return list()->list->isVisible() && waitForThumbnails();
    };
    EXPECT_TRUE(explains("Choisissez une catégorie"));
    ASSERT_TRUE(openFamily("Bandes"));
    EXPECT_FALSE(explains("Choisissez une catégorie"));
    visit->tap(visit->findText("Retour", list()));
    visit->rest(600);

    ASSERT_TRUE(openFamily("Coques"));
    EXPECT_FALSE(row("STRIPEFIN"));
    ASSERT_TRUE(choose("MIRRORCORAL"));
    visit->rest(600);
    EXPECT_FALSE(list()->list->isVisible());
    const auto manager = grids()->customizationsManager(true);
    // What the manager lists as chosen are families, not articles: MIRRORCORAL is in the cart, but
    // EXTMIRRORS is the code reported here.
    EXPECT_EQ(manager->itemsChosen(), QStringList{"EXTMIRRORS"});
    EXPECT_EQ(manager->gridItemsChosen().keys(), QStringList{"EXTMIRRORS"});

    ASSERT_TRUE(openFamily("Coques"));
    // The same row works as a switch, so tapping a chosen article takes it out of the cart.
    tapInList(row("MIRRORCORAL"));
    EXPECT_TRUE(visit->waitFor([&] { return !inCart("MIRRORCORAL"); }));

    tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    // The list was closed just before, and the menu is now that of the inside. Its customizations
    // have a manager of their own, fetched with false instead of true.
    swapSides();
    tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    ASSERT_TRUE(openFamily("Surtapis"));
    ASSERT_TRUE(choose("MATSRUBBER"));
    grids()->customizationsManager(false)->updateGridItems({});
    EXPECT_FALSE(grids()->customizationsManager(false)->orderedGridItems());
}

TEST_F(ToolBox, WhatAUniverseBringsShowsInItsFamiliesAlsoRightAfterAnotherColour) {
    open();
    tapEntry(View::VISUALIZATION_COLOR);
    ASSERT_TRUE(choose("MAREE"));
    const auto manager = grids()->customizationsManager(true);
    // Sets by hand the state of a part that comes with a universe, so no universe has to be chosen
    // for this.
    manager->getItemByCode("MIRRORCORAL")->state = DState::IMPLIED;
    visit->hold("/img/items", 10); // the lists in the new colour come before these
    tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    // The release waits until the lists in the new colour have come, which fixes the order under
    // test: lists first, item pictures afterwards.
    ASSERT_TRUE(visit->waitFor([&] { return isPicturedIn("MAREE"); }) && visit->release());
    EXPECT_TRUE(visit->waitFor([&] { return manager->gridItemsChosen().contains("EXTMIRRORS"); }));
    // The others show a sample.
    EXPECT_TRUE(visit->waitFor([&] { return manager->familySamples().contains("EXTSTRIPES"); }));
}

TEST_F(ToolBox, OtherLevelsArePicturedInTheColourThatNeedsThem) {
    open(); // a red car
    // Shrinks the tile to 40 by 40 and counts pixels whose blue exceeds red by more than 40. More
    // than 20 of the 1600 must qualify, so a few stray ones don't count; index 85, for example, is
    // column 5 of row 2. The parameter is generic because two kinds of pop-in are passed.
    const auto isBlue = [&](const auto &question) {
        const QRect tile = visit->find<AirVisualItem>(question)->getBounds(visit->screen.stage).toRect();
        const QImage level = visit->screen.picture().copy(tile).scaled(40, 40);
        int blue = 0;
        for (int i = 0; i < 1600; ++i) {
            const QColor pixel = level.pixelColor(i % 40, i / 40);
            blue += pixel.blue() > pixel.red() + 40;
        }
        return blue > 20;
    };
    tapEntry(View::VISUALIZATION_COLOR);
    tapEntry(View::VISUALIZATION_BICOLOR);
    tapInList(row("LAGONECUME"));
    const auto choice = [&] { return visit->find<AirPopInEquipmentsTemplateView>(); };
    ASSERT_TRUE(visit->waitFor([&] { return bool(choice()); }));
    EXPECT_TRUE(visit->waitFor([&] { return isBlue(choice()); }));
    visit->tap(visit->find<AirVisualItem>(choice()));
    const auto confirmation = [&] { return visit->find<AirPopInImpliedTemplateView>(); };
    ASSERT_TRUE(visit->waitFor([&] { return bool(confirmation()); }));
    EXPECT_TRUE(visit->waitFor([&] { return isBlue(confirmation()); }));
}

TEST_F(ToolBox, AUniverseCostsWhatItsPartsCostAndStaysInSightWhenForbidden) {
    open();
    tapEntry(View::VISUALIZATION_UNIVERSE);
    EXPECT_EQ(row("REGATE")->state(), AirGridItemState::FORBIDDEN_UNIVERSE);
    EXPECT_TRUE(visit->findText("410", row("REGATE"))); // stripes, mirrors and dashboard

    // A forbidden universe can still be tapped and leads to the same two pop-ins as a colour that
    // needs another level.
    tapInList(row("REGATE")); // needs another level
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInEquipmentsTemplateView>()); }));
    visit->rest(600);
    visit->tap(visit->find<AirVisualItem>(visit->find<AirPopInEquipmentsTemplateView>()));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInImpliedTemplateView>()); }));
    const auto extras = visit->findAll<AirVisualItem>(visit->find<AirPopInImpliedTemplateView>());
    EXPECT_EQ(extras.size(), 3) << "its parts, without the level that replaces another";
    EXPECT_EQ(checked(), QStringList{"REGATE"}) << "it is still wanted";
}

TEST_F(ToolBox, TheSceneryOutlastsAMomentWithoutAConnection) {
    open("360", "TAVELA");
    ASSERT_TRUE(waitForCar());
    const auto decor = visit->find<B2CToolBoxMenuItemDecor>();
    const auto car = visit->get<AirLoadExternalVisualizationImagesService>();
    const auto isMissing = [&] { return car->hasGaps(); };
    const auto isThere = [&] { return model().externalVisualizationImageLoaded; };
    // Read before the server stops, because it has to come back on the same port for the visit to
    // find it again.
    const QUrl address = visit->server.address();
    visit->server.stop();
    visit->tap(decor);
    ASSERT_TRUE(visit->waitFor(isMissing) && model().decorEnabled());
    visit->tap(decor);
    ASSERT_TRUE(visit->waitFor(isThere) && !model().decorEnabled()) << "these pictures are kept";
    visit->tap(decor);
    ASSERT_TRUE(visit->waitFor(isMissing));
    ASSERT_TRUE(visit->server.start(quint16(address.port())));
    // Nothing is tapped after the restart, so the missing pictures must be asked for again without
    // the user's help.
    EXPECT_TRUE(visit->waitFor(isThere) && model().decorEnabled());
}

TEST_F(ToolBox, SwitchAndMenuFollowTheWayBackAndTheSceneryWaitsForTheCar) {
    open("360", "TAVELA");
    const auto slider = visit->find<AirMenuVisualizationSlider>();
    const auto decor = visit->find<B2CToolBoxMenuItemDecor>();
    ASSERT_TRUE(waitForCar());
    visit->server.faults().set("/ImagesFromBookmarkSet", demo::FaultKind::Refused);
    visit->tap(decor);
    ASSERT_TRUE(waitForCar()) << "it stays without a scenery that can't be had";
    EXPECT_FALSE(model().decorEnabled() || decor->decorEnabled());
    // The second tap falls into the loading and must not switch the scenery off again; model and
    // button have to agree that it is on.
    visit->tap(decor);
    visit->tap(decor); // while its pictures load
    EXPECT_TRUE(model().decorEnabled() && decor->decorEnabled());

    swapSides();
    EXPECT_FALSE(slider->selected() || entry(View::VISUALIZATION_RIMS));
    // The wheels belong to the outside while the inside shows, so this one event has to change
    // sides, move the switch and open the list.
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToView(View::VISUALIZATION_RIMS));
    visit->rest(1500);
    EXPECT_TRUE(slider->selected() && entry(View::VISUALIZATION_RIMS)->selected() && row("RISEE16"));
    tapEntry(View::VISUALIZATION_RIMS);
    EXPECT_FALSE(list());

    // A tap on the car hides the controls and the next one brings them back, hence false before
    // true.
    for (const bool isShown : {false, true}) {
        visit->screen.tap({512, 300});
        visit->rest(1200);
        EXPECT_EQ(bool(visit->find<AirMenuVisualizationSlider>()), isShown);
        EXPECT_EQ(bool(visit->find<AirMenuPanel>()), isShown);
        EXPECT_EQ(explains("Changez de décor"), isShown);
    }
    visit->tap(visit->findText("Changez de décor")); // a help text is no part of the car
    visit->rest(1200);
    EXPECT_TRUE(visit->find<AirMenuPanel>());
}

TEST_F(ToolBox, LeavesNothingBehindAndOpensItsListAgainOnTheWayBack) {
    open("360");
    tapEntry(View::VISUALIZATION_COLOR);
    ASSERT_TRUE(choose("LAGON"));
    EXPECT_TRUE(model().externalVisualizationImageStarted)
        << "the side that shows must not wait for the other";
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
    visit->rest(600);
    EXPECT_FALSE(list() || visit->find<B2CToolBoxMenuLeftView>() || visit->find<B2CToolBoxMenuRightView>());
    EXPECT_FALSE(explains("Jantes"));
    EXPECT_EQ(visit->get<IAirApplicationViewController>()->applicationContainerLayer()->x(), 0);

    // Were the data requested again on the way back, this fault would break the step; that the
    // menus come shows the kept data in use.
    visit->server.faults().set("loadVisualizationData", demo::FaultKind::Exception); // it has kept them
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToView(View::VISUALIZATION_COLOR));
    ASSERT_TRUE(visit->shows(STEP) && waitForMenus());
    // checked() reads rows of an open list, so a result with LAGON also proves that the list was
    // opened.
    EXPECT_EQ(checked(), QStringList{"LAGON"});
}

TEST_F(ToolBox, AChangeBeforeItsDataCostsNoChoice) {
    prepare("360", "ONDELLE");
    visit->start();
    visit->hold("loadVisualizationData");
    ASSERT_TRUE(visit->shows(STEP));
    const int chosen = model().currentCart->visualizations.size();
    ASSERT_GT(chosen, 0);
    int ended = 0;
    count(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT, ended);
    // No list exists before the data has come, so the colour is sent as an event with just its
    // code.
    const auto colour = make<DCriterion>();
    colour->code = "LAGON";
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, colour);
    ASSERT_TRUE(visit->waitFor([&] { return ended == 1; }));
    // Makes sure that the change really ended before the data arrived. The wheels and upholstery
    // chosen earlier must have survived it.
    ASSERT_FALSE(grids()->colorsManager->itemsEnabled());
    EXPECT_TRUE(inCart("GALET15") && inCart("GRANIT"));

    ASSERT_TRUE(visit->release() && waitForMenus());
    tapEntry(View::VISUALIZATION_COLOR);
    EXPECT_EQ(checked(), QStringList{"LAGON"});
    EXPECT_TRUE(inCart("LAGON"));
}

TEST_F(ToolBox, RefusedDataCanBeAskedForAgain) {
    prepare("360", "ONDELLE");
    // The fault is not lifted before the retry, so the test counts on it meeting the first request
    // and not the second.
    visit->server.faults().set("loadVisualizationData", demo::FaultKind::Exception);
    visit->start();
    ASSERT_TRUE(visit->press("Réessayer"));
    ASSERT_TRUE(visit->shows(STEP) && waitForMenus());
    tapEntry(View::VISUALIZATION_COLOR);
    EXPECT_TRUE(choose("LAGON"));
}

TEST_F(ToolBox, ImpatientTapsLeaveMenuAndListInStep) {
    open("360");
    const auto slider = visit->find<AirMenuVisualizationSlider>();
    // The pauses place taps both within and after the menu's movements. Four taps on the switch,
    // an even number, must end on the outside again.
    for (const double pause : {50, 300, 450}) {
        SCOPED_TRACE(pause);
        for (int i = 0; i < 4; ++i) {
            visit->tap(slider);
            visit->rest(pause);
        }
        visit->rest(1000);
        ASSERT_TRUE(slider->selected() && visit->get<IAirBrowseModel>()->externalVisualizationViewEnabled());
        for (const View view : {View::VISUALIZATION_COLOR, View::VISUALIZATION_COLOR,
                                View::VISUALIZATION_UNIVERSE, View::VISUALIZATION_RIMS}) {
            visit->tap(entry(view));
            visit->rest(pause);
        }
        visit->rest(1500);
        // Which list ends up open is left free; what counts is that the list, the current view and
        // the selected entry agree.
        EXPECT_EQ(bool(list()), bool(currentView()));
        EXPECT_EQ(bool(row("GALET15")), entry(View::VISUALIZATION_RIMS)->selected());
        if (list()) tapEntry(currentView());
        EXPECT_FALSE(list());
    }
}

TEST_F(ToolBox, OffersNoSceneryWhereThereIsNone) {
    open();
    // The scenery depends on the car: the same module with TAVELA does offer it, while ONDELLE has
    // none.
    EXPECT_FALSE(visit->find<B2CToolBoxMenuItemDecor>()->isVisible() || explains("Changez de décor"));
}

TEST_F(ToolBox, BookmarksAreThoseOfTheLevelWithAFamilyOfTheirSide) {
    open();
    const auto data = make<DCustomizationData>();
    data->constellations = make<DMap>();
    data->constellations->map = Map<>::of();
    // Puts the same point in twice under a key, yet found() is expected to give the bookmark's id
    // once.
    const auto add = [&](const QString &level, const QString &bookmark, const QString &family) {
        const auto key = make<DConstellationKey>();
        key->equipmentLevel = level;
        key->bookmarkId = bookmark;
        const auto points = make<DConstellation>();
        points->equipmentClass = family;
        data->constellations->map.put(key, List<DConstellation>::of({points, points}));
    };
    const auto all = visit->get<AirAllCustomizationsModel>();
    // Parses the grown data afresh on each call and lists the outside's bookmarks before the
    // inside's, the order the expectations use.
    const auto found = [&] {
        all->parseData(data);
        toolbox().injector().get<AirToolBoxCustomizationModel>()->init();
        QStringList ids;
        for (const auto &side : {all->externalBookmarksAvailable, all->internalBookmarksAvailable})
            for (const QString &id : side) ids << id;
        return ids;
    };

    add("all", "Ext_1", "EXTMIRRORS");
    add("all", "Int_Upholstery_1", "INTMATS");
    add("all", "Int_Upholstery_2", "EXTMIRRORS");
    add("GRANDCAP", "Ext_5", "EXTMIRRORS");
    // Int_Upholstery_2 is dropped because its family is one of the outside, and Ext_5 because
    // GRANDCAP is not the level in the cart.
    EXPECT_EQ(found(), QStringList({"Ext_1", "Int_Upholstery_1"}));
    // As soon as the cart's own level has an entry, those filed under "all" no longer count, so
    // Ext_9 stands alone.
    add(model().currentCart->equipmentLevel->code, "Ext_9", "EXTSTRIPES");
    EXPECT_EQ(found(), QStringList{"Ext_9"});
}
