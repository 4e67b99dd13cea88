#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace air {

class AirExternalVisualizationContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mappingsStandalone() override;
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

// The car on its turntable: turns under the finger, zooms and pans. A screen makes a new one, after it has
// set up AirExternalVisualizationImagesModel, and disposes it with itself. AirSubModuleEvent::READY tells
// that something shows, a stand-in at least.
class AirExternalVisualizationModule
    : public ModuleOf<AirExternalVisualizationContext, IExternalVisualizationModule> {
public:
    // While frozen it keeps its picture, whatever is loaded.
    void setDisableUpdateImageBatch(bool disabled);
};

} // namespace air
