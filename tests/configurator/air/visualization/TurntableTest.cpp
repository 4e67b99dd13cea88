/*
 * Plays fingers and frames on a simulated screen and checks what the turntable shows and at which
 * view it stands. A test puts the module on the stage with open() and gets the pictures through
 * the service with load(); what happens between the two, or without the second, is tested as well.
 * The results are read from the turntable's model, from the noted events and from the pixels. The
 * last test does without the module and watches the ring that shows the progress of a load.
 */
#include "configurator/air/visualization/RunningPictures.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModel.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"
#include "configurator/air/visualization/AirCompassPriorityExternalVisualizationLoader.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "mortise/core/net/PictureDecoder.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/display/SymbolLibrary.h"
#include "support/Screen.h"

using namespace support;

namespace {

using Images = AirImagesVisualizationEvent;

// The members are built in their order, so the service can be fetched from a core that is already
// there. The turntable stays null until open().
struct TurntableTest : testing::Test {
    TurntableTest() {
        SymbolLibrary::instance().addPackage(SOURCE_DIR "/packaged/B2CMdpiAssets.json");
        MortiseAssetsManager::getInstance().init(screen.stage);
        // 128 by 96 has the shape of the screen, so that scaled by 8 it fills it.
        settings.externalImages = {128, 96};
        settings.externalImagesScale = true;
        // The model and the service have to name the tournette that the module is for, or it
        // leaves their pictures out.
        core->get<AirExternalVisualizationImagesModel>()->tournetteId = TournetteId::VISUALIZATION;
        source->tournetteId = TournetteId::VISUALIZATION;
        core->note({AirSubModuleEvent::READY, Images::VISUALIZATION_TOUCH_BEGIN,
                    AirLayerEvent::HIDE_INTERFACE, Images::EXTERNAL_IMAGES_COMPLETE});
    }
    ~TurntableTest() override {
        module->dispose();
        // The settings outlive the test, so what some tests change is put back for the others.
        settings.externalImagesScale = false;
        settings.externalImagesShowAll = true;
    }

    void open() {
        screen.stage->addChild(module);
        // The turntable's model is fetched from the module's own context, so the injector has to
        // be given first.
        module->setParentInjector(core->injector);
        turntable = module->context()->injector().get<AirExternalVisualizationModel>();
    }
    void load() {
        source->load();
        // A failed batch ends the wait too, since some tests load in order to fail.
        EXPECT_TRUE(waitUntil([&] { return source->complete() || source->batchFailed(); }));
    }
    // The first child of the module is its view, and the first child of that is the picture whose
    // scale and place zoom() and corner() read.
    Ref<IDisplayObject> car() { return module->getChildAt(0).as<DisplayObjectContainer>()->getChildAt(0); }
    double zoom() { return car()->scaleX(); }
    QPointF corner() { return {car()->x(), car()->y()}; }

    AirConfiguratorVarsSingleton &settings = AirConfiguratorVarsSingleton::getInstance();
    Screen screen{{1024, 768}};
    Ref<RunningPictures> core = make<RunningPictures>();
    Ref<AirLoadExternalVisualizationImagesService> source =
        core->get<AirLoadExternalVisualizationImagesService>();
    Ref<AirExternalVisualizationModule> module = make<AirExternalVisualizationModule>();
    Ref<AirExternalVisualizationModel> turntable;
};

} // namespace

TEST_F(TurntableTest, TheCarFollowsTheFinger) {
    open();
    load();
    EXPECT_EQ(core->events.first(), AirSubModuleEvent::READY);
    EXPECT_EQ(core->events.count(AirSubModuleEvent::READY), 1);
    screen.save("turntable");
    const QImage front = screen.picture().copy();

    screen.press({600, 400});
    // 91 pixels to the left are six whole steps of 15 and one pixel more.
    screen.move({599 - 15 * 6, 400});
    screen.frames();
    EXPECT_EQ(turntable->currentPosition(), 6) << "a picture for each 15 pixels, within a frame";
    EXPECT_GT(differing(front, screen.picture()), 10000);
    EXPECT_TRUE(core->events.contains(Images::VISUALIZATION_TOUCH_BEGIN));
    screen.save("turntable turned");
    // Counted from where the finger came down, 30 pixels to the right are two steps back from 0,
    // thus 22 of 24.
    screen.move({600 + 30, 400});
    screen.release({600 + 30, 400});
    EXPECT_EQ(turntable->currentPosition(), 22) << "also what no frame has seen";
    screen.frames(30);
    screen.move({100, 400});
    screen.frames();
    EXPECT_EQ(turntable->currentPosition(), 22) << "nobody holds it";
    EXPECT_EQ(core->state().externalVisualizationCursorPosition, 22);
}

