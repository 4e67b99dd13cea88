/*
 * Picks the size of the turntable's pictures from the shape of the stage, and builds the packaged
 * ones' paths from it.
 */
#include "configurator/air/visualization/AirResolutionImageModel.h"

#include "configurator/air/core/settings/AirNexilPlatformUtil.h"

namespace air {

void AirResolutionImageModel::initialize(Resolution resolution, double stageWidth, double stageHeight) {
    // 1280 by 800 gives 1.6 and is wide; 1024 by 768 gives 1.33 and is not.
    const bool isWide = stageWidth / stageHeight >= 1.5;
    m_resolution = resolution;
    // Set before isLarge, as formatSelected() reads it: on Auto, a 4:3 stage 1100 wide exceeds
    // 1024 and gets EXT1600.
    m_ratio = isWide ? Ratio::Ratio16_10 : Ratio::Ratio4_3;
    // Only pictures of a link come larger.
    const bool isLarge = resolution == Resolution::High ||
                         (resolution == Resolution::Auto && stageWidth > formatSelected().width());
    m_profile = isWide ? u"EXT1280X800"_s : isLarge ? u"EXT1600"_s : u"EXT1024"_s;
}

QSize AirResolutionImageModel::formatSelected() const {
    return m_ratio == Ratio::Ratio16_10 ? QSize(1280, 800) : QSize(1024, 768);
}

QString AirResolutionImageModel::packagedPicture(int number) const {
    return AirNexilPlatformUtil::getMobileApplicationPath(
        u"images/visualization/external/size%1x%2/image_%3.jpg"_s.arg(formatSelected().width())
            .arg(formatSelected().height())
            .arg(number));
}

} // namespace air
