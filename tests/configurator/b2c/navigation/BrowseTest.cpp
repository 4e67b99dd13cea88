/*
 * Tests how one module replaces another, using three modules that are each a single plain colour,
 * so that one pixel tells which is showing. A change asks for a module, waits until it reports
 * ready, then slides it in while the test advances the frames by hand. Checks combine pixels, the
 * number of modules alive and the events noted in order; reading the notes also empties them. The
 * switch for waiting and the counters are static, so the fixture sets the switch anew for each
 * test and checks at the end that no module is left.
 */
#include "visit/RootScreen.h"

#include "configurator/air/core/browse/StepFailedEvent.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/common/core/events/CriterionEvents.h"

namespace {

// Steps in one colour. They report ready as soon as they start, unless told to wait.
bool stepsWait;

struct StepContext : AirConfiguratorCoreContext {
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;
    // The base class starts first, so that the context is complete when it reports ready. The
    // report goes out from within the start, which means that a change can reach its slide before
    // the call that asked for it returns.
    void startup() override {
        AirConfiguratorCoreContext::startup();
        if (!stepsWait) moduleBus().dispatch<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
    }
};

// Each marker makes a type of its own, and with it a separate counter of living modules.
template <class Marker, QRgb Color> struct Step : ModuleOf<StepContext, Marker> {
    Step() {
        ++alive;
        // Covers the whole stage, so that any point of it shows the colour and takes the tap.
        this->addChild(MortiseAssetsManager::getInstance().getBitmapBackground(Color, 1024, 768));
        this->addEventListener(MouseEvent::CLICK, Handler{this, [this] { tapped(); }});
    }
    ~Step() override { --alive; }
    void tapped() {
        // The dispatch changes the module at once and empties this one while its own handler is
        // still running. The object itself has to last until the handler returns, as the next line
        // still reads from it.
        this->context()->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(whereTapsLead));
        EXPECT_EQ(this->numChildren(), 0); // it was disposed meanwhile
    }
    static inline int alive = 0;
    static inline AirModuleOrigin whereTapsLead = AirModuleOrigin::VISUALIZATION;
};
// Without alpha, to match what colorAt returns.
constexpr QRgb RANGE = 0xAA0000, MOTORS = 0x00AA00, CAR = 0x0000AA;
using RangeStep = Step<ICarFamiliesChooserModule, RANGE>;
using MotorsStep = Step<IEquipmentsMotorsModule, MOTORS>;
using CarStep = Step<IVisualizationModule, CAR>;
using Origin = AirModuleOrigin;

struct BrowseTest : testing::Test {
    BrowseTest() {
        // A test before may have left it true.
        stepsWait = false;

        auto &factory = MortiseFactory::getInstance();
        factory.setClass<ICarFamiliesChooserModule, RangeStep>();
        factory.setClass<IEquipmentsMotorsModule, MotorsStep>();
        factory.setClass<IVisualizationModule, CarStep>();
        // Comes after the registrations, so that the application finds these classes from its very
        // start.
        app = make<RootScreen>();
    }
    ~BrowseTest() override {
        // The application has to go first, since it holds the current module; a counter above 0
        // after that means that something else still holds one.
        app = nullptr;
        EXPECT_EQ(RangeStep::alive + MotorsStep::alive + CarStep::alive, 0);
    }
    void browseTo(Origin module) {
        app->browseTo(module);
        app->screen.frames(61); // the slide and its delay take a second
    }
    // Stands for a module that was told to wait and is ready now.
    void reportReady() { app->send<AirBrowseEvent>(AirBrowseEvent::MODULE_READY); }
    // Drops the alpha byte, which the colours of the steps do not have.
    QRgb colorAt(int x, int y) { return app->screen.pixel(x, y) & 0xFFFFFF; }

    Ref<RootScreen> app;
};

} // namespace

