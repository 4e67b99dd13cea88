#include "configurator/air/restart/AirRestartApplicationManager.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "platform/input/InputEvents.h"
#include "platform/window/Window.h"

namespace air {

void AirRestartApplicationManager::init(const Ref<Stage> &stage) {
    const bool isWatching = m_timer && m_timer->isRunning();
    if (m_timer) m_timer->stop();
    m_lastActivity = Clock::now();
    m_timer = make<Timer>(m_xmlConfig->getRestartTimerPeriod());
    m_timer->addEventListener(Timer::TIMER, Handler{this, &AirRestartApplicationManager::reset});
    if (isWatching) m_timer->start(); // somebody has touched the screen before these settings came
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_MOVE, MouseEvent::MOUSE_UP})
        for (const bool onTheWayDown : {true, false}) // some widgets keep their presses to themselves
            stage->addEventListener(type, Handler{this, &AirRestartApplicationManager::touched},
                                    onTheWayDown);
    if (const auto window = Window::opened()) {
        window->addEventListener(WindowEvent::ACTIVATE,
                                 Handler{this, &AirRestartApplicationManager::checkAbsence});
        window->addEventListener(WindowEvent::DEACTIVATE,
                                 Handler{this, &AirRestartApplicationManager::deactivated});
    }
}

void AirRestartApplicationManager::touched(const MouseEvent &event) {
    m_isTouched = event.buttonDown;
    if (m_timer->isRunning()) checkAbsence(); // the touch that wakes the device may come before the timer
    m_lastActivity = Clock::now();
    restartTimer();
}

void AirRestartApplicationManager::checkAbsence() {
    if (m_timer && Clock::now() - m_lastActivity > m_timer->delay()) reset();
}

void AirRestartApplicationManager::reset() {
    dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
    m_lastActivity = Clock::now();
    restartTimer();
}

void AirRestartApplicationManager::restartTimer() {
    m_timer->reset();
    m_timer->start();
}

} // namespace air
