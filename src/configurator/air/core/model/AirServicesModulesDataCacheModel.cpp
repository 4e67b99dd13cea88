#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"

namespace air {

void AirServicesModulesDataCacheModel::reset() {
    if (selectedMotorBmd) selectedMotorBmd->dispose();
    *this = AirServicesModulesDataCacheModel();
}

} // namespace air
