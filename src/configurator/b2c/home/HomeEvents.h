#pragma once

#include "platform/events/Event.h"

namespace b2c {

// The home screen's own traffic, on its context's bus.
class HomeEvent : public Event {
public:
    static inline const QString OPEN_NEW_CONFIGURATION = u"openNewConfiguration"_s;
    static inline const QString OPEN_VEHICLE_CONFIGURATION = u"openVehicleConfiguration"_s; // of this car
    static inline const QString SHOW_OPEN_CONFIGURATION_BUTTON = u"showOpenConfigurationButton"_s;
    static inline const QString BUILD_FOOTER = u"B2CHomeEvent.BUILD_FOOTER"_s;
    static inline const QString GET_CONFIGURATION_FROM_KEY = u"B2CHomeEvent.GET_HOME_CONFIG"_s;
    static inline const QString ENABLE_IMAGES_BATCH = u"enableImagesBatch"_s;
    using Event::Event;
};

} // namespace b2c