TEST_F(BrowseTest, AModuleThatIsReadyAtOnceComesWhenTheOtherIsGone) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    app->note({AirGlobalLoaderEvent::SHOW_LOADER, AirGlobalLoaderEvent::HIDE_LOADER,
               AirBrowseEvent::WAIT_MODULE_READY, AirBrowseEvent::CHANGE_VIEW,
               AirBrowseEvent::GET_MODULE_BITMAP_DATA_OUT, AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN,
               AirBrowseEvent::MODULE_START_ANIMATION, AirBrowseEvent::MODULE_ANIMATION_COMPLETE});
    // Two large modules must not exist side by side: the old one is gone before the picture of the
    // new one is asked for.
    app->context->moduleBus().addEventListener(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN,
                                               Handler{app, [] { EXPECT_EQ(RangeStep::alive, 0); }});
    app->browseTo(Origin::EQUIPMENTS_MOTORS);
    // No frame has passed yet: with a module that is ready at once, everything up to the start of
    // the slide happens inside browseTo. The loader's second hiding is expected too.
    EXPECT_EQ(app->noted(), QStringList({"AirGlobalLoaderEventShow", "AirBrowseEventWaitModuleReady",
                                         "AirGlobalLoaderEventHide", "AirSetupView", "AirGetBitmapDataOut",
                                         "AirGlobalLoaderEventHide", "AirGetBitmapDataIn",
                                         "AirBrowseEventModuleStartAnimation"}));
    app->screen.frames(61);
    EXPECT_EQ(app->noted(), QStringList{"AirBrowseEventModuleAnimationComplete"});
}

TEST_F(BrowseTest, ModulesSlideInFromTheirSide) {
    struct Case {
        Origin to;
        QRgb color;
        // Both points lie next to opposite edges of the stage, first at the one where the module
        // enters.
        QPoint first, last; // where the new module shows early, and where only at the end
    };
    // The cases form one walk, each starting from the module before it, as the side depends on
    // where the visitor comes from: the same motors come from below after the ranges and from the
    // left after the car.
    const std::vector<Case> cases{
        {Origin::CAR_FAMILIES_CHOOSER, RANGE, {1020, 384}, {3, 384}}, // the first one, from the right
        {Origin::EQUIPMENTS_MOTORS, MOTORS, {512, 764}, {512, 3}},    // from below
        {Origin::VISUALIZATION, CAR, {1020, 384}, {3, 384}},          // forward
        {Origin::EQUIPMENTS_MOTORS, MOTORS, {3, 384}, {1020, 384}},   // back
        {Origin::CAR_FAMILIES_CHOOSER, RANGE, {512, 3}, {512, 764}},  // from above
    };
    // White, the empty stage before the first module.
    QRgb before = 0xFFFFFF;
    BitmapData::setFineness(1.1234); // of a window in which the stage's pixels are no whole ones
    for (const Case &step : cases) {
        SCOPED_TRACE(step.to.name().toStdString());
        app->browseTo(step.to);
        // The 61 frames of a change are cut into 11, 25 and 25: before anything moves, on the way,
        // and at the end.
        app->screen.frames(11);
        EXPECT_EQ(colorAt(step.first.x(), step.first.y()), before); // it has not begun
        app->screen.frames(25);
        EXPECT_EQ(colorAt(step.first.x(), step.first.y()), step.color);
        EXPECT_EQ(colorAt(step.last.x(), step.last.y()), before);
        app->screen.frames(25);
        EXPECT_EQ(colorAt(step.last.x(), step.last.y()), step.color);
        const auto module = app->root->moduleLayer()->getChildAt(0);
        // With a fineness that is no whole number the module must still come to rest exactly at
        // 0,0, not a fraction beside it.
        EXPECT_EQ(QPointF(module->x(), module->y()), QPointF());
        before = step.color;
    }
    // Static, so it would otherwise stay for the tests that follow. Keep the checks above as
    // EXPECT, since an ASSERT could leave before this line.
    BitmapData::setFineness(1);
}

TEST_F(BrowseTest, WhatComesDuringASlideShowsOnTheWay) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    app->browseTo(Origin::EQUIPMENTS_MOTORS);
    app->screen.frames(36);
    EXPECT_EQ(colorAt(512, 764), MOTORS);
    // Changes the module itself in the middle of its slide. One frame later the new colour has to
    // show, so the slide must not work with a picture taken at its start.
    app->root->moduleLayer()->getChildAt(0).as<DisplayObjectContainer>()->addChild(
        MortiseAssetsManager::getInstance().getBitmapBackground(CAR, 1024, 768));
    app->screen.frames(1);
    EXPECT_EQ(colorAt(512, 764), CAR);
    // The upper edge still shows the old module, which proves that the slide was not over yet.
    EXPECT_EQ(colorAt(512, 3), RANGE);
}

