#include "configurator/air/core/criterion/SelectionCommands.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

void AirSelectCriterionCommand::execute() {
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    cache->option = nullptr; // the options step asks the server again
    dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, event->criterion);
}

void AirDeselectCriterionCommand::execute() {
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    dispatchToModules<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, event->criterion);
}

void AirSelectCriterionAMFDelegateImpl::selectData(const Ref<DConfiguration> &configuration,
                                                   const Ref<DCriterion> &criterion,
                                                   const List<DDataType> &dataTypes) {
    dispatchToModules(
        AirGlobalLoaderEvent::showAtUsualPlace(ConfiguratorVarsSingleton::getInstance().loaderWhite));
    SelectCriterionAMFDelegateImpl::selectData(configuration, criterion, dataTypes);
}

void AirSelectCriterionAMFDelegateImpl::selectDataResult(const Ref<DCriterion> &criterion,
                                                         const Ref<DSelectionResult> &answer) {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    SelectCriterionAMFDelegateImpl::selectDataResult(criterion, answer);
}

} // namespace air
