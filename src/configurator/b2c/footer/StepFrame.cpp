/*
 * Moves the one footer from step to step and puts it into the state a step wants. The pin and
 * unpin methods first take the footer into the holder, which also resets its position, and only
 * then send the orders for its place and its price. These orders travel as module events, so
 * nothing here holds the footer's state.
 */
#include "configurator/b2c/footer/StepFrame.h"

#include "configurator/b2c/frame/B2CApplicationViewController.h"

namespace b2c {

Ref<IFooterModule> StepFrame::footer() const {
    return m_rootView.ref().as<IB2CApplicationViewController>()->footer();
}

// A holder that has the footer already keeps it where it lies among its children; only place and
// visibility are set anew.
void StepFrame::takeFooter(const Holder &holder, double y) {
    const auto module = footer();
    if (!holder->contains(module)) holder->addChild(module);
    module->setX(0);
    module->setY(y);
    module->setVisible(true);
    order(FooterPriceModuleEvent::RESET_FOOTER_POSITION);
}

// Showing the price paints it for a light ground; the theme comes last.
void StepFrame::showPrice() {
    order(FooterPriceModuleEvent::SHOW_FOOTER_PRICE);
    order(FooterPriceModuleEvent::UPDATE_FOOTER_THEME);
}

void StepFrame::pinFooterOnBottom(const Holder &holder) {
    takeFooter(holder);
    order(FooterPriceModuleEvent::PIN_FOOTER_ON_BOTTOM);
    showPrice();
}

void StepFrame::pinFooterOnTop(const Holder &holder) {
    // With a banner 40 high to show, the footer lies at y = 40; without one, at 0.
    takeFooter(holder, bannerRoom());
    order(FooterPriceModuleEvent::PIN_FOOTER_ON_TOP);
    showPrice();
}

void StepFrame::unpinFooter(const Holder &holder) {
    takeFooter(holder);
    order(FooterPriceModuleEvent::HIDE_FOOTER_PRICE);
    dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::UNPIN_FOOTER, false);
}

void StepFrame::holdExitToRecap() {
    m_browseModel->delegateQuitModule({}, QList<AirModuleOrigin>{AirModuleOrigin::RECAP});
}

Ref<B2CInfoBannerModule> StepFrame::addBanner(const Holder &holder) {
    const auto banner = make<B2CInfoBannerModule>();
    holder->addChild(banner);
    return banner;
}

void StepFrame::showBanner() { dispatchToModules<InfoBannerEvent>(InfoBannerEvent::INFO_BANNER_SHOW); }

double StepFrame::bannerRoom() const {
    return m_bannerModel->canBeDisplayed() ? m_bannerModel->bannerHeight() : 0;
}

} // namespace b2c
