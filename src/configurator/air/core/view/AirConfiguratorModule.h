#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"

namespace air {

// The base of every module's context.
class AirConfiguratorCoreContext : public ConfiguratorCoreContext {
public:
    // One that doesn't start by itself, as none without a parent does, is standalone.
    explicit AirConfiguratorCoreContext(const Ref<DisplayObjectContainer> &contextView,
                                        bool autoStartup = true, const Ref<Injector> &parentInjector = {});
    void startStandAlone() { startup(); }

protected:
    void mappingsStandalone() override;
};

// The base of every module: a view with a context of its own, which is made when the module gets the
// application's injector and ends with the module.
class AirConfiguratorModule : public AirConfiguratorView, public virtual IConfiguratorModule {
public:
    void setParentInjector(const Ref<Injector> &injector) override;
    const Ref<AirConfiguratorCoreContext> &context() const { return m_context; }
    void moduleReady() override;
    void dispose() override; // the context first, then the view

    bool standAlone = false; // set before it enters the stage

protected:
    // For subclasses: make<HomeContext>(this, !standAlone, injector)
    virtual Ref<AirConfiguratorCoreContext> makeContext(const Ref<Injector> &injector) = 0;

private:
    Ref<AirConfiguratorCoreContext> m_context;
};

// A module whose context is a C and that can be asked for as each of the markers.
template <class C, class... Markers>
class ModuleOf : public AirConfiguratorModule, public virtual Markers... {
protected:
    Ref<AirConfiguratorCoreContext> makeContext(const Ref<Injector> &injector) override {
        return make<C>(Ref<DisplayObjectContainer>(this), !standAlone, injector);
    }
};

} // namespace air
