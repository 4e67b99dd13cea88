#pragma once

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/air/restart/AirRestartApplicationManager.h"

namespace b2cphone {

class AirApplicationStateModel : public ConfiguratorActor, public IAirApplicationStateModel {
public:
    void init() override;
    void checkNetworkConnection() override;
    bool connectionDisabled() const override { return m_networkManager->connectionDisabled(); }

    // Somebody opened the application with an address, perhaps while it was running:
    // "corvane:?confuri=LINK&origin=NEWSLETTER". It counts when another argument follows it.
    void invoked(const QStringList &arguments);

private:
    void activated();
    void deactivated();
    void userPresent();
    void windowStateChanged();
    void extractURI(const QStringList &arguments);
    void openLink(const QString &link);

    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<IAirNetworkInterfaceManager> m_networkManager;
    Inject<AirLoadingBundleService> m_bundleService;
    Inject<AirRestartApplicationManager> m_restartManager;
    bool m_isInit = false;
    QList<QStringList> m_earlyInvocations; // before init(): no server is known yet
};

} // namespace b2cphone
