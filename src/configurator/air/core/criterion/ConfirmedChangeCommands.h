#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/MissingCriteria.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "platform/mvc/Command.h"

// A change takes effect, and is told: first the version and its price, then the criteria (a removal the other
// way round), then what is shown.
namespace air {

class AbstractResolveConfirmedCriterionCommand : public Command {
protected:
    void takeAnswer(const List<DCriterion> &gone);
    void tellVersion();
    void tellCriteria();
    void dispatchCarVisualChange();
    void dispatchConflictTunnelEnded();
    void reloadSimulator();

    Inject<ConfirmedCriterionEvent> event;

private:
    Inject<KeptCriteria> criteria;
    Inject<MissingCriteria> missing;
    Inject<IAirBrowseModel> browseModel;
};

class AirAddConfirmedCriteriaCommand : public AbstractResolveConfirmedCriterionCommand {
public:
    void execute() override;

private:
    bool needsLevel() const; // it has ruled out the one that the car had
    void chooseLevel();

    Inject<AirServicesModulesDataCacheModel> cache;
};

class AirRemoveConfirmedCriterionCommand : public AbstractResolveConfirmedCriterionCommand {
public:
    void execute() override;
};

// Nothing stays of the configuration before. One from a link is somebody's car; a model that was opened isn't
// yet.
class StartCriteriaAnewCommand : public Command {
    Inject<ConfiguratorApiServiceImplEvent> m_event;
    Inject<KeptCriteria> m_criteria;

public:
    void execute() override { m_criteria->startAnew(m_event->isFromUri); }
};

} // namespace air
