#pragma once

#include "configurator/air/core/criterion/CriterionDelegates.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "platform/mvc/Command.h"

// The requests to change the selection, on the module bus: each asks the server.
namespace air {

class AddCriterionCommand : public Command {
    Inject<CriterionEvent> event;
    Inject<ISelectCriterionAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<DataTypesCoreModel> dataTypes;

public:
    void execute() override {
        delegate->selectData(coreModel->currentConfiguration, event->criterion, dataTypes->currentDatasTypes);
    }
};

class RemoveCriterionCommand : public Command {
    Inject<CriterionEvent> event;
    Inject<IRemoveCriterionAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<DataTypesCoreModel> dataTypes;

public:
    void execute() override {
        delegate->removeData(coreModel->currentConfiguration, event->criterion, dataTypes->currentDatasTypes);
    }
};

class AddCriterionListCommand : public Command {
    Inject<CriterionListEvent> event;
    Inject<ISelectCriterionListAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<DataTypesCoreModel> dataTypes;

public:
    void execute() override {
        delegate->selectData(coreModel->currentConfiguration, event->criterionList,
                             dataTypes->currentDatasTypes);
    }
};

class RemoveCriterionListCommand : public Command {
    Inject<CriterionListEvent> event;
    Inject<IRemoveCriterionListAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<DataTypesCoreModel> dataTypes;

public:
    void execute() override {
        delegate->removeData(coreModel->currentConfiguration, event->criterionList,
                             dataTypes->currentDatasTypes);
    }
};

// Opens the same model anew. The cart stays until the answer is there.
class AirResetCriterionCommand : public Command {
    Inject<AirServicesModulesDataCacheModel> cache;
    Inject<IConfigurationAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override {
        cache->reset();
        coreModel->currentConfiguration->selectedCriteria.clear();
        delegate->initConfiguration(coreModel->currentConfiguration->modelKey);
    }
};

} // namespace air
