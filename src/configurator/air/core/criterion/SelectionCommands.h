#pragma once

#include "configurator/air/core/criterion/CriterionCommands.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"

// A tap on a criterion in a step, and what is shown while the server answers.
namespace air {

// On the step's own bus.
class AirSelectCriterionEvent : public Event {
public:
    static inline const QString SELECT = u"AirSelectCriterionEvent"_s;
    // On the module bus: a question about a pick has closed, whatever the answer; the steps read their states
    // again.
    static inline const QString CANCEL_CONFLICT = u"AirSelectCancelConflictEvent"_s;

    AirSelectCriterionEvent(const QString &type, const Ref<DCriterion> &criterion)
        : Event(type)
        , criterion(criterion) {}

    const Ref<DCriterion> criterion;
};

class AirDeselectCriterionEvent : public Event {
public:
    static inline const QString DESELECT = u"AirDeselectCriterionEvent"_s;

    AirDeselectCriterionEvent(const QString &type, const Ref<DCriterion> &criterion)
        : Event(type)
        , criterion(criterion) {}

    const Ref<DCriterion> criterion;
};

class AirSelectCriterionCommand : public Command {
    Inject<AirSelectCriterionEvent> event;
    Inject<AirServicesModulesDataCacheModel> cache;

public:
    void execute() override;
};

class AirDeselectCriterionCommand : public Command {
    Inject<AirDeselectCriterionEvent> event;

public:
    void execute() override;
};

} // namespace air
