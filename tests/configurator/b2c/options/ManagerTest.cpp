/*
 * Tests how the options manager sorts, groups and names what an options answer holds, without a
 * server or a stage. The fixture fills an injector, lets it build the manager and parses a small
 * set of data, in which code, state, price and popularity are chosen so that the different orders
 * can be told apart. The tests then read the lists back as codes.
 */
#include <gtest/gtest.h>

#include "configurator/b2c/options/B2COptionsManager.h"

using namespace b2c;

namespace {

// Joins the codes in list order, so that one comparison checks both what is in the list and how it
// is sorted.
std::string codes(const List<DOption> &options) {
    QStringList all;
    for (const auto &option : options) all << option->code;
    return all.join(' ').toStdString();
}

Ref<DOption> option(const char *code, DState state, double price, int popularity = 0, bool standard = false) {
    const auto option = make<DOption>();
    option->code = code;
    option->state = state;
    option->availableWithSuggestion = true;
    option->popularity = popularity;
    option->standard = standard;
    option->price = make<DPrice>();
    option->price->referencePrice = price;
    return option;
}

// An ordered map keeps its order in keys and its lists in map, so the code has to be entered in
// both.
OrderedMapOf<QString, List<DOption>> family(const QString &code, const List<DOption> &options) {
    const auto map = make<OrderedMap>();
    map->keys = List<>::of({code});
    map->map = Map<>::of();
    map->map.put(code, options);
    return map;
}

} // namespace

struct OptionsManagerTest : testing::Test {
    OptionsManagerTest() {
        // The mappings are made before the manager is instantiated, as the injector fills it from
        // them. The buses and the data cache are real objects; the other collaborators are mapped
        // to null, so a test that makes the manager call one of them needs a real mapping first.
        injector->mapValue(make<ContextBus>());
        injector->mapValue(make<ModuleBus>());
        injector->mapValue<IAirImagesLoaderService>(nullptr);
        injector->mapValue<B2COptionsFactoryModel>(nullptr);
        injector->mapValue<IConfiguratorCoreModel>(nullptr);
        injector->mapValue<SelectionQueue>(nullptr);
        injector->mapValue<IAirBrowseModel>(nullptr);
        // A singleton, so that a test asking the injector for the cache gets the same object as
        // the manager.
        injector->mapSingleton<AirServicesModulesDataCacheModel>();
        manager = injector->instantiate<B2COptionsManager>();
        using Options = List<DOption>;
        const auto data = make<DOptionData>();
        data->options = family(
            "comfort",
            Options::of({option("implied", DState::IMPLIED, 1, 9), option("cheap", DState::POSSIBLE, 10, 2),
                         option("dear", DState::POSSIBLE, 90, 3), option("mine", DState::CHOSEN, 0, 4)}));
        data->vadozOptions = family("acc", Options::of({option("towbar", DState::POSSIBLE, 50, 8)}));
        data->allFamilies = Map<QString, QString>::of({{"comfort", "Comfort"}, {"acc", "Accessories"}});
        // The two maps of names differ on purpose: "acc" is named only in allFamilies, while
        // "named" has a name here but no list of options.
        data->families = Map<QString, QString>::of({{"comfort", "Comfort"}, {"named", "Without a list"}});
        const auto pack = make<DPack>();
        pack->code = "pack";
        pack->state = DState::POSSIBLE;
        data->packs = List<DPack>::of({pack});
        manager->parseData(data);
    }
    Ref<Injector> injector = make<Injector>();
    Ref<B2COptionsManager> manager;
};

TEST_F(OptionsManagerTest, SortsOptionsIntoCategories) {
    EXPECT_EQ(manager->getOptionsFamilies(),
              QStringList({"AVAILABLE_ALL_CATEGORIES", "comfort", "acc", "PACK"}));
    // Chosen options lead and implied ones close: "mine" was entered last and comes first,
    // "implied" was entered first and comes last.
    EXPECT_EQ(codes(manager->getOptionsItemsByCategory("comfort")), "mine cheap dear implied");
    // Across all categories the implied option is left out, and the towbar from vadozOptions is
    // added.
    EXPECT_EQ(codes(manager->getOptionsItemsByCategory("AVAILABLE_ALL_CATEGORIES")),
              "mine cheap dear towbar");
    // Descending by popularity: 9, 8, 4, 3, 2. The pack, which was given none here, closes the
    // list, and the implied option is not left out.
    EXPECT_EQ(codes(manager->getOptionsItemsByPopularity()), "implied towbar mine dear cheap pack");
    EXPECT_EQ(codes(manager->getOptionListByCategory("ALL_OPTIONS")), "mine cheap dear");
    EXPECT_EQ(codes(manager->getOptionListByCategory("ALL_OPTIONS", false)), "mine cheap dear implied");
    EXPECT_EQ(codes(manager->getOptionListByCategory("ALL_ACCESSORIES")), "towbar") << "named among all";
    // Two results a caller must keep apart: an unknown category gives no list at all, while a
    // family that has only a name gives a list without entries.
    EXPECT_FALSE(manager->getOptionListByCategory("unknown"));
    EXPECT_TRUE(manager->getOptionListByCategory("named")) << "it is empty";
}

TEST_F(OptionsManagerTest, GroupsOptionsByStateWithTheDearestFirst) {
    // Implied options are missing from the first set of states and so from the results. The chosen
    // one leads although it costs 0, and the possible ones follow by falling price: 90 and 10 in
    // the family, 90, 50 and 10 across all classes.
    const GroupOptionsSelector groups{{DState::CHOSEN, DState::POSSIBLE},
                                      {{DState::POSSIBLE}, {DState::CHOSEN}, {DState::IMPLIED}}};
    EXPECT_EQ(codes(manager->getOptionsItemsByState("comfort", groups)), "mine dear cheap");
    EXPECT_EQ(codes(manager->getOptionsItemsByState("ALL_CLASSES", groups)), "mine dear towbar cheap");
}

TEST_F(OptionsManagerTest, PacksAreThereWithoutOptionsToo) {
    const auto data = make<DOptionData>();
    data->packs = List<DPack>::of({make<DPack>()});
    // The cache is the same object the first manager worked with. Resetting it keeps anything left
    // from the constructor's data away from the second manager.
    injector->get<AirServicesModulesDataCacheModel>()->reset();
    manager = injector->instantiate<B2COptionsManager>();
    manager->parseData(data);
    // A single pack, even without a code or a state, is enough for the pack family, and the
    // category for all options doesn't appear beside it.
    EXPECT_EQ(manager->getOptionsFamilies(), QStringList{"PACK"});
}
