#pragma once

#include "business/ConfigurationRecords.h"

// The answer that opens a configuration.
namespace business {

struct DModelInfos : DRecord<DModelInfos> {
    FIELD(bool, ascendingSortingByDefault) = false;
    FIELD(QString, baseline);
    FIELD(bool, ctaBrochure) = false;
    FIELD(bool, ctaEbrochure) = false;
    FIELD(bool, ctaTestDrive) = false;
    FIELD(QDateTime, date); // of the tariff
    FIELD(bool, eletric) = false;
    FIELD(QString, modelName);
    FIELD(bool, openTop) = false;
    FIELD(QString, openTopCriterion);
    FIELD(QString, tarif);
    FIELD(QString, universeColor);
    FIELD(bool, elvoMaintenance) = false;
};

struct DDrovixOptions : DRecord<DDrovixOptions> {
    FIELD(bool, faqActivated) = false;
    FIELD(bool, networkShareActivated) = false;
    FIELD(bool, packBundleActivated) = false;
    FIELD(bool, returnLinkActivated) = false;
    FIELD(bool, serviceContractActivated) = false;
    FIELD(bool, serviceTabActivated) = false;
    FIELD(bool, shareMailActivated) = false;
    FIELD(bool, steppingActivated) = false;
    FIELD(bool, testDriveActivated) = false;
    FIELD(bool, videoActivated) = false;
    FIELD(QString, videoPath);
    FIELD(bool, elvoServicePreProdActivated) = false;
    FIELD(bool, elvoServiceProdActivated) = false;
};

// How amounts are written. In the formats "{0}" stands for the price.
struct DPriceFormatInfos : DRecord<DPriceFormatInfos> {
    FIELD(CurrencyPosition, currencyPosition);
    FIELD(QString, currencySymbol);
    FIELD(int, decimalFractionDigits) = 0;
    FIELD(QString, decimalSeparator);
    FIELD(QString, htPriceFormat);
    FIELD(QString, ratedCurrencySymbol); // the second currency
    FIELD(QString, thousandSeparator);
    FIELD(QString, ttcPriceFormat);
};

struct DPricingInfos : DRecord<DPricingInfos> {
    FIELD(double, conversionRate) = NaN; // to the second currency
    FIELD(Ref<DPriceFormatInfos>, dPriceFormatInfos);
    FIELD(PriceType, priceType);
    FIELD(bool, switchHTTTC) = false; // the visitor may switch between the two
};

// The background of a universe; colours are hexadecimal texts.
struct DGradient : DRootRecord<DGradient> {
    FIELD(QString, dark);
    FIELD(QString, light);
    FIELD(QString, name);
};

struct DUniversesDescription : DRootRecord<DUniversesDescription> {
    FIELD(List<DGradient>, gradients);
};

// Camera views of the rendering server; thumbnails use the first.
struct DBookmark : DRootRecord<DBookmark> {
    FIELD(QString, bookmarkSet);
    FIELD(List<QString>, bookmarks);
};

struct DVisualInfos : DRecord<DVisualInfos> {
    FIELD(Ref<DBookmark>, colorBookmark);
    FIELD(Ref<DBookmark>, equipmentLevelBookmark); // also the exterior views
    FIELD(Ref<DBookmark>, exteriorBookmark);
    FIELD(Ref<DBookmark>, interiorBookmark);
    FIELD(Ref<DBookmark>, rimBookmark);
    FIELD(Ref<DBookmark>, saddleryBookmark);
    FIELD(QString, visualsWebServiceUrl);
};

struct DConfiguratorInfos : DRecord<DConfiguratorInfos> {
    FIELD(Ref<DCart>, cart);
    FIELD(QString, country);
    FIELD(Ref<DDrovixOptions>, drovixOptions);
    FIELD(QString, language);
    FIELD(List<>, menuItems); // MenuItem, or its name as a text
    FIELD(Ref<DModelInfos>, modelInfos);
    FIELD(EnumObsolescence, obsolescence);
    FIELD(Ref<DPricingInfos>, pricingInfos);
    FIELD(bool, serviceTabEnable) = false;
    FIELD(Ref<DUniversesDescription>, universesDescription);
    FIELD(bool, usingMiles) = false;
    FIELD(Ref<DSimpleVCD>, vcd);
    FIELD(Ref<DVisualInfos>, visualInfos);
};

// The first part that the opening answer must have and has not; null when it can be taken over. An answer
// with a part missing is a fault of the server.
QString missingPart(const Ref<DConfiguratorInfos> &infos);

} // namespace business
