/*
 * Names the showroom's pages and actions for analytics, as plain constants without behaviour.
 * Pages and events are two separate groups, and no value occurs twice in or across them. Every
 * value starts with "b2c-", but the rest does not always follow from the member's name, so use the
 * member and do not build the string by hand. Being static inline, each constant is one shared
 * object, however many sources include the header.
 */
#pragma once

// The showroom's own pages and actions, beside those of AirAnalyticsIds.h.
namespace b2cphone {

// Compare whole values, not beginnings: "b2c-elvo" is also the start of "b2c-elvo-bis" and of
// several events, and "b2c-timeline" that of the timeline events. QStringLiteral lays the
// characters out at compile time, so these strings need no allocation at run time.
struct AnalyticsPages {
    static inline const QString PRODUCT_PLAN = QStringLiteral("b2c-product-plan-page");
    static inline const QString PRODUCT_PLAN_PRESENTATION =
        QStringLiteral("b2c-product-plan-presentation-page");
    static inline const QString PRODUCT_PLAN_GALLERY = QStringLiteral("b2c-product-plan-gallery-page");
    static inline const QString PRODUCT_PLAN_SPECIFICATIONS =
        QStringLiteral("b2c-product-plan-specifications-page");
    // The member and its value are spelt differently; a search for one does not find the other.
    static inline const QString FINCANCEMENT = QStringLiteral("b2c-financement");
    // Not interchangeable with B2C_ELVO below, whose value ends in "-bis"; the suffix keeps the
    // two pages apart.
    static inline const QString ELVO = QStringLiteral("b2c-elvo");
    static inline const QString INFORMATION = QStringLiteral("b2c-information");
    static inline const QString B2C_HOME = QStringLiteral("b2c-home");
    static inline const QString B2C_RANGE = QStringLiteral("b2c-range");
    static inline const QString B2C_INIT_CONFIGURATION = QStringLiteral("b2c-init-configuration");
    // Spelt "equipement" here but "equipment" in the value of the recap tab, so the two cannot be
    // derived from each other.
    static inline const QString B2C_EQUIPEMENT = QStringLiteral("b2c-equipement");
    static inline const QString B2C_MOTORISATION = QStringLiteral("b2c-motorisation");
    static inline const QString B2C_OPTIONS = QStringLiteral("b2c-options");
    static inline const QString B2C_PERSO_INT = QStringLiteral("b2c-perso-int");
    static inline const QString B2C_PERSO_EXT = QStringLiteral("b2c-perso-ext");
    static inline const QString B2C_TIMELINE = QStringLiteral("b2c-timeline");
    static inline const QString B2C_GARAGE = QStringLiteral("b2c-garage");
    static inline const QString B2C_ELVO = QStringLiteral("b2c-elvo-bis");
    // The four recap values carry "tab", which their names leave out. The display of the recap is
    // an event of its own, B2C_RECAP_DISPLAYED.
    static inline const QString B2C_RECAP_SUMMARY = QStringLiteral("b2c-recap-tab-summary");
    static inline const QString B2C_RECAP_EQUIPEMENT = QStringLiteral("b2c-recap-tab-equipment");
    static inline const QString B2C_RECAP_TECHNICAL = QStringLiteral("b2c-recap-tab-technical");
    static inline const QString B2C_RECAP_LEARN_MORE = QStringLiteral("b2c-recap-tab-learn-more");
};

// The prefix of a name is a grouping for the reader and is not always in the value: the rating
// window's "b2c-rate-now" does not mention the window. A changed value compiles without complaint,
// yet whatever matches the old text no longer finds it.
struct AnalyticsEvents {
    // The same move has a separate value for the product plan, so that the two places can be told
    // apart.
    static inline const QString HOME_EXTERNAL_VISU_MOVE = QStringLiteral("b2c-home-external-visu-move");
    static inline const QString HOME_CONFIGURE_SUGGESTED_MODEL =
        QStringLiteral("b2c-home-configure-suggested-model");
    static inline const QString HOME_NEW_CONFIGURATION = QStringLiteral("b2c-home-new-configuration");
    static inline const QString INFORMATION_DISPLAY_ICON = QStringLiteral("b2c-display-information-icon");
    static inline const QString B2C_DISCOVER_RANGE = QStringLiteral("b2c-discover-range");
    static inline const QString B2C_PERSONALIZE = QStringLiteral("b2c-personalize");
    static inline const QString PRODUCT_PLAN_EXTERNAL_VISU_MOVE =
        QStringLiteral("b2c-product-plan-external-visu-move");
    static inline const QString GALLERY_SHOW_IMAGE = QStringLiteral("b2c-gallery-show-image");
    static inline const QString GALLERY_PLAY_VIDEO = QStringLiteral("b2c-gallery-play-video");
    // "swype" is part of the value here and in the next one; correcting the spelling would change
    // the identifier that is sent.
    static inline const QString GALLERY_IMAGE_SWYPE = QStringLiteral("b2c-gallery-image-swype");
    static inline const QString GALLERY_PAGINATION_SWYPE = QStringLiteral("b2c-gallery-pagination-swype");
    static inline const QString LEADS_BOOK_TEST_DRIVE = QStringLiteral("b2c-leads-book-test-drive");
    static inline const QString LEADS_DEALER_LOCATOR = QStringLiteral("b2c-leads-dealer-locator");
    static inline const QString LEADS_SHARE_FACEBOOK = QStringLiteral("b2c-leads-share-facebook");
    static inline const QString LEADS_SHARE_TWITTER = QStringLiteral("b2c-leads-share-twitter");
    static inline const QString LEADS_SHARE_MAIL = QStringLiteral("b2c-leads-share-mail");
    static inline const QString LEADS_SHARE_SAVE = QStringLiteral("b2c-leads-share-save");
    // Three brochure values lie close together: "ebrochure", "brochure" and "personal-brochure". A
    // search for "brochure" finds all three.
    static inline const QString LEADS_EBROCHURE = QStringLiteral("b2c-leads-ebrochure");
    static inline const QString LEADS_BROCHURE = QStringLiteral("b2c-leads-brochure");
    static inline const QString LEADS_PERSONAL_BROCHURE = QStringLiteral("b2c-leads-personal-brochure");
    static inline const QString B2C_CTA_LEADS = QStringLiteral("b2c-cta-leads");
    static inline const QString B2C_SEARCH_DEALER = QStringLiteral("b2c-search-dealer");
    static inline const QString VISU_TOGGLE_BACKGROUND = QStringLiteral("b2c-visu-toggle-background");
    static inline const QString TIMELINE_SHOW = QStringLiteral("b2c-timeline-show");
    static inline const QString TIMELINE_EMPTY = QStringLiteral("b2c-timeline-empty");
    // Removals of a colour, a rim, a saddlery or an elvo have their own values; TIMELINE_REMOVE
    // names no kind, and TIMELINE_EMPTY is separate again.
    static inline const QString TIMELINE_COLOR_REMOVE = QStringLiteral("b2c-timeline-color-remove");
    static inline const QString TIMELINE_RIM_REMOVE = QStringLiteral("b2c-timeline-rim-remove");
    static inline const QString TIMELINE_SADDLERY_REMOVE = QStringLiteral("b2c-timeline-saddlery-remove");
    static inline const QString TIMELINE_ELVO_REMOVE = QStringLiteral("b2c-timeline-elvo-remove");
    static inline const QString TIMELINE_REMOVE = QStringLiteral("b2c-timeline-remove");
    // The value puts the verb first, unlike the name, as does INFORMATION_DISPLAY_ICON.
    static inline const QString INFORMATION_CLOSE = QStringLiteral("b2c-close-information-window");
    static inline const QString RATING_WINDOW_RATE_NOW = QStringLiteral("b2c-rate-now");
    static inline const QString RATING_WINDOW_RATE_LATER = QStringLiteral("b2c-rate-later");
    static inline const QString RATING_WINDOW_DO_NOT_RATE = QStringLiteral("b2c-do-not-rate");
    static inline const QString AIR_PLAY_STATUS = QStringLiteral("b2c-air-play-status");
    static inline const QString B2C_RECAP_DISPLAYED = QStringLiteral("b2c-recap-displayed");
    static inline const QString B2C_APP_VERSION = QStringLiteral("b2c-app-version");
    static inline const QString B2C_ELVO_ADD = QStringLiteral("b2c-elvo-add");
    static inline const QString B2C_ELVO_REMOVE = QStringLiteral("b2c-elvo-remove");
    static inline const QString B2C_ELVO_MORE = QStringLiteral("b2c-elvo-more");
    static inline const QString B2C_ELVO_LESS = QStringLiteral("b2c-elvo-less");
    static inline const QString B2C_ELVO_SLIDER_MILEAGE = QStringLiteral("b2c-elvo-slider-mileage");
    static inline const QString B2C_ELVO_SLIDER_DURATION = QStringLiteral("b2c-elvo-slider-duration");
    static inline const QString B2C_CRITERIA_CLICK = QStringLiteral("b2c-criteria-click");
    // An action, as distinct from the page B2C_GARAGE.
    static inline const QString B2C_LOAD_GARAGE = QStringLiteral("b2c-load-garage");
    static inline const QString B2C_SOCIAL_SHARE = QStringLiteral("b2c-social-share");
};

} // namespace b2cphone
