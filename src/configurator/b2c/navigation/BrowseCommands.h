#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "platform/mvc/CommandMap.h"

namespace b2c {

// Carries out a request to move, or holds it while the shown module has picks on their way or wants to
// finish something.
class AirBrowseChangeModuleCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirBrowseEvent> m_event;
    Inject<SelectionQueue> m_selections;

public:
    void execute() override;
};

// Holds a request for the car in the same way.
class TakeCarCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<TakeCarEvent> m_event;
    Inject<SelectionQueue> m_selections;

public:
    void execute() override;
};

class AirBrowseModuleReadyCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override { m_browseModel->changedModuleIsReady(); }
};

// On to the car, once there is one: a link may leave level and motor to the visitor.
class AirOpenConfiguratorCommand : public Command {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        const auto &cart = *m_coreModel->currentCart;
        dispatchToModules(AirBrowseShortcut::browseToModule(cart.equipmentLevel && cart.motor
                                                                ? AirModuleOrigin::VISUALIZATION
                                                                : AirModuleOrigin::EQUIPMENTS_MOTORS));
    }
};

void mapBrowseCommands(CommandMap &moduleCommands);

} // namespace b2c
