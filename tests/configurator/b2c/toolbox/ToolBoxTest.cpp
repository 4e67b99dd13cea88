#include <gtest/gtest.h>

#include "configurator/b2c/toolbox/ToolBoxVisit.h"

TEST(ToolBox, ShowsAlone) {
    const ToolBoxHand hand{make<Visit>(VisitOptions{.module = "toolbox", .model = "MIREN"})};
    hand.visit->start();
    ASSERT_TRUE(hand.visit->shows(AirModuleOrigin::VISUALIZATION) && hand.waitForMenus());
    hand.tapEntry(AirModuleViewOrigin::VISUALIZATION_COLOR);
    EXPECT_TRUE(hand.choose("MAREE"));
}
