#pragma once

#include "platform/mvc/Buses.h"
#include "platform/mvc/Injector.h"

namespace platform {

// Sends on both buses of the context that made it: the base of commands, mediators, models and managers.
class Sender : public virtual Object {
public:
    const Ref<ContextBus> &contextBus() const { return m_contextBus; }
    const Ref<ModuleBus> &moduleBus() const { return m_moduleBus; }

protected:
    void dispatch(const Ref<Event> &event) const { m_contextBus->dispatchEvent(event); }
    void dispatchToModules(const Ref<Event> &event) const { m_moduleBus->dispatchEvent(event); }
    template <class E, class... Args> void dispatch(Args &&...args) const {
        dispatch(Ref<Event>(make<E>(std::forward<Args>(args)...)));
    }
    template <class E, class... Args> void dispatchToModules(Args &&...args) const {
        dispatchToModules(Ref<Event>(make<E>(std::forward<Args>(args)...)));
    }
    void leaveBuses() { // from now on it can send nothing
        m_contextBus.clear();
        m_moduleBus.clear();
    }

private:
    Inject<ContextBus> m_contextBus;
    Inject<ModuleBus> m_moduleBus;
};

// One step of behaviour, made for one event and gone after it. Whoever waits for an answer calls detain()
// and, when the answer is there, release().
class Command : public Sender {
public:
    virtual void execute() = 0;

protected:
    void detain() { m_detained = this; }
    void release() { m_detained = nullptr; }

private:
    Ref<Command> m_detained;
};

} // namespace platform
