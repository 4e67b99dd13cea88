/*
 * Builds the end of a tab from top to bottom: a separator, the link to the page's top, then a bar
 * with the leads and the configure button. The constructor only puts in two empty containers;
 * initBar fills them and has to run before the button is shown, hidden or measured. Taps leave the
 * view as signals, which the mediator turns into events on the step's bus.
 */
#include "configurator/b2c/productplan/ProductPlanFooter.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/productplan/ProductPlanModels.h"

namespace b2c {

constexpr double BAR_GAP = 20; // that the bar's wrapper leaves before the button

Ref<IAirButtonIcon> makeConfigureButton(const Callback<> &tapped, double height) {
    constexpr int PADDING = 10;
    const auto button = make<B2CNewConfigurationButton>();
    button->setForceHeight(toInt(height));
    button->init({}, ConfiguratorBundleUtil::getString(B2CProductPlanBundleModel::CONFIGURE_BUTTON),
                 AirColorConst::BLACK, tapped, PADDING, PADDING, B2CProductPlanCssModel::CONFIGURE_BUTTON);
    return button;
}

B2CProductPlanFooterTabContentView::B2CProductPlanFooterTabContentView(double width)
    : m_width(width) {
    addChild(m_link);
    addChild(m_bar);
}

void B2CProductPlanFooterTabContentView::buildLink() {
    using Model = B2CProductPlanModel;
    auto &assets = MortiseAssetsManager::getInstance();
    const auto separator = assets.getBitmapBackground(Model::COLOR_SEPARATOR_LINE, m_width, 1);

    const auto text = make<AirConfiguratorText>();
    showText(text, {ConfiguratorBundleUtil::getString(B2CProductPlanBundleModel::TAB_TOP_PAGE),
                    B2CProductPlanCssModel::TAB_TOP_PAGE, Model::COLOR_TEXT_TOP_PAGE});
    // The separator is 1 high, so the text starts at 11.
    text->setY(separator->height() + 10);

    // Turned to point up, it hangs from its lower right corner.
    const auto chevron = assets.getAssetById(u"ChevronDesign"_s);
    assets.changeAssetColor(chevron, Model::COLOR_SEPARATOR_LINE);
    chevron->setRotation(-180);
    chevron->setX(toInt(m_width));
    // Centres the chevron on the text. With a text 20 high at 11 and a chevron 10 high, y is 26;
    // turned, the chevron reaches up from there to 16, and both have their middle at 21.
    chevron->setY(text->y() + half(text->height() + chevron->height()));
    text->setX(toInt(m_width - chevron->width() - 15 - text->width()));

    const auto zone = make<Sprite>();
    // The fill is fully transparent, yet gives the zone a surface to tap. It reaches 20 beyond the
    // text to the left, above and below, and 20 past the right edge.
    zone->graphics().beginFill(AirColorConst::WHITE, 0);
    zone->graphics().drawRect(text->x() - 20, text->y() - 20, m_width - text->x() + 40, text->height() + 40);
    zone->setButtonMode(true);
    zone->addEventListener(MouseEvent::CLICK, Handler{this, [this] { clickGoTopPageSignal.dispatch(); }});

    // The zone goes in last, so that it lies over the text and the chevron and gets their taps.
    for (const auto &part : QList<Ref<IDisplayObject>>{text, separator, chevron, zone})
        m_link->addChild(part);
    m_bar->setY(toInt(text->y() + text->height() + byDensity(50)));
}

void B2CProductPlanFooterTabContentView::initBar(const ICommonFooterModel &model) {
    buildLink();
    const int height = toInt(model.buttonBarHeight());
    const auto button = makeConfigureButton(
        Handler{this, [this] { buttonBarNewConfigButtonClickedSignal.dispatch(); }}, height);
    // The button is made first because the leads get what it leaves: at a width of 1000 and a
    // button of 200, that is 780.
    m_bar->initButtonBar(m_width - button->width() - BAR_GAP, height, model.buttonBarItems());
    // There may be no leads, and then there is no bar of them to change.
    if (const auto &leads = m_bar->buttonBar()) leads->setBottomShadowVisible(false);
    m_bar->initIconButton(button);
    setConfButtonVisible(true);
}

void B2CProductPlanFooterTabContentView::setLinkTopVisible(bool visible) { m_link->setVisible(visible); }

void B2CProductPlanFooterTabContentView::setConfButtonVisible(bool visible) {
    buttonConf()->setVisible(visible);
    // With the button shown, the leads start at the left edge, or the button alone stands at the
    // right. Hidden, it still counts in the bar's width, so it and its gap are taken off to centre
    // the leads: for 1000, 200 and 20 they are 780 wide and start at 110.
    if (visible)
        m_bar->setX(m_bar->buttonBar() ? 0 : m_width - m_bar->width());
    else
        m_bar->setX(toInt((m_width - (m_bar->width() - buttonConf()->width() - BAR_GAP)) / 2));
}

void B2CProductPlanFooterMediator::mapSignals() {
    using Plan = B2CProductPlanEvent;
    m_view->clickGoTopPageSignal.add(Handler{this, [this] { dispatch<Plan>(Plan::GO_TOP_PAGE); }});
    m_view->buttonBarNewConfigButtonClickedSignal.add(
        Handler{this, [this] { dispatch<Plan>(Plan::OPEN_CONFIGURATION); }});
}

} // namespace b2c
