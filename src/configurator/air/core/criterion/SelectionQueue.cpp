/*
 * Sends changes of the selection to the server one by one and works out the state that screens
 * show meanwhile. A change goes from add through start to its send, and the caller reports the
 * answer with takeAnswer. The end of the tunnel then leads through tunnelEnded to goOn, which
 * starts the next change or, when none is left, runs the held move. The front of the deque stays
 * the open change until goOn removes it, so firstPending skips it once the state is Ended.
 */
#include "configurator/air/core/criterion/SelectionQueue.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace air {

static bool isSame(const SelectionQueue::Change &one, const SelectionQueue::Change &other) {
    if (one.kind != other.kind || one.criteria.size() != other.criteria.size()) return false;
    for (int i = 0; i < one.criteria.size(); ++i)
        if (one.criteria.at(i)->code != other.criteria.at(i)->code) return false;
    return true;
}

void SelectionQueue::created() {
    // Priority 1000 lets the queue update itself before listeners of lower priority react to the
    // same event.
    const auto first = [this](const QString &type, auto then) {
        moduleBus()->addEventListener(type, Handler{this, then}, false, 1000);
    };
    first(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT, &SelectionQueue::tunnelEnded);
    first(AirPopInEvent::CLOSE_ALL_POPINS, &SelectionQueue::tunnelEnded); // its question is gone
    first(ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT,
          [this] { m_isLevelAwaited = m_state == State::Answered; });

    // A question: what waits was tapped before the visitor could see it.
    for (const QString &type :
         {ConflictCriterionEvent::CONFLICT_EVENT, ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT,
          ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT, AirPopInEvent::SHOW_FINANCE})
        first(type, &SelectionQueue::dropWaiting);

    for (const QString &type :
         {AirApplicationEvent::RESTART_APPLICATION, AirApplicationEvent::LOAD_MODEL_CONFIGURATION,
          CriterionEvent::RESET_CRITERIA_EVENT, ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE})
        first(type, &SelectionQueue::dropAll);
    contextBus()->addEventListener(AirApplicationEvent::LOAD_MODEL_CONFIGURATION,
                                   Handler{this, &SelectionQueue::dropAll}, false, 1000);
}

void SelectionQueue::dispose() {
    m_changes.clear();
    m_move = nullptr;
    ConfiguratorModuleActor::dispose();
}

void SelectionQueue::add(const Change &change) {
    // That level completes the change before it, so it goes first.
    if (m_isLevelAwaited && change.criteria.first()->type == DDataType::EQUIPMENT_LEVEL) {
        m_isLevelAwaited = false;
        m_changes.insert(m_changes.begin() + 1, change);
        return tunnelEnded();
    }
    // With a single change already answered, the last one is no longer pending, so tapping the
    // same criterion again is a new request. In Idle the deque is empty and back() is not reached.
    const bool isLastPending = m_state == State::Asking || m_changes.size() > 1;
    if (isLastPending && isSame(change, m_changes.back())) return; // an impatient second tap
    m_changes.push_back(change);
    if (m_state == State::Idle) start(change);
}

bool SelectionQueue::isSelecting(DDataType type) const {
    return std::any_of(firstPending(), m_changes.end(), [&](const Change &change) {
        return change.kind == Change::Selection && change.criteria.first()->type == type;
    });
}

// Replays the pending changes in order over the criterion's own state. With A chosen and a pick of
// B waiting, both of a one-of-a-kind type, A becomes POSSIBLE and B CHOSEN; a later removal of B
// makes B POSSIBLE and leaves A so. A forbidden criterion stays forbidden when another is picked.
DState SelectionQueue::stateOf(const DCriterion &criterion) const {
    DState state = criterion.state;
    const auto isReplacedBy = [&](const DCriterion &other) {
        return other.type == criterion.type && ManagerHelper::isOneOfAKind(other.type) &&
               state != DState::FORBIDDEN;
    };
    for (auto change = firstPending(); change != m_changes.end(); ++change)
        for (const auto &changed : change->criteria) {
            const bool isPicked = change->kind == Change::Selection;
            if (changed->code == criterion.code)
                state = isPicked ? DState::CHOSEN : DState::POSSIBLE;
            else if (isPicked && isReplacedBy(*changed))
                state = DState::POSSIBLE;
        }
    return state;
}

void SelectionQueue::start(const Change &change) {
    m_state = State::Asking;
    ++m_turn;
    // Stays false when the send does not run to its end; no answer would then close the change, so
    // everything is dropped.
    bool isSent = false;
    guarded("a change of the selection", [&] {
        change.send();
        isSent = true;
    });
    if (!isSent) dropAll();
}

bool SelectionQueue::takeAnswer(int turn) {
    // An older turn belongs to a change that was dropped or has ended, and its answer must not
    // touch the open one.
    if (turn != m_turn) return false;
    if (m_state == State::Asking) m_state = State::Answered;
    return true;
}

void SelectionQueue::dropWaiting() {
    while (m_changes.size() > 1) m_changes.pop_back();
    m_move = nullptr;
}

// The next one waits until all have heard of the end, and the cart is as they leave it.
void SelectionQueue::tunnelEnded() {
    if (m_state != State::Answered) return;
    m_state = State::Ended;
    afterHandlers([next = Callback<>(Handler{this, &SelectionQueue::goOn})] { next(); });
}

void SelectionQueue::goOn() {
    // dropAll may have run since this call was put off; popping then would hit an empty deque or a
    // newer change.
    if (m_state != State::Ended) return;
    m_isLevelAwaited = false;
    m_changes.pop_front();
    // Passes a copy, because dropAll may clear the deque while the change is still being sent.
    if (!m_changes.empty()) return start(Change(m_changes.front()));
    m_state = State::Idle;
    if (const auto move = std::exchange(m_move, nullptr)) move();
}

// Whoever waits for the tunnel's end hears of it; what he asks for in reply goes with the rest.
void SelectionQueue::dropAll() {
    if (m_state == State::Idle) return;
    // Asking makes tunnelEnded ignore the two events sent below, and makes add queue a listener's
    // new change instead of starting it, so that it is cleared with the others.
    const State state = std::exchange(m_state, State::Asking);
    if (state == State::Answered) // its question has lost its sense
        dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    if (state != State::Ended) dispatchToModules<ConflictTunnelEndedEvent>();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    // Makes takeAnswer refuse a late answer to the dropped change.
    ++m_turn;
    m_isLevelAwaited = false;
    m_changes.clear();
    m_move = nullptr;
    m_state = State::Idle;
}

} // namespace air
