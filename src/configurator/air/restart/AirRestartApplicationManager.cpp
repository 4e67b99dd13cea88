/*
 * Watches the stage for signs of a visitor and dispatches RESET_APPLICATION when they have stopped
 * for the configured period. Each sign notes the time and starts the timer anew. The noted time is
 * also compared with the clock when the window is activated or a touch comes, which catches an
 * absence that the timer has not reported.
 */
#include "configurator/air/restart/AirRestartApplicationManager.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "platform/input/InputEvents.h"
#include "platform/window/Window.h"

namespace air {

void AirRestartApplicationManager::init(const Ref<Stage> &stage) {
    m_lastActivity = Clock::now();
    m_period = m_xmlConfig->getRestartTimerPeriod();
    if (m_reset) restartTimer(); // somebody has touched the screen before these settings came
    const auto listen = [&](const QStringList &types, const auto &listener) {
        for (const QString &type : types)
            for (const bool onTheWayDown : {true, false}) // some widgets keep their presses to themselves
                stage->addEventListener(type, listener, onTheWayDown);
    };
    listen({MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_MOVE, MouseEvent::MOUSE_UP},
           Handler{this, &AirRestartApplicationManager::touched});
    listen({KeyboardEvent::KEY_DOWN, StageEvent::CHANGE}, // a keyboard on the screen need not send keys
           Handler{this, &AirRestartApplicationManager::noticed});
    if (const auto window = Window::opened()) {
        window->addEventListener(WindowEvent::ACTIVATE,
                                 Handler{this, &AirRestartApplicationManager::checkAbsence});
        window->addEventListener(WindowEvent::DEACTIVATE,
                                 Handler{this, &AirRestartApplicationManager::deactivated});
    }
}

void AirRestartApplicationManager::touched(const MouseEvent &event) {
    m_isTouched = event.buttonDown;
    noticed();
}

void AirRestartApplicationManager::noticed() {
    // The check must come before restartTimer(), which overwrites the time that it compares.
    if (m_reset) checkAbsence(); // the touch that wakes the device may come before the timer
    restartTimer();
}

void AirRestartApplicationManager::checkAbsence() {
    // A period of 0 turns this check off. With 60000, a last sign 61000 milliseconds ago resets,
    // one exactly 60000 ago does not yet.
    if (m_period > 0 && Clock::now() - m_lastActivity > m_period) reset();
}

void AirRestartApplicationManager::reset() {
    dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
    // Renews the noted time too, so the next check does not report the same absence again.
    restartTimer();
}

void AirRestartApplicationManager::restartTimer() {
    m_lastActivity = Clock::now();
    m_reset = Clock::after(m_period, Handler{this, &AirRestartApplicationManager::reset});
}

} // namespace air
