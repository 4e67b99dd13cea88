#pragma once

#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/common/core/context/ConfiguratorActor.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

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
    // One whose text the language lacks is left out.
    Ref<B2CHelpVO> addHelp(const QString &id, const QString &textKey) {
        const auto help = make<B2CHelpVO>();
        help->id = id;
        help->title = ConfiguratorBundleUtil::getString(textKey);
        if (!ConfiguratorBundleUtil::isDefaultValue(help->title)) m_helps.push_back(help);
        return help;
    }

    AirHelpEvent::Helps m_helps;
};

} // namespace air
