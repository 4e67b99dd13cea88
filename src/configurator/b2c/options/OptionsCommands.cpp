/*
 * Ties the events of the options step to short commands that start it, fetch and parse its data,
 * build its screen and report use. The start sends either cached data to be parsed or a request to
 * load it; once the parse result is announced, the view is added. After a confirmed change the
 * manager is refreshed before views and other modules are told. Commands keep no state of their
 * own: what must last is in the injected manager, browse model and frame.
 */
#include "configurator/b2c/options/OptionsCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/GridStatusRelay.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "configurator/b2c/options/OptionsEvents.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace b2c {

namespace {

using Tracked = AirAnalyticsEvents;

// The start

class B2COptionsStartupCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override {
        dispatchToModules<FinanceEvent>(FinanceEvent::PREPARE);
        // Called before either request goes out, as ParseOptionsDataCommand later reports to the
        // same model with dataHasCome().
        m_browseModel->awaitData();
        // Cached options are used if present and not marked old; otherwise they are loaded anew.
        if (m_cache->option && !m_cache->isOptionOld)
            dispatchToModules<ParseOptionsDataEvent>(ParseOptionsDataEvent::PARSE_OPTIONS_REQUEST,
                                                     m_cache->option);
        else
            dispatchToModules<GetOptionsDataEvent>(GetOptionsDataEvent::GET_OPTIONS_DATA);
    }
};

class B2COptionsAnimationCompleteCommand : public Command {
    Inject<DisplayObjectContainer> m_module;
    Inject<B2COptionsManager> m_manager;

public:
    void execute() override {
        const auto &assets = MortiseAssetsManager::getInstance();
        // Cached data can be parsed before the animation ends. The command that hides the loader
        // after parsing runs once, so a loader shown later would miss it.
        if (!m_manager->dataParsed)
            dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER,
                                                    half(assets.stageWidth()), half(assets.stageHeight()));

        const auto help = make<AirHelpButtonView>();
        m_module->addChild(help);
        help->setColorEnabled(AirColorConst::BLACK);
        help->placeBesideFooter();
        dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
    }
};

class GetOptionsDataCommand : public Command {
    Inject<IOptionsAndPacksAMFDelegate> m_delegate;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<B2COptionsManager> m_manager;
    Inject<Event> m_event;

public:
    void execute() override {
        // Set before the load starts, because sortIntoCategories() reads the flag when the data
        // arrives and then announces a completed refresh as well.
        m_manager->isLoadFromReset = m_event->type() == CriterionEvent::RESET_CRITERIA_EVENT;
        m_delegate->loadOptionsAndPacks(m_coreModel->currentConfiguration);
    }
};

class ParseOptionsDataCommand : public Command {
    Inject<ParseOptionsDataEvent> m_event;
    Inject<B2COptionsManager> m_manager;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // Parsing is handed to the browse model as a callback instead of being run here. The
        // callback holds the data itself, so it needs neither this command nor its event when it
        // is called.
        m_browseModel->dataHasCome(
            Handler{m_manager.ref(), [manager = m_manager.get(), data = m_event->optionsToParse] {
                        manager->parseData(data);
                    }});
    }
};

// A confirmed change

class RefreshOptionsDataCommand : public Command {
    Inject<B2COptionsManager> m_manager;

public:
    void execute() override {
        // The data has to be new before the events go out, or listeners would read the old state.
        m_manager->refreshData(true);
        dispatch<RefreshOptionsDataCompleteEvent>(
            RefreshOptionsDataCompleteEvent::REFRESH_OPTIONS_DATA_COMPLETE_EVENT);
        // This step listens for the event too: AirOptionRefreshDataCompleteCommand answers it by
        // hiding the loader.
        dispatchToModules<CriterionEvent>(CriterionEvent::REFRESH_CRITERIA_EVENT);
    }
};

class AirOptionRefreshDataCompleteCommand : public Command {
public:
    void execute() override { dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); }
};

// A tapped cell has looked chosen since the tap, whatever came of it.
class AirOptionCancelConflictCommand : public Command {
public:
    void execute() override {
        // The same notice as after a real refresh, but without refreshData(): the manager's data
        // has not changed, and the cells just have to show it again.
        dispatch<RefreshOptionsDataCompleteEvent>(
            RefreshOptionsDataCompleteEvent::REFRESH_OPTIONS_DATA_COMPLETE_EVENT);
    }
};

// The screen

class TakeFooterCommand : public Command {
    Inject<StepFrame> m_frame;
    Inject<DisplayObjectContainer> m_module;

public:
    // Runs when the module's bitmap is asked for, ahead of the commands tied to the end of the
    // animation.
    void execute() override { m_frame->pinFooterOnBottom(m_module.ref()); }
};

class StepShownCommand : public Command {
    Inject<StepFrame> m_frame;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        // The banner has to be in the module before it is shown.
        m_frame->addBanner(m_module.ref());
        m_frame->showBanner();
        m_frame->holdExitToRecap();
    }
};

