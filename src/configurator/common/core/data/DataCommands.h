/*
 * Commands that pass the core model's current configuration to a delegate, which does the loading.
 * The configuration is read when the command runs, not when it is mapped, and execute() handles no
 * result itself.
 */
#pragma once

#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "platform/mvc/Command.h"

// Requests for data that more than one feature makes.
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

} // namespace common
