/*
 * Names what the timeline looks up elsewhere: one group of keys for its texts and one group of
 * style names for the list and the tab. They are plain strings, so a misspelt one still compiles
 * and shows only when the program runs.
 */
#pragma once

namespace b2c {

struct TimeLineBundleModel {
    static inline const QString TITLE_LIST = u"nexil.b2c.timeline.title"_s;
    static inline const QString FINANCE_TITLE = u"nexil.b2c.timeline.finance.title"_s;
    static inline const QString BUTTON_CLEAR = u"nexil.b2c.timeline.clear"_s;
    static inline const QString POPIN_RESET_TITLE = u"nexil.b2c.timeline.popinClear.title"_s;
    static inline const QString POPIN_RESET_DESCRIPTION = u"nexil.b2c.timeline.popinClear.description"_s;
    static inline const QString POPIN_RESET_FINANCE = u"nexil.b2c.timeline.popinClear.finance"_s;
    static inline const QString POPIN_RESET_SERVICES = u"nexil.b2c.timeline.popinClear.services"_s;
    // This key and the next lie outside nexil.b2c.timeline, so a new wording behind them can show
    // in other places too.
    static inline const QString POPIN_RESET_VALIDATE = u"nexil.more-feature.elvo.popin-confirm.validate"_s;
    static inline const QString POPIN_RESET_CANCEL = u"nexil.more-feature.elvo.popin-confirm.cancel"_s;
};

struct B2CTimeLineCssModel {
    static inline const QString TITLE_LIST = u"verticalListTitle"_s;
    static inline const QString ITEM_LIST_TITLE = u"verticalListItemLabel"_s;
    static inline const QString ITEM_LIST_PRICE = u"verticalListItemPrice"_s;
    static inline const QString BUTTON_CLEAR = u"verticalListMoreButton"_s;
    static inline const QString NB_MENU_ITEM = u"timeLineMenuNb"_s;
};

} // namespace b2c