TEST_F(BrowseTest, ATapDisposesTheVeryModuleThatHearsIt) {
    browseTo(Origin::EQUIPMENTS_MOTORS);
    // The tap reaches the handler of the step, which also checks that it was emptied while it ran.
    app->screen.tap({512, 384});
    app->screen.frames(61);
    EXPECT_EQ(MotorsStep::alive, 0);
    EXPECT_EQ(app->browse->currentModuleOrigin(), Origin(Origin::VISUALIZATION));
    EXPECT_EQ(colorAt(512, 384), CAR);
}

TEST_F(BrowseTest, WhatSlidesInTakesNoTapUntilItIsThere) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    app->browseTo(Origin::EQUIPMENTS_MOTORS);
    app->screen.frames(40);
    // The module is sliding in and must ignore this tap. The same tap in the same place works once
    // it has arrived, so the point is not the reason.
    app->screen.quickTap({512, 700});
    app->screen.frames(61);
    EXPECT_EQ(MotorsStep::alive, 1);
    app->screen.quickTap({512, 700});
    app->screen.frames(61);
    EXPECT_EQ(MotorsStep::alive, 0);
}

TEST_F(BrowseTest, AChangeDuringASlideTakesItsPlace) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    app->note({AirBrowseEvent::MODULE_ANIMATION_COMPLETE});
    app->browseTo(Origin::EQUIPMENTS_MOTORS);
    app->screen.frames(30);
    // Makes the next module wait, to leave time between the request and its slide.
    stepsWait = true;
    app->browseTo(Origin::VISUALIZATION);
    app->screen.frames(60);
    EXPECT_EQ(colorAt(512, 384), MOTORS); // the new one is not there yet
    reportReady();
    app->screen.frames(61);
    EXPECT_EQ(colorAt(512, 384), CAR);
    // Two changes have begun since the notes were started, but one completion is noted: the slide
    // that was replaced does not add a second.
    EXPECT_EQ(app->noted().size(), 1);
}

TEST_F(BrowseTest, WhileAModuleIsAwaitedOthersMustWait) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    stepsWait = true;
    const auto container = app->root->applicationContainerLayer();
    // The loader is one more child of this layer, so the count tells whether it shows.
    const int withoutLoader = container->numChildren();
    app->browseTo(Origin::EQUIPMENTS_MOTORS);
    // Dropped, not queued: no such module is built, and the first one is the current module in the
    // end.
    app->browseTo(Origin::VISUALIZATION);
    EXPECT_EQ(CarStep::alive, 0);
    app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); // some answer came
    // The loader belongs to the module that is awaited, so an answer to some other request must
    // not take it away.
    EXPECT_EQ(container->numChildren(), withoutLoader + 1);
    EXPECT_TRUE(app->browse->isChangingModule());
    reportReady();
    EXPECT_EQ(container->numChildren(), withoutLoader);
    EXPECT_FALSE(app->browse->isChangingModule());
    EXPECT_EQ(app->browse->currentModuleOrigin(), Origin(Origin::EQUIPMENTS_MOTORS));
}

TEST_F(BrowseTest, AStepIsHeldBackForItsDataButNotForLong) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    app->note({AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, AirBrowseEvent::MODULE_START_ANIMATION,
               AirBrowseEvent::MODULE_ANIMATION_COMPLETE});
    stepsWait = true;
    const auto container = app->root->applicationContainerLayer();
    const int withoutLoader = container->numChildren();
    // Writes into the same list as the noted events, which shows where among them a handler was
    // called.
    const auto note = [&](const char *what) { return Handler{app, [this, what] { app->events << what; }}; };
    // No step reports ready in this test. Ten frames pass with the step held back for its data: no
    // loader, no slide and no handler called. The list must be empty at this point, so the checks
    // before have to have read it.
    const auto askFor = [&](Origin step) {
        app->browseTo(step);
        app->browse->awaitData();
        app->browse->afterSlide(note("then"));
        app->screen.frames(10);
        app->send<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); // some answer came
        EXPECT_EQ(container->numChildren(), withoutLoader) << "nobody waits yet";
        EXPECT_EQ(app->noted(), QStringList());
    };
    askFor(Origin::EQUIPMENTS_MOTORS);
    app->browse->dataHasCome(note("data"));
    // The handler for the data runs after the picture is asked for and before the slide starts, so
    // the step comes in with its data.
    EXPECT_EQ(app->noted(),
              QStringList({"AirGetBitmapDataIn", "data", "AirBrowseEventModuleStartAnimation"}));
    app->screen.frames(61);
    // What was put off until after the slide runs after the completion is told, not before.
    EXPECT_EQ(app->noted(), QStringList({"AirBrowseEventModuleAnimationComplete", "then"}));

    askFor(Origin::VISUALIZATION);
    // With the ten frames before, 13 have passed without data, and the slide has started all the
    // same.
    app->screen.frames(3);
    EXPECT_EQ(app->noted(), QStringList({"AirGetBitmapDataIn", "AirBrowseEventModuleStartAnimation"}));
    app->browse->dataHasCome(note("data"));
    // Data that comes when the slide is under way is handed over at once.
    EXPECT_EQ(app->noted(), QStringList{"data"});
}

