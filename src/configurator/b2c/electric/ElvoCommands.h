#pragma once

#include "configurator/b2c/electric/AirModuleElvoModel.h"
#include "configurator/b2c/electric/ElvoEvents.h"

namespace b2c {

void mapElvoScreenCommands(Context &step); // the start, the frame, the sliders, how prices are shown
void mapElvoTariffCommands(Context &step); // what goes to the server and comes back
void mapElvoExitCommands(Context &step);   // every move away is held until the terms are settled

class ElvoCommand : public Command {
protected:
    using Ask = AirElvoServicesControllerEvent;
    using Act = AirElvoContextControllerEvent;
    using Overlay = AirElvoModulesControllerEvent;

    Inject<AirModuleElvoModel> m_model;
};

} // namespace b2c
