#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/faq/FAQViewManager.h"

namespace air {

class AirModuleFAQContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapMediators() override;
};

// Made for each opening, and gone when it has faded out.
class AirFAQModule : public ModuleOf<AirModuleFAQContext, IFAQModule> {};

} // namespace air
