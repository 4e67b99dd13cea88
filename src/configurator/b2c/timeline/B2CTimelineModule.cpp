/*
 * Wires the timeline together: one shared model, data manager and views model, the commands of the
 * cart and of the views, and a mediator for the tab and for the list. Each step lets the base
 * context map its own part first, then adds to it.
 */
#include "configurator/b2c/timeline/B2CTimelineModule.h"

#include "configurator/b2c/timeline/TimeLineCartCommands.h"
#include "configurator/b2c/timeline/TimeLineMediators.h"
#include "configurator/b2c/timeline/TimeLineViewCommands.h"

namespace b2c {

void B2CTimelineContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    mapSingleton<B2CTimeLineModel>(); // ends before the manager, which it needs
    mapSingleton<TimeLineDatasManager>();
    mapSingleton<B2CTimeLineViewsModel>();
}

void B2CTimelineContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    mapTimeLineCartCommands(*this);
    mapTimeLineViewCommands(*this);
}

void B2CTimelineContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<B2CTimeLineMenuView, B2CTimeLineMenuMediator>();
    mediators().map<B2CTimeLineListView, B2CTimeLineListViewMediator>();
}

} // namespace b2c
