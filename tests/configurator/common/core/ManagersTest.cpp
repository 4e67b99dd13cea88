/*
 * Takes a colour manager through its two steps: parseData() reads the families from a map, then
 * refreshData() applies the states of a selection answer to the colours already read. The order
 * matters, since the states are matched by code to colours that must be known by then.
 */
#include <gtest/gtest.h>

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

TEST(ManagersTest, ColoursAreOneListOfTheFamiliesThatHaveAny) {
    const auto family = make<DVisualizationObject>();
    const auto red = make<DVisualization>();
    red->code = "red";
    family->criteria = List<DCriterion>::of({red});
    const auto data = make<OrderedMap>();
    // The BISHADE family is in the map but has no criteria, so it must not be offered.
    data->map = Map<>::of({{EnumShade(EnumShade::SHADE), family},
                           {EnumShade(EnumShade::BISHADE), make<DVisualizationObject>()}});
    const auto manager = make<AbstractColorManager>();
    manager->parseData(data);
    EXPECT_EQ(manager->familiesAvailables(), QStringList{"SHADE"});
    EXPECT_FALSE(manager->familyIsAvailable("BISHADE"));

    DSelectionResult answer;
    // The state is keyed by the code "red" alone; the answer names no family.
    answer.states = Map<QString, DState>::of({{"red", DState::CHOSEN}});
    manager->refreshData(RefreshCriteriaProperties(answer));
    // Read back through the manager, so the new state has to have reached the colour it holds.
    EXPECT_EQ(manager->getFamilyItemsByFamilyCode("SHADE").first()->state, DState::CHOSEN);
}
