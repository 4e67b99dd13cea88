#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"
#include "platform/net/RemoteObject.h"

namespace common {

// What follows when the server itself refuses a call, with one of its exception records. Where it can't be
// reached the visitor always gets a message.
enum class Refusal {
    Told,    // the visitor gets a message
    Untold,  // the caller has its own way on
    EndsStep // the step can't do without it, whatever the fault
};

// The one way to the configurator server. It reads the endpoint from the settings when it is made, that is
// when the first delegate is asked for.
class ConfiguratorRemoteObject : public ConfiguratorModuleActor {
public:
    void created() override;

    const Ref<RemoteObject> &remoteObject() const { return m_remoteObject; }

    // The standard handling of a fault. Calls without a fault handler of their own end here; the others call
    // it when they want it.
    void onFault(const Fault &fault) { handleFault(fault, Refusal::Told); }
    virtual void handleFault(const Fault &fault, Refusal refusal);
    // For what the step of the moment can't do without. When he has left it nobody misses that any more.
    virtual FaultHandler stepFault();
    void noteFault(const Fault &fault); // of a call that nobody waits for
    static bool isRefusal(const Fault &fault);

private:
    Ref<RemoteObject> m_remoteObject;
};

// What the delegates inject; the application maps its own subclass to it.
using IConfiguratorRemoteObject = ConfiguratorRemoteObject;

} // namespace common
