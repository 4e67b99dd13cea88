#pragma once

#include "configurator/common/core/managers/AbstractEquipmentManager.h"
#include "configurator/common/core/managers/AbstractMotorsManager.h"
#include "configurator/common/core/managers/ToolBoxManagers.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "platform/mvc/Command.h"

// How the data of a step comes in: one command asks the server, one hands the answer to the step's manager.
// Each step maps those it needs.
namespace common {

class GetEquipmentsDataCoreCommand : public Command {
    Inject<IEquipmentLevelsAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override { delegate->loadEquipmentLevels(coreModel->currentConfiguration); }
};

class GetMotorsDataCommand : public Command {
    Inject<IMotorizationAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override { delegate->loadMotorizationData(coreModel->currentConfiguration); }
};

class GetVisualizationDataCommand : public Command {
    Inject<IVisualizationAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override { delegate->loadVisualizationData(coreModel->currentConfiguration); }
};

class ParseEquipmentsDataCommand : public Command { // then asks for the prices
    Inject<ParseEquipmentsDataEvent> event;
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<IEquipmentsModel> model;

public:
    void execute() override;
};

class ParseMotorsDataCommand : public Command {
protected:
    Inject<ParseMotorsDataEvent> event;
    Inject<IMotorsModel> model;

public:
    void execute() override { model->manager()->parseData(event->motorsToParse); }
};

class ParseMotorsDataGetPricesCommand : public ParseMotorsDataCommand {
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override;
};

class ParseVisualizationDataCommand : public Command {
    Inject<ParseVisualizationDataEvent> event;
    Inject<IToolBoxModel> model;

public:
    void execute() override;
};

// Gives the levels their prices; when they show, the finance offers are asked for.
class EquipmentCalculatedPricesResultCommand : public Command {
    Inject<ParseEquipmentsPricesEvent> event;
    Inject<IEquipmentsModel> model;

public:
    void execute() override;

protected:
    virtual void dispatchGetFinanceInfo();

private:
    void updatePriceCompleteHandler();
};

class UpdateMotorsPricesCommand : public Command {
    Inject<ParseMotorsPricesEvent> event;
    Inject<IMotorsModel> model;

public:
    void execute() override { model->manager()->updatePrices(event->criterionPrices); }
};

} // namespace common
