#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"

#include "business/Records.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/net/Operations.h"

namespace common {

void ConfiguratorRemoteObject::created() {
    m_remoteObject = make<RemoteObject>(ConfiguratorConst::DROVIX_API_DEST);
    m_remoteObject->setEndpoint(ConfiguratorVarsSingleton::getInstance().endpoint);
    moduleBus()->addEventListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                                  Handler{this, [this] { m_unconfirmed.clear(); }});
}

void ConfiguratorRemoteObject::send(Call call) {
    if (call.operation == SELECT_LOCALE) return transmit(call);
    if (m_isLocaleDue || isOnlyOnce(call.operation)) call.needsLocale = true;
    if (call.needsLocale && !m_selections) selectLocale();
    m_selections ? m_waiting.push_back(call) : transmit(call);
}

void ConfiguratorRemoteObject::transmit(const Call &call) {
    const bool selectsLocale = call.operation == SELECT_LOCALE;
    m_selections += selectsLocale;
    m_remoteObject->call(call.operation, call.arguments,
                         Handler{this,
                                 [=, this](const Value &answer) {
                                     m_unconfirmed.remove(call.operation);
                                     handle(call, call.onResult, answer);
                                     if (selectsLocale) localeSelected(nullptr);
                                 }},
                         Handler{this, [=, this](const Fault &fault) {
                                     failed(call, fault);
                                     if (selectsLocale) localeSelected(&fault);
                                 }});
}

void ConfiguratorRemoteObject::localeSelected(const Fault *fault) {
    m_isLocaleDue = fault;
    if (--m_selections) return;
    for (const Call &call : std::exchange(m_waiting, {})) {
        if (!fault)
            transmit(call);
        else if (call.needsLocale)
            tellFault(call, *fault);
        else
            send(call);
    }
}

void ConfiguratorRemoteObject::failed(Call call, const Fault &fault) {
    if (fault.faultCode == SESSION_LOST && !std::exchange(call.needsLocale, true)) return send(call);
    if (isOnlyOnce(call.operation) && !isRefusal(fault)) m_unconfirmed.insert(call.operation);
    tellFault(call, fault);
}

void ConfiguratorRemoteObject::tellFault(const Call &call, Fault fault) {
    if (m_unconfirmed.contains(call.operation)) fault.faultCode = UNCERTAIN;
    handle(call, call.onFault, fault);
}

template <class H, class A>
void ConfiguratorRemoteObject::handle(const Call &call, const H &handler, const A &answer) {
    call.answered();
    const Repeat outer = std::exchange(m_repeat, [=, this](const Callback<> &answered) {
        send({call.operation, call.arguments, call.onResult, call.onFault, answered});
    });
    handler(answer);
    m_repeat = outer;
}

bool ConfiguratorRemoteObject::isRefusal(const Fault &fault) {
    return bool(fault.rootCause.to<DException>());
}

void ConfiguratorRemoteObject::handleFault(const Fault &fault, Refusal, const Callback<> &ended) {
    noteFault(fault);
    ended();
}

void ConfiguratorRemoteObject::noteFault(const Fault &fault) {
    if (fault.faultDetail.contains(ExceptionEvent::TARIF_CHANGE_EXCEPTION))
        dispatchToModules<ExceptionEvent>(ExceptionEvent::EXCEPTION_EVENT,
                                          ExceptionEvent::TARIF_CHANGE_EXCEPTION);
}

} // namespace common
