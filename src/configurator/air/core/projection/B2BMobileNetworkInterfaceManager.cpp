/*
 * Works out the address of the display player, either from a typed host or from the tablet's own
 * network address. An address in the settings overrides both when it is read, but leaves the mode
 * as it is.
 */
#include "configurator/air/core/projection/B2BMobileNetworkInterfaceManager.h"

#include <QHostAddress>
#include <QRegularExpression>

namespace air {

QString B2BMobileNetworkInterfaceManager::derivedPlayer() const {
    constexpr quint32 mask = 0xFFFFFFE0; // 255.255.255.224
    QHostAddress device;
    for (const NetworkInterface &candidate : m_network->findInterfaces())
        for (const InterfaceAddress &entry : candidate.addresses)
            if (candidate.displayName == u"en0" && entry.ipVersion == u"IPV4")
                device.setAddress(entry.address);
    // Clears the last five bits and adds one: a last byte of 77 becomes 64, then 65.
    return QHostAddress((device.toIPv4Address() & mask) + 1).toString();
}

void B2BMobileNetworkInterfaceManager::setDisplayPlayerIP(const QString &host) {
    // "player:8080" passes; an empty text or one with a slash doesn't. Unlike $, \z also refuses a
    // trailing line break.
    static const QRegularExpression hostAndPort(uR"(^[\w.-]+(:\d{1,5})?\z)"_s);
    const bool isTyped = hostAndPort.match(host).hasMatch();
    m_mode = isTyped ? MODE_MANUAL : MODE_AUTO;
    m_playerAddress = u"http://%1/playerconfig/switch.aspx"_s.arg(isTyped ? host : derivedPlayer());
}

QString B2BMobileNetworkInterfaceManager::displayPlayerIP() const {
    const QString configured = m_xmlManager->getPingServerUrl();
    return configured.isEmpty() ? m_playerAddress : configured;
}

} // namespace air
