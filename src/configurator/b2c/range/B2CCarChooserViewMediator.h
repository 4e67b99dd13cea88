/*
 * Declares the go-between for the range screen. Its two private fields are its whole state: one
 * allows a single ready report, the other holds the tapped tile and blocks taps and price requests
 * until the choice is taken back.
 */
#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/range/B2CCarChooserView.h"
#include "configurator/b2c/range/CarChooserModel.h"
#include "configurator/b2c/range/RangePricesDelegate.h"

namespace b2c {

class B2CCarChooserViewMediator : public MortiseSignalModuleMediator {
    Inject<B2CCarChooserView> m_view;
    Inject<CarChooserModel> m_model;
    Inject<RangePricesDelegate> m_prices;
    Inject<KnownPrices> m_known;
    Inject<AirConfigXmlManager> m_config;

public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void reportReady();
    void loadPrices();
    void tileTapped(Ref<B2CChooserGridItem> tile);
    void openChosenModel();
    void takeChoiceBack();

    Clock::CallToken m_patience;      // until it has reported ready
    Ref<B2CChooserGridItem> m_chosen; // no other tap counts meanwhile
};

} // namespace b2c
