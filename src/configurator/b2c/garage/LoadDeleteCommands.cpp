/*
 * Answers the garage's events on the module bus with short commands that read the list, open a car
 * or delete one. The commands share no data directly: the car in question waits in the model, in
 * configToLoad or configToDelete, between the command that starts a step and the one that ends it.
 * Opening ends when the new configuration is complete, deleting when the visitor has confirmed.
 */
#include "configurator/b2c/garage/LoadDeleteCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/events/LinkEvents.h"

namespace b2c {

namespace {

using Texts = GarageBundleModel;

class GetGarageConfigsCommand : public GarageCommand {
public:
    void execute() override { m_garage->getConfigs(); }
};

// The same event serves for a file that couldn't be read and for a damaged one, so the model's
// state picks the text.
class GetGarageConfigsErrorCmd : public GarageCommand {
public:
    void execute() override {
        if (m_garage->isDamaged())
            return showError(Texts::POPIN_DAMAGED_TITLE, Texts::POPIN_DAMAGED_DESCRIPTION);
        showError(Texts::POPIN_LOAD_ERROR_TITLE, Texts::POPIN_LOAD_ERROR_DESCRIPTION);
    }
};

// The garage's screen itself deals with a car that can't be had any more.
class LoadGarageConfigCmd : public GarageCommand {
    Inject<IAirApplicationStateModel> m_state;

public:
    void execute() override {
        const auto &car = m_garage->configToLoad;
        if (!car) return;
        // Set before the request goes out, because RestoreFinancingCommand compares the car's link
        // with it later. configToLoad stays filled for that command too.
        m_state->uriToDisplay = car->uri;
        m_state->browseToFirstScreenURIFault = false;
        dispatchToModules<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                      car->uri);
        AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_VIEW_CONF);
    }
};

// The link doesn't know of the offer that was kept with the car.
class RestoreFinancingCommand : public GarageCommand {
    Inject<IAirApplicationStateModel> m_state;

public:
    void execute() override {
        // Taken out whatever follows, so the kept offer can't reach a later configuration. The
        // event isn't tied to the garage, hence the comparison of links.
        const auto car = std::exchange(m_garage->configToLoad, std::nullopt);
        if (!car || car->uri != m_state->uriToDisplay || car->financing.isEmpty()) return;
        afterHandlers([bus = moduleBus(), choices = car->financing] { // all have begun anew by then
            bus->dispatch<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT,
                                                  choices);
        });
    }
};

class DeleteGarageConfigConfirmCmd : public GarageCommand {
public:
    void execute() override {
        // Looked up by value, as its place may have changed while the question was open: a car
        // chosen at index 2 is deleted at 3 if another was put before it. Emptying the field makes
        // a second confirmation do nothing.
        const auto car = std::exchange(m_garage->configToDelete, std::nullopt);
        if (car) m_garage->deleteConfig(int(m_garage->listConfigs().indexOf(*car)));
    }
};

class DeleteGarageConfigCmd : public GarageCommand {
    Inject<GarageModelEvent> m_event;

public:
    void execute() override {
        m_garage->configToDelete = m_garage->listConfigs().value(m_event->index);
        const Action confirm = [this] { m_commands->execute<DeleteGarageConfigConfirmCmd>(); };
        show(popIn(Texts::POPIN_DELETE_TITLE, text(Texts::POPIN_DELETE_DESCRIPTION),
                   {cancelButton(), confirmButton(Texts::POPIN_VALIDATE, confirm)}));
    }
};

// Counted here and not at the confirmation, so a deletion that failed isn't tracked.
class DeleteGarageConfigCompleteCmd : public Command {
public:
    void execute() override { AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_DELETE_CONF); }
};

class DeleteGarageConfigErrorCmd : public GarageCommand {
public:
    void execute() override {
        showError(Texts::POPIN_DELETE_ERROR_TITLE, Texts::POPIN_DELETE_ERROR_DESCRIPTION);
    }
};

} // namespace

// Works on the configToDelete that was set before it runs; if there is none, the delete button
// does nothing.
void DisplayPopinObsolescenceCmd::execute() {
    const Action remove = [this] { m_commands->execute<DeleteGarageConfigConfirmCmd>(); };
    show(popIn(Texts::POPIN_OBSOLESCENCE_TITLE, text(Texts::POPIN_OBSOLESCENCE_DESCRIPTION),
               {cancelButton(), confirmButton(Texts::POPIN_OBSOLESCENCE_DELETE, remove)}));
}

void mapLoadDeleteCommands(CommandMap &moduleCommands) {
    using E = GarageModelEvent;
    moduleCommands.map<E, GetGarageConfigsCommand>(E::GET_CONFIGS);
    moduleCommands.map<E, GetGarageConfigsErrorCmd>(E::GET_CONFIGS_ERROR);
    moduleCommands.map<E, LoadGarageConfigCmd>(E::LOAD_CONFIG);
    // Mapped with the plain Event type, as the command takes what it needs from the models and
    // nothing from the event.
    moduleCommands.map<Event, RestoreFinancingCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE);
    moduleCommands.map<E, DeleteGarageConfigCmd>(E::DELETE_CONFIG);
    moduleCommands.map<E, DeleteGarageConfigCompleteCmd>(E::DELETE_CONFIG_COMPLETE);
    moduleCommands.map<E, DeleteGarageConfigErrorCmd>(E::DELETE_CONFIG_ERROR);
}

} // namespace b2c
