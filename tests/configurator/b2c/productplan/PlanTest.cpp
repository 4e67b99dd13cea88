/*
 * Drives whole visits through the product plan step: the way in and out of it, its tabs, the
 * gallery, the monthly offer and the help hints. Most tests start on the step through planAlone(),
 * while the route tests come from the home step and play with the server's answers. Several tests
 * change the cached document or a global setting and then leave the step and return, because the
 * change shows only when the plan is built again. Two gallery tests need no visit and put a bare
 * strip on a RootScreen.
 */
#include <gtest/gtest.h>

#include <QJsonArray>
#include <QScopedValueRollback>

#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/b2c/banner/InfoBannerModule.h"
#include "configurator/b2c/frame/B2CHelpElementView.h"
#include "configurator/b2c/productplan/PresentationTab.h"
#include "configurator/b2c/productplan/ProductPlanRoute.h"
#include "configurator/b2c/productplan/SpecificationTab.h"
#include "configurator/b2cphone/opening/ModelCommands.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "visit/PlanVisit.h"
#include "visit/RootScreen.h"

namespace {

using demo::FaultKind;
using Step = AirModuleOrigin;

const QString DOCUMENTS = u"/api/vn/models"_s;

// The check is an EXPECT because ASSERT can't be used in a function that returns a value; after a
// failure the calling test therefore still goes on.
Ref<PlanVisit> planAlone(const QString &device = u"desktop"_s, QSize size = {1024, 768}) {
    const auto visit = make<PlanVisit>(
        VisitOptions{.size = size, .device = device, .module = "productplan", .model = "MIREN"});
    visit->start();
    EXPECT_TRUE(visit->showsPlan());
    return visit;
}

// Hands out the cached object itself, so what a test changes in its json is what the next showing
// of the step reads. It is null as long as no document has been accepted.
Ref<Object> cachedPlan(const Ref<PlanVisit> &visit) {
    return visit->get<AirServicesModulesDataCacheModel>()->productPlan;
}

// Until the request for the document has left.
void tapAndWaitForRequest(const Ref<PlanVisit> &visit, const QString &model) {
    // Shared with the listener, which stays on the bus after this function has returned and would
    // otherwise write to a dead local.
    const auto isAsked = std::make_shared<bool>();
    visit->context->bus().addEventListener(ProductPlanDatasEvent::GET_DATAS,
                                           Handler{visit, [isAsked] { *isAsked = true; }});
    AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>()).garageEnabled = false;
    // The listener has to be in place before the tap, or the request could leave unnoticed.
    ASSERT_TRUE(visit->tapModel(model));
    ASSERT_TRUE(visit->waitFor([&] { return *isAsked; }));
}

Ref<B2CProductPlanThumbsScroll> stripOf(int count, const GallerySizes &sizes) {
    const auto gallery = make<GalleryVO>();
    // Entries without content will do, since the tests look only at the number and the places of
    // the thumbs.
    gallery->images.resize(count);
    const auto strip = make<B2CProductPlanThumbsScroll>();
    strip->updateDatas(*gallery, sizes.thumb, sizes.image.width());
    return strip;
}

} // namespace

TEST(PlanRoute, WithoutADocumentTheWayLeadsOnToTheLevels) {
    // Static and therefore shared by all tests; the rollback restores the former value at the end,
    // even when an ASSERT leaves early.
    const QScopedValueRollback patience(ProductPlanGetDatasService::patience, 1000);
    const auto visit = make<PlanVisit>();
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    for (const auto fault : {FaultKind::Missing, FaultKind::Page, FaultKind::CutOff, FaultKind::Slow}) {
        visit->server.faults().set(DOCUMENTS, fault);
        // From the second round on, the visit has already been on the levels. Waiting for the
        // request first keeps the check below from passing on the strength of the round before.
        tapAndWaitForRequest(visit, "MIREN");
        ASSERT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS));
        EXPECT_FALSE(cachedPlan(visit));
    }
    // Hands in a document without members directly, past the server. Nothing is expected to
    // change, so there is no condition to wait for, only time to let pass.
    visit->context->bus().dispatch<ProductPlanDatasEvent>(ProductPlanDatasEvent::GET_DATAS_RESULT,
                                                          make<ProductPlanDocument>());
    visit->rest(1500);
    EXPECT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS)) << "an empty one";
    EXPECT_TRUE(visit->popIns.empty());
}

