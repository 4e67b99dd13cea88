#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"

#include "business/Records.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

void ConfiguratorRemoteObject::created() {
    m_remoteObject = make<RemoteObject>(ConfiguratorConst::DROVIX_API_DEST);
    m_remoteObject->setEndpoint(ConfiguratorVarsSingleton::getInstance().endpoint);
    m_remoteObject->fault().add(Handler{this, &ConfiguratorRemoteObject::onFault});
}

bool ConfiguratorRemoteObject::isRefusal(const Fault &fault) {
    return bool(fault.rootCause.to<DException>());
}

void ConfiguratorRemoteObject::handleFault(const Fault &fault, Refusal) { noteFault(fault); }

FaultHandler ConfiguratorRemoteObject::stepFault() {
    return Handler{this, [this](const Fault &fault) { handleFault(fault, Refusal::EndsStep); }};
}

void ConfiguratorRemoteObject::noteFault(const Fault &fault) {
    if (fault.faultDetail.contains(ExceptionEvent::TARIF_CHANGE_EXCEPTION))
        dispatchToModules<ExceptionEvent>(ExceptionEvent::EXCEPTION_EVENT,
                                          ExceptionEvent::TARIF_CHANGE_EXCEPTION);
}

} // namespace common
