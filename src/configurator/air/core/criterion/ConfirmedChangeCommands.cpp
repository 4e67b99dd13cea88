#include "configurator/air/core/criterion/ConfirmedChangeCommands.h"

#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

void AbstractResolveConfirmedCriterionCommand::dispatchRefreshCriterionEvent() {
    dispatchToModules<RefreshCriterionEvent>(browseModel->getCurrentCriterionRefreshEventType(),
                                             *event->selectionResult);
    commands->execute<AirRefreshCachedCriterionCommand>(event.ref());
}

void AbstractResolveConfirmedCriterionCommand::takeVersion() {
    commonModel->currentVCD = event->selectionResult->vcd;
    dispatchToModules<VCDChangeEvent>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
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
    dispatchRefreshCriterionEvent();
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

// After the refresh, which has given the levels their new states.
bool AirAddConfirmedCriteriaCommand::canChooseLevel() const {
    for (const auto &level : cache->equipments->criteria)
        if (level->state == DState::POSSIBLE || level->state == DState::IMPLIED) return true;
    return false;
}

void AirRemoveConfirmedCriterionCommand::execute() {
    commonModel->currentCart->removeCriterion(*event->criterionToResolve);
    commonModel->takeSelectionFromCart();
    dispatchRefreshCriterionEvent();
    takeVersion();
    dispatchCarVisualChange();
    dispatchConflictTunnelEnded();
    reloadSimulator();
}

void AirRefreshCachedCriterionCommand::execute() {
    const QString current = browseModel->getCurrentCriterionRefreshEventType();
    const auto refresh = [&](const QString &type) {
        dispatchToModules<RefreshCriterionEvent>(type, *event->selectionResult);
    };
    refresh(RefreshCriterionEvent::REFRESH_EQUIPMENTS_CRITERIA_EVENT);
    refresh(RefreshCriterionEvent::REFRESH_MOTORS_CRITERIA_EVENT);
    for (const QString &type : {RefreshCriterionEvent::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT,
                                RefreshCriterionEvent::REFRESH_OPTIONS_CRITERIA_EVENT})
        if (type != current) refresh(type);
}

} // namespace air
