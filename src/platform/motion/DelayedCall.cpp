/*
 * Runs callbacks once after a delay. The shared pending list holds the waiting calls, and
 * scheduling a callback first drops an equal one from it, so the newest delay counts. A call
 * leaves the list before its callback runs.
 */
#include "platform/motion/Tween.h"

namespace platform {

namespace {

class DelayedCall : public Object {
public:
    DelayedCall(double seconds, const Callback<> &callback)
        : callback(callback)
        , m_token(Clock::after(seconds * 1000, Handler{this, &DelayedCall::run})) {}

    static std::vector<Ref<DelayedCall>> &pending() {
        // The list itself is never destroyed, so no destructor of it runs at program exit.
        static auto *calls = new std::vector<Ref<DelayedCall>>;
        return *calls;
    }

    const Callback<> callback;

private:
    void run() {
        std::erase_if(pending(), [this](const auto &call) { return call.get() == this; });
        callback();
    }

    Clock::CallToken m_token;
};

} // namespace

void delayedCall(double seconds, const Callback<> &callback) {
    cancelDelayedCall(callback);
    DelayedCall::pending().push_back(make<DelayedCall>(seconds, callback));
}

void cancelDelayedCall(const Callback<> &callback) {
    std::erase_if(DelayedCall::pending(), [&](const auto &call) { return call->callback == callback; });
}

} // namespace platform
