#pragma once

#include "configurator/air/core/criterion/KeptCriteria.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace air {

// Fetches in the background what the kept criteria lack: lists that name what a change has brought, as the
// rims of another level, and pictures of the car as it looks now, once somebody is about to see them. Nobody
// waits for it, so a fault is no matter: it is asked for again.
class MissingCriteria : public ConfiguratorActor {
public:
    void fetch();
    void listCame();
    void renewLook();   // colours, rims and upholstery are about to be seen
    void renewLevels(); // and so are the levels

private:
    using Cache = AirServicesModulesDataCacheModel;

    QStringList look() const; // of the car, as codes
    bool picturesAnotherCar(const Ref<Object> &list) const;
    void takePictures(const Cache &news);
    template <class Delegate, class Record> void ask(const Delegate &delegate, Ref<Record> Cache::*list);
    template <class Record> void keep(Ref<Record> Cache::*list, const Ref<Record> &answer);

    Inject<Cache> m_cache;
    Inject<KeptCriteria> m_criteria;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IEquipmentLevelsAMFDelegate> m_levels;
    Inject<IVisualizationAMFDelegate> m_visuals;
    Inject<IMotorizationAMFDelegate> m_motors;
    Inject<IOptionsAndPacksAMFDelegate> m_options;
    QHash<Ref<Object>, QStringList> m_looks; // by kept list: that of the car in its pictures
    Ref<DConfiguration> m_asked;             // a list for it is on its way
    Retry m_retry{5000};
    bool m_isLookSeen = false, m_areLevelsSeen = false; // until their pictures are this car's
};

} // namespace air
