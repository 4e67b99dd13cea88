#pragma once

#include "platform/events/Event.h"

namespace b2c {

// A film over everything else, on the module bus.
class AirVideoEvent : public Event {
public:
    static inline const QString LAUNCH_VIDEO = u"launchvideo"_s;
    static inline const QString CLOSE_VIDEO = u"closevideo"_s;

    explicit AirVideoEvent(const QString &type, const QString &videoURL = {})
        : Event(type)
        , videoURL(videoURL) {}

    const QString videoURL;
};

} // namespace b2c
