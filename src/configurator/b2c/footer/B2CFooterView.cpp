/*
 * Lays out the price block, the lead bar and the shade behind them, and slides the whole out of
 * the screen. Placement goes through validate: the pin decides where the bar goes, the price
 * follows the bar, and the shade follows the price. The slides move the view itself while validate
 * moves its children, so a new layout does not disturb a slide. setUp has to come first, as it
 * gives the parts their width and content.
 */
#include "configurator/b2c/footer/B2CFooterView.h"

#include <QLinearGradient>

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "platform/motion/Tween.h"

namespace b2c {

constexpr double FOOTER_PRICE_MARGIN_BOTTOM = 10; // in pixels, on every screen

static double marginTop() { return byDensity(56); } // when pinned on top: it clears the header

// The first call builds the price block with its theme. A later one brings only new data and
// leaves colours to updateFooterPriceTheme. Both end without a shade, which must be asked for
// again.
void B2CFooterView::setUp(const ICommonFooterModel &model, const Ref<FooterPriceDataVO> &data,
                          const Ref<FooterPriceThemeVO> &theme) {
    m_width = model.footerWidth();
    if (m_price->initialized()) {
        updateFooterPriceData(data);
    } else {
        m_price->init(m_width, data, theme);
        // Added only in the first call, so validate is not registered again at each setUp.
        m_price->redrawSignal().add(Handler{this, &B2CFooterView::validate}); // a promotion makes it higher
        m_gradient->setMouseEnabled(false);
        setMouseEnabled(false);
    }
    hideGradient();
    if (!m_bar->parent()) addChild(m_bar);
    showLeads(model);
}

void B2CFooterView::showLeads(const ICommonFooterModel &model) {
    // The bar is built before it is pinned, because pin sets the shadow on it and validate needs
    // its height.
    m_bar->initButtonBar(m_width, model.buttonBarHeight(), model.buttonBarItems());
    pin(model);
}

void B2CFooterView::pin(const ICommonFooterModel &model) {
    m_pin = model.pin();
    if (const auto &bar = m_bar->buttonBar()) bar->setBottomShadowVisible(model.bottomShadowVisible());
    validate();
}

void B2CFooterView::validate() {
    using Pin = ICommonFooterModel::Pin;
    const auto &assets = MortiseAssetsManager::getInstance();
    const double shadow = m_bar->buttonBar() ? m_bar->buttonBar()->shadowTopHeight() : 0;
    const double above = toInt(m_price->height()) + FOOTER_PRICE_MARGIN_BOTTOM;
    m_bar->setX(left());
    // At the bottom the top shadow is added back: a stage of 768, a bar of 80 and a shadow of 6
    // give y = 694. On top, the bar leaves room for the price, which then starts exactly at
    // marginTop. Unpinned, the bar lies at 0 and the price above it at a negative y.
    m_bar->setY(m_pin == Pin::Bottom ? std::ceil(assets.stageHeight() - m_bar->height() + shadow)
                : m_pin == Pin::Top  ? marginTop() + above
                                     : 0);
    m_price->setX(m_bar->x());
    m_price->setY(m_bar->y() - above);
    // The shade starts at a distance from the price's y, so it is drawn only after the price has
    // been placed.
    if (m_gradient->parent()) drawGradient();
}

double B2CFooterView::left() const {
    return toInt((MortiseAssetsManager::getInstance().stageWidth() - m_width) / 2);
}

double B2CFooterView::height() const {
    // The price counts only while it is attached, and the shade never does: a bar of 80 with a
    // price of 60 gives 150, without the price 80.
    return m_bar->height() + (m_price->parent() ? toInt(m_price->height()) + FOOTER_PRICE_MARGIN_BOTTOM : 0);
}

// The price block

void B2CFooterView::setPriceVisible(bool visible) {
    if (visible == bool(m_price->parent())) return;
    // Taking the bar's index puts the price directly behind the bar and in front of the shade. The
    // bar must already be a child.
    visible ? addChildAt(m_price, getChildIndex(m_bar)) : removeChild(m_price);
}

// A new shade takes its depth at once; one already on display fades to it as long as the picture
// swap lasts. The depth multiplies the alphas of the gradient, so 0.5 turns 174 into 87.
void B2CFooterView::showGradient(double depth) {
    const bool isNew = !m_gradient->parent();
    addChildAt(m_gradient, 0);
    drawGradient();
    tween(m_gradient, isNew ? 0 : AirSwapVisualizationEvent::SWAP_SECONDS).alpha(depth);
}

void B2CFooterView::hideGradient() {
    if (m_gradient->parent()) removeChild(m_gradient);
}

void B2CFooterView::drawGradient() {
    const auto &assets = MortiseAssetsManager::getInstance();
    // A monthly offer has small type at the very top.
    const bool hasOffer = !m_price->footerPriceVo()->financement.isEmpty();
    const double top = m_price->y() - byHeight(hasOffer ? 96 : 72), bottom = assets.stageHeight();
    // The gradient uses the same coordinates as the rectangle below. In a shade 300 pixels high,
    // place 0.3 lies 90 pixels under its top.
    QLinearGradient shade(0, top, 0, bottom);
    // It sets in and levels off gently: the eye sees a line at every kink. Where the first small type stands
    // it is dark enough for white on any scenery.
    for (const auto &[place, alpha] : {std::pair{0.0, 0},
                                       {0.05, 10},
                                       {0.1, 35},
                                       {0.16, 80},
                                       {0.22, 130},
                                       {0.26, 158},
                                       {0.3, 174},
                                       {0.38, 186},
                                       {0.48, 195},
                                       {1, 225}})
        shade.setColorAt(place, QColor(0, 0, 0, alpha));
    auto &graphics = m_gradient->graphics();
    // Without this, each redraw would lay another dark layer over the last one.
    graphics.clear();
    graphics.beginGradientFill(shade);
    graphics.drawRect(0, top, assets.stageWidth(), bottom - top);
}

void B2CFooterView::updateFooterPriceData(const Ref<FooterPriceDataVO> &data) {
    m_price->setFooterPriceVo(data);
    m_price->updateTheme();
    m_price->validate();
}

void B2CFooterView::updateFooterPriceTheme(const Ref<FooterPriceThemeVO> &theme) {
    m_price->updateTheme(theme, true);
}

void B2CFooterView::updateFooterFinancement() {
    m_price->updateFinancement();
    m_price->validate();
}

void B2CFooterView::resetFooterFinancement() {
    m_price->resetFinancement();
    m_price->validate();
}

// The slides

void B2CFooterView::hideTop(const Callback<> &complete) {
    Tween::killAll(this);
    // The way up includes the header margin, as a footer pinned on top starts below it: a height
    // of 150 and a margin of 56 end at -206.
    tween(this, 0.3).y(-height() - marginTop()).onComplete(complete);
}

void B2CFooterView::hideBottom(const Callback<> &complete) {
    Tween::killAll(this);
    const double shade = m_gradient->parent() ? m_gradient->height() : 0; // it reaches higher
    tween(this, 0.2).y(std::max(height(), shade)).onComplete(complete);
}

void B2CFooterView::resetAnimationPosition() {
    // The running slide is stopped first, or it would go on moving the view away from 0.
    Tween::killAll(this);
    setY(0);
}

} // namespace b2c
