/*
 * Registers the statistics manager as a singleton and maps both sets of tracking commands on the
 * module bus; nothing here calls init(), which opens the trackers.
 */
#include "configurator/air/core/analytics/AnalyticsBindings.h"

#include "configurator/air/core/analytics/AirAnalyticsManager.h"
#include "configurator/air/core/analytics/AnalyticsCommands.h"
#include "configurator/air/core/analytics/ShowroomAnalyticsCommands.h"

namespace air {

void bindAnalytics(Context &root) {
    root.injector().mapSingleton<AirAnalyticsManager>();
    mapAnalyticsCommands(root.moduleCommands());
}

void bindShowroomAnalytics(Context &root) { mapShowroomAnalyticsCommands(root.moduleCommands()); }

} // namespace air
