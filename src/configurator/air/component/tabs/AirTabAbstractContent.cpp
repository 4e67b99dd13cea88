/*
 * Runs both fades of a content through one method, and reports their start and end by the state
 * signal.
 */
#include "configurator/air/component/tabs/AirTabAbstractContent.h"

namespace air {

void AirTabAbstractContent::show(double seconds, double delay, const Callback<> &callback) {
    fade(true, seconds, delay, callback);
}

void AirTabAbstractContent::hide(double seconds, double delay, const Callback<> &callback) {
    fade(false, seconds, delay, callback);
}

void AirTabAbstractContent::fade(bool in, double seconds, double delay, const Callback<> &callback) {
    setState(in ? AirTabContentState::SHOW : AirTabContentState::HIDE);
    // An earlier fade would otherwise go on changing the same alpha.
    Tween::killAll(this);
    // The complete state goes out before the caller's callback runs.
    const auto done = [this, in, callback] {
        in ? showComplete() : hideComplete();
        callback();
    };
    tween(this, seconds).alpha(in ? 1 : 0).delay(delay).onComplete(Handler{this, done});
}

} // namespace air
