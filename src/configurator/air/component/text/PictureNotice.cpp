/*
 * Builds a centred, wrapping text on a translucent dark plate, and returns it already placed on
 * the stage's width but not yet added to a parent.
 */
#include "configurator/air/component/text/PictureNotice.h"

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

Ref<Sprite> makePictureNotice(const QString &textKey) {
    const auto text = make<AirConfiguratorText>(nullptr, true, AirConfiguratorText::Align::Center);
    text->setWidth(byDensity(440));
    text->changeText(ConfiguratorBundleUtil::getBundleSpanWrapper(textKey, u"helpTitle"_s), false,
                     AirColorConst::WHITE);
    const double margin = byDensity(16), above = byDensity(8);
    const auto notice = make<Sprite>();
    notice->graphics().beginFill(AirColorConst::GREY_ULTRA_DARK, 0.8);
    // Starts at negative coordinates, so the sprite's origin stays at the text's corner and the x
    // below needs the text's width alone: stage 1000 and text 440 give 280.
    notice->graphics().drawRect(-margin, -above, text->width() + 2 * margin, text->height() + 2 * above);
    notice->addChild(text);
    notice->setMouseEnabled(false);
    // Needed besides the line above, since children would still take the mouse.
    notice->setMouseChildren(false);
    const auto &assets = MortiseAssetsManager::getInstance();
    notice->setX(half(assets.stageWidth() - text->width()));
    notice->setY(toInt(byDensity(80)));
    return notice;
}

} // namespace air
