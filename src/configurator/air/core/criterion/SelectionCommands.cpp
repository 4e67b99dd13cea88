#include "configurator/air/core/criterion/SelectionCommands.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

namespace {
Ref<AirGlobalLoaderEvent> showLoader(bool white = false) {
    const auto &place = AirPositionLoaderModel::getInstance();
    return make<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER, place.LOADER_MARGIN_RIGHT,
                                      place.LOADER_MARGIN_BOTTOM, white);
}
} // namespace

void AirSelectCriterionCommand::execute() {
    dispatchToModules(showLoader());
    cache->option = nullptr; // the options step asks the server again
    dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, event->criterion);
}

void AirDeselectCriterionCommand::execute() {
    dispatchToModules(showLoader());
    dispatchToModules<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, event->criterion);
}

void AirSelectCriterionAMFDelegateImpl::selectData(const Ref<DConfiguration> &configuration,
                                                   const Ref<DCriterion> &criterion,
                                                   const List<DDataType> &dataTypes) {
    dispatchToModules(showLoader(ConfiguratorVarsSingleton::getInstance().loaderWhite));
    SelectCriterionAMFDelegateImpl::selectData(configuration, criterion, dataTypes);
}

void AirSelectCriterionAMFDelegateImpl::selectDataResult(const Ref<DCriterion> &criterion,
                                                         const Ref<DSelectionResult> &answer) {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    SelectCriterionAMFDelegateImpl::selectDataResult(criterion, answer);
}

} // namespace air
