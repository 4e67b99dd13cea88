#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace b2c {

// What the cart holds: a tab at the right edge of the steps counts it, and opens it as a list in the side
// panel. There is one for the whole run, and its own view stays empty.
class B2CTimelineContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

class B2CTimelineModule : public ModuleOf<B2CTimelineContext, ITimelineModule> {};

} // namespace b2c
