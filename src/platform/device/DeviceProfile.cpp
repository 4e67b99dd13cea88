#include "platform/device/DeviceProfile.h"

namespace platform {

namespace {

QString desktopText() {
#ifdef Q_OS_MACOS
    return QStringLiteral("Mac OS 10.15");
#else
    return QStringLiteral("Windows 10");
#endif
}

const QList<DeviceProfile> &profiles() {
    static const QList<DeviceProfile> all{
        {"desktop", desktopText(), "Desktop", "WIN 32,0,0,116", false, 160, {}},
        {"android-tablet", "Linux 4.14.113", "Android Linux", "AND 32,0,0,116", false, 240, {1920, 1200}},
        {"android-phone", "Linux 4.14.113", "Android Linux", "AND 32,0,0,116", true, 320, {1280, 720}},
        {"ios-tablet", "iPhone OS 12.4 iPad7,5", "iOS", "IOS 32,0,0,116", false, 160, {1024, 768}},
        {"ios-phone", "iPhone OS 12.4 iPhone10,4", "iOS", "IOS 32,0,0,116", true, 320, {1334, 750}},
    };
    return all;
}

const DeviceProfile *chosen = nullptr;

} // namespace

const DeviceProfile &DeviceProfile::current() { return chosen ? *chosen : profiles().first(); }

bool DeviceProfile::choose(const QString &name) {
    const auto profile = std::find_if(profiles().begin(), profiles().end(),
                                      [&](const DeviceProfile &candidate) { return candidate.name == name; });
    if (profile == profiles().end()) return false;
    chosen = &*profile;
    return true;
}

QStringList DeviceProfile::names() {
    QStringList names;
    for (const DeviceProfile &profile : profiles()) names << profile.name;
    return names;
}

} // namespace platform
