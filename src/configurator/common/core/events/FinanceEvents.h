#pragma once

#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"

namespace common {

class FinanceEvent : public Event {
public:
    // From a step that starts: start the simulator, or, when it runs, reload an offer that was reset.
    static inline const QString PREPARE = u"prepareFinance"_s;
    static inline const QString READY = u"ready"_s;
    // One text for both: the current offer was reloaded, or, with an offer, the one asked for has come.
    static inline const QString DEFAULT_OFFER_RELOADED_EVENT = u"defaultOfferReloaded"_s;
    static inline const QString DEFAULT_OFFER_CHANGE_EVENT = u"defaultOfferChange"_s;
    static inline const QString RELOAD_SIMULATOR_EVENT = u"reloadSimulator"_s; // new version
    static inline const QString RESET_DEFAULT_OFFER_EVENT = u"resetDefaultOfer"_s;
    static inline const QString PDF_CLOSED = u"pdfClosed"_s;

    explicit FinanceEvent(const QString &type, const Ref<FinanceOffer> &offer = {})
        : Event(type)
        , offer(offer) {}

    const Ref<FinanceOffer> offer;
};

// Asks the finance service for an offer for each of these versions, by the code of its level or motor. It
// answers with ParseEquipmentsFinanceDataEvent, or not at all where there is no simulator.
class LoadMultipleDefaultOfferEvent : public Event {
public:
    static inline const QString LOAD = u"loadMultipleDefaultOffer"_s;

    explicit LoadMultipleDefaultOfferEvent(const Map<QString, DFinancialOfferParameters> &offers)
        : Event(LOAD)
        , offers(offers) {}

    const Map<QString, DFinancialOfferParameters> offers;
};

// Asks the finance service for the offer of one vehicle. Where there is a simulator it always answers, with a
// DEFAULT_OFFER_RELOADED_EVENT that carries an offer: one without a monthly payment when there is none.
class LoadSingleDefaultOfferEvent : public Event {
public:
    static inline const QString LOAD = u"loadSingleMultipleDefaultOffer"_s;

    struct Vehicle {
        QString id, model, version, price, type, country;
    };
    explicit LoadSingleDefaultOfferEvent(const Vehicle &vehicle)
        : Event(LOAD)
        , vehicle(vehicle) {}

    const Vehicle vehicle;
};

// The change waits: it alters the price of a car that may be financed.
class FinanceChangeEvent : public ConfirmedCriterionEvent {
public:
    static inline const QString CHANGE = u"change"_s;
    using ConfirmedCriterionEvent::ConfirmedCriterionEvent;
};

// The visitor has taken the finance offer into his cart, or out of it.
class FinanceValidationEvent : public Event {
public:
    static inline const QString VALIDATE_FINANCEMENT_EVENT = u"validateFinancement"_s;
    static inline const QString INVALIDATE_FINANCEMENT_EVENT = u"unvalidateFinancement"_s;

    explicit FinanceValidationEvent(const QString &type, const FinanceModel::Parameters &choices = {})
        : Event(type)
        , choices(choices) {}

    // Of a car out of the garage; without them, those on the simulator's page count.
    const FinanceModel::Parameters choices;
};

// Asks for the conditions of an offer; without one, of the default offer.
class PopinFinanceLegalsEvent : public Event {
public:
    static inline const QString SHOW_FINANCE_LEGALS_POPIN = u"SHOW_FINANCE_LEGALS_POPIN"_s;

    explicit PopinFinanceLegalsEvent(const QString &type, const Ref<FinanceOffer> &offer = {})
        : Event(type)
        , offer(offer) {}

    const Ref<FinanceOffer> offer;
};

} // namespace common
