#pragma once

#include "platform/ane/QLDetection.h"
#include "platform/ane/QLNetwork.h"
#include "platform/ane/QLSettings.h"
#include "platform/events/Signal.h"

namespace air {

// What the device knows of its owner, its place and its network. A desktop is asked nothing: it says the same
// everywhere.

// What the owner has set for the application outside of it.
class IAirSettingsManager : public virtual Object {
public:
    virtual void init(const Callback<> &ready) = 0;
    virtual QString getValueForKey(const QString &key) const = 0; // empty when it is not set
    virtual void checkVendors() = 0; // hands the salespeople that the device keeps to the core model
};

class AirAbstractSettingsManager : public IAirSettingsManager { // nothing is set, nobody is kept
public:
    void init(const Callback<> &ready) override { ready(); }
    QString getValueForKey(const QString &) const override { return {}; }
    void checkVendors() override {}
};

class AirMobileSettingsManager : public AirAbstractSettingsManager { // iOS
public:
    void init(const Callback<> &ready) override;
    QString getValueForKey(const QString &key) const override;

private:
    void initialized();

    Ref<QLSettings> m_settings;
    Callback<> m_ready;
};

class IAirDetectionManager : public virtual Object {
public:
    virtual void initialize(const Callback<> &ready) = 0;
    virtual QString getLangCode() const = 0;   // "fr"
    virtual QString getRegionCode() const = 0; // "FR"
    virtual QString getPlatform() const = 0;
};

class AirEmptyDetectionManager : public IAirDetectionManager {
public:
    void initialize(const Callback<> &ready) override { ready(); }
    QString getLangCode() const override { return u"fr"_s; }
    QString getRegionCode() const override { return u"fr"_s; }
    QString getPlatform() const override { return {}; }
};

class AirDetectionManager : public IAirDetectionManager { // says nothing until the device is ready
public:
    void initialize(const Callback<> &ready) override;
    QString getLangCode() const override { return m_isInit ? m_detection->getLangCode() : QString(); }
    QString getRegionCode() const override { return m_isInit ? m_detection->getRegionCode() : QString(); }
    QString getPlatform() const override { return m_isInit ? m_detection->getPlatform() : QString(); }

private:
    void initialized();

    Ref<QLDetection> m_detection;
    Callback<> m_ready;
    bool m_isInit = false;
};

class IAirNetworkInterfaceManager : public virtual Object {
public:
    virtual void checkConnectionType() = 0; // reads it anew
    virtual bool cellularActivated() const = 0;
    virtual bool wifiActivated() const = 0;
    virtual bool connectionDisabled() const = 0;

    // The page of the showroom's display player, and how its address was come by.
    virtual void setDisplayPlayerIP(const QString &host = {}) = 0;
    virtual QString displayPlayerIP() const = 0;
    virtual QString mode() const = 0;

    const Signal<> networkChanged;
};

// Always connected, and knows no player.
class AirNetworkInterfaceManager : public IAirNetworkInterfaceManager {
public:
    void checkConnectionType() override {}
    bool cellularActivated() const override { return m_connection == ConnectionType::CELLULAR; }
    bool wifiActivated() const override { return m_connection == ConnectionType::WIFI; }
    bool connectionDisabled() const override { return m_connection == ConnectionType::NONE; }

    void setDisplayPlayerIP(const QString & = {}) override { m_playerAddress = u"Desktop IP"_s; }
    QString displayPlayerIP() const override { return m_playerAddress; }
    QString mode() const override { return u"Desktop mode"_s; }

protected:
    ConnectionType m_connection = ConnectionType::WIFI;
    QString m_playerAddress;
};

class MobileNetworkInterfaceManager : public AirNetworkInterfaceManager {
public:
    void created() override;
    void checkConnectionType() override { m_connection = m_network->connectionType(); }

protected:
    const Ref<QLNetwork> m_network = make<QLNetwork>();
};

} // namespace air
