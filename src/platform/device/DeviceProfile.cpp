/*
 * Holds a fixed table of device profiles and one pointer to the chosen entry, shared by the whole
 * process. current() follows that pointer, and choose() moves it; a name that isn't in the table
 * leaves the earlier choice in force.
 */
#include "platform/device/DeviceProfile.h"

namespace platform {

namespace {

const QList<DeviceProfile> &profiles() {
    using enum DeviceProfile::System;
    // The desktop must stay first, since current() falls back on the first entry. The list is
    // never changed after it is built, so the pointer that choose() keeps into it stays valid.
    static const QList<DeviceProfile> all{
        {u"desktop"_s, Desktop, false, 160, {}},
        {u"android-tablet"_s, Android, false, 240, {1920, 1200}},
        {u"android-phone"_s, Android, true, 320, {1280, 720}},
        {u"ios-tablet"_s, Ios, false, 160, {1024, 768}},
        {u"ios-phone"_s, Ios, true, 320, {1334, 750}},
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
