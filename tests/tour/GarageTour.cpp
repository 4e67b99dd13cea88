/*
 * Stores two cars in the garage under different names, then opens the first one again. The first
 * name is asked for when another model is tapped while a car is in hand, the second when the
 * footer's button is pressed. Both questions are answered by one helper, and the later garage
 * steps find the car by the name typed there.
 */
#include "configurator/air/component/form/IForm.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/header/HeaderItems.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "tour/Tour.h"
#include "visit/Staff.h"

namespace {

// Expects the question to be on its way already: it rests first, so the picture shows it settled,
// then types and presses the button whose label belongs to the given key. The key differs because
// the two questions end in different buttons.
void giveName(const Ref<Visit> &visit, const QString &name, const QString &buttonKey,
              const QString &picture) {
    visit->rest(600);
    visit->see(picture);
    Staff keyboard(visit);
    visit->tap(visit->find<IAirTextInput>());
    visit->rest(100);
    keyboard.type(name);
    visit->tap(visit->findText(ConfiguratorBundleUtil::getString(buttonKey)));
}

} // namespace

TEST(Tour, two_cars_into_the_garage_and_back_to_the_first) {
    const auto visit = make<Visit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->openModel("PETREL") && visit->choose("MAREE"));
    ASSERT_TRUE(visit->tapModel("SOLVANE"));
    giveName(visit, "Pour les vacances, avec les enfants et le chien", GarageBundleModel::BUTTON_KEEP,
             "garage-ask");
    ASSERT_TRUE(visit->reachLevels());

    visit->rest(1000);
    visit->tap(visit->findText(ConfiguratorBundleUtil::getString("nexil.footer.garage.add")));
    giveName(visit, "La silencieuse", GarageBundleModel::POPIN_VALIDATE, "garage-name");
    const auto garageButton = visit->find<B2CHeaderGarageButton>();
    // Searched inside the button alone, since a 2 can stand elsewhere on the screen.
    ASSERT_TRUE(visit->waitFor([&] { return static_cast<bool>(visit->findText("2", garageButton)); }));
    visit->rest(600);
    visit->tap(visit->findText(text("nexil.footer.garage.add")));
    ASSERT_NO_FATAL_FAILURE(seePopIn(visit, "garage-already-saved"));

    visit->tap(garageButton);
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_MY_GARAGE));
    const auto garage = visit->find<B2CMyGarageView>();
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(garage); }));
    // The start of the long name typed for the first car.
    visit->tap(visit->findText("Pour les"));
    visit->rest(500);
    visit->see("garage");

    const auto chosen = visit->findText(ConfiguratorBundleUtil::getString("nexil.b2c.garage.360.label"));
    ASSERT_TRUE(chosen);
    visit->tap(chosen);
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION));
    // SOLVANE was the car in hand before, so this key shows that the stored one has really taken
    // its place.
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentConfiguration->modelKey, "PETREL");
}
