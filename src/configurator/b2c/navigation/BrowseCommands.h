#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/SelectionQueue.h"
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

class AirBrowseModuleReadyCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override { m_browseModel->changedModuleIsReady(); }
};

// The level and the motor are chosen: on to the car.
class AirOpenConfiguratorCommand : public Command {
public:
    void execute() override {
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::VISUALIZATION));
    }
};

void mapBrowseCommands(CommandMap &moduleCommands);

} // namespace b2c
