#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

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
    void selectLocale(const QString &locale, bool refresh = false); // AirSelectLocaleEvent, to the modules
};

} // namespace air
