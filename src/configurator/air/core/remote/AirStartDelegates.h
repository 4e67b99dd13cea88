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
    // AirSelectLocaleEvent, to the modules. A refresh that fails is no matter: the next one is due soon.
    void selectLocale(const QString &locale, bool refresh = false);
};

} // namespace air
