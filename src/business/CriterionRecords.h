#pragma once

#include "business/PriceRecords.h"

// What can be chosen in a configuration. The code identifies a criterion everywhere. Lists, cart and caches
// share these records: a state or price written on one is seen by all.
namespace business {

struct DCriterion : DRecord<DCriterion> {
    FIELD(bool, availableWithSuggestion) = false;
    FIELD(QString, code);
    FIELD(QString, codeBis); // of a customization its family, of a tariff its service
    FIELD(QString, nexilImagePath);
    FIELD(QString, imagePath); // when nexilImagePath is empty
    FIELD(bool, multimediaSheetAvailable) = false;
    FIELD(QString, name);
    FIELD(QString, nameBis); // a caption before the name, or a group
    FIELD(int, popularity) = 0;
    FIELD(DState, state);
    FIELD(DDataType, type);
    FIELD(Ref<DVCDImageParameters>, vcdString);
};

// A value of a motor, a figure of the recap, or an equipment filter.
struct DTechnicalCriterion : DRecord<DTechnicalCriterion, DCriterion> {
    FIELD(double, value) = NaN;
};

struct DPricedCriterion : DRecord<DPricedCriterion, DCriterion> {
    FIELD(Ref<DPrice>, price);
};

struct DOption : DRecord<DOption, DPricedCriterion> {
    FIELD(bool, impliedByPack) = false;
    FIELD(PackInfos, packInfos);
    FIELD(bool, secondMount) = false;
    FIELD(bool, standard) = false;
};

struct DPack : DRecord<DPack, DOption> {
    FIELD(List<QString>, options); // their names
};

struct DService : DRecord<DService, DOption> {
    FIELD(DCriterionOrigin, criterionOrigin);
    FIELD(QString, domainCode); // "Elvo" for the services of the electric range
    FIELD(bool, multimedia) = false;
};

struct DServiceWithLength : DRecord<DServiceWithLength, DService> {
    FIELD(int, length) = 0;  // in months
    FIELD(int, mileage) = 0; // over the whole length
};

// One tariff line of a service: its price for one length and mileage.
struct DServiceBareme : DRecord<DServiceBareme, DServiceWithLength> {};

struct DServiceContract : DRecord<DServiceContract, DServiceWithLength> {
    FIELD(double, monthlyPrice) = NaN;
};

// A colour, a rim, an upholstery or a customization.
struct DVisualization : DRecord<DVisualization, DOption> {};

// Visual items that are offered together.
struct DUniverse : DRecord<DUniverse, DCriterion> {
    FIELD(List<DCriterion>, visualizations);
};

// Criteria under a name; the derived records say of which kind.
struct DCriterionObject : DRecord<DCriterionObject> {
    FIELD(QString, code);
    FIELD(List<DCriterion>, criteria);
    FIELD(QString, name);
};

struct DTechnicalCriterionObject : DRecord<DTechnicalCriterionObject, DCriterionObject> {
};                                                                                // DTechnicalCriterion
struct DVisualizationObject : DRecord<DVisualizationObject, DCriterionObject> {}; // DVisualization
struct DMotorObject : DRecord<DMotorObject, DCriterionObject> {};                 // DMotor

struct DEquipmentLevelObject : DRecord<DEquipmentLevelObject, DCriterionObject> { // DEquipmentLevel
    FIELD(List<DTechnicalCriterionObject>, filters);
};

struct DMotor : DRecord<DMotor, DCriterion> {
    FIELD(Ref<DTechnicalCriterionObject>, autonomyNedc);
    FIELD(Ref<DTechnicalCriterionObject>, co2);
    FIELD(Ref<DTechnicalCriterionObject>, consumption);
    FIELD(Ref<DTechnicalCriterionObject>, cylinder);
    FIELD(Ref<DVCDPrice>, dvcdPrice); // of the version that this motor gives
    FIELD(Ref<DTechnicalCriterionObject>, energy);
    FIELD(Ref<DTechnicalCriterionObject>, extraUrbanConsumption);
    FIELD(Ref<DTechnicalCriterionObject>, gearbox);
    FIELD(Ref<DTechnicalCriterionObject>, maxLoad);
    FIELD(Ref<DTechnicalCriterionObject>, power);
    FIELD(Ref<DTechnicalCriterionObject>, urbanConsumption);
};

struct DEquipmentLevel : DRecord<DEquipmentLevel, DCriterion> {
    FIELD(QString, description);
    FIELD(Ref<DVCDPrice>, dvcdPrice); // of the version that this level gives
    FIELD(List<>, filters);
    FIELD(QString, mostPopularOptionCode);
    FIELD(QString, mostPopularOptionImageUri);
    FIELD(QString, popularColorCriterionRgbCode);
    FIELD(OrderedMapOf<QString, List<DCriterion>>, standardEquipments); // by group
    FIELD(QString, versionCode);
};

// The detail page of an item.
struct DMultimediaSheet : DRecord<DMultimediaSheet> {
    FIELD(QString, description); // markup
    FIELD(QString, uri);         // of its picture
};

// A service with its tariff lines, DServiceBareme.
struct DServiceBaremeObject : DRecord<DServiceBaremeObject, DCriterionObject> {
    FIELD(QString, domainCode);
    FIELD(QString, imagePath);
    FIELD(Ref<DMultimediaSheet>, multimediaSheet);
    FIELD(DServicePriceType, priceType);
};

} // namespace business
