#pragma once

#include "configurator/air/core/application/AirApplicationEvents.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "platform/mvc/CommandMap.h"

namespace b2cphone {

// Nobody has touched the application for long. On the home screen that is well.
class ResetApplicationCommand : public Command {
    Inject<AirApplicationEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// Asks the server anew, and ends on the first screen. Models and their state live on.
class RestartApplicationCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<CommandMap> m_commands;

public:
    void execute() override;
};

} // namespace b2cphone
