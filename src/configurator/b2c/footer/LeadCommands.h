#pragma once

#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/footer/HorizontalBarWrapper.h"
#include "platform/mvc/CommandMap.h"

namespace b2c {

// Asks for the action of a lead or a share, on the module bus.
class LeadChosenEvent : public Event {
public:
    static inline const QString CHOSEN = u"LeadChosenEvent.CHOSEN"_s;

    explicit LeadChosenEvent(const QString &id)
        : Event(CHOSEN)
        , id(id) {}

    const QString id; // an AirLeadsConst
    const OpenTargets openBefore;
};

// What a tap on a lead does: opens its list of choices, or starts its action. Every context with a lead bar
// maps them.
void mapLeadCommands(CommandMap &commands);

} // namespace b2c
