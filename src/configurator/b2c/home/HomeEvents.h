#pragma once

#include "platform/events/Event.h"

namespace b2c {

// The home screen's own traffic, on its context's bus.
class HomeEvent : public Event {
public:
    static inline const QString OPEN_NEW_CONFIGURATION = QStringLiteral("openNewConfiguration");
    static inline const QString OPEN_VEHICLE_CONFIGURATION =
        QStringLiteral("openVehicleConfiguration"); // of this car
    static inline const QString SHOW_OPEN_CONFIGURATION_BUTTON =
        QStringLiteral("showOpenConfigurationButton");
    static inline const QString BUILD_FOOTER = QStringLiteral("B2CHomeEvent.BUILD_FOOTER");
    static inline const QString GET_CONFIGURATION_FROM_KEY = QStringLiteral("B2CHomeEvent.GET_HOME_CONFIG");
    static inline const QString ENABLE_IMAGES_BATCH = QStringLiteral("enableImagesBatch");
    using Event::Event;
};

} // namespace b2c
