#include "configurator/b2c/header/HeaderCommands.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2c/header/HeaderEvents.h"
#include "configurator/b2c/header/HeaderViews.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

class HeaderCommand : public Command {
protected:
    // The step on the screen or on its way there, or the one that waits for it to let go.
    AirModuleOrigin destination() const {
        const auto &exit = m_browseModel->delegateQuitModuleVo();
        return exit && exit->nextModuleOrigin ? exit->nextModuleOrigin : m_browseModel->currentModuleOrigin();
    }

    Inject<B2CHeaderModel> m_model;
    Inject<IAirBrowseModel> m_browseModel;
};

class B2CHeaderCheckElvoAvailibilityCommand : public HeaderCommand {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        if (const auto &infos = m_coreModel->initConfiguration())
            m_model->updateElvoAvaibility(infos->modelInfos->elvoMaintenance);
    }
};

class B2CHeaderStartupCommand : public HeaderCommand {
    Inject<B2CHeaderHelpModel> m_helpModel;
    Inject<DisplayObjectContainer> m_module;
    Inject<CommandMap> m_commands;

public:
    void execute() override {
        m_model->init();
        m_helpModel->init();
        m_module->addChild(make<B2CHeaderView>());
        m_model->changeStep(destination());
        m_commands->execute<B2CHeaderCheckElvoAvailibilityCommand>();
    }
};

class B2CHeaderBrowseModuleCommand : public HeaderCommand {
    Inject<B2CHeaderEvent> m_event;

public:
    void execute() override { m_model->browseTo(m_event->id); }
};

// The navigation has had the request before: the header marks what came of it, which may be nothing.
class B2CHeaderUpdateCommand : public HeaderCommand {
public:
    void execute() override {
        if (destination() != m_model->currentOrigin()) {
            m_model->isAwaitingModel = false;
            // Where a view of the step has undone a held move, no slide will end.
            const bool isMoving =
                m_model->isStepComing || destination() != m_browseModel->currentModuleOrigin();
            dispatch<B2CHeaderEvent>(isMoving ? B2CHeaderEvent::DISABLED : B2CHeaderEvent::ENABLED);
        }
        m_model->changeStep(destination());
    }
};

class B2CHeaderStepComingCommand : public HeaderCommand {
public:
    void execute() override { m_model->isStepComing = true; }
};

class B2CHeaderModuleReadyCommand : public HeaderCommand {
public:
    void execute() override {
        m_model->isStepComing = false;
        if (destination() != m_model->currentOrigin()) m_model->changeStep(destination());
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::ENABLED);
    }
};

// A change that was held back can still come to nothing; then no slide will end.
class B2CHeaderExitReleasedCommand : public B2CHeaderModuleReadyCommand {
public:
    void execute() override {
        if (destination() != m_model->currentOrigin()) B2CHeaderModuleReadyCommand::execute();
    }
};

// The cart decides whether the way on from the first step is open. A step that was tapped before a question
// came is marked no more.
class B2CHeaderEnableSecondStepsHeaderCommand : public HeaderCommand {
public:
    void execute() override {
        if (destination() == AirModuleOrigin::EQUIPMENTS_MOTORS) m_model->changeStep(destination());
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_COLOR);
    }
};

class B2CHeaderCheckProductPlanAvailibilityCommand : public HeaderCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override { m_model->updateProductPlanAvaibility(bool(m_cache->productPlan)); }
};

class B2CHeaderCheckFinanceAvailibilityCommand : public HeaderCommand {
public:
    void execute() override {
        m_model->updateFinanceAvaibility(ConfiguratorVarsSingleton::getInstance().financeActivated);
    }
};

class B2CHeaderAwaitModelCommand : public HeaderCommand {
public:
    void execute() override {
        m_model->isAwaitingModel = true;
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::DISABLED);
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_COLOR);
    }
};

// The model that was awaited has led nowhere.
class B2CHeaderUpdateColorCommand : public HeaderCommand {
public:
    void execute() override { dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_COLOR); }
};

// Another model is open: nothing leads back into the former one's configuration.
class B2CHeaderRestartConfigurationCommand : public HeaderCommand {
public:
    void execute() override {
        m_model->updateProductPlanAvaibility(false);
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::HIDE_FIRST_STEP_BACK_BUTTON);
    }
};

// The next visitor finds the header as it is after the start.
class B2CHeaderForgetVisitorCommand : public B2CHeaderRestartConfigurationCommand {
public:
    void execute() override {
        m_model->hideRange();
        B2CHeaderRestartConfigurationCommand::execute();
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_COLOR);
    }
};

// The busy sign goes, and the model has led nowhere: the server refused it.
class B2CHeaderLoadEndedCommand : public HeaderCommand {
public:
    void execute() override {
        if (std::exchange(m_model->isAwaitingModel, false)) dispatch<B2CHeaderEvent>(B2CHeaderEvent::ENABLED);
    }
};

} // namespace

void mapHeaderCommands(Context &header) {
    using Start = ConfiguratorContextModuleEvent;
    using Browse = AirBrowseEvent;
    using Opened = ConfiguratorApiServiceImplEvent;
    using Plan = ProductPlanDatasEvent;
    auto &module = header.moduleCommands();

    header.commands().map<Start, B2CHeaderStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    header.commands().map<B2CHeaderEvent, B2CHeaderBrowseModuleCommand>(B2CHeaderEvent::BROWSE_MODULE);
    module.map<Browse, B2CHeaderUpdateCommand>(Browse::CHANGE_MODULE);
    module.map<Browse, B2CHeaderStepComingCommand>(Browse::WAIT_MODULE_READY);
    module.map<Browse, B2CHeaderModuleReadyCommand>(Browse::MODULE_ANIMATION_COMPLETE);
    module.map<B2CFooterEvent, B2CHeaderExitReleasedCommand>(B2CFooterEvent::ANIMATION_HIDE_COMPLETE);
    module.map<EquipMotorModuleEvent, B2CHeaderEnableSecondStepsHeaderCommand>(
        EquipMotorModuleEvent::EQUIP_AND_MOTOR_CHOSEN);
    module.map<ConflictTunnelEndedEvent, B2CHeaderEnableSecondStepsHeaderCommand>(
        ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT);

    module.map<Opened, B2CHeaderRestartConfigurationCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
    module.map<Event, B2CHeaderForgetVisitorCommand>(AirApplicationEvent::VISITOR_FORGOTTEN);
    module.map<Opened, B2CHeaderCheckElvoAvailibilityCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
    module.map<Opened, B2CHeaderCheckFinanceAvailibilityCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
    module.map<Plan, B2CHeaderCheckProductPlanAvailibilityCommand>(Plan::PARSE_DATAS_COMPLETE);
    module.map<Plan, B2CHeaderCheckFinanceAvailibilityCommand>(Plan::PARSE_DATAS_COMPLETE);
    module.map<AirApplicationEvent, B2CHeaderAwaitModelCommand>(
        AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
    module.map<Opened, B2CHeaderUpdateColorCommand>(Opened::INIT_CONFIGURATION_GIVEN_UP);
    module.map<AirGlobalLoaderEvent, B2CHeaderLoadEndedCommand>(AirGlobalLoaderEvent::HIDE_LOADER);
}

} // namespace b2c
