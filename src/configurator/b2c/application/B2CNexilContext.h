#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"

namespace b2c {

// The context that all others stand on: made once on the stage, it lives as long as the application. Making
// it starts everything.
class B2CNexilContext : public ConfiguratorCoreContext {
public:
    explicit B2CNexilContext(const Ref<Stage> &stage)
        : ConfiguratorCoreContext(stage)
        , m_stage(stage) {}

    void startup() override;

protected:
    void mapTypes() override;
    void mapSingletons() override;
    void mapCommands() override;

private:
    void bootDisplay();
    void createRootView();

    const Ref<Stage> m_stage;
    Ref<IAirApplicationViewController> m_view;
};

} // namespace b2c
