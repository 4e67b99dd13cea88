#pragma once

#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "platform/net/HttpLoader.h"

namespace b2cphone {

// Fetches the country's settings, takes them and keeps them for a start without the server.
class ServerSettingsService : public ConfiguratorActor {
public:
    void created() override;
    // A new request replaces the running one. The failure comes with the HTTP status; 0: no answer.
    void load(const Callback<> &taken, const Callback<int> &failed);

    bool isRetryDue = false; // the start has failed or is made again: there may be settings by now

private:
    void received(const QByteArray &bytes);
    void failed() { std::exchange(m_failed, nullptr)(m_loader->httpStatus()); }

    Inject<IAirConfigBaseXmlManager> m_configBase;
    Inject<IAirConfigXmlManager> m_xmlConfig;
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    Callback<> m_taken;
    Callback<int> m_failed;
};

} // namespace b2cphone
