#pragma once

#include "platform/core/Number.h"
#include "platform/core/Object.h"

// What the settings of a device say about features, leads and the home screen.
namespace air {

// The features that the settings can switch off. One that they don't name is on.
struct AirHeadingConst {
    static inline const QString CONFIGURATION_EXPORT = QStringLiteral("configuration_export");
    static inline const QString GARAGE = QStringLiteral("garage");
    static inline const QString PRODUCT_PLAN = QStringLiteral("product_plan");
    static inline const QString PRODUCT_PLAN_PRESENTATION_TAB = QStringLiteral("product_plan_presentation");
    static inline const QString PRODUCT_PLAN_GALLERY_TAB = QStringLiteral("product_plan_gallery");
    static inline const QString PRODUCT_PLAN_TECH_TAB = QStringLiteral("product_plan_technicalspecs");
    static inline const QString RATING = QStringLiteral("rating");
    static inline const QString RECAP_AIRPLAY = QStringLiteral("recap_airplay");
    static inline const QString TOOLBOX_UNIVERS = QStringLiteral("toolbox_univers");
    static inline const QString ACCESSORIES = QStringLiteral("accessories");
    static inline const QString EMISSION_CLASS = QStringLiteral("emission_class");
    static inline const QString MOUSE = QStringLiteral("mouse"); // the system's pointer
    static inline const QString PREFS_MODULE = QStringLiteral("prefs_module");
};

struct AirLeadsConst {
    static inline const QString BROCHURE_MIX = QStringLiteral("brochure_mix"); // a list of the others
    static inline const QString BROCHURE_PAPER = QStringLiteral("brochure_paper");
    static inline const QString BROCHURE_MODEL = QStringLiteral("brochure_model");
    static inline const QString BROCHURE_PERSO = QStringLiteral("brochure_perso");
    static inline const QString TRY = QStringLiteral("try");
    static inline const QString DEALER_LOCATOR = QStringLiteral("dealer_locator");
    static inline const QString GARAGE = QStringLiteral("garage");
    static inline const QString CUSTOM_LINK = QStringLiteral("custom_link"); // and all that contain it
    static inline const QString SHARE = QStringLiteral("share");             // a list of the following
    static inline const QString SHARE_EMAIL = QStringLiteral("email");
    static inline const QString SHARE_FACEBOOK = QStringLiteral("facebook");
    static inline const QString SHARE_TWITTER = QStringLiteral("twitter");
    static inline const QString SHARE_PHOTO = QStringLiteral("photo");
    static inline const QString SHARE_NETWORK = QStringLiteral("network");
};

struct AirLeadsGroupsConst {
    static inline const QString HOME = QStringLiteral("home");
    static inline const QString PRODUCTPLAN = QStringLiteral("productplan");
    static inline const QString WITHCONFIG = QStringLiteral("withconfig"); // every step of a configuration
};

// A way to the maker or to friends: one button, or a list of them.
struct AirLeadVO : public virtual Object {
    QString id, url, value;
    QString urlElvo; // replaces the address for an electric model
    int popinWidth = 0, popinWidthElvo = 0;
    double itemWidth = NaN; // the button is as wide as it needs
    QList<Ref<AirLeadVO>> items;
};

struct AirLeadGroupVO : public virtual Object {
    QString id;
    QList<Ref<AirLeadVO>> leads;
};

// The car of the home screen. A null text was not given.
struct AirHomeVO : public virtual Object {
    QString modelKey, prefix, modelName, description; // the prefix is the maker's
    QString uri, urilabel, link;
    QString serviceZorvikVisu, serviceZorvikResolve; // what turns the link into pictures
};

// When to ask for a rating.
struct AirRatingVO : public virtual Object {
    int nbDayFirstStartedApp = 0, nbStartedApp = 0;
    QString rateApp; // where it is given
};

// A field of the brochure's form.
struct AirInputVo : public virtual Object {
    QString id, type, bundleId, size, validateType;
};

} // namespace air
