/*
 * Brings the application back to its start in one of two ways, both by way of an automatic save. A
 * reset on a settled home screen closes the pop-ins and renews that screen in place. From
 * elsewhere, or when forced, it sends the restart event, and the restart command asks for the
 * platform's status once the save has answered.
 */
#include "configurator/air/restart/RestartCommands.h"

#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/messages/PopInEvents.h"

namespace air {

void ResetApplicationCommand::execute() {
    const bool isHome = m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_HOME &&
                        !m_browseModel->isChangingModule() &&
                        !m_state->isStarting; // a question that it waits for would be closed
    // Comes before the branch, since both ways go on with this visitor: renewHome() here,
    // isForgotten() in the restart command.
    m_visitor->hasLeft();
    if (isHome && !m_event->forceRestart) {
        dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); // as a restart does
        return dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::AUTO_SAVE,
                                                          Handler{m_visitor.ref(), &FormerVisitor::renewHome},
                                                          nullptr, true);
    }
    m_browseModel->resetQuitModuleComplete();
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
}

void RestartApplicationCommand::execute() {
    m_browseModel->giveUpAwaitedModule(); // one that waits for an answer which will never come
    // The Ref keeps the command alive for an answer that comes after execute() has returned.
    const auto startAgain = [held = Ref<RestartApplicationCommand>(this)] {
        held->dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS);
    };
    dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::AUTO_SAVE, Handler{this, startAgain},
                                               nullptr, !m_visitor->isForgotten());
}

} // namespace air
