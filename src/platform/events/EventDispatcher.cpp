/*
 * Keeps listeners by event type and walks an event through them: down the ancestors to this
 * object, through its own, then up again if the event bubbles. Adding and pruning put a new list
 * in place of the old one, while the Listener objects are shared between the lists. So a dispatch
 * under way keeps its order, yet sees a removal at once through the flag on the Listener.
 * listeningChanged() follows a list's change between empty and not empty.
 */
#include "platform/events/EventDispatcher.h"

namespace platform {

struct EventDispatcher::Listener {
    EventHandler handler;
    bool capture;
    int priority;
    bool removed = false;
};

struct EventDispatcher::Slot {
    // Shared with running dispatches: changed only by replacing it, so a dispatch walks what was there
    // before.
    std::shared_ptr<const Listeners> listeners = std::make_shared<Listeners>();
    size_t pruneAt = 8;
};

// Here and not in the header, because destroying m_slots needs the whole of Slot.
EventDispatcher::EventDispatcher() = default;
EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::listeningChanged(const QString &, bool) {}

void EventDispatcher::addEventListener(const QString &type, const EventHandler &handler, bool capture,
                                       int priority) {
    if (!m_slots) m_slots = std::make_unique<QHash<QString, Slot>>();
    Slot &slot = (*m_slots)[type];
    // Sweeps out handlers that are no longer alive, but seldom: if all 8 still are, the next sweep
    // waits for 16.
    if (slot.listeners->size() >= slot.pruneAt) {
        prune(type, slot);
        slot.pruneAt = std::max<size_t>(8, slot.listeners->size() * 2);
    }
    // Adding the same handler again changes nothing, not even its priority.
    for (const auto &listener : *slot.listeners)
        if (listener->capture == capture && listener->handler == handler) return;

    auto next = std::make_shared<Listeners>(*slot.listeners);
    // Goes before the first lower priority, so after its equals: 3 added to 5, 3, 0 gives 5, 3, 3,
    // 0.
    const auto place = std::find_if(next->begin(), next->end(),
                                    [&](const auto &other) { return other->priority < priority; });
    next->insert(place, std::make_shared<Listener>(Listener{handler, capture, priority}));
    const bool first = next->size() == 1;
    slot.listeners = std::move(next);
    if (first) listeningChanged(type, true);
}

void EventDispatcher::removeEventListener(const QString &type, const EventHandler &handler, bool capture) {
    if (!m_slots) return;
    const auto slot = m_slots->find(type);
    if (slot == m_slots->end()) return;
    for (const auto &listener : *slot->listeners)
        if (listener->capture == capture && listener->handler == handler) listener->removed = true;
    prune(type, *slot);
}

// Drops what was removed and what can never run again.
void EventDispatcher::prune(const QString &type, Slot &slot) {
    auto next = std::make_shared<Listeners>();
    for (const auto &listener : *slot.listeners)
        if (!listener->removed && listener->handler.isAlive()) next->push_back(listener);
    if (next->size() == slot.listeners->size()) return;
    const bool last = next->empty();
    slot.listeners = std::move(next);
    if (last) listeningChanged(type, false);
}

// An expired handler stays in the list until the next prune, so this may be false before
// listeningChanged() has told so.
bool EventDispatcher::hasEventListener(const QString &type) const {
    if (!m_slots) return false;
    const auto slot = m_slots->constFind(type);
    return slot != m_slots->constEnd() &&
           std::any_of(slot->listeners->begin(), slot->listeners->end(),
                       [](const auto &listener) { return listener->handler.isAlive(); });
}

void EventDispatcher::run(Event &event, Event::Phase phase) {
    if (!m_slots) return;
    const auto slot = m_slots->constFind(event.m_type);
    if (slot == m_slots->constEnd()) return;
    event.m_phase = phase;
    event.m_currentTarget = this;
    const auto listeners = slot->listeners;
    for (const auto &listener : *listeners) {
        // The target's own run has the phase Target, so its capture listeners are passed over
        // there.
        if (listener->removed || listener->capture != (phase == Event::Phase::Capture)) continue;
        listener->handler(event);
        if (event.m_stoppedHere) return;
    }
}

bool EventDispatcher::dispatchEvent(const Ref<Event> &given) {
    const Ref<EventDispatcher> self(this); // a listener may drop the last reference
    // The reference given may be one that a listener resets.
    const Ref<Event> event = given;
    event->m_target = this;
    event->m_stopped = event->m_stoppedHere = false;

    // Taken once, so a listener that moves an object doesn't change the way. With parent and stage
    // as the path, capture goes stage, parent and bubbling goes parent, stage.
    const auto path = ancestors();
    for (auto object = path.crbegin(); object != path.crend() && !event->m_stopped; ++object)
        (*object)->run(*event, Event::Phase::Capture);
    if (!event->m_stopped) run(*event, Event::Phase::Target);
    if (event->m_bubbles)
        for (auto object = path.cbegin(); object != path.cend() && !event->m_stopped; ++object)
            (*object)->run(*event, Event::Phase::Bubble);

    event->m_currentTarget = nullptr;
    return !event->m_prevented;
}

} // namespace platform
