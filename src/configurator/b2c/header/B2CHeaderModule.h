#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace b2c {

// The bar at the top: where the visitor is, and where he can go. Nobody addresses it; it follows the
// navigation, and lives from the first screen on.
class B2CHeaderContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

class B2CHeaderModule : public ModuleOf<B2CHeaderContext, IHeaderModule> {};

} // namespace b2c
