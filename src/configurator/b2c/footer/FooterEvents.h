#pragma once

#include "configurator/air/component/price/FooterPriceVO.h"
#include "configurator/air/core/messages/PopInEvents.h"

// On the footer's own bus. What it exchanges with the steps stands in FrameEvents.h.
namespace b2c {

// From the model to the price block.
class B2CFooterPriceEvent : public Event {
public:
    static inline const QString FINANCEMENT_UPDATED = u"financementUpdated"_s;
    static inline const QString FINANCEMENT_RESET = u"financementReset"_s;
    static inline const QString PRICE_UPDATED = u"priceUpdated"_s;
    static inline const QString THEME_UPDATED = u"themeUpdated"_s;

    explicit B2CFooterPriceEvent(const QString &type, const Ref<FooterPriceDataVO> &data = {},
                                 const Ref<FooterPriceThemeVO> &theme = {})
        : Event(type)
        , data(data)
        , theme(theme) {}

    const Ref<FooterPriceDataVO> data;
    const Ref<FooterPriceThemeVO> theme;
};

// A link of the price block was tapped.
class FooterPricesEvent : public Event {
public:
    static inline const QString OPEN_LEGAL = u"FooterPricesEvent.OPEN_LEGAL"_s;
    static inline const QString OPEN_FINANCEMENT_LEGAL = u"FooterPricesEvent.OPEN_FINANCEMENT_LEGAL"_s;

    explicit FooterPricesEvent(const QString &type, const Ref<AirPopInVO> &data = {})
        : Event(type)
        , data(data) {}

    const Ref<AirPopInVO> data; // with OPEN_LEGAL
};

} // namespace b2c
