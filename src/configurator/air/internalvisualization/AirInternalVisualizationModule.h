#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace air {

class AirInternalVisualizationContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mappingsStandalone() override;
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

// The look around from the driver's seat. It shows the cube that its host has asked for, and tells
// AirSubModuleEvent::READY when the first one has ended loading, well or not.
class AirInternalVisualizationModule
    : public ModuleOf<AirInternalVisualizationContext, IInternalVisualizationModule> {};

} // namespace air
