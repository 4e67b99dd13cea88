#pragma once

#include "platform/events/Event.h"

// What passes between the steps and the frame around them, on the module bus. The timeline's tab is shown and
// hidden with AirLayerEvent.
namespace air {

// Orders to the one footer. It hears them once a step has taken it into its view.
class FooterPriceModuleEvent : public Event {
public:
    static inline const QString REMOVE_FOOTER = u"removeFooter"_s;
    static inline const QString PIN_FOOTER_ON_TOP = u"pinFooterOnTop"_s;
    static inline const QString PIN_FOOTER_ON_BOTTOM = u"pinFooterOnBottom"_s;
    static inline const QString UNPIN_FOOTER = u"unpinFooter"_s; // its holder places it
    static inline const QString SHOW_FOOTER_PRICE = u"showFooterPrice"_s;
    static inline const QString HIDE_FOOTER_PRICE = u"hideFooterPrice"_s;
    static inline const QString UPDATE_FOOTER_THEME = u"updateFooterTheme"_s; // the ground behind it changed
    static inline const QString RESET_FOOTER_POSITION = u"RESET_FOOTER_POSITION"_s;
    static inline const QString RESET_FOOTER_FINANCE_PRICE = u"RESET_FOOTER_FINANCE_PRICE"_s;

    explicit FooterPriceModuleEvent(const QString &type, bool showBottomShadow = true)
        : Event(type)
        , showBottomShadow(showBottomShadow) {}

    const bool showBottomShadow; // with UNPIN_FOOTER
};

// The footer's slides out of the screen, and its height.
class B2CFooterEvent : public Event {
public:
    static inline const QString ANIMATION_HIDE_COMPLETE = u"B2CFooterEvent.ANIMATION_HIDE_COMPLETE"_s;

    // On the footer's own bus.
    static inline const QString LAUNCH_ANIMATION_HIDE_BOTTOM = u"LAUNCH_ANIMATION_HIDE_BOTTOM"_s;
    static inline const QString LAUNCH_ANIMATION_HIDE_TOP = u"LAUNCH_ANIMATION_HIDE_TOP"_s;
    static inline const QString RESET_ANIMATION_POSITION = u"RESET_ANIMATION_POSITION"_s;
    static inline const QString UPDATE_HEIGHT = u"B2CFooterEvent.UPDATE_HEIGHT"_s;

    explicit B2CFooterEvent(const QString &type, bool executeDelegateQuitModule = true)
        : Event(type)
        , executeDelegateQuitModule(executeDelegateQuitModule) {}

    const bool executeDelegateQuitModule; // the slide's end lets the held change of modules go
};

// Reaches every banner that is on the stage.
class InfoBannerEvent : public Event {
public:
    static inline const QString INFO_BANNER_SHOW = u"infobannershow"_s;
    static inline const QString INFO_BANNER_HIDE = u"infobannerhide"_s;
    using Event::Event;
};

// A level and a motor are both in the cart: the steps after the first can be reached.
class EquipMotorModuleEvent : public Event {
public:
    static inline const QString EQUIP_AND_MOTOR_CHOSEN = u"equipandmotorchosen"_s;
    using Event::Event;
};

// The fetching of a model's product plan, on the root's own bus.
class ProductPlanDatasEvent : public Event {
public:
    static inline const QString GET_DATAS = u"ProductPlanDatasEvent.GET_DATAS"_s;
    static inline const QString GET_DATAS_RESULT = u"ProductPlanDatasEvent.GET_DATAS_RESULT"_s;
    static inline const QString GET_DATAS_ERROR = u"ProductPlanDatasEvent.GET_DATAS_ERROR"_s;
    // On the module bus: it is settled whether there is one. The data cache holds it, or none.
    static inline const QString PARSE_DATAS_COMPLETE = u"ProductPlanDatasEvent.ParseComplete"_s;

    explicit ProductPlanDatasEvent(const QString &type, const Ref<Object> &data = {})
        : Event(type)
        , data(data) {}

    const Ref<Object> data; // the document
};

} // namespace air
