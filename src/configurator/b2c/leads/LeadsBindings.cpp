#include "configurator/b2c/leads/LeadsBindings.h"

#include "configurator/air/core/criterion/SelectionQueue.h"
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

// Inside a configuration the action waits for the car's link, and the link for a choice that is on its way.
class LeadChosenCommand : public DispatchLeadCommand {
    Inject<LeadChosenEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<SelectionQueue> m_selections;

public:
    void execute() override {
        const QString &id = m_event->id;
        if (m_car->isSuggested() || m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_MY_GARAGE)
            return m_leads->dispatchCommand(id, *m_commands);
        const auto request = make<SharedURIServiceEvent>(SharedURIServiceEvent::GET_URI_CONFIGURATION,
                                                         nullptr, id, m_leads->getEventOnResult(id));
        const auto ask = [bus = moduleBus(), request] { bus->dispatchEvent(request); };
        m_selections->isAsking() ? m_selections->afterwards(ask) : ask();
    }
};

class LeadLinkKnownCommand : public DispatchLeadCommand {
    Inject<SharedURIServiceEvent> m_event;

public:
    void execute() override {
        if (m_car->isSuggested()) return; // the visitor has left the car that he asked about
        m_leads->dispatchCommand(m_event->actionTypeOnResult, *m_commands);
    }
};

} // namespace

void bindLeads(Context &root) {
    root.injector().mapSingleton<LeadCar>();
    root.injector().mapSingleton<AppDispatchLeadHelper>();
    auto &module = root.moduleCommands();
    module.map<LeadChosenEvent, LeadChosenCommand>(LeadChosenEvent::CHOSEN);
    module.map<SharedURIServiceEvent, LeadLinkKnownCommand>(SharedURIServiceEvent::RESULT_URI_CONFIGURATION);
    module.map<SaveNetworkShareEvent, ShareNetworkResultCommand>(SaveNetworkShareEvent::SAVE_RESULT);
}

} // namespace b2c
