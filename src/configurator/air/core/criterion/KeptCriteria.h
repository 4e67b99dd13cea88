#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

// The one place where an answer of the server changes the car: its version, every criterion that is kept, and
// the cart, which becomes what the server calls chosen. The steps show these same records: they only read
// again.
class KeptCriteria : public ConfiguratorActor {
public:
    void apply(const Ref<DSelectionResult> &answer, const List<DCriterion> &gone);
    bool lacksNames() const;            // something is chosen that no list has named yet
    void takeCart();                    // again, when a list may name it
    void startAnew(bool isVisitorsCar); // another configuration has been opened

private:
    QSet<DDataType> answeredKinds(const QList<List<DCriterion>> &lists) const;
    void noteUnnamed(const QSet<QString> &known);
    // None where nothing is paid for it.
    Ref<DCriterion> paidExtra(const Ref<DCriterion> &criterion, bool wasThere) const;
    bool costs(const QString &code) const;

    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Ref<DSelectionResult> m_answer; // the last one that took effect
    bool m_lacksExtra = false;      // it has a paid one that no list has named yet
};

} // namespace air
