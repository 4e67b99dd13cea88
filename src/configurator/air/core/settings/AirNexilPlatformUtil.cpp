/*
 * Gives access to the one mapped instance, tells phones apart by the core model's platform, and
 * turns packaged paths into those of the device.
 */
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"

#include "platform/device/DeviceProfile.h"

namespace air {

Ref<AirNexilPlatformUtil> AirNexilPlatformUtil::getInstance() { return s_instance.lock(); }

QString AirNexilPlatformUtil::getMobileApplicationPath(const QString &path) {
    if (!DeviceProfile::current().isDesktop()) return path;
    // On a desktop both "/a.xml" and "a.xml" become "classes/a.xml".
    return (path.startsWith(u'/') ? u"classes"_s : u"classes/"_s) + path;
}

bool AirNexilPlatformUtil::isPhone() const {
    return AirConfiguratorCoreModel::of(*m_coreModel).platform == AirPlatformConst::PHONE;
}

} // namespace air
