/*
 * Bare events, which have nothing but a type, ask for data or report that work is done; the Parse
 * and Update events with a payload carry data between the two. A payload is handed to the
 * constructor and kept in a const member, so one handler can't replace it under the next. Where a
 * class has two types, a handler must look at the type before it touches the payload, which may be
 * null for one of them.
 */
#pragma once

#include "business/Records.h"
#include "configurator/common/core/finance/FinanceOffer.h"
#include "platform/events/Event.h"

// How the steps get their data: a request, the server's answer on the module bus, then the notices of the
// managers and commands that it is in place.
namespace common {

// Says nothing about which configuration the equipment is wanted for, so whoever handles it has to
// take that from shared state as it stands at that moment.
class GetEquipmentsDataEvent : public Event {
public:
    static inline const QString GET_EQUIP_DATA_EVENT = u"getEquipmentsData"_s;
    using Event::Event;
};

class GetMotorsDataEvent : public Event {
public:
    static inline const QString GET_MOTORS_DATA_EVENT = u"getMotorsData"_s;
    using Event::Event;
};

class GetOptionsDataEvent : public Event {
public:
    static inline const QString GET_OPTIONS_DATA = u"getOptionsData"_s;
    using Event::Event;
};

class GetVisualizationDataEvent : public Event {
public:
    static inline const QString GET_VISU_DATA = u"getVisualizationData"_s;
    using Event::Event;
};

// The second type of each parse event is the step's own notice that its lists are built; it has no payload.
class ParseEquipmentsDataEvent : public Event {
public:
    // Despite the word request, this type goes with data that has already come: the payload has
    // the type that AbstractEquipmentManager::parseData() takes.
    static inline const QString PARSE_EQUIP_REQUEST = u"parseEquipmentsData"_s;
    static inline const QString PARSE_EQUIP_RESULT = u"parseResultEquipmentsData"_s;

    // The payload defaults to null so that PARSE_EQUIP_RESULT can be sent with its type alone. The
    // same default lets a PARSE_EQUIP_REQUEST without data compile, so its sender must remember to
    // pass it.
    explicit ParseEquipmentsDataEvent(const QString &type,
                                      const Ref<DEquipmentLevelObject> &equipmentsToParse = {})
        : Event(type)
        , equipmentsToParse(equipmentsToParse) {}

    const Ref<DEquipmentLevelObject> equipmentsToParse;
};

class ParseMotorsDataEvent : public Event {
public:
    static inline const QString PARSE_MOTORS_REQUEST = u"parseMotorsData"_s;
    static inline const QString PARSE_MOTORS_RESULT = u"parseMotorsDataResult"_s;

    // The event doesn't tie the payload to the type: a handler that listens to both types gets a
    // null motorsToParse with the notice and must branch first.
    explicit ParseMotorsDataEvent(const QString &type, const Ref<DMotorizationData> &motorsToParse = {})
        : Event(type)
        , motorsToParse(motorsToParse) {}

    const Ref<DMotorizationData> motorsToParse;
};

class ParseOptionsDataEvent : public Event {
public:
    static inline const QString PARSE_OPTIONS_REQUEST = u"parseOptionsData"_s;
    static inline const QString PARSE_OPTIONS_RESULT = u"parseOptionsDataResult"_s;

    explicit ParseOptionsDataEvent(const QString &type, const Ref<DOptionData> &optionsToParse = {})
        : Event(type)
        , optionsToParse(optionsToParse) {}

    const Ref<DOptionData> optionsToParse;
};

class ParseVisualizationDataEvent : public Event {
public:
    static inline const QString PARSE_DATA = u"ParseVisualizationDataEvent"_s;
    static inline const QString PARSE_DATA_COMPLETE = u"ParseVisualizationDataCompleteEvent"_s;

    explicit ParseVisualizationDataEvent(const QString &type,
                                         const Ref<DVisualizationData> &visualizationToParse = {})
        : Event(type)
        , visualizationToParse(visualizationToParse) {}

