#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace b2c {

class B2CFinanceContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

// The step holds the simulator's view as a child, so the page slides with it, gives way to the timeline, and
// can cover nothing else. It has the page loaded anew when that has failed or the car has changed.
class B2CFinanceModule : public ModuleOf<B2CFinanceContext, IFinanceModule> {
    void addedToStage() override;
};

} // namespace b2c
