/*
 * Starts a context in a fixed order, ties the context view's mediator to its time on the stage,
 * and takes down the mapped singletons at the end. The hooks run before Context::startup(), so a
 * subclass's mappings are in place by then.
 */
#include "configurator/common/core/context/ConfiguratorCoreContext.h"

#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"

namespace common {

void ModuleStartupCompleteCommand::execute() {
    dispatch<ConfiguratorContextModuleEvent>(ConfiguratorContextModuleEvent::STARTUP_COMPLETE);
}

void ConfiguratorCoreContext::startup() {
    if (standalone) mappingsStandalone();
    mapTypes();
    mapSingletons();
    mapCommands();
    mapMediators();
    Context::startup();

    // The map looks after the views inside the context view; the context view itself is this class's
    // business.
    const auto view = contextView();
    view->addEventListener(StageEvent::REMOVED_FROM_STAGE,
                           Handler{this, &ConfiguratorCoreContext::viewLeftStage});
    view->addEventListener(StageEvent::ADDED_TO_STAGE,
                           Handler{this, &ConfiguratorCoreContext::viewEnteredStage});

    if (!standalone)
        bus().dispatch<ConfiguratorContextModuleEvent>(ConfiguratorContextModuleEvent::STARTUP_COMPLETE);
}

void ConfiguratorCoreContext::mapCommands() {
    // Once: only the first configuration opened is announced this way. For a standalone context
    // that is its only STARTUP_COMPLETE from here.
    moduleCommands().map<ConfiguratorApiServiceImplEvent, ModuleStartupCompleteCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, Times::Once);
}

void ConfiguratorCoreContext::viewLeftStage() { mediators().removeMediator(contextView()); }

void ConfiguratorCoreContext::viewEnteredStage() { mediators().createMediator(contextView()); }

void ConfiguratorCoreContext::dispose() {
    // The list is emptied before the loop, so a second call finds nothing to dispose. Each type is
    // guarded by itself, and Context::dispose() comes last because the loop still needs the
    // injector.
    for (const TypeKey type : std::exchange(m_injectedSingletons, {}))
        guarded(type.name(), [&] {
            const auto instance = injector().get(type);
            injector().unmap(type);
            if (const auto disposable = instance.as<IDisposable>()) disposable->dispose();
        });
    Context::dispose();
}

} // namespace common