TEST(PlanRoute, ALateDocumentNeverShowsForAnotherModel) {
    const auto visit = make<PlanVisit>();
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    visit->hold(DOCUMENTS);
    tapAndWaitForRequest(visit, "PETREL");
    ASSERT_TRUE(visit->isHeld());
    // MIREN is chosen and loaded while the answer for PETREL is still held back. Its plan is on
    // show before release() lets the late answer in, so a cache that took any answer would now
    // hold PETREL.
    takeModel("MIREN", *visit->get<AirCarChooserModel>());
    visit->context->bus().dispatch<AirApplicationEvent>(AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
    ASSERT_TRUE(visit->showsPlan());
    ASSERT_TRUE(visit->release());
    EXPECT_EQ(cachedPlan(visit).as<ProductPlanDocument>()->json[u"modelKey"].toString(), "MIREN");
    EXPECT_TRUE(visit->reachLevels());
}

TEST(Plan, TabsOpenShareOneFooterAndClose) {
    const auto visit = planAlone();
    const auto container = visit->find<AirTabContainer>();
    // Kept from before any tab opens, to tell further down that the drag has closed the container
    // completely.
    const double closed = container->y();
    const auto page = visit->find<IAirScroll>();
    // Asks for far more than there is and returns what the page allowed, so 0 means that there is
    // nothing to scroll.
    const auto scrolledToEnd = [&] {
        visit->rest(100);
        page->setCurrentScrollY(10000);
        return page->currentScrollY();
    };
    EXPECT_EQ(scrolledToEnd(), 0) << "nothing lies below the car";

    bool hasShownBanner = false; // this model has none
    // Looks at each frame, because a banner that flashed up only while the tab was opening would
    // be gone by the time of a check after the tap.
    const auto look = Clock::everyFrame(
        Handler{visit, [&](double) { hasShownBanner |= Visit::isSeen(visit->find<BonusEcoView>()); }});
    visit->tapTab(PlanVisit::PRESENTATION);
    EXPECT_FALSE(hasShownBanner);
    EXPECT_EQ(container->y(), 60);
    const auto cells = visit->findAll<B2CProductPlanImageView>();
    // The second cell's place depends on the first one's height, so the positions mean nothing
    // until both have one.
    ASSERT_TRUE(visit->waitFor([&] { return cells[0]->height() > 0 && cells[1]->height() > 0; }));
    EXPECT_EQ(cells[0]->x(), 0);
    EXPECT_GT(cells[1]->x(), cells[0]->width());
    EXPECT_NEAR(cells[1]->y(), cells[0]->y() + cells[0]->height() + 50, 0.5);

    ASSERT_GT(scrolledToEnd(), 0);
    visit->rest(100);
    visit->tap(visit->findText("Haut de page"));
    visit->rest(700);
    EXPECT_EQ(page->currentScrollY(), 0);

    visit->tapTab(PlanVisit::SPECIFICATIONS);
    EXPECT_EQ(visit->findAll<B2CProductPlanItemSpec>().size(), 6);
    EXPECT_EQ(visit->findAll<B2CProductPlanFooterTabContentView>().size(), 1);
    EXPECT_FALSE(visit->findText("Haut de page"));
    EXPECT_EQ(scrolledToEnd(), 0);

    // The open container begins at 60. A drag from 80 starts 20 below its top and leaves it open,
    // while the one from 65 starts only 5 below and closes it.
    visit->screen.drag({300, 80}, {300, 200});
    visit->rest(700);
    EXPECT_EQ(container->y(), 60) << "begun below the band";
    visit->screen.drag({40, 65}, {40, 200});
    visit->rest(700);
    EXPECT_EQ(container->y(), closed);

    visit->tapTab(PlanVisit::SPECIFICATIONS);
    visit->tap(visit->find<B2CProductPlanFooterTabContentView>()->buttonConf());
    EXPECT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS));
}