TEST_F(TurntableTest, ATurnShowsTheNearestPictureUntilItsOwnHasCome) {
    open();
    load();
    const auto pictures = source->images();
    // Decodes the packed picture anew and compares, so the view is known by its content and not by
    // its place.
    const auto shows = [&](size_t index) {
        return turntable->getCurrentImage() == decodeNow(pictures[index]->packed, {});
    };
    EXPECT_TRUE(shows(0));
    // Starts the set again without pictures, and the test then hands them over one by one.
    turntable->setup(24);
    for (const size_t index : {1, 12}) turntable->imageComplete(pictures[index]);
    EXPECT_TRUE(shows(0)) << "who doesn't turn the car sees it change once";
    screen.press({600, 400});
    // This turns to view 10, from which 12 is two steps away and 1 is nine.
    screen.move({599 - 15 * 10, 400});
    screen.frames();
    EXPECT_TRUE(shows(12));
    turntable->imageComplete(pictures[10]);
    EXPECT_TRUE(shows(10));
}

TEST_F(TurntableTest, WithoutPicturesThereIsNothingToTurn) {
    const auto images = core->get<AirExternalVisualizationImagesModel>();
    open();
    screen.frames(40);
    screen.drag({600, 400}, {300, 400});
    screen.press({600, 400});
    screen.move({500, 400});
    screen.frames();
    EXPECT_FALSE(images->canBeTurned());
    load();
    EXPECT_TRUE(images->canBeTurned());
    screen.frames();
    EXPECT_EQ(turntable->currentPosition(), 0) << "its best side comes first";
    // Counted from 500, where the finger was when the pictures came: 91 pixels make 6 steps. From
    // 600, where it went down, it would be 12.
    screen.move({499 - 15 * 6, 400});
    screen.frames();
    EXPECT_EQ(turntable->currentPosition(), 6) << "the finger that was down turns it from there";
    core->configure("ARDISE/CORAIL/");
    source->load();
    EXPECT_FALSE(images->canBeTurned()) << "what is there is another car";
}

TEST_F(TurntableTest, ATapClearsTheScreenAndADoubleTapZooms) {
    open();
    load();
    screen.tap({300, 300});
    screen.frames(30);
    EXPECT_TRUE(core->state().interfaceHided);

    screen.twice({4, 4});
    screen.frames(60);
    EXPECT_EQ(zoom(), 1.5);
    screen.save("turntable zoomed");
    const QImage unpanned = screen.picture().copy();
    // On a zoomed car a drag moves the picture, and the view stays at 0.
    screen.drag({700, 500}, {500, 400});
    screen.frames(2);
    EXPECT_GT(differing(unpanned, screen.picture()), 10000);
    EXPECT_EQ(turntable->currentPosition(), 0);
    EXPECT_TRUE(core->state().interfaceHided) << "half of a double tap is no tap";
    screen.save("turntable panned");
    screen.twice({500, 300});
    screen.frames(60);
    EXPECT_EQ(zoom(), 1);
}

TEST_F(TurntableTest, AZoomedCarGlidesAfterTheFinger) {
    open();
    load();
    screen.twice({600, 400});
    // Ten frames leave the zoom unfinished, so the finger below comes in the middle of it.
    screen.frames(10);
    screen.press({300, 300});
    screen.frames(60);
    // The point that was tapped stays in place: 600 * (1 - 1.5) = -300 and 400 * (1 - 1.5) = -200.
    EXPECT_EQ(corner(), QPointF(-300, -200)) << "a finger that came during the zoom holds it there";

    screen.move({300, 400});
    screen.frames();
    // The way goes from -200 to -100, and a fifth of it is 20.
    EXPECT_NEAR(corner().y(), -180, 0.1) << "a fifth of the way each frame";
    screen.release({250, 400});
    screen.frames(60);
    // The car glides on after the release to where the finger left it: 50 to the left of -300 and
    // 100 below -200.
    EXPECT_EQ(corner(), QPointF(-350, -100));

    screen.drag({100, 100}, {1000, 700});
    screen.frames(60);
    EXPECT_EQ(corner(), QPointF(0, 0)) << "no further than its edges";
}

