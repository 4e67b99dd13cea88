#pragma once

#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"

namespace air {

// Starts a module that runs alone: opens the model of the settings, and shows the frame rate in a corner. The
// application's start has named the server and brought the texts.
class AirStandaloneModuleCommand : public Command {
    Inject<IConfigurationAMFDelegate> m_service;

public:
    void execute() override;
};

} // namespace air
