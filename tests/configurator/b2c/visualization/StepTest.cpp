/*
 * Follows the 360° step from its first picture to its recovery from a failing server. The server's
 * faults refuse, hold, slow or leave out chosen requests, and a test sets them before the action
 * that causes the request. Two sets of pictures are in play, the turntable outside and the cube
 * inside, and several tests depend on the order in which they load. Screens are compared through
 * car(), with low counts for the same picture and high ones for another.
 */
#include "Step.h"

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/externalvisualization/AirDragVisuView.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/visualization/B2CVisualizationViewController.h"
#include "configurator/common/core/events/FinanceEvents.h"

using demo::FaultKind;
using support::differing;
using Images = AirImagesVisualizationEvent;

TEST(Step, SlidesInWithOnePictureThenLoadsTheCubeThenTheTurntable) {
    const auto step = make<Step>();
    step->start();
    // Listening begins between start() and the wait for the pictures, so the list holds the first
    // request too. The outside is asked for twice: before the cube, and again once the cube is
    // complete.
    step->note({Images::EXTERNAL_BATCH_REQUEST, Images::INTERNAL_BATCH_REQUEST,
                Images::INTERNAL_IMAGES_COMPLETE, FinanceEvent::PREPARE});
    ASSERT_TRUE(step->loadsAll());
    EXPECT_EQ(step->events, (QStringList{Images::EXTERNAL_BATCH_REQUEST, FinanceEvent::PREPARE,
                                         Images::INTERNAL_BATCH_REQUEST, Images::INTERNAL_IMAGES_COMPLETE,
                                         Images::EXTERNAL_BATCH_REQUEST}));
    const auto view = step->find<B2CVisualizationViewController>();
    EXPECT_TRUE(step->find<IFooterModule>(view));
    EXPECT_FALSE(view->compass()->stage());
    EXPECT_FALSE(step->find<AirGlobalLoader>(view));

    // Held by reference, so that the button can still be questioned after the step has been left.
    const auto help = view->buttonHelp();
    EXPECT_TRUE(help->stage());
    ASSERT_TRUE(step->goTo(AirModuleOrigin::B2C_HOME));
    EXPECT_FALSE(help->stage());
}

TEST(Step, ShowsThatItsToolboxIsAwaited) {
    const auto step = make<Step>();
    step->server.faults().set("loadVisualizationData", FaultKind::Held);
    ASSERT_TRUE(step->enter() && step->isHeld());
    const auto view = step->find<B2CVisualizationViewController>();
    ASSERT_TRUE(step->loadsAll());
    EXPECT_TRUE(step->find<AirGlobalLoader>(view));
    ASSERT_TRUE(step->release());
    EXPECT_TRUE(step->waitFor([&] { return !step->find<AirGlobalLoader>(view); }));
}

TEST(Step, ANewVersionComesFromItsBestSideAndAKnownOneAsItWasLeft) {
    const auto step = make<Step>();
    ASSERT_TRUE(step->enter() && step->loadsAll());
    // A reference into the model, so it follows the turning; "turned" below is a copy made after
    // the movement has had time to end.
    const int &angle = step->model().externalVisualizationCursorPosition;
    EXPECT_EQ(angle, 16); // Ext_17, the server's first bookmark
    step->screen.drag({560, 400}, {400, 400});
    step->rest(1500);
    const int turned = angle;
    ASSERT_NE(turned, 16);
    ASSERT_TRUE(step->goTo(AirModuleOrigin::B2C_OPTIONS) && step->goTo(AirModuleOrigin::VISUALIZATION));
    EXPECT_EQ(angle, turned);
}

TEST(Step, ANewVersionWhosePicturesFailedAtFirstStillComesFromItsBestSide) {
    const auto step = make<Step>();
    // Refused for as long as the first stay lasts, so the step is left without a picture. That
    // stay must not count as a visit whose angle is to be kept.
    step->server.faults().set("/ImagesFromBookmarkSet", FaultKind::Refused, INT_MAX);
    ASSERT_TRUE(step->enter() && step->goTo(AirModuleOrigin::B2C_OPTIONS));
    step->server.faults().clear();
    ASSERT_TRUE(step->goTo(AirModuleOrigin::VISUALIZATION) && step->loadsAll());
    EXPECT_EQ(step->model().externalVisualizationCursorPosition, 16);
}

