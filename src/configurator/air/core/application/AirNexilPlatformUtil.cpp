/*
 * Tells what kind of device the application runs on and fits paths to it, from the device profile
 * and the core model.
 */
#include "configurator/air/core/application/AirNexilPlatformUtil.h"

#include "platform/device/DeviceProfile.h"

namespace air {

// The instance is held weakly, so the result can be null.
Ref<AirNexilPlatformUtil> AirNexilPlatformUtil::getInstance() { return s_instance.lock(); }

bool AirNexilPlatformUtil::isDesktop() { return DeviceProfile::current().isDesktop(); }

bool AirNexilPlatformUtil::isAndroid() {
    return DeviceProfile::current().manufacturerText.contains(QLatin1String("Android"));
}

// On the desktop both "/a.xml" and "a.xml" become "classes/a.xml"; elsewhere the path stays as it
// is.
QString AirNexilPlatformUtil::getMobileApplicationPath(const QString &path) {
    if (!isDesktop()) return path;
    return (path.startsWith(u'/') ? QStringLiteral("classes") : QStringLiteral("classes/")) + path;
}

bool AirNexilPlatformUtil::isPhone() const {
    return AirConfiguratorCoreModel::of(*m_coreModel).platform == AirPlatformConst::PHONE;
}

} // namespace air
