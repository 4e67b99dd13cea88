#pragma once

#include "platform/core/Handler.h"

namespace platform {

// A typed announcement of one object. Copies are handles of the same signal, so a getter may return one by
// value, and a signal outlives its owner while it is being sent. Listeners run in the order of adding.
template <class... Args> class Signal {
public:
    Signal() {} // so that a member can be const

    using Listener = Callback<Args...>;

    void add(const Listener &listener) const { insert(listener, false); }
    void addOnce(const Listener &listener) const { insert(listener, true); }

    void remove(const Listener &listener) const {
        std::erase_if(m_state->entries, [&](const auto &entry) {
            if (!(entry->listener == listener)) return false;
            return entry->removed = true;
        });
    }

    void removeAll() const {
        for (const auto &entry : m_state->entries) entry->removed = true;
        m_state->entries.clear();
    }

    void dispatch(Args... arguments) const {
        const Signal held = *this; // a listener may drop the owner
        const auto entries = m_state->entries;
        for (const auto &entry : entries) {
            if (entry->removed) continue;
            if (entry->once) held.remove(entry->listener);
            entry->listener(arguments...);
        }
    }

private:
    struct Entry {
        Listener listener;
        bool once;
        bool removed = false;
    };
    struct State {
        std::vector<std::shared_ptr<Entry>> entries;
    };

    void insert(const Listener &listener, bool once) const {
        std::erase_if(m_state->entries, [](const auto &entry) { return !entry->listener.isAlive(); });
        for (const auto &entry : m_state->entries)
            if (entry->listener == listener) return;
        m_state->entries.push_back(std::make_shared<Entry>(Entry{listener, once}));
    }

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

} // namespace platform
