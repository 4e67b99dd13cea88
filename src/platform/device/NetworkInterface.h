/*
 * Plain records of a network interface and its addresses; the numbers are -1 until somebody fills
 * them in.
 */
#pragma once

#include <QList>
#include <QString>

namespace platform {

struct InterfaceAddress {
    QString address, broadcast;
    int prefixLength = -1;
    QString ipVersion = u"IPV4"_s; // or "IPV6"
};

struct NetworkInterface {
    QString name, displayName; // "en0", "pdp_ip0"
    int mtu = -1;
    bool active = false;
    QString hardwareAddress;
    QList<InterfaceAddress> addresses;
};

} // namespace platform
