/*
 * Tests the root view's frame without the real steps: side panels that push the application aside,
 * help bubbles, the loader, the request to turn a tablet and the request for a header. Events go
 * in through app->send(), time passes with screen.frames(), and results are read from pixels,
 * layer positions or the event names that noted() hands over and forgets. The fixture puts a plain
 * coloured car step in the module layer and gives the panels a mediator map of their own. Nothing
 * moves between calls to frames(), so a check made without one tests what happens at once.
 */
#include "visit/RootScreen.h"

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/layers/IColumnContent.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/visualization/AirVisualizationTouchView.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/b2c/navigation/EditionModules.h"
#include "support/PlayedDevice.h"

using namespace b2c;

namespace {

// A block 768 high in one colour. Unless another colour is given it is 0x404040, which the tests
// look for to find a panel's content on the screen.
struct Content : MortiseSprite {
    explicit Content(double width, QRgb color = 0x404040) {
        addChild(MortiseAssetsManager::getInstance().getBitmapBackground(color, width, 768));
    }
};
// Counts the contents that have a mediator now. The count is static and outlives a test, so each
// must bring it back to 0, which the fixture checks as it ends.
struct ContentMediator : Mediator {
    void onRegister() override { ++alive; }
    void onRemove() override { --alive; }
    static inline int alive = 0;
};

// Modules with nothing in them. Home and Garage reach the application through the factory; Footer
// is made by the one test that needs it.
struct Home : ModuleOf<AirConfiguratorCoreContext, IHomeModule> {};
struct Garage : ModuleOf<AirConfiguratorCoreContext, IMyGarageModule> {};
struct Footer : ModuleOf<AirConfiguratorCoreContext, IFooterModule> {};

// The showroom's root view, with a step that shows only its colour.
struct FrameTest : testing::Test {
    FrameTest() {

        // Registered before the application is made, so that browsing to these steps creates the
        // empty modules.
        MortiseFactory::getInstance().setClass<IHomeModule, Home>();
        MortiseFactory::getInstance().setClass<IMyGarageModule, Garage>();
        app = make<RootScreen>();
        view = app->root.as<IB2CApplicationViewController>();
        auto &context = *app->context;
        // A map with a view apart from the application's root but with the same injector. It
        // travels with the panel event, so that the panel's content gets its ContentMediator.
        mediators = make<MediatorMap>(make<Sprite>(), &context.injector());
        mediators->map<Content, ContentMediator>();
        car->addChild(MortiseAssetsManager::getInstance().getBitmapBackground(STEP, 1024, 768));
        car->addEventListener(MouseEvent::CLICK, Handler{app, [this] { ++taps; }});
        car->addEventListener(MouseEvent::MOUSE_DOWN, Handler{app, [this] { ++presses; }});
        app->root->moduleLayer()->addChild(car);
    }
    ~FrameTest() override {
        // Let go of here and not with the other members, which end after this body: the panels
        // must be gone before the mediators are counted.
        app = nullptr;
        EXPECT_EQ(ContentMediator::alive, 0);
    }

    // The content's width decides how far the application moves: 300 on the left brings it to 300,
    // 200 on the right to -200. With open false the panel is filled but does not come out.
    Ref<Content> showPanel(const QString &type, double width, bool open = true) {
        const auto content = make<Content>(width);
        app->send<AirOffCanvasEvent>(type, content, 300, mediators, open);
        return content;
    }
    // Notes each finished movement as a side and a state, such as "left open", so that a test can
    // compare the order of several panels with one list.
    void notePanels() {
        for (const QString &type : {AirOffCanvasEvent::DISPLAY_COMPLETE, AirOffCanvasEvent::CLOSE_COMPLETE})
            app->context->moduleBus().addEventListener(
                type, Handler{app, [this](AirOffCanvasEvent &event) {
                                  const bool shown = event.type() == AirOffCanvasEvent::DISPLAY_COMPLETE;
                                  app->events << u"%1 %2"_s.arg(event.isCanvasLeft ? "left" : "right",
                                                                shown ? "open" : "closed");
                              }});
    }
    // Masks the alpha away: an opaque pixel 0xFFE8EEF2 becomes 0xE8EEF2 and equals STEP.
    QRgb colorAt(int x, int y) { return app->screen.pixel(x, y) & 0xFFFFFF; }
    double applicationX() const { return app->root->applicationContainerLayer()->x(); }

