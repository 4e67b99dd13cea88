/*
 * Events that the range's commands act on: one carries the key, colour and label of a model as
 * constants fixed at construction, the other adds nothing to its type.
 */
#pragma once

#include "platform/events/Event.h"

// The range's own traffic, on its context's bus.
namespace b2c {

class CarChooserModelEvent : public Event {
public:
    static inline const QString SELECT_MODEL = u"SELECT_MODEL"_s;

    CarChooserModelEvent(const QString &type, const QString &key, QRgb color, const QString &label)
        : Event(type)
        , key(key)
        , color(color)
        , label(label) {}

    const QString key;
    const QRgb color;
    const QString label;
};

class B2CCarChooserEvent : public Event {
public:
    static inline const QString OPEN_LEGALS = u"B2CCarChooserEvent::OpenLegals"_s;
    static inline const QString OPEN_SETTINGS = u"openSettings"_s;
    using Event::Event;
};

} // namespace b2c
