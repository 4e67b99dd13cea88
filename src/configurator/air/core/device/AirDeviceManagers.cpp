#include "configurator/air/core/device/AirDeviceManagers.h"

#include <QLocale>
#include <QNetworkInformation>
#include <QSettings>

namespace air {

QString AirMobileSettingsManager::getValueForKey(const QString &key) const {
    return QSettings().value(key).toString();
}

QString AirDetectionManager::getLangCode() const {
    return QLocale::languageToCode(QLocale::system().language());
}

QString AirDetectionManager::getRegionCode() const {
    return QLocale::territoryToCode(QLocale::system().territory());
}

void MobileNetworkInterfaceManager::created() {
    QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::TransportMedium);
    if (const auto *network = QNetworkInformation::instance()) {
        const auto changed = [signal = networkChanged] { signal.dispatch(); };
        QObject::connect(network, &QNetworkInformation::transportMediumChanged, changed);
        QObject::connect(network, &QNetworkInformation::reachabilityChanged, changed);
    }
    checkConnectionType();
}

void MobileNetworkInterfaceManager::checkConnectionType() {
    const auto *network = QNetworkInformation::instance();
    if (!network) return;
    using Medium = QNetworkInformation::TransportMedium;
    const Medium medium = network->transportMedium();
    if (network->reachability() == QNetworkInformation::Reachability::Disconnected)
        m_connection = Connection::None;
    else if (medium == Medium::Cellular)
        m_connection = Connection::Cellular;
    else if (medium == Medium::WiFi || medium == Medium::Ethernet)
        m_connection = Connection::Wifi;
    else
        m_connection = Connection::Unknown;
}

} // namespace air
