#pragma once

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "platform/events/Event.h"

namespace air {

// A page was opened; sent on the module bus. The values go into its path, beside the locale and the car being
// configured.
class AirAnalyticsEvent : public Event {
public:
    static inline const QString TRACK_PAGE = u"AirAnalyticsEventTrackPage"_s;

    explicit AirAnalyticsEvent(const QString &type, const QString &pageId, const AnalyticsValues &data = {})
        : Event(type)
        , pageId(pageId)
        , data(data) {}

    const QString pageId;
    const AnalyticsValues data;
};

struct AirGridStatusCode {
    static inline const QString MORE = u"MORE"_s; // shows all its items
    static inline const QString LESS = u"LESS"_s;
};

// A grid was unfolded or folded.
class AirGridStatusEvent : public Event {
public:
    static inline const QString STATUS = u"AirGridStatusEvent"_s;

    AirGridStatusEvent(const QString &type, const QString &code)
        : Event(type)
        , code(code) {}

    const QString code;
};

} // namespace air
