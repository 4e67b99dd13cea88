#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "platform/mvc/CommandMap.h"

namespace air {

// Nobody has touched the application for long. On the home screen that is well.
class ResetApplicationCommand : public Command {
    Inject<AirApplicationEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// Keeps the car in the garage, asks the server anew, and ends on the first screen. Models and their state
// live on.
class RestartApplicationCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

} // namespace air
