#pragma once

#include "platform/events/Event.h"

namespace air {

// On the module bus: the step that is awaited, or shown, will not get its data. The navigation tells the
// visitor, who may try again or go back. A step sends it only for what no delegate's fault handling sees.
class StepFailedEvent : public Event {
public:
    static inline const QString FAILED = u"StepFailedEvent"_s;

    StepFailedEvent()
        : Event(FAILED) {}
};

} // namespace air
