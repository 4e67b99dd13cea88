/*
 * Carries out a chosen lead, at once or after the car's link has come. In the second case
 * LeadChosenCommand parks the event in the shared helper's awaited field and asks for the link,
 * and LeadLinkKnownCommand takes it out again when the result arrives. ForgetLeadCommand empties
 * the field when a new module is awaited or the request fails, so a later result finds nothing to
 * do.
 */
#include "configurator/b2c/leads/LeadsBindings.h"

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
        // Set before the request goes out, so that even an immediate answer finds it. A later
        // choice overwrites it.
        m_leads->awaited = m_event.ref();
        dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::GET_URI_CONFIGURATION, nullptr, id,
                                                 m_leads->getEventOnResult(id));
    }
};

class LeadLinkKnownCommand : public DispatchLeadCommand {
    Inject<SharedURIServiceEvent> m_event;

public:
    void execute() override {
        const auto lead = std::exchange(m_leads->awaited, nullptr);
        if (!lead) return;
        // With A chosen and then B, the answer for A finds B here. B is sent again as a new choice
        // and asks for its own link.
        if (lead->id != m_event->actionTypeOnResult)
            return dispatchToModules(lead); // its request was dropped for this one
        // A lead that opens here is dropped if openBefore has grown; mail, photo and personal
        // brochure go on regardless.
        if (!opensHere(lead->id) || !lead->openBefore.haveGrown())
            m_leads->dispatchCommand(lead->id, *m_commands);
    }

private:
    static bool opensHere(const QString &id) {
        using Lead = AirLeadsConst;
        return id != Lead::SHARE_EMAIL && id != Lead::SHARE_PHOTO && id != Lead::BROCHURE_PERSO;
    }
};

class ForgetLeadCommand : public DispatchLeadCommand {
public:
    void execute() override { m_leads->awaited = nullptr; }
};

} // namespace

void bindLeads(Context &root) {
    root.injector().mapSingleton<LeadCar>();
    // One helper for the commands, because they pass the awaited lead to each other through it.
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
