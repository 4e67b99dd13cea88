#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include "platform/core/Clock.h"

// The server's operations for the application itself. Each answer goes out as the event named beside it.
namespace air {

class AirGetPlatformStatusAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    void getPlatformStatus(const QString &version); // AirPlatformEvent
};

class AirGetUrlServicesAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    void getUrlServices(); // AirUrlServicesEvent
};

class AirSelectLocaleAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    // AirSelectLocaleEvent, to the modules. The visitor hears of the fault of a choice of his own; a refresh
    // is tried again until it succeeds.
    void selectLocale(const QString &locale, bool refresh = false);

private:
    static constexpr double NEXT_TRY = 10000; // milliseconds
    Clock::CallToken m_nextTry;
};

} // namespace air
