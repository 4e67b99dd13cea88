/*
 * Holds the exact strings by which parameters, offer elements, statuses and panel texts are looked
 * up, so that a misspelled name fails to compile instead of finding nothing. The values travel as
 * flat maps of strings: parameters go out with a request or in the page's query, and the elements
 * of an offer come back under the names given here. Statuses go the other way, from the simulator
 * to its status handler. A changed string breaks the match with whoever sends or reads it, even
 * though the code still compiles.
 */
#pragma once

#include <QMap>

// The words that the application, the simulator and the finance company share.
namespace b2c {

using KestraValues = QMap<QString, QString>; // parameters or an offer's elements, by name

struct KestraParam {
    static inline const QString ID = u"id"_s, DEALER = u"Dealer"_s, COUNTRY = u"Country"_s, LANG = u"Lang"_s,
                                COLOR = u"Color"_s, WIDTH = u"width"_s, HEIGHT = u"height"_s;
    // The vehicle
    static inline const QString BRAND = u"Brand"_s, VEHICLEBRAND = u"VehicleBrand"_s,
                                IDVEHICLE = u"IdVehicle"_s, TYPE = u"Type"_s, SEG = u"Seg"_s,
                                MODEL = u"Model"_s, MODELC = u"ModelC"_s, VERSION = u"Version"_s,
                                VERSIONC = u"VersionC"_s, ENGINE = u"Engine"_s, POWER = u"Power"_s;
    // Its price
    static inline const QString PRICE = u"Price"_s, PRICEWOOPTIONS = u"PriceWoOptions"_s,
                                PRICETYPE = u"PriceType"_s, CURRENCY = u"Currency"_s,
                                CONVERSIONRATE = u"ConversionRate"_s, PROMO = u"Promo"_s,
                                TOTAL_PRICE_ACCESSORIES = u"TotalAccessories"_s, TAX1 = u"tax1"_s,
                                TAX2 = u"tax2"_s, TOTALBONUS = u"TotalBonus"_s;
    // What the visitor chooses; the finance company fills in those that are empty.
    static inline const QString DEPOSIT = u"Deposit"_s, DURATION = u"Duration"_s, MILEAGE = u"Mileage"_s,
                                OFFERTYPE = u"OfferType"_s;
    // Must stay below the strings it copies, which are initialized in the order of their
    // definition. The view takes just these names from the page's "keep" message; one that the
    // message lacks is passed on as an empty string and so overrides the parameter kept until
    // then.
    static inline const QStringList CHOICES{DEPOSIT, DURATION, MILEAGE, OFFERTYPE};
};

// The elements of an offer.
struct KestraDefaultOfferResponse {
    // Deposit, duration, mileage and currency have the same strings as in KestraParam, so a value
    // has one name in the question and in the answer.
    static inline const QString ATTRIBUTEPRODUCT = u"Product"_s, ATTRIBUTECURRENCY = u"Currency"_s,
                                ATTRIBUTEMONTHLYPAYMENT = u"MonthlyPayment"_s,
                                ATTRIBUTEDEPOSIT = u"Deposit"_s, ATTRIBUTEDURATION = u"Duration"_s,
                                ATTRIBUTEMILEAGE = u"Mileage"_s;
    // The dot in ShortOffer.Body is part of a flat name: offers are read one level deep, and a
    // nested object would become an empty string.
    static inline const QString H1 = u"H1"_s, H2 = u"H2"_s, TEXT = u"Text"_s, LEGALTEXT = u"LegalText"_s,
                                MONTHLYPAYMENTTEXT = u"MonthlyPaymentText"_s,
                                SHORTOFFERBODY = u"ShortOffer.Body"_s;
};

// The simulator's statuses.
struct KestraEvent {
    static inline const QString KESTRAPROXY_READY = u"KESTRAPROXY_READY"_s;
    // Comes when an offer request is answered, and again when the page has been shown or has given
    // up, so one change may bring it twice.
    static inline const QString DEFAULT_OFFER_RELOADED = u"DEFAULT_OFFER_RELOADED"_s;
    static inline const QString MULTI_DEFAULT_OFFER_RELOADED = u"MULTI_DEFAULT_OFFER_RELOADED"_s;
    // Reported only once an offer for the visitor's choices has been stored, so the getters
    // already answer for them.
    static inline const QString MEMORIZE_IN_TIMELINE = u"MEMORIZE_IN_TIMELINE"_s; // the visitor keeps it
    static inline const QString KESTRAPROXY_PDF_CLOSED = u"KESTRAPROXY_PDF_CLOSED"_s;
};

// The texts of the PDF panel.
struct KestraDictionaryKeys {
    // Translations are stored under the name that the caller sends, so the spelling must stay as
    // it is. If none is stored, the view uses the text of its own bundle.
    static inline const QString PDF_PANEL_BUTTON_SEND_DICIONARY_KEY = u"PdfPanelButtonSendDicionaryKey"_s;
    static inline const QString PDF_PANEL_BUTTON_CLOSE_DICTIONARY_KEY = u"PdfPanelButtonCloseDictionaryKey"_s;
    static inline const QString PDF_PANEL_FILE_NAME_DICTIONARY_KEY = u"PdfPanelFileNameDictionaryKey"_s;
    static inline const QString PDF_PANEL_FILE_DATE_DICTIONARY_KEY = u"PdfPanelFileDateDictionaryKey"_s;
    static inline const QString PDF_PANEL_EMAIL_TITLE_DICTIONARY_KEY = u"PdfPanelEmailTitleDictionaryKey"_s;
    static inline const QString PDF_PANEL_ERROR_ALERT_TITLE_DICTIONARY_KEY =
        u"PdfPanelErrorAlertTitleDictionaryKey"_s;
    static inline const QString PDF_PANEL_ERROR_ALERT_BUTTON_CLOSE_LABEL_DICTIONARY_KEY =
        u"PdfPanelErrorAlertButtonCloseLabelDictionaryKey"_s;
    static inline const QString PDF_PANEL_ERROR_ALERT_NOT_CONFIGURATED_MAILBOX_MESSAGE_DICTIONARY_KEY =
        u"PdfPanelErrorAlertNotConfiguratedMailboxMessageDictionaryKey"_s;
};

} // namespace b2c
