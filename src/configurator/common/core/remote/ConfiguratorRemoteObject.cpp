#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"

#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

void ConfiguratorRemoteObject::created() {
    m_remoteObject = make<RemoteObject>(ConfiguratorConst::DROVIX_API_DEST);
    m_remoteObject->setEndpoint(ConfiguratorVarsSingleton::getInstance().endpoint);
    m_remoteObject->fault().add(Handler{this, &ConfiguratorRemoteObject::onFault});
}

void ConfiguratorRemoteObject::onFault(const Fault &fault) {
    if (fault.faultDetail.contains(ExceptionEvent::TARIF_CHANGE_EXCEPTION))
        dispatchToModules<ExceptionEvent>(ExceptionEvent::EXCEPTION_EVENT,
                                          ExceptionEvent::TARIF_CHANGE_EXCEPTION);
}

} // namespace common
