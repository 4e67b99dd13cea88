#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/footer/HorizontalBarWrapper.h"

namespace b2c {

// The way on to level and motor, as the tab bar and the footer show it.
Ref<IAirButtonIcon> makeConfigureButton(const Callback<> &tapped, double height);

// The end of whichever tab is open: a link to the top of the page, the leads, and the way on.
class B2CProductPlanFooterTabContentView : public AirConfiguratorView {
public:
    explicit B2CProductPlanFooterTabContentView(double width);

    void initBar(const ICommonFooterModel &model);
    void setLinkTopVisible(bool visible); // a page that doesn't scroll needs none
    void setConfButtonVisible(bool visible);

    const Ref<IAirButtonIcon> &buttonConf() const { return m_bar->button(); }
    double heightBar() const { return m_bar->height(); }
    double shadowTopHeight() const { return m_bar->buttonBar() ? m_bar->buttonBar()->shadowTopHeight() : 0; }
    double width() const override { return m_width; }
    double height() const override { return m_bar->y() + heightBar(); }

    const Signal<> clickGoTopPageSignal, buttonBarNewConfigButtonClickedSignal;

private:
    void buildLink();

    const double m_width;
    const Ref<Sprite> m_link = make<Sprite>();
    const Ref<B2CHorizontalBarWrapper> m_bar = make<B2CHorizontalBarWrapper>();
};

class B2CProductPlanFooterMediator : public MortiseSignalModuleMediator {
    Inject<B2CProductPlanFooterTabContentView> m_view;

protected:
    void mapSignals() override;
};

} // namespace b2c
