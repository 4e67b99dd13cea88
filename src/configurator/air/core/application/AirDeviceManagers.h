/*
 * Pairs each question about the device with an implementation that gives fixed answers. The two
 * managers that need a start report through a callback, so that an implementation may take its
 * time; those given here call it at once.
 */
#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"

// What the device knows of itself, its owner and its network. The desktop needs no question.
namespace air {

class IAirSettingsManager : public virtual Object {
public:
    virtual void init(const Callback<> &ready) = 0;
    virtual QString getValueForKey(const QString &key) const = 0; // empty when the owner has not set it
};

class AirSettingsManager : public IAirSettingsManager {
public:
    // The callback runs before init() returns, so the caller must have its own state in order
    // before the call.
    void init(const Callback<> &ready) override { ready(); }
    // The null text counts as empty, which by the interface means not set.
    QString getValueForKey(const QString &) const override { return {}; }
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
    QString getLangCode() const override { return QStringLiteral("fr"); }
    QString getRegionCode() const override { return QStringLiteral("fr"); }
};

class IAirNetworkInterfaceManager : public virtual Object {
public:
    virtual void checkConnectionType() = 0;
    virtual bool cellularActivated() const = 0;
    virtual bool wifiActivated() const = 0;
    virtual bool connectionDisabled() const = 0;
};

class AirNetworkInterfaceManager : public IAirNetworkInterfaceManager {
public:
    // Nothing to look up: the three answers below are constants.
    void checkConnectionType() override {}
    bool cellularActivated() const override { return false; }
    bool wifiActivated() const override { return true; }
    bool connectionDisabled() const override { return false; }
};

} // namespace air
