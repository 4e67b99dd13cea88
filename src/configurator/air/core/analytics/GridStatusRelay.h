#pragma once

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"

namespace air {

// On a step's own bus: its grid or list shows the forbidden items, or the others again.
class AirToolBoxGridStatusEvent : public Event {
public:
    static inline const QString STATUS = u"AirToolBoxGridStatusEvent"_s;

    explicit AirToolBoxGridStatusEvent(const QString &code)
        : Event(STATUS)
        , code(code) {}

    const QString code; // an AirGridStatusCode
};

// Tells all modules, for their statistics.
class AirToolBoxGridStatusCommand : public Command {
    Inject<AirToolBoxGridStatusEvent> m_event;

public:
    void execute() override {
        dispatchToModules<AirGridStatusEvent>(AirGridStatusEvent::STATUS, m_event->code);
    }
};

} // namespace air
