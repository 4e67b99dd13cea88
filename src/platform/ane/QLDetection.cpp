/*
 * Asks the device for its language, region and platform, and on a desktop returns a fixed text and
 * sends INIT in its place.
 */
#include "platform/ane/QLDetection.h"

namespace platform {

QLDetection::QLDetection()
    : QLExtension(ExtensionContext::DETECTION, u"detection"_s, AskedOn::IosAndAndroid) {}

QString QLDetection::getLangCode() { return ask(u"getLangCode"_s, u"getLangCode  DESKTOP : ok"_s); }
QString QLDetection::getRegionCode() { return ask(u"getRegionCode"_s, u"getRegionCode DESKTOP : ok"_s); }
QString QLDetection::getPlatform() { return ask(u"getPlatform"_s, u"getPlatform DESKTOP : ok"_s); }

// iOS is called and a desktop announces INIT; Android gets neither.
void QLDetection::reset() {
    callOnIos(u"reset"_s);
    if (!isAsked()) announce(u"reset DESKTOP : ok"_s);
}

QString QLDetection::ask(const QString &function, const QString &onDesktop) {
    // Checked before the branch, so that a missing service raises the same Error on a desktop.
    checkContext();
    if (isAsked()) return call(function).toString();
    announce(onDesktop);
    return u"Default Desktop or Android value"_s;
}

void QLDetection::relay(const QString &code, const QString &level) {
    // The status code itself serves as the event's type, so listeners match it against strings
    // such as INIT.
    dispatch<DetectionEvent>(code, code, level);
}

} // namespace platform
