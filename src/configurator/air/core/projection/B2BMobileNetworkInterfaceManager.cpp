#include "configurator/air/core/projection/B2BMobileNetworkInterfaceManager.h"

#include <QNetworkInterface>
#include <QRegularExpression>

namespace air {

static QHostAddress deviceAddress() {
    QHostAddress address;
    const auto wireless = QNetworkInterface::interfaceFromName(u"en0"_s);
    for (const QNetworkAddressEntry &entry : wireless.addressEntries())
        if (entry.ip().protocol() == QAbstractSocket::IPv4Protocol) address = entry.ip();
    return address;
}

QHostAddress B2BMobileNetworkInterfaceManager::playerOf(const QHostAddress &device) {
    constexpr quint32 mask = 0xFFFFFFE0; // 255.255.255.224
    return QHostAddress((device.toIPv4Address() & mask) + 1);
}

void B2BMobileNetworkInterfaceManager::setDisplayPlayerIP(const QString &host) {
    static const QRegularExpression hostAndPort(uR"(^[\w.-]+(:\d{1,5})?\z)"_s);
    m_mode = hostAndPort.match(host).hasMatch() ? Mode::Manual : Mode::Auto;
    m_address = u"http://%1/playerconfig/switch.aspx"_s.arg(
        m_mode == Mode::Manual ? host : playerOf(deviceAddress()).toString());
}

QString B2BMobileNetworkInterfaceManager::displayPlayerIP() const {
    const QString configured = m_xmlManager->getPingServerUrl();
    return configured.isEmpty() ? m_address : configured;
}

} // namespace air
