#pragma once

// On the options step's own bus.
namespace b2c {

class AirOptionsEvent : public Event {
public:
    static inline const QString UPDATED = u"AirOptionsEventUpdated"_s; // the manager has new grid items
    static inline const QString CATEGORY_SELECTED = u"AirOptionsEventSelected"_s;
    static inline const QString SHOW_POPIN_MULTIMEDIA = u"SHOW_POPIN_MULTIMEDIA"_s;
    static inline const QString CLOSE_POPIN_MULTIMEDIA = u"CLOSE_POPIN_MULTIMEDIA"_s;

    // The header sends these on itself.
    static inline const QString HEADER_TAB_SELECTED = u"AirOptionsEventHeaderTabSelected"_s;
    static inline const QString HEADER_SUB_ITEM_SELECTED = u"AirOptionsEventHeaderSubItemSelected"_s;

    explicit AirOptionsEvent(const QString &type, const QString &categoryID = {})
        : Event(type)
        , categoryID(categoryID) {}

    const QString categoryID; // or a tab's id
};

// Asks for the grid of a category.
class AirOptionsUpdateEvent : public Event {
public:
    static inline const QString UPDATE = u"AirOptionsUpdateEventUpdate"_s;

    explicit AirOptionsUpdateEvent(const QString &categoryID)
        : Event(UPDATE)
        , categoryID(categoryID) {}

    const QString categoryID;
};

class AirOptionsServicesEvent : public Event {
public:
    static inline const QString LOAD_MULTIMEDIA_SHEET = u"LOAD_MULTIMEDIA_SHEET"_s;

    explicit AirOptionsServicesEvent(const QString &criterionCode)
        : Event(LOAD_MULTIMEDIA_SHEET)
        , criterionCode(criterionCode) {}

    const QString criterionCode;
};

} // namespace b2c
