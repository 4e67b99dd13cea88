#include <gtest/gtest.h>

#include "configurator/common/core/managers/AbstractEquipmentManager.h"
#include "configurator/common/core/managers/AbstractMotorsManager.h"
#include "configurator/common/core/managers/ToolBoxManagers.h"
#include "platform/mvc/Injector.h"

using namespace b2c;

namespace {

template <class T> std::string codes(const List<T> &criteria) {
    QStringList all;
    for (const auto &criterion : criteria) all << criterion->code;
    return all.join(' ').toStdString();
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
