#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

// Starting a configuration, and what concerns all modules.
namespace common {

// Opens the configuration of the model in the settings.
class GetInitConfigEvent : public Event {
public:
    static inline const QString GET_INIT_CONFIG = u"getInitConfig"_s;
    using Event::Event;
};

class GetFamiliesModelEvent : public Event {
public:
    static inline const QString GET_FAMILIES_MODEL = u"getFamilyModelConfigRequest"_s;
    static inline const QString FAULT = u"getFamilyModelConfigFault"_s; // on the module bus
    using Event::Event;
};

class ParseFamiliesDataEvent : public Event {
public:
    static inline const QString PARSE_FAMILIES_REQUEST = u"parseFamiliesData"_s;

    ParseFamiliesDataEvent(const QString &type, const List<DNexilFamily> &familiesToParse)
        : Event(type)
        , familiesToParse(familiesToParse) {}

    const List<DNexilFamily> familiesToParse;
};

class ParseModelsDataEvent : public Event {
public:
    static inline const QString PARSE_MODELS_REQUEST = u"parseModelsData"_s;
    using Event::Event;
};

// The server has raised one of its named exceptions.
class ExceptionEvent : public Event {
public:
    static inline const QString EXCEPTION_EVENT = u"exception"_s;
    static inline const QString TARIF_CHANGE_EXCEPTION = u"TarifChangedException"_s;

    ExceptionEvent(const QString &type, const QString &exception)
        : Event(type)
        , exception(exception) {}

    const QString exception;
};

// Prices are to be shown in another way.
class UpdatePricesEvent : public Event {
public:
    static inline const QString UPDATE_PRICES_EVENT = u"updatePrices"_s;

    explicit UpdatePricesEvent(const QString &type, bool currencyChanged = false,
                               bool priceTypeChanged = false)
        : Event(type)
        , currencyChanged(currencyChanged)
        , priceTypeChanged(priceTypeChanged) {}

    const bool currencyChanged;
    const bool priceTypeChanged;
};

} // namespace common
