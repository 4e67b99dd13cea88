#include "configurator/air/core/criterion/CachedRefreshCommands.h"

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/data/RefreshCommands.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

namespace {

using Module = AirModuleOrigin;

List<DCriterion> itemsOf(const Ref<DVisualizationObject> &group) {
    return group ? List<DCriterion>(group->criteria) : List<DCriterion>();
}

class RefreshOptionsDataCommand : public AbstractRefreshOptionsDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        if (m_browseModel->currentModuleOrigin() == Module::B2C_OPTIONS || !m_cache->option) return;
        items = m_cache->optionsFilter;
        AbstractRefreshOptionsDataCommand::execute();
    }
};

class RefreshMotorsDataCommand : public AbstractRefreshMotorsDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

    bool checkIfCriterionIsCurrentMotor(DState state) const override {
        return state == DState::CHOSEN || state == DState::IMPLIED;
    }

public:
    void execute() override {
        if (m_browseModel->currentModuleOrigin() == Module::B2C_OPTIONS) return;
        if (m_cache->motors) items = m_cache->motors->motors->criteria;
        AbstractRefreshMotorsDataCommand::execute();
    }
};

class AirRefreshEquipmentDataCommand : public AbstractRefreshEquipmentDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override {
        if (m_cache->equipments) items = m_cache->equipments->criteria;
        filters = m_cache->equipmentFilters;
        AbstractRefreshEquipmentDataCommand::execute();
        dispatchToModules<RefreshEquipmentsDataCompleteEvent>(
            RefreshEquipmentsDataCompleteEvent::REFRESH_EQUIPMENTS_DATA_COMPLETE_EVENT);
    }
};

class AirRefreshVisuDataCommand : public AbstractRefreshVisualDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

    List<DCriterion> refreshed(const List<DCriterion> &criteria) const {
        ManagerHelper::refreshCriteria(criteria, *event);
        return criteria;
    }

public:
    void execute() override {
        const auto &data = m_cache->visualizations;
        if (m_browseModel->currentModuleOrigin() == Module::VISUALIZATION || !data) return;
        colorsItems = refreshed(ManagerHelper::getAllColorsCriteria(data->colors.map()));
        rimsItems = refreshed(itemsOf(data->rims));
        saddleryItems = refreshed(itemsOf(data->saddleries));
        exteriorCustomizationsItems =
            refreshed(ManagerHelper::getAllCustomizationsCriteria(data->exteriorCustomizations.map()));
        interiorCustomizationsItems =
            refreshed(ManagerHelper::getAllCustomizationsCriteria(data->interiorCustomizations.map()));
        universeItems = refreshed(List<DCriterion>(data->universes));
        AbstractRefreshVisualDataCommand::execute();
    }
};

} // namespace

void mapCachedRefreshCommands(CommandMap &moduleCommands) {
    using E = RefreshCriterionEvent;
    moduleCommands.map<E, RefreshOptionsDataCommand>(E::REFRESH_OPTIONS_CRITERIA_EVENT);
    moduleCommands.map<E, RefreshMotorsDataCommand>(E::REFRESH_MOTORS_CRITERIA_EVENT);
    moduleCommands.map<E, AirRefreshEquipmentDataCommand>(E::REFRESH_EQUIPMENTS_CRITERIA_EVENT);
    moduleCommands.map<E, AirRefreshVisuDataCommand>(E::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT);
}

} // namespace air
