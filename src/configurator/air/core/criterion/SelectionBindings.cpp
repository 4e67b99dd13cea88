/*
 * Connects the events of the module bus with the commands that change the selection, and sets up
 * the objects these share. A request event leads through the queue and a delegate to a confirmed
 * event, which is bound here to the command that lets the change take effect. Lists from the
 * server go by their own events into the cache.
 */
#include "configurator/air/core/criterion/SelectionBindings.h"

#include "configurator/air/core/criterion/ConfirmedChangeCommands.h"
#include "configurator/air/core/criterion/CriterionCommands.h"
#include "configurator/common/core/events/DataEvents.h"

namespace air {

namespace {

// Every list that the server sends is kept, whoever has asked for it.
template <class Answer, auto list, auto slot> class KeepCommand : public Command {
    // The template arguments say which member of the event holds the list and which slot of the
    // cache takes it.
    Inject<Answer> m_answer;
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<MissingCriteria> m_missing;

public:
    void execute() override {
        (*m_cache).*slot = (*m_answer).*list;
        // Only after the slot is filled, because listCame() reads the cache to name what the cart
        // still lacks.
        m_missing->listCame();
    }
};

// Marks the options as up to date when a fresh list of them arrives.
class OptionsAreNewCommand : public Command {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override { m_cache->isOptionOld = false; }
};

void mapLists(CommandMap &moduleCommands) {
    using Cache = AirServicesModulesDataCacheModel;
    using Levels = ParseEquipmentsDataEvent;
    using Motors = ParseMotorsDataEvent;
    using Visuals = ParseVisualizationDataEvent;
    using Options = ParseOptionsDataEvent;
    using Services = ParseServicesElvoDataEvent;
    moduleCommands.map<Levels, KeepCommand<Levels, &Levels::equipmentsToParse, &Cache::equipments>>(
        Levels::PARSE_EQUIP_REQUEST);
    moduleCommands.map<Motors, KeepCommand<Motors, &Motors::motorsToParse, &Cache::motors>>(
        Motors::PARSE_MOTORS_REQUEST);
    moduleCommands.map<Visuals, KeepCommand<Visuals, &Visuals::visualizationToParse, &Cache::visualizations>>(
        Visuals::PARSE_DATA);
    moduleCommands.map<Services, KeepCommand<Services, &Services::servicesElvoToParse, &Cache::services>>(
        Services::PARSE_ELVO_RESULT);
    moduleCommands.map<Options, KeepCommand<Options, &Options::optionsToParse, &Cache::option>>(
        Options::PARSE_OPTIONS_REQUEST);
    // The same event runs two commands: the one above keeps the list, this one clears the mark.
    moduleCommands.map<Options, OptionsAreNewCommand>(Options::PARSE_OPTIONS_REQUEST);
}

} // namespace

void bindSelection(Context &root) { mapSelection(root.injector(), root.moduleCommands()); }

void mapSelection(Injector &injector, CommandMap &moduleCommands) {
    mapCriterionDelegates(injector);
    // Singletons, because they remember things between commands: the last answer here, the looks
    // and the running request in the next.
    injector.mapSingleton<KeptCriteria>();
    injector.mapSingleton<MissingCriteria>();
    mapLists(moduleCommands);

    using One = CriterionEvent;
    using Several = CriterionListEvent;
    using Confirmed = ConfirmedCriterionEvent;
    moduleCommands.map<One, AddCriterionCommand>(One::ADD_CRITERION_EVENT);
    moduleCommands.map<Several, AddCriterionListCommand>(Several::ADD_CRITERION_LIST_EVENT);
    moduleCommands.map<One, RemoveCriterionCommand>(One::REMOVE_CRITERION_EVENT);
    moduleCommands.map<Several, RemoveCriterionListCommand>(Several::REMOVE_CRITERION_LIST_EVENT);
    // Both single picks and lists end here once they are confirmed, whether at once or after a
    // question.
    moduleCommands.map<Confirmed, AirAddConfirmedCriteriaCommand>(Confirmed::ADD_CONFIRM_CRITERIA_EVENT);
    moduleCommands.map<Confirmed, AirRemoveConfirmedCriterionCommand>(
        Confirmed::REMOVE_CONFIRMED_CRITERION_EVENT);
    // A reset doesn't wait in the queue: its command clears the cache and the selected criteria
    // and opens the model directly.
    moduleCommands.map<One, AirResetCriterionCommand>(One::RESET_CRITERIA_EVENT);
    // Before any step of the new configuration starts.
    using Opened = ConfiguratorApiServiceImplEvent;
    moduleCommands.map<Opened, StartCriteriaAnewCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
}

} // namespace air