TEST_F(TurntableTest, WithoutScalingASmallPictureStandsOnGrey) {
    settings.externalImagesScale = false;
    open();
    load();
    const QRgb grey = 0xFFD7D7D7;
    // 128 pixels in the middle of 1024 reach from 448 to 575, so the columns next to them are
    // grey.
    EXPECT_EQ(screen.pixel(447, 350), grey);
    EXPECT_NE(screen.pixel(448, 350), grey);
    EXPECT_NE(screen.pixel(575, 350), grey);
    EXPECT_EQ(screen.pixel(576, 350), grey);
    EXPECT_EQ(screen.pixel(512, 767), grey);
}

TEST_F(TurntableTest, TwoFingersZoom) {
    InputTranslator::setSupportsTouch(true);
    open();
    load();
    screen.input->touchBegin(1, {400, 400});
    screen.input->touchBegin(2, {600, 400});
    // The fingers go from 200 to 400 pixels apart, which would double the size, yet the zoom ends
    // at 1.5.
    for (int step = 1; step <= 20; ++step) {
        screen.input->touchMove(2, {600.0 + step * 10, 400});
        screen.frames();
    }
    EXPECT_EQ(zoom(), 1.5);
    screen.input->touchEnd(2, {800, 400});
    screen.input->touchEnd(1, {400, 400});
    EXPECT_EQ(turntable->currentPosition(), 0) << "a pinch does not turn the car";
    InputTranslator::setSupportsTouch(false);
}

TEST_F(TurntableTest, WhenItDoesNotShowAllItKeepsToItsBand) {
    // Read before the module is there, as the colour of the empty stage. The band of the car ends
    // with row 599.
    const QRgb bare = screen.pixel(512, 600);
    settings.externalImagesShowAll = false;
    open();
    load();
    EXPECT_NE(screen.pixel(512, 599), bare);
    EXPECT_EQ(screen.pixel(512, 600), bare);
}

TEST_F(TurntableTest, TheSecondScreenGetsTheCarAgainWhenItComesBackIntoView) {
    struct SecondScreen : AirEmptyProjectionManager {
        bool screenConnected() const override { return true; }
        void updateImageData(const Ref<BitmapData> &picture) override { shown = picture; }
        Ref<BitmapData> shown;
    };
    const auto second = make<SecondScreen>();
    // Has to be mapped before open(), where the module gets its injector.
    core->injector->mapValue<IAirProjectionManager>(second);
    open();
    load();
    screen.frames(30);
    screen.stage->removeChild(module);
    screen.frames(2);
    // Forgets the first picture, so only one handed over on the return can pass the check; no load
    // runs in between.
    second->shown = nullptr;
    screen.stage->addChild(module);
    screen.frames(30);
    EXPECT_EQ(second->shown->image(), turntable->getCurrentImage());
}

TEST_F(TurntableTest, TheScreenDoesNotWaitLongForItsFirstPicture) {
    open();
    screen.frames(10);
    EXPECT_TRUE(core->events.isEmpty()) << "it may come at once";
    screen.frames(30);
    EXPECT_EQ(core->events, QStringList{AirSubModuleEvent::READY});
    const QImage outline = screen.picture().copy();
    load();
    EXPECT_GT(differing(outline, screen.picture()), 10000);
    EXPECT_EQ(core->events.count(AirSubModuleEvent::READY), 1);
}

