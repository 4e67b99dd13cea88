/*
 * Answers the four refresh events that follow a confirmed change by bringing kept lists, and the
 * cart's visual choices, in line with the new states. Options, motors and equipment hand their
 * kept lists to a shared base command. Visuals go through CartVisuals, which may first have to
 * load the lists and so outlives the command that called it.
 */
#include "configurator/air/core/criterion/CachedRefreshCommands.h"

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/data/RefreshCommands.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace air {

namespace {

using Module = AirModuleOrigin;

// A missing group counts as an empty one, so rims or saddleries may be absent.
List<DCriterion> itemsOf(const Ref<DVisualizationObject> &group) {
    return group ? List<DCriterion>(group->criteria) : List<DCriterion>();
}

class RefreshOptionsDataCommand : public AbstractRefreshOptionsDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // The step on the screen refreshes its own lists, and without kept options there is
        // nothing to refresh.
        if (m_browseModel->currentModuleOrigin() == Module::B2C_OPTIONS || !m_cache->option) return;
        items = m_cache->optionsFilter;
        AbstractRefreshOptionsDataCommand::execute();
    }
};

class RefreshMotorsDataCommand : public AbstractRefreshMotorsDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

    // An implied motor counts as the current one just as a chosen one does.
    bool checkIfCriterionIsCurrentMotor(DState state) const override {
        return state == DState::CHOSEN || state == DState::IMPLIED;
    }

public:
    void execute() override {
        if (m_browseModel->currentModuleOrigin() == Module::B2C_OPTIONS) return;
        // Without kept motors the base command still runs, on the items it already has.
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
        // Sent after the base command has run, and also when no equipment was kept.
        dispatchToModules<RefreshEquipmentsDataCompleteEvent>(
            RefreshEquipmentsDataCompleteEvent::REFRESH_EQUIPMENTS_DATA_COMPLETE_EVENT);
    }
};

class RefreshFromKeptVisualsCommand : public AbstractRefreshVisualDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

    // Hands back the list it was given, so that refreshing and assigning fit in one expression.
    List<DCriterion> refreshed(const List<DCriterion> &criteria) const {
        ManagerHelper::refreshCriteria(criteria, *event);
        return criteria;
    }

public:
    void execute() override {
        // The kept lists are used without a check: follow() tests for them first, and
        // listsLoaded() fills them in before it runs this command.
        const auto &data = m_cache->visualizations;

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

// A level brings its own rims and upholstery, also before any step has loaded their lists. What the car has
// lost leaves the cart at once, for the cart is the next selection; the lists then name what took its place.
class CartVisuals : public ConfiguratorModuleActor {
public:
    void follow(const Ref<RefreshCriterionEvent> &change) {
        // Stored before anything else, since dropLost() reads it, and so does listsLoaded() later.
        // If a second change comes while the lists are loading, they are refreshed with the
        // second.
        m_latest = change;
        if (m_browseModel->currentModuleOrigin() == Module::VISUALIZATION) return;
        if (m_cache->visualizations) return m_commands->execute<RefreshFromKeptVisualsCommand>(change);
        // The lists are fetched only if the cart has lost something; otherwise they can wait for
        // the step that needs them.
        if (dropLost()) m_delegate->loadQuietly(Handler{this, &CartVisuals::listsLoaded});
    }

private:
    bool dropLost() {
        // A reference to the cart's own list: what is removed here is gone from the cart.
        const auto &chosen = m_coreModel->currentCart->visualizations;
        const int before = chosen.size();
        // Backwards, so that a removal moves only entries already checked. With three entries,
        // taking out index 1 moves the last from 2 to 1, and index 0 comes next.
        for (int i = before - 1; i >= 0; --i) {
            const DState state = m_latest->states.value(chosen.at(i)->code);
            if (state == DState::POSSIBLE || state == DState::FORBIDDEN) chosen.removeAt(i);
        }
        // Runs also when nothing was dropped.
        m_coreModel->takeSelectionFromCart();
        return chosen.size() < before;
    }

    void listsLoaded(const Ref<DVisualizationData> &data) {
        // Lists that were stored while this load was under way are kept, not replaced.
        if (!m_cache->visualizations) m_cache->visualizations = data;
        m_commands->execute<RefreshFromKeptVisualsCommand>(m_latest);
        // Tells the modules that the late lists are in; follow() sends no such event itself when
        // it finds lists already kept.
        dispatchToModules<RefreshVisualDataCompleteEvent>(
            RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
    }

    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IVisualizationAMFDelegate> m_delegate;
    Inject<CommandMap> m_commands;
    Ref<RefreshCriterionEvent> m_latest;
};

class AirRefreshVisuDataCommand : public Command {
    Inject<RefreshCriterionEvent> m_event;
    Inject<CartVisuals> m_visuals;

public:
    void execute() override { m_visuals->follow(m_event.ref()); }
};

} // namespace

void mapCachedRefreshCommands(Injector &injector, CommandMap &moduleCommands) {
    // One instance for all commands, so that a newer change replaces m_latest for a load still
    // under way.
    injector.mapSingleton<CartVisuals>();
    using E = RefreshCriterionEvent;
    moduleCommands.map<E, RefreshOptionsDataCommand>(E::REFRESH_OPTIONS_CRITERIA_EVENT);
    moduleCommands.map<E, RefreshMotorsDataCommand>(E::REFRESH_MOTORS_CRITERIA_EVENT);
    moduleCommands.map<E, AirRefreshEquipmentDataCommand>(E::REFRESH_EQUIPMENTS_CRITERIA_EVENT);
    moduleCommands.map<E, AirRefreshVisuDataCommand>(E::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT);
}

} // namespace air
