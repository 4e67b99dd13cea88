#pragma once

#include "platform/core/Handler.h"
#include "platform/events/Event.h"

namespace platform {

// Takes any method or lambda that has no parameter, an Event& or a subclass of it. A subclass is a filter.
using EventHandler = Callback<Event &>;

class IEventDispatcher : public virtual Object {
public:
    virtual void addEventListener(const QString &type, const EventHandler &handler, bool capture = false,
                                  int priority = 0) = 0;
    virtual void removeEventListener(const QString &type, const EventHandler &handler,
                                     bool capture = false) = 0;
    virtual bool dispatchEvent(const Ref<Event> &event) = 0; // false when a listener prevented the default
    virtual bool hasEventListener(const QString &type) const = 0;
};

// Dispatch is synchronous and re-entrant. Higher priority runs first, then the order of adding. What is added
// during a dispatch does not see that event; what is removed is not called any more.
class EventDispatcher : public virtual IEventDispatcher {
public:
    EventDispatcher();
    ~EventDispatcher() override;

    void addEventListener(const QString &type, const EventHandler &handler, bool capture = false,
                          int priority = 0) override;
    void removeEventListener(const QString &type, const EventHandler &handler, bool capture = false) override;
    bool dispatchEvent(const Ref<Event> &event) override;
    bool hasEventListener(const QString &type) const override;

    template <class E, class... Args> bool dispatch(Args &&...args) {
        return dispatchEvent(make<E>(std::forward<Args>(args)...));
    }

protected:
    // The objects an event passes on its way to this one, nearest first. Display objects name their parents.
    virtual QList<Ref<EventDispatcher>> ancestors() const { return {}; }
    // Told when the first listener of a type comes or the last one goes.
    virtual void listeningChanged(const QString &type, bool listening);

private:
    struct Listener;
    using Listeners = std::vector<std::shared_ptr<Listener>>;
    struct Slot;

    void run(Event &event, Event::Phase phase);
    void prune(const QString &type, Slot &slot);

    std::unique_ptr<QHash<QString, Slot>> m_slots; // most objects never have a listener
};

} // namespace platform
