#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"

#include "business/Records.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

void ConfiguratorRemoteObject::created() {
    m_remoteObject = make<RemoteObject>(ConfiguratorConst::DROVIX_API_DEST);
    m_remoteObject->setEndpoint(ConfiguratorVarsSingleton::getInstance().endpoint);
}

void ConfiguratorRemoteObject::send(const Call &call, const Callback<> &answered) {
    const auto handle = [=, this](const auto &handler, const auto &answer) {
        answered();
        const Repeat outer = std::exchange(m_repeat, [=, this](const Callback<> &next) { send(call, next); });
        handler(answer);
        m_repeat = outer;
    };
    const FaultHandler onFault =
        call.onFault ? call.onFault : Handler{this, &ConfiguratorRemoteObject::onFault};
    m_remoteObject->call(call.operation, call.arguments,
                         Handler{this, [=](const Value &answer) { handle(call.onResult, answer); }},
                         Handler{this, [=](const Fault &fault) { handle(onFault, fault); }});
}

bool ConfiguratorRemoteObject::isRefusal(const Fault &fault) {
    return bool(fault.rootCause.to<DException>());
}

void ConfiguratorRemoteObject::handleFault(const Fault &fault, Refusal, const Callback<> &ended) {
    noteFault(fault);
    ended();
}

FaultHandler ConfiguratorRemoteObject::stepFault() {
    return Handler{this, [this](const Fault &fault) { handleFault(fault, Refusal::EndsStep); }};
}

void ConfiguratorRemoteObject::noteFault(const Fault &fault) {
    if (fault.faultDetail.contains(ExceptionEvent::TARIF_CHANGE_EXCEPTION))
        dispatchToModules<ExceptionEvent>(ExceptionEvent::EXCEPTION_EVENT,
                                          ExceptionEvent::TARIF_CHANGE_EXCEPTION);
}

} // namespace common
