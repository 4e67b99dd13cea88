/*
 * Offers four device services behind one interface of named functions, built on Qt. create() picks
 * the service by its id, unless a provider has been set, which then decides alone. A call goes
 * through Service::call(), which handles the initialization itself and leaves every other function
 * to the answer() of the subclass. Results come back as the return value, while events and errors
 * go out through the status signal, so a caller should listen to it before it calls.
 */
#include "platform/device/ExtensionContext.h"

#include <QBuffer>
#include <QDir>
#include <QImage>
#include <QLocale>
#include <QNetworkInformation>
#include <QNetworkInterface>
#include <QSettings>

#include "platform/core/Clock.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Digest.h"
#include "platform/device/Files.h"
#include "platform/device/NetworkInterface.h"

namespace platform {

namespace {

// A service that Qt provides on every system. A function with nothing to do here gives no answer.
class Service : public ExtensionContext {
public:
    explicit Service(QString name)
        : m_name(std::move(name)) {}

    QVariant call(const QString &function, const QVariantList &arguments) override {
        if (function != m_name + u"Initialize"_s) return answer(function, arguments);
        // The function's name is made of the service's, as in storageInitialize, which is followed
        // by the status storageEventInit. It goes through the clock instead of being sent from
        // here, so that the caller has its return value first.
        m_ready = Clock::after(0, Handler{this, [this] { status.dispatch(m_name + u"EventInit"_s, {}); }});
        return {};
    }

protected:
    // Gets every function but the initialization. An unknown name must give an invalid QVariant,
    // which callers read as no answer.
    virtual QVariant answer(const QString &function, const QVariantList &arguments) = 0;

private:
    const QString m_name;
    Clock::CallToken m_ready;
};

class Detection : public Service {
public:
    Detection()
        : Service(u"detection"_s) {}

    QVariant answer(const QString &function, const QVariantList &) override {
        if (function == u"getLangCode") return QLocale::languageToCode(QLocale::system().language());
        if (function == u"getRegionCode") return QLocale::territoryToCode(QLocale::system().territory());
        // There are just two answers: whatever isn't Android, the desktop included, says ios.
        if (function == u"getPlatform") return DeviceProfile::current().isAndroid() ? u"android"_s : u"ios"_s;
        return {};
    }
};

class Storage : public Service {
public:
    Storage()
        : Service(u"storage"_s) {}

    QVariant answer(const QString &function, const QVariantList &arguments) override {
        const QString text = arguments.value(0).toString();
        if (function == u"getMD5") return md5(text);
        // The text may be relative to the cache or a full path such as addBytesToCache returns,
        // since Files takes both.
        if (function == u"isFileExists") return Files::exists(Files::Folder::Cache, text);
        if (function == u"addBytesToCache") return keep(text, arguments.value(1).value<QImage>());
        // Only the pictures' own subfolder goes; the rest of the cache stays. The function then
        // gives no answer.
        if (function == u"flushCacheDirectory")
            QDir(Files::resolve(Files::Folder::Cache, FOLDER)).removeRecursively();
        return {};
    }

private:
    static inline const QString FOLDER = u"device-pictures/"_s;

    // Answers with the file's path.
    QString keep(const QString &name, const QImage &picture) {
        // The hash makes a valid file name of any text, slashes included. The same name always
        // gives the same path, so a second picture under it replaces the first.
        const QString path = Files::resolve(Files::Folder::Cache, FOLDER + md5(name) + u".png"_s);
        try {
            QBuffer bytes;
            // A missing or wrong argument arrives as a null image, which can't be saved and so
            // ends here.
            if (!picture.save(&bytes, "PNG")) throw Error(u"%1: there is no picture"_s.arg(name));
            Files::write(Files::Folder::Cache, path, bytes.data());
            return path;
        } catch (const Error &error) {
            // The error is sent while the call is still running, so listeners hear it before the
            // caller gets the empty path.
            status.dispatch(u"storageEventError"_s, error.message());
            return {};
        }
    }
};

class Settings : public Service {
public:
    Settings()
        : Service(u"settings"_s) {}

