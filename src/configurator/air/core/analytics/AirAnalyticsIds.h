/*
 * Constants that name pages and actions for AirAnalyticsHelper. It compares an id as a whole with
 * the id attribute of the page list's entries, under pages for the first struct and under events
 * for the second, so a value changed here needs the same change in the list. AnalyticsCommands.cpp
 * picks the ids for the car's step by the view and by exterior or interior.
 */
#pragma once

// What the web statistics call each page and each action. The packaged page list gives them their paths and
// texts; an id that it lacks is not tracked.
namespace air {

// The numbers do not follow the order of the constants: page30 stands between page13 and page14.
// They are keys into the list, so do not renumber them to tidy up; page1 to page33 are all in use
// here.
struct AirAnalyticsPages {
    static inline const QString HOME = u"page1"_s;
    static inline const QString MULTILANGUAGE = u"page2"_s;
    static inline const QString VERSION_PROBLEM = u"page3"_s;
    static inline const QString INNOVATION = u"page4"_s;
    static inline const QString CAR_FAMILIES_CHOOSER = u"page5"_s;
    static inline const QString CAR_MODELS_CHOOSER = u"page6"_s;
    static inline const QString EQUIPMENTS_MOTORS = u"page7"_s;
    static inline const QString CONFIGURATION_HOME = u"page8"_s;
    // This page or page10 is sent when the visitor enters the visualisation from another module;
    // the page of the opened view follows it.
    static inline const QString EXTERNAL_VISUALIZATION = u"page9"_s;
    static inline const QString INTERNAL_VISUALIZATION = u"page10"_s;
    // The universe view has a page for each side, this one and page15, but one set of grid actions
    // for both, event7 to event10.
    static inline const QString EXTERNAL_VISUALIZATION_UNIVERSE = u"page11"_s;
    // Customisation is split by side in its actions too: this page goes with event13 to event16,
    // page16 with event19 to event22.
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION = u"page12"_s;
    static inline const QString VISUALISATION_COLOR = u"page13"_s;
    // The bicolour view has a page of its own but shares the colour view's actions, event23 to
    // event26.
    static inline const QString VISUALISATION_COLOR_BITON = u"page30"_s;
    static inline const QString VISUALIZATION_RIMS = u"page14"_s;
    static inline const QString INTERNAL_VISUALIZATION_UNIVERSE = u"page15"_s;
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION = u"page16"_s;
    static inline const QString VISUALIZATION_SADDLERY = u"page17"_s;
    // Of the views that idsOfView() gives a page, this is the one without grid actions.
    static inline const QString MORE_FEATURE_INNOVATION = u"page18"_s;
    static inline const QString MORE_FEATURE_OPTIONS = u"page19"_s;
    static inline const QString MORE_FEATURE_MOTORIZATION = u"page20"_s;
    static inline const QString MORE_FEATURE_ELVO = u"page31"_s;
    static inline const QString MORE_FEATURE_ELVO_OPTIONS = u"page32"_s;
    // On a phone this page also stands for a recap that is opened without a view.
    static inline const QString RECAP_BASKET = u"page21"_s;
    static inline const QString RECAP_BASKET_PRICE = u"page22"_s;
    static inline const QString RECAP_EXPORT_CONFIGURATION = u"page33"_s;
    static inline const QString RECAP_TECHNICAL_FEATURES = u"page23"_s;
    static inline const QString RECAP_EQUIPMENTS = u"page24"_s;
    static inline const QString RECAP_BROCHURE = u"page25"_s;
    static inline const QString RECAP_BROCHURE_DOWNLOAD = u"page26"_s;
    static inline const QString RECAP_BROCHURE_FORMS = u"page27"_s;
    static inline const QString RECAP_BROCHURE_FORMS_SUCCESS = u"page28"_s;
    static inline const QString RECAP_AIR_PLAY = u"page29"_s;
    // From here on the ids are words instead of numbers; they are matched in the same way, by
    // exact spelling.
    static inline const QString GARAGE = u"garage"_s;
    static inline const QString MULTIMEDIA_SHEET = u"multimedia-sheet"_s;
    static inline const QString LEGAL_MENTIONS = u"b2c-legal-mentions"_s;
    static inline const QString FINANCE_LEGAL_MENTIONS = u"b2c-finance-legal-mentions"_s;
    static inline const QString RANGE_LEGAL_MENTIONS = u"b2c-range-legal-mentions"_s;
    static inline const QString ELVO_LEGAL_MENTIONS = u"b2c-elvo-legal-mentions"_s;
    static inline const QString RATING_WINDOW = u"b2c-rating-window"_s;
    static inline const QString CONNECTIVITY_ERROR = u"connection-error"_s;
};

// The numbers have gaps, as between event1 and event3. An id only picks the entry; label, category
// and action come from the caller or, where he leaves them empty, from that entry.
struct AirAnalyticsEvents {
    static inline const QString CHANGE_LOCALE = u"event1"_s;
    // Sent for a level that was picked and for one that came with another choice, with the level's
    // code as label.
    static inline const QString CHANGE_EQUIPMENT = u"event3"_s;
    // Goes out beside the grid's add action: a motor picked in the motorisation view gives event4
    // and event39, both labelled with its code.
    static inline const QString CHANGE_MOTOR = u"event4"_s;
    static inline const QString EXTERNAL_VISUALIZATION_MOVED = u"event5"_s;
    static inline const QString INTERNAL_VISUALIZATION_MOVED = u"event6"_s;
    static inline const QString EXPAND_TECHNICAL_SPECIFICATIONS = u"event46"_s;
    static inline const QString EXPAND_ALL_TECHNICAL_SPECIFICATIONS = u"event47"_s;
    static inline const QString MORE_FEATURE_OPTIONS_CHANGE_FAMILY = u"event50"_s;
    static inline const QString LAUNCHVERSION = u"event55"_s;
    static inline const QString TOGGLE_HELP = u"toggle-help"_s;
    static inline const QString CONNECTION_POPIN_CLOSE = u"close-connection-error"_s;
    static inline const QString GARAGE_ADD_CONF = u"garage-add-conf"_s;
    static inline const QString GARAGE_ADD_CONF_VALID = u"garage-add-conf-valid"_s;
    static inline const QString GARAGE_SELECT_CONF = u"garage-select-conf"_s;
    static inline const QString GARAGE_VIEW_CONF = u"garage-view-conf"_s;
    static inline const QString GARAGE_DELETE_CONF = u"garage-delete-conf"_s;
    static inline const QString B2C_POPIN_ERROR = u"b2c-popin-error"_s;
    static inline const QString B2C_SHARE_NETWORK = u"b2c-share-network"_s;
    static inline const QString B2C_SHARE_NETWORK_VALIDATE = u"b2c-share-network-validate"_s;
    static inline const QString B2C_SHARE_NETWORK_CANCEL = u"b2c-share-network-cancel"_s;

