#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/footer/HorizontalBarWrapper.h"

namespace b2c {

// The leads and the way into a new configuration. It rises from below the screen.
class B2CHomeFooterView : public AirConfiguratorView {
public:
    B2CHomeFooterView();
    void showFooter(const ICommonFooterModel &model, const QString &newConfigurationLabel);
    bool renewLeads(const ICommonFooterModel &model); // false: they are the same
    const Ref<B2CHorizontalBarWrapper> &wrapper() const { return m_wrapper; }
    Signal<> newConfigurationSignal() const { return m_newConfiguration; }
    void dispose() override;

private:
    void placeLeads(const ICommonFooterModel &model, const Ref<IAirButtonIcon> &button);
    const Ref<B2CHorizontalBarWrapper> m_wrapper = make<B2CHorizontalBarWrapper>();
    Signal<> m_newConfiguration;
};

} // namespace b2c
