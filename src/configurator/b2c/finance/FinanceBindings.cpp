/*
 * Makes the simulator context, manager and service single instances, so that the finance commands
 * and the step share one extension, codeList and lock, then maps the commands and the step's
 * class.
 */
#include "configurator/b2c/finance/FinanceBindings.h"

#include "configurator/b2c/finance/B2CFinanceModule.h"
#include "configurator/b2c/finance/FinanceCommands.h"
#include "configurator/b2c/simulator/KestraSimulator.h"

namespace b2c {

void bindFinance(Context &root) {
    auto &injector = root.injector();
    injector.mapSingleton<IKestraContext, KestraSimulator>();
    injector.mapSingleton<AirFinanceManager>();
    injector.mapSingleton<AirFinanceService>();
    mapFinanceCommands(root.moduleCommands());
    MortiseFactory::getInstance().setClass<IFinanceModule, B2CFinanceModule>();
}

} // namespace b2c
