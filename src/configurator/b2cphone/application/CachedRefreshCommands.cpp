/*
 * Feeds cached criteria into the shared refresh commands. Each command fills the fields its base
 * class works on and then calls the base's execute(), so the fields must be set before that call.
 * Except for equipment, a command steps aside while a certain module is current. The mapping at
 * the end ties each kind of refresh event to its command.
 */
#include "configurator/b2cphone/application/CachedRefreshCommands.h"

#include "configurator/common/core/managers/ManagerHelper.h"

namespace b2cphone {

namespace {

using Module = AirModuleOrigin;

// Flattens the families into one list, in the order in which the map gives its values.
template <class Customizations> List<DCriterion> allOf(const Customizations &families) {
    const auto all = List<DCriterion>::of();
    for (const auto &family : families.map().values()) all.addAll(List<DCriterion>(family));
    return all;
}

// A missing group counts as empty, so callers need no null check.
List<DCriterion> itemsOf(const Ref<DVisualizationObject> &group) {
    return group ? List<DCriterion>(group->criteria) : List<DCriterion>();
}

} // namespace

void CachedOptionsRefreshCommand::execute() {
    if (m_browseModel->currentModuleOrigin() == Module(Module::B2C_OPTIONS) || !m_cache->option) return;
    items = m_cache->optionsFilter;
    AbstractRefreshOptionsDataCommand::execute();
}

void CachedMotorsRefreshCommand::execute() {
    if (m_browseModel->currentModuleOrigin() == Module(Module::B2C_OPTIONS)) return;
    // Without cached motors the items stay as they are, and the base command still runs.
    if (m_cache->motors) items = m_cache->motors->motors->criteria;
    AbstractRefreshMotorsDataCommand::execute();
}

void CachedEquipmentsRefreshCommand::execute() {
    if (m_cache->equipments) items = m_cache->equipments->criteria;
    filters = m_cache->equipmentFilters;
    AbstractRefreshEquipmentDataCommand::execute();
    // Sent after the base command has returned, so that listeners find the refresh done.
    dispatchToModules<RefreshEquipmentsDataCompleteEvent>(
        RefreshEquipmentsDataCompleteEvent::REFRESH_EQUIPMENTS_DATA_COMPLETE_EVENT);
}

void CachedVisualsRefreshCommand::execute() {
    const auto &data = m_cache->visualizations;
    if (m_browseModel->currentModuleOrigin() == Module(Module::VISUALIZATION) || !data) return;
    // Refreshes the criteria with the event and passes the same list on, so every field below is
    // filled with refreshed criteria.
    const auto refreshed = [&](const List<DCriterion> &criteria) {
        ManagerHelper::refreshCriteria(criteria, *event);
        return criteria;
    };
    const auto colors = List<DCriterion>::of();
    // Colours come as groups, which may be null, and so go through itemsOf(); the customizations
    // below are lists already and go through allOf().
    for (const auto &family : data->colors.map().values()) colors.addAll(itemsOf(family));
    colorsItems = refreshed(colors);
    rimsItems = refreshed(itemsOf(data->rims));
    saddleryItems = refreshed(itemsOf(data->saddleries));
    exteriorCustomizationsItems = refreshed(allOf(data->exteriorCustomizations));
    interiorCustomizationsItems = refreshed(allOf(data->interiorCustomizations));
    universeItems = refreshed(List<DCriterion>(data->universes));
    AbstractRefreshVisualDataCommand::execute();
}

void mapCachedRefreshCommands(CommandMap &moduleCommands) {
    using E = RefreshCriterionEvent;
    moduleCommands.map<E, CachedOptionsRefreshCommand>(E::REFRESH_OPTIONS_CRITERIA_EVENT);
    moduleCommands.map<E, CachedMotorsRefreshCommand>(E::REFRESH_MOTORS_CRITERIA_EVENT);
    moduleCommands.map<E, CachedEquipmentsRefreshCommand>(E::REFRESH_EQUIPMENTS_CRITERIA_EVENT);
    moduleCommands.map<E, CachedVisualsRefreshCommand>(E::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT);
}

} // namespace b2cphone