TEST_F(BrowseTest, AFailureDuringASlideIsToldAtItsEndToWhoeverIsStillThere) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    app->note({AirPopInEvent::SHOW, AirBrowseEvent::MODULE_ANIMATION_COMPLETE});
    const auto fail = [&] {
        // Goes to whichever of the two steps is not the current one, so that each call is a real
        // move with a slide.
        app->browseTo(app->browse->currentModuleOrigin() == Origin(Origin::VISUALIZATION)
                          ? Origin::EQUIPMENTS_MOTORS
                          : Origin::VISUALIZATION);
        app->screen.frames(30);
        app->send<StepFailedEvent>();
        // Thirty frames in, the slide still runs: the failure must not be shown yet.
        EXPECT_EQ(app->noted(), QStringList());
    };
    fail();
    fail(); // he has gone on
    app->screen.frames(61);
    // One message for two failures: the first belonged to a step that was left before its slide
    // ended.
    EXPECT_EQ(app->noted(), QStringList({AirBrowseEvent::MODULE_ANIMATION_COMPLETE, AirPopInEvent::SHOW}));
    app->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    fail();
    // A restart during the slide drops the message, while the slide itself still comes to its end.
    app->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    app->screen.frames(61);
    EXPECT_EQ(app->noted(), QStringList{AirBrowseEvent::MODULE_ANIMATION_COMPLETE});
}

TEST_F(BrowseTest, AModuleThatNeverIsReadyCanBeGivenUp) {
    stepsWait = true;
    // The first time there is no module to come from, the second time there is one. Both have to
    // leave the change open for another.
    for (const bool first : {true, false}) {
        SCOPED_TRACE(first);
        app->browseTo(Origin::EQUIPMENTS_MOTORS);
        app->browse->giveUpAwaitedModule();
        EXPECT_EQ(MotorsStep::alive, 0);
        stepsWait = false;
        // Shows that giving up also ended the waiting, as a further change would otherwise be
        // refused.
        browseTo(Origin::CAR_FAMILIES_CHOOSER);
        EXPECT_EQ(colorAt(512, 384), RANGE);
        stepsWait = true;
    }
    app->browseTo(Origin::EQUIPMENTS_MOTORS);
    app->browse->resetSplashScreenState(); // does so too, and the last picture stays until the next module
    EXPECT_EQ(MotorsStep::alive + RangeStep::alive, 0);
    EXPECT_EQ(colorAt(512, 384), RANGE);
}

TEST_F(BrowseTest, AStepThatTheEditionLacksLeavesTheVisitorWhereHeIs) {
    browseTo(Origin::CAR_FAMILIES_CHOOSER);
    // Three events are noted and one is expected: the loader is taken away, and neither a message
    // nor the end of its animation follows.
    app->note({AirPopInEvent::SHOW, AirGlobalLoaderEvent::HIDE_LOADER, AirPopInEvent::END_ANIMATION_IN});
    // The fixture registers no class for this step, so the factory has nothing to build it from.
    browseTo(Origin::CONF_CHOOSER);
    EXPECT_EQ(app->noted(), QStringList{AirGlobalLoaderEvent::HIDE_LOADER});
    EXPECT_EQ(RangeStep::alive, 1);
    EXPECT_FALSE(app->browse->isChangingModule());
    EXPECT_EQ(app->browse->currentModuleOrigin(), Origin(Origin::CAR_FAMILIES_CHOOSER));
}

