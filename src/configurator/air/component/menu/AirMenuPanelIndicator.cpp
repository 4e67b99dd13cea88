/*
 * Shows and hides the tab by moving m_tab sideways behind a window that stays put; open(), close()
 * and a pull all set its x, so the first two stop any earlier move. The tab is drawn once for the
 * left edge and mirrored for the right. A pull shifts it from its open place and ends in open() if
 * it fails or in close() if it succeeds, and close() reports when the tab has gone.
 */
#include "configurator/air/component/menu/AirMenuPanelIndicator.h"

#include "configurator/air/core/model/AirColorConst.h"

namespace air {

namespace {

constexpr double STRIP = 40; // lies beyond the edge until the tab is pulled

Ref<BitmapShadowAsset> drawTab() {
    auto &assets = MortiseAssetsManager::getInstance();
    const auto tab = make<Sprite>();
    const auto handle = assets.getAssetById(u"AirMenuPanelIndicatorDesign"_s);
    handle->setX(STRIP);
    tab->addChild(assets.getBitmapBackground(AirColorConst::WHITE, STRIP, handle->height()));
    tab->addChild(handle);
    return assets.applyDropShadowFilter(tab, true, MortiseAssetsManager::CLEAR);
}

} // namespace

AirMenuPanelIndicator::AirMenuPanelIndicator(const QString &orientation)
    : m_isRight(orientation == AirMenuAlignment::ALIGNMENT_RIGHT)
    , m_tab(drawTab()) {
    setButtonMode(true);
    setScrollRect(QRectF(0, 0, m_tab->widthWithShadow(), m_tab->heightWithShadow()));
    // Mirrored, the tab reaches to the left of its x, so it hides at twice the width, where the
    // left one hides at minus the width.
    if (m_isRight) m_tab->setScaleX(-1);
    m_tab->setX(hiddenPlace());
    m_tab->setY(m_tab->shadowTopHeight());
    addChild(m_tab);
    addEventListener(MouseEvent::CLICK, Handler{this, [this] { m_clicked.dispatch(); }});
}

double AirMenuPanelIndicator::openPlace() const {
    return m_isRight ? width() + m_tab->shadowLeftWidth() + m_tab->shadowRightWidth() + STRIP : -STRIP;
}

void AirMenuPanelIndicator::open(double seconds, double delay) {
    Tween::killAll(m_tab);
    tween(m_tab, seconds).x(openPlace()).delay(delay);
}

void AirMenuPanelIndicator::close(double seconds, double delay) {
    Tween::killAll(m_tab);
    tween(m_tab, seconds).x(hiddenPlace()).delay(delay).onComplete(Handler{this, [this] {
                                                                               m_closeComplete.dispatch();
                                                                           }});
}

void AirMenuPanelIndicator::slideTo(double offset) {
    // Only a pull away from the edge counts. On the left an offset of 15 gives -40 + 15 = -25 and
    // bares 15 of the strip, while -10 is ignored.
    if (m_isRight ? offset <= 0 : offset >= 0) m_tab->setX(openPlace() + offset);
}

void AirMenuPanelIndicator::dispose() {
    Tween::killAll(m_tab);
    m_clicked.removeAll();
    m_closeComplete.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
