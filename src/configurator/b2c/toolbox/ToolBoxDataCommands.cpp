/*
 * Takes the toolbox from its start to filled managers, and keeps them right afterwards. The start
 * either parses the visualization data kept in the cache or asks for new data; PARSE_DATA fills
 * the six managers, and PARSE_DATA_COMPLETE lets the other steps know what the car offers. From
 * then on, changes to the selection refresh the rows, and taps on customizations open a family or
 * update its chosen items. The mapping function at the end decides which bus each command listens
 * to: the toolbox's own or the one shared by the modules.
 */
#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/analytics/GridStatusRelay.h"
#include "configurator/air/core/criterion/MissingCriteria.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/toolbox/AirToolBoxCustomizationModel.h"
#include "configurator/b2c/toolbox/ToolBoxCommands.h"
#include "configurator/b2c/toolbox/ToolBoxEvents.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"
#include "configurator/common/core/data/DataCommands.h"

namespace b2c {

namespace {

using Parse = ParseVisualizationDataEvent;
using Refreshed = RefreshVisualDataCompleteEvent;

// A confirmed change, or one that came to nothing: a tapped row has looked chosen since the tap.
class RefreshVisualDataCommand : public Command {
    // Reaches all six managers at once. The command is mapped to plain events and does not look at
    // which criterion changed, so every grid is brought up to date.
    Inject<ToolBoxGridModel> m_grids;

public:
    void execute() override {
        m_grids->refreshData();
        // Told after the refresh, so that whoever listens reads the new states and prices.
        dispatch<Refreshed>(Refreshed::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
    }
};

// The start

class B2CToolBoxStartupCommand : public Command {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<MissingCriteria> m_missing;

public:
    void execute() override {
        const auto kept = m_cache->visualizations;
        // Nothing kept: the request goes out and the command ends here. The data then has to come
        // back as a PARSE_DATA event to reach the managers.
        if (!kept) return dispatch<GetVisualizationDataEvent>(GetVisualizationDataEvent::GET_VISU_DATA);
        dispatchToModules<Parse>(Parse::PARSE_DATA, kept);
        // Only on the path with kept data, and after that data has been sent to be parsed.
        m_missing->renewLook();
    }
};

class ParseVisualizationDataCommand : public Command {
    Inject<Parse> m_event;
    Inject<ToolBoxGridModel> m_grids;

public:
    void execute() override {
        // The event must carry data, as it is dereferenced without a test. PARSE_DATA_COMPLETE is
        // the same class of event but is sent without any, so this command must not be mapped to
        // it.
        const DVisualizationData &data = *m_event->visualizationToParse;
        m_grids->colorsManager->parseData(data.colors);
        m_grids->rimsManager->parseData(data.rims);
        m_grids->saddleriesManager->parseData(data.saddleries);
        // Customizations come with the names of their categories, which the other four kinds do
        // not have.
        m_grids->exteriorCustomizationsManager->parseData(data.exteriorCustomizations,
                                                          data.exteriorCustomizationsCategoryNames);
        m_grids->interiorCustomizationsManager->parseData(data.interiorCustomizations,
                                                          data.interiorCustomizationsCategoryNames);
        m_grids->universesManager->parseData(data.universes);
        // Must stay last: the commands that answer it read the managers filled above, to find what
        // is available and to build the menus.
        dispatchToModules<Parse>(Parse::PARSE_DATA_COMPLETE);
    }
};

// Tells the other steps what the car offers.
class AirParseVisuDataCompleteCommand : public Command {
    Inject<AirToolBoxCustomizationModel> m_customization;
    Inject<AirServicesDataAvailableModel> m_available;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<ToolBoxColorManager> m_colors;

public:
    void execute() override {
        // Comes before the two questions below, whose answers are taken from this model.
        m_customization->init();
        m_available->customizationExternalEnabled = m_customization->customizationExternalEnabled();
        m_available->customizationInternalEnabled = m_customization->customizationInternalEnabled();
        m_available->elvoEnabled = m_coreModel->initConfiguration()->modelInfos->elvoMaintenance;
        // Copied once, when the data has been parsed; a later refresh of the grids does not touch
        // these values.
        m_available->familyColorAvailables = m_colors->familiesAvailables();
    }
};

// Customizations

class B2CCustomizationEquipmentClassRequestCommand : public Command {
    Inject<AirCustomizationEvent> m_event;
    Inject<ToolBoxGridModel> m_grids;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // Read once, so that the tracked page, the manager and the tracked event all speak of the
        // same side of the car.
        const bool isOutside = m_browseModel->externalVisualizationViewEnabled();
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             isOutside ? AnalyticsPages::B2C_PERSO_EXT
                                                       : AnalyticsPages::B2C_PERSO_INT);
        // Narrows the grid of that side to the family whose code the event carries.
        m_grids->customizationsManager(isOutside)->updateGridItems(m_event->equipmentClass);
        AirAnalyticsHelper::trackEvent(
            isOutside ? AirAnalyticsEvents::EXTERNAL_VISUALIZATION_CUSTOMIZATION_SELECTED
                      : AirAnalyticsEvents::INTERNAL_VISUALIZATION_CUSTOMIZATION_SELECTED,
            m_event->equipmentClass);
    }
};

class AirCustomizationCustomizationsChosenCommand : public Command {
    Inject<ToolBoxGridModel> m_grids;

public:
    // The event names no side, so the manager is the one of the side that shows when the command
    // runs.
    void execute() override { m_grids->currentCustomizationsManager()->updateItemsChosen(); }
};

class AirCustomizationTouchBeginCommand : public Command {
public:
    void execute() override {
        // Passes a touch on the picture from the modules' bus to the toolbox's own, as another
        // event class. As it listens on one bus and speaks on the other, it does not set itself
        // off.
        dispatch<AirCustomizationEvent>(AirCustomizationEvent::VISUALIZATION_TOUCH_BEGIN);
    }
};

} // namespace