TEST(Step, TheSidesFadeIntoEachOther) {
    const auto step = make<Step>();
    ASSERT_TRUE(step->enter() && step->loadsAll());
    // The bubble must have appeared before it can be hidden; one that came later would spoil the
    // comparisons.
    ASSERT_TRUE(step->reads("Alternez entre"));
    step->send<AirHelpEvent>(AirHelpEvent::HIDE_ALL); // the bubbles change their colour at once
    step->rest(600);
    const QImage outside = step->car();
    // Sent directly because swap() would rest for 500 ms and miss the fade. At first the screen
    // must still be the outside exactly; after 200 ms it is like neither side, and after 500 ms
    // the inside is there.
    step->send<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::SWAP_VISU);
    EXPECT_EQ(differing(outside, step->car()), 0);
    step->rest(200);
    const QImage between = step->car();
    step->rest(300);
    EXPECT_GT(differing(between, outside), 10000);
    EXPECT_GT(differing(between, step->car()), 10000);
    step->swap();
    EXPECT_EQ(differing(outside, step->car()), 0);
}

TEST(Step, WhatIsChosenOnOneSideIsThereOnTheOther) {
    const auto step = make<Step>();
    ASSERT_TRUE(step->enter() && step->loadsAll());
    const QImage outside = step->car();
    step->swap();
    ASSERT_TRUE(step->choose("MAREE") && step->loadsAll());
    const QImage inside = step->car();
    step->swap();
    EXPECT_GT(differing(outside, step->car()), 10000);
    ASSERT_TRUE(step->choose("DUNE") && step->loadsAll());
    step->swap();
    ASSERT_TRUE(step->loadsAll());
    EXPECT_GT(differing(inside, step->car()), 10000);
}

TEST(Step, PicturesOfTheFormerCarThatEndLateDoNotPassForTheNewOnes) {
    const auto step = make<Step>();
    ASSERT_TRUE(step->enter());
    ASSERT_TRUE(step->waitFor([&] { return step->model().externalVisualizationImageStarted; }));
    // Listening starts when the first outside pictures are already under way, so the list counts
    // later requests. The new decor accounts for one; a second would mean that the late pictures
    // had been taken for its own.
    step->note({Images::EXTERNAL_BATCH_REQUEST});
    step->server.faults().set("/CubeFromBookmark", FaultKind::Slow);
    step->send<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::SWAP_DECOR);
    ASSERT_TRUE(step->loadsAll());
    EXPECT_EQ(step->events.size(), 1);
}

TEST(Step, OpenedOnTheUpholsteryItComesFromInside) {
    const auto step = make<Step>();
    step->server.faults().set("/CubeFromBookmark", FaultKind::Refused); // so that none is at hand
    ASSERT_TRUE(step->enter() && step->goTo(AirModuleOrigin::B2C_HOME));
    step->context->moduleBus().dispatchEvent(
        AirBrowseShortcut::browseToView(AirModuleViewOrigin::VISUALIZATION_SADDLERY));
    ASSERT_TRUE(step->shows(AirModuleOrigin::VISUALIZATION));
    EXPECT_TRUE(step->interior());
    ASSERT_TRUE(step->loadsAll());

    step->context->moduleBus().dispatchEvent(
        AirBrowseShortcut::browseToView(AirModuleViewOrigin::VISUALIZATION_RIMS));
    // No wait comes before this, so going back outside has to happen at once.
    EXPECT_FALSE(step->interior());
    EXPECT_TRUE(step->find<AirDragVisuView>());
}

TEST(Step, MissingFacesAreNamedAndTriedAgainAtTheNextStepInside) {
    // The whole cube, in every size that is tried, and one face of it.
    for (const auto &[failing, times] :
         {std::pair{"/CubeFromBookmark", 100}, {"/ImageCubeFromBookmark", 1}}) {
        SCOPED_TRACE(failing);
        const auto step = make<Step>();
        step->server.faults().set(failing, FaultKind::Missing, times);
        ASSERT_TRUE(step->enter());
        ASSERT_TRUE(step->waitFor([&] { return step->model().externalVisualizationImageLoaded; }));
        // Set anew because loading on entry may have used up the count, which is 1 for the single
        // face. The attempt made on going inside must fail as well, or no face would be named.
        step->server.faults().set(failing, FaultKind::Missing, times);
        step->swap();
        ASSERT_TRUE(step->waitFor([&] { return !step->texts(step->interior()).isEmpty(); }));
        step->server.faults().clear();
        step->see("360-missing-face");
        // Out and in again: a new try belongs to the moment of going inside, so clearing the
        // faults is not enough here.
        step->swap();
        step->swap();
        ASSERT_TRUE(step->waitFor(
            [&] { return step->get<AirLoadInternalVisualizationImagesService>()->complete(); }));
        EXPECT_TRUE(step->waitFor([&] { return step->texts(step->interior()).isEmpty(); }));
    }
}

