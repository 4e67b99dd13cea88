/*
 * Ties the interfaces of some steps to their module origins, so that a caller who has only an id
 * can get hold of the module's implementation.
 */
#include "configurator/air/core/browse/ModuleOriginSignature.h"

#include "configurator/common/core/context/Modules.h"

namespace air {

AirModuleOriginSignature::AirModuleOriginSignature() {
    add<ICarFamiliesChooserModule>(AirModuleOrigin::CAR_FAMILIES_CHOOSER);
    add<IEquipmentsMotorsModule>(AirModuleOrigin::EQUIPMENTS_MOTORS);
    add<IMultiLangModule>(AirModuleOrigin::MULTILANGUAGE);
    add<IRecapModule>(AirModuleOrigin::RECAP);
    add<IVisualizationModule>(AirModuleOrigin::VISUALIZATION);
    add<IConfChooserModule>(AirModuleOrigin::CONF_CHOOSER);
}

// An id that was not registered in the constructor gives a null reference, and the factory is not
// asked.
Ref<Object> AirModuleOriginSignature::getModuleById(const QString &id) const {
    const auto module = m_modules.find(id);
    return module == m_modules.end() ? Ref<Object>()
                                     : MortiseFactory::getInstance().getImplementation(module->second);
}

} // namespace air
