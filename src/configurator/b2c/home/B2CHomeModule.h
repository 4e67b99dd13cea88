#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2c/navigation/EditionModules.h"

namespace b2c {

// The first screen: a car that turns, its name, the ways into a configuration, and the leads.
class B2CHomeContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

class B2CHomeModule : public ModuleOf<B2CHomeContext, IHomeModule> {};

} // namespace b2c
