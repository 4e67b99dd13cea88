/*
 * Gathers the kept criteria into one list of lists and can empty the whole cache. Parts that
 * haven't arrived are skipped, so the result may be short or empty.
 */
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"

#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

QList<List<DCriterion>> AirServicesModulesDataCacheModel::lists() const {
    QList<List<DCriterion>> all;
    // Takes whatever has a criteria member: levels, filters, rims and saddleries alike.
    const auto add = [&](const auto &group) {
        if (group) all << List<DCriterion>(group->criteria);
    };
    add(equipments);
    if (motors) add(motors->motors);
    if (option) {
        for (const auto &families : {option->options, option->vadozOptions})
            for (const auto &options : families.map().values()) all << List<DCriterion>(options);
        all << List<DCriterion>(option->packs);
    }
    for (const auto &service : services) all << ManagerHelper::getTariffs(*service);
    if (equipments)
        for (const auto &filters : List<DTechnicalCriterionObject>(equipments->filters)) add(filters);
    // What follows reads the visualizations directly, so it must stay below this check.
    if (!visualizations) return all;

    all << ManagerHelper::getAllColorsCriteria(visualizations->colors.map());
    add(visualizations->rims);
    add(visualizations->saddleries);
    all << ManagerHelper::getAllCustomizationsCriteria(visualizations->interiorCustomizations.map())
        << ManagerHelper::getAllCustomizationsCriteria(visualizations->exteriorCustomizations.map())
        << List<DCriterion>(visualizations->universes);
    return all;
}

// Replaces the content and not the object, so those who hold the model keep a valid one. The
// motor's picture is disposed of first, also for others who still hold it.
void AirServicesModulesDataCacheModel::reset() {
    if (selectedMotorBmd) selectedMotorBmd->dispose();
    *this = AirServicesModulesDataCacheModel();
}

} // namespace air
