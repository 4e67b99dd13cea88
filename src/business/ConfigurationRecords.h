#pragma once

#include "business/CriterionRecords.h"

// The configuration in progress, as it is sent and as the server answers.
namespace business {

// Goes with nearly every request. The server keeps no other memory of the configuration.
struct DConfiguration : DRecord<DConfiguration> {
    FIELD(QString, modelKey);
    FIELD(List<QString>, selectedCriteria); // codes, in the order of the cart
    FIELD(QString, tarif);
};

// The chosen criteria by kind.
struct DCart : DRecord<DCart> {
    FIELD(List<DService>, c2gServices);
    FIELD(List<DCriterion>, criteria); // all of them
    FIELD(Ref<DEquipmentLevelObject>, equipmentLevel);
    FIELD(List<DVisualization>, exteriorCustomizations);
    FIELD(bool, financed) = false;
    FIELD(List<DVisualization>, interiorCustomizations);
    FIELD(Ref<DMotorObject>, motor);
    FIELD(List<DOption>, options);
    FIELD(List<DPack>, packs);
    FIELD(List<DServiceBaremeObject>, serviceBaremeObjectsCash);
    FIELD(List<DServiceBaremeObject>, serviceBaremeObjectsRental);
    FIELD(List<DCriterionObject>, serviceContractObjects);
    FIELD(List<DCriterion>, sparcs); // accessories
    FIELD(List<DCriterionObject>, technicalCriteria);
    FIELD(List<DCriterionObject>, visualizations);
};

// What a selection or removal changes. Every map goes by criterion code.
struct DSelectionResult : DRecord<DSelectionResult> {
    FIELD(Map<QString, bool>, availableWithSuggestionCriteria);
    FIELD(Map<QString, DPrice>, cartCriteriaPrices);
    FIELD(Map<>, cartPackInfos);
    FIELD(QString, configurationUri);
    FIELD(List<DCriterion>, conflictingCriteria); // would leave the cart
    FIELD(List<DCriterion>, impliedCriteria);     // would come into it
    FIELD(Map<>, packInfos);
    FIELD(Map<QString, DPrice>, prices);
    FIELD(Map<QString, bool>, standardCartCriteria);
    FIELD(Map<QString, bool>, standardCriteria);
    FIELD(Map<QString, DState>, states);
    FIELD(bool, suggestionJustChanged) = false; // only then do availability, prices and standard flags count
    FIELD(Ref<DSimpleVCD>, vcd);
};

} // namespace business
