/*
 * Maps the footer's models, commands and mediators into its context, each step on top of what the
 * base context maps.
 */
#include "configurator/b2c/footer/B2CFooterModule.h"

#include "configurator/b2c/footer/B2CFooterMediator.h"
#include "configurator/b2c/footer/FooterCommands.h"

namespace b2c {

void B2CFooterContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    mapSingleton<B2CFooterModel>();
    // Both names lead to the same object, so a pin set through one is seen through the other.
    injector().mapValue<ICommonFooterModel>(injector().get<B2CFooterModel>());
    mapSingleton<B2CFooterHelpModel>();
}

void B2CFooterContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    mapFooterCommands(*this);
}

void B2CFooterContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<B2CFooterView, B2CFooterMediator>();
    mediators().map<B2CHorizontalBarWrapper, B2CHorizontalBarWrapperMediator>();
}

} // namespace b2c
