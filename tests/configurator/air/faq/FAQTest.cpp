/*
 * Opens the help overlay in a whole visit and checks when a marker's bubble shows, which way it
 * opens and what ends the overlay. The tests get their visit from withOverlay, with the overlay up
 * and one marker at (100, 100), then move or tap at stage coordinates and look the elements up
 * afresh.
 */
#include <gtest/gtest.h>

#include "configurator/air/faq/AirFAQModule.h"
#include "visit/Visit.h"

namespace {

Ref<Visit> withOverlay(const QString &device) {
    const auto visit = make<Visit>(VisitOptions{.device = device});
    visit->start();
    EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    // The second SHOW meets an overlay already asked for; one tap must still be enough to remove
    // it.
    for (int time = 0; time < 2; ++time) visit->send<FAQEvent>(FAQEvent::SHOW);
    visit->get<FAQModel>()->addElement({.id = 7, .title = "Battery", .pos = {100, 100}});
    visit->rest(600);
    return visit;
}

TEST(HelpOverlay, ABubbleOpensTowardsTheMiddleWhileThePointerRestsOnItsMarker) {
    const auto visit = withOverlay("desktop");
    for (const QPointF at : {QPointF(60, 60), QPointF(60, 700), QPointF(900, 200), QPointF(512, 384)}) {
        // Id 7 again: the marker is replaced, not added, as the count after the loop checks.
        visit->get<FAQModel>()->addElement({.id = 7, .title = "Battery", .pos = at});
        visit->screen.move(at);
        const QRectF bubble = visit->find<AirFAQPopinElement>()->getBounds(visit->screen.stage);
        // At (60, 700) the bubble's centre must lie to the right and above; (512, 384) counts as
        // right and lower half.
        EXPECT_EQ(bubble.center().x() > at.x(), at.x() < 512);
        EXPECT_EQ(bubble.center().y() > at.y(), at.y() < 384);
        visit->screen.move({1, 1});
        EXPECT_FALSE(visit->find<AirFAQPopinElement>());
    }
    EXPECT_EQ(visit->findAll<AirFAQElement>().size(), 1);

    visit->screen.tap({512, 384});
    visit->rest(500);
    EXPECT_FALSE(visit->find<AirFAQModule>());
    visit->send<FAQEvent>(FAQEvent::SHOW);
    EXPECT_TRUE(visit->find<AirFAQModule>());
    EXPECT_FALSE(visit->get<FAQModel>()->getElement(7));
}

TEST(HelpOverlay, AFingerReadsAMarkerAndClosesBesideIt) {
    const auto visit = withOverlay("android-tablet");
    visit->screen.tap({100, 100});
    visit->rest(600);
    EXPECT_TRUE(visit->findText("Battery"));
    visit->screen.tap({600, 600});
    visit->rest(500);
    EXPECT_FALSE(visit->find<AirFAQModule>());
}

} // namespace
