#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

namespace b2c {

// It ends with the step: the answer to an earlier visit never reaches a later one.
class RecapAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    // Only the last request is answered, with an UpdateRecapEvent.
    void loadRecap(const Ref<DConfiguration> &configuration);

private:
    int m_requests = 0;
};

void mapRecapCommands(Context &recap);

} // namespace b2c
