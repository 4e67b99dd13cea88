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
    // The screens, beside what was tapped.
    virtual void listAirPlayMedia(const QRect &button = {0, 0, 1, 1}) = 0;
    virtual void resetAirPlay() = 0;
    virtual bool isInit() const = 0;
    virtual bool screenConnected() const = 0;
    virtual void updateImageData(const Ref<BitmapData> &picture) = 0; // used during the call only

    // Watching the display player that the screen hangs on.
    virtual void setupPingServer(const QString &address, double seconds = 0.5) = 0;
    virtual void stopPingServer() = 0;
    virtual bool shouldPing() const = 0;
    virtual void setShouldPing(bool should) = 0;
};

// Where there is no such screen.
class AirEmptyProjectionManager : public IAirProjectionManager {
public:
    void listAirPlayMedia(const QRect &) override {}
    void resetAirPlay() override {}
    bool isInit() const override { return false; }
    bool screenConnected() const override { return false; }
    void updateImageData(const Ref<BitmapData> &) override {}

    void setupPingServer(const QString &, double) override {}
    void stopPingServer() override {}
    bool shouldPing() const override { return false; }
    void setShouldPing(bool) override {}
};

// What a showroom's projection builds on: it keeps the state, and a subclass talks to the screen.
class B2BProjectionManager : public AirEmptyProjectionManager {
public:
    bool isInit() const override { return m_isInit; }
    bool screenConnected() const override { return m_screenConnected; }
    bool shouldPing() const override { return m_shouldPing; }
    void setShouldPing(bool should) override { m_shouldPing = should; }

protected:
    bool m_isInit = false, m_screenConnected = false, m_shouldPing = false;
};

} // namespace air
