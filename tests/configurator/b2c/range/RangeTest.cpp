/*
 * Drives the model chooser of a running application against a demo server whose faults hold back,
 * refuse or spoil pictures and prices. The tests of Range open the chooser at once through show()
 * and work on the tiles it collected; the others start at the home page or without families and
 * browse there. A fault has to be set before the step that sends its request, and whatever is held
 * stays unanswered until release(). Tiles are a snapshot, so a test that leaves the chooser and
 * wants to look at it again collects them anew.
 */
#include <QNetworkReply>
#include <QRegularExpression>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/range/AirCarChooserGridModel.h"
#include "configurator/b2c/range/B2CChooserGridItem.h"
#include "tour/Tour.h"

using demo::FaultKind;

namespace {

struct Range : public testing::Test {
    void show() {
        visit->start();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
        visit->get<IConfiguratorCoreModel>()->currentCart->motor = nullptr; // nothing to keep in the garage
        // The tests address tiles by their place in this list: tiles[1] is the PETREL and tiles[2]
        // the ONDELLE, as the taps further down show.
        tiles = visit->findAll<B2CChooserGridItem>();
    }
    // Waits until the open configuration is that of the model; false when the wait runs out.
    bool opens(const QString &key) {
        return visit->waitFor(
            [&] { return visit->get<IConfiguratorCoreModel>()->currentConfiguration->modelKey == key; });
    }

    const Ref<Visit> visit = make<Visit>(VisitOptions{.module = "range"});
    QList<Ref<B2CChooserGridItem>> tiles;
};

} // namespace

TEST_F(Range, shows_every_model_in_the_servers_order_whatever_becomes_of_the_pictures) {
    // Both are set before show(), since the pictures are asked for as soon as the tiles stand
    // there.
    visit->server.faults().set("/img/models/MIREN/", FaultKind::Held);
    visit->server.faults().set("/img/models/PETREL/", FaultKind::Missing);
    show();
    EXPECT_FALSE(tiles[0]->vo()->image) << "a slow picture does not hold the screen back";

    QStringList shown, offered;
    for (const auto &tile : tiles) shown << tile->vo()->key;
    // The families are flattened in their order and compared as a list, so a tile that is missing,
    // doubled or out of place fails alike.
    for (const auto &family : visit->get<AirCarChooserModel>()->getAllFamilies())
        for (const auto &model : family->models) offered << model->modelKey;
    EXPECT_EQ(shown, offered);
    // Three tiles make a row: from the first to the third are two steps of 303, which gives 606.
    EXPECT_EQ(tiles[2]->x() - tiles[0]->x(), 606);
    EXPECT_EQ(tiles[6]->y() - tiles[3]->y(), 260);
    // Tile 6 stands one row below tile 3 and has places free beside it. Tile 7 is back at the left
    // edge all the same, because the next family starts there.
    EXPECT_EQ(tiles[7]->x(), tiles[0]->x()) << "a family begins a row";
    const auto heading = visit->findText("Familiales");
    ASSERT_TRUE(heading);
    // The heading must lie between the foot of the first family's row and the top of tile 3, the
    // first of its own family. The 250 is measured from the top of a tile, within the 260 from one
    // row to the next.
    EXPECT_GT(heading->localToGlobal({}).y(), tiles[2]->localToGlobal({0, 250}).y());
    EXPECT_LT(heading->localToGlobal({}).y(), tiles[3]->localToGlobal({}).y());

    visit->server.release();
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(tiles.last()); }));
    // This includes the tile whose picture the server does not have, so something must be put in
    // its place.
    for (const auto &tile : tiles) ASSERT_TRUE(visit->waitFor([&] { return bool(tile->vo()->image); }));
    visit->see("range-missing-picture");
}

TEST_F(Range, loads_several_pictures_at_once_and_none_once_it_has_gone) {
    visit->server.faults().set("/img/models/", FaultKind::Held, 20);
    show();
    // A reply is a child of its network manager and may linger there after it has finished, hence
    // the question whether it is still running.
    const auto loading = [] {
        const auto asked = network().findChildren<QNetworkReply *>();
        return std::ranges::count_if(asked, [](const auto *reply) {
            return reply->isRunning() && reply->url().path().startsWith("/img/models/");
        });
    };
    EXPECT_GT(loading(), 1);
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_MY_GARAGE));
    // Asked at once and without waiting: the requests must have been given up by the time the
    // chooser has gone, not merely have run out.
    EXPECT_EQ(loading(), 0);
}

