/*
 * Builds the parts of one module and maps them in its injector, so that objects made there can ask
 * for them. Start-up follows in created(), at once or when the view reaches the stage. Disposal
 * takes the parts down in a set order.
 */
#include "platform/mvc/Context.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"

namespace platform {

Context::Context(const Ref<DisplayObjectContainer> &contextView, bool autoStartup,
                 const Ref<Injector> &parentInjector)
    : m_contextView(contextView)
    , m_autoStartup(autoStartup)
    , m_injector(make<Injector>(parentInjector))
    , m_bus(make<ContextBus>())
    , m_moduleBus(parentInjector ? parentInjector->get<ModuleBus>() : make<ModuleBus>())
    , m_commands(make<CommandMap>(m_bus, m_injector.get()))
    , m_moduleCommands(make<ModuleCommandMap>(m_moduleBus, m_injector.get()))
    , m_views(make<ViewMap>(contextView, m_injector.get()))
    , m_mediators(make<MediatorMap>(contextView, m_injector.get())) {
    // A strong reference to itself would keep the injector alive until its rules are cleared.
    m_injector->mapWeakly<Injector>(m_injector.get());
    m_injector->mapWeakly<DisplayObjectContainer>(contextView.get());
    m_injector->mapValue(m_bus);
    m_injector->mapValue(m_moduleBus);
    m_injector->mapValue(m_commands);
    m_injector->mapValue(m_moduleCommands);
    m_injector->mapValue(m_views);
    m_injector->mapValue(m_mediators);
}

void Context::created() {
    if (!m_autoStartup) return;
    const auto view = contextView();
    if (view->stage())
        startup();
    else
        view->addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &Context::start});
}

void Context::start() {
    // Removed first, so that taking the view off the stage and adding it again does not start the
    // module twice.
    contextView()->removeEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &Context::start});
    startup();
}

void Context::startup() { m_bus->dispatch<ContextEvent>(ContextEvent::STARTUP_COMPLETE); }

// The command maps stop listening first, so events sent while mediators and views are taken down
// run no commands of theirs. The injector goes last.
void Context::dispose() {
    m_commands->dispose();
    m_moduleCommands->dispose();
    m_mediators->dispose();
    m_views->dispose();
    m_injector->dispose();
    IDisposable::dispose();
}

} // namespace platform
