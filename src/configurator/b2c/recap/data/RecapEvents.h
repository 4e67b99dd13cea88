/*
 * Defines the signals by which the recap's commands, manager and views talk to each other without
 * knowing one another. The type string tells apart the events of one class; only
 * AirRecapAirPlayEvent carries a value of its own.
 */
#pragma once

#include "platform/events/Event.h"

namespace b2c {

// What passes inside the recap, on its own bus.

class GetRecapDataEvent : public Event {
public:
    // Starts a request for the current configuration; the startup command sends it.
    static inline const QString GET_DATA = u"getRecapData"_s;
    using Event::Event;
};

class AirRecapEvent : public Event {
public:
    // Sent at the end of parseData, when the manager's records, list and prices are filled.
    static inline const QString PARSE_DATA_COMPLETE = u"AirRecapEventDataComplete"_s;
    static inline const QString REFRESH_DATA = u"AirRecapEventRefreshData"_s; // the cart's price is another
    static inline const QString OPEN_SETTINGS = u"AirRecapOpenSettings"_s;    // the salespeople's
    static inline const QString REFRESH_VENDORS = u"AirRecapEventRefreshVendors"_s;
    using Event::Event;
};

class RecapEvent : public Event {
public:
    static inline const QString SHOW_EXPORT_FORM = u"showExportForm"_s;
    static inline const QString SHOW_LIST = u"showRecapList"_s;
    static inline const QString TAB_CHOSEN = u"recapTabChosen"_s; // by the visitor, also the open one
    using Event::Event;
};

class AirRecapHelpEvent : public Event {
public:
    static inline const QString SHOW_NOVA_HELP = u"AirRecapHelpEvent :: Show Nova Help"_s;
    static inline const QString SHOW_POPIN_TIP_VENDORS = u"AirRecapHelpEvent :: SHOW_POPIN_TIP_VENDORS"_s;
    using Event::Event;
};

class AirRecapAirPlayEvent : public Event {
public:
    static inline const QString SETUP_SCREEN_CONNECTED = u"SETUP_SCREEN_CONNECTED"_s;

    AirRecapAirPlayEvent(const QString &type, bool screenConnected)
        : Event(type)
        , screenConnected(screenConnected) {}

    // Sent with true and with false, so a listener must read it and not take the event itself for
    // a connection.
    const bool screenConnected;
};

} // namespace b2c
