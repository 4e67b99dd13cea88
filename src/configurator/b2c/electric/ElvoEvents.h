#pragma once

#include <any>

// On the electric step's own bus.
namespace b2c {

class ElvoModelEvent : public Event {
public:
    static inline const QString DATAS_ARE_SET = u"datasAreSet"_s;
    static inline const QString DATAS_ARE_UPDATED = u"datasAreUpdated"_s;
    static inline const QString MILEAGE_SLIDER_IS_UPDATED = u"mileageSliderIsUpdated"_s;
    static inline const QString DURATION_SLIDER_IS_UPDATED = u"durationSliderIsUpdated"_s;
    static inline const QString CURRENT_CONFIGURATION_IS_UPDATED = u"currentConfigurationIsUpdated"_s;
    static inline const QString PRICES_ARE_UPDATED = u"pricesAreUpdated"_s;
    using Event::Event;
};

// A request with one value, of the kind that its type names.
class ElvoValueEvent : public Event {
public:
    explicit ElvoValueEvent(const QString &type, std::any value = {})
        : Event(type)
        , m_value(std::move(value)) {}

    template <class T> T value() const { return std::any_cast<T>(m_value); }

private:
    const std::any m_value;
};

// Battery terms as the visitor reads them.
struct YearlyTerms {
    double duration, mileageByYear;
};

struct ChangedTerms {
    YearlyTerms before, after;
};

// What is asked of the server.
class AirElvoServicesControllerEvent : public ElvoValueEvent {
public:
    static inline const QString GET_DATAS = u"getDatas"_s;
    static inline const QString ADD_SERVICE_ELVO = u"ADD_SERVICE_ELVO"_s;       // Ref<ElvoGridItemVO>
    static inline const QString REMOVE_SERVICE_ELVO = u"REMOVE_SERVICE_ELVO"_s; // the same
    static inline const QString SAVE_BATTERY_CONFIGURATION = u"SAVE_BATTERY_CONFIGURATION"_s;
    using ElvoValueEvent::ElvoValueEvent;
};

// What the visitor does.
class AirElvoContextControllerEvent : public ElvoValueEvent {
public:
    // Both with YearlyTerms.
    static inline const QString BATTERY_SLIDER_MILIEAGE_CHANGED = u"BATTERY_SLIDER_MILIEAGE_CHANGED"_s;
    static inline const QString BATTERY_SLIDER_DURATION_CHANGED = u"BATTERY_SLIDER_DURATION_CHANGED"_s;
    static inline const QString SERVICE_CLICKED = u"SERVICE_CLICKED"_s; // its code
    // Both with the toggle's state, an int.
    static inline const QString UPDATE_PRICE_TYPE = u"UPDATE_PRICE_TYPE"_s;
    static inline const QString UPDATE_PRICE_CURRENCY = u"UPDATE_PRICE_CURRENCY"_s;

    static inline const QString OPEN_MODULE = u"OPEN_MODULE"_s; // from now on the exit is held
    static inline const QString VERIF_BATTERY_CONFIGURATION_CHANGE = u"VERIF_BATTERY_CONFIGURATION_CHANGE"_s;
    static inline const QString CLOSE_MODULE = u"CLOSE_MODULE"_s; // the held move may be made
    using ElvoValueEvent::ElvoValueEvent;
};

// What lies over the step.
class AirElvoModulesControllerEvent : public ElvoValueEvent {
public:
    static inline const QString DISPLAY_POPIN_CHANGE_MONEY = u"DISPLAY_POPIN_CHANGE_MONEY"_s;
    static inline const QString DISPLAY_POPPIN_CONFIRM = u"DISPLAY_POPPIN_CONFIRM"_s; // ChangedTerms
    static inline const QString SHOW_LOADER = u"SHOW_LOADER"_s;
    static inline const QString HIDE_LOADER = u"HIDE_LOADER"_s;
    using ElvoValueEvent::ElvoValueEvent;
};

} // namespace b2c
