#pragma once

#include "configurator/air/core/browse/AirModuleOrigin.h"
#include "platform/events/Event.h"

namespace b2c {

// Between the header's model, commands and views, on its own bus.
class B2CHeaderEvent : public Event {
public:
    static inline const QString BROWSE_MODULE = u"browseModule"_s;
    static inline const QString UPDATE_FIRST_STEP = u"updateFirstStep"_s;
    static inline const QString UPDATE_SECOND_STEP = u"updateSecondStep"_s;
    static inline const QString SHOW_FIRST_STEP_BACK_BUTTON = u"showFirstStepBackButton"_s;
    static inline const QString HIDE_FIRST_STEP_BACK_BUTTON = u"hideFirstStepBackButton"_s;
    static inline const QString UPDATE_COLOR = u"updateColor"_s;
    static inline const QString ENABLED = u"enabled"_s;
    static inline const QString DISABLED = u"disabled"_s;

    explicit B2CHeaderEvent(const QString &type, AirModuleOrigin id = {}, bool swapStep = true)
        : Event(type)
        , id(id)
        , swapStep(swapStep) {}

    const AirModuleOrigin id; // the step to open, or to mark
    const bool swapStep;      // the updated row also slides into view
};

} // namespace b2c
