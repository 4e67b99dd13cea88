#pragma once

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"

class QHostAddress;

namespace air {

// A showroom tablet: it also knows the display player, which has the first address of the showroom's network.
class B2BMobileNetworkInterfaceManager : public AirNetworkInterfaceManager {
public:
    enum class Mode { Auto, Manual }; // the address was derived, or typed
    Mode mode() const { return m_mode; }

    // A host, perhaps with a port. Anything else brings the derived address back.
    void setDisplayPlayerIP(const QString &host = {});
    // The page that names what the player shows. An address in the settings goes before all others.
    QString displayPlayerIP() const;

    static QHostAddress playerOf(const QHostAddress &device);

private:
    Inject<IAirConfigXmlManager> m_xmlManager;
    Mode m_mode = Mode::Auto;
    QString m_address;
};

} // namespace air