    QVariant answer(const QString &function, const QVariantList &arguments) override {
        QSettings settings;
        if (function == u"getSettingsValueForKey") return settings.value(arguments.value(0).toString());
        // This and reset do their work and then fall through to the test below, which returns no
        // answer for them.
        if (function == u"synchronizeSettings") settings.sync();
        if (function == u"reset") settings.clear();
        if (function != u"resetIfNeeded") return {};
        // The flag is an entry among the settings themselves. clear() drops it with the others, so
        // one request isn't carried out again at the next call.
        const bool isAskedFor = settings.value("reset").toBool();
        if (isAskedFor) settings.clear();
        return isAskedFor;
    }
};

class Network : public Service {
public:
    Network()
        : Service(u"network"_s) {
        // Must come before instance(), which is null as long as no backend is loaded.
        QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::TransportMedium);
        const auto *network = QNetworkInformation::instance();
        if (!network) return;
        const auto changed = [this] { status.dispatch(u"networkEventChange"_s, level()); };
        // The network object outlives this service. With m_listener as the context the connections
        // end with the service; without it the lambda would be called with a dangling pointer.
        // Both signals are needed, because level() depends on the medium and on the reachability.
        QObject::connect(network, &QNetworkInformation::transportMediumChanged, &m_listener, changed);
        QObject::connect(network, &QNetworkInformation::reachabilityChanged, &m_listener, changed);
    }

    QVariant answer(const QString &function, const QVariantList &) override {
        if (function == u"getInterfaces") return QVariant::fromValue(interfaces());
        // Wifi becomes WIFI and None becomes NONE; only the mobile network has another word here
        // than in the status.
        if (function != u"getConnectivityTypeName" || level().isEmpty()) return {};
        return level() == u"Cellular" ? u"MOBILE"_s : level().toUpper();
    }

private:
    // Empty where the system doesn't tell. A cable counts as Wi-Fi: it costs nothing either.
    static QString level() {
        using Medium = QNetworkInformation::TransportMedium;
        const auto *network = QNetworkInformation::instance();
        if (!network) return {};
        // Comes before the medium, so that a lost connection is told as None whatever medium is
        // still reported.
        if (network->reachability() == QNetworkInformation::Reachability::Disconnected) return u"None"_s;
        const Medium medium = network->transportMedium();
        if (medium == Medium::Cellular) return u"Cellular"_s;
        return medium == Medium::WiFi || medium == Medium::Ethernet ? u"Wifi"_s : QString();
    }

    static NetworkInterface describe(const QNetworkInterface &from) {
        NetworkInterface to{from.name(),
                            from.humanReadableName(),
                            from.maximumTransmissionUnit(),
                            from.flags().testFlag(QNetworkInterface::IsRunning),
                            from.hardwareAddress(),
                            {}};
        for (const QNetworkAddressEntry &entry : from.addressEntries())
            to.addresses.append(
                {entry.ip().toString(), entry.broadcast().toString(), entry.prefixLength(),
                 entry.ip().protocol() == QHostAddress::IPv6Protocol ? u"IPV6"_s : u"IPV4"_s});
        return to;
    }

    static QList<NetworkInterface> interfaces() {
        QList<NetworkInterface> all;
        NetworkInterface inUse;
        for (const QNetworkInterface &one : QNetworkInterface::allInterfaces()) {
            all << describe(one);
            // Keeps the first running interface that isn't the loopback, or the last one of any
            // state when none is running. Of lo, eth0 (down), wlan0 (running) and tun0 (running)
            // it is wlan0.
            if (!inUse.active && one.type() != QNetworkInterface::Loopback) inUse = all.last();
        }
        if (QSysInfo::productType() == u"ios") return all;
        // Another system only plays the part: its connection goes by the name that it would have there.
        inUse.name = level() == u"Cellular" ? u"pdp_ip0"_s : u"en0"_s;
        // An unknown level is empty, not None, and so counts as connected. The flag of the real
        // interface is overwritten.
        inUse.active = level() != u"None";
        return {inUse};
    }

    // Has no task but to be the context of the connections made in the constructor.
    QObject m_listener;
};

ExtensionContext::Provider otherProvider;

} // namespace

Ref<ExtensionContext> ExtensionContext::create(const QString &id) {
    // With a provider set, its empty result is final too; the real services are not tried.
    // Contexts that were created earlier stay as they are.
    if (otherProvider) return otherProvider(id);
    if (id == DETECTION) return make<Detection>();
    if (id == STORAGE) return make<Storage>();
    if (id == SETTINGS) return make<Settings>();
    if (id == NETWORK) return make<Network>();
    return {};
}

void ExtensionContext::setProvider(Provider provider) { otherProvider = std::move(provider); }

} // namespace platform