    const Ref<DVisualizationData> visualizationToParse;
};

// Has no default payload, unlike the parse events above, because there is no bare notice in this
// class. The reference passed in can still be null.
class UpdateRecapEvent : public Event {
public:
    static inline const QString UPDATE_RECAP_EVENT = u"updateRecap"_s;

    UpdateRecapEvent(const QString &type, const Ref<DRecapData> &datas)
        : Event(type)
        , datas(datas) {}

    const Ref<DRecapData> datas;
};

class UpdateMultimediaSheetEvent : public Event {
public:
    static inline const QString UPDATE_MULTIMEDIA_SHEET_EVENT = u"updateMultimediaSheet"_s;
    static inline const QString MULTIMEDIA_SHEET_FAULT = u"multimediaSheetFault"_s;

    // The sheet comes first and has no default, so a sender of MULTIMEDIA_SHEET_FAULT has to pass
    // one too, if only a null one, to reach the code and the fault behind it.
    UpdateMultimediaSheetEvent(const QString &type, const Ref<DMultimediaSheet> &multimediaSheet,
                               const QString &criterionCode = {}, const Fault &fault = {})
        : Event(type)
        , multimediaSheet(multimediaSheet)
        , criterionCode(criterionCode)
        , fault(fault) {}

    const Ref<DMultimediaSheet> multimediaSheet;
    // Lets a receiver match the answer to its own request when several sheets are asked for one
    // after another. It is empty when the sender leaves it out.
    const QString criterionCode; // that was asked for
    const Fault fault;           // for whoever still waits; nobody has been told
};

class ParseServicesElvoDataEvent : public Event {
public:
    static inline const QString PARSE_ELVO_RESULT = u"PARSE_ELVO_RESULT"_s;

    ParseServicesElvoDataEvent(const QString &type, const List<DServiceBaremeObject> &servicesElvoToParse)
        : Event(type)
        , servicesElvoToParse(servicesElvoToParse) {}

    // Const fixes which list this is, not its order: setSort() and refresh() can be called on a
    // const List, as AbstractEquipmentManager does. A handler that needs its own order should sort
    // a copy().
    const List<DServiceBaremeObject> servicesElvoToParse;
};

class ParseServicesDataEvent : public Event {
public:
    static inline const QString PARSE_SERVICES_EVENT = u"parseServicesData"_s;

    // All three parameters have the same untyped list type, so the compiler accepts them in a
    // wrong order. Keep to services, contracts, cash.
    ParseServicesDataEvent(const List<> &servicesToParse, const List<> &serviceContractsToParse,
                           const List<> &serviceBaremeObjectsCash)
        : Event(PARSE_SERVICES_EVENT)
        , servicesToParse(servicesToParse)
        , serviceContractsToParse(serviceContractsToParse)
        , serviceBaremeObjectsCash(serviceBaremeObjectsCash) {}

    const List<> servicesToParse;
    const List<> serviceContractsToParse;
    const List<> serviceBaremeObjectsCash;
};

class UpdateTechnicalCriteriaForMotorEvent : public Event {
public:
    static inline const QString UPDATE_TECHNICAL_CRITERIA_FOR_MOTOR_EVENT =
        u"updateTechnicalCriteriaForMotor"_s;

    UpdateTechnicalCriteriaForMotorEvent(const QString &type, const Map<> &technicalCriteriaMap)
        : Event(type)
        , technicalCriteriaMap(technicalCriteriaMap) {}

    // Neither key nor value type is declared here, so sender and reader have to agree on them; a
    // change on one side doesn't show up when compiling.
    const Map<> technicalCriteriaMap;
};

// What the car would cost with each level or motor, by code: both kinds together, or one of them.
class ParseResultingVCDPricesEvent : public Event {
public:
    static inline const QString PARSE_VCD_PRICES_EVENT = u"parseResultingVCDPricesEvent"_s;

