/*
 * Further keys into the page list, in one struct for pages and one for actions. All values start
 * with b2c-, while many of the constants' names leave that out or turn the words round, so search
 * the list by value and not by name. A value has to match the list's id attribute letter by
 * letter; one that does not is silently left out of the statistics.
 */
#pragma once

// The showroom's own pages and actions, beside those of AirAnalyticsIds.h.
namespace air {

// Some names come close to those in AirAnalyticsPages but have other values: B2C_GARAGE is
// b2c-garage here, GARAGE is garage there. They are separate entries, so the wrong struct counts a
// different page.
struct AnalyticsPages {
    // The plan has a key of its own beside those of its three parts; these four are the ones that
    // end in -page.
    static inline const QString PRODUCT_PLAN = u"b2c-product-plan-page"_s;
    static inline const QString PRODUCT_PLAN_PRESENTATION = u"b2c-product-plan-presentation-page"_s;
    static inline const QString PRODUCT_PLAN_GALLERY = u"b2c-product-plan-gallery-page"_s;
    static inline const QString PRODUCT_PLAN_SPECIFICATIONS = u"b2c-product-plan-specifications-page"_s;
    // The value is spelled financement, unlike the name, and it is the value that the list is
    // matched by.
    static inline const QString FINCANCEMENT = u"b2c-financement"_s;
    // Not the same entry as B2C_ELVO, whose value is b2c-elvo-bis.
    static inline const QString ELVO = u"b2c-elvo"_s;
    static inline const QString INFORMATION = u"b2c-information"_s;
    static inline const QString B2C_HOME = u"b2c-home"_s;
    static inline const QString B2C_RANGE = u"b2c-range"_s;
    static inline const QString B2C_INIT_CONFIGURATION = u"b2c-init-configuration"_s;
    static inline const QString B2C_EQUIPEMENT = u"b2c-equipement"_s;
    static inline const QString B2C_MOTORISATION = u"b2c-motorisation"_s;
    static inline const QString B2C_OPTIONS = u"b2c-options"_s;
    static inline const QString B2C_PERSO_INT = u"b2c-perso-int"_s;
    static inline const QString B2C_PERSO_EXT = u"b2c-perso-ext"_s;
    static inline const QString B2C_TIMELINE = u"b2c-timeline"_s;
    static inline const QString B2C_GARAGE = u"b2c-garage"_s;
    static inline const QString B2C_ELVO = u"b2c-elvo-bis"_s;
    static inline const QString B2C_RECAP_SUMMARY = u"b2c-recap-tab-summary"_s;
    // Ends in equipment, while B2C_EQUIPEMENT has the value b2c-equipement; keep each spelling as
    // it is.
    static inline const QString B2C_RECAP_EQUIPEMENT = u"b2c-recap-tab-equipment"_s;
    static inline const QString B2C_RECAP_TECHNICAL = u"b2c-recap-tab-technical"_s;
    static inline const QString B2C_RECAP_LEARN_MORE = u"b2c-recap-tab-learn-more"_s;
};

// To be passed to trackEvent(), which searches the list's events; trackPageView() would look among
// the pages and not there.
struct AnalyticsEvents {
    static inline const QString HOME_EXTERNAL_VISU_MOVE = u"b2c-home-external-visu-move"_s;
    static inline const QString HOME_CONFIGURE_SUGGESTED_MODEL = u"b2c-home-configure-suggested-model"_s;
    static inline const QString HOME_NEW_CONFIGURATION = u"b2c-home-new-configuration"_s;
    // The words stand in another order than in the value, as they do in INFORMATION_CLOSE.
    static inline const QString INFORMATION_DISPLAY_ICON = u"b2c-display-information-icon"_s;
    static inline const QString B2C_DISCOVER_RANGE = u"b2c-discover-range"_s;
    static inline const QString B2C_PERSONALIZE = u"b2c-personalize"_s;
    static inline const QString PRODUCT_PLAN_EXTERNAL_VISU_MOVE = u"b2c-product-plan-external-visu-move"_s;
    static inline const QString GALLERY_SHOW_IMAGE = u"b2c-gallery-show-image"_s;
    static inline const QString GALLERY_PLAY_VIDEO = u"b2c-gallery-play-video"_s;
    // The spelling swype is part of the key, here and in the next one.
    static inline const QString GALLERY_IMAGE_SWYPE = u"b2c-gallery-image-swype"_s;
    static inline const QString GALLERY_PAGINATION_SWYPE = u"b2c-gallery-pagination-swype"_s;
    static inline const QString LEADS_BOOK_TEST_DRIVE = u"b2c-leads-book-test-drive"_s;
    static inline const QString LEADS_DEALER_LOCATOR = u"b2c-leads-dealer-locator"_s;
    static inline const QString LEADS_SHARE_FACEBOOK = u"b2c-leads-share-facebook"_s;
    static inline const QString LEADS_SHARE_TWITTER = u"b2c-leads-share-twitter"_s;
    static inline const QString LEADS_SHARE_MAIL = u"b2c-leads-share-mail"_s;
    static inline const QString LEADS_SHARE_SAVE = u"b2c-leads-share-save"_s;
    // This key and the two after it are three entries; ids are compared whole, so a shared
    // beginning or ending does not mix them up.
    static inline const QString LEADS_EBROCHURE = u"b2c-leads-ebrochure"_s;
    static inline const QString LEADS_BROCHURE = u"b2c-leads-brochure"_s;
    static inline const QString LEADS_PERSONAL_BROCHURE = u"b2c-leads-personal-brochure"_s;
    static inline const QString B2C_CTA_LEADS = u"b2c-cta-leads"_s;
    static inline const QString B2C_SEARCH_DEALER = u"b2c-search-dealer"_s;
    static inline const QString VISU_TOGGLE_BACKGROUND = u"b2c-visu-toggle-background"_s;
    static inline const QString TIMELINE_SHOW = u"b2c-timeline-show"_s;
    static inline const QString TIMELINE_EMPTY = u"b2c-timeline-empty"_s;
    // This key and the next three each name one kind of choice. TIMELINE_REMOVE is a fifth entry
    // and does not cover them in the lookup.
    static inline const QString TIMELINE_COLOR_REMOVE = u"b2c-timeline-color-remove"_s;
    static inline const QString TIMELINE_RIM_REMOVE = u"b2c-timeline-rim-remove"_s;
    static inline const QString TIMELINE_SADDLERY_REMOVE = u"b2c-timeline-saddlery-remove"_s;
    static inline const QString TIMELINE_ELVO_REMOVE = u"b2c-timeline-elvo-remove"_s;
    static inline const QString TIMELINE_REMOVE = u"b2c-timeline-remove"_s;
    static inline const QString INFORMATION_CLOSE = u"b2c-close-information-window"_s;
    // The page RATING_WINDOW is among the AirAnalyticsPages, not in this header.
    static inline const QString RATING_WINDOW_RATE_NOW = u"b2c-rate-now"_s;
    static inline const QString RATING_WINDOW_RATE_LATER = u"b2c-rate-later"_s;
    static inline const QString RATING_WINDOW_DO_NOT_RATE = u"b2c-do-not-rate"_s;
    static inline const QString AIR_PLAY_STATUS = u"b2c-air-play-status"_s;
    static inline const QString B2C_RECAP_DISPLAYED = u"b2c-recap-displayed"_s;
    static inline const QString B2C_APP_VERSION = u"b2c-app-version"_s;
    // The grid commands do not send these four for the view MORE_FEATURE_ELVO; they use event51 to
    // event54.
    static inline const QString B2C_ELVO_ADD = u"b2c-elvo-add"_s;
    static inline const QString B2C_ELVO_REMOVE = u"b2c-elvo-remove"_s;
    static inline const QString B2C_ELVO_MORE = u"b2c-elvo-more"_s;
    static inline const QString B2C_ELVO_LESS = u"b2c-elvo-less"_s;
    static inline const QString B2C_ELVO_SLIDER_MILEAGE = u"b2c-elvo-slider-mileage"_s;
    static inline const QString B2C_ELVO_SLIDER_DURATION = u"b2c-elvo-slider-duration"_s;
    static inline const QString B2C_CRITERIA_CLICK = u"b2c-criteria-click"_s;
    static inline const QString B2C_LOAD_GARAGE = u"b2c-load-garage"_s;
    static inline const QString B2C_SOCIAL_SHARE = u"b2c-social-share"_s;
};

} // namespace air
