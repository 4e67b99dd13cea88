#pragma once

#include "business/InfoRecords.h"

// What each step of the configuration loads.
namespace business {

struct DMotorizationData : DRecord<DMotorizationData> {
    FIELD(Ref<DTechnicalCriterionObject>, energies);
    FIELD(Ref<DTechnicalCriterionObject>, gearboxes);
    FIELD(Ref<DMotorObject>, motors);
};

// Options and accessories ("vadoz") by family, and packs. The family maps go from code to label.
struct DOptionData : DRecord<DOptionData> {
    FIELD(Map<QString, QString>, allFamilies);
    FIELD(Map<QString, QString>, families);
    FIELD(OrderedMapOf<QString, List<DOption>>, options);
    FIELD(List<DPack>, packs);
    FIELD(Map<QString, QString>, vadozFamilies);
    FIELD(OrderedMapOf<QString, List<DOption>>, vadozOptions);
};

struct DServiceData : DRecord<DServiceData> {
    FIELD(List<>, c2gServices);
    FIELD(List<>, serviceBaremeObjects);
    FIELD(List<>, serviceContracts);
};

struct DVisualizationData : DRecord<DVisualizationData> {
    FIELD(OrderedMapOf<Value, DVisualizationObject>, colors); // by EnumShade, or its name as a text
    FIELD(Ref<DDrovixOptions>, drovixOptions);
    FIELD(OrderedMapOf<QString, List<DVisualization>>, exteriorCustomizations);
    FIELD(Map<QString, QString>, exteriorCustomizationsCategoryNames);
    FIELD(OrderedMapOf<QString, List<DVisualization>>, interiorCustomizations);
    FIELD(Map<QString, QString>, interiorCustomizationsCategoryNames);
    FIELD(Ref<DVisualizationObject>, rims);
    FIELD(Ref<DVisualizationObject>, saddleries);
    FIELD(List<DUniverse>, universes);
};

struct DConsumptionData : DRecord<DConsumptionData> {
    FIELD(List<DTechnicalCriterion>, consumptionTechnicalCriteria);
    FIELD(QString, familyName);
};

struct DCo2EfficiencyData : DRecord<DCo2EfficiencyData> {
    FIELD(QString, co2EfficiencyClass);
    FIELD(QString, co2EfficiencyClassImagePath);
};

struct DConsumptionAndCo2EfficiencyData : DRecord<DConsumptionAndCo2EfficiencyData> {
    FIELD(Ref<DConsumptionData>, consumptionData);
    FIELD(Ref<DCo2EfficiencyData>, dCo2EfficiencyData);
};

struct DRecapData : DRecord<DRecapData> {
    FIELD(Ref<DCart>, cart);
    FIELD(Ref<DCo2EfficiencyData>, co2EfficiencyData);
    FIELD(Ref<DConsumptionData>, consumptionData);
    FIELD(Ref<DCriterion>, energy);
    FIELD(Ref<DCriterion>, equipmentLevel);
    FIELD(Ref<DCriterion>, gearbox);
    FIELD(Ref<DCriterion>, motorization);
    FIELD(Ref<DSimpleVCD>, simpleVCD);
    FIELD(Ref<OrderedMap>, vadozOptions);
    FIELD(OrderedMapOf<QString, List<DCriterion>>, standardOptions);   // by group
    FIELD(OrderedMapOf<QString, List<DCriterion>>, technicalCriteria); // by group
};

// Where a customization can be touched on a rendered view.
struct DPoint : DRecord<DPoint> {
    FIELD(QString, bestBookmarkId);
    FIELD(List<QString>, excludingCriterias);
    FIELD(int, x) = 0;
    FIELD(int, y) = 0;
};

// The points of one customization family on one view.
struct DConstellation : DRecord<DConstellation> {
    FIELD(QString, equipmentClass);
    FIELD(List<DPoint>, points);
};

struct DConstellationKey : DRecord<DConstellationKey> {
    FIELD(QString, bookmarkId);     // an interior view when it contains "Int"
    FIELD(QString, equipmentLevel); // "all" for the levels without points of their own
};

struct DCustomizationData : DRecord<DCustomizationData> {
    FIELD(Ref<DMap>, constellations); // DConstellationKey → list of DConstellation
    FIELD(QString, modelKey);
};

} // namespace business
