#include "configurator/b2c/leads/LeadsBindings.h"

#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/leads/AppDispatchLeadHelper.h"
#include "configurator/b2c/leads/ShareNetworkCommands.h"

namespace b2c {

namespace {

class DispatchLeadCommand : public Command {
protected:
    Inject<AppDispatchLeadHelper> m_leads;
    Inject<LeadCar> m_car;
    Inject<CommandMap> m_commands;
};

// Inside a configuration the action waits for the car's link. The last one counts, and goes with its page.
class LeadChosenCommand : public DispatchLeadCommand {
    Inject<LeadChosenEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        const QString &id = m_event->id;
        if (m_car->isSuggested() || m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_MY_GARAGE)
            return m_leads->dispatchCommand(id, *m_commands);
        m_leads->awaited = id;
        dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::GET_URI_CONFIGURATION, nullptr, id,
                                                 m_leads->getEventOnResult(id));
    }
};

class LeadLinkKnownCommand : public DispatchLeadCommand {
    Inject<SharedURIServiceEvent> m_event;

public:
    void execute() override {
        const QString id = std::exchange(m_leads->awaited, {});
        if (id == m_event->actionTypeOnResult) return m_leads->dispatchCommand(id, *m_commands);
        if (!id.isEmpty()) dispatchToModules<LeadChosenEvent>(id); // its request was dropped for this one
    }
};

class ForgetLeadCommand : public DispatchLeadCommand {
public:
    void execute() override { m_leads->awaited.clear(); }
};

} // namespace

void bindLeads(Context &root) {
    root.injector().mapSingleton<LeadCar>();
    root.injector().mapSingleton<AppDispatchLeadHelper>();
    auto &module = root.moduleCommands();
    module.map<LeadChosenEvent, LeadChosenCommand>(LeadChosenEvent::CHOSEN);
    module.map<SharedURIServiceEvent, LeadLinkKnownCommand>(SharedURIServiceEvent::RESULT_URI_CONFIGURATION);
    for (const QString &type :
         {AirBrowseEvent::WAIT_MODULE_READY, SharedURIServiceEvent::FAULT_URI_CONFIGURATION})
        module.map<Event, ForgetLeadCommand>(type);
    module.map<SaveNetworkShareEvent, ShareNetworkResultCommand>(SaveNetworkShareEvent::SAVE_RESULT);
}

} // namespace b2c
