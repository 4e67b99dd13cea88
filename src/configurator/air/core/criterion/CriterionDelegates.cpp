/*
 * Asks the server what a change of the selection would mean and sends the answer on as an event.
 * Requests pass through ask(), which ties them to a turn of the shared SelectionQueue and puts an
 * accepted answer into the common model before the caller's continuation runs. Removals and lists
 * go straight to confirm(). A single pick first has its answer stripped of what the visitor
 * expects anyway, and what is left decides whether he is asked or the change is confirmed. A
 * request that is given up ends in givenUp().
 */
#include "configurator/air/core/criterion/CriterionDelegates.h"

#include "configurator/air/core/criterion/VersionPrice.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/data/AmfWriter.h"

namespace air {

namespace {

const QString selectOperation = u"selectData"_s;
const QString removeOperation = u"removeData"_s;

// Who asks for something knows that he gets it with all that belongs to it. A technical criterion is none of
// the things that come, but says something about them.
bool comesWith(const Ref<DCriterion> &asked, const Ref<DCriterion> &part) {
    // A pack names its options by name, not by code, so this is the one comparison here that uses
    // the name.
    const auto pack = asked.as<DPack>();
    // An option that costs extra is not expected with a level, so it stays in the list and the
    // visitor hears of it.
    const bool isStandard = asked.is<DEquipmentLevel>() && part.is<DOption>() && !CartVO::isPaidExtra(part);
    return part->code == asked->code || isStandard || (pack && pack->options.contains(part->name)) ||
           part.is<DTechnicalCriterion>();
}

// He also knows that it replaces the other one of its kind, a level the former one's own look, and a motor
// the former one's energy and gearbox.
bool replaces(const Ref<DCriterion> &asked, const Ref<DCriterion> &lost) {
    const auto option = lost.as<DOption>();
    // Only a standard option of a one-of-a-kind type counts as the former level's look. One that
    // isn't standard stays a conflict when a level is asked for.
    const bool isOwnLook = option && option->standard && ManagerHelper::isOneOfAKind(lost->type);
    return lost->code == asked->code || (asked.is<DEquipmentLevel>() && isOwnLook) ||
           (asked.is<DMotor>() && lost.is<DTechnicalCriterion>()) ||
           (lost->type == asked->type && ManagerHelper::isOneOfAKind(asked->type));
}

// Keeps the order and leaves out what the predicate knows for at least one of the asked criteria,
// and repeated codes. With A asked and a predicate that knows only A, the list A, B, B, C becomes
// B, C.
List<DCriterion> without(bool (*knows)(const Ref<DCriterion> &, const Ref<DCriterion> &),
                         const List<DCriterion> &asked, const List<DCriterion> &criteria) {
    const auto news = List<DCriterion>::of();
    for (const auto &criterion : criteria) {
        bool isKnown = bool(ManagerHelper::getCriterionByCode(criterion->code, news)); // it is named twice
        for (const auto &one : asked) isKnown |= knows(one, criterion);
        if (!isKnown) news.add(criterion);
    }
    return news;
}

// What would come may be described as on the car before. What it costs on the new one, the maps tell.
void priceComing(const DSelectionResult &answer) {
    // Changes the records of the answer in place. A code without a price in the map keeps the
    // price it came with.
    for (const auto &coming : List<DOption>(answer.impliedCriteria)) {
        const QString &code = coming->code;
        if (const auto price = answer.prices.value(code)) coming->price = price;
        // Presence is tested apart from the value, because a false in the map must overwrite a
        // true from the car before.
        if (answer.standardCriteria.contains(code)) coming->standard = answer.standardCriteria.value(code);
    }
}

class RemoveCriterionAMFDelegateImpl : public CriterionAMFDelegate, public IRemoveCriterionAMFDelegate {
    void removeData(const Ref<DConfiguration> &configuration, const Ref<DCriterion> &criterion,
                    const List<DDataType> &dataTypes) override {
        // The answer arrives later, so the closure holds the criterion itself; the event needs it
        // beside the answer.
        ask(removeOperation, {configuration, criterion->code, dataTypes}, [=, this](const auto &answer) {
            confirm(ConfirmedCriterionEvent::REMOVE_CONFIRMED_CRITERION_EVENT, criterion, answer);
        });
    }
};

class SelectCriterionListAMFDelegateImpl : public CriterionAMFDelegate,
                                           public ISelectCriterionListAMFDelegate {
    void selectData(const Ref<DConfiguration> &configuration, const List<DCriterion> &criteria,
                    const List<DDataType> &dataTypes) override {
        ask(selectOperation,
            {configuration, ManagerHelper::getCriterionCodes(criteria), dataTypes, true, true},
            [=, this](const auto &answer) {
                // The event has room for one criterion, so the first stands for the whole list,
                // which must not be empty. What really changes is in the answer.
                confirm(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT, criteria.first(), answer);
            });
    }
};

class RemoveCriterionListAMFDelegateImpl : public CriterionAMFDelegate,
                                           public IRemoveCriterionListAMFDelegate {
    void removeData(const Ref<DConfiguration> &configuration, const List<DCriterion> &criteria,
                    const List<DDataType> &dataTypes) override {
        ask(removeOperation, {configuration, ManagerHelper::getCriterionCodes(criteria), dataTypes},
            [=, this](const auto &answer) {
                confirm(ConfirmedCriterionEvent::REMOVE_CONFIRMED_CRITERION_EVENT, criteria.first(), answer);
            });
    }
};

} // namespace

// Exactly one way out counts for each turn: the continuation runs after an accepted answer, or
// givenUp() after a fault that isn't tried again.
void CriterionAMFDelegate::ask(const QString &operation, const QList<Value> &arguments, const Answer &then) {
    const int turn = m_queue->turn();
    const FaultHandler failed = Handler{
        this, [=, this](const Fault &fault) {
            // The queue has moved on since this request, so its fault concerns nobody and the
            // visitor isn't told.
            if (turn != m_queue->turn()) return;
            amfRequest->handleFault(fault, Refusal::Told, Handler{this, [=, this] { givenUp(turn, fault); }});
        }};
    call<DSelectionResult>(
        operation, arguments,
        [=, this](const Ref<DSelectionResult> &answer) {
            // Without a version there is nothing to compare prices with or to put on the car, and
            // the continuations read vcd unchecked. Such an answer therefore takes the same way as
            // a fault.
            if (!answer || !answer->vcd)
                return failed({{}, u"The answer of %1 has no version."_s.arg(operation), {}, {}});
            // This comes before the model is touched, so an answer that the queue no longer
            // accepts leaves no trace there.
            if (!m_queue->takeAnswer(turn)) return;
            commonModel->selectionResult = answer;
            commonModel->suggestionJustChanged = answer->suggestionJustChanged;
            then(answer);
        },
        failed);
}

// Who doesn't try again has been told that nothing has changed, so what he has tapped since goes too.
void CriterionAMFDelegate::givenUp(int turn, const Fault &fault) {
    // The turn must be closed here as well as after an answer. If the queue doesn't accept it any
    // more, neither the waiting requests nor the tunnel are touched.
    if (!m_queue->takeAnswer(turn)) return;
    // A refusal concerns this request only, so the waiting ones stay and the event says false.
    // After another fault they are dropped and it says true.
    const bool canceled = !ConfiguratorRemoteObject::isRefusal(fault);
    if (canceled) m_queue->dropWaiting();
    dispatchToModules<ConflictTunnelEndedEvent>(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                                canceled);
}

void CriterionAMFDelegate::confirm(const QString &type, const Ref<DCriterion> &criterion,
                                   const Ref<DSelectionResult> &answer) {
    dispatchToModules<ConfirmedCriterionEvent>(type, criterion, answer);
}

void AirSelectCriterionAMFDelegateImpl::selectData(const Ref<DConfiguration> &configuration,
                                                   const Ref<DCriterion> &criterion,
                                                   const List<DDataType> &dataTypes,
                                                   const Ref<DCriterion> &level) {
    dispatchToModules(
        AirGlobalLoaderEvent::showAtUsualPlace(ConfiguratorVarsSingleton::getInstance().loaderWhite));
    // The server gets a plain code for a criterion alone, and a list with the level first when
    // there is one.
    const Value codes =
        level ? Value(List<QString>::of({level->code, criterion->code})) : Value(criterion->code);
    // The level counts as asked for too, so what it replaces or brings as standard isn't reported
    // as a surprise.
    const auto asked = List<DCriterion>::of({criterion});
    if (level) asked.add(level);
    ask(selectOperation, {configuration, codes, dataTypes, true, true}, [=, this](const auto &answer) {
        // Prices and standard flags have to be right before the filter below, which asks whether
        // an option is a paid extra.
        priceComing(*answer);
        answer->conflictingCriteria = without(replaces, asked, answer->conflictingCriteria);
        answer->impliedCriteria = without(comesWith, asked, answer->impliedCriteria);
        // It comes for the criterion's sake, so the visitor is told, sees that car, and hears the price.
        if (level && answer->conflictingCriteria.isEmpty()) {
            // A copy, so that the level's own record keeps its picture. Example: for C with level
            // L the server implies L, C and an unrelated X; the filter leaves X, and the list
            // becomes the copy of L, then X. As it isn't empty, a level is never confirmed without
            // a question.
            const auto coming = copyOf(level);
            coming->vcdString = answer->vcd->vcdLine;
            const auto implied = List<DCriterion>::of({coming});
            implied.addAll(answer->impliedCriteria);
            answer->impliedCriteria = implied;
        }
        selectDataResult(criterion, answer);
    });
}

// Sends one event for each answer, the weightiest first: with a conflict and two implied criteria
// only the conflict event goes out, and it carries the whole answer. Confirmation follows at once
// only if none of the three questions applies.
void AirSelectCriterionAMFDelegateImpl::selectDataResult(const Ref<DCriterion> &criterion,
                                                         const Ref<DSelectionResult> &answer) {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    if (!answer->conflictingCriteria.isEmpty())
        dispatchToModules<ConflictCriterionEvent>(ConflictCriterionEvent::CONFLICT_EVENT, criterion, answer);
    else if (!answer->impliedCriteria.isEmpty())
        dispatchToModules<ImpliedCriterionEvent>(ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT, criterion,
                                                 answer);
    else if (priceChanged(criterion, *answer) && ConfiguratorVarsSingleton::getInstance().financeActivated)
        dispatchToModules<FinanceChangeEvent>(FinanceChangeEvent::CHANGE, criterion, answer);
    else
        confirm(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT, criterion, answer);
}

bool AirSelectCriterionAMFDelegateImpl::priceChanged(const Ref<DCriterion> &criterion,
                                                     const DSelectionResult &answer) const {
    // A changed suggestion counts even for a service contract, whose own cost is left out of the
    // comparison below.
    if (answer.suggestionJustChanged) return true;
    // currentVCD is still the version before this pick, because KeptCriteria replaces it only once
    // the change is confirmed.
    return !criterion.is<DServiceContract>() && costsDiffer(commonModel->currentVCD, answer.vcd);
}

// The queue has to be a singleton: the delegates compare turns with it, and that works only if
// they all share the same one.
void mapCriterionDelegates(Injector &injector) {
    injector.mapSingleton<SelectionQueue>();
    injector.mapSingleton<AirSelectCriterionAMFDelegateImpl>();
    injector.mapSingleton<IRemoveCriterionAMFDelegate, RemoveCriterionAMFDelegateImpl>();
    injector.mapSingleton<ISelectCriterionListAMFDelegate, SelectCriterionListAMFDelegateImpl>();
    injector.mapSingleton<IRemoveCriterionListAMFDelegate, RemoveCriterionListAMFDelegateImpl>();
}

} // namespace air
