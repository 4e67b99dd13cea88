#pragma once

#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/leads/LeadCar.h"

namespace b2c {

// Turns the id of a lead or of a share into its action. The garage has a flow of its own.
class AppDispatchLeadHelper : public ConfiguratorActor {
public:
    Ref<Event> getEventOnResult(const QString &id) const { return actionOf(id).event; }
    void dispatchCommand(const QString &id, CommandMap &commands) const;
    Ref<LeadChosenEvent> awaited; // whose action waits for the car's link

private:
    struct Action {
        Ref<Event> event; // none for an id that has no action
        ClassHandle command;
    };
    Action actionOf(const QString &id) const;

    Inject<LeadCar> m_car;
    Inject<ICommonFooterModel> m_footerModel;
};

} // namespace b2c
