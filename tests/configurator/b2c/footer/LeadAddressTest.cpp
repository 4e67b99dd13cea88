/*
 * Checks that a lead with an empty address opens nothing. The emptied lead is tapped first and an
 * intact one after it, so the first address the system receives must be that of the second.
 */
#include "visit/Visit.h"

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "support/SystemOpener.h"

TEST(LeadAddress, ALeadWithoutOneOpensNothing) {
    SystemOpener system;
    const auto visit = make<Visit>();
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    ASSERT_TRUE(
        visit->waitFor([&] { return visit->findText("un essai") && visit->findText("un distributeur"); }));
    visit->rest(2000);
    // Emptied once the page is shown, just before the tap.
    visit->get<IAirConfigXmlManager>()->getLeadById("try", "home")->url.clear();
    visit->tap(visit->findText("un essai"));
    visit->rest(1000);
    visit->tap(visit->findText("un distributeur"));
    ASSERT_TRUE(visit->waitFor([&] { return !system.opened.isEmpty(); }));
    EXPECT_TRUE(system.opened.first().contains("/leads/dealers")) << system.opened.first().toStdString();
}
