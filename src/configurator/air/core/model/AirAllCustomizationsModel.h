#pragma once

#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "platform/mvc/Injector.h"

namespace air {

// Where the customizations of the model sit on the car's pictures. It outlives the toolbox, which is built
// anew at each visit.
class AirAllCustomizationsModel : public virtual Object {
public:
    using Constellations = Map<DConstellationKey, List<DConstellation>>;

    void parseData(const Ref<DCustomizationData> &data);
    void resetDatas() { m_constellations = nullptr; }

    const Constellations &getAllConstellations() const { return m_constellations; }
    // Levels without points of their own share those of "all".
    bool hasEquipmentLevel(const QString &code) const;

    // The pictures with customizations of the current level, as the toolbox found them.
    List<QString> externalBookmarksAvailable, internalBookmarksAvailable;

private:
    Inject<AirServicesModulesDataCacheModel> m_serviceData;
    Constellations m_constellations;
};

} // namespace air