    // What is done in the grids.
    static inline const QString VISUALIZATION_UNIVERSE_ADD = u"event7"_s;
    static inline const QString VISUALIZATION_UNIVERSE_REMOVE = u"event8"_s;
    // The grid commands send more and less without a label, so the texts of the list's entry
    // apply.
    static inline const QString VISUALIZATION_UNIVERSE_MORE = u"event9"_s;
    static inline const QString VISUALIZATION_UNIVERSE_LESS = u"event10"_s;
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_ADD = u"event13"_s;
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_REMOVE = u"event14"_s;
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_MORE = u"event15"_s;
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_LESS = u"event16"_s;
    // GridIds has no place for a selected action, so the grid commands send neither this one nor
    // event12.
    static inline const QString EXTERNAL_VISUALIZATION_CUSTOMIZATION_SELECTED = u"event11"_s;
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_ADD = u"event19"_s;
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_REMOVE = u"event20"_s;
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_MORE = u"event21"_s;
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_LESS = u"event22"_s;
    static inline const QString INTERNAL_VISUALIZATION_CUSTOMIZATION_SELECTED = u"event12"_s;
    // Serves the colour and the bicolour view alike; these four do not tell which of the two was
    // open.
    static inline const QString VISUALISATION_COLOR_ADD = u"event23"_s;
    static inline const QString VISUALISATION_COLOR_REMOVE = u"event24"_s;
    static inline const QString VISUALISATION_COLOR_MORE = u"event25"_s;
    static inline const QString VISUALISATION_COLOR_LESS = u"event26"_s;
    static inline const QString VISUALIZATION_RIMS_ADD = u"event27"_s;
    static inline const QString VISUALIZATION_RIMS_REMOVE = u"event28"_s;
    static inline const QString VISUALIZATION_RIMS_MORE = u"event29"_s;
    static inline const QString VISUALIZATION_RIMS_LESS = u"event30"_s;
    static inline const QString VISUALIZATION_SADDLERY_ADD = u"event31"_s;
    static inline const QString VISUALIZATION_SADDLERY_REMOVE = u"event32"_s;
    static inline const QString VISUALIZATION_SADDLERY_MORE = u"event33"_s;
    static inline const QString VISUALIZATION_SADDLERY_LESS = u"event34"_s;
    // Adding and removing are also sent from the options module on a phone, where there is no
    // current grid; more and less are not.
    static inline const QString MORE_FEATURE_OPTIONS_ADD = u"event35"_s;
    static inline const QString MORE_FEATURE_OPTIONS_REMOVE = u"event36"_s;
    static inline const QString MORE_FEATURE_OPTIONS_MORE = u"event37"_s;
    static inline const QString MORE_FEATURE_OPTIONS_LESS = u"event38"_s;
    static inline const QString MORE_FEATURE_MOTORIZATION_ADD = u"event39"_s;
    static inline const QString MORE_FEATURE_MOTORIZATION_REMOVE = u"event40"_s;
    static inline const QString MORE_FEATURE_MOTORIZATION_MORE = u"event41"_s;
    static inline const QString MORE_FEATURE_MOTORIZATION_LESS = u"event42"_s;
    // The numbers jump from event42 to event51 here; event46, event47, event50 and event55 are
    // taken further up.
    static inline const QString MORE_FEATURE_ELVO_ADD = u"event51"_s;
    static inline const QString MORE_FEATURE_ELVO_REMOVE = u"event52"_s;
    static inline const QString MORE_FEATURE_ELVO_MORE = u"event53"_s;
    static inline const QString MORE_FEATURE_ELVO_LESS = u"event54"_s;
};

} // namespace air
