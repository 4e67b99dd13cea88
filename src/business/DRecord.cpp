/*
 * Gives the codec the server's name for each record and constant listed here. It runs during
 * static initialization, through the header's recordsRegistered, so it can't count on anything
 * that main sets up. A new record gets its name by joining the list of its server package.
 */
#include "business/DRecord.h"

#include "business/Records.h"
#include "platform/data/AmfClasses.h"

namespace business {

namespace {
// Registers each type in turn under one common prefix, which ends in a dot: for EnumObsolescence
// it closes with "business.vn.c2g.".
template <class... T> void in(const char *package) {
    const QString alias = u"com.corvane.varnel.%1."_s.arg(QLatin1String(package));
    (AmfClasses::add<T>(alias), ...);
}
} // namespace

// The server's name of a type is its package and its class.
bool registerRecords() {
    in<DAbstractDTO, DMap, OrderedMap, DException, DExceptionType, DDataType, DPrice, DPromotion,
       DFinancialOfferParameters, DVCDPrice, DLeadParameters, DVCDImageParameters, DSimpleVCD,
       DMultimediaSheet, DConfiguration, DCart, DSelectionResult, DConfiguratorInfos, DModelInfos,
       DDrovixOptions, DPricingInfos, DPriceFormatInfos, DUniversesDescription, DGradient, DVisualInfos,
       DBookmark, DMotorizationData, DOptionData, DServiceData, DVisualizationData, DRecapData,
       DConsumptionAndCo2EfficiencyData, DConsumptionData, DCo2EfficiencyData, DUrlServices,
       DNexilSysPreference, DNexilFamily, DNexilModel, DSharedConfigurationUri, DConfigurationURIForm,
       DConfigurationURIResult>("business.drovix.core.dto.v16_4m1");

    // A type has to stand in the list of its own package: in the list above, DCriterion would be
    // registered under a prefix without "criterion".
    in<DState, DCriterionOrigin, DServicePriceType, DCriterion, DTechnicalCriterion, DPricedCriterion,
       DOption, DPack, DService, DServiceWithLength, DServiceBareme, DServiceContract, DVisualization,
       DUniverse, DMotor, DEquipmentLevel, DCriterionObject, DMotorObject, DEquipmentLevelObject,
       DVisualizationObject, DTechnicalCriterionObject, DServiceBaremeObject>(
        "business.drovix.core.dto.v16_4m1.criterion");

    in<DPoint, DConstellation, DConstellationKey, DCustomizationData>(
        "business.drovix.core.dto.v16_4m1.customization");

    in<PlatformStatus, MenuItem, PackInfos>("business.drovix.core.model");
    in<PriceType, EnumShade>("business.configurator.core.model");
    in<PromotionType, EnumConfigurationURIOrigin, EnumConfigurationURIUserType>("business.vn.core.model");
    in<EnumObsolescence>("business.vn.c2g");
    in<CurrencyPosition>("core.taglib.format.strategy");

    // What a server names by a rule of its own.
    AmfClasses::add<ListCollection>(u"flex.messaging.io.ArrayCollection"_s);
    // A full name with no closing dot, unlike the prefixes that the lists above use.
    AmfClasses::add<MapCollection>(u"com.corvane.varnel.core.collection.Map"_s);
    // The value only gives the header's variable something to be initialized with.
    return true;
}

} // namespace business
