/*
 * Shows the home screen's footer, a bar of leads with the button for a new configuration beside
 * it. showFooter() makes the button, places everything and lets the view rise, while renewLeads()
 * later replaces the bar around the same button. Both place the wrapper through placeLeads().
 */
#include "configurator/b2c/home/B2CHomeFooterView.h"

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/motion/Tween.h"

namespace b2c {

B2CHomeFooterView::B2CHomeFooterView() {
    addChild(m_wrapper);
    setVisible(false);
}

void B2CHomeFooterView::showFooter(const ICommonFooterModel &model, const QString &newConfigurationLabel) {
    const auto button = make<B2CNewConfigurationButton>();
    const int padding = toInt(byWidth(10));
    button->init({}, newConfigurationLabel, AirColorConst::BLACK,
                 Handler{this, [this] { m_newConfiguration.dispatch(); }}, padding, padding,
                 u"HomeConfigureButton"_s);
    placeLeads(model, button);
    setVisible(true);
    // The wrapper has its height only after placeLeads(). With a height of 80 the view starts 80
    // lower and rises to 0.
    setY(m_wrapper->height());
    tween(this, 1).y(0).ease(ease::quintOut);
}

bool B2CHomeFooterView::renewLeads(const ICommonFooterModel &model) {
    const auto &bar = m_wrapper->buttonBar();
    // No bar counts as an empty list, so a model without leads changes nothing then.
    if ((bar ? bar->itemsVO() : ICommonFooterModel::BarItems()) == model.buttonBarItems()) return false;
    placeLeads(model, m_wrapper->button());
    return true;
}

void B2CHomeFooterView::placeLeads(const ICommonFooterModel &model, const Ref<IAirButtonIcon> &button) {
    // The bar gets what the button and a gap of 20 leave: of 1000, a button of 250 leaves 730.
    m_wrapper->initButtonBar(model.footerWidth() - button->width() - 20, model.buttonBarHeight(),
                             model.buttonBarItems());
    const auto &bar = m_wrapper->buttonBar();
    if (bar) bar->setBottomShadowVisible(false);
    m_wrapper->initIconButton(button);

    const auto &assets = MortiseAssetsManager::getInstance();
    const double width = assets.stageWidth(), height = assets.stageHeight();
    // With a bar the whole is centred; the button alone stands at the right page margin.
    m_wrapper->setX(bar ? (width - m_wrapper->width()) / 2 : width - m_wrapper->width() - PageColumn::left());
    m_wrapper->setY(height - m_wrapper->height() + (bar ? bar->shadowTopHeight() : 0));
}

void B2CHomeFooterView::dispose() {
    // Stops the rise first, so that no tween moves a disposed view.
    Tween::killAll(this);
    disposeSignal(m_newConfiguration);
    AirConfiguratorView::dispose();
}

} // namespace b2c
