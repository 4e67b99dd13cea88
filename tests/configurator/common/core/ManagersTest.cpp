#include <gtest/gtest.h>

#include "configurator/common/core/managers/AbstractEquipmentManager.h"
#include "configurator/common/core/managers/AbstractMotorsManager.h"
#include "configurator/common/core/managers/AbstractOptionsManager.h"
#include "configurator/common/core/managers/ToolBoxManagers.h"
#include "platform/mvc/Injector.h"

using namespace b2c;

namespace {

template <class T> std::string codes(const List<T> &criteria) {
    QStringList all;
    for (const auto &criterion : criteria) all << criterion->code;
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

template <class V> OrderedMapOf<QString, V> ordered(std::initializer_list<std::pair<QString, V>> entries) {
    const auto map = make<OrderedMap>();
    map->keys = List<>::of();
    map->map = Map<>::of();
    for (const auto &[key, value] : entries) {
        map->keys.add(key);
        map->map.put(key, value);
    }
    return map;
}

} // namespace

TEST(ManagersTest, LevelsStandByPopularityAndTakeTheirPrices) {
    const auto data = make<DEquipmentLevelObject>();
    const struct {
        const char *code, *name;
        int popularity;
    } levels[] = {{"a", "Z", 1}, {"b", "B", 5}, {"c", "A", 5}};
    data->criteria = List<DCriterion>::of();
    for (const auto &l : levels) {
        const auto level = make<DEquipmentLevel>();
        level->code = l.code;
        level->name = l.name;
        level->popularity = l.popularity;
        data->criteria.add(level);
    }
    const auto manager = make<AbstractEquipmentManager>();
    manager->parseData(data);
    EXPECT_EQ(codes(manager->items()), "c b a");
    EXPECT_EQ(manager->firstPopular()->code, "c");

    const auto price = make<DVCDPrice>();
    price->financialOfferParameters = make<DFinancialOfferParameters>();
    manager->updatePrices(Map<QString, DVCDPrice>::of({{"a", price}}));
    EXPECT_EQ(manager->getCriterionMapCodesPrices().keys(), QList<QString>{"a"});
}

TEST(ManagersTest, MotorsStandByAvailabilityThenEnergyThenName) {
    const auto data = make<DMotorizationData>();
    data->motors = make<DMotorObject>();
    data->motors->criteria = List<DCriterion>::of();
    const struct {
        const char *code, *energy;
        bool available;
    } motors[] = {{"lost", "Diesel", false},
                  {"b", "Petrol", true},
                  {"a", "Petrol", true},
                  {"d", "Diesel", true},
                  {"none", nullptr, true}};
    for (const auto &m : motors) {
        const auto motor = make<DMotor>();
        motor->code = motor->name = m.code;
        motor->availableWithSuggestion = m.available;
        motor->state = m.available ? DState::POSSIBLE : DState::FORBIDDEN;
        if (m.energy) {
            const auto energy = make<DTechnicalCriterion>();
            energy->name = m.energy;
            motor->energy = make<DTechnicalCriterionObject>();
            motor->energy->criteria = List<DCriterion>::of({energy});
        }
        data->motors->criteria.add(motor);
    }
    const auto manager = make<AbstractMotorsManager>();
    manager->parseData(data);
    EXPECT_EQ(codes(manager->getMotorsItems()), "none d a b lost");
}

struct OptionsManagerTest : testing::Test {
    OptionsManagerTest() {
        injector->mapValue(make<ContextBus>());
        injector->mapValue(make<ModuleBus>());
        manager = injector->instantiate<AbstractOptionsManager>();
        using Options = List<DOption>;
        const auto data = make<DOptionData>();
        data->options = ordered<Options>(
            {{"comfort",
              Options::of({option("implied", DState::IMPLIED, 1, 9), option("cheap", DState::POSSIBLE, 10, 2),
                           option("dear", DState::POSSIBLE, 90, 3), option("mine", DState::CHOSEN, 0, 4)})}});
        data->vadozOptions =
            ordered<Options>({{"acc", Options::of({option("towbar", DState::POSSIBLE, 50, 8)})}});
        data->allFamilies = Map<QString, QString>::of({{"comfort", "Comfort"}, {"acc", "Accessories"}});
        data->families = Map<QString, QString>::of({{"comfort", "Comfort"}});
        const auto pack = make<DPack>();
        pack->code = "pack";
        pack->state = DState::POSSIBLE;
        data->packs = List<DPack>::of({pack});
        manager->parseData(data);
    }
    Ref<Injector> injector = make<Injector>();
    Ref<AbstractOptionsManager> manager;
};

TEST_F(OptionsManagerTest, SortsOptionsIntoCategories) {
    EXPECT_EQ(manager->getOptionsFamilies(),
              QStringList({"AVAILABLE_ALL_CATEGORIES", "comfort", "acc", "PACK"}));
    EXPECT_EQ(codes(manager->getOptionsItemsByCategory("comfort")), "mine cheap dear implied");
    EXPECT_EQ(codes(manager->getOptionsItemsByCategory("AVAILABLE_ALL_CATEGORIES")),
              "mine cheap dear towbar");
    EXPECT_EQ(codes(manager->getOptionsItemsByPopularity()), "implied towbar mine dear cheap pack");
}

TEST_F(OptionsManagerTest, GroupsOptionsByStateWithTheDearestFirst) {
    const GroupOptionsSelector groups{{DState::CHOSEN, DState::POSSIBLE},
                                      {{DState::POSSIBLE}, {DState::CHOSEN}, {DState::IMPLIED}}};
    EXPECT_EQ(codes(manager->getOptionsItemsByState("comfort", groups)), "mine dear cheap");
    EXPECT_EQ(codes(manager->getOptionsItemsByState("ALL_CLASSES", groups)), "mine dear towbar cheap");
}

TEST_F(OptionsManagerTest, PacksAreThereWithoutOptionsToo) {
    const auto data = make<DOptionData>();
    data->packs = List<DPack>::of({make<DPack>()});
    manager = injector->instantiate<AbstractOptionsManager>();
    manager->parseData(data);
    EXPECT_EQ(manager->getOptionsFamilies(), QStringList{"PACK"});
}

TEST(ManagersTest, ColoursAreOneListOfTheFamiliesThatHaveAny) {
    const auto family = make<DVisualizationObject>();
    const auto red = make<DVisualization>();
    red->code = "red";
    family->criteria = List<DCriterion>::of({red});
    const auto data = make<OrderedMap>();
    data->map = Map<>::of({{EnumShade(EnumShade::SHADE), family},
                           {EnumShade(EnumShade::BISHADE), make<DVisualizationObject>()}});
    const auto manager = make<AbstractColorManager>();
    manager->parseData(data);
    EXPECT_EQ(manager->familiesAvailables(), QStringList{"SHADE"});
    EXPECT_FALSE(manager->familyIsAvailable("BISHADE"));

    DSelectionResult answer;
    answer.states = Map<QString, DState>::of({{"red", DState::CHOSEN}});
    manager->refreshData(RefreshCriteriaProperties(answer));
    EXPECT_EQ(manager->getFamilyItemsByFamilyCode("SHADE").first()->state, DState::CHOSEN);
}