TEST_F(BrowseTest, AModuleHoldsBackItsExit) {
    browseTo(Origin::EQUIPMENTS_MOTORS);
    int asked = 0;
    // The handler is called when one of the listed steps is asked for; the move itself waits until
    // it is allowed.
    app->browse->delegateQuitModule(Handler{app, [&] { ++asked; }},
                                    QList<Origin>{Origin::VISUALIZATION, Origin::RECAP});
    // Must not move anywhere.
    app->browse->delegateQuitModuleComplete(); // nothing is held yet
    browseTo(Origin::RECAP);
    browseTo(Origin::VISUALIZATION); // the later request counts
    EXPECT_EQ(asked, 2);
    // Both requests have called the handler, but the module is still there.
    EXPECT_EQ(MotorsStep::alive, 1);
    // Carries out the move to the visualization, the later of the two, and not the one to the
    // recap.
    app->browse->delegateQuitModuleComplete();
    app->screen.frames(61);
    EXPECT_EQ(colorAt(512, 384), CAR);

    app->browse->delegateQuitModule(Handler{app, [&] { ++asked; }}, QList<Origin>{Origin::RECAP});
    browseTo(Origin::RECAP);
    browseTo(Origin::CAR_FAMILIES_CHOOSER); // not held: it drops the exit and what it held
    EXPECT_EQ(colorAt(512, 384), RANGE);
    // The condition has gone with the module that set it, so it cannot hold back the exit of the
    // next one.
    EXPECT_FALSE(app->browse->delegateQuitModuleVo());
}

TEST_F(BrowseTest, AViewOfTheSameModuleIsNoMove) {
    using View = AirModuleViewOrigin;
    browseTo(Origin::VISUALIZATION);
    app->note({AirGlobalLoaderEvent::SHOW_LOADER, AirBrowseEvent::CHANGE_VIEW});
    const auto show = [this](View view) {
        app->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToView(view));
        return app->noted();
    };
    // An empty handler will do, as the test merely looks whether the condition outlives a change
    // of view.
    app->browse->delegateQuitModule({}, QList<Origin>{Origin::RECAP});
    // No loader is noted: the module stays and is not built again.
    EXPECT_EQ(show(View::MORE_FEATURE_OPTIONS), QStringList{AirBrowseEvent::CHANGE_VIEW});
    EXPECT_TRUE(app->browse->delegateQuitModuleVo()); // the step still holds its exit
    // Which criteria are refreshed depends on the view and not on the module, as the next view, in
    // the same module, gives another type.
    EXPECT_EQ(app->browse->getCurrentCriterionRefreshEventType(),
              RefreshCriterionEvent::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT);
    // Reading the notes inside show also empties them for the last check.
    show(View::VISUALIZATION_COLOR);
    EXPECT_EQ(app->browse->getCurrentCriterionRefreshEventType(),
              RefreshCriterionEvent::REFRESH_OPTIONS_CRITERIA_EVENT);

    // A link was opened from outside: the same module is built anew.
    app->context->injector().get<IAirApplicationStateModel>()->loadUriFromExternal = true;
    // The very view that is already open is asked for, yet the loader comes, as it does for a
    // change of module.
    EXPECT_EQ(show(View::VISUALIZATION_COLOR),
              QStringList({AirGlobalLoaderEvent::SHOW_LOADER, AirBrowseEvent::CHANGE_VIEW}));
}

TEST_F(BrowseTest, BackFollowsTheWayThatWasTaken) {
    const auto history = app->context->injector().get<HistoryNavigationModel>();
    // Lets a whole slide pass after each step back, so that the next one is not refused for coming
    // too early.
    const auto back = [&] {
        history->goBack();
        app->screen.frames(61);
        return app->browse->currentModuleOrigin();
    };
    history->init(Origin::CAR_FAMILIES_CHOOSER);
    history->resetHistory();
    app->note({PopinQuitAppEvent::OPEN_POPIN_QUIT_APP});
    browseTo(Origin::EQUIPMENTS_MOTORS);
    app->browseTo(Origin::VISUALIZATION);
    // The first call falls into the slide and moves nothing, but its 61 frames let that slide end.
    EXPECT_EQ(back(), Origin(Origin::VISUALIZATION)); // not during the slide
    app->context->moduleBus().dispatchEvent(
        AirBrowseShortcut::browseToView(AirModuleViewOrigin::VISUALIZATION_RIMS));
    // A view is a stop of its own: this step leaves the view and stays in the module.
    EXPECT_EQ(back(), Origin(Origin::VISUALIZATION));
    EXPECT_FALSE(app->browse->currentViewOrigin());
    EXPECT_EQ(back(), Origin(Origin::EQUIPMENTS_MOTORS));
    EXPECT_EQ(back(), Origin(Origin::CAR_FAMILIES_CHOOSER));
    EXPECT_EQ(app->noted(), QStringList());
    back();
    back();
    // Two steps back from the first module ask once whether to quit, not twice.
    EXPECT_EQ(app->noted(), QStringList{PopinQuitAppEvent::OPEN_POPIN_QUIT_APP});
}