TEST(Step, ComesWithoutARenderingServerSaysSoAndTriesAgain) {
    const auto step = make<Step>();
    step->server.faults().set("/ImagesFromBookmarkSet", FaultKind::Refused, 100);
    step->server.faults().set("/CubeFromBookmark", FaultKind::Refused, 100);
    ASSERT_TRUE(step->enter());
    const auto view = step->find<B2CVisualizationViewController>();
    EXPECT_TRUE(
        step->waitFor([&] { return !view->compass()->stage() && !step->find<AirGlobalLoader>(view); }));
    const QString apology = "images de votre voiture";
    EXPECT_TRUE(step->reads(apology));
    step->see("360-no-pictures");

    step->server.faults().clear();
    // Nothing is pressed between clearing the faults and this wait, so the step must try again by
    // itself.
    EXPECT_TRUE(step->waitFor([&] { return !step->findText(apology); }));
    EXPECT_TRUE(step->model().externalVisualizationImageLoaded);
    step->swap();
    EXPECT_TRUE(step->loadsAll());
}

TEST(Step, TheOutsideStaysInHalfLightUntilThereIsACabinAndThatUntilThereIsAnother) {
    const auto step = make<Step>();
    step->server.faults().set("/ImageCubeFromBookmark", FaultKind::Refused, 100);
    ASSERT_TRUE(step->enter());
    step->swap();
    EXPECT_TRUE(step->reads("images de l’intérieur")) << "it is still tried";
    // Replaces the refusal, so the next try is held instead, with one request for each of the
    // cube's six faces. As nothing is touched in between, isHeld() proves that there is a next
    // try.
    step->server.faults().set("/ImageCubeFromBookmark", FaultKind::Held, 6);
    ASSERT_TRUE(step->isHeld());
    const auto sign = [&] {
        return step->find<AirGlobalLoader>(step->find<B2CVisualizationViewController>());
    };
    ASSERT_TRUE(sign());
    EXPECT_EQ(sign()->localToGlobal({}), QPointF(512, 384));
    step->see("360-awaiting-cabin");
    const QImage dimmed = step->car();
    // The point lies 4 pixels into the cropped picture, which is (124, 154) on the screen.
    EXPECT_GT(qGray(dimmed.pixel(4, 4)), 60) << "it is not black";

    EXPECT_TRUE(step->release() && step->waitFor([&] { return !sign(); }));
    step->rest(600);
    const QImage cabin = step->car();
    EXPECT_GT(differing(dimmed, cabin), 10000);

    step->server.faults().set("/CubeFromBookmark", FaultKind::Refused, 100);
    // Waiting for the message makes sure that the refusal has been dealt with before the pictures
    // are compared. The former cabin must still be there, apart from small changes.
    ASSERT_TRUE(step->choose("DUNE") && step->reads("images de l’intérieur"));
    EXPECT_LT(differing(cabin, step->car()), 1000) << "only the price is another";
}

TEST(Step, ARenderingServerThatKnowsFewSizesShowsTheCarAndItsCabinToo) {
    const auto step = make<Step>(QSize{1600, 900});
    step->server.setStrict(true);
    ASSERT_TRUE(step->enter() && step->loadsAll());
    // loadsAll() looks at the loaded flags and the frozen view, not at single pictures, so gaps
    // have to be asked for separately.
    EXPECT_FALSE(step->get<AirLoadExternalVisualizationImagesService>()->hasGaps());
    step->swap();
    EXPECT_TRUE(step->loadsAll());
    EXPECT_FALSE(step->get<AirLoadInternalVisualizationImagesService>()->hasGaps());
}