    static constexpr QRgb STEP = 0xE8EEF2;
    Ref<RootScreen> app;
    Ref<IB2CApplicationViewController> view;
    Ref<MediatorMap> mediators; // of the module that fills the panels
    const Ref<AirVisualizationTouchView> car = make<AirVisualizationTouchView>();
    int taps = 0, presses = 0;
};

} // namespace

TEST_F(FrameTest, APanelPushesTheApplicationAsideUntilItIsTapped) {
    notePanels();
    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 300);
    app->screen.frames(8);
    EXPECT_EQ(colorAt(2, 384), 0x404040u);
    // After 8 frames the panel shows at the left edge but has not reached 298, which it covers
    // once it is 300 wide.
    EXPECT_EQ(colorAt(298, 384), STEP); // on its way
    app->screen.frames(20);
    EXPECT_EQ(applicationX(), 300);
    EXPECT_EQ(colorAt(298, 384), 0x404040u);
    EXPECT_EQ(colorAt(304, 300), 0x303030u); // the arrow
    EXPECT_EQ(colorAt(304, 320), STEP);
    app->screen.save("panel-left");

    // A drag beside the open panel still reaches the car and leaves the panel open; the tap that
    // follows closes it and must not count as a click on the car.
    app->screen.drag({600, 400}, {800, 400}); // turns the car
    app->screen.frames(25);
    EXPECT_EQ(presses, 1);
    EXPECT_EQ(applicationX(), 300);

    app->screen.tap({600, 400});
    app->screen.frames(25);
    EXPECT_EQ(taps, 0); // the tap closed the panel, no more
    EXPECT_EQ(applicationX(), 0);
    EXPECT_EQ(colorAt(2, 384), STEP);
    EXPECT_EQ(app->noted(), QStringList({"left open", "left closed"}));
    app->screen.tap({600, 400});
    EXPECT_EQ(taps, 1);
}

TEST_F(FrameTest, BesideAPanelATapOnHeaderOrFooterOnlyClosesIt) {
    notePanels();
    const auto footer = make<Footer>();
    app->root->moduleLayer()->addChild(footer); // as a step takes it
    const auto addButton = [this](const Ref<IDisplayObjectContainer> &holder, double y) {
        const auto button = make<Content>(1024);
        button->setButtonMode(true);
        button->setY(y);
        button->addEventListener(MouseEvent::CLICK, Handler{app, [this] { app->events << "acted"; }});
        holder->addChild(button);
    };
    // The button is 768 high, so this places its lower edge at 44 and it covers the header. The
    // one in the footer begins at 700. The taps at 20 and 740 hit one each.
    addButton(app->root->headerLayer(), 44 - 768);
    addButton(footer, 700);
    for (const double y : {20, 740}) {
        showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200);
        app->screen.frames(25);
        app->screen.tap({600, y});
        app->screen.frames(50);
        // "acted" is not in the list: the tap closed the panel and did not reach the button under
        // it.
        EXPECT_EQ(app->noted(), QStringList({"right open", "right closed"})) << y;
    }
}

TEST_F(FrameTest, ADoubleTapOnWhatOpensAPanelIsForgottenByTheNextTap) {
    const auto tab = make<Content>(70);
    tab->setButtonMode(true);
    tab->addEventListener(MouseEvent::CLICK, Handler{app, [this] {
                                                         app->events << "tab";
                                                         showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200);
                                                     }});
    app->root->topLayer()->addChild(tab);
    // The first tap opens the panel and moves the tab away from under the finger. The second must
    // neither open it again nor close it, so "tab" is noted once.
    app->screen.twice({35, 400});
    app->screen.frames(25);
    // The panel covers 824 to 1024, so 924 is its middle. This tap must not be joined to the
    // earlier pair and sent to the tab.
    app->screen.tap({924, 400}); // in the panel
    app->screen.frames(50);
    EXPECT_EQ(app->noted(), QStringList("tab"));
    EXPECT_EQ(applicationX(), -200);
}

