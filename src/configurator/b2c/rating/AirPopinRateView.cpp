/*
 * Content for the rating pop-in: a tappable picture of stars, centred, with the description under
 * it. A tap goes out through rateSignal(), and what it means is left to the listener,
 * OpenRatePopinCommand.
 */
#include "configurator/b2c/rating/AirPopinRateView.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

AirPopinRateView::AirPopinRateView(const QString &description) {
    const int width = toInt(byWidth(520)), gap = toInt(byDensity(25));
    const auto stars = make<Sprite>();
    stars->addChild(MortiseAssetsManager::getInstance().getBitmapById(u"PopinRankBmp"_s));
    stars->setX(half(width - stars->width()));
    stars->setY(gap);
    stars->setButtonMode(true);
    stars->addEventListener(MouseEvent::CLICK, Handler{this, [this] { m_rate.dispatch(); }});
    addChild(stars);

    const auto text = make<AirConfiguratorText>(nullptr, true);
    text->setWidth(width);
    showText(text, {u"<p align='center'>%1</p>"_s.arg(description), u"popinPrimaryText"_s, {}});
    // Placed by the picture's measured height, so a bitmap of another size needs no change here:
    // stars at 25 and 40 high, with a gap of 25, put the text at 90.
    text->setY(toInt(stars->y() + stars->height() + gap));
    addChild(text);

    graphics().beginFill(0, 0); // the room above the stars counts
    graphics().drawRect(0, 0, width, gap);
}

void AirPopinRateView::dispose() {
    disposeSignal(m_rate);
    MortiseSprite::dispose();
}

} // namespace b2c
