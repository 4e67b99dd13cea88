#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include "platform/core/Retry.h"

// The server's operations for the application itself. Each answer goes out as the event named beside it.
namespace air {

// The start needs its answers, and a line that has just come up often fails: each call is made a few times
// before anybody hears of it.
class StartAMFDelegate : public AbstractConfiguratorAMFDelegateImpl {
public:
    void created() override;

protected:
    using Ask = std::function<void()>;
    void begin(const Ask &ask);
    // Asks again, or ends in the standard handling and then the delegate's own.
    FaultHandler afterTries(const FaultHandler &then);

private:
    Ask m_ask;
    double m_begin = 0;
    Retry m_retry{1000, 4000};
};

class AirGetPlatformStatusAMFDelegateImpl : public StartAMFDelegate {
public:
    void getPlatformStatus(const QString &version); // AirPlatformEvent
};

class AirGetUrlServicesAMFDelegateImpl : public StartAMFDelegate {
public:
    void getUrlServices(); // AirUrlServicesEvent
};

class AirSelectLocaleAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    // AirSelectLocaleEvent, to the modules. The visitor hears only of the fault of a choice of his own.
    void selectLocale(const QString &locale, bool refresh = false);
};

} // namespace air
