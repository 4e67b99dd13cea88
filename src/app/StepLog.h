#pragma once

#include <QLoggingCategory>

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"

namespace app {

// With QT_LOGGING_RULES=configurator.steps.info=true, each step says when it is ready. That is how a test or
// a benchmark follows the program from outside.
inline void logSteps(platform::Context &root) {
    static const QLoggingCategory steps("configurator.steps", QtWarningMsg);
    if (!steps.isInfoEnabled()) return;
    const auto browseModel = root.injector().get<air::IAirBrowseModel>();
    root.moduleBus().addEventListener(air::AirBrowseEvent::MODULE_READY,
                                      platform::Handler{browseModel, [model = browseModel.get()] {
                                                            qCInfo(steps).noquote()
                                                                << model->currentModuleOrigin().name()
                                                                << "is ready";
                                                        }});
}

} // namespace app
