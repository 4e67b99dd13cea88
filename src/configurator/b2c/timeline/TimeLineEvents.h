#pragma once

#include "platform/events/Event.h"

// On the timeline's own bus.
namespace b2c {

class TimeLineViewEvent : public Event {
public:
    static inline const QString REMOVE_MENU_VIEW = u"REMOVE_MENU_VIEW"_s;     // the tab has slid out
    static inline const QString REMOVE_ITEM_ACTION = u"REMOVE_ITEM_ACTION"_s; // a row's cross was tapped
    static inline const QString ANIM_MENU_REMOVE_ITEM_COMPLETE = u"ANIM_MENU_ADD_ITEM_COMPLETE"_s;
    static inline const QString EDIT_ITEM = u"EDIT_ITEM"_s;
    static inline const QString CLEAR_TIMELINE = u"CLEAR_TIMELINE"_s;

    explicit TimeLineViewEvent(const QString &type, const QString &criteriaId = {})
        : Event(type)
        , criteriaId(criteriaId) {}

    const QString criteriaId; // with EDIT_ITEM
};

class TimeLineDatasEvent : public Event {
public:
    static inline const QString DATAS_REFRESH = u"TimeLineDatasEvent.DATAS_REFRESH"_s;
    // The items are the same.
    static inline const QString PRICES_REFRESH = u"TimeLineDatasEvent.PRICES_REFRESH"_s;
    using Event::Event;
};

class B2CTimeLineViewListEvent : public Event {
public:
    static inline const QString DISPLAY_LIST = u"DISPLAY_LIST"_s;
    static inline const QString HIDE_LIST = u"HIDE_LIST"_s;
    using Event::Event;
};

} // namespace b2c
