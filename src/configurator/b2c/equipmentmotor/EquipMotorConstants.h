/*
 * Gathers the names by which the step's views find their styles and texts: style names added to
 * the shared B2C ones, and keys into the language bundle. The keys that differ between levels and
 * motors are grouped in two objects of one shape, so code that serves both can be handed either
 * group and needs no branch for each text. A key is only a name, so a new or changed one needs its
 * entry in the bundle as well.
 */
#pragma once

#include "configurator/air/component/text/AirB2CStyles.h"

namespace b2c {

struct B2CEquipMotorCSSModel : AirB2CStyles {
    static inline const QString EXPAND_CONTAINER_LEGALS_BUTTON = u"expandContainerBannerLegalsButton"_s;
    static inline const QString EXPAND_CONTAINER_PROMO_LABEL = u"expandContainerBannerPromoLabel"_s;
    // Title and labels of the filters lead to the same style, so restyling one of them alone means
    // giving it a name of its own.
    static inline const QString FILTERS_TITLE = u"popinFinanceCheckBoxLabel"_s;
    static inline const QString FILTER_LABEL = u"popinFinanceCheckBoxLabel"_s;
};

// The step's texts, as keys of the language bundle.
struct B2CEquipMotorBundleModel {
    static inline const QString BANNER_PRICE_TITLE = u"nexil.b2c.prices.from"_s;
    static inline const QString BANNER_MONTH_PRICE_TITLE = u"nexil.b2c.financement.bymonth"_s;
    static inline const QString BANNER_MODIFY_BUTTON = u"nexil.b2c.equipement.equipement-motor.modify"_s;
    static inline const QString BANNER_LEGALS_BUTTON = u"nexil.b2c.equipement.equipement-motor.legals"_s;
    static inline const QString BANNER_PRICE_LOADING = u"nexil.b2c.equipement-motor.price.loading"_s;
    static inline const QString BANNER_PROMO_LABEL = u"nexil.b2c.promo.label"_s;
    static inline const QString LIST_ITEM_SELECT_BUTTON = u"nexil.b2c.equipement-motor.button.select"_s;
    static inline const QString GLOBAL_VALIDATE_BUTTON = u"nexil.b2c.equipement-motor.button.validate"_s;
    static inline const QString FILTERS = u"nexil.b2c.equipement-motor.filters"_s;
    // The keys spell the step both "equipment" and "equipement". They have to match the bundle
    // letter for letter, so the spelling can't be evened out here alone.
    static inline const QString GLOBAL_LOADING = u"nexil.b2c.equipment-motor.loading"_s;
    static inline const QString HELP_TIMELINE = u"nexil.b2c.equipement.help.timeline"_s;
    static inline const QString HELP_VALIDATE = u"nexil.b2c.equipement.help.validate"_s;
    static inline const QString HELP_VALIDATE_LEVEL = u"nexil.b2c.equipement.help.validate.equipment"_s;
    static inline const QString HELP_VALIDATE_MOTOR = u"nexil.b2c.equipement.help.validate.motor"_s;
    static inline const QString LEGALS_ELVO = u"nexil.motor.legalMentions.2"_s;

    // What each chooser says of itself. Titles take the model's colour, counts their number.
    struct Chooser {
        // A single available choice has a key of its own, apart from the text that takes a number.
        QString bannerTitle, numAvailable, oneAvailable;
        QString listTitle, forbiddenListTitle;
        // One button with two texts, whose keys end in "more" and "less".
        QString moreButton, moreButtonAlt;
    };
    // The initialisers must follow the order of the fields in Chooser. A field left out would
    // compile and stay an empty string, so a new one has to be filled in here and in MOTOR.
    static inline const Chooser EQUIP{
        .bannerTitle = u"nexil.b2c.equipement.banner.title"_s,
        .numAvailable = u"nexil.b2c.equipement.banner.available-count"_s,
        .oneAvailable = u"nexil.b2c.equipement.banner.available-one"_s,
        .listTitle = u"nexil.b2c.equipement.list.title"_s,
        .forbiddenListTitle = u"nexil.b2c.equipement.list.forbidden"_s,
        .moreButton = u"nexil.b2c.equipement.list.more"_s,
        .moreButtonAlt = u"nexil.b2c.equipement.list.less"_s,
    };
    static inline const Chooser MOTOR{
        .bannerTitle = u"nexil.b2c.motor.banner.title"_s,
        .numAvailable = u"nexil.b2c.motor.banner.available-count"_s,
        .oneAvailable = u"nexil.b2c.motor.banner.available-one"_s,
        .listTitle = u"nexil.b2c.motor.list.title"_s,
        .forbiddenListTitle = u"nexil.b2c.motor.list.forbidden"_s,
        .moreButton = u"nexil.b2c.motor.list.more"_s,
        .moreButtonAlt = u"nexil.b2c.motor.list.less"_s,
    };
};

} // namespace b2c
