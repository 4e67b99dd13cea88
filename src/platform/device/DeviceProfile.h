#pragma once

#include <QSize>
#include <QString>
#include <QStringList>

namespace platform {

// What the application runs on. Every branch by device asks this one record, so each can be played on any
// machine.
struct DeviceProfile {
    enum class System { Desktop, Android, Ios }; // Linux, Windows and macOS are all desktops

    QString name; // "desktop", "android-tablet", "android-phone", "ios-tablet" or "ios-phone"
    System system = System::Desktop;
    bool isPhone = false;
    double dpi = 160; // the class of the screen's density: 160, 240, 320 or 480
    QSize screen;     // landscape; empty when the real screen counts

    bool isDesktop() const { return system == System::Desktop; }
    bool isAndroid() const { return system == System::Android; }
    bool isIos() const { return system == System::Ios; }

    static const DeviceProfile &current();   // the desktop unless another was chosen
    static bool choose(const QString &name); // false when there is no such profile
    static QStringList names();
};

} // namespace platform
