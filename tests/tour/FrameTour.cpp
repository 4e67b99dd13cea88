/*
 * Opens one car, moves between its steps by the header, adds an option from the grid and ends in
 * the opened timeline, with a picture kept at each stop. A single visit carries the state, so each
 * tap relies on the waits before it.
 */
#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "tour/Tour.h"
#include "visit/FramedVisit.h"

TEST(Tour, along_the_header_and_into_the_timeline) {
    const auto visit = make<FramedVisit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->openModel("MIRENELVO"));
    visit->rest(1500);
    visit->see("frame-level");
    ASSERT_TRUE(visit->waitFor([&] { return visit->entry(AirModuleOrigin::B2C_OPTIONS)->entry().enabled; }));
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::VISUALIZATION));
    visit->rest(1500);
    visit->see("frame-360");
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::B2C_OPTIONS));

    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
    visit->rest(1000);
    // Read before the tap, because the car may bring criteria of its own: the tab has to count
    // more than this, not reach a fixed number.
    const int before = visit->core().currentCart->getCriteria().size();
    visit->tap(visit->find<AirGridVisualItem>());
    ASSERT_TRUE(visit->waitFor([&] { return visit->tab() && visit->tab()->nbItem() > before; }));
    visit->rest(1000);
    visit->see("frame-options");
    ASSERT_TRUE(visit->openTimeline());
    ASSERT_TRUE(
        visit->waitFor([&] { return bool(visit->timeline()->list()->listItemsVO().first()->image); }));
    visit->rest(1000);
    visit->see("timeline");
}
