#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

// The widgets that stand behind the component interfaces.
class AirComponentFactorySignature : public AbstractFactorySignature {
protected:
    void build() override;
};

} // namespace air
