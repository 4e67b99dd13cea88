#pragma once

#include <deque>

#include "business/Records.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

// One change of the selection at a time: each must be sent with the configuration that the one before has
// left. A tunnel is open from its request to ConflictTunnelEndedEvent, and what is asked for meanwhile waits,
// unless a question comes. So every question must end in a confirmed change or in that event. A restart or
// another configuration drops all.
class SelectionQueue : public ConfiguratorModuleActor {
public:
    struct Change {
        enum Kind { Selection, Removal } kind;
        List<DCriterion> criteria;
        std::function<void()> send; // asks the server
    };

    void created() override;
    void dispose() override;

    void add(const Change &change);
    bool isSelecting(DDataType type) const; // such a pick is on its way, or waits
    // As the visitor has left it: what he has picked or taken off counts from the tap on. Screens show this.
    DState stateOf(const DCriterion &criterion) const;

    // For the call that a change makes: its turn, and whether its answer or fault is still wanted.
    int turn() const { return m_turn; }
    bool takeAnswer(int turn);
    void dropWaiting(); // all but the open one, the move too

    // A step must not be left before it has had its answers: only it can put them into the cart.
    bool isAsking() const { return m_state == State::Asking; }
    void afterwards(std::function<void()> move) { m_move = std::move(move); } // the last one counts

private:
    enum class State { Idle, Asking, Answered, Ended };

    auto firstPending() const { return m_changes.begin() + (m_state == State::Ended ? 1 : 0); }
    void start(const Change &change);
    void tunnelEnded();
    void goOn();
    void dropAll();

    State m_state = State::Idle;
    std::deque<Change> m_changes; // the first is the open one
    std::function<void()> m_move;
    int m_turn = 0;
    bool m_isLevelAwaited = false; // the open tunnel has asked the visitor for one
};

} // namespace air
