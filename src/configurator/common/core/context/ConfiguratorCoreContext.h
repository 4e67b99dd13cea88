#pragma once

#include "platform/mvc/Context.h"

namespace common {

class ConfiguratorContextModuleEvent : public Event {
public:
    // A context has started, or a configuration was opened after that.
    static inline const QString STARTUP_COMPLETE = u"ContextModuleEventStartupComplete"_s;
    // Sent on a module's view when the module may be shown.
    static inline const QString MODULE_READY = u"ContextModuleEventReady"_s;
    using Event::Event;
};

// The base of every context: fills itself in a fixed order, and takes the singletons it mapped with it when
// it is disposed. A subclass overrides the hooks, calling its base's first.
class ConfiguratorCoreContext : public Context {
public:
    using Context::Context;

    void startup() override;
    void dispose() override;

    // Set before the start: no step came before this one, so the context opens a configuration for itself,
    // and announces STARTUP_COMPLETE only then.
    bool standalone = false;

protected:
    virtual void mappingsStandalone() {}
    virtual void mapTypes() {}
    virtual void mapSingletons() {}
    virtual void mapCommands();
    virtual void mapMediators() {}

    // Mappings that end with this context: their objects are disposed in this order. One that was never asked
    // for is made then, so that whoever it would have told still hears of its end.
    template <class T> void mapValue(const Ref<T> &value) {
        injector().mapValue<T>(value);
        m_injectedSingletons.push_back(typeid(T));
    }
    template <class T, class Implementation = T> void mapSingleton() {
        mapSingletonOf<T>(ClassHandle::of<Implementation>());
    }
    template <class T> void mapSingletonOf(const ClassHandle &implementation) {
        injector().mapSingletonOf<T>(implementation);
        m_injectedSingletons.push_back(typeid(T));
    }

private:
    void viewLeftStage();
    void viewEnteredStage();

    std::vector<TypeKey> m_injectedSingletons;
};

// Announces STARTUP_COMPLETE once more on its context's bus.
class ModuleStartupCompleteCommand : public Command {
public:
    void execute() override;
};

} // namespace common
