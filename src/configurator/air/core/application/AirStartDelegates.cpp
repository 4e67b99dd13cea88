/*
 * Puts the server questions of the start and turns each answer into an event. Platform status and
 * service addresses answer on the delegate's own bus, with an error event for a fault; the choice
 * of a locale answers to all modules. Faults pass through afterStandard() before they become
 * events.
 */
#include "configurator/air/core/application/AirStartDelegates.h"

#include "configurator/air/core/application/AirApplicationEvents.h"
#include "configurator/air/core/application/AirConfiguratorRemoteObject.h"

namespace air {

namespace {

// The flag is set before the event is dispatched, so that a listener can avoid telling the visitor
// of the same fault twice.
template <class E> Ref<E> faultEvent(const QString &type, const Fault &fault) {
    const auto event = make<E>(type);
    event->isFaultShown = AirConfiguratorRemoteObject::isToldToVisitor(fault);
    return event;
}

} // namespace

void AirGetPlatformStatusAMFDelegateImpl::getPlatformStatus(const QString &version) {
    call<PlatformStatus>(
        QStringLiteral("getPlatformStatus"), {version},
        [this](PlatformStatus status) {
            dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT, status);
        },
        afterStandard([this](const Fault &fault) {
            dispatch(faultEvent<AirPlatformEvent>(AirPlatformEvent::ERROR_STATUS_RESULT, fault));
        }));
}

void AirGetUrlServicesAMFDelegateImpl::getUrlServices() {
    // One handler for two ends: a fault of the call, and an answer without content.
    const auto failed = afterStandard([this](const Fault &fault) {
        dispatch(faultEvent<AirUrlServicesEvent>(AirUrlServicesEvent::ERROR_URL_SERVICES, fault));
    });
    call<DUrlServices>(
        QStringLiteral("getURLServices"), {},
        [=, this](const Ref<DUrlServices> &services) {
            // An answer can arrive and still be null. It becomes a fault here, so
            // RESULT_URL_SERVICES always carries services.
            if (!services) return failed({{}, QStringLiteral("The answer names no services."), {}, {}});
            dispatch<AirUrlServicesEvent>(AirUrlServicesEvent::RESULT_URL_SERVICES, services);
        },
        failed);
}

void AirSelectLocaleAMFDelegateImpl::selectLocale(const QString &locale, bool refresh) {
    // The server gets the same call in both cases; refresh only decides which result event
    // follows.
    call(QStringLiteral("selectLocale"), {locale}, [=, this](const Value &) {
        dispatchToModules<AirSelectLocaleEvent>(refresh ? AirSelectLocaleEvent::RESULT_REFRESH_LOCALE
                                                        : AirSelectLocaleEvent::RESULT_SELECT_LOCALE);
    });
}

} // namespace air
