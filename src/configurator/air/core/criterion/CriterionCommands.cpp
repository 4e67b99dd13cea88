#include "configurator/air/core/criterion/CriterionCommands.h"

namespace air {

void ChangeSelectionCommand::select(const Ref<DCriterion> &criterion, const Ref<DCriterion> &level) {
    const auto criteria = List<DCriterion>::of({criterion});
    if (level) criteria.add(level);
    enqueue(Change::Selection, criteria,
            [criterion, level, server = selectDelegate.ref()](const auto &configuration, const auto &types) {
                server->selectData(configuration, criterion, types, level);
            });
}

void RemoveCriterionCommand::execute() {
    const auto criterion = event->criterion;
    // A car has one of each. This one only still looks chosen, and a tap on it means "this one after all".
    const DDataType type = criterion->type;
    const bool isOneOfAKind =
        type == DDataType::COLOR || type == DDataType::RIM || type == DDataType::SADDLERY;
    if (isOneOfAKind && queue->isSelecting(type)) return select(criterion);

    enqueue(Change::Removal, List<DCriterion>::of({criterion}),
            [criterion, server = delegate.ref()](const auto &configuration, const auto &types) {
                server->removeData(configuration, criterion, types);
            });
}

void AddCriterionListCommand::execute() {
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