// The names are keys of menus, statistics and the class registry.
TEST(ModuleOrigins, AreKnownByNameAndOwnTheirViews) {
    using View = AirModuleViewOrigin;
    struct Case {
        View view;
        // The end of the name is enough to tell the views apart.
        const char *nameEnd;
        Origin module;
        bool isListed;
    };
    const std::vector<Case> cases{
        {View::RECAP_BASKET, "cart.asset::AirRecapView", Origin::RECAP, true},
        {View::RECAP_BROCHURE_FORMS_SUCCESS, "AirRecapBrochureFormsSuccessView", Origin::RECAP, true},
        {View::VISUALIZATION_UNIVERSE, "AirToolBoxUniversesView", Origin::VISUALIZATION, true},
        {View::VISUALIZATION_CUSTOMIZATION_EXT, "AirToolBoxCustomizationViewExt", Origin::VISUALIZATION,
         true},
        {View::PHONE_MOTORS_DETAILS, "PhoneMotorDetailView", Origin::PHONE_MOTORS, false},
        {View::PHONE_OPTIONS_DETAILS, "PhoneOptionsDetailView", Origin::B2C_OPTIONS, false},
        {View::PHONE_VISUALIZATION_FULLSCREEN, "PHONE_VISUALIZATION_FULLSCREEN", Origin::VISUALIZATION,
         false},
    };
    for (const Case &one : cases) {
        const QString name = one.view.name();
        SCOPED_TRACE(name.toStdString());
        EXPECT_TRUE(name.endsWith(one.nameEnd));
        EXPECT_EQ(AirBrowseShortcut::browseToView(one.view)->moduleOrigin, one.module);
        // Views that are not listed still have a name and a module, but looking them up by name
        // gives the empty view.
        EXPECT_EQ(View::getModuleViewOriginById(name), one.isListed ? one.view : View());
    }
    EXPECT_EQ(Origin::valueOf("phoneTimeline"), Origin(Origin::PHONE_TIMELINE));
    // An unknown name throws, where the lookup of a view returns an empty one.
    EXPECT_THROW(Origin::valueOf("home"), Error);
}

TEST_F(BrowseTest, BackNeverLeadsToTheLastVisitor) {
    const auto history = app->context->injector().get<HistoryNavigationModel>();
    history->init(Origin::CAR_FAMILIES_CHOOSER);
    // A new visitor begins in two ways: by a restart in the middle of the way, and by a reset once
    // the first step is showing.
    for (const bool restarts : {true, false}) {
        browseTo(Origin::EQUIPMENTS_MOTORS);
        browseTo(Origin::VISUALIZATION);
        if (restarts) app->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
        browseTo(Origin::CAR_FAMILIES_CHOOSER);
        if (!restarts)
            app->context->bus().dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
        app->browse->changeModule(Origin::CAR_FAMILIES_CHOOSER,
                                  {}); // a move to where he is, as after a dead link
        history->goBack();
        // The origin changes as soon as a step back is accepted, so no frames are needed to see
        // that none was.
        EXPECT_EQ(app->browse->currentModuleOrigin(), Origin(Origin::CAR_FAMILIES_CHOOSER)) << restarts;
    }
    // The counterpart: a step taken after the reset can be undone, so the history was emptied and
    // not switched off.
    browseTo(Origin::EQUIPMENTS_MOTORS);
    history->goBack();
    EXPECT_EQ(app->browse->currentModuleOrigin(), Origin(Origin::CAR_FAMILIES_CHOOSER))
        << "his own way is kept";
}
