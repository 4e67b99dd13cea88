/*
 * Dresses a car from the tool box's entries, one list after another, and pictures each. The Visit
 * opens directly in its module with a model, and a ToolBoxHand on the same Visit taps the entries.
 * For most lists seeList waits for thumbnails and car, then returns the picture, which the colour
 * check compares.
 */
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "tour/Tour.h"

TEST(Tour, dressing_the_car) {
    using View = AirModuleViewOrigin;
    VisitOptions options = tourOptions();
    options.module = "360";
    options.model = "ARDISE";
    const auto visit = make<Visit>(options);
    const ToolBoxHand hand{visit};
    const auto seeList = [&](const QString &name) {
        EXPECT_TRUE(hand.waitForThumbnails() && hand.waitForCar());
        visit->rest(1000);
        return visit->see(name);
    };

    visit->start();
    ASSERT_TRUE(hand.waitForMenus() && hand.waitForCar());
    visit->rest(600);
    visit->see("toolbox");

    hand.tapEntry(View::VISUALIZATION_COLOR);
    const QImage before = seeList("toolbox-colours");
    ASSERT_TRUE(hand.choose("MAREE"));
    // More than one sampled pixel in twenty must differ between the two pictures.
    EXPECT_GT(difference(before, seeList("toolbox-colour-chosen")), 0.05) << "the car kept its colour";

    hand.tapEntry(View::VISUALIZATION_RIMS);
    seeList("toolbox-rims");
    hand.tapEntry(View::VISUALIZATION_UNIVERSE);
    seeList("toolbox-universes");
    hand.tapEntry(View::VISUALIZATION_CUSTOMIZATION);
    visit->see("toolbox-families");
    visit->tap(visit->find<B2CListCustomizationItemUI>());
    seeList("toolbox-family");
    hand.tapEntry(View::VISUALIZATION_CUSTOMIZATION);

    hand.swapSides();
    hand.tapEntry(View::VISUALIZATION_SADDLERY);
    seeList("toolbox-upholstery");
}