TEST_F(Range, tells_each_models_lowest_price_and_leaves_the_open_car_alone) {
    show();
    // Pricing asks the server for configurations of other models. The open one is remembered to
    // show at the end that none of them took its place.
    const auto open = visit->get<IConfiguratorCoreModel>()->currentConfiguration;
    visit->server.faults().set("initConfiguration", FaultKind::Refused); // is tried again
    // This one is not made good by another try and costs one tile its price, so all but one are
    // awaited below.
    visit->server.faults().set("loadEquipmentLevels", FaultKind::Exception);
    const auto isPriced = [](const auto &tile) { return tile->hasPrice(); };
    ASSERT_TRUE(visit->waitFor([&] {
        return std::count_if(tiles.begin(), tiles.end(), isPriced) == tiles.size() - 1;
    })) << "the server refused one";
    // Either will do, since the tile left without a price may be one of these two.
    EXPECT_TRUE(visit->findText("10 571", tiles[0]) || visit->findText("16 290", tiles[1]));
    EXPECT_TRUE(visit->popIns.empty());
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentConfiguration, open);
}

TEST_F(Range, keeps_its_prices_for_the_way_back_until_the_server_may_write_others) {
    show();
    ASSERT_TRUE(visit->waitFor([&] { return tiles.last()->hasPrice(); }));
    // Leaves the chooser and enters it again, then replaces the tiles by those now on the screen.
    const auto comeBack = [this] {
        EXPECT_TRUE(visit->goTo(AirModuleOrigin::B2C_MY_GARAGE));
        EXPECT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
        tiles = visit->findAll<B2CChooserGridItem>();
    };
    // With the requests held no new price can arrive, so one that is seen after coming back must
    // have been kept.
    visit->server.faults().set("initConfiguration", FaultKind::Held);
    comeBack();
    EXPECT_TRUE(tiles.last()->hasPrice());
    // The held requests now go on and fail at their second step. A tile that loses its price
    // proves that the kept prices only bridge the time until new ones are there.
    visit->server.faults().set("loadEquipmentLevels", FaultKind::Exception);
    visit->server.release();
    const auto isRefused = [](const auto &tile) { return !tile->hasPrice(); };
    EXPECT_TRUE(visit->waitFor([&] { return std::ranges::any_of(tiles, isRefused); }))
        << "they are asked for again";

    visit->server.faults().set("initConfiguration", FaultKind::Held);
    // A new locale may bring other prices. The requests are held again, so a price on the tiles
    // after this could only be an old one.
    visit->send<AirSelectLocaleEvent>(AirSelectLocaleEvent::RESULT_REFRESH_LOCALE);
    comeBack();
    EXPECT_FALSE(tiles.last()->hasPrice());
    visit->server.release();
}

TEST_F(Range, without_models_says_so) {
    show();
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_MY_GARAGE));
    // This family gets a label but no models. Its heading must not appear above an empty space;
    // the notice stands there instead.
    const auto family = make<DNexilFamily>();
    family->familyLabel = "Nothing yet";
    visit->get<AirCarChooserModel>()->setFamilies(List<DNexilFamily>::of({family}));
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    EXPECT_TRUE(visit->findText("Aucun modèle"));
    EXPECT_FALSE(visit->findText("Nothing yet"));
    visit->see("range-empty");
}

TEST_F(Range, names_no_car_twice_where_each_is_a_family) {
    show();
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_MY_GARAGE));
    const auto range = visit->get<AirCarChooserModel>();
    const auto families = List<DNexilFamily>::of();
    // Every model becomes a family of its own under a label that the first test finds as a
    // heading. With one car to a family the heading must be left out.
    for (const auto &model : range->getCurrentModels()) {
        const auto family = make<DNexilFamily>();
        family->familyLabel = "Familiales";
        family->models = List<DNexilModel>::of({model});
        families.add(family);
    }
    range->setFamilies(families);
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    EXPECT_FALSE(visit->findText("Familiales"));
}

TEST_F(Range, of_two_quick_taps_the_first_opens_its_model) {
    show();
    visit->tap(tiles[1]);
    // This tap follows without a wait, while the first model is still being opened, and must have
    // no effect.
    visit->tap(tiles[2]);
    EXPECT_TRUE(opens("PETREL"));
    // The colour is shared state that a choice writes to, so the second tap must not have left its
    // own there either.
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().modelColor, tiles[1]->vo()->color);
}

TEST_F(Range, a_chosen_model_stays_chosen_until_its_page_comes) {
    show();
    // The configuration can open while the next page still lacks its data. That gap is what is
    // looked at: the tile must stay dimmed through it.
    visit->server.faults().set("/api/vn/models/", FaultKind::Held);
    visit->tap(tiles[1]);
    ASSERT_TRUE(visit->waitFor([&] { return opens("PETREL"); }));
    visit->rest(1000);
    EXPECT_LT(tiles[1]->alpha(), 1);
    visit->server.release();
}

