/*
 * Chooses, from a module and a view, which criteria a selection asks the server about and which
 * event refreshes the screen afterwards. Both are plain lookups without state of their own;
 * B2CBrowseModel calls them with its current module and refresh view. The two tables don't list
 * the same modules, so a new module or view has to be considered in both.
 */
#include "configurator/b2c/navigation/AirBrowseSelectCriterionTypes.h"

#include "configurator/common/core/events/CriterionEvents.h"

namespace b2c {

using Module = AirModuleOrigin;
using View = AirModuleViewOrigin;

// Whatever has no line of its own gets the toolbox types. B2C_OPTIONS without a view gives the
// options, for example, but with a view the toolbox.
DataTypesCoreModel::Types AirBrowseSelectCriterionTypes::dataTypes(const DataTypesCoreModel &model,
                                                                   Module module, View view) {
    if (module == Module::VISUALIZATION) {
        if (view == View(View::MORE_FEATURE_MOTORIZATION)) return model.motors;
        if (view == View(View::MORE_FEATURE_OPTIONS)) return model.options;
        if (view == View(View::MORE_FEATURE_ELVO)) return model.servicesElvo;
    } else if (!view) {
        if (module == Module::EQUIPMENTS_MOTORS) return model.equipmentsAndMotors;
        if (module == Module::B2C_ELVO) return model.servicesElvo;
        if (module == Module::B2C_OPTIONS) return model.options;
    }
    return model.toolbox;
}

static QString refreshInVisualization(View view) {
    // No view is treated like the VISUALIZATION_ views listed below.
    if (!view) return RefreshCriterionEvent::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT;
    switch (view.value()) {
    case View::VISUALIZATION_COLOR:
    case View::VISUALIZATION_BICOLOR:
    case View::VISUALIZATION_RIMS:
    case View::VISUALIZATION_SADDLERY:
    case View::VISUALIZATION_CUSTOMIZATION:
    case View::VISUALIZATION_CUSTOMIZATION_EXT:
    case View::VISUALIZATION_CUSTOMIZATION_INT:
        return RefreshCriterionEvent::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT;
    case View::MORE_FEATURE_MOTORIZATION: return RefreshCriterionEvent::REFRESH_MOTORS_CRITERIA_EVENT;
    case View::MORE_FEATURE_OPTIONS: return RefreshCriterionEvent::REFRESH_OPTIONS_CRITERIA_EVENT;
    case View::MORE_FEATURE_ELVO: return RefreshCriterionEvent::REFRESH_SERVICES_ELVO_CRITERIA_EVENT;
    // A view not listed above ends here, so a new one needs its own case if another event is to
    // follow it.
    default: return RefreshCriterionEvent::REFRESH_EQUIPMENTS_MOTORS_CRITERIA_EVENT;
    }
}

QString AirBrowseSelectCriterionTypes::refreshEventType(Module module, View view) {
    if (module == Module::VISUALIZATION) return refreshInVisualization(view);
    // Outside VISUALIZATION a view bypasses this table: PHONE_MOTORS alone gives the motors event,
    // PHONE_MOTORS with a view the common one at the end.
    if (module && !view) {
        switch (module.value()) {
        case Module::B2C_ELVO: return RefreshCriterionEvent::REFRESH_SERVICES_ELVO_CRITERIA_EVENT;
        case Module::B2C_OPTIONS: return RefreshCriterionEvent::REFRESH_OPTIONS_CRITERIA_EVENT;
        case Module::PHONE_EQUIPMENTS: return RefreshCriterionEvent::REFRESH_EQUIPMENTS_CRITERIA_EVENT;
        case Module::PHONE_MOTORS: return RefreshCriterionEvent::REFRESH_MOTORS_CRITERIA_EVENT;
        default: break;
        }
    }
    return RefreshCriterionEvent::REFRESH_EQUIPMENTS_MOTORS_CRITERIA_EVENT;
}

} // namespace b2c
