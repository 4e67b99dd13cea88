/*
 * Ties a module's context to the module's life and decides who starts it. A context with a parent
 * injector and autoStartup starts through its base class; a standalone one with an injector is
 * started by setParentInjector().
 */
#include "configurator/air/core/view/AirConfiguratorModule.h"

#include "configurator/air/core/view/AirStandaloneModuleCommand.h"

namespace air {

AirConfiguratorCoreContext::AirConfiguratorCoreContext(const Ref<DisplayObjectContainer> &contextView,
                                                       bool autoStartup, const Ref<Injector> &parentInjector)
    : ConfiguratorCoreContext(contextView, autoStartup && parentInjector, parentInjector) {
    // The negation of what the base receives as its autostart: a context that is standalone never
    // asks the base to start it.
    standalone = !autoStartup || !parentInjector;
}

void AirConfiguratorCoreContext::mappingsStandalone() {
    ConfiguratorCoreContext::mappingsStandalone();
    commands().map<ContextEvent, AirStandaloneModuleCommand>(ContextEvent::STARTUP_COMPLETE, Times::Once);
}

void AirConfiguratorModule::setParentInjector(const Ref<Injector> &injector) {
    standAlone = standAlone || !injector;
    m_context = makeContext(injector);
    // Without an injector the context is made but not started here.
    if (standAlone && injector) m_context->startStandAlone();
}

void AirConfiguratorModule::moduleReady() {
    dispatch<ConfiguratorContextModuleEvent>(ConfiguratorContextModuleEvent::MODULE_READY);
}

void AirConfiguratorModule::dispose() {
    if (const auto context = std::exchange(m_context, nullptr)) context->dispose();
    AirConfiguratorView::dispose();
}

} // namespace air
