#pragma once

#include "configurator/air/core/criterion/CriterionDelegates.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "platform/mvc/Command.h"

// The requests to change the selection, on the module bus: each waits in the SelectionQueue, then asks the
// server. A removal brings no questions.
namespace air {

class ChangeSelectionCommand : public Command {
protected:
    using Change = SelectionQueue::Change;

    // The request gets the configuration and the data types of that moment.
    template <class Request>
    void enqueue(Change::Kind kind, const List<DCriterion> &criteria, Request request) {
        if (criteria.isEmpty()) return;
        queue->add({kind, criteria, [request, model = coreModel.ref(), types = dataTypes.ref()] {
                        request(model->currentConfiguration, types->currentDatasTypes);
                    }});
    }
    void select(const Ref<DCriterion> &criterion, const Ref<DCriterion> &level = {});

    Inject<SelectionQueue> queue;

private:
    Inject<AirSelectCriterionAMFDelegateImpl> selectDelegate;
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<DataTypesCoreModel> dataTypes;
};

class AddCriterionCommand : public ChangeSelectionCommand {
    Inject<CriterionEvent> event;

public:
    void execute() override { select(event->criterion, event->level); }
};

class RemoveCriterionCommand : public ChangeSelectionCommand {
    Inject<CriterionEvent> event;
    Inject<IRemoveCriterionAMFDelegate> delegate;

public:
    void execute() override;
};

class AddCriterionListCommand : public ChangeSelectionCommand {
    Inject<CriterionListEvent> event;
    Inject<ISelectCriterionListAMFDelegate> delegate;

public:
    void execute() override;
};

class RemoveCriterionListCommand : public ChangeSelectionCommand {
    Inject<CriterionListEvent> event;
    Inject<IRemoveCriterionListAMFDelegate> delegate;

public:
    void execute() override;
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
