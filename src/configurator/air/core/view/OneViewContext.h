#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace air {

// The context of a screen that is one view with its mediator, added by the start-up command.
template <class StartupCommand, class View, class ViewMediator>
class OneViewContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        using Start = ConfiguratorContextModuleEvent;
        commands().template map<Start, StartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    }

    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        mediators().template map<View, ViewMediator>();
    }
};

} // namespace air
