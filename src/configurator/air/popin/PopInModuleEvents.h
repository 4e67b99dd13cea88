#pragma once

#include "configurator/air/popin/PopInTemplate.h"

namespace air {

// Hands a ready template to the stack of frames, on the module bus.
class AirPopInTemplateEvent : public Event {
public:
    static inline const QString SHOW_TEMPLATE = u"AirTemplatePopInEventShow"_s;

    explicit AirPopInTemplateEvent(const QString &type, const Ref<ITemplatePopIn> &content,
                                   const Ref<MediatorMap> &mediatorMap = {},
                                   bool backgroundCancelEnabled = true)
        : Event(type)
        , content(content)
        , mediatorMap(mediatorMap)
        , backgroundCancelEnabled(backgroundCancelEnabled) {}

    const Ref<ITemplatePopIn> content;
    const Ref<MediatorMap> mediatorMap; // where its mediator is made; none: here
    const bool backgroundCancelEnabled;
};

// A frame has closed.
class AirPopInViewEvent : public Event {
public:
    static inline const QString CLOSE_TEMPLATE = u"AirPopInEventHideTemplate"_s;

    explicit AirPopInViewEvent(const QString &type, const QString &viewId = {})
        : Event(type)
        , viewId(viewId) {}
    const QString viewId;
};

// Hides and shows the finance simulator's own page.
class AirFinanceEvent : public Event {
public:
    static inline const QString HIDE = u"AirFinanceEvent.HIDE"_s;
    static inline const QString SHOW = u"AirFinanceEvent.SHOW"_s;
    using Event::Event;
};

} // namespace air
