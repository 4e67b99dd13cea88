/*
 * Turns the requests to change the selection into entries of the SelectionQueue. Each entry names
 * the criteria it is about and holds a closure that calls the delegate in charge; enqueue adds the
 * configuration and data types only when that closure runs, so a request that has waited still
 * speaks of the current car.
 */
#include "configurator/air/core/criterion/CriterionCommands.h"

#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

void ChangeSelectionCommand::select(const Ref<DCriterion> &criterion, const Ref<DCriterion> &level) {
    // The entry names the level beside the criterion, while the server call below gets the two
    // apart.
    const auto criteria = List<DCriterion>::of({criterion});
    if (level) criteria.add(level);
    enqueue(Change::Selection, criteria,
            [criterion, level, server = selectDelegate.ref()](const auto &configuration, const auto &types) {
                server->selectData(configuration, criterion, types, level);
            });
}

void RemoveCriterionCommand::execute() {
    const auto criterion = event->criterion;
    // This one only still looks chosen, and a tap on it means "this one after all".
    if (ManagerHelper::isOneOfAKind(criterion->type) && queue->isSelecting(criterion->type))
        return select(criterion);

    enqueue(Change::Removal, List<DCriterion>::of({criterion}),
            [criterion, server = delegate.ref()](const auto &configuration, const auto &types) {
                server->removeData(configuration, criterion, types);
            });
}

void AddCriterionListCommand::execute() {
    // The closure keeps the list itself, as it may run long after this event. An empty list never
    // gets into the queue, and the delegates rely on that when they take its first element.
    const auto criteria = event->criterionList;
    enqueue(Change::Selection, criteria,
            [criteria, server = delegate.ref()](const auto &configuration, const auto &types) {
                server->selectData(configuration, criteria, types);
            });
}

void RemoveCriterionListCommand::execute() {
    const auto criteria = event->criterionList;
    enqueue(Change::Removal, criteria,
            [criteria, server = delegate.ref()](const auto &configuration, const auto &types) {
                server->removeData(configuration, criteria, types);
            });
}

} // namespace air
