#pragma once

#include "platform/events/Event.h"

namespace air {

// The salespeople's settings, which open above the screen. On the module bus.
class AirVendorsModuleEvent : public Event {
public:
    static inline const QString OPEN_VENDORS_MODULE = u"openVendorsModule"_s;
    using Event::Event;
};

} // namespace air