TEST_F(Range, another_model_can_be_chosen_after_one_that_the_server_refused) {
    show();
    // Prices use the same operation as the opening of a model. Unless they are all in, the fault
    // could hit one of them and not the tap.
    ASSERT_TRUE(visit->waitFor([&] { return tiles.last()->hasPrice(); }));
    visit->server.faults().set("initConfiguration", FaultKind::Exception);
    visit->tap(tiles[1]);
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    visit->rest(500);
    visit->tap(visit->find<AirPopInControlsButton>());
    visit->rest(500);
    // Full opacity again shows that the failed choice has been taken back, without which the next
    // tap would count for nothing.
    EXPECT_EQ(tiles[1]->alpha(), 1);

    visit->tap(tiles[2]);
    EXPECT_TRUE(opens("ONDELLE"));
}

TEST_F(Range, in_pages_loads_one_page_after_the_other) {
    show();
    QList<int> loaded;
    visit->context->injector().mapSingleton<AirCarChooserGridModel>();
    const auto pages = visit->get<AirCarChooserGridModel>();
    // Notes the size of each page as it is reported, so the list tells both how many pages came
    // and in what portions.
    pages->contextBus()->addEventListener(
        ChooserGridEvent::PAGE_LOADED,
        Handler{visit, [&](ChooserGridEvent &event) { loaded << int(event.pool.size()); }});

    const auto range = visit->get<AirCarChooserModel>();
    // The second call follows at once. A page of the first that was still reported would add to
    // the list and spoil the two sixes expected below.
    pages->parseData(range->getAllFamilies()); // replaced before it has loaded
    pages->parseData(range->getCurrentModels());
    ASSERT_TRUE(visit->waitFor([&] { return loaded.size() == 2; }));
    EXPECT_EQ(loaded, (QList{6, 6}));
    EXPECT_TRUE(pages->getChooserByKey("SOLVANE")->image);
    // For a key that has no chooser among the parsed models the answer is null.
    EXPECT_FALSE(pages->getChooserByKey("CITY"));
}

TEST(RangeBeforeAnyModel, writes_its_prices_in_the_markets_way) {
    const auto visit = make<Visit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    const auto last = visit->findAll<B2CChooserGridItem>().last();
    ASSERT_TRUE(visit->waitFor([&] { return last->hasPrice(); }));
    visit->see("range-prices");
    // Matches a price such as "10 571 €", where one character that is no digit parts the
    // thousands, or "£10,571".
    EXPECT_TRUE(visit->texts(last).last().contains(QRegularExpression(R"(\d\D\d{3}.€|£\d+,\d{3})")));
    // Pricing the range must not open a car, and none was open before.
    EXPECT_FALSE(visit->get<IConfiguratorCoreModel>()->currentVCD);
}

TEST(RangeBeforeAnyModel, tells_the_price_before_tax_of_a_maker_who_knows_no_other) {
    const auto visit = make<Visit>(tourOptions());
    // Both answers are altered before the start. The market counts before tax, and the two other
    // prices become NaN, so a tile can only have a price if it takes the one before tax.
    visit->server.alter<DConfiguratorInfos>(
        "initConfiguration", [](auto &model) { model.pricingInfos->priceType = PriceType::HT; });
    visit->server.alter<DEquipmentLevelObject>("loadEquipmentLevels", [](auto &levels) {
        for (const auto &level : List<DEquipmentLevel>(levels.criteria))
            level->dvcdPrice->price->ttcPrice = level->dvcdPrice->price->referencePrice = NaN;
    });
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    const auto last = visit->findAll<B2CChooserGridItem>().last();
    EXPECT_TRUE(visit->waitFor([&] { return last->hasPrice(); }));
}

TEST(RangeWithoutFamilies, asks_for_them_again_and_says_when_they_do_not_come) {
    const auto visit = make<Visit>();
    visit->server.faults().set("getModelFamiliesForNexil", FaultKind::Error, 2);
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    // Sent directly and not through goTo(), because a pop-in is expected here and not the chooser.
    visit->context->moduleBus().dispatchEvent(
        AirBrowseShortcut::browseToModule(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
    visit->rest(500);
    // The search is confined to the last button of the pop-in; after the tap the families must
    // come and the chooser open.
    visit->tap(visit->findText("Réessayer", visit->findAll<AirPopInControlsButton>().last()));
    ASSERT_TRUE(visit->shows(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    EXPECT_TRUE(visit->findText("Petrel"));
}