// On its way, a picture of each stands in: nothing may jump as it comes or goes.
TEST_F(FrameTest, APageStaysWholeBesideAPanel) {
    constexpr QRgb HEADER = 0x112233, COLUMN = 0x445566, MENU = 0x778899;
    car->setVisible(false);
    const auto put = [](const Ref<IAirViewLayer> &layer, QRgb color, QRectF place) {
        const auto box =
            MortiseAssetsManager::getInstance().getBitmapBackground(color, place.width(), place.height());
        box->setX(place.x());
        box->setY(place.y());
        layer->addChild(box);
    };
    put(app->root->headerLayer(), HEADER, {0, 0, 100, 44});
    put(app->root->moduleLayer(), COLUMN, {100, 100, 824, 10});
    put(app->root->topLayer(), MENU, {974, 200, 50, 50});
    // Gives the first column in which the row shows the colour, or 1024 when it is nowhere on the
    // screen. The rows used in places() cross one box each.
    const auto leftOf = [&](QRgb color, int y) {
        int x = 0;
        while (x < 1024 && colorAt(x, y) != color) ++x;
        return x;
    };
    const auto places = [&] {
        return std::array{leftOf(HEADER, 20), leftOf(COLUMN, 105), leftOf(MENU, 225)};
    };

    showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200);
    auto last = places();
    EXPECT_EQ(last, (std::array{0, 100, 974}));
    for (int frame = 0; frame < 25; ++frame) {
        app->screen.frames(1);
        const auto now = places();
        EXPECT_EQ(now[0], 0);
        EXPECT_LE(now[1], last[1]);
        // The column moves half as far as the menu, up to 72. With the menu moved by 100 it stands
        // at 50; with 200, half would be 100, so it stops at 100 - 72 = 28.
        EXPECT_NEAR(100 - now[1], std::min(72.0, (974 - now[2]) / 2.0), 1) << "not off the edge";
        // The menu is 50 wide, so its right edge and the panel's left edge must meet in every
        // frame, with no gap or overlap.
        EXPECT_NEAR(leftOf(0x404040, 105), now[2] + 50, 1) << "the panel";
        last = now;
    }
    EXPECT_EQ(last, (std::array{0, 28, 774}));

    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 200);
    app->screen.frames(50);
    // A panel on the left moves the column by its whole width, from 100 to 300. The menu would
    // stand at 1174, off the screen, hence 1024. The 50 frames cover the right panel's way out and
    // the left one's way in.
    EXPECT_EQ(places(), (std::array{200, 300, 1024}));
    app->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    app->screen.frames(25);
    EXPECT_EQ(places(), (std::array{0, 100, 974}));
}

TEST_F(FrameTest, TheColumnEndsBeforeTheMenusThatAPanelPushesOverIt) {
    constexpr QRgb COLUMN = 0x445566;
    // Adds no method: IColumnContent is there as a type by which the cards count as content of the
    // column.
    struct Cards : Content, IColumnContent {
        Cards()
            : Content(PageColumn::width(), COLUMN) {}
    };
    car->setVisible(false);
    // The cards lie two levels below the module layer, as in a page that scrolls, so they have to
    // be found inside other containers.
    const auto page = make<Sprite>(), scrolled = make<Sprite>();
    page->setX(PageColumn::left());
    page->addChild(scrolled);
    scrolled->addChild(make<Cards>());
    app->root->moduleLayer()->addChild(page);
    // Searches from the right and gives the position just after the column's last pixel, so it
    // compares directly with a left edge.
    const auto end = [&] {
        int x = 1023;
        while (x > 0 && colorAt(x, 300) != COLUMN) --x;
        return x + 1;
    };
    // The left edge of a strip 70 wide at the application's right side. With a panel of 170 it is
    // 1024 - 170 - 70 = 784, and the column must end at about 776. At rest it is 954, far enough
    // from 936 to leave the column whole.
    const auto menus = [&] { return 1024 + app->root->applicationContainerLayer()->x() - 70; };

    EXPECT_EQ(end(), 936);
    // The second time shows that closing gave back the full width and that the column still
    // follows.
    for (int time = 0; time < 2; ++time) {
        showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 170);
        for (int frame = 0, last = 936; frame < 25; ++frame) {
            app->screen.frames(1);
            EXPECT_LE(end(), last + 1) << "page and column round apart";
            last = end();
        }
        EXPECT_NEAR(end(), menus() - 8, 1);
        app->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
        app->screen.frames(25);
        EXPECT_EQ(end(), 936);
    }
    // A weak reference does not keep the cards alive, so it can tell whether anything but the page
    // still holds them.
    const Weak<DisplayObject> cards(scrolled->children().front());
    scrolled->removeChildren();
    EXPECT_FALSE(cards.lock()) << "what has left the page is held";
}

