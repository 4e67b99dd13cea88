/*
 * Makes the factory supply B2CTimelineModule wherever an ITimelineModule is asked for.
 */
#include "configurator/b2c/timeline/TimelineBindings.h"

#include "configurator/b2c/timeline/B2CTimelineModule.h"

namespace b2c {

void bindTimeline(Context &) { MortiseFactory::getInstance().setClass<ITimelineModule, B2CTimelineModule>(); }

} // namespace b2c
