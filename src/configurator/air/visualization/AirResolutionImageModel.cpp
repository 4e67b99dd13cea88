#include "configurator/air/visualization/AirResolutionImageModel.h"

#include "configurator/air/core/settings/AirNexilPlatformUtil.h"

namespace air {

void AirResolutionImageModel::initialize(Resolution resolution, double stageWidth, double stageHeight) {
    const bool isWide = stageWidth / stageHeight >= 1.5;
    m_format = isWide ? QSize(1280, 800) : QSize(1024, 768);
    // Only pictures of a link come larger.
    const bool isLarge =
        resolution == Resolution::High || (resolution == Resolution::Auto && stageWidth > m_format.width());
    m_profile = isWide ? u"EXT1280X800"_s : isLarge ? u"EXT1600"_s : u"EXT1024"_s;
}

QString AirResolutionImageModel::packagedPicture(int number) const {
    return AirNexilPlatformUtil::getMobileApplicationPath(
        u"images/visualization/external/size%1x%2/image_%3.jpg"_s.arg(m_format.width())
            .arg(m_format.height())
            .arg(number));
}

} // namespace air
