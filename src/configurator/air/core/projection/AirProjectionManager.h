#pragma once

#include <QRect>

#include "platform/display/BitmapData.h"
#include "platform/events/Event.h"

namespace air {

class AirProjectionEvent : public Event {
public:
    static inline const QString TOGGLE = u"AirProjectionScreenEventChange"_s; // a screen came or went
    static inline const QString PING_ERROR = u"AirProjectionPingErrorEvent"_s;
    using Event::Event;
};

// Shows the car on a second screen of the showroom.
class IAirProjectionManager : public virtual Object {
public:
    virtual void listAirPlayMedia(const QRect &button = {0, 0, 1,
                                                         1}) = 0; // the screens, beside what was tapped
    virtual bool isInit() const = 0;
    virtual bool screenConnected() const = 0;
    virtual void updateImageData(const Ref<BitmapData> &picture) = 0; // used during the call only
};

// Where there is no such screen.
class AirEmptyProjectionManager : public IAirProjectionManager {
public:
    void listAirPlayMedia(const QRect &) override {}
    bool isInit() const override { return false; }
    bool screenConnected() const override { return false; }
    void updateImageData(const Ref<BitmapData> &) override {}
};

} // namespace air
