/*
 * Passes requests about the application's system settings to iOS; on other systems they do nothing
 * and give a null text or false.
 */
#include "platform/ane/QLSettings.h"

namespace platform {

QLSettings::QLSettings()
    : QLExtension(ExtensionContext::SETTINGS, u"settings"_s, AskedOn::Ios) {}

void QLSettings::initSettingsDefaults() { callOnIos(u"initSettingsDefaults"_s); }

QString QLSettings::getSettingsValueForKey(const QString &key) {
    // An answer that is not text, such as a number, also comes back as null.
    return textOf(callOnIos(u"getSettingsValueForKey"_s, {key}));
}

void QLSettings::synchronizeSettings() { callOnIos(u"synchronizeSettings"_s); }
bool QLSettings::resetIfNeeded() { return callOnIos(u"resetIfNeeded"_s).toBool(); }
void QLSettings::reset() { callOnIos(u"reset"_s); }

void QLSettings::relay(const QString &code, const QString &level) {
    // Lets through only codes that contain "settings" in small letters, as "settingsEventInit"
    // does; other statuses are dropped.
    if (code.contains(u"settings")) dispatch<SettingsEvent>(code, code, level);
}

} // namespace platform
