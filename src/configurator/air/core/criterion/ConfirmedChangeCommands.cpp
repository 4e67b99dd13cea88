#include "configurator/air/core/criterion/ConfirmedChangeCommands.h"

#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

void AbstractResolveConfirmedCriterionCommand::takeVersion() {
    commonModel->currentVCD = event->selectionResult->vcd;
    dispatchToModules<VCDChangeEvent>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
}

// The step on the screen hears of it first.
void AbstractResolveConfirmedCriterionCommand::takeCriteria() {
    criteria->apply(event->selectionResult);
    using Refresh = RefreshCriterionEvent;
    const QString shown = browseModel->getCurrentCriterionRefreshEventType();
    dispatchToModules<Refresh>(shown, *event->selectionResult);
    for (const QString &type :
         {Refresh::REFRESH_EQUIPMENTS_CRITERIA_EVENT, Refresh::REFRESH_MOTORS_CRITERIA_EVENT,
          Refresh::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT, Refresh::REFRESH_OPTIONS_CRITERIA_EVENT})
        if (type != shown) dispatchToModules<Refresh>(type, *event->selectionResult);
}

void AbstractResolveConfirmedCriterionCommand::dispatchCarVisualChange() {
    dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
}

void AbstractResolveConfirmedCriterionCommand::dispatchConflictTunnelEnded() {
    dispatchToModules<ConflictTunnelEndedEvent>();
}

void AbstractResolveConfirmedCriterionCommand::reloadSimulator() {
    dispatchToModules<FinanceEvent>(FinanceEvent::RELOAD_SIMULATOR_EVENT);
}

void AirAddConfirmedCriteriaCommand::execute() {
    const bool levelDropped = resolveConflictingCriteria();
    takeVersion();
    takeCriteria();
    if (levelDropped && canChooseLevel())
        chooseLevel();
    else
        showChange();
    reloadSimulator();
}

void AirAddConfirmedCriteriaCommand::showChange() {
    dispatchCarVisualChange();
    dispatchConflictTunnelEnded();
}

// The question ends this tunnel. Should the visitor choose no level, this change still stands.
void AirAddConfirmedCriteriaCommand::chooseLevel() {
    dispatchCarVisualChange();
    dispatchToModules<ConflictCriterionEvent>(ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT,
                                              event->criterionToResolve, event->selectionResult);
}

bool AirAddConfirmedCriteriaCommand::resolveConflictingCriteria() {
    bool levelDropped = false;
    for (const auto &criterion : event->selectionResult->conflictingCriteria) {
        commonModel->currentCart->removeCriterion(*criterion);
        levelDropped = levelDropped || criterion->type == DDataType::EQUIPMENT_LEVEL;
    }
    return levelDropped && cache->equipments &&
           ManagerHelper::getCriterionByCode(event->selectionResult->vcd->equipmentLevelCode,
                                             cache->equipments->criteria);
}

// The levels have their new states by now.
bool AirAddConfirmedCriteriaCommand::canChooseLevel() const {
    for (const auto &level : cache->equipments->criteria)
        if (level->state == DState::POSSIBLE || level->state == DState::IMPLIED) return true;
    return false;
}

void AirRemoveConfirmedCriterionCommand::execute() {
    commonModel->currentCart->removeCriterion(*event->criterionToResolve);
    takeCriteria();
    takeVersion();
    dispatchCarVisualChange();
    dispatchConflictTunnelEnded();
    reloadSimulator();
}

} // namespace air
