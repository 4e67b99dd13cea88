/*
 * Registers the models as singletons of the root context, so that the steps work on the same data.
 */
#include "configurator/air/core/model/ModelsBindings.h"

#include "configurator/air/core/model/AirAllCustomizationsModel.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirPriceModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/model/DataTypesCoreModel.h"

namespace air {

void bindModels(Context &root) {
    auto &injector = root.injector();
    // Bound by its interface: AirConfiguratorCoreModel::of() casts the injected interface back to
    // this class, and the cast would throw if another class were bound here.
    injector.mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
    injector.mapSingleton<DataTypesCoreModel>();
    injector.mapSingleton<AirServicesModulesDataCacheModel>();
    injector.mapSingleton<AirServicesDataAvailableModel>();
    injector.mapSingleton<AirCarChooserModel>();
    injector.mapSingleton<AirPriceModel>();
    injector.mapSingleton<AirAllCustomizationsModel>();
    injector.mapSingleton<FinanceModel>();
}

} // namespace air
