#pragma once

#include "configurator/air/core/browse/AirModuleOrigin.h"
#include "configurator/common/core/model/DataTypesCoreModel.h"

namespace b2c {

// What a selection concerns, by the screen it is made on: a module and the view that was current before the
// last one.
struct AirBrowseSelectCriterionTypes {
    // The kinds of criteria whose states the server must answer.
    static DataTypesCoreModel::Types dataTypes(const DataTypesCoreModel &model, AirModuleOrigin module,
                                               AirModuleViewOrigin view);
    // The type of the RefreshCriterionEvent that makes the screen follow.
    static QString refreshEventType(AirModuleOrigin module, AirModuleViewOrigin view);
};

} // namespace b2c
