/*
 * Carries what the manager's screens ask for to the commands: one class brings a salesperson's
 * record, the other the dealer code, and the type tells what is wanted. The payload is given in
 * the constructor and cannot be exchanged afterwards.
 */
#pragma once

#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/air/core/model/AirRecapVendorVo.h"

// On the manager's own bus.
namespace b2c {

class AirVendorEvent : public Event {
public:
    static inline const QString SAVE_VENDOR = u"AirVendorEvent::SaveVendor"_s;
    static inline const QString DELETE_VENDOR = u"AirVendorEvent::DeleteVendor"_s;
    static inline const QString EDIT_VENDOR = u"AirVendorEvent::EditVendor"_s; // without a record: a new one

    explicit AirVendorEvent(const QString &type, const Ref<AirRecapVendorVo> &vendorVo = {})
        : Event(type)
        , vendorVo(vendorVo) {}

    // The reference is fixed for the life of the event; the record behind it can still change.
    const Ref<AirRecapVendorVo> vendorVo;
};

class AirSorelEvent : public Event {
public:
    static inline const QString SOREL_CHANGED = u"AirSorelEvent::SorelChanged"_s;

    explicit AirSorelEvent(const QString &type, const QString &sorel = {})
        : Event(type)
        , sorel(sorel) {}

    const QString sorel; // the dealer code
};

} // namespace b2c
