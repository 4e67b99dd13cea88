#pragma once

#include "configurator/air/component/checkbox/AirCheckBoxGroup.h"
#include "configurator/air/core/events/VisualizationEvents.h"

// The step's own traffic, on its context's bus unless told otherwise.
namespace b2c {

class EquipmentEvent : public Event {
public:
    // On the levels' manager.
    static inline const QString PRICE_READY = u"equipmentPriceReady"_s;
    static inline const QString FINANCEMENT_READY = u"equipmentFinancementReady"_s;

    static inline const QString RELOAD_IMAGE = u"reloadImage"_s;
    static inline const QString FILTER = u"equipementFilter"_s;

    explicit EquipmentEvent(const QString &type, const Ref<AirCheckBoxVO> &data = {})
        : Event(type)
        , data(data) {}

    const Ref<AirCheckBoxVO> data; // with FILTER: the box that was turned
};

// On the motors' manager.
class MotorEvent : public Event {
public:
    static inline const QString PRICE_READY = u"motorPriceReady"_s;
    static inline const QString FINANCEMENT_READY = u"motorFinancementReady"_s;
    using Event::Event;
};

class B2CEquipmentMotorEvent : public Event {
public:
    static inline const QString VALIDATE = u"validate"_s;
    static inline const QString UNPIN_FOOTER = u"unpinFooter"_s;
    static inline const QString HIDE_FOOTER_PRICE = u"hideFooterPrice"_s;
    using Event::Event;
};

// Another level is about to be asked for.
class EquipmentFinanceResetEvent : public Event {
public:
    static inline const QString RESET = u"RESET"_s;
    using Event::Event;
};

// Asks what the car would cost with each of these levels, or motors.
class PricesRequestEvent : public Event {
public:
    PricesRequestEvent(const QString &type, const Ref<DConfiguration> &currentConfiguration,
                       const List<QString> &criterionCodes)
        : Event(type)
        , currentConfiguration(currentConfiguration)
        , criterionCodes(criterionCodes) {}

    const Ref<DConfiguration> currentConfiguration;
    const List<QString> criterionCodes;
};

class GetEquipmentsCalculatedPricesEvent : public PricesRequestEvent {
public:
    static inline const QString GET_EQUIP_PRICE_EVENT = u"getEquipmentsPricesEvent"_s;
    using PricesRequestEvent::PricesRequestEvent;
};

class GetMotorsCalculatedPricesEvent : public PricesRequestEvent {
public:
    static inline const QString GET_MOTOR_PRICE_EVENT = u"getMotorsPricesEvent"_s;
    using PricesRequestEvent::PricesRequestEvent;
};

// Both kinds together, as they go to the server.
class B2CEquipMotorGetVCDPricesEvent : public PricesRequestEvent {
public:
    static inline const QString GET_VCD_PRICE_EVENT = u"getVCDPricesEvent"_s;
    using PricesRequestEvent::PricesRequestEvent;
};

// The interior, for the levels' banner.
class B2CEquipmentImageEvent : public AirImageLoadEvent {
public:
    static inline const QString LOADED = u"B2CEquipmentImageGridEventLoaded"_s;
    using AirImageLoadEvent::AirImageLoadEvent;
};

} // namespace b2c
