#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/context/ConfiguratorActor.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "platform/core/Retry.h"

namespace air {

// The one place where an answer of the server changes the car. Every criterion that is kept gets its new
// state, and the cart becomes what the server calls chosen. The steps show these same records: they only read
// again.
class KeptCriteria : public ConfiguratorModuleActor {
public:
    void apply(const Ref<DSelectionResult> &answer);
    void listCame();                    // it may name what the cart could not
    void renewLook();                   // colours, rims and upholstery are about to be seen: as this car's
    void renewLevels();                 // and so are the levels
    void startAnew(bool isVisitorsCar); // another configuration has been opened

private:
    using Cache = AirServicesModulesDataCacheModel;

    void takeCart();
    QSet<DDataType> answeredKinds(const QList<List<DCriterion>> &lists) const;
    void noteUnnamed(const QSet<QString> &known);
    Ref<DCriterion> paidExtra(const Ref<DCriterion> &criterion) const; // none where nothing is paid for it
    bool costs(const QString &code) const;
    bool lacksNames() const;
    QStringList look() const; // of the car, as codes
    bool picturesAnotherCar(const Ref<Object> &list) const;
    void takePictures(const Cache &news);
    void askForMore();
    template <class Delegate, class Record> void ask(const Delegate &delegate, Ref<Record> Cache::*list);
    template <class Record> void keep(Ref<Record> Cache::*list, const Ref<Record> &answer);

    Inject<Cache> m_cache;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IEquipmentLevelsAMFDelegate> m_levels;
    Inject<IVisualizationAMFDelegate> m_visuals;
    Inject<IMotorizationAMFDelegate> m_motors;
    Inject<IOptionsAndPacksAMFDelegate> m_options;
    Ref<DSelectionResult> m_answer;          // the last one that took effect
    QHash<Ref<Object>, QStringList> m_looks; // by kept list: that of the car in its pictures
    Retry m_retry{5000};
    bool m_lacksExtra = false; // it has a paid one that no list has named yet
    bool m_isAsking = false;
    bool m_isLookSeen = false, m_areLevelsSeen = false; // until their pictures are this car's
};

} // namespace air
