#pragma once

#include "platform/display/IDisplayObject.h"
#include "platform/events/Signal.h"

namespace air {

// The screen's edges. Only left and right have a layout.
struct AirMenuAlignment {
    static inline const QString ALIGNMENT_TOP = u"ALIGNMENT_TOP"_s;
    static inline const QString ALIGNMENT_RIGHT = u"ALIGNMENT_RIGHT"_s;
    static inline const QString ALIGNMENT_BOTTOM = u"ALIGNMENT_BOTTOM"_s;
    static inline const QString ALIGNMENT_LEFT = u"ALIGNMENT_LEFT"_s;
};

struct AirMenuProperties {
    QString id{}; // of its panel, and its name on the bus
    QString alignment = AirMenuAlignment::ALIGNMENT_LEFT;
    bool indicatorIsAvailable = true; // with nothing selected it starts as a tab at the edge
    bool toggle = false;              // a tap on the selected item deselects it and leaves its view
};

// From one menu to the others, on the module bus.
class AirMenuEvent : public Event {
public:
    static inline const QString OPEN_MENU = u"AirMenuEventOpenMenu"_s; // the others close
    static inline const QString DESELECT_ITEMS = u"AirMenuEventDeselectitems"_s;

    explicit AirMenuEvent(const QString &type, const QString &itemId = {}, const QString &menuId = {})
        : Event(type)
        , itemId(itemId)
        , menuId(menuId) {}

    const QString itemId, menuId;
};

// What a menu may carry above its panel.
class IAirMenuOptionalComponent : public virtual IDisplayObject {
public:
    virtual const Signal<bool> &selectedSignal() const = 0; // the user changed the choice
    virtual void open(double seconds = 0.35, double delay = 0) = 0;
    virtual void close(double seconds = 0.35, double delay = 0, bool animate = true) = 0;
    virtual bool isOpened() const = 0;
    virtual void setIndicatorColorSelected(int color) = 0; // -1: the current model's
};

} // namespace air
