#pragma once

// What the web statistics call each page and each action. The packaged page list gives them their paths and
// texts; an id that it lacks is not tracked.
namespace air {

struct AirAnalyticsPages {
    static inline const QString HOME = QStringLiteral("page1");
    static inline const QString MULTILANGUAGE = QStringLiteral("page2");
    static inline const QString VERSION_PROBLEM = QStringLiteral("page3");
    static inline const QString INNOVATION = QStringLiteral("page4");
    static inline const QString CAR_FAMILIES_CHOOSER = QStringLiteral("page5");
    static inline const QString CAR_MODELS_CHOOSER = QStringLiteral("page6");
    static inline const QString EQUIPMENTS_MOTORS = QStringLiteral("page7");
    static inline const QString CONFIGURATION_HOME = QStringLiteral("page8");
    static inline const QString EXTERNAL_VISUALIZATION = QStringLiteral("page9");
    static inline const QString INTERNAL_VISUALIZATION = QStringLiteral("page10");
    static inline const QString EXTERNAL_VISUALIZATION_UNIVERSE = QStringLiteral("page11");
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION = QStringLiteral("page12");
    static inline const QString VISUALISATION_COLOR = QStringLiteral("page13");
    static inline const QString VISUALISATION_COLOR_BITON = QStringLiteral("page30");
    static inline const QString VISUALIZATION_RIMS = QStringLiteral("page14");
    static inline const QString INTERNAL_VISUALIZATION_UNIVERSE = QStringLiteral("page15");
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION = QStringLiteral("page16");
    static inline const QString VISUALIZATION_SADDLERY = QStringLiteral("page17");
    static inline const QString MORE_FEATURE_INNOVATION = QStringLiteral("page18");
    static inline const QString MORE_FEATURE_OPTIONS = QStringLiteral("page19");
    static inline const QString MORE_FEATURE_MOTORIZATION = QStringLiteral("page20");
    static inline const QString MORE_FEATURE_ELVO = QStringLiteral("page31");
    static inline const QString MORE_FEATURE_ELVO_OPTIONS = QStringLiteral("page32");
    static inline const QString RECAP_BASKET = QStringLiteral("page21");
    static inline const QString RECAP_BASKET_PRICE = QStringLiteral("page22");
    static inline const QString RECAP_EXPORT_CONFIGURATION = QStringLiteral("page33");
    static inline const QString RECAP_TECHNICAL_FEATURES = QStringLiteral("page23");
    static inline const QString RECAP_EQUIPMENTS = QStringLiteral("page24");
    static inline const QString RECAP_BROCHURE = QStringLiteral("page25");
    static inline const QString RECAP_BROCHURE_DOWNLOAD = QStringLiteral("page26");
    static inline const QString RECAP_BROCHURE_FORMS = QStringLiteral("page27");
    static inline const QString RECAP_BROCHURE_FORMS_SUCCESS = QStringLiteral("page28");
    static inline const QString RECAP_AIR_PLAY = QStringLiteral("page29");
    static inline const QString GARAGE = QStringLiteral("garage");
    static inline const QString MULTIMEDIA_SHEET = QStringLiteral("multimedia-sheet");
    static inline const QString LEGAL_MENTIONS = QStringLiteral("b2c-legal-mentions");
    static inline const QString FINANCE_LEGAL_MENTIONS = QStringLiteral("b2c-finance-legal-mentions");
    static inline const QString RANGE_LEGAL_MENTIONS = QStringLiteral("b2c-range-legal-mentions");
    static inline const QString ELVO_LEGAL_MENTIONS = QStringLiteral("b2c-elvo-legal-mentions");
    static inline const QString RATING_WINDOW = QStringLiteral("b2c-rating-window");
    static inline const QString CONNECTIVITY_ERROR = QStringLiteral("connection-error");
};

struct AirAnalyticsEvents {
    static inline const QString CHANGE_LOCALE = QStringLiteral("event1");
    static inline const QString CHANGE_EQUIPMENT = QStringLiteral("event3");
    static inline const QString CHANGE_MOTOR = QStringLiteral("event4");
    static inline const QString EXTERNAL_VISUALIZATION_MOVED = QStringLiteral("event5");
    static inline const QString INTERNAL_VISUALIZATION_MOVED = QStringLiteral("event6");
    static inline const QString EXPAND_TECHNICAL_SPECIFICATIONS = QStringLiteral("event46");
    static inline const QString EXPAND_ALL_TECHNICAL_SPECIFICATIONS = QStringLiteral("event47");
    static inline const QString MORE_FEATURE_OPTIONS_CHANGE_FAMILY = QStringLiteral("event50");
    static inline const QString LAUNCHVERSION = QStringLiteral("event55");
    static inline const QString TOGGLE_HELP = QStringLiteral("toggle-help");
    static inline const QString CONNECTION_POPIN_CLOSE = QStringLiteral("close-connection-error");
    static inline const QString GARAGE_ADD_CONF = QStringLiteral("garage-add-conf");
    static inline const QString GARAGE_ADD_CONF_VALID = QStringLiteral("garage-add-conf-valid");
    static inline const QString GARAGE_SELECT_CONF = QStringLiteral("garage-select-conf");
    static inline const QString GARAGE_VIEW_CONF = QStringLiteral("garage-view-conf");
    static inline const QString GARAGE_DELETE_CONF = QStringLiteral("garage-delete-conf");
    static inline const QString B2C_POPIN_ERROR = QStringLiteral("b2c-popin-error");
    static inline const QString B2C_SHARE_NETWORK = QStringLiteral("b2c-share-network");
    static inline const QString B2C_SHARE_NETWORK_VALIDATE = QStringLiteral("b2c-share-network-validate");
    static inline const QString B2C_SHARE_NETWORK_CANCEL = QStringLiteral("b2c-share-network-cancel");

