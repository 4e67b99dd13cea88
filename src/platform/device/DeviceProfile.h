#pragma once

#include <QSize>
#include <QString>
#include <QStringList>

namespace platform {

// What the application runs on, as the system would describe itself. Every branch by device reads this one
// record, so each can be played on any machine.
struct DeviceProfile {
    QString name;             // "desktop", "android-tablet", "android-phone", "ios-tablet" or "ios-phone"
    QString systemText;       // "Windows 10", "Linux 4.14" on Android, "iPhone OS 12.4 iPad7,5"
    QString manufacturerText; // holds "Android" on Android
    QString versionText;      // begins with "AND", "IOS" or, on desktops, something else
    bool isPhone = false;
    double dpi = 160; // the class of the screen's density: 160, 240, 320 or 480
    QSize screen;     // landscape; empty when the real screen counts

    // Linux, Windows and macOS are all desktops, and all describe themselves so that they pass for one.
    bool isDesktop() const { return systemText.startsWith(u"Windows") || systemText.startsWith(u"Mac"); }

    static const DeviceProfile &current();   // the desktop unless another was chosen
    static bool choose(const QString &name); // false when there is no such profile
    static QStringList names();
};

} // namespace platform
