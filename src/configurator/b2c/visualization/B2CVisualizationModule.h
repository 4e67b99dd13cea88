#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace b2c {

// The 360° step. It hosts the turntable, the interior and the toolbox, each a module of its own that it meets
// on the module bus alone, and decides which pictures of the car are loaded when.
class B2CVisualizationContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

class B2CVisualizationModule : public ModuleOf<B2CVisualizationContext, IVisualizationModule> {};

} // namespace b2c
