#pragma once

#include "business/Records.h"
#include "mortise/core/display/MortiseSprite.h"
#include "platform/mvc/MediatorMap.h"

namespace air {

// One button of a pop-in. Its texts and prices are markup.
struct AirPopInControlsVO : public virtual Object {
    static inline const QString CONFIRM = u"AirPopInControlsConfirm"_s;
    static inline const QString CANCEL = u"AirPopInControlsCancel"_s;

    explicit AirPopInControlsVO(const QString &type, const QString &label = {}, QRgb color = 0x0000FF,
                                const Callback<> &callback = {})
        : type(type)
        , label(label)
        , color(color)
        , callback(callback) {}

    QString type; // CONFIRM, CANCEL or anything else; every type closes the pop-in when it closes itself
    QString label;
    QRgb color;
    Callback<> callback; // after the pop-in has begun to close
    QString answer;      // when there is one, the button says it once pressed, and closes nothing
    QString labelPrice;
    QString price; // when there is one, both stand above the button
};

// What a pop-in shows and how it behaves. Its sender makes a new one for each request.
struct AirPopInVO : public virtual Object {
    QString id; // for the sender's own use
    QString title, message;
    QString toCopy; // below the message, in a field that can be selected
    std::vector<Ref<AirPopInControlsVO>> controls;
    QString messageAlign = u"left"_s;
    bool backgroundCancelEnabled = false; // a tap beside the box closes it
    Callback<> callbackBackgroundClick;   // as a button's

    Ref<MortiseSprite> viewCustom;       // the sender's own content; the pop-in disposes it
    Ref<MediatorMap> mediatorMapCustom;  // mediates it
    std::optional<double> width, height; // of that content; the standard size when not set
    bool updateHeight = true;            // the box grows with the content

    std::optional<double> padding_y; // between title and body
    std::optional<int> innerMargin;  // between the content and the edge of the box
    bool withMargin = true;
    bool autoClose = true;       // any button closes it, and a tap beside it; else the sender does
    Signal<bool> buttonsEnabled; // for a sender who keeps it open while he works
};

// Asks to confirm a choice that changes the financed price.
struct AirPopInFinanceVO : public AirPopInVO {
    Ref<DCriterion> criterionToResolve;
    Ref<DSelectionResult> selectionResult; // the server's answer to it
    QString conflictItemText, description; // the pop-in module writes them
};

// Explains the promotion in a price. Prices are ready to be shown.
struct AirPopInPromoVO : public AirPopInVO {
    QString subTitle;
    bool promoVisible = false; // else only the price is shown
    QString priceLabel, priceValue, priceTax;
    QString priceWithoutPromoValue, promoValue, legalValue;
};

// Requests to the pop-in module, on the module bus. Pop-ins stack: the newest lies on top.
class AirPopInEvent : public Event {
public:
    static inline const QString SHOW = u"AirPopInShowEvent.SHOW"_s;
    static inline const QString SHOW_CUSTOM = u"AirPopInShowEvent.SHOW_CUSTOM"_s;
    static inline const QString SHOW_FINANCE = u"AirPopInShowEvent.SHOW_FINANCE"_s;
    static inline const QString SHOW_TECH_MENTION = u"AirPopInShowEvent.SHOW_TECH_MENTION"_s;
    static inline const QString SHOW_PROMO = u"AirPopInShowEvent.SHOW_PROMO"_s;
    static inline const QString CLOSE = u"AirPopInShowEvent.HIDE"_s;          // every open one, with its fade
    static inline const QString CLOSE_ONE = u"AirPopInShowEvent.CLOSE_ONE"_s; // the record's, with its fade
    static inline const QString CLOSE_ALL_POPINS = u"AirPopInShowEvent.CLOSE_ALL_POPINS"_s; // at once
    static inline const QString END_ANIMATION_IN = u"AirPopInShowEvent.END_ANIMATION_IN"_s; // it is shown

    explicit AirPopInEvent(const QString &type, const Ref<AirPopInVO> &vo = {},
                           const Ref<DConfiguration> &dconfiguration = {})
        : Event(type)
        , vo(vo)
        , dconfiguration(dconfiguration) {}

    const Ref<AirPopInVO> vo;
    const Ref<DConfiguration> dconfiguration; // with SHOW_TECH_MENTION; none: the current one
};

// Content of a pop-in that wants to know when it is seen.
class IAirPopinCustomContent : public virtual IDisplayObject {
public:
    virtual void display() = 0; // the pop-in has appeared
    virtual void close() = 0;   // it begins to go
};

} // namespace air
