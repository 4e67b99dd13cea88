/*
 * Holds the string keys and look constants that the toolbox's menus and lists share. One set names
 * translated texts, the next names text styles, and the last gives the menus a common icon colour
 * and slide time. The first two have members of the same name, such as LABEL_PLUS, which mean a
 * text in one and a style in the other.
 */
#pragma once

#include "configurator/air/core/layers/PageColumn.h"

namespace b2c {

struct B2CToolBoxBundleModel {
    static inline const QString TITLE_COLOR = u"nexil.b2c.toolbox.titleColor"_s;
    static inline const QString TITLE_BICOLOR = u"nexil.b2c.toolbox.titleBiColor"_s;
    static inline const QString TITLE_RIMS = u"nexil.b2c.toolbox.titleRims"_s;
    static inline const QString TITLE_UNIVERSES = u"nexil.b2c.toolbox.titleUniverses"_s;
    static inline const QString TITLE_SADDLERY = u"nexil.b2c.toolbox.titleSaddlery"_s;
    static inline const QString TITLE_CUSTOMIZATION = u"nexil.b2c.toolbox.titleCustomization"_s;
    static inline const QString LABEL_PLUS = u"nexil.b2c.toolbox.labelMore"_s;
    static inline const QString LABEL_MINUS = u"nexil.b2c.toolbox.labelLess"_s;
    static inline const QString LABEL_BACK = u"nexil.b2c.toolbox.labelBack"_s;
    // Names and keys do not run in parallel: this one ends in changePerso, while the key
    // help.customization belongs to HELP_CUSTOM_PERSO. Look for a text by its key.
    static inline const QString HELP_CUSTOMIZATION = u"nexil.b2c.toolbox.help.changePerso"_s;
    static inline const QString HELP_CUSTOMIZATION_FAMILIES =
        u"nexil.b2c.toolbox.help.customization.families"_s;
    static inline const QString HELP_CHANGE_VIEW = u"nexil.b2c.toolbox.help.changeView"_s;
    static inline const QString HELP_CHANGE_DECOR = u"nexil.b2c.toolbox.help.changeDecor"_s;
    static inline const QString HELP_CUSTOM_COLOR = u"nexil.b2c.toolbox.help.color"_s;
    static inline const QString HELP_CUSTOM_BICOLOR = u"nexil.b2c.toolbox.help.bicolor"_s;
    // The key says pack where the constant says universe.
    static inline const QString HELP_CUSTOM_UNIVERSE = u"nexil.b2c.toolbox.help.pack"_s;
    static inline const QString HELP_CUSTOM_PERSO = u"nexil.b2c.toolbox.help.customization"_s;
    static inline const QString HELP_CUSTOM_SADDLERY = u"nexil.b2c.toolbox.help.saddlery"_s;
    static inline const QString HELP_CUSTOM_RIMS = u"nexil.b2c.toolbox.help.rims"_s;
    static inline const QString HELP_TIMELINE = u"nexil.b2c.toolbox.help.timeline"_s;
    static inline const QString HELP_EXTERIOR_VIEW = u"nexil.b2c.toolbox.help.exteriorView"_s;
    static inline const QString HELP_INTERIOR_VIEW = u"nexil.b2c.toolbox.help.interiorView"_s;
    static inline const QString HELP_DECOR = u"nexil.b2c.toolbox.help.decor"_s;
    static inline const QString HELP_CONSTELLATIONS = u"nexil.b2c.toolbox.help.constellations"_s;
};

struct B2CToolBoxCssModel {
    static inline const QString TITLE_LIST = u"verticalListTitle"_s;
    static inline const QString ITEM_LIST_TITLE = u"verticalListItemLabel"_s;
    static inline const QString ITEM_LIST_PRICE = u"verticalListItemPrice"_s;
    static inline const QString LABEL_PLUS = u"verticalListMoreButton"_s;
    // Less looks the same as more. It copies LABEL_PLUS, so it has to stay below it.
    static inline const QString LABEL_MINUS = LABEL_PLUS;
};

// What the two menus share.
struct ToolBoxMenuLook {
    // Red, green and blue are 0x66 each and the alpha byte is zero, so reading the alpha from this
    // value gives 0, not opaque.
    static constexpr QRgb ICON_COLOR = 0x666666;
    // In seconds, unlike the thumbnail delays of the grid manager, which are in milliseconds.
    static constexpr double SLIDE_SECONDS = 0.35;
};

} // namespace b2c
