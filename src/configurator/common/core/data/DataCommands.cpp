#include "configurator/common/core/data/DataCommands.h"

namespace common {

void ParseEquipmentsDataCommand::execute() {
    const auto manager = model->manager();
    manager->parseData(event->equipmentsToParse);
    dispatch<GetEquipmentsCalculatedPricesEvent>(coreModel->currentConfiguration,
                                                 manager->getCriterionCodes());
}

void ParseMotorsDataGetPricesCommand::execute() {
    ParseMotorsDataCommand::execute();
    dispatch<GetMotorsCalculatedPricesEvent>(coreModel->currentConfiguration,
                                             model->manager()->getCriterionCodes());
}

void ParseVisualizationDataCommand::execute() {
    const DVisualizationData &data = *event->visualizationToParse;
    model->colorsManager()->parseData(data.colors);
    model->rimsManager()->parseData(data.rims);
    model->saddleriesManager()->parseData(data.saddleries);
    model->exteriorCustomizationsManager()->parseData(data.exteriorCustomizations,
                                                      data.exteriorCustomizationsCategoryNames);
    model->interiorCustomizationsManager()->parseData(data.interiorCustomizations,
                                                      data.interiorCustomizationsCategoryNames);
    model->universesManager()->parseData(data.universes);
    dispatchToModules<ParseVisualizationDataEvent>(ParseVisualizationDataEvent::PARSE_DATA_COMPLETE);
}

void EquipmentCalculatedPricesResultCommand::execute() {
    detain(); // a manager may tell later
    const auto manager = model->manager();
    manager->addEventListener(
        ParseEvent::PRICES_UPDATED,
        Handler{this, &EquipmentCalculatedPricesResultCommand::updatePriceCompleteHandler});
    manager->updatePrices(event->criterionPrices);
}

void EquipmentCalculatedPricesResultCommand::updatePriceCompleteHandler() {
    model->manager()->removeEventListener(
        ParseEvent::PRICES_UPDATED,
        Handler{this, &EquipmentCalculatedPricesResultCommand::updatePriceCompleteHandler});
    dispatchGetFinanceInfo();
    release();
}

void EquipmentCalculatedPricesResultCommand::dispatchGetFinanceInfo() {
    dispatch<GetEquipmentsFinanceInfosEvent>(
        GetEquipmentsFinanceInfosEvent::GET_EQUIPMENTS_FINANCE_INFO_EVENT);
}

} // namespace common
