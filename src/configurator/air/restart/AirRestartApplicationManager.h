#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "platform/display/Stage.h"

namespace air {

// A visitor has gone away: after a time without a touch or a key the application asks to go back to its first
// screen.
class AirRestartApplicationManager : public ConfiguratorActor {
public:
    void init(const Ref<Stage> &stage); // again when the settings have changed
    // Somebody comes back, or opens a link: the timer may never have run, or be about to ring.
    void checkAbsence();
    void restartTimer(); // somebody is there
    // Milliseconds since the last touch or key; 0 while a touch lasts.
    double idleTime() const { return m_isTouched ? 0 : Clock::now() - m_lastActivity; }

private:
    void touched(const MouseEvent &event);
    void noticed();
    void deactivated() { m_lastActivity = Clock::now(); }
    void reset();

    Inject<AirConfigXmlManager> m_xmlConfig;
    double m_period = 0;      // until the settings are there
    Clock::CallToken m_reset; // from the first touch on
    double m_lastActivity = 0;
    bool m_isTouched = false;
};

} // namespace air
