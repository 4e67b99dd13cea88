/*
 * Fills a table from origin names to module contracts and has the factory make the module for a
 * given name. The constructor is the only place that writes to the table, so a new origin has to
 * be added there before it can be found.
 */
#include "configurator/b2c/navigation/ModuleOriginSignature.h"

#include "configurator/b2c/navigation/EditionModules.h"

namespace b2c {

ModuleOriginSignature::ModuleOriginSignature() {
    add<ICarFamiliesChooserModule>(AirModuleOrigin::CAR_FAMILIES_CHOOSER);
    add<IEquipmentsMotorsModule>(AirModuleOrigin::EQUIPMENTS_MOTORS);
    add<IMultiLangModule>(AirModuleOrigin::MULTILANGUAGE);
    add<IRecapModule>(AirModuleOrigin::RECAP);
    add<IVisualizationModule>(AirModuleOrigin::VISUALIZATION);
    add<IConfChooserModule>(AirModuleOrigin::CONF_CHOOSER);
    add<IHomeModule>(AirModuleOrigin::B2C_HOME);
    add<IMyGarageModule>(AirModuleOrigin::B2C_MY_GARAGE);
    add<IOptionsModule>(AirModuleOrigin::B2C_OPTIONS);
    add<IElvoModule>(AirModuleOrigin::B2C_ELVO);
    add<IProductPlanModule>(AirModuleOrigin::B2C_PRODUCT_PLAN);
    add<IInitSettingsModule>(AirModuleOrigin::B2C_INIT_SETTINGS);
    add<IFinanceModule>(AirModuleOrigin::B2C_FINANCE);
    // Shares its contract with CAR_FAMILIES_CHOOSER, so both names get the same implementation
    // from the factory.
    add<ICarFamiliesChooserModule>(AirModuleOrigin::CAR_MODELS_CHOOSER);
}

Ref<Object> ModuleOriginSignature::getModuleById(const QString &id) const {
    // The id must equal the origin's name(); an unknown one ends here and the factory is not
    // asked.
    const auto module = m_modules.find(id);
    return module == m_modules.end() ? Ref<Object>()
                                     : MortiseFactory::getInstance().getImplementation(module->second);
}

} // namespace b2c
