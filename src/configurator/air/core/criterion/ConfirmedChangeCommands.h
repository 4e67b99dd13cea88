#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/KeptCriteria.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "platform/mvc/Command.h"

// A change takes effect: on the version and its price, on every criterion and the cart (a removal the other
// way round), then on what is shown.
namespace air {

class AbstractResolveConfirmedCriterionCommand : public Command {
protected:
    void takeVersion(); // with it the footer's price
    void takeCriteria();
    void dispatchCarVisualChange();
    void dispatchConflictTunnelEnded();
    void reloadSimulator();

    Inject<ConfirmedCriterionEvent> event;
    Inject<IConfiguratorCoreModel> commonModel;

private:
    Inject<KeptCriteria> criteria;
    Inject<IAirBrowseModel> browseModel;
};

class AirAddConfirmedCriteriaCommand : public AbstractResolveConfirmedCriterionCommand {
public:
    void execute() override;

private:
    bool resolveConflictingCriteria(); // whether the version needs another equipment level
    bool canChooseLevel() const;
    void chooseLevel();
    void showChange();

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
