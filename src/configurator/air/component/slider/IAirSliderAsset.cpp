/*
 * Gathers the seven display parts that a slider arranges, either out of a design symbol or drawn
 * as plain rectangles. Both ways give the empty bar and the full one the same width, so that a
 * position on one matches the other.
 */
#include "configurator/air/component/slider/IAirSliderAsset.h"

#include "configurator/air/core/model/AirColorConst.h"

namespace air {

namespace {

Ref<Sprite> rectangle(QRgb color, double width, double height, double y) {
    const auto shape = make<Sprite>();
    shape->graphics().beginFill(color);
    shape->graphics().drawRect(0, 0, width, height);
    shape->setY(y);
    return shape;
}

} // namespace

// The value's text is looked up inside its box, not among the design's own parts. The const covers
// the references only, so the two bars can still be stretched through them.
IAirSliderAsset IAirSliderAsset::of(const Ref<Symbol> &design, double width) {
    const auto box = design->part(u"containerTrackText"_s);
    const IAirSliderAsset asset{design->part(u"track"_s),
                                design->part(u"background"_s),
                                design->part(u"progress"_s),
                                design->part(u"graduation"_s),
                                design->part<TextField>(u"graduationText"_s),
                                box->part<TextField>(u"trackText"_s),
                                box};
    asset.background->setWidth(width);
    asset.progress->setWidth(width);
    return asset;
}

// The heights fit together: the bars cover 5 to 25, centred on a thumb of 30, a mark runs from 27
// to 32 where its text begins, and the box ends at 0, on the thumb's top.
AirSliderAssetDefault::AirSliderAssetDefault(double width) {
    track = rectangle(0xFF0000, 10, 30, 0);
    background = rectangle(AirColorConst::BLACK, width, 20, 5);
    progress = rectangle(0x22FF22, width, 20, 5);
    graduation = rectangle(AirColorConst::BLACK, 1, 5, 27);
    graduationText = make<TextField>();
    graduationText->setY(32);
    trackText = make<TextField>();
    trackText->setAutoSize(TextField::AutoSize::Left);
    trackText->setX(5);
    trackText->setY(2);
    const auto box = rectangle(AirColorConst::WHITE, 70, 25, -25);
    box->addChild(trackText);
    containerTrackText = box;
}

} // namespace air
