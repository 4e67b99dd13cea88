/*
 * Puts newly arrived customizations into the shared cache and keeps their map of points for
 * lookups by level.
 */
#include "configurator/air/core/model/AirAllCustomizationsModel.h"

namespace air {

void AirAllCustomizationsModel::parseData(const Ref<DCustomizationData> &data) {
    m_serviceData->custos = data;
    // Data without constellations clears the earlier map, so no old points remain.
    m_constellations = data->constellations ? data->constellations->map : nullptr;
}

bool AirAllCustomizationsModel::hasEquipmentLevel(const QString &code) const {
    for (const auto &[key, constellations] : m_constellations)
        if (key->equipmentLevel == code) return true;
    return false;
}

} // namespace air
