#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"
#include "platform/net/RemoteObject.h"

namespace common {

// The one way to the configurator server. It reads the endpoint from the settings when it is made, that is
// when the first delegate is asked for.
class ConfiguratorRemoteObject : public ConfiguratorModuleActor {
public:
    void created() override;

    const Ref<RemoteObject> &remoteObject() const { return m_remoteObject; }

    // The standard handling of a fault. Calls without a fault handler of their own end here; the others call
    // it when they want it.
    virtual void onFault(const Fault &fault);

private:
    Ref<RemoteObject> m_remoteObject;
};

// What the delegates inject; the application maps its own subclass to it.
using IConfiguratorRemoteObject = ConfiguratorRemoteObject;

} // namespace common
