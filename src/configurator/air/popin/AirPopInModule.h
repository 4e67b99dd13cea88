#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace air {

// Turns the requests of PopInEvents.h into frames on top of everything else. It lives for the whole run.
class AirPopInContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

class AirPopInModule : public ModuleOf<AirPopInContext, IPopInModule> {};

} // namespace air
