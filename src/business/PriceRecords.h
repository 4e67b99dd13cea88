#pragma once

#include "business/DRecord.h"

// The version that the configuration currently is, and everything priced about it.
namespace business {

// One price as three amounts. The price type picks the one shown; comparisons use the reference price alone,
// and it stands in for an amount that is NaN.
struct DPrice : DRecord<DPrice> {
    FIELD(double, htPrice) = NaN; // before tax
    FIELD(double, referencePrice) = NaN;
    FIELD(double, ttcPrice) = NaN; // with tax
};

struct DPromotion : DRecord<DPromotion> {
    FIELD(bool, discountVehicle) = false;
    FIELD(Ref<DPrice>, fixedDiscount);
    FIELD(Ref<DPrice>, fixedPrice);
    FIELD(bool, frontOfficeVisible) = false;
    FIELD(QString, localizedFragmentUrl);
    FIELD(QString, localizedLegalNotice);
    FIELD(double, percentageDiscount) = NaN;
    FIELD(PromotionType, promotionType);
};

// What the finance simulator needs to know of a version.
struct DFinancialOfferParameters : DRecord<DFinancialOfferParameters> {
    FIELD(QString, brand);
    FIELD(QString, country);
    FIELD(QString, engine);
    FIELD(QString, financeKey);
    FIELD(Ref<DPrice>, financialPrice);
    FIELD(Ref<DPrice>, financialPriceWoOptions);
    FIELD(QString, language);
    FIELD(QString, modelName);
    FIELD(QString, modelSemiClair);
    FIELD(QString, power);
    FIELD(Ref<DPrice>, price);
    FIELD(Ref<DPrice>, priceWithoutOptAndPromo);
    FIELD(Ref<DPrice>, priceWithoutOptions);
    FIELD(QString, promotion); // "true" when one applies
    FIELD(QString, segment);
    FIELD(double, tax1) = NaN;
    FIELD(Ref<DPrice>, tax2);
    FIELD(double, totalBonus) = NaN;
    FIELD(QString, type);
    FIELD(QString, versionName);
    FIELD(QString, versionSemiClair);
};

// The prices of a version.
struct DVCDPrice : DRecord<DVCDPrice> {
    FIELD(Ref<DPrice>, accessoriesPrice);
    FIELD(Ref<DPrice>, bonusMalus);
    FIELD(Ref<DFinancialOfferParameters>, financialOfferParameters);
    FIELD(double, novaTaxRate) = NaN; // in percent; NaN where the market has no such tax
    FIELD(Ref<DPrice>, optionsPrice);
    FIELD(Ref<DPrice>, price); // as configured, promotion deducted
    FIELD(Ref<DPrice>, priceWithoutOption);
    FIELD(Ref<DPrice>, priceWithoutPromotion);
    FIELD(Ref<DPromotion>, promotion);
    FIELD(Ref<DPrice>, rentalPrice);
};

// The version as the forms of the maker's web pages describe it.
struct DLeadParameters : DRecord<DLeadParameters> {
    FIELD(QString, color);
    FIELD(QString, dashboard);
    FIELD(QString, energy);
    FIELD(QString, modelKey);
    FIELD(QString, modelName);
    FIELD(QString, modelSemiClair);
    FIELD(QString, options);
    FIELD(QString, preferences);
    FIELD(Ref<DPrice>, price);
    FIELD(QString, saddlery);
    FIELD(QString, serviceContract);
    FIELD(QString, serviceContractLength);
    FIELD(QString, serviceContractMileage);
    FIELD(Ref<DPrice>, serviceContractPrice);
    FIELD(QString, type);
    FIELD(QString, versionName);
    FIELD(QString, versionSemiClair);
};

// What the rendering server needs to draw a version, or the thumbnail of a criterion.
struct DVCDImageParameters : DRecord<DVCDImageParameters> {
    FIELD(QString, databaseId);
    FIELD(List<QString>, decorDatabaseIds); // the sceneries on offer
    FIELD(QString, deltaAltitude);          // of the car in its scenery
    FIELD(QString, kdoName);
    FIELD(QString, vcdLine);
    FIELD(QString, vcdLineUnfiltered); // contains "ELEC" for an electric model
};

// The version line.
struct DSimpleVCD : DRecord<DSimpleVCD> {
    FIELD(Ref<DVCDPrice>, VCDPrice);
    FIELD(QString, equipmentLevelCode);
    FIELD(Ref<DLeadParameters>, leadParameters);
    FIELD(QString, tarif);
    FIELD(Ref<DVCDImageParameters>, vcdLine);
    FIELD(QString, versionCode);
    FIELD(QString, versionName);
};

} // namespace business
