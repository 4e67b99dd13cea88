#pragma once

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "configurator/common/core/context/ConfiguratorActor.h"
#include "platform/net/HttpLoader.h"

namespace air {

// Asks the showroom's display player again and again whether it still shows what it should. When it doesn't,
// the asking ends, and AirProjectionEvent::PING_ERROR tells all modules.
class B2BPingServerManager : public ConfiguratorModuleActor {
public:
    void created() override;
    void dispose() override;

    void setupPingServer(const QString &address, double seconds = 0.5);
    void startPing();
    void stopPing(); // a question that is on its way may still end in the error
    bool running() const { return m_running; }

private:
    void answered(const QByteArray &answer);
    void onServerURLError();
    void onPingResponseError();

    Inject<IAirNetworkInterfaceManager> m_networkManager;
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    QString m_address;
    double m_seconds = 0.5;
    bool m_running = false;
};

} // namespace air
