#pragma once

#include "platform/mvc/Command.h"

namespace platform {

enum class Times { Always, Once };

// Runs commands on the events of one bus, synchronously and in the order of mapping.
class CommandMap : public IDisposable {
public:
    CommandMap(const Ref<EventDispatcher> &bus, Injector *injector)
        : m_bus(bus)
        , m_injector(injector) {}

    // The command runs for events of this type text that are of class E; Event takes them all. Mapping the
    // same again has no effect. A once-only mapping is gone before its command runs.
    template <class E, class C> void map(const QString &type, Times times = Times::Always) {
        map(type, typeid(E), &isOf<E>, ClassHandle::of<C>(), times);
    }
    template <class E>
    void map(const QString &type, const ClassHandle &command, Times times = Times::Always) {
        map(type, typeid(E), &isOf<E>, command, times);
    }
    template <class E, class C> void unmap(const QString &type) {
        unmap(type, typeid(E), ClassHandle::of<C>());
    }

    // Runs a command now. What it would get from an event it finds in the payload.
    template <class C> void execute(const Ref<Object> &payload = {}) {
        execute(ClassHandle::of<C>(), payload);
    }
    void execute(const ClassHandle &command, const Ref<Object> &payload = {});

    void dispose() override;

private:
    using Filter = bool (*)(const Event &event);
    struct Mapping;

    template <class E> static bool isOf(const Event &event) {
        if constexpr (std::is_same_v<E, Event>)
            return true;
        else
            return dynamic_cast<const E *>(&event) != nullptr;
    }
    void map(const QString &type, TypeKey eventClass, Filter filter, const ClassHandle &command, Times times);
    void unmap(const QString &type, TypeKey eventClass, const ClassHandle &command);
    void remove(const Ref<Mapping> &mapping);
    void run(const Ref<Mapping> &mapping, Event &event);

    Ref<EventDispatcher> m_bus;
    Weak<Injector> m_injector;
    std::vector<Ref<Mapping>> m_mappings;
};

class ModuleCommandMap : public CommandMap {
public:
    using CommandMap::CommandMap;
};

} // namespace platform
