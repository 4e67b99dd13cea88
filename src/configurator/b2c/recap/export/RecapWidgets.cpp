/*
 * Builds the small parts of the export's panels: a panel that can be emptied and two kinds of
 * button. The text button only stores its arguments when constructed and sets itself up in
 * created(), while the sign button is complete once constructed and can then be moved next to an
 * element that is already laid out.
 */
#include "configurator/b2c/recap/export/RecapWidgets.h"

#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

void AirRecapContentView::clear() {
    graphics().clear();
    // Index 0 is right each time, because the remaining children move down after a removal.
    while (numChildren() > 0)
        if (const auto child = removeChildAt(0).as<IDisposable>()) child->dispose();
}

AirRecapButton::AirRecapButton(const QString &key, QRgb color, const Callback<> &tapped)
    : m_key(key)
    , m_color(color)
    , m_tapped(tapped) {}

void AirRecapButton::created() { init({}, ConfiguratorBundleUtil::getString(m_key), m_color, m_tapped); }

void AirRecapButton::setActive(bool active) {
    setEnabled(active);
    setMouseEnabled(active);
}

AirRecapSignButton::AirRecapSignButton(const QString &symbol, const Callback<> &tapped) {
    auto &assets = MortiseAssetsManager::getInstance();
    const auto sign = assets.getAssetById(symbol);
    assets.changeAssetColor(sign, ConfiguratorVarsSingleton::getInstance().modelColor);
    sign->setX(PADDING);
    sign->setY(PADDING);
    addChild(sign);
    // An invisible rectangle makes the padding part of the button: a sign of 24 by 24 gives an
    // area of 44 by 44.
    graphics().beginFill(0, 0);
    graphics().drawRect(0, 0, sign->width() + 2 * PADDING, sign->height() + 2 * PADDING);
    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::CLICK, Handler{this, [tapped] { tapped(); }});
}

void AirRecapSignButton::placeBeside(const Ref<IDisplayObject> &neighbour) {
    setX(toInt(rightOf(neighbour)));
    setY(toInt(neighbour->y()) + half(neighbour->height() - height()));
}

} // namespace b2c
