#pragma once

#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

// The base of a step's help: its subclass fills the list, announces it with INIT, and it ends with the step.
class AirAbstractHelpModel : public ConfiguratorModuleActor {
public:
    void updateHelpVO(const QString &id, const HelpChange &change) {
        dispatchToModules<AirHelpEvent>(AirHelpEvent::UPDATE_ELEMENT, id, change);
    }
    void dispose() override {
        if (!m_helps.empty())
            dispatchToModules<AirHelpEvent>(AirHelpEvent::CLEAR, std::exchange(m_helps, {}));
        ConfiguratorModuleActor::dispose();
    }

protected:
    AirHelpEvent::Helps m_helps;
};

} // namespace air
