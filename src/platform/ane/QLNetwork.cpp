/*
 * Finds out how the device is connected, by a different way on each system. Android names its
 * connection, and the name is translated; iOS lists its network interfaces, and the active ones
 * decide; elsewhere the type is UNKNOWN. Changes arrive as statuses, whose level is translated
 * into the type that the event carries.
 */
#include "platform/ane/QLNetwork.h"

namespace platform {

using enum ConnectionType;

static ConnectionType typeOnAndroid(const QString &name) {
    // A null name means that the answer was no text. A name other than the two below, even an
    // empty one, gives NONE.
    if (name.isNull()) return UNKNOWN;
    return name == u"WIFI" ? WIFI : name == u"MOBILE" ? CELLULAR : NONE;
}

static ConnectionType typeOnIos(const QList<NetworkInterface> &interfaces) {
    const auto isActive = [&](const QStringList &names) {
        return std::any_of(interfaces.begin(), interfaces.end(), [&](const NetworkInterface &one) {
            return one.active && names.contains(one.name);
        });
    };
    // Cellular is looked for first: with both pdp_ip0 and en0 active the answer is CELLULAR.
    if (isActive({u"pdp_ip0"_s, u"pdp_ip1"_s, u"pdp_ip2"_s})) return CELLULAR;
    return isActive({u"en0"_s, u"en1"_s}) ? WIFI : NONE;
}

QString toString(ConnectionType type) {
    static const QStringList names{u"none"_s, u"wifi"_s, u"cellular"_s, u"unknown"_s};
    // Uses the enumerator's value as an index, so the names must keep the order of ConnectionType.
    return u"Connection type : "_s + names[static_cast<int>(type)];
}

QLNetwork::QLNetwork()
    : QLExtension(ExtensionContext::NETWORK, u"network"_s, AskedOn::IosAndAndroid) {}

QList<NetworkInterface> QLNetwork::findInterfaces() {
    // Away from iOS the answer is an invalid QVariant, which converts to an empty list.
    return callOnIos(u"getInterfaces"_s).value<QList<NetworkInterface>>();
}

QString QLNetwork::connectionTypeName() {
    return m_device.isAndroid() ? textOf(call(u"getConnectivityTypeName"_s)) : toString(UNKNOWN);
}

ConnectionType QLNetwork::connectionType() {
    if (m_device.isAndroid()) return typeOnAndroid(connectionTypeName());
    return m_device.isIos() ? typeOnIos(findInterfaces()) : UNKNOWN;
}

void QLNetwork::relay(const QString &code, const QString &level) {
    static const QHash<QString, ConnectionType> types{
        {u"Cellular"_s, CELLULAR}, {u"Wifi"_s, WIFI}, {u"None"_s, NONE}};
    std::optional<ConnectionType> type;
    // Only a CHANGE gets a type, UNKNOWN when the level is not in the table; for other codes it
    // stays empty.
    if (code == NetworkEvent::CHANGE) type = types.value(level, UNKNOWN);
    dispatch<NetworkEvent>(code, code, level, type);
}

} // namespace platform