// What can't be had shows the nearest view of the same car, or none at all, and comes later by itself.
TEST_F(TurntableTest, AMissingPictureNeverShowsAnotherCar) {
    core->state().setCarDefaultBitmapData(make<BitmapData>(64, 48, false, 0xFF0000));
    std::optional<QRgb> outline; // stands in where nothing has come, as in the first row
    const auto car = [&] { return screen.pixel(500, 700); }; // a place that no view marks
    // The last child of the view holds the notices: one while pictures are missing, none once they
    // are there.
    const auto notices = [&] {
        const auto view = module->getChildAt(0).as<DisplayObjectContainer>();
        return view->getChildAt(view->numChildren() - 1).as<DisplayObjectContainer>()->numChildren();
    };
    // With 3 of 24 lost another view of the car stands in. With onlyFirst a single one is asked
    // for, so losing it leaves nothing to show.
    const struct {
        const char *path;
        int times;
        bool onlyFirst, shows;
    } faults[] = {{"/ImagesFromBookmarkSet", 1, false, false},
                  {"/picture", 24, false, false},
                  {"/picture", 3, false, true},
                  {"/picture", 1, true, false}};
    for (const auto &fault : faults) {
        SCOPED_TRACE(std::string(fault.path) + std::to_string(fault.times));
        core->configure("ARDISE/LAGON/");
        open();
        load();
        const QRgb former = car();
        // The fault is made part of the configuration, so each round asks for pictures that no
        // former round has kept.
        core->configure(QString("ARDISE/CORAIL/%1/%2/").arg(fault.path).arg(fault.times));
        core->state().loadOnlyFirstImageVisuExt = fault.onlyFirst;
        core->pictures.spoil(fault.path, fault.times);
        load();
        const QRgb shown = car();
        EXPECT_NE(shown, former);
        // The first row gets no list and so shows what stands in for a car; the rows after it are
        // measured against that colour.
        if (!outline) outline = shown;
        EXPECT_EQ(shown != outline, fault.shows);
        EXPECT_EQ(notices(), 1);
        EXPECT_EQ(core->events.count(AirSubModuleEvent::READY), 1);
        screen.save("turntable failed");

        // Moves the clock on instead of waiting. No load() follows, so the service has to ask by
        // itself for what comes now, and the spoilt answers are used up.
        Clock::advance(5000);
        EXPECT_TRUE(waitUntil([&] { return !source->hasGaps() && source->complete(); }));
        EXPECT_EQ(notices(), 0);
        EXPECT_NE(car(), *outline);
        if (fault.shows) EXPECT_EQ(car(), shown);
        // Each round gets a new module while core and source go on. The events are cleared so that
        // READY is counted from none.
        module->dispose();
        screen.stage->removeChild(module);
        module = make<AirExternalVisualizationModule>();
        core->events.clear();
    }
}

TEST_F(TurntableTest, PicturesForAnotherScreenAreLeftOutAndAFrozenOneStays) {
    open();
    load();
    const QImage before = screen.picture().copy();
    module->setDisableUpdateImageBatch(true);
    core->configure("ARDISE/CORAIL/");
    load();
    EXPECT_EQ(differing(before, screen.picture()), 0);
    // The car that loaded in the meantime shows now, without another load.
    module->setDisableUpdateImageBatch(false);
    const QImage coral = screen.picture().copy();
    EXPECT_GT(differing(before, coral), 10000);

    // Service and model turn to another tournette, and the module on the stage keeps the picture
    // it has.
    source->tournetteId = TournetteId::PRODUCT_PLAN;
    core->get<AirExternalVisualizationImagesModel>()->tournetteId = TournetteId::PRODUCT_PLAN;
    core->configure("ARDISE/LAGON/");
    load();
    EXPECT_EQ(differing(coral, screen.picture()), 0);
}

TEST_F(TurntableTest, ItShowsWhatCameWhileItWasOffTheStage) {
    open();
    load();
    const QImage before = screen.picture().copy();
    screen.stage->removeChild(module);
    screen.frames(2);
    core->configure("ARDISE/CORAIL/");
    load();
    screen.stage->addChild(module);
    screen.frames(2);
    const QImage back = screen.picture().copy();
    EXPECT_GT(differing(before, back), 10000);
    // A second load of the same car changes nothing, so what was shown on the return was already
    // the right picture.
    load();
    EXPECT_EQ(differing(back, screen.picture()), 0);
}

