#pragma once

#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "platform/mvc/Command.h"

// After each confirmed change: bring a kind of criteria up to date and rebuild its part of the cart from what
// the server calls chosen. The abstract commands do it on the lists that a subclass gives them: a step gives
// its own, the application those it keeps of steps that are not on the screen.
namespace common {

class AbstractRefreshDataCommand : public Command {
protected:
    Inject<RefreshCriterionEvent> event;
    Inject<IConfiguratorCoreModel> coreModel;
};

class AbstractRefreshOptionsDataCommand : public AbstractRefreshDataCommand {
public:
    void execute() override;

protected:
    Map<QString, List<DOption>> items;             // by family
    Map<QString, List<DOption>> vadozOptionsItems; // join them
};

class AbstractRefreshMotorsDataCommand : public AbstractRefreshDataCommand {
public:
    void execute() override;

protected:
    virtual bool checkIfCriterionIsCurrentMotor(DState state) const { return state == DState::CHOSEN; }

    List<DMotor> items;
};

class AbstractRefreshEquipmentDataCommand : public AbstractRefreshDataCommand {
public:
    void execute() override;

protected:
    List<DEquipmentLevel> items;
    List<DTechnicalCriterionObject> filters;
};

class AbstractRefreshVisualDataCommand : public AbstractRefreshDataCommand {
public:
    void execute() override; // the states of the items are up to date

protected:
    List<DCriterion> colorsItems, rimsItems, saddleryItems;
    List<DCriterion> exteriorCustomizationsItems, interiorCustomizationsItems, universeItems;
};

} // namespace common