TEST(Plan, TheFiguresStandBesideTheVersionThatTheyBelongTo) {
    const auto visit = planAlone();
    ASSERT_TRUE(visit->choose("ESCALE"));
    // The order matters: baseVersion is removed from the cached document for good, so the round
    // that needs it has to come first. Without it, the figures go under the version chosen above,
    // Escale instead of Rive.
    for (const bool isNamed : {true, false}) {
        if (!isNamed) cachedPlan(visit).as<ProductPlanDocument>()->json.remove(u"baseVersion");
        ASSERT_TRUE(visit->goTo(Step::EQUIPMENTS_MOTORS) && visit->goTo(Step::B2C_PRODUCT_PLAN));
        visit->tapTab(PlanVisit::SPECIFICATIONS);
        EXPECT_EQ(bool(visit->findText("Rive")), isNamed);
        EXPECT_EQ(bool(visit->findText("Escale")), !isNamed) << "the visitor's";
    }
}

TEST(Plan, ADocumentThatTellsNothingLeavesTheWayOn) {
    const auto visit = planAlone();
    // An empty adjectives array still yields a presentation section when parsed, but with nothing
    // to show in it no tab button may appear.
    cachedPlan(visit).as<ProductPlanDocument>()->json = {{"adjectives", QJsonArray()}};
    ASSERT_TRUE(visit->goTo(Step::EQUIPMENTS_MOTORS) && visit->goTo(Step::B2C_PRODUCT_PLAN));
    EXPECT_FALSE(visit->find<AirTabBarButton>());
    visit->tap(
        visit->findText(ConfiguratorBundleUtil::getString(B2CProductPlanBundleModel::CONFIGURE_BUTTON)));
    EXPECT_TRUE(visit->shows(Step::EQUIPMENTS_MOTORS));
}

TEST(Plan, ATapWhereATabHasJustRisenFromMeansNothingElse) {
    const auto visit = planAlone();
    const auto tabs = visit->findAll<AirTabBarButton>();
    // A point on the stage, taken before the first tap, since the buttons move away as soon as the
    // tab opens.
    const QPointF next = tabs[1]->getBounds(visit->screen.stage).center();
    visit->tap(tabs[0]);
    visit->rest(350);
    visit->screen.quickTap(next);
    visit->rest(1000);
    EXPECT_TRUE(visit->popIns.empty()) << "the footer has come where the tabs were";
}

TEST(PlanGallery, FollowsTheFinger) {
    const auto visit = planAlone();
    visit->tapTab(PlanVisit::GALLERY);
    visit->tapTab(PlanVisit::SPECIFICATIONS); // pictures also come while it is away
    visit->tapTab(PlanVisit::GALLERY);
    ASSERT_TRUE(visit->waitForGallery());
    const auto gallery = visit->gallery();
    // Thumbs are a kind of gallery image too and have to be taken out. What remains is one picture
    // at rest and two while the finger drags.
    const auto large = [&] {
        auto all = visit->findAll<B2CProductPlanGalleryImage>();
        all.removeIf([](const auto &image) { return image.template is<B2CProductPlanThumb>(); });
        return all;
    };

    visit->screen.press({500, 400});
    visit->screen.move({400, 400});
    ASSERT_EQ(large().size(), 2);
    // The picture has moved as far as the finger, 400 - 500 = -100. Going back to 500 before the
    // release leaves the gallery on its first picture, where the drags below begin.
    EXPECT_EQ(large()[1]->x(), -100);
    visit->screen.move({500, 400});
    visit->screen.release({500, 400});

    // Each drag starts from the picture that the one before left. 20 to the left isn't enough to
    // turn the page and 21 is; -300 still moves on by one picture only, from 1 to 2, and 50 to the
    // right leads back to 1. At the first picture, 40 to the right changes nothing.
    for (const auto &[way, index] :
         QList<std::pair<int, int>>{{40, 0}, {-20, 0}, {-21, 1}, {-300, 2}, {50, 1}}) {
        visit->screen.drag({500, 400}, QPointF(500 + way, 400));
        visit->rest(500);
        EXPECT_EQ(gallery->currentIndex(), index) << way;
        ASSERT_EQ(large().size(), 1);
        EXPECT_EQ(large()[0]->x(), 0);
    }

    const auto thumbs = gallery->strip()->listThumbs();
    visit->tap(thumbs[PlanVisit::FILM]);
    visit->screen.drag({500, 400}, {300, 400}); // there is no next one
    visit->rest(500);
    EXPECT_EQ(gallery->currentIndex(), PlanVisit::FILM);
    EXPECT_TRUE(thumbs[PlanVisit::FILM]->selected());
    // The finger doesn't move, so only the length of the press sets it apart from a tap on the
    // film.
    visit->screen.press({500, 400});
    visit->rest(320);
    visit->screen.release({500, 400});
    EXPECT_FALSE(visit->player()->isOpen()) << "a long press plays nothing";
}

