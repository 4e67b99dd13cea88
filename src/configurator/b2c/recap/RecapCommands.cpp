/*
 * Runs the recap step as a chain of commands. Startup sends GET_DATA on the step's own bus, the
 * delegate asks the server for the current configuration's recap, and the answer goes out on the
 * module bus as an UpdateRecapEvent. The parse command then gives the record to the RecapManager
 * through the browse model's dataHasCome. A CHANGE_VISUAL event enters the same chain at the
 * request, so the data can be parsed more than once in a visit.
 */
#include "configurator/b2c/recap/RecapCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/recap/B2CRecapView.h"
#include "configurator/b2c/recap/data/RecapModel.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"
#include "configurator/common/core/events/FinanceEvents.h"

namespace b2c {

void RecapAMFDelegateImpl::loadRecap(const Ref<DConfiguration> &configuration) {
    // One handler serves both a call that fails and an answer that comes back null.
    const FaultHandler failed = standard(Refusal::EndsStep);
    call<DRecapData>(
        u"loadRecap"_s, {configuration},
        [this, failed, request = ++m_requests](const Ref<DRecapData> &recap) {
            // Two calls in a row get the numbers 1 and 2. When the answer to 1 comes, m_requests
            // is already 2, so it is dropped whichever of the two arrives first.
            if (request != m_requests) return;
            if (recap)
                dispatchToModules<UpdateRecapEvent>(UpdateRecapEvent::UPDATE_RECAP_EVENT, recap);
            else
                failed(emptyAnswer());
        },
        failed);
}

namespace {

class B2CRecapStartupCommand : public Command {
    Inject<DisplayObjectContainer> m_module;
    Inject<RecapModel> m_model;
    Inject<ICommonFooterModel> m_footerModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        dispatchToModules<FinanceEvent>(FinanceEvent::PREPARE);
        // Comes before the request, as ParseRecapDataCommand reports to the same model with
        // dataHasCome.
        m_browseModel->awaitData();
        dispatch<GetRecapDataEvent>(GetRecapDataEvent::GET_DATA);
        m_footerModel->init();
        m_module->addChild(make<B2CRecapView>());
        AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_RECAP_DISPLAYED,
                                       m_model->getLabelForRecapTracking(), {}, m_model->modelName());
        dispatchToModules<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
    }
};

class B2CRecapAnimationCompleteCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<RecapManager> m_manager;

public:
    void execute() override {
        // The way back to a step with a footer waits until this one's has slid out.
        using Step = AirModuleOrigin;
        m_browseModel->delegateQuitModule(
            {}, QList<Step>{Step::EQUIPMENTS_MOTORS, Step::VISUALIZATION, Step::B2C_OPTIONS, Step::B2C_ELVO});
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::SET_DELEGATE_QUIT_MODULE_COMPLETE);

        // parseData sets the flag, so the loader appears only if the data is still on its way when
        // the animation ends.
        if (m_manager->dataParsed) return;
        const auto &assets = MortiseAssetsManager::getInstance();
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER, half(assets.stageWidth()),
                                                0.6 * assets.stageHeight());
    }
};

class GetRecapDataCommand : public Command {
    Inject<RecapAMFDelegateImpl> m_delegate;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override { m_delegate->loadRecap(m_coreModel->currentConfiguration); }
};

class ParseRecapDataCommand : public Command {
    Inject<UpdateRecapEvent> m_event;
    Inject<RecapManager> m_manager;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // The handler holds the record itself, not this command or its event, so it can run after
        // execute has returned.
        m_browseModel->dataHasCome(
            Handler{m_manager.ref(),
                    [manager = m_manager.get(), recap = m_event->datas] { manager->parseData(recap); }});
    }
};

// A display player that has come shows the car, which the 360° step draws.
class B2CToggleAirPlayButtonCommand : public Command {
    Inject<IAirProjectionManager> m_projection;

public:
    void execute() override {
        // The step's own bus hears of both states, but only a screen that is connected leads on to
        // another module.
        const bool isConnected = m_projection->screenConnected();
        dispatch<AirRecapAirPlayEvent>(AirRecapAirPlayEvent::SETUP_SCREEN_CONNECTED, isConnected);
        if (isConnected) dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::VISUALIZATION));
    }
};

} // namespace

// A mapping must sit on the bus its event is sent on: GET_DATA goes out with dispatch,
// UPDATE_RECAP_EVENT with dispatchToModules.
void mapRecapCommands(Context &recap) {
    auto &context = recap.commands();
    auto &module = recap.moduleCommands();
    // Once, because a second run would add another B2CRecapView to the module.
    context.map<Event, B2CRecapStartupCommand>(ConfiguratorContextModuleEvent::STARTUP_COMPLETE, Times::Once);
    module.map<Event, B2CRecapAnimationCompleteCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                                        Times::Once);
    context.map<Event, GetRecapDataCommand>(GetRecapDataEvent::GET_DATA);
    module.map<UpdateRecapEvent, ParseRecapDataCommand>(UpdateRecapEvent::UPDATE_RECAP_EVENT);
    module.map<Event, GetRecapDataCommand>(CarVisualChangeEvent::CHANGE_VISUAL); // the order can add a motor
    module.map<Event, B2CToggleAirPlayButtonCommand>(AirProjectionEvent::TOGGLE);
}

} // namespace b2c
