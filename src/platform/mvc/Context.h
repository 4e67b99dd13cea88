#pragma once

#include "platform/mvc/CommandMap.h"
#include "platform/mvc/MediatorMap.h"
#include "platform/mvc/ViewMap.h"

namespace platform {

class ContextEvent : public Event {
public:
    static inline const QString STARTUP_COMPLETE = u"startupComplete"_s;
    using Event::Event;
};

// Everything one module is wired with: an injector that stands on its parent's, its own bus beside the module
// bus, and the maps of commands, mediators and module views. All of these can be injected too.
class Context : public IDisposable {
public:
    // With automatic start-up it starts as soon as it is made and its view is on the stage. Without a parent
    // it makes the module bus that all others share.
    explicit Context(const Ref<DisplayObjectContainer> &contextView, bool autoStartup = true,
                     const Ref<Injector> &parentInjector = {});
    void created() override;

    virtual void startup(); // announces STARTUP_COMPLETE on the own bus
    void dispose() override;

    Ref<DisplayObjectContainer> contextView() const { return m_contextView.lock(); }
    Injector &injector() const { return *m_injector; }
    CommandMap &commands() const { return *m_commands; }
    CommandMap &moduleCommands() const { return *m_moduleCommands; }
    MediatorMap &mediators() const { return *m_mediators; }
    ViewMap &moduleViews() const { return *m_views; }
    ContextBus &bus() const { return *m_bus; }
    ModuleBus &moduleBus() const { return *m_moduleBus; }

private:
    void start();

    Weak<DisplayObjectContainer> m_contextView; // a module's view holds its context
    bool m_autoStartup;
    Ref<Injector> m_injector;
    Ref<ContextBus> m_bus;
    Ref<ModuleBus> m_moduleBus;
    Ref<CommandMap> m_commands;
    Ref<ModuleCommandMap> m_moduleCommands;
    Ref<ViewMap> m_views;
    Ref<MediatorMap> m_mediators;
};

} // namespace platform