    // The constructor sets the type itself, so a sender can't pair these prices with the type of
    // the equipment or motor event, whose payload looks just the same.
    explicit ParseResultingVCDPricesEvent(const Map<QString, DVCDPrice> &criterionPrices)
        : Event(PARSE_VCD_PRICES_EVENT)
        , criterionPrices(criterionPrices) {}

    const Map<QString, DVCDPrice> criterionPrices;
};

// Has the same payload type as ParseResultingVCDPricesEvent but a class and type of its own, so
// that a listener can take the prices of levels without sorting out those of motors.
class ParseEquipmentsPricesEvent : public Event {
public:
    static inline const QString PARSE_EQUIP_PRICES_EVENT = u"parseEquipPricesEvent"_s;

    explicit ParseEquipmentsPricesEvent(const Map<QString, DVCDPrice> &criterionPrices)
        : Event(PARSE_EQUIP_PRICES_EVENT)
        , criterionPrices(criterionPrices) {}

    // An entry may lack its inner price: AbstractEquipmentManager checks both the entry and its
    // price before it reads an amount, and counts 0 when either is missing.
    const Map<QString, DVCDPrice> criterionPrices;
};

class ParseMotorsPricesEvent : public Event {
public:
    static inline const QString PARSE_MOTOR_PRICES_EVENT = u"parseMotorPricesEvent"_s;

    explicit ParseMotorsPricesEvent(const Map<QString, DVCDPrice> &criterionPrices)
        : Event(PARSE_MOTOR_PRICES_EVENT)
        , criterionPrices(criterionPrices) {}

    const Map<QString, DVCDPrice> criterionPrices;
};

class GetEquipmentsFinanceInfosEvent : public Event {
public:
    static inline const QString GET_EQUIPMENTS_FINANCE_INFO_EVENT = u"getEquipmentsFinanceInfos"_s;
    using Event::Event;
};

class ParseEquipmentsFinanceDataEvent : public Event {
public:
    static inline const QString PARSE_EQUIPMENTS_FINANCE_DATA_EVENT = u"parseEquipmentsFinanceData"_s;

    ParseEquipmentsFinanceDataEvent(const QString &type, const Map<QString, FinanceOffer> &offers)
        : Event(type)
        , offers(offers) {}

    // Keyed by code. A code may have no entry, and an entry may have an empty monthlyPayment, so a
    // reader has to test for both before it shows a rate.
    const Map<QString, FinanceOffer> offers;
};

// What a data manager tells of itself.
class ParseEvent : public Event {
public:
    // AbstractEquipmentManager sends this on itself as the last step of parseData(), once its list
    // is sorted and dataParsed is set, so a listener can read the manager at once.
    static inline const QString DATA_COMPLETE = u"parseDataComplete"_s;
    static inline const QString PRICES_UPDATED = u"pricesUpdate"_s;
    static inline const QString FINANCE_DATA_UPDATED = u"financeDataUpdate"_s;
    using Event::Event;
};

// Carries no data: a listener reads the refreshed state where it is kept, so this must be sent
// after that state has been written.
class RefreshEquipmentsDataCompleteEvent : public Event {
public:
    static inline const QString REFRESH_EQUIPMENTS_DATA_COMPLETE_EVENT = u"refreshEquipmentsDataComplete"_s;
    using Event::Event;
};

class RefreshMotorsDataCompleteEvent : public Event {
public:
    static inline const QString REFRESH_MOTORS_DATA_COMPLETE_EVENT = u"refreshMotorsDataComplete"_s;
    using Event::Event;
};

class RefreshOptionsDataCompleteEvent : public Event {
public:
    static inline const QString REFRESH_OPTIONS_DATA_COMPLETE_EVENT = u"refreshOptionsDataComplete"_s;
    using Event::Event;
};

class RefreshVisualDataCompleteEvent : public Event {
public:
    static inline const QString REFRESH_VISUAL_DATA_COMPLETE_EVENT = u"refreshVisualDataComplete"_s;
    using Event::Event;
};

} // namespace common
