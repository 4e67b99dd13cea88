#pragma once

#include "configurator/b2c/finance/AirFinanceService.h"

namespace b2c {

class FinanceCommand : public Command {
protected:
    // Starts the simulator where there is financing. False where there is none.
    bool initializeSimulator();

    Inject<FinanceModel> m_model;
    Inject<AirFinanceManager> m_manager;
    Inject<AirFinanceService> m_service;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

// What keeps the finance model in step with the car, for the whole run.
void mapFinanceCommands(CommandMap &moduleCommands);

} // namespace b2c
