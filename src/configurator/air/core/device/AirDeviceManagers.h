#pragma once

#include "platform/events/Signal.h"

// What the device knows of its owner, its place and its network. A desktop is asked nothing: it says the same
// everywhere.
namespace air {

// What the owner has set for the application outside of it.
class IAirSettingsManager : public virtual Object {
public:
    virtual void init(const Callback<> &ready) = 0;
    virtual QString getValueForKey(const QString &key) const = 0; // empty when it is not set
};

class AirSettingsManager : public IAirSettingsManager { // desktops and Android
public:
    void init(const Callback<> &ready) override { ready(); }
    QString getValueForKey(const QString &) const override { return {}; }
};

class AirMobileSettingsManager : public AirSettingsManager { // iOS
public:
    QString getValueForKey(const QString &key) const override;
};

class IAirDetectionManager : public virtual Object {
public:
    virtual void initialize(const Callback<> &ready) = 0;
    virtual QString getLangCode() const = 0;   // "fr"
    virtual QString getRegionCode() const = 0; // "FR"
};

class AirEmptyDetectionManager : public IAirDetectionManager {
public:
    void initialize(const Callback<> &ready) override { ready(); }
    QString getLangCode() const override { return u"fr"_s; }
    QString getRegionCode() const override { return u"fr"_s; }
};

class AirDetectionManager : public AirEmptyDetectionManager {
public:
    QString getLangCode() const override;
    QString getRegionCode() const override;
};

class IAirNetworkInterfaceManager : public virtual Object {
public:
    virtual void checkConnectionType() = 0; // reads it anew
    virtual bool cellularActivated() const = 0;
    virtual bool wifiActivated() const = 0;
    virtual bool connectionDisabled() const = 0;
    const Signal<> networkChanged;
};

class AirNetworkInterfaceManager : public IAirNetworkInterfaceManager {
public:
    void checkConnectionType() override {}
    bool cellularActivated() const override { return false; }
    bool wifiActivated() const override { return true; }
    bool connectionDisabled() const override { return false; }
};

class MobileNetworkInterfaceManager : public IAirNetworkInterfaceManager {
public:
    void created() override;
    void checkConnectionType() override;
    bool cellularActivated() const override { return m_connection == Connection::Cellular; }
    bool wifiActivated() const override { return m_connection == Connection::Wifi; }
    bool connectionDisabled() const override { return m_connection == Connection::None; }

private:
    enum class Connection { Unknown, None, Wifi, Cellular };
    Connection m_connection = Connection::Unknown;
};

} // namespace air