TEST_F(FrameTest, OnePanelFollowsTheOther) {
    notePanels();
    showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200);
    app->screen.frames(25);
    EXPECT_EQ(applicationX(), -200);
    EXPECT_EQ(colorAt(1022, 384), 0x404040u);
    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 300);
    // The leaving content keeps its mediator until it is off the screen, so both count for a
    // while.
    EXPECT_EQ(ContentMediator::alive, 2);
    app->screen.frames(50);
    EXPECT_EQ(applicationX(), 300);
    // "right closed" is not noted: a panel that gives way to another reports no end of its own.
    EXPECT_EQ(app->noted(), QStringList({"right open", "left open"}));

    // On the side that is already open the content is exchanged at once. No frame passes before
    // the old mediator is gone and "left open" is noted again.
    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 250); // other content, the same panel
    EXPECT_EQ(ContentMediator::alive, 1);
    EXPECT_EQ(app->noted(), QStringList{"left open"});

    showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200, false); // only filled; the other one closes
    app->screen.frames(50);
    EXPECT_EQ(applicationX(), 0);
    EXPECT_EQ(app->noted(), QStringList());
    // The left panel has already slid away without a report. CLOSE then reports it at once and
    // removes the content that was only filled in as well.
    app->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    EXPECT_EQ(app->noted(), QStringList{"left closed"});
    EXPECT_EQ(ContentMediator::alive, 0);
}

TEST_F(FrameTest, APanelTurnsRoundOnItsWay) {
    notePanels();
    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 300);
    app->screen.frames(10);
    // Sent while the panel is still coming out: it turns back from where it is, so "left open" is
    // never noted and the two CLOSE events give one "left closed".
    app->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    app->screen.frames(5);
    app->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE); // again: nothing more to do
    app->screen.frames(30);
    EXPECT_EQ(applicationX(), 0);
    EXPECT_EQ(app->noted(), QStringList{"left closed"});

    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 300);
    app->screen.frames(25);
    app->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    app->screen.frames(10);
    // The left panel is still going in. The right one comes out after it, and its request takes
    // the place of the "left closed" report.
    showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200); // waits for its turn
    app->screen.frames(50);
    EXPECT_EQ(applicationX(), -200);
    EXPECT_EQ(app->noted(), QStringList({"left open", "right open"}));
}

TEST_F(FrameTest, InTheCarStepAPanelGoesWithTheViewThatOpenedIt) {
    app->browse->setupCurrentOrigin(AirModuleOrigin::VISUALIZATION);
    app->note({AirBrowseEvent::CHANGE_VIEW, AirOffCanvasEvent::CLOSE});
    showPanel(AirOffCanvasEvent::DISPLAY_LEFT, 300);
    app->screen.frames(25);
    app->screen.tap({600, 400});
    // In this step the tap asks for a change of view and sends no CLOSE itself, as the list shows.
    EXPECT_EQ(app->noted(), QStringList{AirBrowseEvent::CHANGE_VIEW});
}

