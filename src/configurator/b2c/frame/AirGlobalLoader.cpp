#include "configurator/b2c/frame/AirGlobalLoader.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/motion/Tween.h"

namespace b2c {

AirGlobalLoader::AirGlobalLoader() {
    auto &assets = MortiseAssetsManager::getInstance();
    // The two pictures are drawn once and shown by every loader.
    static const Ref<BitmapData> ground = assets.getBitmapDataById(u"BgLoaderBitmapData"_s);
    static const Ref<BitmapData> segment = assets.getBitmapDataById(u"SegmentLoaderBitmapData"_s);

    const auto spinner = assets.getAssetById(u"LoopPreloaderDesign"_s);
    const auto groundView = make<Bitmap>(ground, true);
    groundView->setX(-ground->width() / 2.0);
    groundView->setY(-ground->height() / 2.0);
    spinner->part<Sprite>(u"background"_s)->addChild(groundView);
    m_segment = spinner->part<Sprite>(u"over"_s)->getChildAt(0);
    m_segment.as<IDisplayObjectContainer>()->addChild(make<Bitmap>(segment, true));
    addChild(spinner);
    changeColorMode(true);
    setMouseEnabled(false); // it may lie on a button
    setMouseChildren(false);
    addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &AirGlobalLoader::entered});
    addEventListener(StageEvent::REMOVED_FROM_STAGE, Handler{this, &AirGlobalLoader::left});
}

void AirGlobalLoader::showLate(const Ref<IDisplayObject> &sign, const Callback<> &shown) {
    Tween::killAll(sign);
    sign->setAlpha(0);
    tween(sign, 0.3).delay(0.3).alpha(1).ease(ease::quartInOut).onComplete(shown);
}

// An answer on the way takes it off, and the next request brings it back at once: that is one wait.
void AirGlobalLoader::entered() {
    if (!std::exchange(m_waitsEnd, nullptr)) showLate(this);
}

void AirGlobalLoader::left() {
    m_waitsEnd = Clock::after(Clock::FRAME, Handler{this, [this] { m_waitsEnd = nullptr; }});
}

void AirGlobalLoader::changeColorMode(bool modelColor) {
    ColorUtil::setColor(m_segment, modelColor ? ConfiguratorVarsSingleton::getInstance().modelColor
                                              : AirColorConst::WHITE);
}

} // namespace b2c