void mapToolBoxDataCommands(Context &toolbox) {
    using Start = ConfiguratorContextModuleEvent;
    using Custom = AirCustomizationEvent;
    // What is sent with dispatch arrives at the first map, what is sent with dispatchToModules at
    // the second. A command mapped on the wrong one never runs.
    auto &context = toolbox.commands();
    auto &module = toolbox.moduleCommands();

    // The four mappings of the start are good for one run each: the data is asked for and parsed
    // once in the life of the module. Those below answer every time.
    context.map<Start, B2CToolBoxStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    context.map<Event, GetVisualizationDataCommand>(GetVisualizationDataEvent::GET_VISU_DATA, Times::Once);
    module.map<Parse, ParseVisualizationDataCommand>(Parse::PARSE_DATA, Times::Once);
    module.map<Parse, AirParseVisuDataCompleteCommand>(Parse::PARSE_DATA_COMPLETE, Times::Once);

    context.map<AirSelectCriterionEvent, AirSelectCriterionCommand>(AirSelectCriterionEvent::SELECT);
    context.map<AirDeselectCriterionEvent, AirDeselectCriterionCommand>(AirDeselectCriterionEvent::DESELECT);
    // Confirmed, cancelled or settled after a conflict: in each case the rows must again show the
    // real selection.
    for (const QString &type :
         {RefreshCriterionEvent::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT,
          AirSelectCriterionEvent::CANCEL_CONFLICT, ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT})
        module.map<Event, RefreshVisualDataCommand>(type);
    context.map<AirToolBoxGridStatusEvent, AirToolBoxGridStatusCommand>(AirToolBoxGridStatusEvent::STATUS);

    context.map<Custom, B2CCustomizationEquipmentClassRequestCommand>(
        Custom::CUSTOMIZATION_EQUIPMENT_REQUEST);
    context.map<Custom, AirCustomizationCustomizationsChosenCommand>(Custom::CUSTOMIZATIONS_CHOSEN_REQUEST);
    module.map<Event, AirCustomizationTouchBeginCommand>(
        AirImagesVisualizationEvent::VISUALIZATION_TOUCH_BEGIN);
}

} // namespace b2c
