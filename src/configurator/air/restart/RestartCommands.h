#pragma once

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/restart/FormerVisitor.h"
#include "platform/mvc/CommandMap.h"

namespace air {

// Nobody has touched the application for long: it goes back to the home screen, and forgets the visitor.
class ResetApplicationCommand : public Command {
    Inject<AirApplicationEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IAirApplicationStateModel> m_state;
    Inject<FormerVisitor> m_visitor;

public:
    void execute() override;
};

// Keeps the car in the garage, asks the server anew, and ends on the first screen. Models and their state
// live on, so that a visitor can go on after a fault.
class RestartApplicationCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<FormerVisitor> m_visitor;

public:
    void execute() override;
};

} // namespace air
