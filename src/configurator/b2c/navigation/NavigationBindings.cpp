/*
 * Registers the navigation types: two contracts with the global factory, the browse and history
 * models as singletons of the root injector, and the browse commands in the root's module command
 * map.
 */
#include "configurator/b2c/navigation/NavigationBindings.h"

#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/b2c/navigation/BrowseCommands.h"

namespace b2c {

void bindNavigation(Context &root) {
    MortiseFactory::getInstance().setClass<IBrowseOriginSignature, ModuleOriginSignature>();
    MortiseFactory::getInstance().setClass<IAirModuleAnimationType, ModuleAnimationType>();
    root.injector().mapSingleton<IAirBrowseModel, B2CBrowseModel>();
    root.injector().mapSingleton<HistoryNavigationModel>();
    mapBrowseCommands(root.moduleCommands());
}

} // namespace b2c
