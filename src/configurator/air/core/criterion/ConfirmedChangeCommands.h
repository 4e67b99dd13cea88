#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "platform/mvc/CommandMap.h"

// A change takes effect: cart, version and price, every list of criteria, the pictures, in a fixed order.
namespace air {

class AbstractResolveConfirmedCriterionCommand : public Command {
protected:
    // The screen first, then everything that is kept of other steps.
    void dispatchRefreshCriterionEvent();
    void takeVersion(); // with it the footer's price
    void dispatchCarVisualChange();
    void dispatchConflictTunnelEnded();
    void reloadSimulator();

    Inject<ConfirmedCriterionEvent> event;
    Inject<IConfiguratorCoreModel> commonModel;

private:
    Inject<IAirBrowseModel> browseModel;
    Inject<CommandMap> commands;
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

// Equipment levels and motors follow every change, whatever the screen shows: the recap counts on it.
class AirRefreshCachedCriterionCommand : public Command {
    Inject<ConfirmedCriterionEvent> event;
    Inject<IAirBrowseModel> browseModel;

public:
    void execute() override;
};

} // namespace air
