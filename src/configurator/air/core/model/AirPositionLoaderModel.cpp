/*
 * Gives access to one shared instance, built at the first call.
 */
#include "configurator/air/core/model/AirPositionLoaderModel.h"

namespace air {

AirPositionLoaderModel &AirPositionLoaderModel::getInstance() {
    static AirPositionLoaderModel instance;
    return instance;
}

} // namespace air