TEST_F(FrameTest, PanelsFollowTheWindow) {
    app->screen.stage->resize({1280, 800});
    showPanel(AirOffCanvasEvent::DISPLAY_RIGHT, 200);
    app->screen.frames(25);
    // The panel keeps to the right edge of the wider window. The content ends at 768, so at 798
    // the panel's own ground shows.
    EXPECT_EQ(colorAt(1278, 384), 0x404040u);
    EXPECT_EQ(colorAt(1278, 798), 0x303030u);
}

TEST_F(FrameTest, ARebuiltModuleKeepsItsHelp) {
    const auto announce = [this] {
        const auto help = make<B2CHelpVO>();
        help->id = help->title = "turn";
        app->send<AirHelpEvent>(AirHelpEvent::INIT, AirHelpEvent::Helps{help});
        return help;
    };
    // Both helps have the id "turn", as when a module is rebuilt before the old one is cleared.
    const auto old = announce(), successor = announce();
    app->send<AirHelpEvent>(AirHelpEvent::UPDATE_ELEMENT, u"turn"_s,
                            HelpChange{.position = QPointF(300, 200)});
    // Clearing the old help must go by the object and not by the id, or the successor and its new
    // position would go with it.
    app->send<AirHelpEvent>(AirHelpEvent::CLEAR, AirHelpEvent::Helps{old});
    const auto layer = app->root->topLayer();
    const int before = layer->numChildren();
    app->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
    ASSERT_EQ(layer->numChildren(), before + 1);
    EXPECT_EQ(layer->getChildAt(before)->x(), 300);
}

TEST_F(FrameTest, AShownBubbleFollowsWhatChangesAndKeepsTheRest) {
    const auto help = make<B2CHelpVO>();
    help->id = help->title = "turn";
    help->color = AirColorConst::RED;
    app->send<AirHelpEvent>(AirHelpEvent::INIT, AirHelpEvent::Helps{help});
    app->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
    const auto layer = app->root->topLayer();
    const auto bubble = layer->getChildAt(layer->numChildren() - 1).as<DisplayObjectContainer>();
    // A change carries just the fields that are named; the others keep their value in the help.
    const auto update = [&](const HelpChange &change) {
        app->send<AirHelpEvent>(AirHelpEvent::UPDATE_ELEMENT, help->id, change);
    };
    EXPECT_GT(bubble->getBounds().center().y(), 0);
    update({.orientation = HelpOrientation::TOP_LEFT});
    EXPECT_LT(bubble->getBounds().center().y(), 0);
    EXPECT_EQ(help->color, AirColorConst::RED);
    // An empty colour that is named differs from one left out: it removes RED, where the update
    // before had kept it. Without its arrow the bubble has a single child.
    update({.arrowVisible = false, .color = std::optional<QRgb>()});
    EXPECT_EQ(bubble->numChildren(), 1);
    EXPECT_FALSE(help->color);
}

