#pragma once

#include "platform/ane/QLExtension.h"

namespace platform {

class SettingsEvent : public StatusEvent {
public:
    static inline const QString ERROR = u"settingsEventError"_s;
    static inline const QString INIT = u"settingsEventInit"_s;
    using StatusEvent::StatusEvent;
};

// What the owner has set for the application in the system's settings. Only iOS has them.
class QLSettings : public QLExtension {
public:
    QLSettings();

    void initSettingsDefaults();
    QString getSettingsValueForKey(const QString &key); // null when there is no such text
    void synchronizeSettings();
    bool resetIfNeeded(); // whether the owner had asked for it
    void reset();

private:
    void relay(const QString &code, const QString &level) override;
};

} // namespace platform
