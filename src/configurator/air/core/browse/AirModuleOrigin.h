#pragma once

#include "platform/data/Enumeration.h"

namespace air {

// The steps of the application. Their names are keys outside navigation too.
class AirModuleOrigin : public Enumeration<AirModuleOrigin> {
public:
    enum Constant {
        B2C_HOME,
        B2C_PRODUCT_PLAN,
        B2C_MY_GARAGE,
        B2C_ELVO,
        B2C_FINANCE,
        B2C_OPTIONS,
        B2C_INIT_SETTINGS,
        CAR_FAMILIES_CHOOSER,
        CAR_MODELS_CHOOSER,
        INNOVATION,
        EQUIPMENTS_MOTORS,
        VISUALIZATION,
        RECAP,
        MULTILANGUAGE,
        CONF_CHOOSER,
        PHONE_EQUIPMENTS,
        PHONE_MOTORS,
        PHONE_TIMELINE,
    };

    AirModuleOrigin() = default; // no module
    AirModuleOrigin(Constant constant)
        : Enumeration(constant) {}
    Constant value() const { return static_cast<Constant>(index()); }

private:
    friend class Enumeration<AirModuleOrigin>;
    static AirModuleOrigin at(int index) { return static_cast<Constant>(index); }
    static constexpr const char *className = "AirModuleOrigin";
    static const char *const declaration; // the names, in the order above
};

// The views inside the steps.
class AirModuleViewOrigin : public Enumeration<AirModuleViewOrigin> {
public:
    enum Constant {
        RECAP_BASKET,
        RECAP_BASKET_EXPORT_FORM,
        RECAP_BASKET_EXPORT_FORM_SUCCESS,
        RECAP_EQUIPMENTS,
        RECAP_TECHNICAL_FEATURES,
        RECAP_BROCHURE,
        RECAP_BROCHURE_FORMS,
        RECAP_BROCHURE_FORMS_SUCCESS,
        VISUALIZATION_UNIVERSE,
        VISUALIZATION_COLOR,
        VISUALIZATION_BICOLOR,
        VISUALIZATION_RIMS,
        VISUALIZATION_CUSTOMIZATION,
        VISUALIZATION_SADDLERY,
        MORE_FEATURE_INNOVATION,
        MORE_FEATURE_OPTIONS,
        MORE_FEATURE_MOTORIZATION,
        MORE_FEATURE_ELVO,
        VISUALIZATION_CUSTOMIZATION_INT,
        VISUALIZATION_CUSTOMIZATION_EXT,
        // These are states, never found by name.
        PHONE_MOTORS_DETAILS,
        PHONE_EQUIPMENT_DETAILS,
        PHONE_OPTIONS_DETAILS,
        PHONE_ELVO_DETAILS,
        PHONE_VISUALIZATION_FULLSCREEN,
    };

    AirModuleViewOrigin() = default; // a module's main view
    AirModuleViewOrigin(Constant constant)
        : Enumeration(constant) {}
    Constant value() const { return static_cast<Constant>(index()); }

    static AirModuleViewOrigin getModuleViewOriginById(const QString &id); // none when no view is called so
    AirModuleOrigin module() const; // the step that the view belongs to
    bool showsOutside() const;      // a list about the car's outside
    bool showsInside() const;

private:
    friend class Enumeration<AirModuleViewOrigin>;
    static AirModuleViewOrigin at(int index) { return static_cast<Constant>(index); }
    static constexpr const char *className = "AirModuleViewOrigin";
    static const char *const declaration;
};

} // namespace air
