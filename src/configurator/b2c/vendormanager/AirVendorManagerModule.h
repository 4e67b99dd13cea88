#pragma once

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/vendormanager/AirVendorEditView.h"
#include "configurator/b2c/vendormanager/AirVendorHomeView.h"

namespace b2c {

class IAirVendorManagerModule : public virtual IConfiguratorModule {};

class AirVendorManagerContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override;
    void mapCommands() override;
    void mapMediators() override;
};

// Lies over whatever step is on the screen, and shows one of its two panels at a time.
class AirVendorManagerModule : public ModuleOf<AirVendorManagerContext, IAirVendorManagerModule>,
                               public IBackKeyTarget {
public:
    AirVendorManagerModule();

    const Ref<AirVendorHomeView> home = make<AirVendorHomeView>();
    const Ref<AirVendorEditView> vendorEdit = make<AirVendorEditView>();
    void showPanel(const Ref<AirVendorViewAbstract> &panel);
    bool takeBackKey() override; // as the panel's own way out

    void dispose() override;

private:
    Ref<AirVendorViewAbstract> m_shown;
};

} // namespace b2c
