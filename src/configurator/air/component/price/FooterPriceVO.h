#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"

namespace air {

// The price block of the footer, ready to show.
struct FooterPriceDataVO : public virtual Object {
    QString modelName;
    QString equipMotor; // the version
    QString price, tax;
    QString servicesRent; // of an electric car's battery and services, and what is paid once; else empty

    // The default finance offer; empty without one.
    QString financement; // a month
    QString financementUpperText, financementByMonth;
    QString financementTitle; // leads to its terms
    bool financeModuleLinkAvailable = false;

    QString legal, financementLegal; // links

    bool promoAvailable = false;
    bool promoVisible = false; // else a button tells of it
    QString labelInfoPriceButton;
    QString labelPricePromo, priceWithoutPromo, promoValue;
};

// Its colours and text styles; the labels of the styles are not used.
struct FooterPriceThemeVO : public virtual Object {
    QString id;
    QRgb baseColor = 0;   // the line and arrow of the finance link
    QRgb borderColor = 0; // the promotion's border and labels
    AirConfiguratorTextVO modelNameStyle;
    AirConfiguratorTextVO equipMotorStyle; // the buttons below it too
    AirConfiguratorTextVO legalStyle;
    AirConfiguratorTextVO priceStyle, taxStyle;
    AirConfiguratorTextVO financementStyle, financementUpperTextStyle, financementTitleStyle;
    AirConfiguratorTextVO financementLegalStyle;
    AirConfiguratorTextVO buttonMoreStyle;
};

} // namespace air
