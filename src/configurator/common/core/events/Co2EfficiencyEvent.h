#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

namespace common {

// Consumption and CO2 class of a configuration, for the legal mentions.
class Co2EfficiencyEvent : public Event {
public:
    static inline const QString REQUEST = u"Co2EfficiencyRequestEvent"_s;
    static inline const QString RESULT = u"Co2EfficiencyResultEvent"_s;

    explicit Co2EfficiencyEvent(const QString &type, const Ref<DConsumptionAndCo2EfficiencyData> &data = {})
        : Event(type)
        , data(data) {}

    const Ref<DConsumptionAndCo2EfficiencyData> data; // with RESULT
    Ref<DConfiguration> dConfiguration; // with REQUEST: to ask about; none for the one in progress
};

} // namespace common
