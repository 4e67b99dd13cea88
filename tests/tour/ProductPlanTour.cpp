/*
 * Visits the tabs of a model's own page, plays its film, and leaves through the specifications for
 * the levels. The tabs are opened one after the other, and the film is closed before the next tab
 * is tapped.
 */
#include <gtest/gtest.h>

#include "tour/Tour.h"
#include "visit/PlanVisit.h"

TEST(Tour, AModelPresentsItself) {
    const auto visit = make<PlanVisit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->tapModel("MIREN"));
    ASSERT_TRUE(visit->showsPlan());
    visit->rest(1000);
    visit->see("plan");

    visit->tapTab(PlanVisit::GALLERY);
    ASSERT_TRUE(visit->waitForGallery());
    visit->see("plan-gallery");
    // Has to come before the film's thumb is tapped.
    visit->prepareFilm("MIREN");
    visit->tap(visit->findAll<B2CProductPlanThumb>()[PlanVisit::FILM]);
    visit->rest(600);
    visit->see("plan-gallery-film");
    visit->tap(visit->find<B2CProductPlanGalleryImage>());
    // An open player isn't enough: the time must pass 1, which shows that the film is running.
    ASSERT_TRUE(visit->waitFor([&] { return visit->player()->currentTime() > 1; }));
    visit->see("plan-film");
    visit->tap(visit->player()->closeButton());

    visit->tapTab(PlanVisit::PRESENTATION);
    visit->see("plan-presentation");
    const QSize size = visit->options.size;
    // On a screen 600 high this drags from 590 up to 100.
    visit->screen.drag(QPointF(size.width() / 2, size.height() - 10), QPointF(size.width() / 2, 100));
    visit->rest(2000);
    visit->see("plan-presentation-end");
    visit->tap(visit->findText(ConfiguratorBundleUtil::getString(B2CProductPlanBundleModel::TAB_TOP_PAGE)));
    visit->rest(700);

    visit->tapTab(PlanVisit::SPECIFICATIONS);
    visit->see("plan-specifications");
    EXPECT_TRUE(visit->reachLevels());
}
