/*
 * Wires up the header's context: each override runs the base context's mapping, then adds the
 * header's own models, commands or mediators.
 */
#include "configurator/b2c/header/B2CHeaderModule.h"

#include "configurator/b2c/header/HeaderCommands.h"
#include "configurator/b2c/header/HeaderMediators.h"

namespace b2c {

void B2CHeaderContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    // One shared instance, because its isAwaitingModel and isStepComing flags carry state from one
    // command to the next.
    mapSingleton<B2CHeaderModel>();
    mapSingleton<B2CHeaderHelpModel>();
}

void B2CHeaderContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    mapHeaderCommands(*this);
}

void B2CHeaderContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<B2CHeaderView, B2CHeaderMediator>();
    mediators().map<B2CHeaderFirstStepView, B2CFirstStepMediator>();
    mediators().map<B2CHeaderSecondStepView, B2CSecondStepMediator>();
}

} // namespace b2c
