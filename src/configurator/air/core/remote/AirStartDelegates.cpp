#include "configurator/air/core/remote/AirStartDelegates.h"

#include "configurator/air/core/events/AirApplicationEvents.h"

namespace air {

namespace {

template <class E> Ref<E> faultEvent(const QString &type, const Fault &fault) {
    const auto event = make<E>(type);
    event->isFaultShown = !ConfiguratorRemoteObject::isRefusal(fault);
    return event;
}

} // namespace

void AirGetPlatformStatusAMFDelegateImpl::getPlatformStatus(const QString &version) {
    call<PlatformStatus>(
        u"getPlatformStatus"_s, {version},
        [this](PlatformStatus status) {
            dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT, status);
        },
        afterStandard(
            [this](const Fault &fault) {
                dispatch(faultEvent<AirPlatformEvent>(AirPlatformEvent::ERROR_STATUS_RESULT, fault));
            },
            Refusal::Untold));
}

void AirGetUrlServicesAMFDelegateImpl::getUrlServices() {
    const auto failed = afterStandard(
        [this](const Fault &fault) {
            dispatch(faultEvent<AirUrlServicesEvent>(AirUrlServicesEvent::ERROR_URL_SERVICES, fault));
        },
        Refusal::Untold);
    call<DUrlServices>(
        u"getURLServices"_s, {},
        [=, this](const Ref<DUrlServices> &services) {
            if (!services) return failed({{}, u"The answer names no services."_s, {}, {}});
            dispatch<AirUrlServicesEvent>(AirUrlServicesEvent::RESULT_URL_SERVICES, services);
        },
        failed);
}

void AirSelectLocaleAMFDelegateImpl::selectLocale(const QString &locale, bool refresh) {
    m_nextTry = nullptr;
    const FaultHandler tryAgain = Handler{
        this, [=, this](const Fault &) {
            m_nextTry = Clock::after(NEXT_TRY, Handler{this, [=, this] { selectLocale(locale, true); }});
        }};
    call(
        u"selectLocale"_s, {locale},
        [=, this](const Value &) {
            dispatchToModules<AirSelectLocaleEvent>(refresh ? AirSelectLocaleEvent::RESULT_REFRESH_LOCALE
                                                            : AirSelectLocaleEvent::RESULT_SELECT_LOCALE);
        },
        refresh ? tryAgain : standard(Refusal::Told));
}

} // namespace air
