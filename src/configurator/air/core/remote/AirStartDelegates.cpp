/*
 * Makes the start's calls to the server and sends their answers on as events. A start call is kept
 * as a closure by begin, which sends it at once; the fault handler from afterTries either has that
 * same closure sent again later or passes the fault to the standard handling and then to the
 * delegate's own event. Closure, counter and clock belong to the delegate, so each follows one
 * call at a time and a new begin takes the place of the last. The choice of a locale goes without
 * these repeats.
 */
#include "configurator/air/core/remote/AirStartDelegates.h"

#include "configurator/air/core/events/AirApplicationEvents.h"

namespace air {

namespace {

constexpr int TRIES = 3;           // after the first
constexpr double PATIENCE = 35000; // milliseconds: one call may have gone silent

template <class E> Ref<E> faultEvent(const QString &type, const Fault &fault) {
    const auto event = make<E>(type);
    event->isFaultShown = !ConfiguratorRemoteObject::isRefusal(fault);
    return event;
}

} // namespace

void StartAMFDelegate::created() {
    moduleBus()->addEventListener(AirApplicationEvent::RESTART_APPLICATION, // which asks anew
                                  Handler{this, [this] { m_retry.cancel(); }});
}

void StartAMFDelegate::begin(const Ask &ask) {
    // Kept before the first sending, because the handler from afterTries reads m_ask only when a
    // fault comes in.
    m_ask = ask;
    m_retry.reset();
    m_begin = Clock::now();
    m_ask();
}

FaultHandler StartAMFDelegate::afterTries(const FaultHandler &then) {
    return Handler{this, [=, this](const Fault &fault) {
                       // The clock is looked at only when a fault arrives: one that comes 36000 ms
                       // after begin ends the tries, even if nothing has been repeated yet.
                       const bool isOver = m_retry.count() == TRIES || Clock::now() - m_begin > PATIENCE;
                       // A refusal ends the tries at once, whatever the count and the time.
                       if (isOver || ConfiguratorRemoteObject::isRefusal(fault))
                           return amfRequest->handleFault(fault, Refusal::EndsStart,
                                                          Handler{this, [=] { then(fault); }});
                       m_retry.later(Handler{this, m_ask});
                   }};
}

void AirGetPlatformStatusAMFDelegateImpl::getPlatformStatus(const QString &version) {
    const auto failed = afterTries(
        Handler{this, [this](const Fault &fault) {
                    dispatch(faultEvent<AirPlatformEvent>(AirPlatformEvent::ERROR_STATUS_RESULT, fault));
                }});
    begin([=, this] {
        call<PlatformStatus>(
            u"getPlatformStatus"_s, {version},
            [this](PlatformStatus status) {
                dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT, status);
            },
            failed);
    });
}

void AirGetUrlServicesAMFDelegateImpl::getUrlServices() {
    const auto failed = afterTries(
        Handler{this, [this](const Fault &fault) {
                    dispatch(faultEvent<AirUrlServicesEvent>(AirUrlServicesEvent::ERROR_URL_SERVICES, fault));
                }});
    begin([=, this] {
        call<DUrlServices>(
            u"getURLServices"_s, {},
            [=, this](const Ref<DUrlServices> &services) {
                // An answer without services takes the way of a fault, so it is asked for again
                // too and listeners of the result never get a null from here.
                if (!services) return failed({{}, u"The answer names no services."_s, {}, {}});
                dispatch<AirUrlServicesEvent>(AirUrlServicesEvent::RESULT_URL_SERVICES, services);
            },
            failed);
    });
}

void AirSelectLocaleAMFDelegateImpl::selectLocale(const QString &locale, bool refresh) {
    const FaultHandler untold = Handler{this, [](const Fault &) {}}; // whatever is asked next tries again
    call(
        ConfiguratorRemoteObject::SELECT_LOCALE, {locale},
        [=, this](const Value &) {
            dispatchToModules<AirSelectLocaleEvent>(refresh ? AirSelectLocaleEvent::RESULT_REFRESH_LOCALE
                                                            : AirSelectLocaleEvent::RESULT_SELECT_LOCALE,
                                                    locale);
        },
        refresh ? untold : afterStandard([this](const Fault &) {
            dispatchToModules<AirSelectLocaleEvent>(AirSelectLocaleEvent::FAULT_SELECT_LOCALE);
        }));
}

} // namespace air
