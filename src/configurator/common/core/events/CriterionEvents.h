#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

// What the modules tell each other, on the module bus, from a pick to the confirmed change.
namespace common {

class CriterionEvent : public Event {
public:
    static inline const QString ADD_CRITERION_EVENT = u"addCriterion"_s;
    static inline const QString REMOVE_CRITERION_EVENT = u"removeCriterion"_s;
    static inline const QString RESET_CRITERIA_EVENT = u"resetCriteria"_s;     // no criterion
    static inline const QString REFRESH_CRITERIA_EVENT = u"refreshCriteria"_s; // no criterion

    explicit CriterionEvent(const QString &type, const Ref<DCriterion> &criterion = {},
                            const Ref<DCriterion> &level = {})
        : Event(type)
        , criterion(criterion)
        , level(level) {}

    const Ref<DCriterion> criterion;
    const Ref<DCriterion> level; // that is chosen together with it, for its sake

    // The visitor's last tap. Before a level he has picked the criterion, which was told then.
    const Ref<DCriterion> &picked() const { return level ? level : criterion; }
};

class CriterionListEvent : public Event {
public:
    static inline const QString ADD_CRITERION_LIST_EVENT = u"ADD_CRITERION_LIST_EVENT"_s;
    static inline const QString REMOVE_CRITERION_LIST_EVENT = u"REMOVE_CRITERION_LIST_EVENT"_s;

    explicit CriterionListEvent(const QString &type, const List<DCriterion> &criterionList = {})
        : Event(type)
        , criterionList(criterionList) {}

    const List<DCriterion> criterionList;
};

// A change that the server has answered and that now takes effect.
class ConfirmedCriterionEvent : public Event {
public:
    static inline const QString ADD_CONFIRM_CRITERIA_EVENT = u"addCriteria"_s;
    static inline const QString REMOVE_CONFIRMED_CRITERION_EVENT = u"removeConfirmedCriterion"_s;

    ConfirmedCriterionEvent(const QString &type, const Ref<DCriterion> &criterionToResolve,
                            const Ref<DSelectionResult> &selectionResult)
        : Event(type)
        , criterionToResolve(criterionToResolve)
        , selectionResult(selectionResult) {}

    const Ref<DCriterion> criterionToResolve;
    const Ref<DSelectionResult> selectionResult;
};

// The change waits: it would bring in other criteria.
class ImpliedCriterionEvent : public ConfirmedCriterionEvent {
public:
    static inline const QString IMPLIED_CRITERION_EVENT = u"impliedCriterion"_s;
    using ConfirmedCriterionEvent::ConfirmedCriterionEvent;
};

// The change waits: it would drop other criteria.
class ConflictCriterionEvent : public ImpliedCriterionEvent {
public:
    static inline const QString CONFLICT_EVENT = u"conflict"_s;
    // It has dropped the equipment level, and another one must be chosen.
    static inline const QString IMPLIED_EQUIPMENT_EVENT = u"impliedEquipmentEvent"_s;
    using ImpliedCriterionEvent::ImpliedCriterionEvent;
};

// A selection or removal has come to its end, changed or not.
class ConflictTunnelEndedEvent : public Event {
public:
    static inline const QString CONFLICT_TUNNEL_ENDED_EVENT = u"conflictTunnelEventEnded"_s;

    explicit ConflictTunnelEndedEvent(const QString &type = CONFLICT_TUNNEL_ENDED_EVENT,
                                      bool canceled = false)
        : Event(type)
        , canceled(canceled) {}

    const bool canceled;
};

// The core model holds a new version, with new prices.
class VCDChangeEvent : public Event {
public:
    static inline const QString SUGGESTION_CHANGE_EVENT = u"suggestionChange"_s;
    using Event::Event;
};

class CarVisualChangeEvent : public Event {
public:
    static inline const QString CHANGE_VISUAL = u"changeVisual"_s;   // asks for new car pictures
    static inline const QString VISUAL_CHANGED = u"visualChanged"_s; // they are shown

    explicit CarVisualChangeEvent(const QString &type, DDataType criterionType = {}, bool isRotation = false)
        : Event(type)
        , criterionType(criterionType)
        , isRotation(isRotation) {}

    const DDataType criterionType;
    bool isRotation; // with VISUAL_CHANGED: a drag turned the car
};

// What a selection or removal means for the lists of criteria. The maps are those of the answer itself.
struct RefreshCriteriaProperties : public virtual Object {
    explicit RefreshCriteriaProperties(const DSelectionResult &answer)
        : states(answer.states)
        , suggestionJustChanged(answer.suggestionJustChanged)
        , availableWithSuggestionCriteria(answer.availableWithSuggestionCriteria)
        , standardCriteria(answer.standardCriteria)
        , prices(answer.prices) {}

    const Map<QString, DState> states;
    const bool suggestionJustChanged; // only then do the other maps count
    const Map<QString, bool> availableWithSuggestionCriteria;
    const Map<QString, bool> standardCriteria;
    const Map<QString, DPrice> prices;
};

// After a confirmed change: the criteria of one kind have their new states, and the cart is right. Whoever
// shows them reads them again.
class RefreshCriterionEvent : public Event, public RefreshCriteriaProperties {
public:
    static inline const QString REFRESH_EQUIPMENTS_MOTORS_CRITERIA_EVENT =
        u"refreshEquipmentsMotorCriteria"_s;
    static inline const QString REFRESH_EQUIPMENTS_CRITERIA_EVENT = u"refreshEquipmentsCriteria"_s;
    static inline const QString REFRESH_MOTORS_CRITERIA_EVENT = u"refreshMotorsCriteria"_s;
    static inline const QString REFRESH_EXTERNAL_VISU_CRITERIA_EVENT = u"refreshExternalVisuCriteria"_s;
    static inline const QString REFRESH_OPTIONS_CRITERIA_EVENT = u"refreshOptionsCriteria"_s;
    static inline const QString REFRESH_SERVICES_ELVO_CRITERIA_EVENT = u"refreshServicesElvoCriteria"_s;

    RefreshCriterionEvent(const QString &type, const DSelectionResult &answer)
        : Event(type)
        , RefreshCriteriaProperties(answer) {}
};

} // namespace common
