/*
 * Keeps the server and the application agreed on one language. The timer dispatches refresh
 * events, the select command turns these and the visitor's choice into one server call, and the
 * take command applies a language once the server has accepted it. The present locale lives in
 * ConfiguratorVarsSingleton, which the commands share.
 */
#include "configurator/air/locale/AirLocaleCommands.h"

#include "configurator/air/component/text/AirStyleTextManager.h"
#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/LocalizationManager.h"
#include "mortise/core/utils/MortiseLogger.h"

namespace air {

constexpr double A_MINUTE = 60000;

void AirSelectLocaleTimerManager::restartTimer() { wait(m_period); }

// A period of 300000 is cut to 60000 and one of 30000 stays; before init() the period is 0 and
// nothing is scheduled.
void AirSelectLocaleTimerManager::awaitServer() { wait(std::min(m_period, A_MINUTE)); }

void AirSelectLocaleTimerManager::wait(double pause) {
    m_pause = pause;
    if (pause > 0) m_next = Clock::after(pause, Handler{this, &AirSelectLocaleTimerManager::tick});
}

// Schedules the next call first, so asking goes on at the same pause until an answer restarts the
// timer.
void AirSelectLocaleTimerManager::tick() {
    wait(m_pause);
    dispatch<AirSelectLocaleEvent>(AirSelectLocaleEvent::REFRESH_LOCALE);
}

void AirSelectLocaleCommand::execute() {
    const QString &present = ConfiguratorVarsSingleton::getInstance().locale;
    const bool isChoice = m_event->type() == AirSelectLocaleEvent::SELECT_LOCALE;
    // The texts of the choice have just been loaded, but the prices are still those of the present language.
    if (isChoice) LocalizationManager::getInstance()->setNewLanguage(present);
    const QString &locale = isChoice ? m_event->locale : present;
    MortiseLogger::log(u"getCurrentLocale "_s + locale);
    if (!locale.isEmpty()) m_delegate->selectLocale(locale, !isChoice);
}

void AirTakeLocaleCommand::execute() {
    const QString &locale = m_event->locale;
    // Must come before the style sheet is chosen, which reads the locale from here.
    ConfiguratorVarsSingleton::getInstance().locale = locale;
    chooseStyleSheetByLocale();
    LocalizationManager::getInstance()->setNewLanguage(locale);
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::CHANGE_LOCALE, locale);
}

void chooseStyleSheetByLocale() {
    const QString &locale = ConfiguratorVarsSingleton::getInstance().locale;
    if (locale == u"ro_RO" || locale == u"ru_RU")
        AirStyleTextManager::getInstance().setLatinExtendedStyleSheet();
}

} // namespace air
