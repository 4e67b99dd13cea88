#include "configurator/air/core/criterion/SelectionBindings.h"

#include "configurator/air/core/criterion/CachedRefreshCommands.h"
#include "configurator/air/core/criterion/ConfirmedChangeCommands.h"
#include "configurator/air/core/criterion/CriterionCommands.h"

namespace air {

void bindSelection(Context &root) {
    auto &moduleCommands = root.moduleCommands();
    mapCriterionDelegates(root.injector());

    using One = CriterionEvent;
    using Several = CriterionListEvent;
    using Confirmed = ConfirmedCriterionEvent;
    moduleCommands.map<One, AddCriterionCommand>(One::ADD_CRITERION_EVENT);
    moduleCommands.map<Several, AddCriterionListCommand>(Several::ADD_CRITERION_LIST_EVENT);
    moduleCommands.map<One, RemoveCriterionCommand>(One::REMOVE_CRITERION_EVENT);
    moduleCommands.map<Several, RemoveCriterionListCommand>(Several::REMOVE_CRITERION_LIST_EVENT);
    moduleCommands.map<Confirmed, AirAddConfirmedCriteriaCommand>(Confirmed::ADD_CONFIRM_CRITERIA_EVENT);
    moduleCommands.map<Confirmed, AirRemoveConfirmedCriterionCommand>(
        Confirmed::REMOVE_CONFIRMED_CRITERION_EVENT);
    moduleCommands.map<One, AirResetCriterionCommand>(One::RESET_CRITERIA_EVENT);
    mapCachedRefreshCommands(root.injector(), moduleCommands);
}

} // namespace air
