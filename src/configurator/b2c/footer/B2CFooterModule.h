#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace b2c {

class B2CFooterContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

// The one footer of the run. The steps take it in turn; it starts when the first one does.
class B2CFooterModule : public ModuleOf<B2CFooterContext, IFooterModule> {
public:
    B2CFooterModule() { setMouseEnabled(false); }
    double height() const override { return numChildren() > 0 ? getChildAt(0)->height() : 0; }
    void dispose() override {} // it outlives the step that holds it
};

} // namespace b2c
