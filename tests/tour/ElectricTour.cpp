/*
 * Rents an electric car with a service, then checks that the same figures appear in the footer,
 * timeline and recap, and again after the car was saved, another model opened and the saved one
 * reopened. The expected texts are gathered once, on the electric step and from the cart, and
 * handed to a helper that runs before and after the garage. Any change of months, distance or
 * service must therefore come before they are read.
 */
#include "configurator/air/component/form/IForm.h"
#include "tour/Tour.h"
#include "visit/ElectricStep.h"
#include "visit/Staff.h"

namespace {

using Step = AirModuleOrigin;

// The tablet plays in English, in pounds and miles.
struct Figures {
    // Texts as the app formats them. The rent carries its per-month words already, while battery
    // and servicing are bare prices to which the timeline check adds them.
    QString car, rent, battery, servicing;
};

// Expects a step with a footer and timeline, and ends on the recap, where the caller goes on. The
// picture name is a prefix, so both calls keep their own pictures.
void expectFigures(const Ref<ElectricVisit> &visit, const Figures &prices, const QString &picture) {
    // Waits for each text, and a missing one is reported without stopping, so one run shows every
    // figure that is wrong.
    const auto reads = [&](const QString &words, const Ref<IDisplayObject> &inside = {}) {
        EXPECT_TRUE(visit->waitFor([&] { return bool(visit->findText(words, inside)); }))
            << words.toStdString();
    };
    reads(prices.car, visit->footer());
    // The rent is cut at its first slash, so a text such as "90/month" is looked for as "90".
    for (const QString &figure :
         {prices.rent.section('/', 0, 0), u", 48"_s, ", " + PriceHelper::getWholeNumber(15000)})
        reads(figure, visit->footer());
    ASSERT_TRUE(visit->openTimeline());
    visit->see(picture + "-timeline");
    for (const QString &price : {prices.battery, prices.servicing})
        reads(price + perMonth(), visit->timeline());
    visit->screen.tap({20, 400});
    visit->rest(1200);

    ASSERT_TRUE(visit->tapStep(Step::RECAP));
    for (const QString &figure :
         QStringList{prices.battery, prices.servicing,
                     PriceHelper::getWholeNumber(15000) + " " + ElvoTexts::distanceUnit(),
                     "48 " + ElvoTexts::months()})
        reads(figure);
    reads(prices.car, visit->footer());
    visit->rest(1500);
    visit->see(picture + "-recap");
}

} // namespace

TEST(Tour, an_electric_car_keeps_its_rent_through_recap_and_garage) {
    const auto visit = make<ElectricVisit>(tourOptions());
    const auto tapText = [&](const char *key) {
        visit->rest(900);
        visit->tap(visit->findText(ConfiguratorBundleUtil::getString(key)));
    };
    visit->start();
    ASSERT_TRUE(visit->openModel("MIRENELVO"));
    visit->rest(1500);
    ASSERT_TRUE(visit->waitFor([&] { return visit->entry(Step::B2C_ELVO)->entry().enabled; }));
    visit->tap(visit->entry(Step::B2C_ELVO));
    ASSERT_TRUE(visit->arrives());
    // Read before any service is chosen. The footer must still show this price later, as the rent
    // is not part of it.
    const QString carPrice = PriceHelper::getPrice(visit->core().currentVCD->VCDPrice->price);
    visit->slide(visit->months(), 48);
    visit->tapService("ELVOSERENITY");
    ASSERT_TRUE(visit->comesToRent({"BATTERYM48D2", "ELVOSERENITYM48D2"}));
    visit->rest(1000);
    visit->see("electric-services");
    visit->slide(visit->distance(), 15000);
    // Read only after both sliders and the service are set, since this text is the expected value
    // up to the last check.
    const QString rent = visit->rent();
    visit->see("electric");

    visit->tap(visit->entry(Step::B2C_OPTIONS));
    visit->rest(900);
    visit->see("electric-question");
    visit->answer("validate");
    ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
    // The battery is taken as the first rental and the servicing as the last. With 70 and 20, the
    // rent shown must be the formatted 90 with its per-month words.
    const auto rentals = visit->core().currentCart->serviceBaremeObjectsRental;
    const double total =
        PriceHelper::getItemPriceValue(rentals.first()) + PriceHelper::getItemPriceValue(rentals.last());
    EXPECT_EQ(rent, ElvoTexts::perMonth(PriceHelper::getFormatedPrice(total, true)));
    const Figures prices{carPrice, rent, PriceHelper::getItemPrice(rentals.first()),
                         PriceHelper::getItemPrice(rentals.last())};
    ASSERT_NO_FATAL_FAILURE(expectFigures(visit, prices, "electric"));

    tapText("nexil.footer.garage.add");
    const QString question = ConfiguratorBundleUtil::getString("nexil.b2c.popin.save.config.description");
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText(question)); }));
    visit->rest(600);
    Staff keyboard(visit);
    visit->tap(visit->findAll<IAirTextInput>().last());
    visit->rest(100);
    keyboard.type("La silencieuse");
    tapText("nexil.application.popin.controls.confirm");
    const auto garageButton = visit->find<B2CHeaderGarageButton>();
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("1", garageButton)); }));
    visit->rest(900);
    // Another car in between makes sure that the figures seen later come from the saved
    // configuration and not from what was still open.
    ASSERT_TRUE(visit->openModel("SOLVANE")); // with a rent of its own
    visit->rest(1000);
    visit->tap(garageButton);
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("La silencieuse")); }));
    visit->tap(visit->findText("La silencieuse"));
    tapText("nexil.b2c.garage.360.label");
    visit->rest(900);
    // A pop-in with a text field may or may not come up here; it is cancelled if present, so the
    // 360 step can follow either way.
    if (visit->find<IAirTextInput>()) tapText("nexil.application.popin.controls.cancel");
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));

    visit->rest(1000);
    visit->tap(visit->entry(Step::B2C_ELVO));
    ASSERT_TRUE(visit->arrives());
    EXPECT_EQ(visit->rent(), rent);
    EXPECT_EQ(visit->distance()->currentValue(), 15000);
    EXPECT_EQ(visit->months()->currentValue(), 48);
    EXPECT_EQ(visit->cell("ELVOSERENITY")->state(), AirGridItemState::CHOSEN);
    // The last statement of the test, so a fatal failure inside needs no wrapper: it still fails
    // the test, and nothing runs after it.
    expectFigures(visit, prices, "electric-reopened");
}
