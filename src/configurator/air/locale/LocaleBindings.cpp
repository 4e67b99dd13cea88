/*
 * Registers the text loader and the timer as singletons and ties the locale events to their
 * commands. An accepted choice both applies the language and restarts the timer, while an answered
 * refresh only restarts it.
 */
#include "configurator/air/locale/LocaleBindings.h"

#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/air/locale/AirLocaleCommands.h"

namespace air {

void bindLocale(Context &root) {
    auto &moduleCommands = root.moduleCommands();
    root.injector().mapSingleton<AirLoadingBundleService>();
    root.injector().mapSingleton<AirSelectLocaleTimerManager>();

    using E = AirSelectLocaleEvent;
    moduleCommands.map<E, AirSelectLocaleCommand>(E::SELECT_LOCALE);
    moduleCommands.map<E, AirSelectLocaleCommand>(E::REFRESH_LOCALE);
    // The timer's tick uses dispatch(), not dispatchToModules(), so the own bus needs this mapping
    // too.
    root.commands().map<E, AirSelectLocaleCommand>(E::REFRESH_LOCALE);
    moduleCommands.map<E, AirTakeLocaleCommand>(E::RESULT_SELECT_LOCALE);
    moduleCommands.map<E, AirRestartLocaleTimerCommand>(E::RESULT_SELECT_LOCALE);
    moduleCommands.map<E, AirRestartLocaleTimerCommand>(E::RESULT_REFRESH_LOCALE);
}

} // namespace air
