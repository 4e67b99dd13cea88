#pragma once

#include "platform/events/Event.h"

namespace air {

// The salespeople's settings, which open above the screen.
class AirVendorsModuleEvent : public Event {
public:
    // On the module bus.
    static inline const QString OPEN_VENDORS_MODULE = u"openVendorsModule"_s;
    static inline const QString CLOSE_VENDORS_MODULE = u"closeVendorsModule"_s;
    static inline const QString OPEN_DELETE_CONFIRM = u"openDeleteConfirm"_s;
    static inline const QString VENDOR_DELETE_CONFIRMED = u"vendorDeleteConfirmed"_s;
    static inline const QString VENDOR_DELETE_CANCELED = u"vendorDeleteCanceled"_s;
    static inline const QString VENDORS_MODEL_UPDATED = u"vendorsModelUpdated"_s;

    // On the application's own.
    static inline const QString SAVE_VENDOR_XML = u"saveVendors"_s;
    static inline const QString SAVE_SOREL_XML = u"saveSorel"_s;

    // On the manager's own.
    static inline const QString CLOSE_VENDOR_EDIT = u"closeVendorEdit"_s;
    static inline const QString CLOSE_VENDOR_POPIN = u"closeVendorPopin"_s;

    using Event::Event;
};

// The core model may have other salespeople now. On the module bus.
class AirUpdateSettingsEvent : public Event {
public:
    static inline const QString UPDATE_VENDOR = u"AirUpdateSettingsEvent :: Update Vendors"_s;
    using Event::Event;
};

} // namespace air