// Nothing offers view points yet, but whoever does is served.
TEST_F(TurntableTest, ItTurnsToAViewPointTheShorterWay) {
    open();
    load();
    // Ext_21 is place 20, at 300 degrees; from 0 the way back by 60 is the shorter one.
    core->moduleBus->dispatch<Images>(Images::VISUALIZATION_BOOKMARK_REQUEST, nullptr, "Ext_21");
    EXPECT_DOUBLE_EQ(turntable->getTargetPosition(20), -60);
    screen.frames(3);
    EXPECT_GT(turntable->currentPosition(), 20);
    EXPECT_EQ(core->events.count(Images::VISUALIZATION_TOUCH_BEGIN), 1) << "also when it turns by itself";
    screen.frames(60);
    EXPECT_EQ(turntable->currentPosition(), 20);
    // Tries each pair of views: the target has to fall on the wanted view and lie no more than
    // half a turn away.
    for (int from = 0; from < 24; ++from) {
        turntable->setCurrentPosition(from);
        for (int to = 0; to < 24; ++to) {
            const double target = turntable->getTargetPosition(to);
            EXPECT_EQ(turntable->getIndexByPosition(target), to);
            EXPECT_LE(std::abs(target - turntable->getCurrentPositionX()), 180) << from << " to " << to;
        }
    }
    turntable->setCurrentPosition(20);

    core->moduleBus->dispatch<Images>(Images::VISUALIZATION_BOOKMARK_REQUEST, nullptr, "Ext_13");
    screen.frames(5);
    screen.press({500, 400});
    screen.frames();
    const int caught = turntable->currentPosition();
    screen.frames(60);
    EXPECT_EQ(turntable->currentPosition(), caught) << "the finger holds it";
    // 15 pixels for each view lead back to 20: caught at 17, say, the car needs 45 to the left.
    screen.move({500.0 - 15 * (20 - caught), 400});
    screen.release({500.0 - 15 * (20 - caught), 400});
    EXPECT_EQ(turntable->currentPosition(), 20);

    // From 20, the places 17 and 23 are both three views away.
    turntable->setBookmarksAvailable({"Ext_18", "Ext_24"});
    screen.frames(60);
    EXPECT_EQ(turntable->currentPosition(), 23) << "of two as near the later";
    // Each view covers 15 degrees, from 7.5 before it to just under 7.5 after it. Angles beyond a
    // turn wrap, so 370 is 10 and falls to view 1.
    const struct {
        double angle;
        int index;
    } bands[] = {{7.4, 0}, {7.5, 1}, {352.5, 0}, {352.4, 23}, {-7.5, 0}, {-7.6, 23}, {720, 0}, {370, 1}};
    for (const auto &band : bands)
        EXPECT_EQ(turntable->getIndexByPosition(band.angle), band.index) << band.angle;
}

TEST(CompassTest, AnArcIsFullWhenItsPictureIsThere) {
    SymbolLibrary::instance().addPackage(SOURCE_DIR "/packaged/B2CMdpiAssets.json");
    Screen screen({120, 120});
    MortiseAssetsManager::getInstance().init(screen.stage);
    const auto compass = make<AirCompassPriorityExternalVisualizationLoader>();
    compass->setX(60);
    compass->setY(60);
    screen.stage->addChild(compass);
    // This colour has no blue in it, so the pixels with little blue are the ones counted as
    // coloured.
    ConfiguratorVarsSingleton::getInstance().modelColor = 0xFFB200;
    compass->init(24);
    const auto coloured = [&] {
        int count = 0;
        for (int y = 0; y < 120; ++y)
            for (int x = 0; x < 120; ++x) count += qBlue(screen.pixel(x, y)) < 100;
        return count;
    };
    const int begun = coloured();
    compass->change();
    EXPECT_EQ(coloured(), 0) << "the ring is hollow";
    // One object serves for all the steps, with its index as the counter of the loop; the frames
    // give each arc time to fill.
    const auto image = make<AirImageVisualizationVo>();
    for (image->index = 0; image->index < 24; ++image->index) {
        if (image->index == 16) screen.save("compass");
        compass->completeSteps(image);
        screen.frames(40);
    }
    EXPECT_GT(coloured(), begun);
}
