/*
 * Turns a step's tap events into add or remove requests on the module bus, with the loader put up
 * first; only a selection also marks the cached option as old.
 */
#include "configurator/air/core/criterion/SelectionCommands.h"

#include "configurator/air/core/layers/LayerEvents.h"

namespace air {

void AirSelectCriterionCommand::execute() {
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    cache->isOptionOld = true;
    dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, event->criterion);
}

void AirDeselectCriterionCommand::execute() {
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    dispatchToModules<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, event->criterion);
}

} // namespace air
