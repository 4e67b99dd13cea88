/*
 * Adds the showroom's part to browsing: a request for the step header once a slide has ended, and
 * the pairing of its module interfaces with their origins.
 */
#include "configurator/b2c/frame/B2CBrowseModel.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/application/EditionModules.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"

namespace b2c {

void B2CBrowseModel::endSlideLayerAnimation() {
    AirBrowseModel::endSlideLayerAnimation();
    const auto view = m_container.ref().as<IB2CApplicationViewController>();
    // The settings step goes without a header. The flag stays false there, so the request is made
    // after the next slide that ends on another step.
    const bool onSettings = currentModuleOrigin() == AirModuleOrigin::B2C_INIT_SETTINGS;
    if (!view->headerCreated() && !onSettings) dispatchToModules<AirLayerEvent>(AirLayerEvent::CREATE_HEADER);
}

ModuleOriginSignature::ModuleOriginSignature() {
    add<IHomeModule>(AirModuleOrigin::B2C_HOME);
    add<IMyGarageModule>(AirModuleOrigin::B2C_MY_GARAGE);
    add<IOptionsModule>(AirModuleOrigin::B2C_OPTIONS);
    add<IElvoModule>(AirModuleOrigin::B2C_ELVO);
    add<IProductPlanModule>(AirModuleOrigin::B2C_PRODUCT_PLAN);
    add<IInitSettingsModule>(AirModuleOrigin::B2C_INIT_SETTINGS);
    add<IFinanceModule>(AirModuleOrigin::B2C_FINANCE);
    add<ICarFamiliesChooserModule>(AirModuleOrigin::CAR_MODELS_CHOOSER);
}

} // namespace b2c