TEST_F(FrameTest, HelpBubblesComeAndGoTogether) {
    using Orientation = HelpOrientation;
    struct Place {
        const char *id;
        Orientation orientation;
        QPointF point;
    };
    const std::vector<Place> places{
        {"TOP_LEFT", Orientation::TOP_LEFT, {150, 200}},
        {"TOP_RIGHT", Orientation::TOP_RIGHT, {450, 200}},
        {"BOTTOM_LEFT", Orientation::BOTTOM_LEFT, {650, 100}},
        {"BOTTOM_RIGHT", Orientation::BOTTOM_RIGHT, {950, 100}},
        {"LEFT_BOTTOM", Orientation::LEFT_BOTTOM, {350, 420}},
        {"LEFT_TOP", Orientation::LEFT_TOP, {350, 600}},
        {"RIGHT_BOTTOM", Orientation::RIGHT_BOTTOM, {600, 420}},
        {"RIGHT_TOP", Orientation::RIGHT_TOP, {600, 600}},
    };
    AirHelpEvent::Helps helps;
    const auto markers = make<Shape>();
    for (const Place &place : places) {
        const auto help = make<B2CHelpVO>();
        help->id = place.id;
        help->title = u"%1 explains what this does, in two lines"_s.arg(place.id);
        help->orientation = place.orientation;
        help->position = place.point;
        helps.push_back(help);
        // A red square of 4 by 4 around the point a bubble explains, to check saved pictures by
        // eye. It joins the layer only when SCREENS is set.
        markers->graphics().beginFill(0xCC0000);
        markers->graphics().drawRect(place.point.x() - 2, place.point.y() - 2, 4, 4);
    }
    helps.back()->enabled = false;
    if (qEnvironmentVariableIsSet("SCREENS")) app->root->topLayer()->addChild(markers);

    // A copy of its own, as it is compared with the screen after many more frames. It is taken
    // before any bubble exists.
    const QImage without = app->screen.picture().copy();
    const auto layer = app->root->topLayer();
    // The layer may hold other children, so bubbles are counted from here.
    const int before = layer->numChildren();
    const auto numShown = [&] { return layer->numChildren() - before; };
    app->note({AirHelpEvent::ALL_IS_HIDED});
    app->send<AirHelpEvent>(AirHelpEvent::INIT, helps, 0x1A1A1A);
    EXPECT_EQ(numShown(), 0);
    app->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
    app->screen.frames(40);
    EXPECT_EQ(numShown(), 7); // but the disabled one
    app->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, QString("RIGHT_TOP"));
    app->screen.frames(40);
    EXPECT_EQ(numShown(), 8); // which can be asked for
    app->screen.save("help");

    for (const Place &place : places) {
        // Checked before each hiding: seven bubbles go one by one, and while the eighth is there
        // no ALL_IS_HIDED may come. Disabling that last one then counts as hiding it.
        EXPECT_EQ(app->noted(), QStringList()) << place.id;
        if (&place != &places.back()) app->send<AirHelpEvent>(AirHelpEvent::HIDE_ELEMENT, QString(place.id));
    }
    app->send<AirHelpEvent>(AirHelpEvent::UPDATE_ELEMENT, helps.back()->id, HelpChange{.enabled = false});
    EXPECT_EQ(app->noted(), QStringList{AirHelpEvent::ALL_IS_HIDED});
    app->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL); // while they still fade
    // The bubbles are called back in the middle of fading and cleared at once. None may be left in
    // the layer, nor any trace in the picture.
    app->send<AirHelpEvent>(AirHelpEvent::CLEAR, helps);
    app->screen.frames(20);
    EXPECT_EQ(numShown(), 0);
    EXPECT_EQ(support::differing(without, app->screen.picture()), 0);
}

TEST_F(FrameTest, TheHelpButtonFollowsTheHelp) {
    app->context->mediators().map<AirHelpButtonView, AirHelpButtonMediator>();
    const auto button = make<AirHelpButtonView>();
    button->setX(500);
    button->setY(300);
    app->root->topLayer()->addChild(button);
    app->note({AirHelpEvent::DISPLAY_ALL, AirHelpEvent::HIDE_ALL});
    app->screen.tap({485, 285}); // it answers beside its picture
    EXPECT_TRUE(button->isEnabled());
    // This point lies 25 from the button's corner and misses it, while the one before, 15 away,
    // hit. A hit would have switched the button off again.
    app->screen.tap({475, 275});
    EXPECT_TRUE(button->isEnabled());
    app->screen.tap({505, 305});
    EXPECT_FALSE(button->isEnabled());
    EXPECT_EQ(app->noted(), QStringList({AirHelpEvent::DISPLAY_ALL, AirHelpEvent::HIDE_ALL}));
    // A bubble shown by somebody else switches the button on too, and HIDE_ALL switches it off,
    // without a tap.
    app->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, QString("any"));
    EXPECT_TRUE(button->isEnabled());
    app->send<AirHelpEvent>(AirHelpEvent::HIDE_ALL);
    EXPECT_FALSE(button->isEnabled());
}

