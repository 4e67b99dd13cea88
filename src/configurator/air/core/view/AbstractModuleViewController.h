#pragma once

#include "configurator/air/core/browse/AirModuleOrigin.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/core/view/AirViewLayer.h"

namespace air {

class IAirModuleViewController : public virtual IAirViewLayer {
public:
    // The callbacks run in any case, also when there is nothing to show or to hide.
    virtual void showView(AirModuleViewOrigin origin, const Callback<> &callback = {}) = 0;
    virtual void hideView(const Callback<> &callback = {}) = 0;
    virtual Ref<AirConfiguratorView> getView(AirModuleViewOrigin origin) = 0;
};

// Shows one of a module's views at a time. A view's class is registered under the name of its origin; it is
// made when it is first asked for, and kept.
class AbstractModuleViewController : public AirViewLayer, public virtual IAirModuleViewController {
public:
    void showView(AirModuleViewOrigin origin, const Callback<> &callback = {}) override;
    void hideView(const Callback<> &callback = {}) override;
    Ref<AirConfiguratorView> getView(AirModuleViewOrigin origin) override;

    void dispose() override;

private:
    QHash<AirModuleViewOrigin, Ref<AirConfiguratorView>> m_views;
    Ref<AirConfiguratorView> m_current;
};

} // namespace air