    // What is done in the grids.
    static inline const QString VISUALIZATION_UNIVERSE_ADD = QStringLiteral("event7");
    static inline const QString VISUALIZATION_UNIVERSE_REMOVE = QStringLiteral("event8");
    static inline const QString VISUALIZATION_UNIVERSE_MORE = QStringLiteral("event9");
    static inline const QString VISUALIZATION_UNIVERSE_LESS = QStringLiteral("event10");
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_ADD = QStringLiteral("event13");
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_REMOVE = QStringLiteral("event14");
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_MORE = QStringLiteral("event15");
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_LESS = QStringLiteral("event16");
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_SELECTED = QStringLiteral("event11");
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_ADD = QStringLiteral("event19");
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_REMOVE = QStringLiteral("event20");
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_MORE = QStringLiteral("event21");
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_LESS = QStringLiteral("event22");
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_SELECTED = QStringLiteral("event12");
    static inline const QString VISUALISATION_COLOR_ADD = QStringLiteral("event23");
    static inline const QString VISUALISATION_COLOR_REMOVE = QStringLiteral("event24");
    static inline const QString VISUALISATION_COLOR_MORE = QStringLiteral("event25");
    static inline const QString VISUALISATION_COLOR_LESS = QStringLiteral("event26");
    static inline const QString VISUALIZATION_RIMS_ADD = QStringLiteral("event27");
    static inline const QString VISUALIZATION_RIMS_REMOVE = QStringLiteral("event28");
    static inline const QString VISUALIZATION_RIMS_MORE = QStringLiteral("event29");
    static inline const QString VISUALIZATION_RIMS_LESS = QStringLiteral("event30");
    static inline const QString VISUALIZATION_SADDLERY_ADD = QStringLiteral("event31");
    static inline const QString VISUALIZATION_SADDLERY_REMOVE = QStringLiteral("event32");
    static inline const QString VISUALIZATION_SADDLERY_MORE = QStringLiteral("event33");
    static inline const QString VISUALIZATION_SADDLERY_LESS = QStringLiteral("event34");
    static inline const QString MORE_FEATURE_OPTIONS_ADD = QStringLiteral("event35");
    static inline const QString MORE_FEATURE_OPTIONS_REMOVE = QStringLiteral("event36");
    static inline const QString MORE_FEATURE_OPTIONS_MORE = QStringLiteral("event37");
    static inline const QString MORE_FEATURE_OPTIONS_LESS = QStringLiteral("event38");
    static inline const QString MORE_FEATURE_MOTORIZATION_ADD = QStringLiteral("event39");
    static inline const QString MORE_FEATURE_MOTORIZATION_REMOVE = QStringLiteral("event40");
    static inline const QString MORE_FEATURE_MOTORIZATION_MORE = QStringLiteral("event41");
    static inline const QString MORE_FEATURE_MOTORIZATION_LESS = QStringLiteral("event42");
    static inline const QString MORE_FEATURE_ELVO_ADD = QStringLiteral("event51");
    static inline const QString MORE_FEATURE_ELVO_REMOVE = QStringLiteral("event52");
    static inline const QString MORE_FEATURE_ELVO_MORE = QStringLiteral("event53");
    static inline const QString MORE_FEATURE_ELVO_LESS = QStringLiteral("event54");
};

} // namespace air
