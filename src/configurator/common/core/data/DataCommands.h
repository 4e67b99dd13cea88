#pragma once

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

class GetVisualizationDataCommand : public Command {
    Inject<IVisualizationAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override { delegate->loadVisualizationData(coreModel->currentConfiguration); }
};

class ParseVisualizationDataCommand : public Command {
    Inject<ParseVisualizationDataEvent> event;
    Inject<IToolBoxModel> model;

public:
    void execute() override;
};

} // namespace common
