/*
 * Declares the picker as a module with a context of its own, which extends the core mappings with
 * the picker's manager, startup command, view and mediator.
 */
#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace air {

class AirMultiLangContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mappingsStandalone() override;
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

// The language picker.
class AirMultiLangModule : public ModuleOf<AirMultiLangContext, IMultiLangModule> {
public:
    AirMultiLangModule();
};

} // namespace air
