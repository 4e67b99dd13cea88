#pragma once

#include "platform/core/Number.h"
#include "platform/core/Object.h"

// What the settings of a device say about features, leads and the home screen.
namespace air {

// The features that the settings can switch off. One that they don't name is on.
struct AirHeadingConst {
    static inline const QString CONFIGURATION_EXPORT = u"configuration_export"_s;
    static inline const QString GARAGE = u"garage"_s;
    static inline const QString PRODUCT_PLAN = u"product_plan"_s;
    static inline const QString PRODUCT_PLAN_PRESENTATION_TAB = u"product_plan_presentation"_s;
    static inline const QString PRODUCT_PLAN_GALLERY_TAB = u"product_plan_gallery"_s;
    static inline const QString PRODUCT_PLAN_TECH_TAB = u"product_plan_technicalspecs"_s;
    static inline const QString RATING = u"rating"_s;
    static inline const QString RECAP_AIRPLAY = u"recap_airplay"_s;
    static inline const QString TOOLBOX_UNIVERS = u"toolbox_univers"_s;
    static inline const QString ACCESSORIES = u"accessories"_s;
    static inline const QString EMISSION_CLASS = u"emission_class"_s;
    static inline const QString MOUSE = u"mouse"_s; // the system's pointer
    static inline const QString PREFS_MODULE = u"prefs_module"_s;
};

struct AirLeadsConst {
    static inline const QString BROCHURE_MIX = u"brochure_mix"_s; // a list of the others
    static inline const QString BROCHURE_PAPER = u"brochure_paper"_s;
    static inline const QString BROCHURE_MODEL = u"brochure_model"_s;
    static inline const QString BROCHURE_PERSO = u"brochure_perso"_s;
    static inline const QString TRY = u"try"_s;
    static inline const QString DEALER_LOCATOR = u"dealer_locator"_s;
    static inline const QString GARAGE = u"garage"_s;
    static inline const QString CUSTOM_LINK = u"custom_link"_s; // and all that contain it
    static inline const QString SHARE = u"share"_s;             // a list of the following
    static inline const QString SHARE_EMAIL = u"email"_s;
    static inline const QString SHARE_FACEBOOK = u"facebook"_s;
    static inline const QString SHARE_TWITTER = u"twitter"_s;
    static inline const QString SHARE_PHOTO = u"photo"_s;
    static inline const QString SHARE_NETWORK = u"network"_s;
};

struct AirLeadsGroupsConst {
    static inline const QString HOME = u"home"_s;
    static inline const QString PRODUCTPLAN = u"productplan"_s;
    static inline const QString WITHCONFIG = u"withconfig"_s; // every step of a configuration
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