TEST(PlanGallery, OnlyAStripOfManyGoesOnBeyondItsPicture) {
    const auto app = make<RootScreen>();
    for (const QSize room : {QSize(845, 618), QSize(1058, 644), QSize(1320, 740)})
        for (const int count : {3, 5, 7, 8}) {
            const auto sizes = GallerySizes::within(room.width(), room.height(), count);
            EXPECT_LE(sizes.image.height() + sizes.thumb.height(), room.height());
            const auto last = stripOf(count, sizes)->listThumbs().last();
            // Up to seven thumbs end exactly at the picture's right edge, whatever the room; with
            // eight the strip no longer does.
            EXPECT_EQ(last->x() + last->scrollRect()->width() == sizes.image.width(), count < 8)
                << room.width() << ' ' << count;
        }
}

TEST(PlanGallery, TheStripFollowsTheFingerAndSpringsBackToItsEnds) {
    const auto app = make<RootScreen>();
    const auto strip = stripOf(10, GallerySizes::within(1024, 700, 10));
    app->screen.stage->addChild(strip);
    int taps = 0;
    strip->clickSignal.add(Handler{app, [&] { ++taps; }});
    const QPointF middle(500, 50);
    app->screen.press(middle);
    app->screen.move(middle + QPointF(40, 0));
    // Dragging right at the start pulls the strip past its beginning, hence a negative value; once
    // let go, it has 60 frames to return to 0.
    EXPECT_EQ(strip->scrollValue(), -40);
    app->screen.release(middle + QPointF(40, 0));
    app->screen.frames(60);
    EXPECT_EQ(strip->scrollValue(), 0);

    // Three drags of 400 ask for 1200 in all, meant to go past the end. The last thumb must still
    // come to rest at 964, the width of the picture in a room of 1024 by 700.
    for (int time = 0; time < 3; ++time) app->screen.drag(middle, middle - QPointF(400, 0));
    app->screen.frames(120);
    EXPECT_EQ(strip->listThumbs().last()->getBounds(app->screen.stage).right(), 964);
    EXPECT_EQ(taps, 0);
}

