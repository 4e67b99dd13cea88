/*
 * Defines the events by which the toolbox's parts talk to each other: requests to create or remove
 * a menu, and what happens to customizations. The payloads are constant and set in the
 * constructor, so each listener sees the same values.
 */
#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"

// On the toolbox's own bus.
namespace b2c {

class AirToolBoxMenuEvent : public Event {
public:
    static inline const QString CREATE_LEFT_MENU = u"CREATE_LEFT_MENU"_s;
    static inline const QString CREATE_RIGHT_MENU = u"CREATE_RIGHT_MENU"_s;

    // Without an itemId no entry starts selected; that is what the left menu gets when no category
    // is current.
    explicit AirToolBoxMenuEvent(const QString &type, const QString &itemId = {})
        : Event(type)
        , itemId(itemId) {}

    const QString itemId; // of the entry that starts selected
};

class B2CToolBoxViewEvent : public Event {
public:
    static inline const QString REMOVE_MENU_VIEW = u"REMOVE_MENU_VIEW"_s;

    // The type is fixed, and the Ref keeps the view alive while it is being removed from its
    // layer.
    explicit B2CToolBoxViewEvent(const Ref<AirConfiguratorView> &view)
        : Event(REMOVE_MENU_VIEW)
        , view(view) {}

    const Ref<AirConfiguratorView> view;
};

class AirCustomizationEvent : public Event {
public:
    static inline const QString VISUALIZATION_TOUCH_BEGIN = u"VISUALIZATION_TOUCH_BEGIN"_s;
    static inline const QString CUSTOMIZATION_EQUIPMENT_REQUEST = u"CUSTOMIZATION_EQUIPMENT_REQUEST"_s;
    static inline const QString CUSTOMIZATIONS_CHOSEN_REQUEST = u"CUSTOMIZATIONS_CHOSEN_REQUEST"_s;

    // The bookmark comes before the equipment class, so a request for a family has to pass an
    // empty one first: (CUSTOMIZATION_EQUIPMENT_REQUEST, {}, code).
    explicit AirCustomizationEvent(const QString &type, const QString &bookmark = {},
                                   const QString &equipmentClass = {})
        : Event(type)
        , bookmark(bookmark)
        , equipmentClass(equipmentClass) {}

    const QString bookmark;
    const QString equipmentClass; // a family's code
};

// A manager of customizations tells these on itself.
class AirToolBoxCustomizationGridEvent : public Event {
public:
    static inline const QString GRID_FAMILY_SELECTED = u"GRID_FAMILY_SELECTED"_s; // its grid is built
    static inline const QString REFRESH_DATA = u"REFRESH_DATA"_s;

    using Event::Event;
};

} // namespace b2c
