#pragma once

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"

namespace air {

// A showroom tablet: it also knows the display player, which has the first address of the showroom's network.
class B2BMobileNetworkInterfaceManager : public MobileNetworkInterfaceManager {
public:
    static inline const QString MODE_AUTO = u"AirNetworkInterface :: Auto"_s;     // the address was derived
    static inline const QString MODE_MANUAL = u"AirNetworkInterface :: Manual"_s; // or typed
    QString mode() const override { return m_mode; }

    // A host, perhaps with a port. Anything else brings the derived address back.
    void setDisplayPlayerIP(const QString &host = {}) override;
    QString displayPlayerIP() const override; // an address in the settings goes before all others

private:
    QString derivedPlayer() const;

    Inject<AirConfigXmlManager> m_xmlManager;
    QString m_mode;
};

} // namespace air
