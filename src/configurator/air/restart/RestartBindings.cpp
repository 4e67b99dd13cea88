/*
 * Wires the reset event to the application's command map and the restart event to the modules'
 * map, as the reset command sends it with dispatchToModules.
 */
#include "configurator/air/restart/RestartBindings.h"

#include "configurator/air/restart/AirRestartApplicationManager.h"
#include "configurator/air/restart/RestartCommands.h"

namespace air {

void bindRestart(Context &root) {
    root.injector().mapSingleton<AirRestartApplicationManager>();
    // One for both commands: the reset calls hasLeft() on it, the restart asks it isForgotten().
    root.injector().mapSingleton<FormerVisitor>();
    using E = AirApplicationEvent;
    root.commands().map<E, ResetApplicationCommand>(E::RESET_APPLICATION);
    root.moduleCommands().map<E, RestartApplicationCommand>(E::RESTART_APPLICATION);
}

} // namespace air
