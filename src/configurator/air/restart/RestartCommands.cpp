#include "configurator/air/restart/RestartCommands.h"

#include "configurator/air/core/events/GarageEvents.h"

namespace air {

void ResetApplicationCommand::execute() {
    const bool isHome = m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_HOME &&
                        !m_browseModel->isChangingModule();
    if (isHome && !m_event->forceRestart) return;
    m_browseModel->resetQuitModuleComplete();
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
}

void RestartApplicationCommand::execute() {
    m_browseModel->giveUpAwaitedModule(); // one that waits for an answer which will never come
    const auto startAgain = [held = Ref<RestartApplicationCommand>(this)] {
        held->dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS);
    };
    dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::AUTO_SAVE, Handler{this, startAgain});
}

} // namespace air
