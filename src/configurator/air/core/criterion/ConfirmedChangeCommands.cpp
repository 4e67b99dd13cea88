/*
 * Carries out what follows once a change to the car is confirmed, whether something was added or
 * removed. The answer is applied to the model first, and only then do events tell the modules
 * about the criteria, the version and the car's looks. The conflict tunnel is then closed, or ends
 * in a question about the equipment level, and the finance simulator is reloaded last.
 */
#include "configurator/air/core/criterion/ConfirmedChangeCommands.h"

#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

// What is gone differs by caller: the conflicting criteria after an addition, the removed
// criterion itself after a removal.
void AbstractResolveConfirmedCriterionCommand::takeAnswer(const List<DCriterion> &gone) {
    criteria->apply(event->selectionResult, gone);
    missing->fetch();
}

void AbstractResolveConfirmedCriterionCommand::tellVersion() {
    dispatchToModules<VCDChangeEvent>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
}

// The step on the screen hears of it first.
void AbstractResolveConfirmedCriterionCommand::tellCriteria() {
    using Refresh = RefreshCriterionEvent;
    // The event for the current screen is left out of the loop below, so that no step refreshes
    // twice. If it is none of the four, all four follow it.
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
    takeAnswer(event->selectionResult->conflictingCriteria);
    tellVersion();
    tellCriteria();
    dispatchCarVisualChange();
    // Either the question or the end of the tunnel is sent, not both.
    needsLevel() ? chooseLevel() : dispatchConflictTunnelEnded();
    reloadSimulator();
}

// True if the change ruled out an equipment level, a kept level is possible or implied, and the
// level named in the answer is among the kept ones. With a level in conflict and kept levels that
// are all forbidden, there is nothing to offer and the tunnel just ends.
bool AirAddConfirmedCriteriaCommand::needsLevel() const {
    const auto &answer = *event->selectionResult;
    bool isRuledOut = false, isOffered = false;
    for (const auto &criterion : answer.conflictingCriteria)
        isRuledOut |= criterion->type == DDataType::EQUIPMENT_LEVEL;
    if (!isRuledOut || !cache->equipments) return false;
    const auto &levels = cache->equipments->criteria;
    for (const auto &level : levels)
        isOffered |= level->state == DState::POSSIBLE || level->state == DState::IMPLIED;
    return isOffered && ManagerHelper::getCriterionByCode(answer.vcd->equipmentLevelCode, levels);
}

// The question ends this tunnel. Should the visitor choose no level, this change still stands.
void AirAddConfirmedCriteriaCommand::chooseLevel() {
    dispatchToModules<ConflictCriterionEvent>(ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT,
                                              event->criterionToResolve, event->selectionResult);
}

// Unlike an addition, a removal tells the criteria before the version, and it never asks for a
// level.
void AirRemoveConfirmedCriterionCommand::execute() {
    takeAnswer(List<DCriterion>::of({event->criterionToResolve}));
    tellCriteria();
    tellVersion();
    dispatchCarVisualChange();
    dispatchConflictTunnelEnded();
    reloadSimulator();
}

} // namespace air
