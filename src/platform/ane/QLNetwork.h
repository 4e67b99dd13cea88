/*
 * Declares the network wrapper, its connection types and its event. Callers can ask for the type
 * at any time while the service is there, or listen for CHANGE, which brings the new type along.
 */
#pragma once

#include <optional>

#include "platform/ane/QLExtension.h"
#include "platform/device/NetworkInterface.h"

namespace platform {

// toString() indexes its names by these values: a new enumerator needs a name at the same place.
enum class ConnectionType { NONE, WIFI, CELLULAR, UNKNOWN };
QString toString(ConnectionType type); // "Connection type : wifi"

class NetworkEvent : public StatusEvent {
public:
    static inline const QString ERROR = u"networkEventError"_s;
    static inline const QString CHANGE = u"networkEventChange"_s;
    static inline const QString INIT = u"networkEventInit"_s;

    NetworkEvent(const QString &type, const QString &code, const QString &message,
                 std::optional<ConnectionType> connectionType = {})
        : StatusEvent(type, code, message)
        , connectionType(connectionType) {}

    // Empty means that the event is not about a type, whereas UNKNOWN means that a change came
    // with an unfamiliar level.
    const std::optional<ConnectionType> connectionType; // of a CHANGE
};

// How the device is connected.
class QLNetwork : public QLExtension {
public:
    QLNetwork();

    // An empty list elsewhere, so emptiness alone does not mean that the device is offline.
    QList<NetworkInterface> findInterfaces(); // only iOS tells them
    QString connectionTypeName();             // in Android's own words
    ConnectionType connectionType();

private:
    void relay(const QString &code, const QString &level) override;
};

} // namespace platform
