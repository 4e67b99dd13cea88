/*
 * Passes calls to the server and holds them back while the locale of its session is in doubt. A
 * call goes from start() through send() to transmit(), or waits in m_waiting until
 * localeSelected() releases it. Outcomes reach the caller through handle(), which also lets the
 * call be repeated and counts orders and mails. A lost session makes the locale due again and
 * gives the call one more try.
 */
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"

#include "business/Records.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/data/AmfWriter.h"
#include "platform/net/Operations.h"

namespace common {

void ConfiguratorRemoteObject::created() {
    m_remoteObject = make<RemoteObject>(ConfiguratorConst::DROVIX_API_DEST);
    m_remoteObject->setEndpoint(ConfiguratorVarsSingleton::getInstance().endpoint);
    moduleBus()->addEventListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                                  Handler{this, [this] { m_unconfirmed.clear(); }});
}

void ConfiguratorRemoteObject::start(const Call &call) {
    // The first one after a pause begins a new count, so an earlier failure no longer weighs on
    // m_haveAllArrived.
    if (isOnlyOnce(call.operation) && !m_sending++) m_haveAllArrived = true;
    send(call);
}

void ConfiguratorRemoteObject::send(Call call) {
    const bool waits = m_isLocaleDue || isOnlyOnce(call.operation);
    if (call.operation == SELECT_LOCALE || !waits) return transmit(call);
    const bool isFirst = !m_selections;
    if (isFirst) call.needsLocale = true;
    call.arguments = copiesOf(call.arguments); // the visitor may go on changing the car
    // Queued before the locale is selected: transmit() takes a selection for a mere reminder when
    // nothing waits and no locale is due.
    m_waiting.push_back(call);
    if (isFirst) selectLocale();
    if (m_selections) return;
    for (const Call &each : std::exchange(m_waiting, {})) transmit(each); // no locale is known yet
}

void ConfiguratorRemoteObject::transmit(const Call &call) {
    const bool selectsLocale = call.operation == SELECT_LOCALE;
    // The market includes the session id, so the same locale in a new session is due again.
    if (selectsLocale && marketOf(call) != m_market) m_isLocaleDue = true;
    const bool isReminder = selectsLocale && !m_isLocaleDue && m_waiting.empty();
    if (selectsLocale && !isReminder) ++m_selections;
    m_remoteObject->call(call.operation, call.arguments,
                         Handler{this,
                                 [=, this](const Value &answer) {
                                     // An answer settles the doubt that an earlier try of this
                                     // operation has left.
                                     m_unconfirmed.remove(call.operation);
                                     handle(call, call.onResult, answer);
                                     if (selectsLocale) localeSelected(call, isReminder, nullptr);
                                 }},
                         Handler{this,
                                 [=, this](const Fault &fault) {
                                     // Comes before localeSelected(): when a lost session makes
                                     // this selection go out again, m_selections rises from 1 to 2
                                     // and then falls to 1, so the waiting calls stay where they
                                     // are.
                                     failed(call, fault);
                                     if (selectsLocale) localeSelected(call, isReminder, &fault);
                                 }},
                         isReminder, call.needsLocale);
}

// What comes to its end after another language was chosen may also have reached the server after it.
void ConfiguratorRemoteObject::localeSelected(const Call &selection, bool isReminder, const Fault *fault) {
    const bool isPresent = localeOf(selection) == ConfiguratorVarsSingleton::getInstance().locale;
    if (!fault) m_market = marketOf(selection);
    // A fault for the present locale changes nothing here: if it was due, it still is.
    if (!fault || !isPresent) m_isLocaleDue = !isPresent;
    if (isReminder || --m_selections) return;
    // A server that has never taken a locale serves us in its own.
    const bool canDoWithout = fault && isRefusal(*fault) && m_market.isEmpty();
    // Emptied first, because send() may put calls back into the queue.
    for (Call &call : std::exchange(m_waiting, {})) {
        // Say A caused the selection and B joined it. When it fails, A is told the fault, while B
        // is only marked and causes a selection of its own. If that fails too, B is told.
        const bool hadItsTry = fault && std::exchange(call.needsLocale, true);
        if (hadItsTry && !canDoWithout)
            tellFault(call, *fault);
        else if (hadItsTry || (!fault && isPresent))
            transmit(call);
        else
            send(call);
    }
}

void ConfiguratorRemoteObject::failed(Call call, const Fault &fault) {
    const bool isSessionNew = fault.faultCode == SESSION_LOST;
    if (isSessionNew) m_isLocaleDue = true;
    // Only the first loss of the session is made up for in silence; a second one goes to the
    // caller.
    if (isSessionNew && !std::exchange(call.needsLocale, true)) return send(call);
    if (isOnlyOnce(call.operation) && !isRefusal(fault)) m_unconfirmed.insert(call.operation);
    tellFault(call, fault);
}

void ConfiguratorRemoteObject::tellFault(const Call &call, Fault fault) {
    // Even a clear refusal becomes uncertain here if an earlier try of the operation may have
    // arrived.
    if (m_unconfirmed.contains(call.operation)) fault.faultCode = UNCERTAIN;
    if (isOnlyOnce(call.operation)) m_haveAllArrived = false;
    handle(call, call.onFault, fault);
}

template <class H, class A>
void ConfiguratorRemoteObject::handle(const Call &call, const H &handler, const A &answer) {
    call.answered();
    const bool outerIsSent = std::exchange(m_isSent, isOnlyOnce(call.operation));
    // Handlers can run inside one another, so the outer call's state is put back afterwards. A
    // repeat goes through start() as a new call, with needsLocale unset.
    const Repeat outer = std::exchange(m_repeat, [=, this](const Callback<> &answered) {
        start({call.operation, call.arguments, call.onResult, call.onFault, answered});
    });
    handler(answer);
    m_repeat = outer;
    m_isSent = outerIsSent;
    // Counted down after the handler: a repeat from within it takes m_sending from 1 to 2 and back
    // to 1, so the end isn't announced too early, and a noteRefusal() there still counts.
    if (isOnlyOnce(call.operation) && !--m_sending) sendingEnded.dispatch(m_haveAllArrived);
}

bool ConfiguratorRemoteObject::isRefusal(const Fault &fault) {
    return bool(fault.rootCause.to<DException>());
}

// Here nobody is asked, so the handling ends at once and the kind of refusal plays no part.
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
