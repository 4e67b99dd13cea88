/*
 * Hands the visualization data that an event carries to the core model's managers, each taking its
 * own part, and then tells the modules.
 */
#include "configurator/common/core/data/DataCommands.h"

namespace common {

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
    // Sent last, so that a listener finds every manager filled, not some with the previous data.
    dispatchToModules<ParseVisualizationDataEvent>(ParseVisualizationDataEvent::PARSE_DATA_COMPLETE);
}

} // namespace common