TEST(Plan, ATabletAsksOnceForTheMonthlyOffer) {
    const auto visit = planAlone("android-tablet");
    // planAlone() has already shown the plan without this setting, so the step has to be left and
    // entered again for it to count.
    ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated = true;
    ASSERT_TRUE(visit->goTo(Step::EQUIPMENTS_MOTORS) && visit->goTo(Step::B2C_PRODUCT_PLAN));
    QStringList asked;
    const auto note = [&](LoadSingleDefaultOfferEvent &event) {
        // Keeps the request from the listeners after this one, so the offer sent below is the
        // answer that the test controls.
        event.stopImmediatePropagation();
        asked << event.vehicle.id;
    };
    visit->context->moduleBus().addEventListener(LoadSingleDefaultOfferEvent::LOAD, Handler{visit, note},
                                                 false, 1);
    visit->tapTab(PlanVisit::SPECIFICATIONS);
    // Two rows more than the six of the desktop visit above, where this setting isn't switched on.
    EXPECT_EQ(visit->findAll<B2CProductPlanItemSpec>().size(), 8);
    EXPECT_FALSE(visit->findText("–")) << "an offer that may come isn't missing";

    const auto offer = make<FinanceOffer>();
    offer->monthlyPayment = "249.9";
    offer->legalMentions->legalTextPart = "Un crédit vous engage";
    visit->send<FinanceEvent>(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT, offer);
    // This event carries no offer and must not wipe out the one before it; the monthly price is
    // still looked for below.
    visit->send<FinanceEvent>(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT); // that of the configured car
    // Leaving the tab and coming back must show the kept offer again without a second request,
    // which the single entry in asked confirms.
    visit->tapTab(PlanVisit::PRESENTATION);
    visit->tapTab(PlanVisit::SPECIFICATIONS);
    EXPECT_TRUE(visit->findText(PriceHelper::getFinancementPrice("249.9")));
    EXPECT_TRUE(visit->findText("/month"));
    EXPECT_TRUE(visit->findText("vous engage"));
    EXPECT_EQ(asked, QStringList{"MIREN"});
}

TEST(Plan, NoOfferIsAwaitedWhereNobodyCanMakeOne) {
    const auto visit = planAlone("android-tablet");
    ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated = true;
    // Without a price no offer can be expected, so the rows show the dash at once, unlike in the
    // test before, where it must not appear while an offer may still come.
    cachedPlan(visit).as<ProductPlanDocument>()->json.remove(u"price");
    ASSERT_TRUE(visit->goTo(Step::EQUIPMENTS_MOTORS) && visit->goTo(Step::B2C_PRODUCT_PLAN));
    visit->tapTab(PlanVisit::SPECIFICATIONS);
    for (const auto &row : visit->findAll<B2CProductPlanItemSpec>().mid(2, 2)) // price and financing
        EXPECT_TRUE(visit->findText("–", row));
}

TEST(Plan, TheHintAtTheFootOfATabComesBackWithTheHelp) {
    const auto visit = planAlone();
    visit->tapTab(PlanVisit::GALLERY);
    ASSERT_TRUE(visit->waitForGallery());
    const auto isHintShown = [&] {
        // Searched only inside the gallery, so that a help element elsewhere can't be taken for
        // this one.
        const auto hint = visit->find<B2CHelpElementView>(visit->gallery());
        return hint && hint->isShown();
    };
    EXPECT_TRUE(isHintShown()) << "after the pictures have come";
    visit->send<AirHelpEvent>(AirHelpEvent::HIDE_ALL);
    visit->rest(1000);
    EXPECT_FALSE(isHintShown());
    visit->send<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
    visit->rest(1000);
    EXPECT_TRUE(isHintShown());
}

TEST(Plan, OnlyACarThatIsThereAsksToBeTurned) {
    const auto visit = make<PlanVisit>(VisitOptions{.module = "productplan", .model = "MIREN"});
    // Set before start() so that even the first pictures fail, which is why planAlone() can't be
    // used here. The huge count makes the later tries fail as well, until the faults are cleared.
    visit->server.faults().set("/Image", FaultKind::Missing, INT_MAX);
    visit->start();
    ASSERT_TRUE(visit->showsPlan());
    visit->rest(1000);
    const auto hint = [&] {
        return visit->findText(ConfiguratorBundleUtil::getString(B2CProductPlanBundleModel::HELP_VISU));
    };
    EXPECT_FALSE(hint());
    visit->server.faults().clear();
    // Nothing is tapped or reloaded after the faults are cleared, so the hint can come only from
    // the step's own new attempt.
    EXPECT_TRUE(visit->waitFor([&] { return bool(hint()); })) << "the pictures are tried again";
}
