#pragma once

#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/b2c/leads/LeadCar.h"
#include "configurator/b2c/leads/LeadEvents.h"

namespace b2c {

// A test drive, a brochure, the dealers, a country's own link: the maker's page, told which car it is about.
class LeadOpenWebViewCommand : public Command {
public:
    void execute() override;

private:
    Ref<AirLeadVO> lead() const;
    QString filled(const QString &address) const;

    Inject<LeadsEvent> m_event;
    Inject<LeadCar> m_car;
    Inject<AirConfigXmlManager> m_config;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirApplicationStateModel> m_state;
    Inject<CommandMap> m_commands;
};

// The server's document about this very car, in the system's browser.
class LeadGetBrochurePersoCommand : public Command {
    Inject<LeadCar> m_car;

public:
    void execute() override;
};

} // namespace b2c
