#pragma once

#include "platform/core/Handler.h"

namespace platform {

// The one time of the system: milliseconds since the start. It moves in frames, 60 a second, and only while
// somebody waits for one. Tests take it over and step it.
class Clock {
public:
    static constexpr double FRAME = 1000.0 / 60;

    static double now();

    // Calls back on every frame, in the order of asking, until the last copy of the token is dropped. Tweens,
    // frame events and repainting all hang on this.
    class Tick;
    using Token = std::shared_ptr<Tick>;
    static Token everyFrame(const Callback<double> &frame); // gets now()

    // Calls back once, after so many milliseconds, unless the token is dropped before. Calls due at the same
    // time run in the order of asking.
    class Call;
    using CallToken = std::shared_ptr<Call>;
    static CallToken after(double milliseconds, const Callback<> &callback);

    // From now on time stands still until advance() moves it: what is due and the frames, in their order.
    static void takeOver();
    static void advance(double milliseconds);
    static void sleep(double milliseconds); // as a device does: what falls due is only called by advance()

    static qint64 wakeUps(); // how often it has called somebody back. While nothing moves, this stands still
};

} // namespace platform
