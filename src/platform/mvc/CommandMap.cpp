/*
 * Ties events on a bus to commands. Each mapping is itself the listener: it passes the event to
 * the map, which checks the event's class, then has the injector make the command with the event
 * as payload and executes it.
 */
#include "platform/mvc/CommandMap.h"

namespace platform {

struct CommandMap::Mapping : public virtual Object {
    Mapping(CommandMap *map, QString type, TypeKey eventClass, Filter filter, const ClassHandle &command,
            Times times)
        : map(map)
        , type(std::move(type))
        , eventClass(eventClass)
        , filter(filter)
        , command(command)
        , times(times) {}

    void hear(Event &event) {
        if (const auto owner = map.lock()) owner->run(this, event);
    }

    // Weak, since the map holds its mappings; one that outlives the map ignores events.
    Weak<CommandMap> map;
    QString type;
    TypeKey eventClass;
    Filter filter;
    ClassHandle command;
    Times times;
};

void CommandMap::map(const QString &type, TypeKey eventClass, Filter filter, const ClassHandle &command,
                     Times times) {
    // Times is not compared, so mapping the same again cannot turn Always into Once or back.
    for (const auto &mapping : m_mappings)
        if (mapping->type == type && mapping->eventClass == eventClass && mapping->command == command) return;
    const auto mapping = make<Mapping>(this, type, eventClass, filter, command, times);
    m_mappings.push_back(mapping);
    m_bus->addEventListener(type, Handler{mapping, &Mapping::hear});
}

void CommandMap::unmap(const QString &type, TypeKey eventClass, const ClassHandle &command) {
    // Walks a copy, because remove() erases from m_mappings.
    const auto mappings = m_mappings;
    for (const auto &mapping : mappings)
        if (mapping->type == type && mapping->eventClass == eventClass && mapping->command == command)
            remove(mapping);
}

void CommandMap::remove(const Ref<Mapping> &mapping) {
    m_bus->removeEventListener(mapping->type, Handler{mapping, &Mapping::hear});
    std::erase(m_mappings, mapping);
}

void CommandMap::run(const Ref<Mapping> &mapping, Event &event) {
    if (!mapping->filter(event)) return;
    // Removed first, so an equal event sent by the command does not run it again.
    if (mapping->times == Times::Once) remove(mapping);
    execute(mapping->command, Ref<Event>(&event));
}

void CommandMap::execute(const ClassHandle &command, const Ref<Object> &payload) {
    const auto injector = m_injector.lock();
    // This reference is temporary: after execute() a command lives on only if something else holds
    // it, as detain() does.
    injector->instantiate(command, payload).as<Command>()->execute();
}

void CommandMap::dispose() {
    const auto mappings = m_mappings;
    for (const auto &mapping : mappings) remove(mapping);
    IDisposable::dispose();
}

} // namespace platform
