#pragma once

#include "configurator/air/component/pager/AirHorizontalPager.h"
#include "configurator/air/core/layers/IColumnContent.h"
#include "configurator/b2c/electric/AirElvoGridList.h"
#include "configurator/b2c/electric/AirElvoPanelBattery.h"

namespace b2c {

// The battery's bar and the price button; below them the services, whose first row the sliders cover while
// they are open.
class AirElvoView : public AirConfiguratorView, public IColumnContent {
public:
    // Once the footer is in the step: it takes the room that banner and footer leave.
    void init(int services, double bannerHeight, const QString &infoTitle, const QString &infoDescription);
    // The bar, open and at rest: it may be drawn for the slide at any moment. A car that is sold with its
    // battery has none.
    void reveal(bool isBatteryRented);

    const Ref<AirElvoPanelBattery> &panel() const { return m_panel; }
    const Ref<AirElvoContainerSliders> &sliders() const { return m_panel->containerSlider(); }
    const Ref<AirElvoGridList> &grid() const { return m_grid; }
    const Ref<Sprite> &moneyButton() const { return m_moneyButton; }

private:
    void buildMoneyButton();

    Ref<AirElvoPanelBattery> m_panel;
    Ref<AirElvoGridList> m_grid;
    Ref<AirConfiguratorText> m_nothing; // where there is neither a battery nor a service
    const Ref<Sprite> m_moneyButton = make<Sprite>();
};

} // namespace b2c
