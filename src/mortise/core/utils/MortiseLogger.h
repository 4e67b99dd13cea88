#pragma once

#include "platform/events/EventDispatcher.h"

namespace mortise {

class MortiseLoggerEvent : public Event {
public:
    static inline const QString LOG = u"LOG"_s;

    MortiseLoggerEvent(const QString &type, const QString &message, bool bubbles = false,
                       bool cancelable = false)
        : Event(type, bubbles, cancelable)
        , message(message) {}

    const QString message;
};

// Sends each diagnostic line as an event to whoever listens. Nothing is kept.
class MortiseLogger {
public:
    static Ref<EventDispatcher> dispatcher();
    static void log(const QString &message);
};

} // namespace mortise