class B2COptionsParseOptionDataCommand : public Command {
    Inject<DisplayObjectContainer> m_module;
    Inject<StepFrame> m_frame;

public:
    void execute() override {
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
        // A new child lands on top of the others, so it would cover a footer that is already
        // pinned here.
        m_module->addChild(make<AirOptionsView>());
        // The footer goes back to the last index, for example 3 of 4 children. The check is needed
        // because setChildIndex() works on the module's own children, and the footer may not be
        // among them.
        if (const auto footer = m_frame->footer(); m_module->contains(footer))
            m_module->setChildIndex(footer, m_module->numChildren() - 1);
    }
};

class AirOptionsUpdateCommand : public Command {
    Inject<AirOptionsUpdateEvent> m_event;
    Inject<B2COptionsManager> m_manager;

public:
    void execute() override {
        // The category is set first, since the refresh that follows is meant for it.
        m_manager->categoryID = m_event->categoryID;
        m_manager->refreshData();
    }
};

// Statistics

class OptionsOnGridStatusCommand : public Command {
    Inject<AirGridStatusEvent> m_event;

public:
    void execute() override {
        // Codes other than MORE are counted as LESS.
        AirAnalyticsHelper::trackEvent(m_event->code == AirGridStatusCode::MORE
                                           ? Tracked::MORE_FEATURE_OPTIONS_MORE
                                           : Tracked::MORE_FEATURE_OPTIONS_LESS);
    }
};

class B2COptionsTrackOnCriterionCommand : public Command {
    Inject<CriterionEvent> m_event;

public:
    void execute() override {
        // One command serves both adding and removing, so mapping it to a third event type would
        // count that as a removal.
        const bool isAdded = m_event->type() == CriterionEvent::ADD_CRITERION_EVENT;
        AirAnalyticsHelper::trackEvent(isAdded ? Tracked::MORE_FEATURE_OPTIONS_ADD
                                               : Tracked::MORE_FEATURE_OPTIONS_REMOVE,
                                       m_event->picked()->code);
    }
};

} // namespace

void mapOptionsCommands(Context &step) {
    using Start = ConfiguratorContextModuleEvent;
    using Parse = ParseOptionsDataEvent;
    // Two buses: the step's own, and the one shared between modules. A command has to be mapped on
    // the bus its event is sent on, so dispatch() and dispatchToModules() are not interchangeable.
    auto &context = step.commands();
    auto &module = step.moduleCommands();

    // The start runs through once for the life of the step; mappings without Times::Once answer
    // each event, as category changes and taps come again and again.
    context.map<Start, B2COptionsStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    module.map<Event, TakeFooterCommand>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, Times::Once);
    // Two commands share this notice: this one brings the loader and the help button, the next the
    // banner.
    module.map<Event, B2COptionsAnimationCompleteCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                                          Times::Once);
    module.map<Event, StepShownCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE, Times::Once);
    module.map<Event, GetOptionsDataCommand>(GetOptionsDataEvent::GET_OPTIONS_DATA, Times::Once);
    module.map<Parse, ParseOptionsDataCommand>(Parse::PARSE_OPTIONS_REQUEST, Times::Once);
    // Listens on the step's own bus, while the request above it comes over the modules' bus.
    context.map<Parse, B2COptionsParseOptionDataCommand>(Parse::PARSE_OPTIONS_RESULT, Times::Once);
    context.map<AirOptionsUpdateEvent, AirOptionsUpdateCommand>(AirOptionsUpdateEvent::UPDATE);

    context.map<AirSelectCriterionEvent, AirSelectCriterionCommand>(AirSelectCriterionEvent::SELECT);
    context.map<AirDeselectCriterionEvent, AirDeselectCriterionCommand>(AirDeselectCriterionEvent::DESELECT);
    module.map<Event, RefreshOptionsDataCommand>(RefreshCriterionEvent::REFRESH_OPTIONS_CRITERIA_EVENT);
    module.map<Event, AirOptionRefreshDataCompleteCommand>(CriterionEvent::REFRESH_CRITERIA_EVENT);
    // A cancelled conflict and an ended conflict tunnel both lead to the same redraw.
    module.map<Event, AirOptionCancelConflictCommand>(AirSelectCriterionEvent::CANCEL_CONFLICT);
    module.map<Event, AirOptionCancelConflictCommand>(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT);

    context.map<AirToolBoxGridStatusEvent, AirToolBoxGridStatusCommand>(AirToolBoxGridStatusEvent::STATUS);
    module.map<AirGridStatusEvent, OptionsOnGridStatusCommand>(AirGridStatusEvent::STATUS);
    module.map<CriterionEvent, B2COptionsTrackOnCriterionCommand>(CriterionEvent::ADD_CRITERION_EVENT);
    module.map<CriterionEvent, B2COptionsTrackOnCriterionCommand>(CriterionEvent::REMOVE_CRITERION_EVENT);
}

} // namespace b2c
