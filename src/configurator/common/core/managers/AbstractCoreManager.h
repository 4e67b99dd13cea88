#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace common {

// The base of the data managers: each holds one kind of server data for a step and tells on itself when it
// has changed. dispatch() sends to those who listen to the manager; the buses stand beside it.
class AbstractCoreManager : public EventDispatcher, public ConfiguratorModuleActor {
public:
    using EventDispatcher::dispatch;

    bool dataParsed = false;
};

} // namespace common
