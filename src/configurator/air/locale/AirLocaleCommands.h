#pragma once

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/remote/AirStartDelegates.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"

namespace air {

// Tells the server the locale again when it has not heard of it for a while: it forgets.
class AirSelectLocaleTimerManager : public ConfiguratorActor {
public:
    void init() { m_period = m_xmlConfig->getLocaleTimerPeriod(); }
    void restartTimer(); // each answer does
    void awaitServer();  // asks every minute until it answers

private:
    void wait(double pause);
    void tick();

    Inject<AirConfigXmlManager> m_xmlConfig;
    double m_period = 0; // until the settings are there
    double m_pause = 0;  // the present one
    Clock::CallToken m_next;
};

// Asks the server for the language that the visitor chose, or tells it the present one again.
class AirSelectLocaleCommand : public Command {
    Inject<AirSelectLocaleEvent> m_event;
    Inject<AirSelectLocaleAMFDelegateImpl> m_delegate;

public:
    void execute() override;
};

// Texts, server and the way to write a price change together.
class AirTakeLocaleCommand : public Command {
    Inject<AirSelectLocaleEvent> m_event;

public:
    void execute() override;
};

class AirRestartLocaleTimerCommand : public Command {
    Inject<AirSelectLocaleTimerManager> m_timer;

public:
    void execute() override { m_timer->restartTimer(); }
};

void chooseStyleSheetByLocale(); // texts that are made from now on have all letters of the language

} // namespace air
