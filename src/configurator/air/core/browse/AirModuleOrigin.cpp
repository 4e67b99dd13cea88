/*
 * Gives each step and view the name it is known by, and answers questions about a view: which one
 * bears a given name, which step it belongs to, and which side of the car its list is about. Names
 * and enum constants are matched by position alone, so both must change together.
 * AirBrowseShortcut::browseToView() relies on module() to address its request to the right step.
 */
#include "configurator/air/core/browse/AirModuleOrigin.h"

namespace air {

// A single string with a comma after each name but the last: a comma left out would join two names
// and shift those behind them. b2cInitSettings, the seventh name, stands for B2C_INIT_SETTINGS,
// value 6.
const char *const AirModuleOrigin::declaration =
    "b2cHome,"
    "b2cProductPlan,"
    "b2cMyGarage,"
    "b2cElvo,"
    "b2cFinance,"
    "b2cOptions,"
    "b2cInitSettings,"
    "com.corvane.configurator.air.carfamilieschooser::AirCarFamiliesChooserModule,"
    "com.corvane.configurator.air.carmodelschooser::AirCarModelsChooserModule,"
    "com.corvane.configurator.air.innovation::AirInnovationModule,"
    "com.corvane.configurator.air.equipmentsmotors::AirEquipmentsMotorsModule,"
    "com.corvane.configurator.air.visualization::AirVisualizationModule,"
    "com.corvane.configurator.air.recap::AirRecapModule,"
    "com.corvane.configurator.air.multilang::AirMultiLangModule,"
    "CONF_CHOOSER,"
    "phoneEquipments,"
    "phoneMotors,"
    "phoneTimeline";

const char *const AirModuleViewOrigin::declaration =
    "com.corvane.configurator.air.recap.view.cart.asset::AirRecapView,"
    "com.corvane.configurator.air.recap.view.cart.asset::AirRecapCartExportView,"
    "com.corvane.configurator.air.recap.view.cart.asset::AirRecapCartExportSuccessView,"
    "com.corvane.configurator.air.recap.view.equipment.asset::AirRecapEquipmentView,"
    "com.corvane.configurator.air.recap.view.tech.asset::AirRecapTechView,"
    "com.corvane.configurator.air.recap.view.brochure.asset::AirRecapBrochureView,"
    "com.corvane.configurator.air.recap.view.brochure.asset::AirRecapBrochureFormsView,"
    "com.corvane.configurator.air.recap.view.brochure.asset::AirRecapBrochureFormsSuccessView,"
    "com.corvane.configurator.air.toolbox.view.grid.asset::AirToolBoxUniversesView,"
    "com.corvane.configurator.air.toolbox.view.grid.asset::AirToolBoxColorView,"
    "com.corvane.configurator.air.toolbox.view.grid.asset::AirToolBoxBiColorView,"
    "com.corvane.configurator.air.toolbox.view.grid.asset::AirToolBoxRimsView,"
    "AirToolBoxCustomizationView,"
    "com.corvane.configurator.air.toolbox.view.grid.asset::AirToolBoxSaddleryView,"
    "com.corvane.configurator.air.innovation::AirInnovationModuleEmbed,"
    "com.corvane.configurator.air.options::AirOptionsModule,"
    "com.corvane.configurator.air.motors::AirMotorsModule,"
    "com.corvane.configurator.air.elvo::AirElvoModule,"
    "AirToolBoxCustomizationViewInt,"
    "AirToolBoxCustomizationViewExt,"
    "com.corvane.configurator.phone.motor.view.ui::PhoneMotorDetailView,"
    "com.corvane.configurator.phone.equipment.view.ui::PhoneEquipmentDetailView,"
    "com.corvane.configurator.phone.options.view.ui::PhoneOptionsDetailView,"
    "com.corvane.configurator.phone.elvo.view.ui::PhoneElvoServiceDetailView,"
    "PHONE_VISUALIZATION_FULLSCREEN";

AirModuleViewOrigin AirModuleViewOrigin::getModuleViewOriginById(const QString &id) {
    // The phone views from PHONE_MOTORS_DETAILS (20) on have names too, but are passed over. The
    // whole name must match, package included: a bare AirRecapView finds nothing.
    for (const AirModuleViewOrigin view : constants())
        if (view.value() < PHONE_MOTORS_DETAILS && view.name() == id) return view;
    return {};
}

AirModuleOrigin AirModuleViewOrigin::module() const {
    // An unset view has no constant to switch on, so its step is unset as well.
    if (!*this) return {};
    switch (value()) {
    case PHONE_MOTORS_DETAILS: return AirModuleOrigin::PHONE_MOTORS;
    case PHONE_EQUIPMENT_DETAILS: return AirModuleOrigin::PHONE_EQUIPMENTS;
    case PHONE_OPTIONS_DETAILS: return AirModuleOrigin::B2C_OPTIONS;
    case PHONE_ELVO_DETAILS: return AirModuleOrigin::B2C_ELVO;
    default:
        // Depends on the enum's order: RECAP_BROCHURE_FORMS_SUCCESS (7) still gives the recap,
        // VISUALIZATION_UNIVERSE (8) the visualization. A new recap view must therefore stand
        // before the latter.
        return value() < VISUALIZATION_UNIVERSE ? AirModuleOrigin::RECAP : AirModuleOrigin::VISUALIZATION;
    }
}

// Universes and customization views, also the INT and EXT ones, answer no here and in
// showsInside().
bool AirModuleViewOrigin::showsOutside() const {
    return *this == VISUALIZATION_COLOR || *this == VISUALIZATION_BICOLOR || *this == VISUALIZATION_RIMS;
}

bool AirModuleViewOrigin::showsInside() const { return *this == VISUALIZATION_SADDLERY; }

} // namespace air