TEST_F(FrameTest, TheLoaderIsOneAndTurnsOnceAWaitLasts) {
    const auto container = app->root->applicationContainerLayer();
    const int before = container->numChildren();
    const QImage without = app->screen.picture().copy();
    // The loader can be in the container without being drawn, so its children are counted apart
    // from what is seen. A few differing pixels do not count.
    const auto isSeen = [&] { return support::differing(without, app->screen.picture()) > 20; };
    const auto show = [&](double x, double y) {
        app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER, x, y);
    };
    show(200, 200);
    show(512, 384);
    EXPECT_EQ(container->numChildren(), before + 1);
    app->screen.frames(17);
    EXPECT_FALSE(isSeen());
    app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); // an answer on the way
    // Hidden and shown again with no frame between, it is still the same wait: 17 and 17 frames
    // add up and the loader appears. After the two frames further down, the count begins anew.
    show(512, 384);
    app->screen.frames(17);
    EXPECT_TRUE(isSeen());
    app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    app->screen.frames(2);
    show(512, 384);
    app->screen.frames(17);
    EXPECT_FALSE(isSeen()) << "another wait";

    app->screen.frames(20);
    const QImage first = app->screen.picture().copy();
    app->screen.save("loader");
    app->screen.frames(10);
    // The loader is already seen in both pictures, so a difference after 10 frames means that it
    // turns.
    EXPECT_GT(support::differing(first, app->screen.picture()), 20);
    app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    EXPECT_EQ(container->numChildren(), before);

    // Disabling the application layer brings the loader by itself, after the same delay; enabling
    // the layer takes it away at once, with no frame needed.
    app->root->setApplicationLayerEnabled(false);
    app->screen.frames(17);
    EXPECT_FALSE(isSeen());
    app->screen.frames(17);
    EXPECT_TRUE(isSeen());
    app->root->setApplicationLayerEnabled(true);
    EXPECT_FALSE(isSeen());
}

TEST_F(FrameTest, AnUprightTabletAsksToBeTurned) {
    app->context->commands().map<AirDesktopOrientionChangeEvent, AirCheckOrientationCommand>(
        AirDesktopOrientionChangeEvent::ORIENTATION_CHANGE);
    app->screen.stage->resize({768, 1024});
    EXPECT_EQ(colorAt(384, 512), STEP) << "nobody can turn a monitor";
    const support::PlayedDevice tablet(u"ios-tablet"_s);
    // One less than the 768 before, so that the stage really changes size and the orientation is
    // looked at again, now on a tablet.
    app->screen.stage->resize({767, 1024});
    app->screen.frames(90);
    EXPECT_NE(colorAt(384, 512), STEP);
    app->screen.save("turn-me");
    app->screen.stage->resize({1024, 768});
    EXPECT_EQ(colorAt(512, 384), STEP);
}

TEST_F(FrameTest, TheHeaderIsAskedForUntilItIsThere) {
    app->note({AirBrowseEvent::MODULE_ANIMATION_COMPLETE, AirLayerEvent::CREATE_HEADER});
    // Goes to a step, reports it ready and lets its entrance run to the end before handing over
    // what was noted.
    const auto browseTo = [this](AirModuleOrigin module) {
        app->browseTo(module);
        app->send<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
        app->screen.frames(61);
        return app->noted();
    };
    const QStringList asked{AirBrowseEvent::MODULE_ANIMATION_COMPLETE, AirLayerEvent::CREATE_HEADER};
    EXPECT_EQ(browseTo(AirModuleOrigin::B2C_HOME), asked);
    EXPECT_EQ(browseTo(AirModuleOrigin::B2C_MY_GARAGE), asked);
    // Until this is set, each arrival asks for the header again, even in another step. From here
    // on, arriving asks for nothing.
    view->setHeaderCreated(true);
    EXPECT_EQ(browseTo(AirModuleOrigin::B2C_HOME), QStringList{AirBrowseEvent::MODULE_ANIMATION_COMPLETE});
}

TEST_F(FrameTest, NothingIsPutOnTheRootViewItself) {
    // Asked through the general container interface, which would accept a child; the root refuses,
    // as content belongs in one of its layers.
    EXPECT_THROW(app->root.as<IDisplayObjectContainer>()->addChild(make<Content>(10)), Error);
}
