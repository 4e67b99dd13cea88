/*
 * Builds the busy sign from a symbol whose ground and segment pictures are put in by code, and
 * tints the segment in the model's colour or in white.
 */
#include "configurator/air/core/layers/AirGlobalLoader.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

AirGlobalLoader::AirGlobalLoader() {
    auto &assets = MortiseAssetsManager::getInstance();
    // The two pictures are drawn once and shown by every loader.
    static const Ref<BitmapData> ground = assets.getBitmapDataById(QStringLiteral("BgLoaderBitmapData"));
    static const Ref<BitmapData> segment =
        assets.getBitmapDataById(QStringLiteral("SegmentLoaderBitmapData"));

    const auto spinner = assets.getAssetById(QStringLiteral("LoopPreloaderDesign"));
    const auto groundView = make<Bitmap>(ground, true);
    // Half the size to the left and up puts the ground's middle on the symbol's origin: a picture
    // 60 wide starts at -30.
    groundView->setX(-ground->width() / 2.0);
    groundView->setY(-ground->height() / 2.0);
    spinner->part<Sprite>(QStringLiteral("background"))->addChild(groundView);
    // The part inside "over" is kept, not "over" itself, so the tint reaches the segment and
    // leaves the ground alone.
    m_segment = spinner->part<Sprite>(QStringLiteral("over"))->getChildAt(0);
    m_segment.as<IDisplayObjectContainer>()->addChild(make<Bitmap>(segment, true));
    addChild(spinner);
    changeColorMode(true);
}

void AirGlobalLoader::changeColorMode(bool modelColor) {
    ColorUtil::setColor(m_segment,
                        modelColor ? ConfiguratorVarsSingleton::getInstance().modelColor : 0xFFFFFF);
}

} // namespace air
